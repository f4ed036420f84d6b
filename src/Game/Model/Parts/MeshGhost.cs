using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

/// <summary>The look of a part that flies off, spinning and falling, without a thing of its own in the scene: an empty case.</summary>
public sealed class MeshGhost
{
    /// <summary>The flight is reckoned in steps of so many seconds.</summary>
    private const float FlightStep = 0.1f;

    private readonly MeshRenderer source;
    private readonly Mesh mesh;
    private readonly Matrix4x4 centering;

    public MeshGhost(string name, SceneObject source)
    {
        Name = name;
        this.source = source.Get<MeshRenderer>() ?? throw new ArgumentException($"{source.Name} has no mesh.");
        mesh = this.source.Mesh ?? throw new ArgumentException($"{source.Name} has no mesh.");
        centering = Matrix4x4.CreateTranslation(-mesh.Bounds.Centre);
    }

    public string Name { get; }

    /// <summary>By the scene's clock, in seconds.</summary>
    public double StartTime { get; set; }

    /// <summary>Seconds.</summary>
    public float Duration { get; init; }

    /// <summary>Radians a second.</summary>
    public float SpinRate { get; init; }

    /// <summary>Units a second, each second.</summary>
    public float Gravity { get; init; }

    /// <summary>A hidden ghost flies on.</summary>
    public bool Visible { get; set; } = true;

    public Vector3 StartPoint { get; set; }

    /// <summary>At the start, in units a second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>The ghost spins about it; without a direction it doesn't.</summary>
    public Vector3 Axis { get; init => field = value.Length() < 1e-5f ? Vector3.Zero : Vector3.Normalize(value); }

    /// <summary>Shows the ghost in this frame; true when its time is over.</summary>
    public bool Draw(double time)
    {
        float passed = (float)(time - StartTime);
        if (passed < 0 || passed > Duration) return true;
        if (!Visible || !source.Exists()) return false;
        Matrix4x4 turn = Axis == Vector3.Zero ? Matrix4x4.Identity : Matrix4x4.CreateFromAxisAngle(Axis, passed * SpinRate);
        Matrix4x4 place = centering * turn * Matrix4x4.CreateTranslation(PositionAfter(passed));
        Material[] materials = source.SharedMaterials;
        for (int i = 0; i < Math.Min(materials.Length, mesh.SubMeshCount); i++) Host.Graphics.Submit(mesh, place, materials[i], subMesh: i);
        return false;
    }

    internal Vector3 PositionAfter(float seconds)
    {
        Vector3 position = StartPoint, velocity = Velocity;
        float reached = 0;
        for (; reached + FlightStep <= seconds; reached += FlightStep)
        {
            position += velocity * FlightStep;
            velocity.Y -= Gravity * FlightStep;
        }
        return position + velocity * (seconds - reached);
    }
}
