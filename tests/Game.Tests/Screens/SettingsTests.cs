using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Screens;

/// <summary>The settings' window, as a player uses it.</summary>
public sealed class SettingsTests
{
    private static readonly (ElementId Tab, string Name)[] tabs =
    [
        (ElementId.DisplayTab, ""), (ElementId.LightingTab, "_light"), (ElementId.SoundTab, "_sound"), (ElementId.SceneTab, "_scene"),
        (ElementId.ControlsTab, "_controls"), (ElementId.LanguageTab, "_language"),
    ];

    [Theory]
    [InlineData(1280, 720, 1, "en", "")]
    [InlineData(1280, 720, 1, "ru", "_ru")]
    [InlineData(2560, 1440, 2, "en", "_dense")]
    [InlineData(800, 600, 1, "ru", "_small")]
    public void Every_page_fits(int width, int height, float contentScale, string language, string name)
    {
        using var map = new MapGame(width, height, contentScale, language);
        map.Open(ElementId.Settings, ScreenId.Settings);
        foreach ((ElementId tab, string page) in tabs)
        {
            map.Game.Click(tab);
            map.Game.Wait(0.3f);
            map.Game.TakePicture($"settings{page}{name}");
        }
        map.Game.Strike(Key.Escape);
        map.Game.Wait(0.5f);
        Assert.Equal(ScreenId.Catalogue, MapGame.App.CurrentScreen);
    }

    [Fact]
    public void What_is_set_counts_at_once_and_after_a_restart()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        map.Open(ElementId.Settings, ScreenId.Settings);
        var expected = new Dictionary<ConsoleVariable, string>();
        foreach ((ElementId tab, ConsoleVariable[] boxes, ConsoleVariable[] sliders) in new (ElementId, ConsoleVariable[], ConsoleVariable[])[]
        {
            (ElementId.DisplayTab, [SettingsModule.PartRuleOption, SettingsModule.Floor, SettingsModule.Reflection, SettingsModule.SkyboxVariant], []),
            (ElementId.LightingTab, [], [SettingsModule.LightTemperatureSetting, SettingsModule.LightIntensitySetting]),
            (ElementId.SoundTab, [], [SettingsModule.SoundVolume, SettingsModule.MusicVolume]),
            (ElementId.SceneTab, [SettingsModule.SceneToggleA, SettingsModule.SceneToggleB, SettingsModule.SceneToggleD],
                [SettingsModule.MarkerSize, SettingsModule.OverlayOpacity]),
            (ElementId.ControlsTab, [], [SettingsModule.OrbitSensitivity]),
        })
        {
            game.Click(tab);
            string[] before = [.. boxes.Concat(sliders).Select(setting => setting.Format())];
            // The reflection goes with the floor: it is switched first.
            UiControl[] toggles = [.. game.Gui.Controls.Where(control => control.Kind == ControlKind.Toggle && control.IsVisible())];
            if (tab == ElementId.SceneTab) toggles = [toggles[0], toggles[1], toggles[3]];
            foreach (UiControl toggle in toggles.Reverse()) game.Click(toggle);
            foreach (UiControl slider in game.Gui.Controls.Where(control => control.Kind == ControlKind.Slider))
                game.Click(slider.Rect.X + slider.Rect.Width / 4, slider.Rect.Centre.Y);
            game.Click(ElementId.LanguageTab);
            foreach ((ConsoleVariable setting, string old) in boxes.Concat(sliders).Zip(before))
            {
                Assert.True(setting.Format() != old, $"{setting.Key} is still {old}");
                expected[setting] = setting.Format();
            }
        }
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        map.Restart();
        Assert.Equal(expected.Values, expected.Keys.Select(setting => DevConsole.RegisterVariable(setting.Key, setting.Type, "").Format()));
        Assert.InRange(SettingsModule.GetSoundVolume(), 0.2f, 0.3f);
    }

    [Fact]
    public void Backgrounds_are_chosen_with_a_click_and_a_new_size_of_the_window_keeps_all()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        map.Open(ElementId.Settings, ScreenId.Settings);
        UiControl picker = game.Gui.Controls.Find(control => control.Widget is BackgroundPicker)!;
        game.Click(picker.Rect.Right - 30, picker.Rect.Bottom - 20);
        game.Resize(1000, 700);
        game.Wait(0.5f);
        Assert.Equal(7, ((BackgroundPicker)game.Gui.Controls.Find(control => control.Widget is BackgroundPicker)!.Widget!).Selected);
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        Assert.Equal((7, ScreenId.Catalogue), (SettingsModule.BackgroundMode.GetInt(), MapGame.App.CurrentScreen));
    }

    [Fact]
    public void Another_language_changes_the_map_behind_the_window()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        map.Open(ElementId.Settings, ScreenId.Settings);
        game.Click(ElementId.LanguageTab);
        game.Click(game.Gui.Controls.Find(control => control.Widget is IconTextList)!.Rect.Centre + new System.Numerics.Vector2(0, 12));
        game.Click(game.Gui.ControlOfCurrentLayer(1)!);
        game.Wait(1);
        Assert.Equal(("ru", ScreenId.Catalogue, 0u), (game.Gui.LanguageCode, MapGame.App.CurrentScreen, (uint)game.Gui.CurrentLayer));
        Assert.Equal(1, game.Gui.Controls.Count(control => control.ElementId == ElementId.Settings));
        Assert.Equal("Настройки", game.Find(ElementId.Settings).Text);
    }

    [Fact]
    public void On_a_full_disk_settings_count_until_the_end_and_one_notice_says_so()
    {
        string folder = Directory.CreateTempSubdirectory("lockwork").FullName;
        using var map = new MapGame(settings: SettingsStore.Open(Path.Combine(folder, "settings")));
        // The folder can't be written any more.
        Directory.Delete(folder, recursive: true);
        File.WriteAllText(folder, "");
        for (int time = 0; time < 2; time++)
        {
            map.Open(ElementId.Settings, ScreenId.Settings);
            map.Game.Click(map.Game.Gui.Controls.First(control => control.Kind == ControlKind.Toggle));
            map.Game.Strike(Key.Escape);
            map.Game.Wait(0.7f);
            Assert.Equal((time == 1, time == 0 ? 1 : 0), (SettingsModule.PartRuleOption.GetBool(), map.Game.Gui.Controls.Count(control => control.LayerId == LayerId.PointsToast && control.Widget is FramedContentWidget)));
            map.Game.Wait(8);
        }
        File.Delete(folder);
    }

    [Fact]
    public void Signing_out_is_asked_and_sets_nothing()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        map.Open(ElementId.Settings, ScreenId.Settings);
        game.Click(game.Gui.Controls.First(control => control.Kind == ControlKind.Toggle));
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(0.5f);
        Assert.Equal((ScreenId.ConfirmSignOut, true), (MapGame.App.CurrentScreen, SettingsModule.PartRuleOption.GetBool()));
    }
}
