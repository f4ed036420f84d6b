using System.Globalization;

namespace Lockwork.Game.App;

// The slide show of similar items changes the background behind the models; here it ends.
public partial class AppController
{
    public TemporaryMode TemporaryMode { get; set; }

    // The background from before the slide show, and whether its lights were down.
    public int SavedSettingA { get; set; }
    public int SavedSettingB { get; set; }

    private OptionToggleRow? backgroundOption;

    internal void ShowSlideshowDialog(ScreenRow row)
    {
        backgroundOption = new OptionToggleRow(IconGridAtlas, (DialogIcon)row.Icon!, "slideshow_other_backgrounds", Util.GetInt(SlideshowBackgroundsKey) == 1);
        UiManager.Instance.ShowWidgetDialog(row.Return, row.Escape, row.TitleKey, row.TextKey, backgroundOption, row.Buttons, row.Green, row.Red);
    }

    /// <summary>Opens one similar firearm after the other, until the player presses something.</summary>
    private void StartSlideshow()
    {
        Util.SetInt(SlideshowBackgroundsKey, backgroundOption?.IsOn == true ? 1 : 0);
        (SavedSettingA, SavedSettingB) = (SettingsModule.BackgroundMode.GetInt(), SettingsModule.SkyboxVariant.GetInt());
        (TemporaryMode, SlideshowCount) = (TemporaryMode.Opening, 0);
        ListSimilarItems();
        DownloadItemVariant(ElementId.WatchSpinningDrill);
    }

    public void EndTemporaryMode()
    {
        if (TemporaryMode == TemporaryMode.None || CurrentScreen == ScreenId.LoadingModel) return;
        UiManager gui = UiManager.Instance;
        gui.ShowToast(gui.Translate("slideshow_ended"), HorizontalAnchor.Centre, -1, 10, ScreenRenderer.ScreenWidth / 2, ControlFlags.Shadow,
            seconds: 10, LayerId.GestureHint, marginX: 20, marginY: 10, ToastMode.Replace);
        TemporaryMode = TemporaryMode.None;
        ModelScene.SpinningChallenge = false;
        SimilarItemIds = null;
        Restore(SettingsModule.BackgroundMode, SavedSettingA);
        Restore(SettingsModule.SkyboxVariant, SavedSettingB);

        static void Restore(ConsoleVariable setting, int value) =>
            setting.SetFromText(value.ToString(CultureInfo.InvariantCulture), store: true);
    }
}
