/*
 * Plays the animation frame by frame to measure which rendered parts change size in the world, and
 * holds scaledNodes against the result. BuildColliders runs the audit after the list is read and
 * before colliders are made, so the measured parts steer the choice between mesh and box. In
 * developer mode their paths also go to the server.
 */
using System.Numerics;

namespace Lockwork.Game.Scene;

// For developers: compares the list of stretched parts with what the animation really does.
public partial class ModelScene
{
    private const uint AuditColor = 0xFFFF00FF, RightColor = 0xFF00AA00, MissingColor = 0xFF0000FF, NeedlessColor = 0xFF0080FF;

    private void AuditScaledNodes()
    {
        DevConsole.Log("Looking for stretched parts", 0, AuditColor);
        double start = Util.UnixTimeNow();
        List<SceneObject> stretched = FindStretchedNodes();
        List<SceneObject> listed = scaledNodes ?? [];
        DevConsole.LogPlain($"{Animations.FrameCount} frames, {Renderers.Length} nodes, {stretched.Count} stretched");
        foreach (SceneObject thing in stretched.Union(listed))
        {
            (string problem, uint color) = !listed.Contains(thing) ? ("is missing in the list", MissingColor)
                : !stretched.Contains(thing) ? ("needn't be in the list", NeedlessColor)
                : ("is in the list", RightColor);
            DevConsole.Log($"{thing.Name} {problem}", 0, color);
        }
        // From here on UsesBoxCollider goes by what was measured, even where the list said
        // otherwise.
        scaledNodes = stretched;
        Util.LogElapsed("Milliseconds: ", start);
        if (AppController.Instance is not { } controller || !controller.IsDeveloperMode()) return;
        controller.Server.PostServerRequest(ServerRequestKind.ModelPaths, (Keys.Model, ModelKey), ("paths", string.Join('\n', stretched.Select(PathOf))));
    }

    /// <summary>Those whose size in the world changes in any frame.</summary>
    internal List<SceneObject> FindStretchedNodes()
    {
        float shown = BaseFrame;
        // The pose shown now is the yardstick, so sizes are read before the first sample. The
        // limit below is squared: 1e-10 means a change of 0.00001.
        Vector3[] sizes = [.. Renderers.Select(renderer => renderer.Transform.WorldScale)];
        var found = new List<SceneObject>();
        for (int frame = 0; frame < Animations.FrameCount; frame++)
        {
            Moves.SamplePartTrack(frame, null);
            for (int i = 0; i < Renderers.Length; i++)
                if (Vector3.DistanceSquared(Renderers[i].Transform.WorldScale, sizes[i]) >= 1e-10f && !found.Contains(Renderers[i].Object))
                    found.Add(Renderers[i].Object);
        }
        // Sampling poses the real nodes; without this AddCollider would read LocalScale from the
        // last frame.
        Moves.SamplePartTrack(shown, null);
        return found;
    }

    private string PathOf(SceneObject thing)
    {
        string name = Util.FirstWord(thing.Name);
        // The model's root is left out: "spring" below "slide" gives "slide|spring".
        return thing.Parent == null || thing.Parent == Object ? name : $"{PathOf(thing.Parent)}|{name}";
    }
}
