/*
 * Takes close pictures of a firearm from views given in the environment variable VIEWS, and runs
 * only when asked for explicitly. Each view may first set a frame of the animation and see-through
 * layers, then moves the camera and takes a numbered picture.
 */
using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Model;
using Lockwork.Game.Tests.Scene;

namespace Lockwork.Game.Tests.Content;

/// <summary>From near, and its lockwork while it fires slowly.</summary>
public class NearPictures
{
    public static TheoryData<string> Firearms => FirearmModelTests.Firearms;

    [Theory(Explicit = true), MemberData(nameof(Firearms))]
    public void From_near(string firearm)
    {
        using var game = new TestGame(1600, 900);
        ModelScene scene = PistolView.Open(game, SceneActivity.Disassemble, firearm);
        OrbitCamera orbit = ViewerCamera.Instance!.Orbit;
        // Views are parted by semicolons; without the variable there are none and no picture is
        // taken.
        string[] views = (Environment.GetEnvironmentVariable("VIEWS") ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < views.Length; i++)
        {
            // x,y,yaw,pitch,distance[,frame[,x-ray layers]]
            float[] n = [.. views[i].Split(',').Select(word => float.Parse(word, System.Globalization.CultureInfo.InvariantCulture))];
            // A view of five numbers keeps the frame and layers of the view before. With six the
            // frame is set and all nodes turn solid again; a seventh above 1 asks for both layers,
            // else for the first.
            if (n.Length > 5)
            {
                scene.ApplyAnimationFrame(n[5], null, null, AnimationTrack.Default);
                foreach (ModelNode node in scene.Nodes) node.SetSeeThrough(n.Length > 6 && node.HasStateFlag(n[6] > 1 ? NodeFlags.XrayLayer1 | NodeFlags.XrayLayer2 : NodeFlags.XrayLayer1));
            }
            game.Step(2);
            // The point looked at is counted from the scene's object, with x mirrored: 2 becomes
            // -2.
            orbit.MoveTo(new Vector3(-n[0], n[1], 0) + scene.Object.Transform.Position, n[4], 0, new Vector2(n[2], n[3]));
            game.Step(2);
            game.TakePicture($"near_{firearm}_{i}");
        }
    }
}
