/*
 * Strips and rebuilds each shipped firearm with simulated clicks, and checks that parts which are
 * free to move can also be reached by a tap. The tests open a Workbench for one activity, find a
 * point on the screen for a part, click there, and wait until nothing is moving before they go on.
 * Tap turns the camera and wants the part in plain sight, while MiddleOf leaves the camera alone
 * and measures only against the part's own collider.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Content;

namespace Lockwork.Game.Tests.Scene;

/// <summary>Every firearm comes apart and together again under a hand that only taps, without hints and in any order that its parts allow.</summary>
public class ReachTests
{
    public static TheoryData<string> Firearms => [.. ShippedModel.Names];

    [Theory, MemberData(nameof(Firearms))]
    public void Every_part_can_be_tapped_when_it_can_move(string firearm)
    {
        // Seeded from the length of the name, so a failing order comes back when the test is run
        // again.
        var random = new Random(firearm.Length);
        using var bench = new Workbench(SceneActivity.SpeedDrill, firearm: firearm);
        ModelScene scene = bench.Scene;
        var order = new List<string>();
        foreach (bool off in (bool[])[true, false])
        {
            // Stripping ends at 0 attached parts and assembly at the full count, so one loop
            // serves both directions.
            while (bench.Attached != (off ? 0 : scene.Run.PartTotal.Get()))
            {
                // Taken before the tap, because the distance check below needs the place that the
                // part started from.
                Dictionary<ModelPart, Vector3> places = scene.Parts.ToDictionary(part => part, part => part.Transform.Position);
                // Each part gets one random key to sort by, which shuffles the parts that are free
                // at this moment.
                ModelPart[] free = [.. scene.Parts.Where(part => ModelPart.CanDetach(part.Object)).OrderBy(_ => random.Next())];
                Assert.True(free.Length > 0, $"Nothing can move any more after {string.Join(", ", order)}");
                // The search is lazy: it taps one part after another and stops at the first that
                // moves. A part that can't be reached yet is passed over, and the test fails only
                // when none can.
                ModelPart? moved = free.FirstOrDefault(part => Tap(bench, part));
                Assert.True(moved != null, $"None of {string.Join(", ", free.Select(part => part.NodeName))} can be tapped after {string.Join(", ", order)}");
                order.Add(moved.NodeName);
                bench.Game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
                Assert.True(off == moved.IsMoved && Vector3.Distance(places[moved], moved.Transform.Position) > 1, $"{moved.NodeName} stays where it was after {string.Join(", ", order)}");
            }
            bench.Game.WaitUntil(() => scene.CurrentScreen is SceneScreen.ActivityFinished or SceneScreen.Results);
            if (off) bench.Press("put_together");
        }
        // Counted over both passes, so a tap that was taken for a blocked part at any point shows
        // up here.
        Assert.Equal(0, scene.Run.BlockedPartTaps.Get());
    }

    /// <summary>Also through the steel and the wood before it.</summary>
    [Theory, MemberData(nameof(Firearms))]
    public void A_tap_on_what_is_marked_green_takes_it_off(string firearm)
    {
        using var bench = new Workbench(SceneActivity.Disassemble, firearm: firearm);
        bench.Scene.SetViewFlag(ViewFlags.GuidesOn, true);
        // The only hint of the run. Later rounds just read the current part again, so the
        // selection has to move on by itself once a part is off.
        bench.Scene.Selection.GiveHint();
        while (bench.Attached > 0)
        {
            bench.Game.Wait(0.6f);
            ModelPart part = bench.Scene.Selection.GetCurrentPart()!;
            bench.Game.Click(MiddleOf(part));
            Assert.True(bench.Scene.Moves.MovingParts.Contains(part), $"{part.NodeName} stays on, and {bench.Scene.Selection.CurrentPartObject?.Name} is chosen");
            bench.Game.WaitUntil(() => bench.Scene.Moves.MovingParts.Count == 0);
        }
    }

    /// <summary>A drill takes off a few parts, with all that they carry.</summary>
    [Theory, MemberData(nameof(Firearms))]
    public void A_tap_means_something_that_comes_off_in_this_activity_or_what_carries_it_all(string firearm)
    {
        using var bench = new Workbench(SceneActivity.StripAndAssemble, firearm: firearm);
        foreach (bool off in (bool[])[false, true])
        {
            // The first pass looks at the complete model, the second at the one with its parts
            // moved.
            if (off) bench.MoveAll();
            foreach (ModelPart piece in bench.Scene.Parts)
            {
                var meant = ModelPart.ResolvePickTarget(piece.Object)!.Get<ModelPart>()!;
                Assert.True((meant.Flags2 & PartFlags2.FieldStrip) != 0 || !meant.HasRenderedParent(), $"A tap on {piece.NodeName} means {meant.NodeName}");
            }
        }
    }

    /// <summary>Where a ray meets the part, nearest to the middle of its box.</summary>
    private static Vector2 MiddleOf(ModelPart part)
    {
        Camera eye = Host.Scene.MainCamera!;
        Bounds bounds = part.Renderer.Bounds;
        Vector2 middle = See(Vector3.Zero);
        // The three digits of i pick a point in a 10 by 10 by 10 grid inside the box, from -0.9 to
        // 0.9 of its extents: 274 gives -0.1, 0.5 and -0.5. If no ray meets the collider, MinBy
        // throws on the empty sequence and the test fails.
        Vector2 pixel = Enumerable.Range(0, 1000).Select(i => See(new(i % 10 / 5f - 0.9f, i / 10 % 10 / 5f - 0.9f, i / 100 / 5f - 0.9f)))
            .Where(place => part.Object.Get<Collider>()!.Hit(eye.RayThrough(place), float.PositiveInfinity, out _)).MinBy(place => Vector2.Distance(place, middle));
        return ScreenRenderer.ScreenToGui(pixel.X, pixel.Y);

        Vector2 See(Vector3 corner)
        {
            Vector3 pixel = eye.WorldToScreen(bounds.Centre + bounds.Extents * corner);
            return new(pixel.X, pixel.Y);
        }
    }

    /// <summary>Turns the model until something of the part shows, and taps there. False when it can't be seen from anywhere.</summary>
    private static bool Tap(Workbench bench, ModelPart part)
    {
        OrbitCamera orbit = ViewerCamera.Instance!.Orbit;
        Camera eye = Host.Scene.MainCamera!;
        var box = new BoundsBox();
        ModelScene.AccumulateNodeBounds(part.Object, box);
        Bounds bounds = new((box.Min + box.Max) / 2, box.Size / 2);
        // Five pitches with nine yaws each, from 70 to 390 degrees, make up to 45 views.
        foreach (int pitch in (int[])[15, -30, 60, -85, 85])
            for (int yaw = 70; yaw < 430; yaw += 40)
            {
                // A box whose size has length 10 is seen from 25 away, and one of length 4 from
                // 12, since 2.5 times 4 falls below the minimum.
                orbit.MoveTo(bounds.Centre, MathF.Max(12, bounds.Size.Length() * 2.5f), 0, new Vector2(yaw, pitch));
                bench.Game.Step();
                for (int i = 0; i < 300; i++)
                {
                    // The last division is between whole numbers, so depth takes just the values
                    // -1, 0 and 1, with 100 points on each layer.
                    Vector3 pixel = eye.WorldToScreen(bounds.Centre + bounds.Extents * new Vector3(i % 10 / 5f - 0.9f, i / 10 % 10 / 5f - 0.9f, i / 100 - 1));
                    Vector2 place = ScreenRenderer.ScreenToGui(pixel.X, pixel.Y);
                    // The first thing that the ray hits must resolve to this very part, and no
                    // control may lie over the point, or the click would go elsewhere.
                    if (!Host.Physics.Cast(eye.RayThrough(new(pixel.X, pixel.Y)), out var hit) || ModelPart.ResolvePickTarget(hit.Object) != part.Object
                        || bench.Gui.IsPointOverGui(place.X, place.Y)) continue;
                    bench.Game.Click(place);
                    // A click that sets nothing in motion doesn't end the search; the next point
                    // is tried.
                    if (bench.Scene.Moves.MovingParts.Contains(part)) return true;
                }
            }
        return false;
    }
}
