namespace Lockwork.Game.Foundation;

/// <summary>What the game keeps in static places. Whoever starts a game sets it first, so that nothing of an earlier one is left.</summary>
public static class StaticState
{
    /// <summary>In the order in which the parts need each other; the host must be there.</summary>
    public static void Init()
    {
        Util.Reset();
        GameDefs.Reset();
        AppLog.Reset();
        // All that follow may log.
        DevConsole.Reset();
        LazyTexture.Reset();
        ScreenAction.Reset();
        CloseModelViewAction.Reset();
        BadgeButtonSkin.Reset();
        MapCardsWidget.Reset();
        StringIndexTree.Reset();
        MaterialRegistry.Reset();
        MessageQueue.Reset();
        WebRequestQueue.Reset();
        ServerResponseVerifier.Reset();
        PlatformServices.Reset();
        ServerTalk.ResetStores();
        News.ForgetLaunch();
        ModelScene.Reset();
        ModelPart.Reset();
        ModelNode.VisibilityChanges = 0;
        ModelViewModule.Reset();
        InfoTopicsPage.Reset();
        CatalogueSearchPage.Reset();
        ItemCarouselWidget.Reset();
        StarfieldEffect.Reset();
        FiveMarkIndicator.Reset();
        SettingsModule.Reset();
        MainScreenMode.Reset();
        ScreenRenderer.CoordinatesPrescaled = false;
        TitleBarWidget.SetLargeUi(true);
        WeaponModel.HintedItem = null;
        MapLinkWidget.Reset();
        BannerCarouselWidget.ResetState();
        ItemStatGridWidget.Reset();
        DownloadProgressModule.ResetProgress();
        RangeParts.Reset();
        DecalCatalogue.Reset();
        PaintStore.Reset();
    }
}
