/*
 * Takes firearms apart and puts them together by click, key and button, and checks selection,
 * counters, camera, sounds and the places of parts. Workbench opens a firearm in one activity; its
 * helpers act as a player would and read the state. A part is first chosen and then moved, and it
 * stays in Moves.MovingParts until it arrives, so tests wait for that list to empty before they
 * compare final places. Held parts can't move, which is why some tests take others off first. The
 * hasty player mixes it all at random: ActHastily picks the actions, and Settle brings the scene
 * to rest before each check.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using Lockwork.Game.Tests.Content;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>Taking a firearm apart and putting it together, as players do it.</summary>
public class PartsTests
{
    /// <summary>
    /// Picked by index, so Space, which stands here twice, comes up in 2 of 7 strikes and the
    /// others in 1 of 7.
    /// </summary>
    private static readonly Key[] hastyKeys = [Key.H, Key.Space, Key.Space, Key.Backspace, Key.Escape, Key.P, Key.Return];

    [Fact]
    public void Two_clicks_take_a_part_off_and_undo_puts_it_back()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        int all = Pistol.CountParts();
        ModelPart screw = bench.Part("grip_screw_left");
        Vector3 place = screw.Transform.Position;
        bench.Click("grip_screw_left");
        Assert.Equal((screw.Object, "Grip screw"), (bench.Scene.Selection.CurrentPartObject, bench.TextOf(ElementId.PartName)));
        // The first click only chooses: the part must be exactly where it was, without tolerance.
        Assert.Equal(place, screw.Transform.Position);
        bench.Game.Wait(0.6f);

        bench.Click("grip_screw_left");
        bench.Game.WaitUntil(() => bench.Scene.Moves.MovingParts.Count == 0);
        Assert.Equal($"Parts {all - 1} / {all}", bench.TextOf(ElementId.PartCounter));
        Assert.True(Vector3.Distance(place, screw.Transform.Position) > 2);

        bench.Game.Click(ElementId.Undo);
        Assert.Equal(screw.Object, bench.Scene.Selection.CurrentPartObject);
        Assert.Empty(bench.Scene.Moves.MovingParts);
        // Undo chooses the part at once but starts it a little later. Without this wait for a
        // moving part, the next wait would find the list still empty and end too early.
        bench.Game.WaitUntil(() => bench.Scene.Moves.MovingParts.Count > 0);
        bench.Game.WaitUntil(() => bench.Scene.Moves.MovingParts.Count == 0);
        Assert.Equal($"Parts {all} / {all}", bench.TextOf(ElementId.PartCounter));
        Assert.True(Vector3.Distance(place, screw.Transform.Position) < 0.001f);
        Assert.Empty(bench.Scene.Moves.MoveHistory);
    }

    /// <summary>The camera goes to what the first click has chosen.</summary>
    [Fact]
    public void The_second_click_may_come_where_the_first_one_was()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        // Looked up once and used for both clicks, although the view moves in between. The click
        // is on mag_floor, yet what moves is the part magazine.
        Vector2 place = bench.PlaceOf("mag_floor");
        bench.Game.Click(place);
        bench.Game.Wait(1);
        bench.Game.Click(place);
        Assert.Equal([bench.Part("magazine")], bench.Scene.Moves.MovingParts);
    }

    /// <summary>Small parts have large neighbours: only beside what can't move is there something to look for.</summary>
    [Fact]
    public void What_lies_under_the_pointer_is_chosen_if_it_can_move()
    {
        using var bench = new Workbench(SceneActivity.Disassemble, 800, 450);
        // The order matters: the magazine holds the slide stop and the slide stop holds the slide,
        // so each must go before the next.
        foreach (string part in (string[])["magazine", "slide_stop", "slide", "safety_lever", "safety", "grip_screw_left"]) bench.TakeOff(part);
        ViewerCamera.Instance!.Orbit.MoveTo(bench.Part("frame").Renderer.Bounds.Centre, 90, 0, new Vector2(-70, 0));
        bench.Game.Step(2);
        ModelPart pin = bench.Part("sear_pin"), grip = bench.Part("grip_left");
        // First stops at the first place that shows the pin, while MinBy searches the whole field
        // for the nearest place of the grip. They may lie at most 10 apart, or choosing between
        // them would be no test.
        Vector2 onPin = Places(pin).First(), onGrip = Places(grip).MinBy(place => Vector2.Distance(place, onPin));
        Assert.InRange(Vector2.Distance(onPin, onGrip), 0, 10);
        foreach ((ModelPart part, ModelPart other, Vector2 place) in ((ModelPart, ModelPart, Vector2)[])[(pin, grip, onPin), (grip, pin, onGrip)])
        {
            // Not even the one that is chosen already takes its place.
            bench.Scene.Selection.SelectPart(other.Object, quiet: true);
            bench.Game.PointAt(place);
            Assert.Same(part.Object, bench.Scene.Taps.PickPartAtPointer(resolve: true, direct: false, SceneTaps.AllLayers));
        }

        // Casts a ray through each place of a field 400 wide and 250 high and keeps those where
        // the part is hit. The query is lazy: rays are cast anew whenever it is read. The pointer
        // counts y from the top and the ray from the bottom, so with an EvenHeight of 450, y = 100
        // becomes 350.
        IEnumerable<Vector2> Places(ModelPart part) =>
            from x in Enumerable.Range(200, 400)
            from y in Enumerable.Range(100, 250)
            where Host.Physics.Cast(Host.Scene.MainCamera!.RayThrough(new(x, ScreenRenderer.EvenHeight - y)), out var hit) && hit.Object == part.Object
            select new Vector2(x, y);
    }

    [Fact]
    public void The_view_goes_back_to_the_whole_unless_somebody_looks_at_something()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        OrbitCamera orbit = ViewerCamera.Instance!.Orbit;
        // Left alone, the camera is still close after 2 seconds and has moved off after 4. Once
        // the view was dragged, the distance must stay the same through all 4.
        foreach (bool turned in (bool[])[false, true])
        {
            bench.TakeOff(turned ? "safety_lever" : "grip_screw_left");
            float close = orbit.Distance;
            if (turned) bench.Game.Drag(new(300, 600), new(340, 600));
            bench.Game.Wait(2);
            Assert.Equal(close, orbit.Distance);
            bench.Game.Wait(2);
            Assert.Equal(turned, close == orbit.Distance);
        }
    }

    /// <summary>Tiny parts are seen from near, but some lie far from their place.</summary>
    [Fact]
    public void A_hint_shows_the_part_and_the_place_where_it_goes()
    {
        using var bench = new Workbench(SceneActivity.Assemble, firearm: "pump_shotgun");
        PartSelection selection = bench.Scene.Selection;
        // H chooses the part that the hint means and Space sends it to its place. Each pass must
        // attach something, or Attached never reaches PartTotal; steps of 0.2 seconds shorten the
        // flight.
        while (bench.Attached < bench.Scene.Run.PartTotal.Get())
        {
            bench.Game.Strike(Key.H);
            bench.Game.Wait(0.6f);
            ModelPart part = selection.GetCurrentPart()!;
            CheckSeen(part.Object);
            CheckSeen(selection.DestinationOf(part)!.Object);
            bench.Game.Strike(Key.Space);
            while (bench.Scene.Moves.MovingParts.Count > 0) bench.Game.StepBy(0.2f);
        }

        // Looks only at the centre of the bounds, which must lie strictly inside 1280 by 720.
        static void CheckSeen(SceneObject thing)
        {
            Vector3 pixel = Host.Scene.MainCamera!.WorldToScreen(thing.Get<MeshRenderer>()!.Bounds.Centre);
            Assert.True(pixel is { X: > 0 and < 1280, Y: > 0 and < 720 }, $"{thing.Name} is at {pixel}");
        }
    }

    /// <summary>Every firearm part by part, and the pistol also with what comes next by itself.</summary>
    public static TheoryData<string, bool> Strips => [.. ShippedModel.Names.Select(firearm => (firearm, false)), (ModelNames.ServicePistol, true)];

    [Theory, MemberData(nameof(Strips))]
    public void Hints_lead_through_a_full_strip_in_less_than_90_seconds(string firearm, bool autoNext)
    {
        using var bench = new Workbench(SceneActivity.Disassemble, firearm: firearm);
        bench.Scene.Moves.AutoNext = autoNext;
        double start = Host.Clock.Time;
        int presses = 0, parts = bench.Attached;
        for (; bench.Attached > 0; bench.Game.Step())
        {
            // A part that is still moving, or already chosen by AutoNext and about to go, needs no
            // press, so none is made or counted.
            if (bench.Scene.Moves.MovingParts.Count > 0 || bench.Scene.Selection.CurrentPartObject != null) continue;
            bench.MoveNext();
            presses++;
        }
        // The lower bound asks for at least a second a part on average, so parts that come off in
        // no time fail as well.
        Assert.InRange(Host.Clock.Time - start, parts, 90);
        // Without AutoNext a press moves exactly one part. With it, 30 parts would take 10 to 20
        // presses, since the others must follow by themselves.
        Assert.InRange(presses, autoNext ? parts / 3 : parts, autoNext ? parts * 2 / 3 : parts);
    }

    [Fact]
    public void What_a_part_alone_has_held_follows_it_until_the_player_chooses()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        int all = bench.Attached;
        bench.Scene.Moves.AutoNext = true;
        bench.TakeOff("grip_screw_left");
        Assert.Equal("grip_left", bench.Scene.Selection.CurrentPartObject?.Name);
        bench.Game.Wait(3);
        Assert.Equal((all - 2, null), (bench.Attached, bench.Scene.Selection.CurrentPartObject));

        bench.TakeOff("grip_screw_right");
        // Escape turns the proposed grip down, so on this side only the screw comes off: all - 3,
        // not all - 4.
        bench.Game.Strike(Key.Escape);
        bench.Game.Wait(3);
        Assert.Equal((all - 3, false), (bench.Attached, bench.Part("grip_right").IsMoved));
    }

    [Fact]
    public void A_camera_that_is_to_stay_goes_only_to_what_comes_by_itself()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.Scene.Moves.AutoNext = true;
        // Stops the camera from following. The exact comparison below shows that choosing a part
        // by hand then doesn't move it at all.
        bench.Game.Click(ElementId.CameraFollow);
        Vector3 eye = Host.Scene.MainCamera!.Transform.Position;
        bench.Click("grip_screw_left");
        bench.Game.Wait(1);
        Assert.Equal(eye, Host.Scene.MainCamera.Transform.Position);
        // Taking the screw off brings up its grip as a proposal, and 0.2 seconds later the camera
        // must be on its way.
        bench.Game.Strike(Key.Space);
        bench.Game.WaitUntil(() => bench.Scene.Selection.IsProposed);
        bench.Game.Wait(0.2f);
        Assert.NotEqual(eye, Host.Scene.MainCamera.Transform.Position);
    }

    /// <summary>The right screw has no rule of its own: it sounds like the left one.</summary>
    [Fact]
    public void A_screw_is_heard_coming_out_and_going_in()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        // Chosen before the Ear listens, so that a sound of choosing is not counted.
        bench.Scene.Selection.SelectPart(bench.Part("grip_screw_right").Object);
        var ear = new Ear();
        UiManager.CurrentModule = ear;
        foreach (bool off in (bool[])[true, false])
        {
            if (off) bench.Scene.Moves.ActOnCurrentPart();
            else bench.Scene.Moves.Undo();
            // Zeroed after the move was asked for, so only sounds on the way count. As Undo starts
            // its part later, the wait asks for IsMoved too: an empty list alone would end it at
            // once.
            ear.Sounds = 0;
            bench.Game.WaitUntil(() => bench.Part("grip_screw_right").IsMoved == off && bench.Scene.Moves.MovingParts.Count == 0);
            Assert.Equal(1, ear.Sounds);
        }
    }

    /// <summary>What was proposed and is off isn't proposed any more: the camera's way back to it mustn't take it off again.</summary>
    [Fact]
    public void A_proposed_part_comes_off_once()
    {
        using var game = new TestGame();
        // Adds a k to the fourth word of each row and keeps the other words, so that parts of the
        // whole model can be proposed.
        string[] proposable = [.. Pistol.Rows.Select(row => row.Split(' ')).Select(row => string.Join(' ', [.. row[..3], row[3] + "k", .. row[4..]]))];
        ModelScene scene = Pistol.Open<ModelScene>(proposable);
        game.Wait(1);
        int all = Pistol.CountParts();
        Assert.True(scene.Moves.AutoNext);
        game.Strike(Key.H);
        game.Wait(0.6f);
        game.Strike(Key.Space);
        game.WaitUntil(() => scene.Run.PartsAttached.Get() == all - 1);
        // Switched off while a part is already proposed: that part must still be on 0.6 seconds
        // later and go only with the next Space.
        game.Click(ElementId.AutoNext);
        ModelPart proposed = scene.Selection.GetCurrentPart()!;
        game.Wait(0.6f);
        Assert.Equal(all - 1, scene.Run.PartsAttached.Get());
        game.Strike(Key.Space);
        game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
        Assert.Equal((all - 2, true), (scene.Run.PartsAttached.Get(), proposed.IsMoved));

        game.Click(ElementId.AutoNext);
        // Undo puts the part back while AutoNext is on again. It must then stay for 3 seconds,
        // which is time enough for a proposed part to come off.
        game.Strike(Key.Backspace);
        game.Wait(3);
        Assert.Equal((all - 1, false), (scene.Run.PartsAttached.Get(), proposed.IsMoved));
    }

    /// <summary>Hands tremble; and whoever types into the console doesn't mean the model behind it.</summary>
    [Fact]
    public void A_click_may_wander_a_little_and_the_console_keeps_its_own()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        Vector2 place = bench.PlaceOf("grip_screw_left");
        // 3 pixels are still a click and choose the part; 12 pixels are a drag and choose nothing.
        bench.Game.Drag(place, place + new Vector2(3, 0), frames: 3);
        Assert.Equal("grip_screw_left", bench.Scene.Selection.CurrentPartObject?.Name);
        bench.Game.Click(ElementId.ClearSelection);
        bench.Game.Drag(place, place + new Vector2(12, 0));
        Assert.Null(bench.Scene.Selection.CurrentPartObject);

        bench.Game.Wait(1);
        bench.Game.Strike(Key.BackQuote);
        Assert.True(DevConsole.IsActive);
        // The same click comes again once the console is closed and then finds the screw, which
        // shows that the console and not a missed place kept it from being chosen here.
        bench.Click("grip_screw_left");
        Assert.Null(bench.Scene.Selection.CurrentPartObject);
        bench.Game.Strike(Key.BackQuote);
        bench.Click("grip_screw_left");
        Assert.NotNull(bench.Scene.Selection.CurrentPartObject);
    }

    [Fact]
    public void A_part_that_is_held_leads_to_the_one_that_holds_it()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.Click("hammer");
        Assert.Equal("Hammer \u2013 held by Hammer pin, Slide", bench.TextOf(ElementId.PartName));
        bench.Game.Click(ElementId.ClearSelection);
        bench.Click("slide");
        // The slide stop holds it, and the magazine the slide stop.
        foreach (string holder in (string[])["slide_stop", "magazine"])
        {
            // MovePart is hidden while something holds the chosen part. LinkedPart leads from the
            // slide to the slide stop and on to the magazine, which is free, so the button is
            // there after the loop.
            Assert.False(bench.Gui.IsControlVisible(ElementId.MovePart));
            bench.Game.Click(ElementId.LinkedPart);
            Assert.Equal(holder, bench.Scene.Selection.CurrentPartObject?.Name);
        }
        Assert.True(bench.Gui.IsControlVisible(ElementId.MovePart));
        bench.Game.Click(ElementId.ClearSelection);
        Assert.Null(bench.Scene.Selection.CurrentPartObject);
        Assert.Equal("", bench.TextOf(ElementId.PartName));
    }

    [Fact]
    public void Free_parts_are_outlined_and_keep_their_colour()
    {
        using var bench = new Workbench(SceneActivity.Disassemble, firearm: "assault_rifle");
        // Read before the outlines are shown, at a pixel on the magazine in the opening view, so a
        // tint over its surface would change the second reading.
        Color magazine = bench.Game.ColorAt(640, 385);
        bench.Game.Click(ElementId.ShowRemovable);
        Assert.Contains(bench.Part("magazine"), bench.Scene.Looks.OutlinedNodes);
        Assert.Equal(magazine, bench.Game.ColorAt(640, 385));
    }

    [Fact]
    public void Free_parts_are_outlined_from_the_moment_on_that_they_can_go_back()
    {
        using var bench = new Workbench(SceneActivity.StripAndAssemble);
        bench.Game.Click(ElementId.ShowRemovable);
        bench.MoveAll();
        bench.Game.WaitUntil(() => bench.Scene.CurrentScreen == SceneScreen.ActivityFinished);
        // Outlines were switched on while taking apart and are not clicked again, so the setting
        // must carry over to the parts that can go back.
        bench.Press("put_together");
        Assert.NotEmpty(bench.Scene.Looks.OutlinedNodes);
    }

    [Fact]
    public void A_free_part_chosen_before_starting_over_is_outlined_as_the_others()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.Scene.Selection.SelectPart(bench.Part("magazine").Object);
        bench.Scene.ResetActivity();
        // The new start is only complete when its queued message has been dealt with, so the
        // button is clicked after that.
        bench.Game.WaitUntil(() => !ModelScene.IsMessageQueued(MessageSubId.ActivityStart));
        bench.Game.Click(ElementId.ShowRemovable);
        Assert.Equal(EdgeBits.Pulsing, bench.Part("magazine").EdgeBits);
    }

    [Fact]
    public void Held_by_stands_there_where_it_leads_somewhere()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.TakeOff("magazine");
        foreach (ModelPart part in bench.Scene.Parts)
        {
            bench.Scene.Selection.SelectPart(part.Object);
            // Read before the link is followed, because that may change the choice and with it the
            // buttons. The button must be there exactly when following leads to another part.
            bool isOffered = bench.Gui.IsControlVisible(ElementId.LinkedPart);
            bench.Scene.Selection.SelectLinkedPart();
            Assert.True(isOffered == (bench.Scene.Selection.GetCurrentPart() != part), part.NodeName);
        }
    }

    [Fact]
    public void A_part_that_lies_aside_waits_for_others_and_is_held_by_none()
    {
        using var bench = new Workbench(SceneActivity.Assemble);
        bench.Click("slide_stop");
        Assert.StartsWith("Slide stop \u2013 first: Slide", bench.TextOf(ElementId.PartName));
        Assert.Equal("What first?", bench.TextOf(ElementId.LinkedPart));
    }

    [Fact]
    public void The_keyboard_alone_takes_it_apart_and_puts_it_together()
    {
        using var bench = new Workbench(SceneActivity.StripAndAssemble);
        bench.MoveAll();
        bench.Game.WaitUntil(() => bench.Scene.CurrentScreen == SceneScreen.ActivityFinished);
        bench.Game.Wait(0.5f);
        bench.Game.Strike(Key.Return);
        bench.Game.WaitUntil(() => bench.Scene.CurrentScreen == SceneScreen.AssembleView);
        bench.Game.Wait(0.5f);
        bench.MoveAll();
        bench.Game.WaitUntil(() => bench.Scene.CurrentScreen == SceneScreen.Results);
    }

    /// <summary>What stays on has its place while the rest lies around.</summary>
    [Fact]
    public void A_new_player_puts_together_what_a_drill_takes_off()
    {
        using var bench = new Workbench(SceneActivity.Assemble);
        ModelScene scene = bench.Scene;
        // Puts everything on, so that whole holds the finished places. They are matched to the
        // parts by order in the checks below.
        scene.Moves.ResetModel();
        Vector3[] whole = Places();
        bench.Game.Step();
        AppController.Instance!.Tutorial.Step = 2;
        scene.ResetActivity();
        Assert.Equal((0, Pistol.CountParts("fs")), (bench.Attached, scene.Run.PartTotal.Get()));
        // A part may lie away from its place exactly if it is moved and has a frame range; the
        // others must be within 0.01 of it.
        Assert.All(scene.Parts.Zip(whole), pair => Assert.Equal(pair.First.IsMoved && pair.First.HasFrameRange, Vector3.Distance(pair.Second, pair.First.Transform.LocalPosition) > 0.01f));
        bench.Game.TakePicture("first_steps_assemble");
        bench.MoveAll();
        Assert.All(Places().Zip(whole), pair => Assert.Equal(0, Vector3.Distance(pair.First, pair.Second), 0.01f));

        Vector3[] Places() => [.. scene.Parts.Select(part => part.Transform.LocalPosition)];
    }

    [Fact]
    public void Whoever_can_t_wait_clicks_once_more()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        bench.Click("grip_screw_left");
        bench.Game.Wait(0.6f);
        Vector2 place = bench.PlaceOf("grip_screw_left");
        bench.Game.Click(place);
        // The second click meets the part under way and speeds it up: the time scale rises above
        // 5, and half a second is enough for the rest.
        bench.Game.Click(place);
        Assert.True(bench.Scene.Moves.TimeScale.Get() > 5);
        bench.Game.Wait(0.5f);
        Assert.Empty(bench.Scene.Moves.MovingParts);
    }

    /// <summary>The counter is right and no part hangs in the air, whatever is done and however fast.</summary>
    [Theory]
    [InlineData(1, "service_pistol")]
    [InlineData(2, "service_pistol")]
    [InlineData(3, "assault_rifle")]
    [InlineData(4, "bolt_rifle")]
    [InlineData(6, "revolver")]
    public void A_hasty_player_breaks_nothing(int seed, string firearm)
    {
        // The seed fixes the sequence of actions, so a failing case can be repeated. Even seeds
        // only take apart, odd ones may go on to putting together.
        var random = new Random(seed);
        using var bench = new Workbench(seed % 2 == 0 ? SceneActivity.Disassemble : SceneActivity.StripAndAssemble, 960, 540, firearm);
        var done = new List<string>();
        for (int round = 0; round < 12; round++)
        {
            for (int i = 0; i < 25; i++) done.Add(ActHastily(bench, random));
            Settle(bench);
            // A round has 25 actions, so the last 40 cover it and up to 15 from before.
            string story = string.Join(", ", done.TakeLast(40));
            ModelScene scene = bench.Scene;
            // Adds up weights and not objects, as the counter does: with a total of 40 and a
            // weight of 3 off, 37 must be attached.
            int off = scene.Parts.Where(part => part.IsMoved && part.HasFrameRange).Sum(part => part.CountWeight);
            Assert.True(scene.Run.PartTotal.Get() - off == bench.Attached, $"{bench.Attached} parts are counted after {story}");
            bench.CheckPlaces(done.TakeLast(40));
        }
    }

    private static string ActHastily(Workbench bench, Random random)
    {
        TestGame game = bench.Game;
        // Not where pictures are taken: nobody sees these frames.
        Vector2 anywhere = new(random.Next(960), random.Next(30, 540));
        // Of 14 equal chances, 4 go to clicks, 1 to a drag, 7 to keys, 1 to waiting and 1 to a
        // change of size. Each draw moves the sequence on, so adding or removing one changes what
        // later draws give for the same seed.
        int choice = random.Next(14);
        switch (choice)
        {
            case < 4:
                game.Click(anywhere);
                // Half of the clicks come twice at one place, which can choose a part and send it
                // off without a pause.
                if (random.Next(2) == 0) game.Click(anywhere);
                return $"click {anywhere}";
            case 4:
                game.Drag(anywhere, anywhere + new Vector2(random.Next(-80, 80), random.Next(-40, 40)), frames: 4);
                return "drag";
            case 13:
                // One in four of these turns changes the size, which makes 1 in 56 actions.
                if (random.Next(4) == 0) game.Resize(random.Next(800, 1200), random.Next(480, 700));
                return "resize";
            case < 12:
                Key key = hastyKeys[random.Next(hastyKeys.Length)];
                game.Strike(key);
                return key.ToString();
            // Only 12 gets here. The wait is shorter than a second, so the next action may meet
            // parts half way.
            default:
                game.Wait((float)random.NextDouble());
                return "wait";
        }
    }

    /// <summary>Closes what is open, with its last button, until the parts can be seen, and lets them arrive.</summary>
    private static void Settle(Workbench bench)
    {
        ModelScene scene = bench.Scene;
        bench.Game.Wait(4);
        // Goes on while another screen is open or a part moves, with 3 seconds after each Escape.
        // It gives up after 20 tries, and the assertion below then fails if something still moves.
        for (int i = 0; i < 20 && (scene.CurrentScreen is not (SceneScreen.TakeApartView or SceneScreen.AssembleView) || scene.Moves.MovingParts.Count > 0); i++)
        {
            bench.Game.Strike(Key.Escape);
            bench.Game.Wait(3);
        }
        Assert.Empty(scene.Moves.MovingParts);
    }

    private sealed class Ear : CommandModule
    {
        /// <summary>
        /// Can be set from outside, so that a test can begin to count in the middle of an action.
        /// </summary>
        public int Sounds { get; set; }

        /// <summary>Asked before each sound.</summary>
        public override bool PrefersSoundVariant()
        {
            Sounds++;
            return false;
        }
    }
}
