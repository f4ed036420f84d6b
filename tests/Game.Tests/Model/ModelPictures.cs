namespace Lockwork.Game.Tests.Model;

/// <summary>The ways in which parts of the open pistol are pointed out, for a person to look at.</summary>
public class ModelPictures
{
    [Fact]
    public void Parts_are_outlined_marked_seen_through_and_laid_out()
    {
        using var game = new TestGame();
        ModelScene scene = PistolView.Open(game, SceneActivity.Disassemble);
        scene.Looks.MarkPartOutline(Node("slide"), EdgeBits.Selected);
        scene.Looks.MarkPartOutline(Node("magazine"), EdgeBits.Pulsing);
        scene.Looks.MarkPartOutline(Node("grip_left"), EdgeBits.None);
        TakePicture("outlined");
        scene.Looks.OutlinedNodes.Clear();

        Node("slide").SetStateFlag(NodeFlags.Highlighted, true);
        TakePicture("highlighted");
        foreach (ModelNode node in scene.Nodes) node.SetSeeThrough(true);
        TakePicture("seen_through");
        foreach (ModelNode node in scene.Nodes) node.SetSeeThrough(false);
        Node("slide").SetStateFlag(NodeFlags.Highlighted, false);

        scene.ApplyAnimationFrame(scene.Moves.MaxPartOrder, null, null, AnimationTrack.Default);
        scene.Camera.FrameModel(0);
        TakePicture("laid_out");
        foreach (ModelPart part in scene.Parts) part.SetHighlightState(true);
        game.Wait(0.4f);
        TakePicture("places");
        Assert.Empty(game.Errors);

        ModelNode Node(string name) => scene.NodesNamed(name).First();

        void TakePicture(string name)
        {
            game.Step(2);
            game.TakePicture("model_" + name);
        }
    }
}
