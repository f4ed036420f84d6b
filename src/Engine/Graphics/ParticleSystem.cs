using System.Numerics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Graphics;

/// <summary>Small pictures that fly off from where the object is, fall and fade: chips, dust, sparks. All of them are one mesh.</summary>
public sealed class ParticleSystem : Component
{
    /// <summary>Seconds. Those that fly off together don't start from one point: one sees them in their first frame.</summary>
    private const float MostAhead = 0.05f;

    private static readonly Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    private readonly Mesh mesh = new("particles");
    private Particle[] particles = [];
    private Vector3[] vertices = [];
    private Color[] colors = [];
    private int alive;
    private bool isShown;

    /// <summary>So many fly off when the system is made.</summary>
    [SceneData] public int Burst { get; set; }

    /// <summary>No more than so many are there at a time.</summary>
    [SceneData] public int Most { get; set; } = 100;

    /// <summary>Units a second along the object's y axis.</summary>
    [SceneData] public float Speed { get; set; } = 1;

    /// <summary>Degrees by which each may leave that axis.</summary>
    [SceneData] public float Spread { get; set; } = 40;

    /// <summary>Units a second, each second, downwards.</summary>
    [SceneData] public float Gravity { get; set; } = 9.8f;

    /// <summary>Seconds.</summary>
    [SceneData] public float Life { get; set; } = 0.4f;

    [SceneData] public float Size { get; set; } = 0.02f;
    [SceneData] public float EndSize { get; set; } = 0.02f;
    [SceneData] public Color Color { get; set; } = Color.White;
    [SceneData] public Color EndColor { get; set; } = Color.Clear;
    [SceneData] public Material? Material { get; set; }

    /// <summary>What flies in this moment.</summary>
    public int Count => alive;

    public void Emit(int count)
    {
        if (particles.Length != Most) Array.Resize(ref particles, Most);
        for (int i = 0; i < count && alive < Most; i++)
        {
            float lean = Random.Shared.NextSingle() * Spread * MathF.PI / 180, around = Random.Shared.NextSingle() * MathF.Tau;
            var way = new Vector3(MathF.Sin(lean) * MathF.Cos(around), MathF.Cos(lean), MathF.Sin(lean) * MathF.Sin(around));
            Vector3 velocity = Transform.DirectionToWorld(way) * Speed * (0.4f + 0.6f * Random.Shared.NextSingle());
            particles[alive++] = new Particle
            {
                Place = Transform.Position + velocity * (MostAhead * Random.Shared.NextSingle()),
                Velocity = velocity,
                Turn = around,
            };
        }
    }

    protected internal override void OnCreated()
    {
        Emit(Burst);
        // Its own steps begin with the next frame.
        Show();
    }

    protected internal override void OnFrame()
    {
        if (alive == 0 && !isShown) return;
        float time = Host.Clock.FrameTime;
        for (int i = alive - 1; i >= 0; i--)
        {
            ref Particle particle = ref particles[i];
            if ((particle.Age += time) >= Life)
            {
                particle = particles[--alive];
                continue;
            }
            particle.Velocity.Y -= Gravity * time;
            particle.Place += particle.Velocity * time;
        }
        Show();
    }

    protected internal override void OnDestroyed() => mesh.Dispose();

    private void Show()
    {
        isShown = alive > 0;
        if (!isShown || Material == null || Viewer() is not { } viewer) return;
        Fill(viewer);
        Host.Graphics.Submit(mesh, Matrix4x4.Identity, Material, Object.Layer);
    }

    /// <summary>The first camera that draws them to the screen.</summary>
    private Camera? Viewer()
    {
        IReadOnlyList<Camera> cameras = Object.Scene.Cameras;
        for (int i = 0; i < cameras.Count; i++)
            if (cameras[i] is { ActiveInScene: true, Target: null } camera && (camera.Layers >> Object.Layer & 1) != 0) return camera;
        return null;
    }

    /// <summary>Turned to the viewer. The mesh always has room for all, so that nothing is allocated.</summary>
    private void Fill(Camera viewer)
    {
        if (vertices.Length != Most * 4) MakeRoom();
        Vector3 right = viewer.Transform.Right, up = viewer.Transform.Up;
        for (int i = 0; i < Most; i++)
        {
            if (i >= alive)
            {
                vertices.AsSpan(i * 4, 4).Fill(particles[0].Place);
                continue;
            }
            ref Particle particle = ref particles[i];
            float age = particle.Age / Life, half = (Size + (EndSize - Size) * age) / 2;
            (float sin, float cos) = MathF.SinCos(particle.Turn + particle.Age * 6);
            Vector3 along = (right * cos + up * sin) * half, across = (up * cos - right * sin) * half;
            vertices[i * 4] = particle.Place - along - across;
            vertices[i * 4 + 1] = particle.Place - along + across;
            vertices[i * 4 + 2] = particle.Place + along + across;
            vertices[i * 4 + 3] = particle.Place + along - across;
            colors.AsSpan(i * 4, 4).Fill(Color.Lerp(Color, EndColor, age));
        }
        mesh.SetVertices(vertices);
        mesh.SetColors(colors);
    }

    private void MakeRoom()
    {
        vertices = new Vector3[Most * 4];
        colors = new Color[Most * 4];
        var uv = new Vector2[Most * 4];
        var triangles = new int[Most * 6];
        for (int i = 0; i < Most; i++)
        {
            corners.CopyTo(uv, i * 4);
            ReadOnlySpan<int> own = [i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3];
            own.CopyTo(triangles.AsSpan(i * 6));
        }
        mesh.SetVertices(vertices);
        mesh.SetUv(uv);
        mesh.SetColors(colors);
        mesh.SetTriangles(triangles);
    }

    private struct Particle
    {
        public Vector3 Place, Velocity;
        public float Age, Turn;
    }
}
