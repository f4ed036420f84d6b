using System.Globalization;

namespace Lockwork.Game.App;

// The slide show of similar items changes the background behind the models; here it ends.
public partial class AppController
{
    public TemporaryMode TemporaryMode { get; set; }

    // The background from before the slide show, and whether its lights were down.
    public int SavedSettingA { get; set; }
    public int SavedSettingB { get; set; }

    public void EndTemporaryMode()
    {
        if (TemporaryMode == TemporaryMode.None || CurrentScreen == ScreenId.LoadingModel) return;
        UiManager gui = UiManager.Instance;
        gui.ShowToast(gui.Translate("slideshow_ended"), HorizontalAnchor.Centre, -1, 10, ScreenRenderer.ScreenWidth / 2, ControlFlags.Shadow,
            seconds: 10, LayerId.GestureHint, marginX: 20, marginY: 10, ToastMode.Replace);
        TemporaryMode = TemporaryMode.None;
        SimilarItemIds = null;
        Restore(SettingsModule.BackgroundMode, SavedSettingA);
        Restore(SettingsModule.SkyboxVariant, SavedSettingB);

        static void Restore(ConsoleVariable setting, int value) =>
            setting.SetFromText(value.ToString(CultureInfo.InvariantCulture), store: true);
    }
}
