using Lockwork.Engine.Graphics.Driver;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Graphics;

/// <summary>A picture that cameras draw into, with a depth buffer of its own.</summary>
/// <param name="smooth">Draws edges with several samples a pixel; not worth it for what is blurred or moving.</param>
public sealed class RenderTexture(int width, int height, bool smooth = true) : Texture(width, height)
{
    private Surface? surface;

    /// <summary>What was drawn, as a picture of its own; row 0 is the bottom one.</summary>
    public Texture Read() => Host.Graphics.Read(this);

    internal Surface SurfaceOn(GraphicsCard card)
    {
        ObjectDisposedException.ThrowIf(Disposed, this);
        // Its own texture first: making a surface would otherwise bind one in the middle.
        uint texture = OnCard(card);
        if (surface?.Card != card) surface = new Surface(card, Width, Height, smooth, texture);
        return surface;
    }

    private protected override void ReleaseFromCard()
    {
        surface?.Release();
        surface = null;
        base.ReleaseFromCard();
    }
}
