namespace Lockwork.Game.Online;

/// <summary>The player and others: their pages, friends, and what answers tell about them.</summary>
public sealed partial class Players(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    internal const ControlFlags WindowText = ControlFlags.Shadow | ControlFlags.FinishesDialog;

    /// <summary>Of the visited player, where the platform has a second one.</summary>
    private int VisitedSecondId { get; set; }

    /// <summary>For the next player.</summary>
    internal void Forget() => VisitedSecondId = 0;

    private void RequestProfile()
    {
        app.PushScreen(ScreenId.LoadingProfile);
        app.Server.PostServerRequest(ServerRequestKind.Profile,
            (Keys.Id, Pairs.Text(app.VisitedPlayerId)), (Keys.Second, Pairs.Text(VisitedSecondId)),
            (Keys.A, AppController.YesIf((app.ClickFlags & 1) != 0)), (Keys.B, AppController.YesIf((app.ClickFlags & 2) != 0)));
    }

    private void ProfileArrived(KeyValueArg answer)
    {
        UserProfile shown = app.GetProfile();
        bool changed = shown.Load(answer);
        shown.LoadDays(answer);
        bool withItems = answer.Request!.GetValue(Keys.A) == Keys.Yes || answer.Request.GetValue(Keys.B) == Keys.Yes;
        if (withItems) app.Items.ApplyItemFlags(answer, verbose: false);
        if (withItems || changed && app.VisitedProfile == null) app.RebuildMainScreens();
        app.PushScreen(ScreenId.Profile);
        if (app.VisitedPlayerId < 0) app.Server.RefreshProfile();
    }

    /// <summary>Shows another player's collection, or the own one again.</summary>
    private void VisitPlayer(KeyValueArg answer)
    {
        app.Items.SelectNone();
        app.Visit(answer.GetInt(Keys.OtherId, -1));
        VisitedSecondId = answer.GetInt(Keys.SecondId, -1);
        app.GetProfile().Load(answer);
        app.Items.ApplyItemFlags(answer, verbose: false);
        app.Map.BeginAnew();
        Gui.CloseLayer(LayerId.VisitedPlayer);
        app.Bars.BuildHeaderBar();
        app.ShowScreen(ScreenId.Catalogue, force: true);
        app.Items.ProfileShown();
    }

    /// <summary>Points, coins and tokens, which the header and an open page show too.</summary>
    internal void TakeCounters(KeyValueArg answer)
    {
        app.Profile.TakeCounters(answer);
        app.Bars.RefreshProfileCaption();
        app.Page.RefreshPrice();
        app.Server.RefreshProfile();
    }

    /// <summary>Any answer may name the player anew.</summary>
    internal void ApplyProfileNames(KeyValueArg answer)
    {
        if (app.Profile.TakeNewName(answer) && app.VisitedProfile == null) app.Bars.RefreshHeaderLayers();
    }

    internal void TakeNames(KeyValueArg answer)
    {
        app.Profile.TakeNames(answer);
        app.Bars.RefreshProfileCaption();
    }
}
