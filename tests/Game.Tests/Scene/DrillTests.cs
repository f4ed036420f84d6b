/*
 * Plays the activities that are timed or counted (timing drill, speed drill, timed stripping and
 * assembling, and the challenge that plays these by itself) and checks their counters, clocks,
 * screens and pictures. A Workbench opens one activity; parts are then chosen and moved through
 * Selection and Moves or by keys and clicks. A move takes game time, so tests wait until
 * MovingParts is empty before they rely on its end. Attached falls to 0 when all is taken apart
 * and rises to PartTotal when it is together again, and scene.Run keeps the counts and times.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>Runs that count: their clocks, signs, stops and results.</summary>
public class DrillTests
{
    [Fact]
    public void A_part_that_is_stopped_in_the_window_is_a_hit_and_anything_else_a_miss()
    {
        using var bench = new Workbench(SceneActivity.TimingDrill);
        ModelScene scene = bench.Scene;
        StopAt(bench, "magazine", 0);
        Assert.True(scene.TimingDrill.StoppedAtMark);
        Assert.Equal((1, 0), (scene.Run.DrillHits.Get(), scene.Run.DrillMisses.Get()));
        Assert.Equal("Hit \u2013 Magazine", bench.TextOf(ElementId.PartName));
        // The magazine has to arrive before the next part is sent off, so that the two stops don't
        // mix.
        bench.Game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);

        // Stopping 0.15 of the whole way behind the mark is already outside the window.
        StopAt(bench, "slide_stop", 0.15f);
        Assert.False(scene.TimingDrill.StoppedAtMark);
        Assert.Equal((1, 1), (scene.Run.DrillHits.Get(), scene.Run.DrillMisses.Get()));
        // A second press can't make up for it.
        bench.Game.Strike(Key.Space);
        Assert.Equal((1, 1), (scene.Run.DrillHits.Get(), scene.Run.DrillMisses.Get()));
        bench.Game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
        Assert.Equal("Hits 50% \u2013 1 of 2", bench.TextOf(ElementId.DrillResult));
    }

    [Fact]
    public void The_dial_stays_in_the_picture_when_its_part_leaves_it()
    {
        using var bench = new Workbench(SceneActivity.TimingDrill, 800, 600);
        bench.Scene.Selection.SelectPart(bench.Part("magazine").Object);
        OrbitCamera orbit = ViewerCamera.Instance!.Orbit;
        // Moves the firearm towards the corner, so that a dial which simply followed its part
        // would leave the picture.
        orbit.Pan(50, 50);
        bench.Game.Wait(1);
        bench.Game.TakePicture("drill_dial_at_edge");
        // The dial reaches 52 units from its middle, times the marker scale. At a scale of 1 its
        // middle is held at (748, 528), with 20 pixels free below it, and the pixel looked at, 40
        // higher, is (748, 488).
        float size = SettingsModule.GetMarkerScale(), reach = 52 * size;
        // Its bright window stands at the top of the ring.
        Color window = bench.Game.ColorAt(800 - reach, 600 - 20 - reach - 40 * size);
        // Much red, a fair amount of green and little blue: grey or white would fail, as their
        // blue is as strong as the rest.
        Assert.True(window is { R: > 0.6f, G: > 0.4f, B: < 0.3f }, $"There is {window}");
    }

    [Fact]
    public void Who_watches_the_timing_drill_sees_the_dial_on_the_part()
    {
        using var bench = new Workbench(SceneActivity.Challenge, firearm: "bolt_rifle", challenge: SceneActivity.TimingDrill);
        // The pattern matches only when exactly one part is moving and that one is the follower.
        bench.Game.WaitUntil(() => bench.Scene.Moves.MovingParts is [{ NodeName: "follower" }], 60);
        ModelPart part = bench.Scene.Moves.MovingParts[0];
        // TapPoint is given in the part's own coordinates, so it is turned into a place in the
        // world before the two are compared.
        Assert.Equal(0, Vector3.Distance(part.GetVisualCenter(), part.Transform.PointToWorld(part.TapPoint)), 0.1f);
    }

    [Fact]
    public void The_timing_drill_doesn_t_say_which_part_is_free_and_a_wrong_one_ends_it()
    {
        using var bench = new Workbench(SceneActivity.TimingDrill);
        bench.Click("slide");
        // The slide isn't free yet. The button is offered all the same, since its absence would
        // give that away.
        Assert.True(bench.Gui.IsControlVisible(ElementId.MovePart));
        bench.Game.Click(ElementId.MovePart);
        Assert.Equal(SceneScreen.WrongPartNotice, bench.Scene.CurrentScreen);
        bench.Press("start_over");
        Assert.Equal((SceneScreen.TakeApartView, 0), (bench.Scene.CurrentScreen, bench.Scene.Run.BlockedPartTaps.Get()));
    }

    [Fact]
    public void A_hint_costs_half_a_minute_and_the_signs_of_a_clean_run()
    {
        using var bench = new Workbench(SceneActivity.TimedStripAndAssemble);
        ModelScene scene = bench.Scene;
        Assert.True(scene.Run.IsBelowTapWarning());
        bench.Game.Strike(Key.H);
        Assert.Equal(SceneScreen.ConfirmHint, scene.CurrentScreen);
        // The clock is read while the question is open. Two seconds spent on it must cost nothing,
        // and cancelling must not count as a hint.
        double before = scene.Run.DisassemblyTime.Get();
        bench.Game.Wait(2);
        Assert.Equal(before, scene.Run.DisassemblyTime.Get());
        bench.Press("cancel");
        Assert.Equal(0, scene.Run.HintsUsed.Get());

        bench.Game.Strike(Key.H);
        bench.Press("take_hint");
        Assert.Equal((1, "magazine"), (scene.Run.HintsUsed.Get(), scene.Selection.CurrentPartObject?.Name));
        // The hint adds 30 s; the other 3 s allow for the clock running between the dialogs.
        Assert.InRange(scene.Run.DisassemblyTime.Get() - before, 30, 33);
        Assert.False(scene.Run.IsBelowTapWarning());
    }

    [Fact]
    public void In_the_speed_drill_parts_move_together()
    {
        using var bench = new Workbench(SceneActivity.SpeedDrill);
        Assert.Equal("service pistol", bench.TextOf(ElementId.ModelName));
        bench.Click("grip_screw_left");
        Assert.Single(bench.Scene.Moves.MovingParts);
        bench.Game.Wait(0.2f);
        ModelPart magazine = bench.Part("magazine");
        // The screw was sent off 0.2 s ago and is still on its way, so now two parts move at once.
        bench.Scene.Selection.SelectPart(magazine.Object);
        bench.Scene.Moves.ActOnCurrentPart();
        bench.Game.Step(2);
        Assert.Equal("Moving 2 \u2013 at most 2", bench.TextOf(ElementId.SpeedDrillNote));
        bench.Game.WaitUntil(() => bench.Scene.Moves.MovingParts.Count == 0);
        // Both parts are off, hence two fewer than the pistol has. MostMovingAtOnce keeps its
        // highest value although nothing moves any more.
        Assert.Equal((Pistol.CountParts("fs") - 2, 2), (bench.Attached, bench.Scene.Run.MostMovingAtOnce.Get()));

        // Here no button lets go of a part: Escape opens the menu at once.
        bench.Scene.Selection.SelectPart(bench.Part("slide").Object);
        bench.Game.Strike(Key.Escape);
        bench.Game.Wait(0.5f);
        Assert.Equal(SceneScreen.StartMenu, bench.Scene.CurrentScreen);
    }

    [Fact]
    public void In_the_speed_drill_a_double_click_moves_a_part_once()
    {
        using var bench = new Workbench(SceneActivity.SpeedDrill);
        int all = bench.Attached;
        // Looked up before the first click, because the screw leaves this place. The second click
        // comes 0.1 s later at the same spot and must neither send the screw off again nor move
        // what lies behind it.
        Vector2 place = bench.PlaceOf("grip_screw_left");
        for (int i = 0; i < 2; i++)
        {
            bench.Game.Click(place);
            bench.Game.Wait(0.1f);
        }
        bench.Game.WaitUntil(() => bench.Scene.Moves.MovingParts.Count == 0);
        Assert.Equal(all - 1, bench.Attached);
    }

    [Fact]
    public void A_part_that_has_arrived_is_marked_no_more_while_another_is_chosen()
    {
        using var bench = new Workbench(SceneActivity.SpeedDrill);
        ModelScene scene = bench.Scene;
        ModelPart magazine = bench.Part("magazine");
        scene.Selection.SelectPart(magazine.Object);
        scene.Moves.ActOnCurrentPart();
        bench.Game.Wait(0.2f);
        // The frame is chosen while the magazine still moves. When the magazine arrives, the mark
        // must go from all its nodes and stay on the frame.
        scene.Selection.SelectPart(bench.Part("frame").Object);
        bench.Game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
        Assert.DoesNotContain(magazine.Object.FindAll<ModelNode>(), node => node.HasStateFlag(NodeFlags.Highlighted));
        Assert.True(bench.Part("frame").HasStateFlag(NodeFlags.Highlighted));
    }

    /// <summary>They lie below the finished firearm, not over it.</summary>
    [Theory]
    [InlineData(SceneActivity.TimedStripAndAssemble, 800, 600)]
    [InlineData(SceneActivity.TimingDrill, 1280, 720)]
    public void A_run_ends_with_its_times(SceneActivity activity, int width, int height)
    {
        using var bench = new Workbench(activity, width, height);
        ModelScene scene = bench.Scene;
        // Way 0 takes everything apart and way 1 puts it together. CollectAvailablePart names a
        // part that can move next in either direction, and the inner loop lets each arrive before
        // it asks for another.
        for (int way = 0; way < 2; way++)
        {
            while (way == 0 ? bench.Attached > 0 : bench.Attached < scene.Run.PartTotal.Get())
            {
                scene.Selection.SelectPart(scene.Moves.CollectAvailablePart());
                scene.Moves.ActOnCurrentPart();
                bench.Game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
            }
            bench.Game.WaitUntil(() => scene.CurrentScreen is SceneScreen.ActivityFinished or SceneScreen.Results);
            bench.Game.Wait(0.5f);
            bench.Game.TakePicture($"result_{activity}_{way}");
            if (way == 0) bench.Press("put_together");
        }
        // The window begins at its topmost control, the one with the smallest Y, and the firearm
        // must end above that.
        Rect firearm = PistolView.PlaceOf(scene), window = bench.Gui.ControlsOfLayer(bench.Gui.CurrentLayer)!.MinBy(control => control.Rect.Y)!.Rect;
        Assert.True(firearm.Y > 0 && firearm.Bottom < window.Y, $"The firearm reaches over {firearm}, and the window begins at {window.Y}");
        // Times are recognised by their colon. They come in the order of the list: taking apart,
        // putting together, and the sum of both.
        string[] times = [.. bench.Gui.Controls.Where(control => control.LayerId == bench.Gui.CurrentLayer && control.Text.Contains(':')).Select(control => control.Text.Trim('\u00A0'))];
        Assert.Equal(3, times.Length);
        // Added as whole hundredths, so that no rounding of fractions can upset the comparison.
        Assert.Equal(Hundredths(times[0]) + Hundredths(times[1]), Hundredths(times[2]));
        Assert.InRange(scene.Run.DisassemblyTime.Get(), 10, 30);

        // A text such as 01:23.45 is cut into 01:23, which is 83 s or 8300 hundredths, and the 45
        // after the separator, giving 8345. It relies on five characters standing before the
        // separator.
        static int Hundredths(string time) => (int)Math.Round(100 * LevelRules.SecondsOf(time[..5])) + int.Parse(time[6..]);
    }

    /// <summary>The screws of the bolt rifle stay in.</summary>
    [Fact]
    public void Only_what_a_drill_takes_off_can_be_a_hit()
    {
        using var bench = new Workbench(SceneActivity.TimingDrill, firearm: "bolt_rifle");
        ModelScene scene = bench.Scene;
        while (bench.Attached > 0) Move();
        bench.Game.WaitUntil(() => scene.CurrentScreen == SceneScreen.ActivityFinished);
        bench.Press("put_together");
        Move();
        // Every part that comes off has moved once and one has gone back on, so the total is
        // PartTotal + 1. Counting the screws that stay in would make it larger.
        Assert.EndsWith($"of {scene.Run.PartTotal.Get() + 1}", bench.TextOf(ElementId.DrillResult));

        // Sends off the next free part and lets it arrive without stopping it; this test looks
        // only at the total, not at the hits.
        void Move()
        {
            scene.Selection.SelectPart(scene.Moves.CollectAvailablePart());
            scene.Moves.ActOnCurrentPart();
            bench.Game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
        }
    }

    [Fact]
    public void Nobody_thinks_it_over_in_the_menu()
    {
        using var bench = new Workbench(SceneActivity.TimedStripAndAssemble);
        bench.Game.Strike(Key.P);
        Assert.Equal(SceneScreen.StartMenu, bench.Scene.CurrentScreen);
        double time = bench.Scene.Run.DisassemblyTime.Get();
        bench.Press("continue");
        Assert.Equal(SceneScreen.ResumeCountdown, bench.Scene.CurrentScreen);
        bench.Game.Resize(1000, 700);
        // Matches a text that starts with C and ends with a space and a digit from 1 to 9, so the
        // countdown must still be shown after the change of size.
        Assert.Contains(bench.Gui.Controls, control => control.Text.Trim() is ['C', .., ' ', >= '1' and <= '9']);
        bench.Game.Wait(0.5f);
        bench.Game.TakePicture("scene_countdown");
        bench.Game.WaitUntil(() => bench.Scene.CurrentScreen == SceneScreen.TakeApartView);
        // Neither the menu nor the countdown may count. The tolerance of 0.1 s leaves room for the
        // frame in which the run goes on.
        Assert.Equal(time, bench.Scene.Run.DisassemblyTime.Get(), 0.1);
        Assert.Equal((LayerId)0, bench.Gui.CurrentLayer);
    }

    /// <summary>The player only watches.</summary>
    [Theory]
    [InlineData(SceneActivity.TimedStripAndAssemble)]
    [InlineData(SceneActivity.TimingDrill)]
    [InlineData(SceneActivity.SpeedDrill)]
    public void A_challenge_plays_by_itself(SceneActivity kind)
    {
        using var bench = new Workbench(SceneActivity.Challenge, challenge: kind);
        ModelScene scene = bench.Scene;
        bench.Game.WaitUntil(() => scene.CurrentScreen == SceneScreen.Results, seconds: 120);
        bench.Game.Wait(0.5f);
        bench.Game.TakePicture($"challenge_{kind}");
        int all = Pistol.CountParts("fs");
        // The show ends with everything attached again. In the timing drill each part is stopped
        // once on its way off and once on its way back, which makes two hits for each and no miss.
        // The condition on MostMovingAtOnce binds only the speed drill.
        Assert.Equal((all, 0), (bench.Attached, scene.Run.DrillMisses.Get()));
        Assert.True(kind != SceneActivity.SpeedDrill || scene.Run.MostMovingAtOnce.Get() > 2);
        if (kind == SceneActivity.TimingDrill) Assert.Equal(2 * all, scene.Run.DrillHits.Get());
    }

    /// <summary>Whether the camera goes along with the parts, stands still or turns about the firearm.</summary>
    [Theory]
    [InlineData(SceneActivity.TimedStripAndAssemble, "pump_shotgun", 800, 600)]
    [InlineData(SceneActivity.TimingDrill, "submachine_gun", 640, 360)]
    [InlineData(SceneActivity.SpeedDrill, "service_pistol", 1280, 720)]
    [InlineData(SceneActivity.SpeedDrill, "machine_gun", 1280, 720, true)]
    [InlineData(SceneActivity.SpeedDrill, "service_pistol", 640, 360, true)]
    public void Nothing_leaves_the_picture_while_one_watches(SceneActivity kind, string firearm, int width, int height, bool spins = false)
    {
        // SpinningChallenge is static, so it is set for every case, also to false; otherwise the
        // value of an earlier case would still hold.
        using var bench = new Workbench(SceneActivity.Challenge, width, height, firearm, kind, () => ModelScene.SpinningChallenge = spins);
        ModelScene scene = bench.Scene;
        for (int way = 0; way < 2; way++)
        {
            while (bench.Attached != (way == 0 ? 0 : scene.Run.PartTotal.Get()))
            {
                // Looks twenty times in a second of game time, so a part that leaves the picture
                // only briefly is noticed too.
                bench.Game.StepBy(0.05f);
                // In the speed drill all parts are checked, in the other kinds just those on their
                // way. Parts that aren't drawn are passed over, as they have no place in the
                // picture to judge.
                foreach (ModelPart part in kind == SceneActivity.SpeedDrill ? scene.Parts : [.. scene.Moves.MovingParts])
                {
                    if (!part.Renderer.Enabled || !part.IsVisible()) continue;
                    Rect place = PistolView.PlaceOf(part);
                    Assert.True(place is { X: >= 0, Y: >= 0 } && place.Right <= ScreenRenderer.ScreenWidth && place.Bottom <= ScreenRenderer.ScreenHeight,
                        $"{part.NodeName} is at {place}, {part.Progress:P0} on its way");
                }
            }
        }
    }

    [Fact]
    public void Whoever_watches_sees_no_jump_between_taking_apart_and_putting_together()
    {
        using var bench = new Workbench(SceneActivity.Challenge, challenge: SceneActivity.SpeedDrill);
        bench.Game.WaitUntil(() => bench.Attached == 0, seconds: 60);
        bench.Game.Wait(1);
        // The menu opens at this moment, too, and the drill waits for it.
        bench.Game.Strike(Key.Escape);
        Assert.Equal(SceneScreen.StartMenu, bench.Scene.CurrentScreen);
        bench.Game.Wait(3);
        bench.Game.Strike(Key.Escape);
        bench.Game.Wait(1);
        // Read once the menu has closed again. Until the first part is back on, the view may turn
        // by no more than 0.1.
        float yaw = ViewerCamera.Instance!.Orbit.Yaw;
        bench.Game.WaitUntil(() => bench.Attached > 0, seconds: 20);
        Assert.Equal(yaw, ViewerCamera.Instance.Orbit.Yaw, 0.1f);
    }

    [Fact]
    public void Neither_a_slow_machine_nor_a_hidden_dial_spoils_the_show()
    {
        // The setting is switched off before the scene opens, and with store: false it isn't
        // written to the settings.
        using var bench = new Workbench(SceneActivity.Challenge, challenge: SceneActivity.TimingDrill,
            prepare: () => SettingsModule.SceneToggleC.SetFromText(ConsoleVariable.Off, store: false));
        // With frames of 0.2 s a part can pass its window between two of them, and still each must
        // count as a hit. The limit of 200 frames, 40 s of game time, lets a drill that is stuck
        // fail at the assertion instead of looping forever.
        for (int i = 0; i < 200 && bench.Attached > 0; i++) bench.Game.StepBy(0.2f);
        Assert.Equal((0, Pistol.CountParts("fs"), 0), (bench.Attached, bench.Scene.Run.DrillHits.Get(), bench.Scene.Run.DrillMisses.Get()));
    }

    /// <summary>Sends the part off and stops it so far behind its mark.</summary>
    private static void StopAt(Workbench bench, string name, float late)
    {
        ModelPart part = bench.Part(name);
        bench.Scene.Selection.SelectPart(part.Object);
        bench.Game.Strike(Key.Space);
        // The pointer is brought to the button before the wait, so that the press follows at once
        // when the mark is reached. Moving it there afterwards would take time and stop the part
        // too late.
        bench.Game.PointAt(bench.Game.Find(ElementId.StopPart));
        // Progress, the lead fraction and late are all shares of the part's whole way, not
        // seconds.
        bench.Game.WaitUntil(() => part.Progress >= part.GetLeadFraction() + late);
        bench.Game.Press();
        bench.Game.Release();
    }
}
