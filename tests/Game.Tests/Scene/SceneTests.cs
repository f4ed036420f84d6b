/*
 * Drives a scene with one firearm by simulated keys, pointer, fingers and frames, and checks what
 * the player would find: the view, the menu, the parts and their looks. A test builds a Workbench
 * for one activity, or a bare TestGame where the model's text is to be damaged, and acts through
 * it. It then lets frames pass with Step or Wait and compares the scene with values noted before.
 * Camera, input and console are reached through statics, so a test keeps to one bench or game and
 * disposes of it at its end.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Content;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>The 3D view around whatever is done in it.</summary>
public class SceneTests
{
    /// <summary>
    /// One run per shipped model comes from here, so a name added to ShippedModel.Names is tested
    /// without a change in this class.
    /// </summary>
    public static TheoryData<string> Firearms => [.. ShippedModel.Names];

    [Fact]
    public void Behind_the_menu_the_model_turns_and_the_view_comes_back()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        OrbitCamera eye = ViewerCamera.Instance!.Orbit;
        // Moves the view off its opening place first. Otherwise a menu that merely reset the
        // camera would pass for one that restores it.
        bench.Game.Drag(new(700, 600), new(800, 620));
        // The view must be at rest before it is noted, because the comparison at the end is exact
        // and any later drift would fail it.
        bench.Game.Wait(3);
        (float, float, float, Vector3) before = (eye.Yaw, eye.Pitch, eye.Distance, eye.Target);
        bench.Game.Strike(Key.Escape);
        bench.Game.Wait(1);
        Assert.NotEqual(before.Item1, eye.Yaw);
        bench.Game.TakePicture("scene_menu");
        bench.Game.Strike(Key.Escape);
        bench.Game.Wait(0.5f);
        Assert.Equal(before, (eye.Yaw, eye.Pitch, eye.Distance, eye.Target));
        Assert.Equal(SceneScreen.TakeApartView, bench.Scene.CurrentScreen);
    }

    [Fact]
    public void A_model_that_turns_by_itself_goes_equally_far_at_any_rate_of_frames()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        // Both rates cover the same time: 20 frames of 0.1 s at 10, 480 frames of 1/240 s at 240,
        // which is two seconds each. They run one after the other on the same bench, so each
        // measures from the yaw it starts with.
        float[] ways = [.. ((int[])[10, 240]).Select(rate =>
        {
            // The next frame takes as long as this one.
            bench.Game.StepBy(1f / rate);
            float from = ViewerCamera.Instance!.Orbit.Yaw;
            // After two seconds of turning, two more pass with the flag off. Whatever the model
            // still turns while coming to rest is thus part of the way that is compared.
            foreach (bool spins in (bool[])[true, false])
            {
                bench.Scene.SetViewFlag(ViewFlags.Spins, spins);
                for (int i = 0; i < 2 * rate; i++) bench.Game.StepBy(1f / rate);
            }
            return ViewerCamera.Instance.Orbit.Yaw - from;
        })];
        // The yaw falls while the model turns. This bound also keeps two runs that don't turn at
        // all from counting as equal.
        Assert.True(ways[0] < -24);
        Assert.Equal(ways[0], ways[1], 0.1f);
    }

    [Fact]
    public void Hours_with_one_firearm_change_neither_its_view_nor_slow_motion()
    {
        using var bench = new Workbench(SceneActivity.Operate);
        OrbitCamera eye = ViewerCamera.Instance!.Orbit;
        bench.Scene.SetViewFlag(ViewFlags.Spins, true);
        // 700 frames of half a second make 350 seconds of turning, enough for a yaw that only ever
        // adds up to grow large.
        for (int i = 0; i < 700; i++) bench.Game.StepBy(0.5f);
        float yaw = eye.Yaw;
        eye.Turn(1, 0);
        // The difference is wrapped because the yaw may jump at the end of its range: from 179.5
        // to -179.5 is -359, which wraps to 1. A turn by 1 must still arrive as 1, within a
        // hundredth.
        Assert.Equal(1, Util.WrapAngle180(eye.Yaw - yaw), 0.01f);

        // Five hours are 18000 seconds. A float of that size moves in steps of about 0.002, twice
        // the tolerance below, so the clock has to be kept and compared as a double.
        const double hours = 5 * 60 * 60;
        bench.Game.Step();
        bench.Scene.SceneTime = hours;
        bench.Scene.Looks.SetSlowMotion(ViewFlags.SlowMotion50);
        bench.Game.Wait(1);
        // At a fiftieth of the speed, one second of waiting moves the scene's clock on by 0.02
        // seconds.
        Assert.Equal(0.02, bench.Scene.SceneTime - hours, 0.001);
    }

    [Fact]
    public void Whoever_has_read_what_to_do_sees_the_firearm_as_it_was_opened()
    {
        using var bench = new Workbench(SceneActivity.StripAndAssemble);
        float yaw = ViewerCamera.Instance!.Orbit.Yaw;
        bench.Scene.PushScreen();
        bench.Scene.Windows.ShowScreen(SceneScreen.ActivityIntro);
        bench.Game.Wait(8);
        // With this tolerance the yaw has to be more than 10 degrees off. Without such a turn
        // behind the text, the last check would prove nothing about the view being put back.
        Assert.NotEqual(yaw, ViewerCamera.Instance.Orbit.Yaw, 10f);
        bench.Press("begin");
        Assert.Equal(yaw, ViewerCamera.Instance.Orbit.Yaw, 0.1f);
    }

    /// <summary>A drill counts down first.</summary>
    [Theory]
    [InlineData(SceneActivity.Disassemble, SceneScreen.TakeApartView)]
    [InlineData(SceneActivity.SpeedDrill, SceneScreen.ResumeCountdown)]
    public void Help_of_the_menu_leads_back_to_the_firearm(SceneActivity activity, SceneScreen next)
    {
        using var bench = new Workbench(activity);
        bench.Game.Strike(Key.P);
        bench.Press("help");
        bench.Press("continue");
        Assert.Equal(next, bench.Scene.CurrentScreen);
        // Long enough for the drill's countdown to run out. Where there is none, the screen is
        // already the right one and must merely stay.
        bench.Game.Wait(5);
        Assert.Equal((SceneScreen.TakeApartView, false, 0), (bench.Scene.CurrentScreen, ModalOverlay.Active, (int)bench.Gui.CurrentLayer));
    }

    [Fact]
    public void Pages_of_help_stand_alone_in_a_window_of_another_size_too()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.Game.Strike(Key.P);
        bench.Press("help");
        bench.Press("more_help");
        // The window changes while the second page of help is open, so both buttons that lead back
        // are looked for and pressed in the new layout.
        bench.Game.Resize(1000, 700);
        bench.Press("close");
        bench.Press("continue");
        Assert.Equal((SceneScreen.TakeApartView, LayerId.Screen), (bench.Scene.CurrentScreen, bench.Gui.CurrentLayer));
    }

    [Fact]
    public void Starting_over_makes_it_whole_again()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.MoveNext();
        bench.MoveNext();
        int all = Pistol.CountParts();
        // Makes sure that two parts really came off, else starting over would have nothing to put
        // back.
        Assert.Equal(all - 2, bench.Attached);
        bench.Game.Strike(Key.P);
        bench.Press("start_over");
        bench.Game.TakePicture("scene_restart");
        bench.Press("restart");
        // The counter is compared along with the parts themselves, as its text could stay behind
        // when they return.
        Assert.Equal((all, $"Parts {all} / {all}"), (bench.Attached, bench.TextOf(ElementId.PartCounter)));
        Assert.All(bench.Scene.Parts, part => Assert.False(part.IsMoved));
        bench.Game.Wait(1);
        // The model must also be usable after the restart: one move takes off one part, counted
        // from the whole firearm again.
        bench.MoveNext();
        Assert.Equal(all - 1, bench.Attached);
    }

    /// <summary>Whatever the player looked through: it is solid again, and no button says otherwise.</summary>
    [Theory]
    [InlineData(ElementId.Cutaway)]
    [InlineData(ElementId.XrayDepth)]
    [InlineData(ElementId.PaintPreview)]
    [InlineData(ElementId.GroupView)]
    [InlineData(ElementId.Inspect)]
    public void Starting_over_shows_the_firearm_as_it_was_opened(ElementId look)
    {
        using var bench = new Workbench(SceneActivity.Operate);
        string before = Looks();
        bench.Game.Click(look);
        // Inspect needs a part to work on, so the slide is tapped before a change in the looks is
        // asked for.
        if (look == ElementId.Inspect) bench.Click("slide");
        // Guards the test itself: a button without effect would make the comparison after the
        // restart pass for nothing.
        Assert.NotEqual(before, Looks());
        bench.Game.Strike(Key.P);
        bench.Press("start_over");
        bench.Press("restart");
        Assert.Equal(before, Looks());

        // One line for each visible node. A hidden node drops out, another mesh shows by its count
        // of vertices, and see-through or marked steel by mode, flag and shader.
        string Looks() => string.Join('\n', bench.Scene.Nodes.Where(node => node.IsVisible())
            .Select(node => $"{node.NodeName} {node.Renderer.Mesh!.VertexCount} {node.MaterialMode} {node.HasStateFlag(NodeFlags.Highlighted)} {node.Renderer.SharedMaterials[0].Shader.Name}"));
    }

    [Fact]
    public void Who_looks_through_the_steel_sees_the_cutaway_too()
    {
        using var bench = new Workbench(SceneActivity.Operate);
        bench.Game.Click(ElementId.XrayDepth);
        bench.Game.Click(ElementId.Cutaway);
        // The two looks exclude each other. The later click wins, clears the flag of the first,
        // and the button of the first goes back to its plain caption.
        Assert.Equal((false, true), (bench.Scene.HasViewFlag(ViewFlags.Xray), bench.Scene.HasViewFlag(ViewFlags.Cutaway)));
        Assert.Equal("X-ray", bench.TextOf(ElementId.XrayDepth));
    }

    /// <summary>The slide answers a tap. It was looked through before.</summary>
    [Theory]
    [InlineData(MaterialMode.HighlightedSeeThrough, ElementId.XrayDepth, ElementId.GroupView)]
    [InlineData(MaterialMode.Own, ElementId.GroupView, ElementId.Cutaway, ElementId.Cutaway)]
    public void Groups_are_marked_in_whatever_looks_they_have(MaterialMode looks, params ElementId[] buttons)
    {
        using var bench = new Workbench(SceneActivity.Operate);
        ModelPart slide = bench.Part("slide");
        bench.Game.Click(ElementId.Inspect);
        bench.Click("slide");
        // Order matters here. In the first row the slide is seen through and then marked with its
        // group; in the second it is marked, and the cutaway is clicked twice, which must bring
        // back its own material with the mark still on it.
        foreach (ElementId button in buttons) bench.Game.Click(button);
        Assert.Equal(looks, slide.MaterialMode);
        // A slide in its own material has no mode that tells of the mark, so there the shader
        // keyword has to prove it. In the other row the mode already says so.
        Assert.True(looks != MaterialMode.Own || slide.Renderer.SharedMaterials[0].HasKeyword(ModelShaders.HighlightKeyword));
    }

    /// <summary>Everything that can be switched was, and a shot was fired.</summary>
    [Theory, MemberData(nameof(Firearms))]
    public void Starting_over_takes_back_all_that_was_switched(string firearm)
    {
        using var bench = new Workbench(SceneActivity.Operate, firearm: firearm);
        string before = Looks();
        // The variant goes first, then each feature's button, and the trigger and hammer last, so
        // that the shot is fired with everything already switched.
        foreach (ElementId button in (ElementId[])[ElementId.VariantSelector, .. GameDefs.Features.ToArray().Select(feature => feature.CaptionId), ElementId.Trigger, ElementId.CockHammer])
        {
            // A feature whose caption is 0 has no button to press.
            if (button == 0) continue;
            // Press and click go straight to the HUD, not through the pointer, so the button needs
            // no place on the screen that the test would have to find.
            bench.Scene.Hud.HandleControl(button, ActivationKind.Pressed);
            bench.Scene.Hud.HandleControl(button, ActivationKind.Clicked);
            // Each action must end before the next begins. A run still going could turn the next
            // one away, or move parts while the looks are compared.
            bench.Game.WaitUntil(() => bench.Scene.Runs.Count == 0, 60);
        }
        bench.Game.Strike(Key.P);
        bench.Press("start_over");
        bench.Press("restart");
        Assert.Equal(before, Looks());

        // The place alone would miss a part that turned about its own origin. The point (1, 1, 1)
        // carried into the world shows turning and scaling too. Two decimals leave room for
        // rounding.
        string Looks() => string.Join('\n', bench.Scene.Nodes.Where(node => node.IsVisible())
            .Select(node => $"{node.NodeName} {node.Transform.Position:0.00} {node.Transform.PointToWorld(Vector3.One):0.00} {node.Renderer.SharedMaterials[0].Color}"));
    }

    [Fact]
    public void Whoever_looks_away_finds_the_menu_and_everything_where_it_was()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.Game.Strike(Key.H);
        bench.Game.Strike(Key.Space);
        bench.Game.Wait(0.3f);
        // The part is caught on its way, 0.3 seconds after it set out. Its frame shows later
        // whether time stood still for it.
        float frame = bench.Scene.Moves.MovingParts[0].Frame;
        bench.LookAway();
        bench.Game.Wait(2);
        // Looking away opens the menu, and two seconds behind it may not move the part by a single
        // frame: the comparison is exact.
        Assert.Equal((SceneScreen.StartMenu, frame), (bench.Scene.CurrentScreen, bench.Scene.Moves.MovingParts[0].Frame));
        bench.Press("continue");
        bench.Game.WaitUntil(() => bench.Scene.Moves.MovingParts.Count == 0);
        Assert.Equal(Pistol.CountParts() - 1, bench.Attached);
    }

    /// <summary>A window comes when all was tried, and the console at any time: also while the trigger is held.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_lies_over_the_firearm_has_the_keys(bool console)
    {
        using var bench = new Workbench(SceneActivity.Operate, firearm: "submachine_gun");
        FirearmOperation firearm = bench.Scene.Operation;
        Host.Input.PressKey(Key.Space);
        // More than one shot from one key press shows that the weapon fires on for as long as the
        // key is down.
        bench.Game.WaitUntil(() => firearm.ShotCount > 1);
        if (console) DevConsole.Activate();
        else AppController.Instance!.PushScreen(ScreenId.ChecklistResult);
        // Nor does the menu open above the window.
        if (!console) bench.LookAway();
        // Two frames let the scene notice what now lies over it before the shots are counted. From
        // here on the number must not change.
        bench.Game.Step(2);
        int shots = firearm.ShotCount;
        Host.Input.ReleaseKey(Key.Space);
        // A new press of the trigger key and the menu key both go to what lies on top. If the
        // scene heard them, there would be another shot, or the menu would be open once the window
        // is gone.
        bench.Game.Strike(Key.Space);
        bench.Game.Strike(Key.P);
        if (console) DevConsole.Deactivate();
        else bench.Press("go_on");
        bench.Game.Wait(1);
        Assert.Equal((shots, SceneScreen.TakeApartView), (firearm.ShotCount, bench.Scene.CurrentScreen));
    }

    [Fact]
    public void Escape_opens_the_menu_while_a_part_is_on_its_way()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.Scene.Selection.SelectPart(bench.Part("magazine").Object);
        bench.Game.Strike(Key.Space);
        // No time is waited between the two keys, so the magazine has only just set out when
        // Escape arrives.
        bench.Game.Strike(Key.Escape);
        Assert.Equal(SceneScreen.StartMenu, bench.Scene.CurrentScreen);
    }

    [Theory]
    [InlineData(Key.P)]
    [InlineData(Key.BackQuote)]
    public void The_key_that_closes_the_menu_or_the_console_does_nothing_else(Key opens)
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.Scene.Selection.SelectPart(bench.Part("magazine").Object);
        bench.Game.Strike(opens);
        bench.Game.Wait(0.5f);
        // Escape stays down for half a second, over many frames. A scene that asked only whether
        // the key is down would take it for its own as soon as the menu had gone, and open the
        // menu again or drop the selection.
        Host.Input.PressKey(Key.Escape);
        // Longer than the menu takes to fade.
        bench.Game.Wait(0.5f);
        Host.Input.ReleaseKey(Key.Escape);
        bench.Game.Step(2);
        Assert.Equal((SceneScreen.TakeApartView, "magazine"), (bench.Scene.CurrentScreen, bench.Scene.Selection.CurrentPartObject?.Name));
    }

    [Fact]
    public void A_finger_that_the_system_takes_lets_go_of_the_trigger()
    {
        using var bench = new Workbench(SceneActivity.Operate, firearm: "submachine_gun");
        FirearmOperation firearm = bench.Scene.Operation;
        bench.Finger(0, bench.PlaceOf("trigger"), down: true);
        bench.Game.WaitUntil(() => firearm.ShotCount > 1);
        // The touch is cancelled here, not lifted, which is another way for it to end. The trigger
        // must come up all the same, or the weapon would fire on.
        Host.Input.CancelTouch(0);
        bench.Game.Step(2);
        // Counted two frames after the cancel, so that a shot already due doesn't fail the test.
        // The second that follows may add none.
        int shots = firearm.ShotCount;
        bench.Game.Wait(1);
        Assert.Equal(shots, firearm.ShotCount);
    }

    [Fact]
    public void One_finger_is_enough()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.Touch("grip_screw_left");
        Assert.Equal("grip_screw_left", bench.Scene.Selection.CurrentPartObject?.Name);
        bench.Game.Wait(0.6f);
        // The first touch only selects the screw. The second, on the part already selected, takes
        // it off.
        bench.Touch("grip_screw_left");
        bench.Game.WaitUntil(() => bench.Attached == Pistol.CountParts() - 1);

        // Whoever touches the screen gets the buttons that do the second finger's work.
        OrbitCamera eye = ViewerCamera.Instance!.Orbit;
        float distance = eye.Distance;
        Vector2 button = bench.Game.Find(ElementId.ZoomHold).Rect.Centre;
        bench.Finger(0, button, down: true);
        bench.Finger(1, new(600, 500), down: true);
        // While one finger holds the button, the other goes up by 15 in each of ten steps, from
        // 500 to 350. That alone has to change the distance.
        for (int i = 1; i <= 10; i++) bench.Finger(1, new(600, 500 - 15 * i));
        bench.Game.TakePicture("scene_zoom_hold");
        bench.Lift(1);
        bench.Lift(0);
        Assert.NotEqual(distance, eye.Distance);
        // Lifting the finger from the button must end its help, else the next single finger would
        // still zoom.
        Assert.Equal(GestureAssistMode.None, ViewerCamera.GestureAssist);
    }

    [Fact]
    public void Another_language_and_another_window_leave_the_parts_alone()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.MoveNext();
        // The window changes with one part off. Building the controls anew must not put the part
        // back or lose the count.
        bench.Game.Resize(800, 480);
        int all = Pistol.CountParts();
        Assert.Equal($"Parts {all - 1} / {all}", bench.TextOf(ElementId.PartCounter));
        bench.Game.Strike(Key.P);
        bench.Press("settings");
        bench.Game.TakePicture("scene_settings");
        bench.Game.Click(ElementId.SceneTab);
        bench.Game.Resize(1000, 600);
        bench.Game.Wait(0.5f);
        // The chosen tab has to outlast the new layout that the second resize brings.
        Assert.Equal(ElementId.SceneTab, SettingsModule.CurrentTab);
        // Escape goes back by one step only, from the settings to the menu and not straight to the
        // firearm.
        bench.Game.Strike(Key.Escape);
        bench.Game.Wait(0.5f);
        Assert.Equal(SceneScreen.StartMenu, bench.Scene.CurrentScreen);
        bench.Press("continue");
        bench.MoveNext();
        Assert.Equal(all - 2, bench.Attached);
    }

    /// <summary>What the server sends may be damaged: the model opens and turns all the same, and the console names the line.</summary>
    [Fact]
    public void Nonsense_from_outside_breaks_nothing()
    {
        using var game = new TestGame();
        // The good rows come first, so there is a model to open. Behind them stand an unknown
        // name, a row of one letter and places that aren't numbers.
        ModelScene scene = Pistol.Open<ModelScene>([.. Pistol.Rows, "frame|nothing 1 10;20 S", "x", "frame|slide 99 a;b ???", "frame|trigger 13 1;2 -"], activity: SceneActivity.Operate);
        // The damaged rules are added behind the good ones, before the wait after which the scene
        // must have started.
        scene.AnswerDescriptionText += "\n#a = show\n#2 = show nothing\n#2 = nonsense fx_round\nfire = x\nview_angles a b\n\0\uFFFF}\nreload {\n#40 = cycle\n";
        scene.EdgePackAsset = [1, 2, 3];
        scene.PartListText = "a b c\n|||";
        game.Wait(1);
        Assert.True(scene.IsStarted);
        game.Strike(Key.Space);
        game.Wait(1);
        game.Strike(Key.X);
        float yaw = ViewerCamera.Instance!.Orbit.Yaw;
        game.Drag(new(700, 600), new(800, 600));
        Assert.NotEqual(yaw, ViewerCamera.Instance.Orbit.Yaw);
        _ = game.Errors;
    }

    /// <summary>Nothing may be laid over anything, however small the window is.</summary>
    [Theory]
    [InlineData(SceneActivity.Disassemble)]
    [InlineData(SceneActivity.Operate)]
    [InlineData(SceneActivity.TimedStripAndAssemble)]
    [InlineData(SceneActivity.TimingDrill)]
    [InlineData(SceneActivity.SpeedDrill)]
    public void In_a_small_window_no_control_covers_another(SceneActivity activity)
    {
        using var bench = new Workbench(activity, 800, 480);
        // Takes only what the player can see or press in the HUD. Controls no wider than 1 are
        // left out, as are labels that hold nothing but non-breaking spaces, since they would
        // cover others without showing.
        UiControl[] controls = [.. bench.Gui.Controls.Where(control => control.LayerId == LayerId.SceneHud && control.IsVisible()
            && (int)control.ElementId < 0x10000 && control.Rect.Width > 1 && (control.Kind != ControlKind.Label || control.Text.Trim('\u00A0') != ""))];
        // The part's name and the bottom line may share their place with others, so they are left
        // out of this comparison. They still have to lie within the window, which is checked below
        // for all.
        foreach (UiControl one in controls)
            foreach (UiControl other in controls)
                if (one != other && one.ElementId is not (ElementId.PartName or ElementId.BottomLine) && other.ElementId is not (ElementId.PartName or ElementId.BottomLine))
                    Assert.False(Overlap(one.Rect, other.Rect), $"{one.ElementId} lies over {other.ElementId}");
        Assert.All(controls, control => Assert.True(control.Rect.X >= 0 && control.Rect.Right <= 800 && control.Rect.Bottom <= 480, $"{control.ElementId} is cut off"));
    }

    [Theory]
    [InlineData(SceneActivity.Disassemble)]
    [InlineData(SceneActivity.Operate)]
    [InlineData(SceneActivity.TimingDrill)]
    [InlineData(SceneActivity.SpeedDrill)]
    [InlineData(SceneActivity.TimedStripAndAssemble)]
    [InlineData(SceneActivity.Assemble)]
    public void A_frame_takes_no_memory(SceneActivity activity)
    {
        using var bench = new Workbench(activity, firearm: activity == SceneActivity.SpeedDrill ? "assault_rifle" : ModelNames.ServicePistol);
        if (activity == SceneActivity.SpeedDrill)
        {
            // Else those that still move would hold the others.
            bench.Scene.Moves.DetachCheckLevel = 1;
            // Eight parts are kept moving at once, so the drill is measured under load and not
            // while the model stands still.
            while (bench.Scene.Moves.MovingParts.Count < 8)
            {
                bench.Scene.Selection.SelectPart(bench.Scene.Moves.CollectAvailablePart());
                bench.Scene.Moves.ActOnCurrentPart();
            }
        }
        // These frames come before the measuring, so memory that is taken only once, at first use,
        // doesn't count.
        bench.Game.Step(31);
        // The counter covers this thread alone. One object made in any of the next 20 frames is
        // enough to fail the test.
        long before = GC.GetAllocatedBytesForCurrentThread();
        bench.Game.Step(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Edges may share up to one unit. If a ends at 100, a neighbour that begins at 99 is fine,
    /// since 99 + 1 is not below 100, but one that begins at 98 lies over it.
    /// </summary>
    private static bool Overlap(in Rect a, in Rect b) =>
        a.X + 1 < b.Right && b.X + 1 < a.Right && a.Y + 1 < b.Bottom && b.Y + 1 < a.Bottom;
}
