/*
 * Plays each firearm to the end on a workbench, in each of three activities, by choosing a free
 * part at random, striking space and waiting until it arrives. The number of attached parts is
 * checked before each move and after the last one. The random seed is the length of the name, so a
 * failing order comes again.
 */
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Scene;

namespace Lockwork.Game.Tests.Content;

/// <summary>Every firearm on a player's bench.</summary>
public class FirearmPlayTests
{
    public static TheoryData<string, SceneActivity> Benches => new(
        from firearm in ShippedModel.Names
        from activity in (SceneActivity[])[SceneActivity.Disassemble, SceneActivity.Assemble, SceneActivity.StripAndAssemble]
        select (firearm, activity));

    /// <summary>Whatever is free may come next: in the end nothing is left on, or nothing off, and each part is where it belongs.</summary>
    [Theory, MemberData(nameof(Benches))]
    public void Its_parts_move_in_any_order(string firearm, SceneActivity activity)
    {
        var random = new Random(firearm.Length);
        using var bench = new Workbench(activity, firearm: firearm);
        ModelScene scene = bench.Scene;
        int total = scene.Run.PartTotal.Get();
        if (activity != SceneActivity.StripAndAssemble) Assert.InRange(total, 8, 45);
        bool off = scene.Moves.IsDisassemblyDirection();
        var order = new List<string>();
        for (int moved = 0; moved < total; moved++)
        {
            // With 10 parts in all and 3 moved, 7 must be on when taking apart and 3 when
            // assembling.
            Assert.Equal(off ? total - moved : moved, bench.Attached);
            // Asked anew for each move, since a move can free or block others.
            ModelPart[] free = [.. scene.Parts.Where(part => part.HasFrameRange && ModelPart.CanDetach(part.Object))];
            Assert.True(free.Length > 0, $"Nothing can move, with {bench.Attached} parts on");
            ModelPart part = free[random.Next(free.Length)];
            Assert.DoesNotContain('_', part.DisplayName);
            order.Add(part.NodeName);
            scene.Selection.SelectPart(part.Object);
            bench.Game.Step();
            bench.Game.Strike(Key.Space);
            for (int i = 0; scene.Moves.MovingParts.Count > 0; i++)
            {
                bench.Game.StepBy(0.25f);
                // Sixty steps of a quarter second give a part 15 seconds to arrive.
                Assert.True(i < 60, $"{part.Object.Name} never arrives");
            }
            // Places are checked after each eighth move and after the last, with the order so far
            // to tell what led there.
            if (moved % 8 == 7 || moved == total - 1) bench.CheckPlaces(order);
        }
        Assert.Equal(off ? 0 : total, bench.Attached);
    }
}
