using System.Numerics;

namespace Lockwork.Game.Scene;

// The floor that mirrors the model.
public partial class SceneLooks
{
    /// <summary>It reaches further than the grid: its edge fades out.</summary>
    private const float FloorScale = 1.6f;

    /// <summary>Call it when the model or the floor has changed.</summary>
    public void PlaceMirrorFloor()
    {
        if (scene.Camera.ModelBounds == null || SettingsModule.UpdateMirrorFloor(SettingsModule.FloorShown && SettingsModule.FloorReflects) is not { } floor) return;
        scene.Camera.GetFloorPlacement(out float size, out Vector3 centre);
        floor.Transform.LocalScale = new(size * FloorScale, 1, size * FloorScale);
        floor.Transform.Position = centre;
    }
}
