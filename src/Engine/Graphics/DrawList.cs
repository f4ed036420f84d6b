using System.Numerics;
using System.Runtime.InteropServices;
using Lockwork.Engine.Graphics.Driver;

namespace Lockwork.Engine.Graphics;

/// <summary>One sub-mesh where it is to be drawn.</summary>
internal readonly record struct DrawItem(Mesh Mesh, int SubMesh, Material Material, Matrix4x4 Place);

/// <summary>
/// What one camera is going to draw, in a good order: solid things from near to far, since what is hidden costs
/// little then, after them what lies behind all others, and last the blended ones from far to near.
/// </summary>
internal sealed class DrawList
{
    private readonly List<DrawItem> items = [];

    /// <summary>Group and distance above, the item's number below.</summary>
    private readonly List<ulong> keys = [];

    public int Count => items.Count;

    /// <summary>So many are solid.</summary>
    public int SolidCount { get; private set; }

    /// <summary>So many come before the blended ones.</summary>
    public int BehindEnd { get; private set; }

    public ref readonly DrawItem this[int place] => ref CollectionsMarshal.AsSpan(items)[(int)(uint)keys[place]];

    public void Clear()
    {
        items.Clear();
        keys.Clear();
        SolidCount = BehindEnd = 0;
    }

    /// <param name="distance">In front of the camera.</param>
    public void Add(in DrawItem item, float distance)
    {
        // The bits of a float that isn't negative sort as the float does.
        uint near = BitConverter.SingleToUInt32Bits(MathF.Max(0, distance));
        DrawState state = item.Material.Shader.State;
        bool behind = state.Depth == DepthUse.Behind, solid = state.Blend == Blend.None && !behind;
        // The complements of such numbers are all above this one.
        uint group = solid ? near : behind ? 0x80000000 : ~near;
        if (solid) SolidCount++;
        if (solid || behind) BehindEnd++;
        keys.Add((ulong)group << 32 | (uint)items.Count);
        items.Add(item);
    }

    public void Sort() => keys.Sort();
}
