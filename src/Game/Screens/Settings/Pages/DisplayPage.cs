/*
 * Builds the settings tab for the floor, its reflection, the sky, the part rules and the
 * background, with a density button where there is a choice. Build fills the control fields from
 * the stored settings and must run before ToggleChanged or Apply, which read them. Apply stores
 * what differs, then brings the floor and the background in line with the stored values and
 * returns the flags of what changed.
 */
namespace Lockwork.Game.Screens;

/// <summary>What is behind and under the model, and how dense the picture is.</summary>
internal sealed class DisplayPage : SettingsPage
{
    private const int ListWidth = 120, ListHeight = 150, ButtonHeight = 28;

    private UiControl rules = null!, floor = null!, reflection = null!, dimmed = null!;
    private BackgroundPicker backgrounds = null!;

    public override void Build(int width, int height)
    {
        // A width of 500 leaves 500 - 120 - 4 - 120 = 256 beside the picker's column; the floor
        // toggle gets 102 of it and reflection the other 154.
        int room = width - ListWidth - 4 - Left, second = room * 2 / 5;
        rules = Toggle(Left, 0, room, "settings_part_rules", SettingsModule.PartRuleOption);
        floor = Toggle(Left, RowStep, second, "settings_floor", SettingsModule.Floor);
        reflection = Toggle(Left + second, RowStep, room - second, "settings_reflection", SettingsModule.Reflection);
        dimmed = Toggle(Left, 2 * RowStep, room, "settings_dimmed", SettingsModule.SkyboxVariant);
        ToggleChanged();
        if (SettingsModule.DensityChoices.Count > SettingsModule.FewestDensities)
        {
            Heading(Left, 4 * RowStep, "settings_density");
            Gui.CreateButton(ElementId.Density, (Left, 5 * RowStep - 4, room - 8, ButtonHeight), UiManager.Finished(SettingsModule.ChosenDensityCaption), layer: Layer)
                .Skin = Gui.GreyGradientSkin;
        }
        int x = width - ListWidth - 5;
        Heading(x, 0, "settings_background");
        backgrounds = new BackgroundPicker { Selected = SettingsModule.BackgroundMode.GetInt() };
        Gui.CreateWidgetControl(ElementId.Automatic, (x, 20, ListWidth, ListHeight), backgrounds, ControlFlags.TakesPress, Layer);
    }

    /// <summary>Only a floor can mirror.</summary>
    public override void ToggleChanged() => reflection.SetVisible(floor.Checked);

    public override SettingsChange Apply()
    {
        // A hidden reflection toggle is still read, so its setting outlives a spell without a
        // floor.
        SettingsChange changes = Take(rules, SettingsModule.PartRuleOption, SettingsChange.PartRules) | Take(floor, SettingsModule.Floor, SettingsChange.Floor)
            | Take(reflection, SettingsModule.Reflection, SettingsChange.Reflection) | Take(dimmed, SettingsModule.SkyboxVariant, SettingsChange.SkyboxVariant);
        if ((changes & (SettingsChange.Floor | SettingsChange.Reflection)) != 0)
        {
            SettingsModule.UpdateMirrorFloor(SettingsModule.FloorShown && SettingsModule.FloorReflects);
            // Switching on only the floor also reports Reflection if the floor is set to mirror,
            // because the mirror image comes with it.
            if (SettingsModule.FloorShown && SettingsModule.FloorReflects) changes |= SettingsChange.Reflection;
        }
        changes |= Take(backgrounds.Selected, SettingsModule.BackgroundMode, SettingsChange.Background);
        // Must follow the Take calls: ApplyBackground reads the mode and the sky variant from the
        // settings, not from these controls.
        if ((changes & (SettingsChange.Background | SettingsChange.SkyboxVariant)) != 0) SettingsModule.ApplyBackground();
        return changes;
    }
}
