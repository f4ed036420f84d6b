using System.Globalization;

namespace Lockwork.Game.Screens;

// How many dots the game draws: on dense displays fewer of them do, and are quicker.
public sealed partial class SettingsModule
{
    /// <summary>With no more choices than these there is nothing to choose: the display's own, and the way out.</summary>
    internal const int FewestDensities = 2;

    private const int MostDensities = 3, LowDpi = 200, LeastWidth = 620, LeastHeight = 340;

    private static readonly DensityPreset[] densityPresets =
    [
        new("density_coarse", 130), new("density_plain", 160), new("density_fine", 240), new("density_finer", 280), new("density_finest", 320),
    ];

    private static List<DensityPreset>? densityChoices;

    /// <summary>Waits for the next start; 0 when nothing was chosen since the last one.</summary>
    private static int waitingDensity;

    /// <summary>From the coarsest to the finest, with captions to show.</summary>
    internal static List<DensityPreset> DensityChoices => densityChoices ??= BuildDensityChoices();

    internal static string ChosenDensityCaption => DensityChoices.Find(choice => choice.Dpi == ChosenDensity)?.Caption ?? "";

    private static int NativeDensity => Util.DivideRound(ScreenRenderer.NativeDisplay.Dpi, 10);
    private static int CurrentDensity => Util.DivideRound(ScreenRenderer.EffectiveDpi, 10);
    private static int ChosenDensity => waitingDensity > 0 ? waitingDensity : CurrentDensity;

    private static List<DensityPreset> BuildDensityChoices()
    {
        UiManager gui = UiManager.Instance;
        int native = NativeDensity, current = CurrentDensity;
        List<DensityPreset> choices = [.. densityPresets.Where(preset => preset.Dpi < native && KeepsRoom(preset.Dpi))];
        foreach (int own in (ReadOnlySpan<int>)[native, current])
            if (!choices.Exists(choice => choice.Dpi == own)) choices.Add(new(own == native ? "density_native" : "density_current", own));
        choices.Sort((a, b) => a.Dpi.CompareTo(b.Dpi));
        while (choices.Count > MostDensities && choices[0].Dpi < LowDpi && choices[0].Dpi != current) choices.RemoveAt(0);
        for (int i = 0; i < choices.Count; i++)
            choices[i] = choices[i] with { Caption = string.Create(CultureInfo.InvariantCulture, $"{gui.Translate(choices[i].Caption)} ({choices[i].Dpi} dpi)") };
        return choices;
    }

    /// <summary>At this density enough of the GUI still fits on the screen.</summary>
    private static bool KeepsRoom(int dpi)
    {
        (int width, int height, float dpiY) = ScreenRenderer.NativeDisplay;
        float dpiX = dpiY;
        Util.ReduceResolution(ref width, ref height, ref dpiX, ref dpiY, dpi, dryRun: true);
        return width >= LeastWidth && height >= LeastHeight;
    }

    private void ShowDensityChoice()
    {
        CommandModule? before = UiManager.CurrentModule;
        UiManager.CurrentModule = this;
        int back = DensityChoices.Count;
        string[] captions = [.. DensityChoices.Select(choice => UiManager.Finished(choice.Caption)), "back"];
        if (Gui.ShowChoiceDialog(back, back, "settings_density", captions, LayerId.Density)
            && Gui.ControlOfCurrentLayer(DensityChoices.FindIndex(choice => choice.Dpi == ChosenDensity)) is { } present)
            present.Skin = Gui.GreenButtonSkin;
        UiManager.CurrentModule = before;
    }

    /// <summary>It counts from the next start on. The game then fills the screen.</summary>
    private void SelectDensity(int choice)
    {
        if (choice < 0 || choice >= DensityChoices.Count || DensityChoices[choice].Dpi is var dpi && dpi == ChosenDensity) return;
        waitingDensity = dpi;
        ScreenRenderer.StoreTargetDpi(dpi == NativeDensity ? 0 : dpi);
        Gui.SetControlText(ElementId.Density, DensityChoices[choice].Caption);
        // Whoever goes back to what there is needs no new start.
        changes = dpi == CurrentDensity ? changes & ~SettingsChange.Density : changes | SettingsChange.Density;
    }
}
