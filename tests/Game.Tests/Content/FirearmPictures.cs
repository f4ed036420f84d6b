/*
 * Opens a firearm in the disassembly view, turns the camera around it and takes named pictures,
 * then two seen through and one with the parts laid out. People judge the pictures; the test
 * itself fails only if something throws or the game has gathered errors. The steps build on one
 * another, as camera, see-through state and frame stay as the last one left them.
 */
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Content;

/// <summary>Each firearm from all sides, laid out and seen through, for a person to look at.</summary>
public class FirearmPictures
{
    public static TheoryData<string> Firearms => FirearmModelTests.Firearms;

    [Theory, MemberData(nameof(Firearms))]
    public void It_can_be_looked_at_from_all_sides(string firearm)
    {
        using var game = new TestGame();
        ModelScene scene = PistolView.Open(game, SceneActivity.Disassemble, firearm);
        OrbitCamera orbit = ViewerCamera.Instance!.Orbit;
        TakePicture("start");
        foreach ((string side, float yaw, float pitch) in (ReadOnlySpan<(string, float, float)>)
            [("left", -90, 0), ("right", 110, 20), ("front", -160, 12), ("above", -71, 70), ("below", -100, -25)])
        {
            orbit.SetAngles(yaw, pitch, orbit.Distance);
            TakePicture(side);
        }

        // Both x-ray pictures are taken from the same angle, so they can be compared.
        orbit.SetAngles(-71, 20, orbit.Distance);
        foreach (ModelNode node in scene.Nodes) node.SetSeeThrough(node.HasStateFlag(NodeFlags.XrayLayer1));
        TakePicture("xray1");
        foreach (ModelNode node in scene.Nodes) node.SetSeeThrough(node.HasStateFlag(NodeFlags.XrayLayer1 | NodeFlags.XrayLayer2));
        TakePicture("xray2");
        // Undone here, or the laid out parts would still be seen through.
        foreach (ModelNode node in scene.Nodes) node.SetSeeThrough(false);

        scene.ApplyAnimationFrame(scene.Moves.MaxPartOrder, null, null, AnimationTrack.Default);
        scene.Camera.FrameModel(0);
        TakePicture("laid_out");
        Assert.Empty(game.Errors);

        void TakePicture(string name)
        {
            game.Step(2);
            game.TakePicture($"{firearm}_{name}");
        }
    }
}
