/*
 * Compares the game's search for the part under a tap with Raylib testing the same rays against
 * all meshes. Run opens the pistol without a window, puts the pointer on the slide and times the
 * two in turns. RaysOfTap builds the rays from the pointer, the main camera and the last pick
 * radius; it is called within the peer's turn and so takes them as they stand then. Peer copies
 * the colliders of the live scene into Raylib's form before its clock starts.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Model;
using Raylib_cs;

namespace Lockwork.Bench;

/// <summary>A tap on the open pistol on a dense display: the game looks around it with 491 rays.</summary>
internal static class TapMeasure
{
    /// <summary>
    /// 491 is the centre plus the rings 1 to 12 with 6, 13, 19, 25, 31, 38, 44, 50, 57, 63, 69 and
    /// 75 rays. Changing Rings means adding up Rays again.
    /// </summary>
    private const int Rings = 12, Rays = 491;

    public static Measure Run()
    {
        using var host = new Host(new HostOptions { Window = false, Width = 2560, Height = 1440, ContentScale = 2, Settings = new SettingsStore() });
        BootScene.Start();
        host.Step(1 / 60f);
        ModelScene scene = Pistol.Open<ModelScene>();
        // A second and a half of frames goes by before the slide's place is read. It is read only
        // once, so the pointer stays there for all tries.
        for (int i = 0; i < 90; i++) host.Step(1 / 60f);
        Vector3 slide = Host.Scene.MainCamera!.WorldToScreen(scene.NodesNamed("slide").First().Renderer.Bounds.Centre);
        Host.Input.MovePointer(new(slide.X, slide.Y));
        // Gives the game a frame with the pointer in its new place before the first tap.
        host.Step(1 / 60f);

        return Measure.InTurns("tap on the pistol with 491 rays", 3, () => Measure.Time(10, 10, Tap), () => Peer(RaysOfTap()), 0.01);

        void Tap()
        {
            // A tap that finds no part would measure something else, so it ends the run.
            if (scene.Taps.PickPartAtPointer(resolve: true, direct: false, 0xFFFF) == null) throw new InvalidOperationException("Missed.");
        }
    }

    private static Engine.Physics.Ray[] RaysOfTap()
    {
        float radius = ViewerCamera.Instance!.Orbit.LastPickRadius;
        var rays = new List<Engine.Physics.Ray>();
        for (int ring = 0; ring <= Rings; ring++)
        {
            // About one ray for each unit of circumference, with the ring's number as its radius:
            // ring 3 gives 18.85, so 19 rays. Ring 0 would give none and is raised to one, the
            // centre.
            int count = Math.Max(1, Util.RoundHalfUp(MathF.Tau * ring));
            for (int i = 0; i < count; i++)
            {
                (float sin, float cos) = MathF.SinCos(i * MathF.Tau / count);
                // The offset grows evenly to the full radius at the last ring. It is computed in
                // floats from left to right, so ring / Rings is never a whole division.
                rays.Add(Host.Scene.MainCamera!.RayThrough(Host.Input.Pointer + new Vector2(sin, cos) * radius * ring / Rings));
            }
        }
        // Guards the comparison: with another number of rays the two sides would no longer do the
        // same work.
        return rays.Count == Rays ? [.. rays] : throw new InvalidOperationException($"{rays.Count} rays.");
    }

    /// <summary>It has no scene of its own to cast a ray into: each ray tries all meshes.</summary>
    private static unsafe double Peer(Engine.Physics.Ray[] rays)
    {
        // Raylib gets bare pointers into managed arrays, so these must not move until the last ray
        // is cast; the handles are freed only after the timing.
        var pinned = new List<GCHandle>();
        var meshes = new List<(Mesh Mesh, Matrix4x4 Pose)>();
        foreach (MeshCollider collider in Host.Scene.Objects.Where(o => o.ActiveInScene).Select(o => o.Get<MeshCollider>()).OfType<MeshCollider>())
        {
            Engine.Graphics.Mesh mesh = collider.Mesh!;
            var points = GCHandle.Alloc(mesh.Vertices.ToArray(), GCHandleType.Pinned);
            // Raylib's indices have 16 bits, so this needs meshes of at most 65,536 vertices.
            var triangles = GCHandle.Alloc(mesh.Triangles.ToArray().Select(i => (ushort)i).ToArray(), GCHandleType.Pinned);
            pinned.AddRange([points, triangles]);
            var theirs = new Mesh
            {
                VertexCount = mesh.VertexCount,
                TriangleCount = mesh.Triangles.Length / 3,
                Vertices = (float*)points.AddrOfPinnedObject(),
                Indices = (ushort*)triangles.AddrOfPinnedObject(),
            };
            // The peer's matrices are for column vectors.
            meshes.Add((theirs, Matrix4x4.Transpose(collider.Transform.LocalToWorld)));
        }

        // Only the casting is timed, not the copying and pinning above.
        double time = Measure.Time(1, 1, () =>
        {
            int hits = 0;
            foreach (Engine.Physics.Ray ray in rays)
            {
                // A ray may pass through several meshes and the nearest hit counts. Infinity stays
                // only when none was hit.
                float nearest = float.PositiveInfinity;
                foreach ((Mesh mesh, Matrix4x4 pose) in meshes)
                {
                    RayCollision hit = Raylib.GetRayCollisionMesh(new(ray.Origin, ray.Direction), mesh, pose);
                    if (hit.Hit) nearest = MathF.Min(nearest, hit.Distance);
                }
                if (float.IsFinite(nearest)) hits++;
            }
            if (hits == 0) throw new InvalidOperationException("Missed.");
        });
        foreach (GCHandle handle in pinned) handle.Free();
        return time;
    }
}
