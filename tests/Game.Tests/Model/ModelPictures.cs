using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using Lockwork.Game.Foundation;
using Lockwork.Game.Gui;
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
        game.Gui.ClearAllControls();
        ModelScene scene = Pistol.Open();
        game.Step();
        scene.CurrentScreen = SceneScreen.TakeApartView;
        scene.ResetModel();
        Camera camera = Host.Scene.MainCamera!;
        camera.Object.Add(new Ink(scene));
        LookFrom(camera, new Vector3(0, 1, 0), -71, 31, 33);
        game.Step();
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
        LookFrom(camera, new Vector3(0, -2, 0), -80, 20, 60);
        game.Step();
        game.TakePicture("model_laid_out");

        foreach (ModelPart part in scene.Parts) part.SetHighlightState(true);
        game.Wait(0.4f);
        game.TakePicture("model_places");
        Assert.Empty(game.Errors);

        ModelNode Node(string name) => scene.NodesNamed(name).First();
    }

    private static void LookFrom(Camera camera, Vector3 target, float yaw, float pitch, float distance)
    {
        (float y, float p) = (float.DegreesToRadians(yaw), float.DegreesToRadians(pitch));
        Vector3 forward = new(MathF.Cos(y) * MathF.Cos(p), -MathF.Sin(p), -MathF.Sin(y) * MathF.Cos(p));
        camera.Transform.Position = target - forward * distance;
        camera.Transform.LookAt(target);
        camera.FieldOfView = 40;
    }

    private sealed class Ink(ModelScene scene) : Component
    {
        protected override void OnAfterRender(Camera camera) => scene.DrawPartOutlines();
    }
}
