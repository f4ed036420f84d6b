/*
 * Drives the settings' window in a running game and checks what the player sees, what the settings
 * hold and which screen comes next. The tests build a MapGame, open the window from the map, act
 * by clicks, keys or a SettingsHand, and give the game time before they assert. The settings are
 * static members of SettingsModule, so a test makes its MapGame before it reads or sets one. Look
 * serves both tests of the layout, for several window sizes and two languages.
 */
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Screens;

/// <summary>The settings' window, as a player uses it.</summary>
public sealed class SettingsTests
{
    /// <summary>
    /// Name goes into the file name of the page's picture: the lighting page in the "_ru" run gives
    /// settings_light_ru, the display page just settings_ru.
    /// </summary>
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
    public void Every_page_fits(int width, int height, float contentScale, string language, string name) => Look(width, height, contentScale, language, name);

    /// <summary>
    /// Explicit tests run only when they are asked for, so these sizes cost an ordinary run
    /// nothing.
    /// </summary>
    [Theory(Explicit = true)]
    [InlineData(2560, 1440, 2, "ru", "_dense_ru")]
    [InlineData(800, 600, 1, "en", "_small_en")]
    public void In_other_sizes_too(int width, int height, float contentScale, string language, string name) => Look(width, height, contentScale, language, name);

    /// <summary>
    /// Visits the pages in one game, takes a picture of each and fails if a caption runs into a
    /// neighbour. At the end Escape must lead back to the map.
    /// </summary>
    private static void Look(int width, int height, float contentScale, string language, string name)
    {
        using var map = new MapGame(width, height, contentScale, language);
        map.Open(ElementId.Settings, ScreenId.Settings);
        foreach ((ElementId tab, string page) in tabs)
        {
            map.Game.Click(tab);
            map.Game.Wait(0.3f);
            map.Game.TakePicture($"settings{page}{name}");
            Assert.Empty(CaptionsThatReachOthers(map.Game));
        }
        map.Game.Strike(Key.Escape);
        map.Game.Wait(0.5f);
        Assert.Equal(ScreenId.Catalogue, MapGame.App.CurrentScreen);
    }

    /// <summary>A caption may be longer than its control.</summary>
    private static IEnumerable<string> CaptionsThatReachOthers(TestGame game)
    {
        // Controls without text count too if they can be used, since a caption may not run under
        // those either.
        UiControl[] shown = [.. game.Gui.Controls.Where(control => control.LayerId == LayerId.Settings && control.IsVisible() && (control.Text.Length > 0 || control.IsInteractive()))];
        // Compares where the text ends, not the control, with what begins to its right at an
        // overlapping height. A label at 100 with a text 200 wide ends at 300, and a neighbour at
        // 303 is reported, because less than 4 units lie between. A toggle's text begins CaptionX
        // further right. What starts at the same X or before it is passed over, and so is the
        // control itself.
        return from control in shown
               where control.Kind is ControlKind.Toggle or ControlKind.Label && control.TextBlock != null
               let end = control.Rect.X + (control.Kind == ControlKind.Toggle ? SettingsSliderSkin.CaptionX : 0) + control.TextBlock!.Width
               where shown.Any(other => other.Rect.X > control.Rect.X && other.Rect.X < end + 4 && other.Rect.Y < control.Rect.Bottom && other.Rect.Bottom > control.Rect.Y)
               select control.Text;
    }

    [Theory]
    [InlineData(Hand.Mouse)]
    [InlineData(Hand.Finger)]
    [InlineData(Hand.Keys)]
    public void Everything_can_be_set_with_one_hand_and_is_there_after_a_restart(Hand hand)
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        var window = new SettingsHand(game, hand);
        map.Open(ElementId.Settings, ScreenId.Settings);
        // Gathers the new values over all pages, for the comparison after the restart.
        var expected = new Dictionary<ConsoleVariable, string>();
        foreach ((ElementId tab, (ConsoleVariable Setting, string Caption)[] settings) in new (ElementId, (ConsoleVariable, string)[])[]
        {
            (ElementId.DisplayTab, [(SettingsModule.PartRuleOption, "settings_part_rules"), (SettingsModule.Floor, "settings_floor"), (SettingsModule.Reflection, "settings_reflection"),
                (SettingsModule.SkyboxVariant, "settings_dimmed"), (SettingsModule.BackgroundMode, "settings_background")]),
            (ElementId.LightingTab, [(SettingsModule.LightTemperatureSetting, "settings_temperature"), (SettingsModule.LightIntensitySetting, "settings_intensity")]),
            (ElementId.SoundTab, [(SettingsModule.SoundVolume, "settings_sounds"), (SettingsModule.MusicVolume, "settings_music")]),
            (ElementId.SceneTab, [(SettingsModule.SceneToggleA, "settings_camera_follow"), (SettingsModule.SceneToggleB, "settings_fast_motion"), (SettingsModule.SceneToggleC, "settings_drill_gauge"),
                (SettingsModule.SceneToggleD, "settings_drill_press"), (SettingsModule.MarkerSize, "settings_marker_size"), (SettingsModule.OverlayOpacity, "settings_overlay_opacity")]),
            (ElementId.ControlsTab, [(SettingsModule.OrbitSensitivity, "settings_orbit_speed")]),
        })
        {
            window.Press(tab);
            // Taken before the first change on this page; without the old values a control that
            // does nothing would go unnoticed.
            string[] before = [.. settings.Select(each => each.Setting.Format())];
            // Some hide others that only matter with them: from the last to the first.
            foreach ((_, string caption) in settings.Reverse()) window.Change(window.Captioned(caption));
            // The list of tracks has no ConsoleVariable in the table above, so it is changed here
            // and checked by its number after the loop.
            if (tab == ElementId.SoundTab) window.Change(window.Captioned("settings_tracks"));
            if (hand == Hand.Keys) game.TakePicture($"settings_keys_{tab}");
            // Leaves the page before the values are read, so they must outlast it.
            window.Press(ElementId.LanguageTab);
            foreach (((ConsoleVariable setting, string caption), string old) in settings.Zip(before))
            {
                Assert.True(setting.Format() != old, $"{caption} is still {old}");
                expected[setting] = setting.Format();
            }
        }
        // Change takes the last line of the list. Tracks count from 0, so with 5 archives the
        // number must be 4.
        Assert.Equal(ArchiveNames.MusicArchives - 1, Util.GetInt(GuiSounds.MusicNumberKey));
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        map.Restart();
        // Fetches the variables from the console by key, as the restarted game knows them, and not
        // through the objects held since before. Keys and Values of a dictionary run in the same
        // order, so the two sequences match pair by pair.
        Assert.Equal(expected.Values, expected.Keys.Select(setting => DevConsole.RegisterVariable(setting.Key, setting.Type, "").Format()));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(50)]
    public void Other_music_is_announced_only_when_it_comes(float volume)
    {
        using var map = new MapGame();
        var window = new SettingsHand(map.Game, Hand.Mouse);
        // Set before the window opens, so that the page starts from this volume.
        SettingsModule.SetMusicVolume(volume);
        map.Open(ElementId.Settings, ScreenId.Settings);
        window.Press(ElementId.SoundTab);
        window.Change(window.Captioned("settings_tracks"));
        // Choosing a track alone announces nothing while its page is still open.
        Assert.Null(map.Game.Gui.FindControlOfLayer(GuiSounds.MusicToast));
        // No more frames: it may come soon.
        map.Game.Click(ElementId.LanguageTab);
        // Leaving the page brings the notice, but only if the music can be heard: none at 0, one
        // at 50.
        Assert.Equal(volume > 0, map.Game.Gui.FindControlOfLayer(GuiSounds.MusicToast) != null);
    }

    [Fact]
    public void Backgrounds_are_chosen_with_a_click_and_a_new_size_of_the_window_keeps_all()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        map.Open(ElementId.Settings, ScreenId.Settings);
        UiControl picker = game.Gui.Controls.Find(control => control.Widget is BackgroundPicker)!;
        // The same spot that SettingsHand.Change uses: within the last picture, at the lower
        // right.
        game.Click(picker.Rect.Right - 30, picker.Rect.Bottom - 20);
        game.Resize(1000, 700);
        game.Wait(0.5f);
        // Looks the picker up anew, as the one found before the resize need not be the one now
        // shown.
        Assert.Equal(7, ((BackgroundPicker)game.Gui.Controls.Find(control => control.Widget is BackgroundPicker)!.Widget!).Selected);
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        // The choice must have reached the setting too, and not only the picker.
        Assert.Equal((7, ScreenId.Catalogue), (SettingsModule.BackgroundMode.GetInt(), MapGame.App.CurrentScreen));
    }

    [Fact]
    public void Another_language_changes_the_map_behind_the_window()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        map.Open(ElementId.Settings, ScreenId.Settings);
        game.Click(ElementId.LanguageTab);
        // Counted from the upper left corner of the list; this spot has to hit the Russian line,
        // as the code asserted below is "ru".
        game.Click(game.Gui.Controls.Find(control => control.Widget is IconTextList)!.Rect.Position + new System.Numerics.Vector2(60, 40));
        game.Click(game.Gui.ControlOfCurrentLayer(1)!);
        game.Wait(1);
        Assert.Equal(("ru", ScreenId.Catalogue, 0u), (game.Gui.LanguageCode, MapGame.App.CurrentScreen, (uint)game.Gui.CurrentLayer));
        // A map built again beside the old one would show two settings' buttons.
        Assert.Equal(1, game.Gui.Controls.Count(control => control.ElementId == ElementId.Settings));
        Assert.Equal("Настройки", game.Find(ElementId.Settings).Text);
    }

    [Fact]
    public void On_a_full_disk_settings_count_until_the_end_and_one_notice_says_so()
    {
        // A folder and a store of its own, because the test destroys the folder below.
        string folder = Directory.CreateTempSubdirectory("lockwork").FullName;
        SettingsStore settings = SettingsStore.Open(Path.Combine(folder, "settings"));
        using var map = new MapGame(settings: settings);
        // What waits to be written would make the folder anew, which from now on can't be written.
        settings.Save();
        Directory.Delete(folder, recursive: true);
        // A file under the folder's name keeps the folder from being made again, so later writes
        // fail on any system.
        File.WriteAllText(folder, "");
        // The setting starts as true. The first round turns it off and must show one notice; the
        // second turns it on again, which proves that the first change counted, and must show
        // none.
        for (int time = 0; time < 2; time++)
        {
            map.Open(ElementId.Settings, ScreenId.Settings);
            map.Game.Click(map.Game.Gui.Controls.First(control => control.Kind == ControlKind.Toggle));
            map.Game.Strike(Key.Escape);
            map.Game.Wait(0.7f);
            Assert.Equal((time == 1, time == 0 ? 1 : 0), (SettingsModule.PartRuleOption.GetBool(), map.Game.Gui.Controls.Count(control => control.LayerId == LayerId.PointsToast && control.Widget is FramedContentWidget)));
            // Gives the first notice time to go, or the second round might still count it.
            map.Game.Wait(8);
        }
        // The path is a file by now, so it is deleted as one.
        File.Delete(folder);
    }

    [Fact]
    public void A_coarser_picture_waits_for_the_next_start()
    {
        using var map = new MapGame(2560, 1440, 2);
        TestGame game = map.Game;
        map.Open(ElementId.Settings, ScreenId.Settings);
        game.Click(ElementId.Density);
        game.Wait(0.5f);
        game.TakePicture("settings_density");
        // The first Escape is for the small window.
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        // Only the list of densities has closed; the settings are still open beneath it.
        Assert.Equal(LayerId.Settings, game.Gui.CurrentLayer);
        game.Click(ElementId.Density);
        game.Wait(0.5f);
        // This time the choice is made by keyboard: Tab moves within the list and Space takes the
        // entry.
        game.Strike(Key.Tab);
        game.Strike(Key.Space);
        game.Wait(0.5f);
        // Read while the window still stands, since Return closes it.
        string chosen = game.Find(ElementId.Density).Text;
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.RestartNeeded, MapGame.App.CurrentScreen);
        game.TakePicture("settings_restart");
        // The caption and the stored number must agree: a render_dpi of 96 needs "(96 dpi)" in the
        // text.
        Assert.Contains($"({Util.GetInt("render_dpi")} dpi)", chosen);
    }

    [Fact]
    public void A_coarser_picture_can_be_taken_back_before_the_next_start()
    {
        using var map = new MapGame(2560, 1440, 2);
        TestGame game = map.Game;
        map.Open(ElementId.Settings, ScreenId.Settings);
        // The caption before any choice, to be met again when the choice is taken back.
        string own = game.Find(ElementId.Density).Text;
        Choose(0);
        string coarse = game.Find(ElementId.Density).Text;
        game.Strike(Key.Return);
        game.Wait(0.5f);
        // Return has led to the notice about the restart, as in the test before; Escape puts it
        // away so that the settings can be opened again.
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        map.Open(ElementId.Settings, ScreenId.Settings);
        Assert.Equal(coarse, game.Find(ElementId.Density).Text);
        // The last choice is the display's own density. It is stored as 0 and not as a number of
        // dots, so nothing remains that would need a restart.
        Choose(SettingsModule.DensityChoices.Count - 1);
        Assert.Equal((own, 0), (game.Find(ElementId.Density).Text, Util.GetInt("render_dpi")));
        game.Strike(Key.Return);
        game.Wait(0.5f);
        // The counterpart to RestartNeeded: with the old density back, the window closes straight
        // to the map.
        Assert.Equal(ScreenId.Catalogue, MapGame.App.CurrentScreen);

        // Opens the list and clicks the entry with this index in DensityChoices. The wait between
        // is needed because ControlOfCurrentLayer looks in the layer on top, which must be the
        // list by then.
        void Choose(int density)
        {
            game.Click(ElementId.Density);
            game.Wait(0.5f);
            game.Click(game.Gui.ControlOfCurrentLayer(density)!);
            game.Wait(0.5f);
        }
    }

    /// <summary>Which densities there are is only worked out: the display stays as it is.</summary>
    [Fact]
    public void Looking_at_the_settings_changes_no_resolution()
    {
        using var map = new MapGame(1920, 1080, contentScale: 2);
        map.Open(ElementId.Settings, ScreenId.Settings);
        // Makes sure that the densities were worked out at all; otherwise an untouched display
        // would prove nothing.
        Assert.True(SettingsModule.DensityChoices.Count > 2);
        Assert.Equal((1920, 1080, false), (Host.Display.Width, Host.Display.Height, Host.Display.FullScreen));
    }

    [Fact]
    public void Signing_out_is_asked_and_sets_nothing()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        map.Open(ElementId.Settings, ScreenId.Settings);
        // Turns off the part rule, whose box is the first toggle, so that there is a change to
        // lose.
        game.Click(game.Gui.Controls.First(control => control.Kind == ControlKind.Toggle));
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(0.5f);
        // The rule is on as before: the way to signing out drops what was changed in the window.
        Assert.Equal((ScreenId.ConfirmSignOut, true), (MapGame.App.CurrentScreen, SettingsModule.PartRuleOption.GetBool()));
    }
}
