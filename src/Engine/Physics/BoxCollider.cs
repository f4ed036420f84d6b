using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Physics;

/// <summary>A box along the object's own axes.</summary>
public sealed class BoxCollider : Collider
{
    [SceneData] public Vector3 Centre { get; set; }
    [SceneData] public Vector3 Size { get; set; } = Vector3.One;

    internal override Bounds LocalBounds => new(Centre, Size / 2);

    private protected override bool HitLocal(Vector3 origin, Vector3 direction, ref float distance, out TriangleHit hit)
    {
        hit = default;
        float enter = float.NegativeInfinity, leave = distance;
        Vector3 normal = default;
        for (int axis = 0; axis < 3; axis++)
        {
            float half = MathF.Abs(Size[axis]) / 2, from = origin[axis] - Centre[axis];
            if (direction[axis] == 0)
            {
                if (MathF.Abs(from) > half) return false;
                continue;
            }
            float side = MathF.Sign(direction[axis]);
            float near = (-side * half - from) / direction[axis];
            leave = MathF.Min(leave, (side * half - from) / direction[axis]);
            if (near <= enter) continue;
            enter = near;
            normal = default;
            normal[axis] = -side;
        }
        if (!(enter >= 0 && enter <= leave && enter < distance)) return false;
        distance = enter;
        hit = new TriangleHit(-1, 0, 0, normal);
        return true;
    }
}
