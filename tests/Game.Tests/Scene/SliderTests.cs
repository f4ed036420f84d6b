/*
 * Checks that the slider can put an action of the firearm at any percentage, forwards or
 * backwards, and that the scene then looks the same each time. The tests open a model in the
 * shared game, start an action in slow motion and move along it, either with the pointer on the
 * slider or by ScrubActionRun. Describe turns what is visible into text, so two moments are equal
 * when their texts are. An action that is held must be let go with the pause button before it can
 * run to its end.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>The slider of slow motion: a moment looks the same, from whichever side one comes to it.</summary>
public sealed class SliderTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new SliderTests for each case, so each row of a theory starts with a fresh
    /// game, and Dispose ends it.
    /// </summary>
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>What is played, and after how many shots.</summary>
    [Theory]
    [InlineData(ModelNames.ServicePistol, Key.Space, 0)]
    [InlineData(ModelNames.ServicePistol, Key.Space, 6)]
    [InlineData(ModelNames.ServicePistol, Key.R, 2)]
    [InlineData(ModelNames.ServicePistol, Key.R, 7)]
    [InlineData(ModelNames.ServicePistol, Key.U, 1)]
    [InlineData("pump_shotgun", Key.R, 2)]
    [InlineData("assault_rifle", Key.Space, 3)]
    [InlineData("machine_gun", Key.Space, 2)]
    [InlineData("revolver", Key.Space, 1)]
    [InlineData("revolver", Key.R, 3)]
    public void A_moment_is_the_same_from_both_sides(string firearm, Key key, int shots)
    {
        ModelScene scene = PistolView.Open(game, firearm: firearm, controls: true);
        for (; shots > 0; shots--)
        {
            game.Strike(Key.Space);
            game.WaitUntil(() => scene.Runs.Count == 0);
            // Some firearms must be worked by hand after a shot. Without that, the next strike of
            // the key would fire nothing.
            if (!scene.Operation.MustCycleAction()) continue;
            game.Click(ElementId.CycleAction);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
        game.Wait(2);
        // Set before the key is struck, so that the action is slow from its start and still far
        // from its end when the slider is taken.
        scene.Looks.SetSlowMotion(ViewFlags.SlowMotion10);
        game.Strike(key);
        game.Wait(0.3f);

        var seen = new Dictionary<int, string>();
        // The pointer goes down once, at 2 percent, and stays down. Afterwards Moment only moves
        // it, as a dragging hand would.
        Take(2);
        for (int percent = 5; percent <= 95; percent += 10) seen[percent] = Moment(percent);
        for (int percent = 95; percent >= 5; percent -= 10) Assert.Equal(seen[percent], Moment(percent));
        // Jumps both ways, not only in small steps. The last one ends at 95, the moment that must
        // still stand after the release.
        foreach (int percent in (int[])[95, 5, 65, 35, 95]) Assert.Equal(seen[percent], Moment(percent));

        // Let go of, the moment stays, until the button lets it run on to its end.
        game.Release();
        game.Wait(1);
        Assert.Equal(seen[95], Describe(scene));
        game.Click(ElementId.ActionPause);
        game.WaitUntil(() => scene.Runs.Count == 0, 60);
        Assert.Null(game.Gui.FindControl(ElementId.ActionSlider));

        string Moment(int percent)
        {
            Place(percent);
            game.Step(2);
            // Proves that the slider brought the run to the place asked for. Otherwise two equal
            // texts might both be of the wrong moment.
            Assert.Equal(percent, scene.Operation.ActionRun!.Percent, 0.5f);
            return Describe(scene);
        }

        void Take(int percent)
        {
            Place(percent);
            game.Press();
        }

        void Place(int percent)
        {
            UiControl slider = game.Find(ElementId.ActionSlider);
            // The middle of the thumb can't reach the ends of the bar, so half a thumb is left out
            // on each side. With a bar of 210 and a thumb of 10, 50 percent lies at 5 + 100 = 105,
            // the middle.
            game.PointAt(slider.Rect.X + slider.ThumbWidth / 2f + percent / 100f * (slider.Rect.Width - slider.ThumbWidth), slider.Rect.Centre.Y);
        }
    }

    [Fact]
    public void Another_magazine_is_as_full_as_without_the_slider()
    {
        string[] seen = new string[3];
        ModelScene scene = PistolView.Open(game, firearm: "assault_rifle", controls: true);
        // Rounds 0 to 2 note each variant without the slider, and rounds 3 to 5 repeat them with
        // it. This needs three clicks to lead back to the first variant, as round 3 is compared
        // with round 0.
        for (int i = 0; i < 6; i++)
        {
            if (i == 3) scene.Looks.SetSlowMotion(ViewFlags.SlowMotion10);
            game.Click(ElementId.VariantSelector);
            if (i >= 3) game.Click(ElementId.ActionPause);
            // Goes back and forth over the change of magazine. A step that counted its rounds anew
            // at each pass would leave another number in it.
            foreach (int percent in i < 3 ? [] : (int[])[95, 5, 80, 2, 99])
            {
                scene.Slider.ScrubActionRun(percent);
                game.Step();
            }
            if (i >= 3) game.Click(ElementId.ActionPause);
            game.WaitUntil(() => scene.Runs.Count == 0, 60);
            game.Wait(1);
            if (i < 3) seen[i] = Describe(scene);
            else Assert.Equal(seen[i - 3], Describe(scene));
        }
    }

    /// <summary>The cylinder comes to rest while another action is held: that one must still come to its end.</summary>
    [Fact]
    public void An_action_whose_place_another_takes_isn_t_held_any_more()
    {
        ModelScene scene = PistolView.Open(game, firearm: "revolver", controls: true);
        scene.Looks.SetSlowMotion(ViewFlags.SlowMotion4);
        game.Click(ElementId.SpinCylinder);
        game.WaitUntil(() => scene.Runs.Count == 0);
        game.Click(ElementId.Barrel);
        game.Click(ElementId.ActionPause);
        // Shows that the pause took hold. Nothing clicks the button again, so the run has to come
        // free by itself for the last wait to end.
        Assert.Equal(1, scene.Operation.ActionRun!.Hold);
        game.WaitUntil(() => scene.Runs.Count == 0, 30);
    }

    [Fact]
    public void A_flash_that_the_slider_brings_back_goes_out_when_slow_motion_ends()
    {
        ModelScene scene = PistolView.Open(game, controls: true);
        scene.Looks.SetSlowMotion(ViewFlags.SlowMotion10);
        game.Strike(Key.Space);
        game.Click(ElementId.ActionPause);
        // The order counts: at 60 percent the flash is already out, and going back to 15 lights it
        // again. Slow motion then ends with the flash still showing.
        foreach ((int percent, bool shines) in ((int, bool)[])[(60, false), (15, true)])
        {
            scene.Slider.ScrubActionRun(percent);
            Assert.Equal(shines, scene.NodesNamed("fx_flash").First().IsVisible());
        }
        scene.Looks.SetSlowMotion(ViewFlags.None);
        game.Wait(0.5f);
        Assert.False(scene.NodesNamed("fx_flash").First().IsVisible());
    }

    /// <summary>Everything that shows, where it is, and what flies.</summary>
    private static string Describe(ModelScene scene)
    {
        var text = new System.Text.StringBuilder();
        // A flash is listed by name only, so its place and turn don't matter. Other nodes give
        // their place and a second point, which shows how they are turned.
        foreach (ModelNode node in scene.Nodes)
            if (node.IsVisible() && !node.NodeName.StartsWith("fx_flash")) text.Append($"{node.NodeName} {node.Transform.Position:0.00} {node.Transform.PointToWorld(Vector3.UnitY):0.00}\n");
            else if (node.IsVisible()) text.Append($"{node.NodeName}\n");
        // Counts only what is flying at this moment, with its age. Something that starts at 2 and
        // lasts 0.5 is listed as 0.250 at 2.25 and no longer at 2.5.
        foreach (MeshGhost ghost in MeshGhostRegistry.Instance.Ghosts)
            if (scene.SceneTime >= ghost.StartTime && scene.SceneTime < ghost.StartTime + ghost.Duration) text.Append($"{ghost.Name} {scene.SceneTime - ghost.StartTime:0.000}\n");
        return text.ToString();
    }
}
