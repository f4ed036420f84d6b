using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Lockwork.Engine.Graphics.Driver;

/// <summary>The light that a camera sees its models in, laid out as <c>Camera</c> in the shaders.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct StudioLight
{
    public const int MostLights = 2;

    private Lights towards;
    private Lights colors;
    public Vector4 Ambient;

    public void Set(int light, Vector3 towards, Vector4 color)
    {
        this.towards[light] = new Vector4(towards, 0);
        colors[light] = color;
    }

    [InlineArray(MostLights)]
    private struct Lights
    {
        private Vector4 first;
    }
}
