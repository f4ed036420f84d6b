namespace Lockwork.Game.App;

/// <summary>The slide show of similar items, which a press on the item page ends.</summary>
public enum TemporaryMode
{
    None = 0,

    /// <summary>The next item is on its way.</summary>
    Opening = 1,

    /// <summary>The model is closed, and its page comes back.</summary>
    Closed = 2,

    /// <summary>The page of the next item is there.</summary>
    PageShown = 3,

    /// <summary>Its model is opened next.</summary>
    NextModel = 5,
}
