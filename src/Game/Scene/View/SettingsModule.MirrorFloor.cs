/*
 * Makes, shows, hides and dresses the floor that mirrors the model. UpdateMirrorFloor is the way
 * in: it makes the floor when first needed, keeps it on the ViewerCamera, and from then on
 * switches it on or off and has its texture follow the background. The mesh is one unit wide, so
 * size and position are left to the transform, which the caller sets.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

// The smooth floor under the model.
public sealed partial class SettingsModule
{
    private const string MirrorFloorName = "mirror floor";

    /// <summary>The mirroring floor under the model; null without one.</summary>
    public static SceneObject? UpdateMirrorFloor(bool on)
    {
        SceneObject? floor = ViewerCamera.Instance?.MirrorFloor;
        // While the live camera plays, the floor is handed back as it stands, shown or hidden.
        if (CameraBackdrop.IsLiveCameraPlaying) return floor;
        // The pattern also fails when no model scene exists, so the floor is hidden then too.
        if (!on || ModelScene.Instance is not { Activity: not SceneActivity.Compare })
        {
            floor?.Active = false;
            return floor;
        }
        if (!FloorShown || !FloorReflects || ViewerCamera.Instance is not { } view) return floor;
        floor ??= view.MirrorFloor = MakeMirrorFloor();
        floor.Get<MirrorReflection>()!.TextureSize = BackgroundColorChoice.GetInt() != 0 ? 2048 : 1024;
        LayFloor(floor);
        floor.Active = true;
        return floor;
    }

    /// <summary>Backgrounds have floors that suit them.</summary>
    private static void LayFloor(SceneObject floor)
    {
        Material material = floor.Get<MeshRenderer>()!.SharedMaterials[0];
        string name = FloorName();
        // The name given to the texture below tells what is laid already, so a texture is loaded,
        // and the old one disposed, only when the name changes.
        if (material.MainTexture?.Name == name) return;
        material.MainTexture?.Dispose();
        material.MainTexture = Host.Resources.Texture(AssetNames.FloorPrefix + name, mipmaps: true);
        material.MainTexture?.Repeat = true;
        material.MainTexture?.Name = name;
    }

    private static string FloorName() => BackgroundMode.GetInt() switch
    {
        1 or 2 or 3 or Blue or Grey => "dark",
        4 or 5 => "warm",
        _ => "light",
    };

    private static SceneObject MakeMirrorFloor()
    {
        var floor = new SceneObject(MirrorFloorName) { Layer = ModelLayers.Untouched };
        var surface = floor.Add<MeshRenderer>();
        surface.Mesh = new Mesh { Name = MirrorFloorName };
        surface.Mesh.SetVertices([new(-0.5f, 0, -0.5f), new(-0.5f, 0, 0.5f), new(0.5f, 0, 0.5f), new(0.5f, 0, -0.5f)]);
        surface.Mesh.SetUv([new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
        surface.Mesh.SetNormals([Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY]);
        surface.Mesh.SetTriangles([0, 1, 2, 0, 2, 3]);
        surface.SharedMaterials = [Material.Create(ModelShaders.FloorMirror)!];
        floor.Add<MirrorReflection>();
        return floor;
    }
}
