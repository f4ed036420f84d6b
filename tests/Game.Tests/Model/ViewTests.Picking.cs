using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Model;

// What a click on the model means.
public sealed partial class ViewTests
{
    [Fact]
    public void A_click_selects_the_part_that_it_meets_or_nearly_meets()
    {
        game.Click(320, 10);
        Assert.Null(scene.Selection.CurrentPartObject);
        game.Click(PlaceOf("slide"));
        Assert.Equal("slide", scene.Selection.CurrentPartObject?.Name);

        // The screw can come off now, the grip around it can't.
        Vector2 beside = EdgeOf("grip_screw_left", new(0, -1)) - new Vector2(0, 6);
        Assert.Equal("grip_left", Hit(beside)?.Name);
        game.Click(beside);
        Assert.Equal("grip_screw_left", scene.Selection.CurrentPartObject?.Name);

        game.Click(EdgeOf("slide", new(0, -1)) - new Vector2(0, 6));
        Assert.Equal("slide", scene.Selection.CurrentPartObject?.Name);
        game.TakePicture("view_selected");
    }

    [Fact]
    public void Clicks_on_one_place_go_through_the_parts_around_it()
    {
        Vector2 between = EdgeOf("slide", new(0, 1));
        var met = new HashSet<string>();
        for (int i = 0; i < 4; i++)
        {
            game.Click(between);
            met.Add(scene.Selection.CurrentPartObject!.Name);
        }
        Assert.Equal(["frame", "slide", "trigger_pin"], met.Order());
    }

    [Fact]
    public void Of_two_parts_that_can_come_off_the_selected_one_keeps_the_click()
    {
        scene.Moves.AutoNext = false;
        // Without its screw the grip is as free as the magazine.
        scene.Selection.SelectPart(scene.NodesNamed("grip_screw_left").First().Object);
        scene.Moves.ActOnCurrentPart();
        game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
        game.Wait(1);
        // Beside both: what is hit itself needs no choice.
        Vector2 between = EdgeOf("mag_floor", new(0, -1));
        while (Hit(between) is { } hit && ModelPart.CanDetach(ModelPart.ResolvePickTarget(hit))) between.Y--;
        game.Click(between);
        string first = scene.Selection.CurrentPartObject!.Name, other = first == "magazine" ? "grip_left" : "magazine";
        scene.Selection.SelectPart(scene.NodesNamed(other).First().Object);
        game.Click(between);
        Assert.Equal(other, scene.Selection.CurrentPartObject.Name);
        Assert.Contains(Orbit.Hits, hit => hit.Accepted && hit.Object.Name == first);
    }

    [Fact]
    public void While_the_firearm_is_operated_things_that_work_come_first()
    {
        scene.Activity = SceneActivity.Operate;
        ModelNode trigger = scene.NodesNamed("trigger").First();
        Vector2 beside = EdgeOf("trigger", new(1, 0)) + new Vector2(6, 0);
        game.PointAt(beside);
        trigger.Tag = "trigger";
        Assert.Equal(trigger.Object, scene.Taps.PickPartAtPointer(resolve: true, direct: false, 0xFFFF));
        Assert.NotEqual(trigger.Object, scene.Taps.PickPartAtPointer(resolve: true, direct: true, 0xFFFF));
    }

    [Fact]
    public void A_part_that_is_held_is_looked_at_closely()
    {
        float distance = Orbit.Distance;
        Vector2 place = PlaceOf("grip_left");
        game.PointAt(place);
        game.Press();
        game.Wait(0.25f);
        game.TakePicture("view_long_press");
        game.Wait(1);
        Assert.True(Orbit.Distance < distance * 0.9f, "The camera stayed where it was");
        game.Release();
        Assert.Null(scene.Selection.CurrentPartObject);

        // Let go too early it was a click; the ring turns red, and the player is told what it is for.
        game.Wait(1);
        game.Press();
        game.Wait(0.25f);
        game.Release();
        game.TakePicture("view_long_press_cancelled");
        game.Wait(1);
        game.TakePicture("view_long_press_hint");
        Assert.NotNull(scene.Selection.CurrentPartObject);
        Assert.Equal(game.Gui.Translate("hint_long_press"), Assert.Single(game.Gui.Toasts).Text);
    }

    private static SceneObject? Hit(Vector2 place) =>
        Host.Physics.Cast(Eye.RayThrough(ToPixels(place)), out var hit) ? hit.Object : null;

    /// <summary>A place on the screen where the part is what one sees.</summary>
    private Vector2 PlaceOf(string part)
    {
        Bounds bounds = scene.NodesNamed(part).First().Renderer.Bounds;
        foreach (float x in (ReadOnlySpan<float>)[0, 0.3f, -0.3f, 0.6f, -0.6f, 0.9f, -0.9f])
            foreach (float y in (ReadOnlySpan<float>)[0, 0.3f, -0.3f, 0.6f, -0.6f, 0.9f, -0.9f])
                if (OnScreen(bounds.Centre + bounds.Extents * new Vector3(x, y, 0)) is var place && Hit(place)?.Name == part) return place;
        throw new InvalidOperationException($"Nothing is seen of the {part}.");
    }

    /// <summary>The last place of the part on the way.</summary>
    private Vector2 EdgeOf(string part, Vector2 way)
    {
        Vector2 place = PlaceOf(part);
        while (Hit(place + way)?.Name == part) place += way;
        return place;
    }
}
