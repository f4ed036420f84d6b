/*
 * Keeps a pool of cubes that taps reuse: Show takes the next one for each ray, making one only
 * when the pool is used up, and End closes the tap.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

/// <summary>Small cubes where the rays of the last tap went, for who tunes the picking.</summary>
internal sealed class PickMarkers
{
    private static readonly Color good = new(0, 1, 0, 0.5f), other = new(1, 1, 1, 0.25f);

    private readonly List<MeshRenderer> markers = [];
    private int used;

    public void Show(Vector3 point, bool accepted)
    {
        if (used == markers.Count) markers.Add(Make());
        MeshRenderer marker = markers[used++];
        marker.Object.Active = true;
        marker.Transform.Position = point;
        marker.MainMaterial!.Color = accepted ? good : other;
    }

    /// <summary>After the last ray: what isn't needed goes.</summary>
    public void End()
    {
        // After a tap of 12 rays, one of 9 hides markers 9 to 11 here.
        for (int i = used; i < markers.Count; i++) markers[i].Object.Active = false;
        // Reset before the return below, so that the next tap starts again with the first marker
        // whether or not the pool is kept.
        used = 0;
        if (SettingsModule.ShowsPickMarkers) return;
        foreach (MeshRenderer marker in markers) marker.Object.Destroy();
        markers.Clear();
    }

    private static MeshRenderer Make()
    {
        var marker = new SceneObject("pick marker");
        marker.Transform.LocalScale = new(0.1f);
        var renderer = marker.Add<MeshRenderer>();
        renderer.Mesh = Mesh.Cube;
        renderer.SharedMaterials = [Material.Create(ModelShaders.Marker)!];
        return renderer;
    }
}
