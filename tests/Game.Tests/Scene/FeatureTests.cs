using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>What can be switched on a firearm, and what it changes.</summary>
public sealed class FeatureTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Twice pressed, everything is as it was; and each has looked different in between, or has at least moved.</summary>
    [Theory]
    [InlineData("service_pistol")]
    [InlineData("pocket_pistol")]
    [InlineData("pump_shotgun")]
    [InlineData("bolt_rifle")]
    [InlineData("assault_rifle")]
    public void Each_can_be_switched_on_and_off(string firearm)
    {
        ModelScene scene = PistolView.Open(game, firearm: firearm, controls: true);
        foreach (FlagCaption feature in GameDefs.Features.ToArray().Where(feature => feature.CaptionId != 0))
        {
            if (game.Gui.FindControl(feature.CaptionId) is not { } button || feature.CaptionId == ElementId.FireMode || !button.IsEnabled()) continue;
            var mask = (SceneFeatures)feature.MaskB;
            bool on = (scene.FeatureMask & mask) != 0;
            string before = Looks(scene);
            Press(feature.CaptionId);
            Assert.True(!on == ((scene.FeatureMask & mask) != 0), $"{feature.CaptionId} can't be switched");
            game.TakePicture($"feature_{firearm}_{feature.CaptionId}");
            Assert.True(mask == SceneFeatures.ManualCycling || before != Looks(scene), $"{feature.CaptionId} changes nothing");
            Press(feature.CaptionId);
            if (mask == SceneFeatures.ManualCycling || (scene.Description.Slots[GameDefs.Features.IndexOf(feature)]!.Flags & ActionFlags.AlwaysForwards) != 0) continue;
            Assert.True(before == Looks(scene), $"{feature.CaptionId} leaves {string.Join(", ", Looks(scene).Split('\n').Except(before.Split('\n')))}");
        }

        void Press(ElementId element)
        {
            game.Click(element);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
    }

    [Fact]
    public void The_selector_has_single_shots_bursts_and_automatic_fire()
    {
        ModelScene scene = PistolView.Open(game, firearm: "assault_rifle", controls: true);
        foreach ((int held, int shots) in ((int, int)[])[(1, 1), (1, 3), (20, 4)])
        {
            int before = scene.Rounds;
            Host.Input.PressKey(Key.Space);
            // At 700 a minute the next shot comes after five frames.
            game.Step(held);
            Host.Input.ReleaseKey(Key.Space);
            game.Wait(1);
            Assert.Equal(before - shots, scene.Rounds);
            Assert.Empty(scene.Runs);
            game.Click(ElementId.FireMode);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
        Assert.Equal(SceneFeatures.None, scene.FeatureMask & SceneFeatures.FiresOn);
    }

    [Fact]
    public void Automatic_fire_ends_with_the_magazine_and_when_the_menu_opens()
    {
        ModelScene scene = PistolView.Open(game, firearm: "assault_rifle", controls: true);
        for (int i = 0; i < 2; i++)
        {
            game.Click(ElementId.FireMode);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
        Host.Input.PressKey(Key.Space);
        game.Step(10);
        Assert.True(scene.TriggerHeld);
        game.Click(ElementId.MenuButton);
        Host.Input.ReleaseKey(Key.Space);
        int left = scene.Rounds;
        game.Wait(2);
        scene.ResumeFromMenu();
        game.Wait(2);
        Assert.Equal(left, scene.Rounds);

        Host.Input.PressKey(Key.Space);
        game.Wait(5);
        Assert.Equal(0, scene.Rounds);
        Host.Input.ReleaseKey(Key.Space);
        game.Wait(0.5f);
        Assert.False(scene.TriggerHeld);
    }

    [Fact]
    public void Another_form_comes_with_its_own_magazine()
    {
        ModelScene scene = PistolView.Open(game, firearm: "assault_rifle", controls: true);
        foreach (int capacity in (int[])[20, 45, 30])
        {
            game.Click(ElementId.VariantSelector);
            game.WaitUntil(() => scene.Runs.Count == 0);
            Assert.Equal(capacity, scene.Rounds);
            Assert.Equal(capacity, scene.Nodes.Count(node => node.IsVisible()
                && (node.NodeName == "fx_round" || node.NodeName.StartsWith("round") && char.IsAsciiDigit(node.NodeName[^1]))));
            game.TakePicture($"form_{capacity}");
            game.Strike(Key.Space);
            game.WaitUntil(() => scene.Runs.Count == 0);
            Assert.Equal(capacity - 1, scene.Rounds);
        }
    }

    private static string Looks(ModelScene scene) =>
        string.Join('\n', scene.Nodes.Where(node => node.IsVisible()).Select(node => $"{node.Object.Name} {node.Transform.Position:0.00} {node.Transform.PointToWorld(new(1, 1, 1)):0.00} {node.Renderer.SharedMaterials[0].Color}"));
}
