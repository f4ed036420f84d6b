using System.Numerics;
using System.Text.RegularExpressions;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Model;

/// <summary>The shipped pistol, set up from what a server would send.</summary>
public sealed class PistolTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Its_actions_rules_and_parts_are_all_understood()
    {
        ModelScene scene = Open();
        ModelDescription description = scene.Description;
        Assert.Equal(
            Regex.Matches(Pistol.Description, @"^(\w+) = (\d+) (\d+) \d+ \w", RegexOptions.Multiline).Select(line => $"{line.Groups[1]} {line.Groups[2]}-{line.Groups[3]}").Order(),
            description.Actions.Select(action => $"{action.Name} {action.StartFrame}-{action.EndFrame}").Order());
        // Each flash has a second rule that ends it.
        Assert.Equal(Pistol.Description.Split('\n').Sum(line => line.StartsWith('#') ? line.Contains("= flash ") ? 2 : 1 : 0), description.Rules.Count);
        Assert.All(description.Rules, rule => Assert.NotEqual(RuleAction.None, rule.Action));
        foreach (PartRule rule in description.Rules.Where(rule => rule.Action is <= RuleAction.SwitchOrShow or RuleAction.Flash or RuleAction.HideFlash or RuleAction.Eject or RuleAction.Tag))
            Assert.True(scene.NodesNamed(rule.Target.Split('|', '/')[0]).Any(), $"{rule} has no node");

        Assert.Equal("frame", scene.RootRenderer?.Object.Name);
        Assert.Equal(Pistol.Rows.Select(row => row.Split(' ')[2]).Max(range => range == "-" ? 0 : int.Parse(range.Split(';')[1])), scene.Moves.MaxPartOrder);
        Assert.Equal("Guide rod", scene.Parts.Single(part => part.NodeName == "recoil_spring").DisplayName);
        Assert.All(scene.Parts, part => Assert.True(scene.LookupPartDisplayName(part, out bool found) != "" && found, $"{part.Path} has no name"));
        Assert.Equal(["Safety", "Suppressor", "Light", "Decock"], description.DescribeStates().Select(line => line.Caption));
        Assert.Equal(["barrel", "magazine", "slide"], scene.Parts.Where(part => part.Highlight != null && part.SecondHighlight != null).Select(part => part.NodeName).Order());
        Assert.All(scene.Parts, part => Assert.NotEmpty(part.EdgeIndices));
    }

    [Fact]
    public void Each_action_runs_through_its_frames_and_leaves_the_pistol_whole()
    {
        ListeningScene scene = Open();
        scene.Moves.ResetModel();
        Matrix4x4[] whole = Poses(scene);
        // The last round leaves the slide open, and loading then closes it.
        foreach (ModelAction action in scene.Description.Actions.OrderBy(action => action.Name switch { "fire_last" => 0, "reload_open" => 1, _ => 2 }))
        {
            if (action.Name != "reload_open") scene.Moves.ResetModel();
            var ear = new Ear(scene);
            scene.RuleFrames.Clear();
            Matrix4x4[] before = Poses(scene);
            scene.StartRun(action.Name, action.Nodes, action.StartFrame, action.EndFrame, action.ExtraFrame, 1, action.Rate, MessageSubId.ReadyAction, null);
            bool moved = false;
            for (int frames = 0; scene.Runs.Count > 0; frames++)
            {
                Assert.True(frames < 600, $"{action.Name} never ends");
                scene.Step(1 / 60f);
                moved |= !Poses(scene).SequenceEqual(before);
            }
            Assert.True(moved, $"{action.Name} moves nothing");
            Assert.Equal(["TimerFired", "RunFinished", "NoRunsLeft"], ear.Ends);
            Assert.Equal(Enumerable.Range(action.StartFrame + 1, action.FrameCount), scene.RuleFrames.Select(rule => rule.Frame));
            float off = Poses(scene).Zip(whole).Max(pair => Vector3.Distance(pair.First.Translation, pair.Second.Translation));
            if (action.Name is "fire_last" or "fire_last_down" or "third2" or "unload_last_down") Assert.InRange(off, 3, 5);
            // The safety stays where it was put.
            else if (action.Role < 0) Assert.Equal(0, off, 0.001f);
        }
    }

    [Fact]
    public void Bad_rows_cost_only_their_own_parts()
    {
        string[] rows = Pistol.Rows;
        rows[4] = "frame|slide|barrel 4";
        rows[7] = "frame|magazine|no_such_part 2 350;390 -";
        rows[9] = "// frame|grip_left 1 450;490 Sg";
        rows[11] = "";
        ModelScene scene = Open(rows);
        Assert.NotEmpty(game.Errors);
        Assert.Equal(rows.Length - 4, scene.Parts.Length);
        Assert.Equal([.. Enumerable.Range(1, rows.Length).Except([5, 8, 10, 12])], scene.Parts.Select(part => part.Id).Order());
    }

    [Fact]
    public void A_reset_leaves_it_whole_without_marks_or_effects()
    {
        ListeningScene scene = Open();
        Assert.Equal(["catch_spring", "firing_pin_spring", "mag_spring", "mainspring", "recoil_coil", "sear_spring", "trigger_spring"], scene.FindStretchedNodes().Select(node => node.Name).Order());
        scene.Moves.ResetModel();
        Matrix4x4[] rest = Poses(scene);
        scene.ApplyAnimationFrame(scene.Moves.MaxPartOrder, null, null, AnimationTrack.Default);
        scene.Moves.SetMovedBits(true);
        foreach (ModelNode node in scene.Nodes)
        {
            node.SetStateFlag(NodeFlags.Highlighted, true);
            node.SetVisible(!node.Object.Active);
        }
        scene.RuleFrames.Clear();
        scene.Moves.ResetModel();
        Assert.Equal([(0, 1)], scene.RuleFrames);
        Assert.Equal(rest, Poses(scene));
        Assert.DoesNotContain(scene.Nodes, node => node.HasStateFlag(NodeFlags.Highlighted));
        Assert.DoesNotContain(scene.Parts, part => part.IsMoved);
        Assert.Equal(
            ["barrel_off", "barrel_on", "casing", "casing_round", "fx_bullet", "fx_flash", "fx_round", "magazine_off", "magazine_on", "slide_off", "slide_on", "slide_var"],
            scene.Nodes.Where(node => !node.Object.Active).Select(node => node.NodeName).Order());
    }

    [Fact]
    public void A_tap_meets_what_shows_where_it_stands()
    {
        // Its rules take off what can be screwed on.
        ModelScene scene = Pistol.Open<ModelScene>();
        game.Step();
        scene.Moves.ResetModel();
        var ray = new Ray(new Vector3(-3, 4.9f, -30), Vector3.UnitZ);
        Assert.Equal("slide", Hit());
        scene.ApplyAnimationFrame(scene.Moves.MaxPartOrder, null, null, AnimationTrack.Default);
        Assert.NotEqual("slide", Hit());

        var whole = new BoundsBox();
        game.Step();
        scene.Moves.ResetModel();
        // A rule takes it off otherwise.
        scene.SetNodesVisible("suppressor", false);
        ModelScene.AccumulateNodeBounds(scene.Object, whole);
        Assert.InRange(whole.Size.X, 20, 21);
        Assert.InRange(whole.Size.Z, 2, 4);

        string? Hit() => Host.Physics.Cast(ray, out RayHit hit) ? hit.Collider.Object.Name : null;
    }

    [Fact]
    public void Tracks_move_only_their_own_nodes()
    {
        ModelScene scene = Open();
        ModelNode slide = scene.NodesNamed("slide").First(), magazine = scene.NodesNamed("magazine").First(), trigger = scene.NodesNamed("trigger").First();
        Vector3 slideAtRest = slide.Transform.LocalPosition, magazineAtRest = magazine.Transform.LocalPosition;
        scene.ApplyAnimationFrame(scene.Moves.MaxPartOrder, [slide.Object], null, "slide");
        Assert.NotEqual(slideAtRest, slide.Transform.LocalPosition);
        Assert.Equal(magazineAtRest, magazine.Transform.LocalPosition);

        // The same frame again isn't posed again, unless the track is one for the whole model.
        slide.Transform.LocalPosition = slideAtRest;
        scene.ApplyAnimationFrame(scene.Moves.MaxPartOrder, [slide.Object], null, "slide");
        Assert.Equal(slideAtRest, slide.Transform.LocalPosition);
        foreach (int _ in (int[])[1, 2])
        {
            slide.Transform.LocalPosition = slideAtRest;
            scene.ApplyAnimationFrame(scene.Moves.MaxPartOrder, null, null, AnimationTrack.Default);
            Assert.NotEqual(slideAtRest, slide.Transform.LocalPosition);
        }

        // A part moves with what lies on it, but for what moves by itself; the model as a whole takes all of it along.
        scene.Moves.ResetModel();
        var slidePart = (ModelPart)slide;
        ModelNode barrel = scene.NodesNamed("barrel").First();
        Vector3 barrelAtRest = barrel.Transform.LocalPosition;
        barrel.SetStateFlag(NodeFlags.OwnBranch, true);
        scene.Moves.SamplePartTrack(slidePart.EndFrame, slidePart, "part1");
        Assert.NotEqual(slideAtRest, slide.Transform.LocalPosition);
        Assert.Equal(magazineAtRest, magazine.Transform.LocalPosition);
        scene.Moves.SamplePartTrack(scene.Moves.MaxPartOrder, null);
        Assert.NotEqual(barrelAtRest, barrel.Transform.LocalPosition);

        // A node that is to stay where it is doesn't let the whole model go instead.
        scene.Moves.ResetModel();
        trigger.SetStateFlag(NodeFlags.Unmixed, true);
        scene.ApplyAnimationFrame(scene.Moves.MaxPartOrder, [trigger.Object], null, "trigger");
        Assert.Equal(slideAtRest, slide.Transform.LocalPosition);
        Assert.Null(scene.Animations.GetOrCreateTrack(ModelNames.Clip));
    }

    private ListeningScene Open(string[]? rows = null)
    {
        ListeningScene scene = Pistol.Open(rows);
        game.Step();
        Assert.True(scene.IsSetUp);
        return scene;
    }

    private static Matrix4x4[] Poses(ModelScene scene) => [.. scene.Nodes.Select(node => node.Transform.LocalToWorld)];

    /// <summary>Has the rules of passed frames run, and notes how runs end.</summary>
    private sealed class Ear : CommandModule
    {
        private readonly ModelScene scene;

        public Ear(ModelScene scene)
        {
            this.scene = scene;
            ModelRig.MessageTarget = this;
        }

        public List<string> Ends { get; } = [];

        public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
        {
            if (id != MessageId.RunStep) Ends.Add(id.ToString());
            else if (arg is MessageTimer run) scene.RunRulesForSteps(run);
            return 0;
        }
    }
}
