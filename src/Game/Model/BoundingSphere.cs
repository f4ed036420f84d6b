using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

/// <summary>The smallest sphere around two others, and so on: what the camera looks at when it moves to a part.</summary>
public struct BoundingSphere(Vector3 centre, float radius)
{
    private const float SamePlace = 0.000001f;

    public Vector3 Centre { get; private set; } = centre;

    /// <summary>Negative while the sphere holds nothing.</summary>
    public float Radius { get; private set; } = radius;

    public void Reset() => this = new(Vector3.Zero, -1);

    /// <summary>Without a mesh nothing changes.</summary>
    public void EncloseRenderer(SceneObject thing)
    {
        if (thing.Get<MeshRenderer>() is not { } renderer) return;
        Bounds bounds = renderer.Bounds;
        Merge(new(bounds.Centre, bounds.Extents.Length()));
    }

    public void Merge(in BoundingSphere other)
    {
        float distance = Vector3.Distance(Centre, other.Centre);
        if (Radius < 0) this = other;
        else if (distance <= SamePlace) Radius = MathF.Max(Radius, other.Radius);
        else if (Radius >= distance + other.Radius) return;
        else if (other.Radius >= distance + Radius) this = other;
        else
        {
            Vector3 way = (other.Centre - Centre) / distance;
            Vector3 near = Centre - way * Radius, far = other.Centre + way * other.Radius;
            this = new((near + far) / 2, MathF.Max(Radius, (Radius + distance + other.Radius) / 2));
        }
    }
}
