/*
 * Fires, empties, unloads, reloads and cycles firearms in a test game and checks the round count,
 * moving parts, sounds, flashes and cases that result. A test opens a ModelScene through
 * PistolView, acts on it by key, by button or straight through its Hud, and lets frames pass until
 * scene.Runs is empty, since a state read earlier would belong to an unfinished motion. Witness
 * does that waiting for the tests that count: Watch zeroes its counters, starts the action and
 * looks at the scene after each frame. It hears sounds as the current CommandModule, so no other
 * module may take that place during a Watch.
 */
using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>A firearm in the player's hand: loaded, fired, emptied and loaded again.</summary>
public sealed class FiringTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_service_pistol_works_step_by_step()
    {
        ModelScene scene = PistolView.Open(game, controls: true);
        var shot = new Witness(game, scene);
        Vector3 closed = scene.NodesNamed("slide").First().Transform.Position;
        // The pistol starts with 7 rounds, so left runs from 6 after the first shot to 0 after the
        // seventh.
        for (int left = 6; left >= 0; left--)
        {
            shot.Watch(() => game.Strike(Key.Space));
            // The slide stays open after the last one.
            Assert.Equal((left, left > 0 ? 3 : 2, 1, 1), (scene.Operation.Rounds, shot.Sounds, shot.Flashes, shot.Cases));
            Assert.Equal(left, shot.VisibleRounds());
        }
        Assert.Equal(3.72f, Vector3.Distance(closed, scene.NodesNamed("slide").First().Transform.Position), 0.01f);

        // Empty, nothing fires.
        Assert.False(game.Find(ElementId.Trigger).IsEnabled());
        // Watch zeroes its counters first, so zeros mean that this key press caused nothing.
        shot.Watch(() => game.Strike(Key.Space));
        Assert.Equal((0, 0, 0, 0), (scene.Operation.Rounds, shot.Sounds, shot.Flashes, shot.Cases));

        game.Click(ElementId.Reload);
        game.WaitUntil(() => scene.Runs.Count == 0);
        Assert.Equal((7, 7), (scene.Operation.Rounds, shot.VisibleRounds()));
        shot.Watch(() => game.Click(ElementId.Trigger));
        Assert.Equal((6, 3, 1, 1), (scene.Operation.Rounds, shot.Sounds, shot.Flashes, shot.Cases));
    }

    [Fact]
    public void An_open_slide_is_home_again_after_a_new_start()
    {
        ModelScene scene = PistolView.Open(game, controls: true);
        ModelNode slide = scene.NodesNamed("slide").First();
        Vector3 closed = slide.Transform.Position;
        // Both ways of using up the last round must leave the slide open: the shot and the
        // unloading by hand. The first pass then closes it with a reset, the second leaves it open
        // for the reload after the loop.
        foreach (ElementId last in (ElementId[])[ElementId.Trigger, ElementId.UnloadRound])
        {
            scene.Operation.Rounds = 1;
            game.Click(last);
            game.WaitUntil(() => scene.Runs.Count == 0);
            Assert.True(Vector3.Distance(closed, slide.Transform.Position) > 3);
            if (last == ElementId.UnloadRound) break;
            scene.ResetActivity();
            game.Wait(1);
            Assert.Equal(0, Vector3.Distance(closed, slide.Transform.Position), 0.01f);
        }
        game.Strike(Key.R);
        game.WaitUntil(() => scene.Runs.Count == 0);
        // Rounding to two places lets the distance be compared with 0 inside a tuple.
        Assert.Equal((7, 0f), (scene.Operation.Rounds, MathF.Round(Vector3.Distance(closed, slide.Transform.Position), 2)));
    }

    [Fact]
    public void A_safe_pistol_refuses_until_the_safety_is_turned_back()
    {
        ModelScene scene = PistolView.Open(game, controls: true);
        // The safety starts off, so the first click turns it on and the second off. Only the
        // second pass fires: 7 rounds stay 7, then become 6.
        foreach (bool safe in (bool[])[true, false])
        {
            game.Click(ElementId.Safety);
            game.WaitUntil(() => scene.Runs.Count == 0);
            Assert.Equal(safe, (scene.Features.FeatureMask & SceneFeatures.Safety) != 0);
            Assert.Equal((!safe, !safe, !safe), (scene.Operation.CanFire(), scene.Operation.CanReload(), scene.Operation.CanUnloadRound()));
            game.Strike(Key.Space);
            game.Wait(1);
            Assert.Equal(safe ? 7 : 6, scene.Operation.Rounds);
        }
    }

    /// <summary>Sounds of a shot, its cases, and sounds and cases of the cycle that follows by hand.</summary>
    [Theory]
    [InlineData("service_pistol", 3, 1)]
    [InlineData("pocket_pistol", 3, 1)]
    [InlineData("revolver", 3, 0)]
    [InlineData("pump_shotgun", 2, 0, 2, 1)]
    [InlineData("bolt_rifle", 2, 0, 4, 1)]
    [InlineData("assault_rifle", 4, 1)]
    [InlineData("submachine_gun", 2, 1)]
    [InlineData("machine_gun", 3, 2)]
    public void Every_firearm_is_emptied_and_loaded_at_any_rate_of_frames(string firearm, int sounds, int cases, int cycleSounds = 0, int cycleCases = 0)
    {
        ModelScene scene = PistolView.Open(game, firearm: firearm, controls: true);
        var shot = new Witness(game, scene);
        Assert.Equal(Shown(scene.Description.GetCapacity()), shot.VisibleRounds());
        // An open bolt is drawn back for the first shot and then stays there.
        if (scene.Operation.UsesRoundCounting())
            foreach (ElementId element in (ElementId[])[ElementId.Trigger, ElementId.Reload]) shot.Watch(() => Press(element));
        // Taken after that shot and reload, so that a bolt which stays back has its lasting place
        // in the table and not the one it had before the first shot.
        Dictionary<ModelNode, Vector3> rest = Places(scene);
        // A frame lasts from 1/240 to 1/7 of a second here. Counts and final places must come out
        // the same, even where much happens within one long frame.
        foreach (int rate in (int[])[60, 7, 24, 240])
        {
            shot.Rate = rate;
            // All but the last few of a large magazine are alike.
            if (scene.Operation.Rounds > 17) scene.Operation.Rounds = 17;
            // With 17 rounds the belt still shows 16, so the first shot changes nothing to be seen
            // and the second brings 15: the loop passes the point where the heap begins to shrink.
            while (scene.Operation.Rounds > 0)
            {
                int left = scene.Operation.Rounds - 1;
                shot.Watch(() => Press(ElementId.Trigger));
                Assert.Equal((left, left == 0 && firearm == "service_pistol" ? sounds - 1 : sounds, 1, cases), (scene.Operation.Rounds, shot.Sounds, shot.Flashes, shot.Cases));
                // Where the action is worked by hand, a shot ends half way. With 5 rounds, left is
                // 4 but 5 are still to be seen, until CycleAction throws the case out.
                if (scene.Operation.MustCycleAction())
                {
                    // The empty case still lies in the barrel, and all others where they lay.
                    Assert.Equal(Shown(left + 1), shot.VisibleRounds());
                    // The rifle's striker is in the way of its safety.
                    Assert.Equal(firearm != "bolt_rifle", game.Find(ElementId.Safety).IsEnabled());
                    shot.Watch(() => Press(ElementId.CycleAction));
                    Assert.True(game.Find(ElementId.Safety).IsEnabled());
                    Assert.Equal((cycleSounds, 0, cycleCases), (shot.Sounds, shot.Flashes, shot.Cases));
                }
                Assert.Equal(Shown(left), shot.VisibleRounds());
            }
            shot.Watch(() => Press(ElementId.Reload));
            Assert.Equal(scene.Description.GetCapacity(), scene.Operation.Rounds);
            Assert.Equal(Shown(scene.Operation.Rounds), shot.VisibleRounds());
            // The indexer throws for a visible node that was not visible at first, so this also
            // fails when something extra is left in view.
            foreach ((ModelNode node, Vector3 place) in Places(scene)) Assert.True(Vector3.Distance(rest[node], place) < 0.01f, $"{node.NodeName} is left at {place}, not {rest[node]}");
        }

        // Of a belt in its box, only the top of the heap is there.
        int Shown(int rounds) => firearm == "machine_gun" ? Math.Min(rounds, 16) : rounds;

        // Goes straight to the Hud, Pressed before Clicked, so no pointer has to find the button
        // and Watch decides how frames pass.
        void Press(ElementId element)
        {
            scene.Hud.HandleControl(element, ActivationKind.Pressed);
            scene.Hud.HandleControl(element, ActivationKind.Clicked);
        }
    }

    [Theory]
    [InlineData("service_pistol")]
    [InlineData("assault_rifle")]
    [InlineData("submachine_gun")]
    [InlineData("machine_gun")]
    public void Each_press_begins_where_the_parts_lie(string firearm)
    {
        ModelScene scene = PistolView.Open(game, firearm: firearm, controls: true);
        foreach (ElementId element in (ElementId[])[ElementId.Trigger, ElementId.Trigger, ElementId.UnloadRound, ElementId.Reload, ElementId.Trigger])
        {
            // The next frame takes as long as this one.
            game.StepBy(0.0001f);
            // The two snapshots lie 0.0001 seconds apart, so real motion between them is tiny. A
            // distance of 0.5 or more means that a run starts from another pose than the one the
            // parts had.
            Dictionary<ModelNode, Vector3> before = Places(scene);
            scene.Hud.HandleControl(element, ActivationKind.Pressed);
            scene.Hud.HandleControl(element, ActivationKind.Clicked);
            game.StepBy(0.0001f);
            // A node that has only now become visible has no earlier place and is passed over.
            foreach ((ModelNode node, Vector3 place) in Places(scene))
                if (before.TryGetValue(node, out Vector3 old)) Assert.True(Vector3.Distance(old, place) < 0.5f, $"{element}: {node.NodeName} jumps from {old} to {place}");
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
    }

    [Theory]
    [InlineData("submachine_gun", 30)]
    [InlineData("machine_gun", 100)]
    [InlineData("assault_rifle", 30)]
    public void A_trigger_that_is_held_stays_pulled_from_shot_to_shot(string firearm, int rounds)
    {
        ModelScene scene = PistolView.Open(game, firearm: firearm, controls: true);
        // The assault rifle needs two steps of its fire mode before a held trigger goes on firing;
        // for the others the condition is false at once.
        for (int i = 0; i < 2 && firearm == "assault_rifle"; i++)
        {
            game.Click(ElementId.FireMode);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
        Quaternion rest = scene.NodesNamed("trigger").First().Transform.LocalRotation;
        game.PointAt(game.Find(ElementId.Trigger));
        game.Press();
        // Waiting for the first shot gives the trigger time to be pulled. Slow motion then puts
        // more frames between the shots, where a trigger let go for a moment would show.
        game.WaitUntil(() => scene.Operation.Rounds < rounds);
        scene.Looks.SetSlowMotion(ViewFlags.SlowMotion10);
        // From 30 rounds the loop begins at 29 and ends at 26, so three more shots are watched.
        while (scene.Operation.Rounds > rounds - 4)
        {
            game.Step();
            // The dot product of two unit quaternions is the cosine of half the angle between
            // them: 0.995 stands for a turn of about 11.5 degrees from rest.
            Assert.True(Quaternion.Dot(rest, scene.NodesNamed("trigger").First().Transform.LocalRotation) < 0.995f, $"It is let go with {scene.Operation.Rounds} rounds left");
        }
    }

    /// <summary>Somebody else works the action then: the shot does all of it.</summary>
    [Theory]
    [InlineData("pump_shotgun", 4)]
    [InlineData("bolt_rifle", 6)]
    public void What_is_cycled_by_hand_can_be_left_to_itself(string firearm, int sounds)
    {
        ModelScene scene = PistolView.Open(game, firearm: firearm, controls: true);
        var shot = new Witness(game, scene);
        // Cycling by hand is on at first and this click turns it off. The sounds expected are then
        // those of shot and cycle together: 2 + 2 for the shotgun, 2 + 4 for the rifle.
        game.Click(ElementId.ManualCycling);
        game.WaitUntil(() => scene.Runs.Count == 0);
        for (int left = 4; left >= 0; left--)
        {
            shot.Watch(() => game.Strike(Key.Space));
            Assert.Equal((left, sounds, 1, 1), (scene.Operation.Rounds, shot.Sounds, shot.Flashes, shot.Cases));
            Assert.Equal(left, shot.VisibleRounds());
        }
        Assert.True(scene.Operation.CanReload());
    }

    [Fact]
    public void A_magazine_that_never_ends_loses_nothing()
    {
        ModelScene scene = PistolView.Open(game, controls: true);
        scene.Operation.Rounds = FirearmOperation.Unlimited;
        foreach (ElementId element in (ElementId[])[ElementId.UnloadRound, ElementId.Trigger])
        {
            game.Click(element);
            // Without a run the unchanged count would prove nothing, since a refused click leaves
            // it alone as well.
            Assert.NotEmpty(scene.Runs);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
        Assert.Equal(FirearmOperation.Unlimited, scene.Operation.Rounds);
    }

    [Fact]
    public void A_cylinder_drops_what_lies_in_it()
    {
        ModelScene scene = PistolView.Open(game, firearm: "revolver", controls: true);
        for (int shot = 0; shot < 2; shot++)
        {
            game.Click(ElementId.Trigger);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
        game.Click(ElementId.Reload);
        // Stops at the first sight of a flying piece, so all six chambers must have let go by
        // then: 2 cases from the shots and 4 rounds.
        game.WaitUntil(() => MeshGhostRegistry.Instance.Ghosts.Count > 0);
        Assert.Equal((2, 4), (Flying(ModelNames.ChamberCase), Flying(ModelNames.ChamberRound)));

        int Flying(string part) => MeshGhostRegistry.Instance.Ghosts.Count(ghost => ghost.Name.Contains(part));
    }

    /// <summary>What pushes the rounds up has nothing to push any more, and stays where it is.</summary>
    [Theory]
    [InlineData("service_pistol")]
    [InlineData("pocket_pistol")]
    [InlineData("bolt_rifle")]
    [InlineData("pump_shotgun")]
    public void The_last_round_leaves_the_magazine_as_it_was(string firearm)
    {
        ModelScene scene = PistolView.Open(game, firearm: firearm, controls: true);
        Vector3 emptied = default;
        while (scene.Operation.Rounds > 0)
        {
            // Kept before the last round is taken out: the follower must still be here once the
            // magazine is empty.
            if (scene.Operation.Rounds == 1) emptied = Follower();
            game.Click(ElementId.UnloadRound);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
        Assert.True(Vector3.Distance(emptied, Follower()) < 0.01f, $"It goes from {emptied} to {Follower()}");

        Vector3 Follower() => scene.FindNodeRenderer("follower")!.Object.Transform.Position;
    }

    /// <summary>Numbers of a description may be anything.</summary>
    [Fact]
    public void A_cycle_that_ends_before_it_begins_is_left_out()
    {
        ModelScene scene = PistolView.Open(game, controls: true);
        scene.Operation.SetCycleFrames("100,-5,100,-5,0,0");
        // Nothing is waited for between the shots, and 7 - 2 = 5 shows that neither was refused.
        scene.Operation.FireShot();
        scene.Operation.FireShot();
        game.WaitUntil(() => scene.Runs.Count == 0);
        Assert.Equal(5, scene.Operation.Rounds);
    }

    /// <summary>
    /// Hidden nodes are left out, so two tables can differ in their keys. The places are copied
    /// values and do not follow the nodes.
    /// </summary>
    private static Dictionary<ModelNode, Vector3> Places(ModelScene scene) =>
        scene.Nodes.Where(node => node.IsVisible()).ToDictionary(node => node, node => node.Transform.Position);

    /// <summary>Tells what a player sees and hears of an action.</summary>
    private sealed class Witness(TestGame game, ModelScene scene) : CommandModule
    {
        /// <summary>
        /// Outlives each Watch, so a case still flying from an earlier shot is not counted again.
        /// </summary>
        private readonly HashSet<MeshGhost> cases = [];
        /// <summary>
        /// What the last Look saw: lit makes a flash over several frames count once, loaded tells
        /// whether a round was in the barrel one look earlier.
        /// </summary>
        private bool lit, loaded;

        /// <summary>Frames a second.</summary>
        public int Rate { get; set; } = 60;

        public int Sounds { get; private set; }
        public int Flashes { get; private set; }
        public int Cases { get; private set; }

        /// <summary>Until all is still.</summary>
        public void Watch(Action begin)
        {
            UiManager.CurrentModule = this;
            Sounds = Flashes = Cases = 0;
            begin();
            Look();
            // Runs for at least 0.1 seconds of game time, so that an action which starts its run a
            // little late is not taken for finished. After that, a flash still shining or a run
            // still going keeps it on.
            for (float passed = 0; passed < 0.1f || lit || scene.Runs.Count > 0; passed += 1f / Rate)
            {
                game.StepBy(1f / Rate);
                Look();
                Assert.True(passed < 20, "It never ends");
            }
        }

        private void Look()
        {
            bool shines = scene.Nodes.Any(node => node.NodeName.StartsWith("fx_flash") && node.IsVisible());
            // Counts the change from dark to lit: dark, lit, lit, dark is one flash.
            if (shines && !lit) Flashes++;
            lit = shines;
            foreach (MeshGhost ghost in MeshGhostRegistry.Instance.Ghosts)
            {
                if (!cases.Add(ghost)) continue;
                Cases++;
                // Slower ones may miss it.
                Assert.True(loaded || Rate < 60 || !ghost.Name.Contains(" casing "), "A case flies that nobody saw in the barrel");
            }
            // Must come after the ghosts: the check above needs the value from the look before,
            // when the case still lay in the barrel.
            loaded = scene.Nodes.Any(node => node.NodeName == "fx_round" && node.IsVisible());
        }

        /// <summary>In the barrel, in the magazine and in the cylinder.</summary>
        public int VisibleRounds() => scene.Nodes.Count(node => node.IsVisible()
            && (node.NodeName == "fx_round" || (node.NodeName.StartsWith("round") || node.NodeName.StartsWith(ModelNames.ChamberRound)) && char.IsAsciiDigit(node.NodeName[^1])));

        /// <summary>Asked before each sound.</summary>
        public override bool PrefersSoundVariant()
        {
            Sounds++;
            return false;
        }
    }
}
