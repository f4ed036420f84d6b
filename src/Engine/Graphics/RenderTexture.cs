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
        if (surface?.Card != card) surface = Surface.OfTexture(card, Width, Height, OnCard(card), smooth);
        return surface;
    }

    private protected override void ReleaseFromCard()
    {
        surface?.Release();
        surface = null;
        base.ReleaseFromCard();
    }
}
