using System.Numerics;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Graphics;

/// <summary>Draws the cameras of a frame, one after the other, and gives back pictures of what it drew.</summary>
public sealed class Renderer
{
    /// <summary>Calls to the driver in the last frame.</summary>
    public int DriverCalls => throw new NotImplementedException();

    /// <summary>Ambient light, added to the lights of every model.</summary>
    public Color Ambient { get; set; } = new(0.2f, 0.2f, 0.2f);

    /// <summary>A value that every shader can read, under its own name.</summary>
    public void SetGlobal(string name, Vector4 value) => throw new NotImplementedException();
    public void SetGlobal(string name, float value) => throw new NotImplementedException();
    public void SetGlobal(string name, int value) => throw new NotImplementedException();

    /// <summary>Shows a mesh in this frame only, to every camera that draws its layer.</summary>
    public void Submit(Mesh mesh, in Matrix4x4 matrix, Material material, int layer = 0, int subMesh = 0) => throw new NotImplementedException();

    /// <summary>Part of the picture drawn so far, from the bottom left. Use it at the end of a frame.</summary>
    public Texture Capture(Rect area) => throw new NotImplementedException();

    internal void Render(Camera camera, bool tellComponents) => throw new NotImplementedException();
}
