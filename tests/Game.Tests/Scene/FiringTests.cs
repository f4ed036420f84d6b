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
        var shot = new Witness(scene);
        for (int left = 6; left >= 0; left--)
        {
            shot.Watch(game, () => game.Strike(Key.Space));
            Assert.Equal((left, 3, 1, 1), (scene.Rounds, shot.Sounds, shot.Flashes, shot.Cases));
            Assert.Equal(left, shot.VisibleRounds());
        }

        // Empty, nothing fires.
        Assert.False(game.Find(ElementId.Trigger).IsEnabled());
        shot.Watch(game, () => game.Strike(Key.Space));
        Assert.Equal((0, 0, 0, 0), (scene.Rounds, shot.Sounds, shot.Flashes, shot.Cases));

        game.Click(ElementId.Reload);
        game.WaitUntil(() => scene.Runs.Count == 0);
        Assert.Equal((7, 7), (scene.Rounds, shot.VisibleRounds()));
        shot.Watch(game, () => game.Click(ElementId.Trigger));
        Assert.Equal((6, 3, 1, 1), (scene.Rounds, shot.Sounds, shot.Flashes, shot.Cases));
    }

    [Fact]
    public void A_safe_pistol_refuses_until_the_safety_is_turned_back()
    {
        ModelScene scene = PistolView.Open(game, controls: true);
        foreach (bool safe in (bool[])[true, false])
        {
            game.Click(ElementId.Safety);
            game.WaitUntil(() => scene.Runs.Count == 0);
            Assert.Equal(safe, (scene.FeatureMask & SceneFeatures.Safety) != 0);
            Assert.Equal((!safe, !safe, !safe), (scene.CanFire(), scene.CanReload(), scene.CanUnloadRound()));
            game.Strike(Key.Space);
            game.Wait(1);
            Assert.Equal(safe ? 7 : 6, scene.Rounds);
        }
    }

    /// <summary>Tells what a player sees and hears of an action.</summary>
    private sealed class Witness(ModelScene scene) : CommandModule
    {
        private readonly HashSet<MeshGhost> cases = [];

        public int Sounds { get; private set; }
        public int Flashes { get; private set; }
        public int Cases { get; private set; }

        /// <summary>Until all is still.</summary>
        public void Watch(TestGame game, Action begin)
        {
            UiManager.CurrentModule = this;
            Sounds = Flashes = Cases = 0;
            begin();
            bool lit = false;
            for (int frame = 0; frame < 30 || scene.Runs.Count > 0; frame++)
            {
                bool shines = scene.Nodes.Any(node => node.NodeName.StartsWith("fx_flash") && node.IsVisible());
                if (shines && !lit) Flashes++;
                lit = shines;
                foreach (MeshGhost ghost in MeshGhostRegistry.Instance.Ghosts)
                    if (cases.Add(ghost)) Cases++;
                game.Step();
                Assert.True(frame < 600, "It never ends");
            }
        }

        /// <summary>In the barrel and in the magazine.</summary>
        public int VisibleRounds() => scene.Nodes.Count(node => node.IsVisible()
            && (node.NodeName == "fx_round" || node.NodeName.StartsWith("round") && char.IsAsciiDigit(node.NodeName[^1])));

        /// <summary>Asked before each sound.</summary>
        public override bool PrefersSoundVariant()
        {
            Sounds++;
            return false;
        }
    }
}
