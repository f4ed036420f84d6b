using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Model;

/// <summary>Opens a firearm in the 3D view: on its floor, with its shadow, before the camera.</summary>
internal static class PistolView
{
    /// <param name="controls">False: nothing lies over the view.</param>
    public static ModelScene Open(TestGame game, SceneActivity activity = SceneActivity.Operate, string firearm = ModelNames.ServicePistol, bool controls = false)
    {
        ModelScene scene = Pistol.Open<ModelScene>(firearm: firearm, activity: activity);
        game.Wait(1);
        // Some have something to show first.
        game.WaitUntil(() => !scene.HasViewFlag(ViewFlags.Blocked));
        if (!controls) game.Gui.ClearAllControls();
        game.Step(3);
        return scene;
    }

    /// <summary>Where the model is on the screen, with all of it that shows.</summary>
    public static Rect PlaceOf(ModelScene scene) =>
        PlaceOf([.. scene.Nodes.Where(node => node.Renderer.Enabled && node.IsVisible() && !node.HasStateFlag(NodeFlags.Untouchable))]);

    /// <summary>The same for single parts.</summary>
    public static Rect PlaceOf(params ReadOnlySpan<ModelNode> nodes)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ModelNode node in nodes)
        {
            if (node.Renderer.Mesh is not { Bounds: var box }) continue;
            for (int corner = 0; corner < 8; corner++)
            {
                Vector3 side = new((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
                Vector3 pixel = Host.Scene.MainCamera!.WorldToScreen(node.Object.Transform.PointToWorld(box.Centre + box.Extents * side));
                Vector2 place = ScreenRenderer.ScreenToGui(pixel.X, pixel.Y);
                (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
            }
        }
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }
}
