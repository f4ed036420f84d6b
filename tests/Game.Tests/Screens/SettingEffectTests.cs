/*
 * Changes settings while a firearm is open and measures what follows: the share of changed pixels,
 * the way of the camera, the frames of a move, the volume, or the count of hits and misses. Set
 * goes through the settings page by mouse, keys or finger and comes back to the same view, so a
 * measure taken before it can be compared with one taken after. Settings changed earlier in a test
 * stay changed, so the order of the steps matters.
 */
using System.Numerics;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using Lockwork.Game.Tests.Scene;

namespace Lockwork.Game.Tests.Screens;

/// <summary>Each setting does what it says at once, whatever the player sets it with.</summary>
public sealed class SettingEffectTests
{
    [Fact]
    public void One_sees_what_was_set()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        TestGame game = bench.Game;
        uint[] before = Look(game);
        // A setting that can't be seen comes first. It shows that the trip to the settings page
        // and back leaves the picture alone; without that, the changes found below would prove
        // nothing.
        Set(bench, Hand.Keys, ElementId.ControlsTab, "settings_orbit_speed");
        Assert.True(Changed(before, Look(game)) < 0.001f, "The view doesn't stand still.");
        // The floor takes the mirror's box with it.
        foreach ((Hand hand, ElementId tab, string setting) in new[]
        {
            (Hand.Mouse, ElementId.DisplayTab, "settings_reflection"), (Hand.Finger, ElementId.DisplayTab, "settings_dimmed"), (Hand.Keys, ElementId.LightingTab, "settings_temperature"),
            (Hand.Mouse, ElementId.LightingTab, "settings_intensity"), (Hand.Finger, ElementId.DisplayTab, "settings_floor"), (Hand.Keys, ElementId.DisplayTab, "settings_background"),
        })
        {
            Set(bench, hand, tab, setting);
            uint[] after = Look(game);
            Assert.True(Changed(before, after) > 0.005f, $"One doesn't see {setting}.");
            // Each picture is compared with the one just before it. Against the first picture, a
            // setting without effect would pass thanks to the earlier ones.
            before = after;
        }
    }

    [Fact]
    public void The_hand_the_camera_and_the_sounds_follow()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        Assert.True(WayOfCamera(bench, "magazine") > 0.5f);
        Set(bench, Hand.Keys, ElementId.SceneTab, "settings_camera_follow");
        // Another part than before, so that the selection really changes while the camera has to
        // stay.
        Assert.Equal(0, WayOfCamera(bench, "frame"), 0.01f);

        int slow = FramesOfMove(bench);
        Set(bench, Hand.Finger, ElementId.SceneTab, "settings_fast_motion");
        // At most two thirds of the frames, rounded down: 50 become 33. The lower bound of 1 rules
        // out that nothing moved at all, which would look like the fastest move.
        Assert.InRange(FramesOfMove(bench), 1, slow * 2 / 3);

        Set(bench, Hand.Mouse, ElementId.SoundTab, "settings_sounds");
        Assert.InRange(ViewerCamera.Instance!.Object.Get<AudioSource>()!.Volume, 0.2f, 0.3f);

        float turn = Turn(bench.Game);
        Set(bench, Hand.Keys, ElementId.ControlsTab, "settings_orbit_speed");
        // The same stroke must turn less than before, but still turn: after a way of 2, anything
        // from 0.1 to 1.6 will do.
        Assert.InRange(Turn(bench.Game), 0.05f * turn, 0.8f * turn);
    }

    [Fact]
    public void The_timing_drill_follows()
    {
        using var bench = new Workbench(SceneActivity.TimingDrill);
        TestGame game = bench.Game;
        // Selected before the first picture, so that the selection itself doesn't count as a
        // change.
        bench.Scene.Selection.SelectPart(bench.Part("magazine").Object);
        game.Wait(1);
        uint[] before = Look(game);
        foreach (string setting in (string[])["settings_marker_size", "settings_overlay_opacity", "settings_drill_gauge"])
        {
            Set(bench, Hand.Mouse, ElementId.SceneTab, setting);
            uint[] after = Look(game);
            // Far less than for the background or the floor, as these marks are small: of the
            // roughly 408,000 pixels compared in a picture of 1280 x 720, about 82 must change.
            Assert.True(Changed(before, after) > 0.0002f, $"One doesn't see {setting}.");
            before = after;
        }
        // Whoever has hidden the gauge stops parts all the same.
        Assert.True(StopsByPress(bench, "magazine"));
        // The stopped part must have finished its move, or the next press could still be meant for
        // it.
        game.WaitUntil(() => bench.Scene.Moves.MovingParts.Count == 0);
        Set(bench, Hand.Mouse, ElementId.SceneTab, "settings_drill_press");
        // The same press as before, now on a part that hasn't been moved yet, may add neither a
        // hit nor a miss.
        Assert.False(StopsByPress(bench, "slide_stop"));
    }

    /// <summary>Also when he changes his mind while he sees it. Only the first pull does it: from then on the sear holds the action back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_action_that_is_held_open_shows_what_is_inside_if_the_player_wants_that(bool wants)
    {
        // The rule is set before the scene is there, so the first check sees what the player
        // brought along and the later ones what he changes on the spot.
        using var bench = new Workbench(SceneActivity.Operate, firearm: "machine_gun",
            prepare: () => SettingsModule.PartRuleOption.SetFromText(wants ? ConsoleVariable.On : ConsoleVariable.Off, store: false));
        Click(ElementId.HoldStart);
        Assert.Equal(wants, bench.Scene.HasViewFlag(ViewFlags.Xray));
        // Each round flips the setting once. For a player who wants it, the view goes off and on
        // again, so the action is released in the state it was opened in.
        foreach (bool now in (bool[])[!wants, wants])
        {
            Set(bench, Hand.Mouse, ElementId.DisplayTab, "settings_part_rules");
            Assert.Equal(now, bench.Scene.HasViewFlag(ViewFlags.Xray));
        }
        Click(ElementId.HoldEnd);
        // Once the action is let go the inside is hidden again, whatever the setting says.
        Assert.False(bench.Scene.HasViewFlag(ViewFlags.Xray));

        void Click(ElementId button)
        {
            bench.Game.Click(button);
            bench.Game.Wait(1);
        }
    }

    [Fact]
    public void Another_background_brings_its_own_floor()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        SettingsModule.Reflection.SetFromText(ConsoleVariable.On, store: false);
        // The reflection was set in code and not on the settings page, so the floor is placed by
        // hand here.
        bench.Scene.Looks.PlaceMirrorFloor();
        Assert.Equal("light", Floor());
        Set(bench, Hand.Mouse, ElementId.DisplayTab, "settings_background");
        Assert.Equal("dark", Floor());

        // Asks for the floor anew each time, as a change of background may put another one there.
        static string? Floor() => ViewerCamera.Instance!.MirrorFloor!.Get<MeshRenderer>()!.SharedMaterials[0].MainTexture?.Name;
    }

    [Fact]
    public void What_the_console_sets_shows_at_once()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        DevConsole.Instance.Submit("set background_mode 7; set reflection 1", echo: true);
        // The test plays no frame after the commands, so both must have taken effect within
        // Submit.
        Assert.Equal((ClearMode.Color, true), (Host.Scene.MainCamera!.Clear, ViewerCamera.Instance!.MirrorFloor?.Active));
    }

    [Fact]
    public void A_number_without_a_background_takes_the_nearest_one()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        // One number too high, one too low and one in between: 12 ends at a color, -1 at the sky
        // and 4 at a picture.
        foreach ((string mode, BackgroundKind kind) in new[] { ("12", BackgroundKind.Color), ("-1", BackgroundKind.Sky), ("4", BackgroundKind.Picture) })
        {
            SettingsModule.BackgroundMode.SetFromText(mode, store: false);
            SettingsModule.ApplyBackground();
            Assert.Equal(kind, SettingsModule.GetBackgroundKind());
        }
    }

    [Fact]
    public void Whatever_background_is_set_it_is_dark_behind_a_firearm_that_one_sees_through()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.Game.Strike(Key.X);
        (ClearMode, Color) dark = Background();
        Set(bench, Hand.Mouse, ElementId.DisplayTab, "settings_background");
        // The new background is set but must not show yet. It appears only when the second X ends
        // the view through the firearm.
        Assert.Equal(dark, Background());
        bench.Game.Strike(Key.X);
        Assert.NotEqual(dark, Background());

        static (ClearMode, Color) Background() => (Host.Scene.MainCamera!.Clear, Host.Scene.MainCamera.Background);
    }

    /// <summary>
    /// Takes no value: the hand moves the setting away from where it stands, and the caller checks
    /// only the effect. Calling it twice for a switch brings the old state back.
    /// </summary>
    private static void Set(Workbench bench, Hand hand, ElementId tab, string setting)
    {
        var window = new SettingsHand(bench.Game, hand);
        SceneScreen view = bench.Scene.CurrentScreen;
        // The current screen has to be pushed before the settings page is shown, so that Return
        // has somewhere to lead back to.
        bench.Scene.PushScreen();
        bench.Scene.Windows.ShowScreen(SceneScreen.SettingsPage);
        bench.Game.Wait(0.5f);
        // The page opens on this tab, so it needs no press.
        if (tab != ElementId.DisplayTab) window.Press(tab);
        window.Change(window.Captioned(setting));
        bench.Game.Strike(Key.Return);
        // The view returns to where it was; notices and hints go.
        bench.Game.Wait(2);
        // Layer 0 means that no window is left open, which could cover the picture or catch the
        // next click.
        Assert.Equal((view, 0u), (bench.Scene.CurrentScreen, (uint)bench.Gui.CurrentLayer));
    }

    /// <summary>The middle of the picture, where only the firearm and its surroundings are.</summary>
    private static uint[] Look(TestGame game)
    {
        game.PointAt(2, 2);
        using Texture picture = game.Look();
        int width = picture.Width, height = picture.Height;
        // Keeps what lies strictly between one sixth and five sixths each way: in a picture of
        // 1280 x 720, columns 214 to 1065 and rows 121 to 599.
        return [.. picture.Pixels.ToArray().Where((_, i) => i % width is var x && i / width is var y && x > width / 6 && x < width * 5 / 6 && y > height / 6 && y < height * 5 / 6)];
    }

    /// <summary>Which part of the picture.</summary>
    private static float Changed(uint[] before, uint[] after)
    {
        int changed = 0;
        for (int i = 0; i < before.Length; i++)
            for (int shift = 0; shift < 24; shift += 8)
            {
                // The three lower bytes of a pixel are compared one by one, the highest is left
                // out. A step from 100 to 104 is ignored, one to 105 counts.
                if (Math.Abs((int)(before[i] >> shift & 255) - (int)(after[i] >> shift & 255)) < 5) continue;
                changed++;
                // One differing byte is enough, and a pixel counts once however many differ. The
                // result therefore stays between 0 and 1.
                break;
            }
        return (float)changed / before.Length;
    }

    /// <summary>How far the same stroke turns the firearm.</summary>
    private static float Turn(TestGame game)
    {
        Vector3 before = Eye;
        game.Drag(new(700, 650), new(760, 650), frames: 20);
        // Gives the camera time to come to rest, so that its whole way is measured.
        game.Wait(3);
        return Vector3.Distance(before, Eye);
    }

    private static float WayOfCamera(Workbench bench, string part)
    {
        Vector3 before = Eye;
        bench.Scene.Selection.SelectPart(bench.Part(part).Object);
        bench.Game.Wait(1.5f);
        return Vector3.Distance(before, Eye);
    }

    private static int FramesOfMove(Workbench bench)
    {
        bench.Game.Strike(Key.H);
        bench.Game.Wait(1);
        bench.Game.Strike(Key.Space);
        int frames = 0;
        // Counts frames until no part moves any more. If the key started nothing the result is 0,
        // which callers have to rule out.
        for (; bench.Scene.Moves.MovingParts.Count > 0; frames++) bench.Game.Step();
        return frames;
    }

    /// <summary>A press beside the firearm, in the right moment.</summary>
    private static bool StopsByPress(Workbench bench, string part)
    {
        // Hits and misses are added up, as the question is whether the press was taken at all, not
        // whether it was well timed.
        int before = bench.Scene.Run.DrillHits.Get() + bench.Scene.Run.DrillMisses.Get();
        bench.Scene.Selection.SelectPart(bench.Part(part).Object);
        bench.Game.Strike(Key.Space);
        // The part must be well on its way, since a press before the move has begun would not test
        // the drill.
        bench.Game.WaitUntil(() => bench.Part(part).Progress > 0.2f);
        bench.Game.Click(400, 640);
        return bench.Scene.Run.DrillHits.Get() + bench.Scene.Run.DrillMisses.Get() > before;
    }

    /// <summary>
    /// Read anew at each use, so a value stored before a move can be compared with the position
    /// after it.
    /// </summary>
    private static Vector3 Eye => Host.Scene.MainCamera!.Transform.Position;
}
