using System.Numerics;
using Lockwork.Game.Foundation;
using Lockwork.Game.Model;
using Lockwork.Game.Scene;

namespace Lockwork.Game.Tests.Model;

/// <summary>The open pistol, for a person to look at.</summary>
public class ModelPictures
{
    [Fact]
    public void Parts_are_outlined_marked_seen_through_and_laid_out()
    {
        using var game = new TestGame();
        ModelScene scene = PistolView.Open(game, SceneActivity.Disassemble);
        OrbitCamera camera = ViewerCamera.Instance!.Orbit;
        game.TakePicture("model_whole");

        scene.MarkPartOutline(Node("slide"), EdgeBits.Selected);
        scene.MarkPartOutline(Node("magazine"), EdgeBits.Pulsing);
        scene.MarkPartOutline(Node("grip_left"), EdgeBits.None);
        game.Step();
        game.TakePicture("model_outlined");
        scene.OutlinedNodes.Clear();

        Node("slide").SetStateFlag(NodeFlags.Highlighted, true);
        game.Step();
        game.TakePicture("model_highlighted");

        foreach (ModelNode node in scene.Nodes) node.SetSeeThrough(true);
        game.Step();
        game.TakePicture("model_seen_through");
        foreach (ModelNode node in scene.Nodes) node.SetSeeThrough(false);
        Node("slide").SetStateFlag(NodeFlags.Highlighted, false);

        scene.ApplyAnimationFrame(scene.MaxPartOrder, null, null, AnimationTrack.Default);
        camera.MoveTo(new Vector3(0, -2, 0), 60, duration: 0, new Vector2(-80, 20));
        game.Step();
        game.TakePicture("model_laid_out");

        foreach (ModelPart part in scene.Parts) part.SetHighlightState(true);
        game.Wait(0.4f);
        game.TakePicture("model_places");
        Assert.Empty(game.Errors);

        ModelNode Node(string name) => scene.NodesNamed(name).First();
    }
}
