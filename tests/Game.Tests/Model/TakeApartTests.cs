using System.Numerics;

namespace Lockwork.Game.Tests.Model;

public class TakeApartTests
{
    [Theory]
    [InlineData(SceneActivity.Disassemble, "")]
    [InlineData(SceneActivity.StripAndAssemble, "f")]
    [InlineData(SceneActivity.TimedStripAndAssemble, "fs")]
    public void The_pistol_comes_apart_and_goes_together_in_every_order_that_its_blockers_allow(SceneActivity activity, string letters)
    {
        using var game = new TestGame();
        // The spring has two rows: that makes it one part with two ids, not two.
        ModelScene scene = Pistol.Open([.. Pistol.Rows, Pistol.Rows[3]]);
        game.Step();
        int parts = Pistol.CountParts(letters);
        Assert.Empty(game.Errors);
        Assert.True(scene.IsSetUp);
        scene.Activity = activity;
        scene.Moves.ResetModel();
        Vector3[] whole = Places(scene);
        var random = new Random(5);
        for (int round = 0; round < 100; round++)
        {
            scene.Moves.SetMovedBits(false);
            scene.CurrentScreen = SceneScreen.TakeApartView;
            int attached = scene.Parts.Count(part => part.IsFixedSubpart());
            Assert.Equal(parts, attached);
            while (Choose(scene, random) is { } part) attached -= TakeOff(scene, part);
            Assert.Equal(0, attached);

            scene.CurrentScreen = SceneScreen.AssembleView;
            while (Choose(scene, random) is { } part) attached += PutOn(scene, part);
            Assert.Equal(parts, attached);
            Assert.All(Places(scene).Zip(whole), pair => Assert.Equal(0, Vector3.Distance(pair.First, pair.Second), 0.001f));
        }
    }

    private static ModelPart? Choose(ModelScene scene, Random random)
    {
        ModelPart[] free = [.. scene.Parts.Where(part => ModelPart.CanDetach(part.Object))];
        return free.Length == 0 ? null : free[random.Next(free.Length)];
    }

    private static int TakeOff(ModelScene scene, ModelPart part)
    {
        part.MarkMoved(++scene.Moves.MoveCount);
        scene.Moves.SamplePartTrack(part.EndFrame, part, "part");
        return scene.Moves.MarkChildrenTaken(part.Object);
    }

    private static int PutOn(ModelScene scene, ModelPart part)
    {
        part.Flags &= ~PartFlags.Moved;
        scene.Moves.MoveCount++;
        scene.Moves.SamplePartTrack(part.StartFrame, part, "part");
        return part.CountWeight;
    }

    private static Vector3[] Places(ModelScene scene) => [.. scene.Nodes.Select(node => node.Transform.Position)];
}
