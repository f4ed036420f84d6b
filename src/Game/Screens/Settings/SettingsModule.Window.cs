/*
 * Shows the settings as a dialog with tabs and sums up what was changed in it. Build opens the
 * frame, BuildContent makes the tabs and the page for CurrentTab, and the player's input comes
 * back through ControlActivated and HandleMessage. What a page still holds in its controls is
 * collected by ApplyPage, which has to run before the page is dropped; only signing out skips it.
 * WindowClosed then leaves the screen, saves if anything changed, and hands the sum on through
 * DeliverPendingResult unless a language change still waits.
 */
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

// The window where the player sets all that: tabs at the left, one page beside them.
public sealed partial class SettingsModule
{
    private const LayerId WindowLayer = LayerId.Settings;
    private const int SignOutButton = 0, TabWidth = 100, LeastTabHeight = 35, LeastContentHeight = 190, TabIndent = 5;

    /// <summary>In the order of the ids from <see cref="ElementId.DisplayTab"/> on.</summary>
    private static readonly string[] tabs = ["settings_display", "settings_light", "settings_sound", "settings_scene", "settings_controls", "settings_language"];

    /// <summary>
    /// Gathered over the tabs visited since the window was freshly opened; cleared there and on
    /// delivery.
    /// </summary>
    private SettingsChange changes;
    private SettingsPage? page;
    private bool unkeptTold;

    /// <summary>The tab that the settings' window shows.</summary>
    public static ElementId CurrentTab { get; private set; } = ElementId.None;

    private static bool IsInScene => AppController.Instance?.CurrentScreen == ScreenId.Scene;

    private static SettingsLayout Layout => ScreenRenderer.ScreenWidth switch
    {
        < 500 => SettingsLayout.Narrow,
        < 600 => SettingsLayout.Medium,
        < 900 => SettingsLayout.Wide,
        _ => SettingsLayout.ExtraWide,
    };

    /// <summary>Builds the settings' window.</summary>
    /// <param name="rebuild">Stays on its tab, with what was set there.</param>
    public static void BuildPages(bool rebuild = false) => Instance.Build(rebuild || IsRebuilding);

    /// <summary>Closes the choice of the screen's density, if it is open, else the window with its confirming button.</summary>
    public static void Close()
    {
        // The last argument is the index of the done button: 0 in the scene, where it stands
        // alone, otherwise 1, behind sign_out.
        if (Gui.CurrentLayer == LayerId.Density) Gui.PopLayer();
        else if (Gui.CurrentLayer == WindowLayer) Gui.FinishDialog(null, animate: true, IsInScene ? 0 : 1);
    }

    /// <summary>Tells the screens what was changed in the settings.</summary>
    public static void DeliverPendingResult()
    {
        SettingsChange changed = Instance.changes;
        // Cleared before the message goes out, so a handler that calls this method again does not
        // deliver the same flags twice.
        Instance.changes = SettingsChange.None;
        if (changed != SettingsChange.None)
            UiManager.CurrentModule?.HandleMessage(MessageId.SettingsChanged, MessageSubId.None, null, (int)changed, null);
    }

    public override ControlSkin? GetSkin(ElementId element) =>
        element is >= ElementId.DisplayTab and <= ElementId.LanguageTab ? BadgeButtonSkin.Instance : null;

    public override void ControlActivated(ElementId element, ActivationKind kind)
    {
        if (kind != ActivationKind.Clicked) return;
        Util.QueueControlStat(element);
        switch (element)
        {
            case ElementId.PreviousTrack: Gui.Sounds.PlayPreviousTrack(); break;
            case ElementId.NextTrack: Gui.Sounds.PlayNextMusicTrack(); break;
            case ElementId.Density: ShowDensityChoice(); break;
            case >= ElementId.DisplayTab and <= ElementId.LanguageTab: OpenTab(element); break;
        }
    }

    public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
    {
        switch (id)
        {
            case MessageId.ListItemChosen: SelectDensity(value); break;
            // The closing of other layers is ignored. Here value is the index of the button that
            // closed the window.
            case MessageId.DialogClosed when arg?.Value == (int)WindowLayer: WindowClosed(value); break;
            case MessageId.ToggleChanged: page?.ToggleChanged(); break;
            // Here value names the slider and arg carries its position; without a page no flag is
            // added.
            case MessageId.SliderMoved: changes |= page?.SliderMoved((ElementId)value, ((FloatArg)arg!).Number) ?? SettingsChange.None; break;
            // So loud it is now.
            case MessageId.SliderReleased when (ElementId)value == ElementId.SoundVolume: Gui.Sounds.PlayClickSound(); break;
        }
        return 0;
    }

    private void Build(bool rebuild)
    {
        // The controls of the last build are gone, but they still hold what was set.
        if (rebuild && Gui.FindControlOfLayer(WindowLayer) == null) ApplyPage();
        // Put back in the finally block, also when the frame is refused and the method returns
        // early.
        CommandModule? before = UiManager.CurrentModule;
        UiManager.CurrentModule = this;
        try
        {
            string[] buttons = IsInScene ? ["done"] : ["sign_out", "done"];
            int done = buttons.Length - 1;
            if (!Gui.OpenDialogFrame(done, done, "settings", buttons, ControlFlags.FinishesDialog, WindowLayer, 400)) return;
            // Done only once the frame is open, so a refused one leaves the tab and the
            // undelivered flags as they were. A rebuild keeps both.
            if (!rebuild) (CurrentTab, changes) = (ElementId.DisplayTab, SettingsChange.None);
            BuildContent();
            Gui.CloseDialogFrame(green: done);
        }
        finally
        {
            UiManager.CurrentModule = before;
        }
    }

    private void BuildContent()
    {
        int width = Layout switch { SettingsLayout.Narrow => ScreenRenderer.ScreenWidth, SettingsLayout.Wide => 480, _ => 530 };
        if (Layout == SettingsLayout.Narrow) Gui.Dialog.SetMargins(0, 0);
        else Gui.Dialog.SetMargins(18, 10);
        int height = ScreenRenderer.AtLeastMillimetres(LeastTabHeight, GameDefs.SizeClassValueA());
        // The tabs must fit into the body, even if they become lower than the wanted height: with
        // 200 for six tabs, 200 / 6 gives 33 each, 198 in all.
        height = Math.Min(height, Gui.Dialog.MaxBodyHeight() / tabs.Length);
        BadgeButtonSkin.SetTextIndent(TabIndent, WindowLayer);
        for (int i = 0; i < tabs.Length; i++)
            Gui.CreateButton(ElementId.DisplayTab + i, (0, i * height, TabWidth, height), tabs[i], GameDefs.ControlTextFlags() | ControlFlags.Middle, WindowLayer);
        page = CurrentTab switch
        {
            ElementId.LightingTab => new LightPage(),
            ElementId.SoundTab => new SoundPage(),
            ElementId.SceneTab => new ScenePage(),
            ElementId.ControlsTab => new ControlsPage(),
            ElementId.LanguageTab => new LanguagePage(),
            _ => new DisplayPage(),
        };
        page.Build(width, tabs.Length * height);
        // All pages are equally large.
        Gui.CreatePanel(ElementId.Automatic, (width - 1, LeastContentHeight - 1, 1, 1), Palette.White00, layer: WindowLayer);
    }

    private void OpenTab(ElementId tab)
    {
        ApplyPage();
        // Already applied, so Build, which finds the layer gone and calls ApplyPage again, has
        // nothing to apply twice.
        page = null;
        CurrentTab = tab;
        // The focus is read while the old controls still exist; a player who moves by keys then
        // gets it back on the new tab's button. Animation is off only for the swap, so that
        // changing tabs does not look like closing and opening a window.
        bool animates = Gui.AnimateDialogs, byKeys = Gui.Input.FocusedControl != null;
        Gui.AnimateDialogs = false;
        Gui.PopLayer();
        Build(rebuild: true);
        Gui.AnimateDialogs = animates;
        if (byKeys) Gui.Input.SetFocus(Gui.FindControl(tab));
    }

    /// <summary>The page of languages notes its change itself, so the sum is made after that.</summary>
    private void ApplyPage()
    {
        // Kept in a local on purpose: changes |= page.Apply() would read changes before the call
        // and so lose the flags that Apply itself puts there.
        SettingsChange made = page?.Apply() ?? SettingsChange.None;
        changes |= made;
    }

    /// <summary>The disk may be full. Once is enough.</summary>
    private void TellWhetherKept()
    {
        Host.Settings.Save();
        // The notice comes at most once for each Instance, however often saving fails.
        if (Host.Settings.IsKept || unkeptTold) return;
        unkeptTold = true;
        AppController.ShowNotice(LayerId.PointsToast, Gui.Translate("settings_unkept"), 6);
    }

    private void WindowClosed(int button)
    {
        // Index 0 is sign_out only outside the scene; inside, the same index is done.
        bool signsOut = !IsInScene && button == SignOutButton;
        if (!signsOut) ApplyPage();
        page = null;
        // True only for Language without LanguageWaits. With both flags set the masked value
        // differs from Language alone, so the screen is left in the ordinary way.
        bool rebuilds = !IsInScene && (changes & (SettingsChange.Language | SettingsChange.LanguageWaits)) == SettingsChange.Language;
        // What follows from a new language builds all screens anyway.
        if (rebuilds && !signsOut) AppController.Instance!.PopScreen();
        else UiManager.CurrentModule?.HandleMessage(MessageId.BackRequested, MessageSubId.None, null, 0, null);
        if (signsOut)
        {
            AppController.Instance!.PushScreen(ScreenId.ConfirmSignOut);
            return;
        }
        if (changes != SettingsChange.None)
        {
            DevConsole.Instance.RunBuiltInScript();
            TellWhetherKept();
        }
        // While the language waits, the flags stay in changes until DeliverPendingResult is called
        // from elsewhere.
        if ((changes & SettingsChange.LanguageWaits) == 0) DeliverPendingResult();
    }
}
