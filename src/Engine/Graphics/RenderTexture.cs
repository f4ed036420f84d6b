namespace Lockwork.Engine.Graphics;

/// <summary>A picture that cameras draw into, with a depth buffer of its own.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
    /// <summary>What was drawn, as a picture of its own; row 0 is the bottom one.</summary>
    public Texture Read() => throw new NotImplementedException();
}
