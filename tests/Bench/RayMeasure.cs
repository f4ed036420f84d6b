/*
 * Compares the engine's ray cast against a mesh collider with Raylib's test of the same triangles.
 * Ours runs without a window and Peer needs none, since it only calls the collision function. Both
 * move and turn the ball before each cast and share Place, Aim and the ball's points, so they
 * answer the same questions.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;
using Raylib_cs;

namespace Lockwork.Bench;

/// <summary>One ray against a mesh that was just moved and turned.</summary>
internal static class RayMeasure
{
    private static readonly Vector3 Place = new(3, 2, 30);

    public static Measure Run() => Measure.InTurns("ray against 100,000 triangles", 3, Ours, Peer, 0.001);

    private static double Ours()
    {
        using var host = new Host(new HostOptions { Window = false, Settings = new SettingsStore() });
        var mesh = new Engine.Graphics.Mesh();
        mesh.SetVertices(Ball.Points);
        mesh.SetTriangles(Ball.Triangles);
        var ball = new SceneObject("ball");
        ball.Add<MeshCollider>().Mesh = mesh;
        int i = 0;
        return Measure.Time(20, 2000, () =>
        {
            ball.Transform.LocalPosition = Place;
            ball.Transform.LocalEulerAngles = new Vector3(0, i, 0);
            // Turn and aim use the same i, which only then goes up. Aim 12 adds -4 and 2 to Place
            // and points at -1, 4, 30. A miss throws, so a quick wrong answer can't pass for
            // speed.
            if (!Host.Physics.Cast(new Engine.Physics.Ray(Vector3.Zero, Aim(i++)), out _)) throw new InvalidOperationException("Missed.");
        });
    }

    private static unsafe double Peer()
    {
        // Indices shrink to 16 bits without a check, so the ball may have at most 65,536 points.
        ushort[] triangles = [.. Ball.Triangles.Select(i => (ushort)i)];
        // The mesh holds bare pointers, so both arrays stay pinned until the last cast is done.
        fixed (Vector3* points = Ball.Points)
        fixed (ushort* indices = triangles)
        {
            var mesh = new Mesh { VertexCount = Ball.Points.Length, TriangleCount = triangles.Length / 3, Vertices = (float*)points, Indices = indices };
            int i = 0;
            return Measure.Time(5, 5, () =>
            {
                // The peer's matrices are for column vectors.
                Matrix4x4 pose = Matrix4x4.Transpose(Matrix4x4.CreateRotationY(i * MathF.PI / 180) * Matrix4x4.CreateTranslation(Place));
                if (!Raylib.GetRayCollisionMesh(new Raylib_cs.Ray(Vector3.Zero, Aim(i++)), mesh, pose).Hit) throw new InvalidOperationException("Missed.");
            });
        }
    }

    /// <summary>Somewhere at the ball.</summary>
    private static Vector3 Aim(int i) => Vector3.Normalize(Place + new Vector3(i % 11 - 5, i % 7 - 3, 0));
}
