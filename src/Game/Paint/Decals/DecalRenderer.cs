using System.Numerics;

namespace Lockwork.Game.Paint;

/// <summary>A part that a projected decal touches, where it stood when the decal was set.</summary>
/// <param name="Submeshes">Those of its materials that can be painted.</param>
public sealed record DecalRenderer(MeshRenderer Renderer, Matrix4x4 World, int[] Submeshes)
{
    public List<DecalTriangle> Triangles { get; } = [];
}

/// <summary>A triangle of which something is seen through the rectangle, in the world.</summary>
/// <param name="First">Where its corners begin in the submesh's list.</param>
/// <param name="Index">Its number in the whole mesh, as rays tell it.</param>
public readonly record struct DecalTriangle(Vector3 A, Vector3 B, Vector3 C, int Submesh, int First, int Index);
