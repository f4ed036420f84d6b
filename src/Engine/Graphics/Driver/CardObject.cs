namespace Lockwork.Engine.Graphics.Driver;

/// <summary>
/// Something that the driver made for us. When the game just drops it, its finaliser hands it to the card's
/// queue, and the main thread releases it in the next frame.
/// </summary>
internal abstract class CardObject(GraphicsCard card)
{
    ~CardObject() => Card.Release(this);

    public GraphicsCard Card { get; } = card;

    public void Release()
    {
        GC.SuppressFinalize(this);
        Card.Release(this);
    }

    /// <summary>On the main thread, while the driver is there.</summary>
    public abstract void Delete();
}
