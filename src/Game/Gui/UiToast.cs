namespace Lockwork.Game.Gui;

/// <summary>What a new toast does to those with its id.</summary>
public enum ToastMode
{
    Add = 0,
    /// <summary>Gives the one that is there the new lifetime.</summary>
    Update = 1,
    Replace = 2,
    /// <summary>As <see cref="Replace"/>, without fading in.</summary>
    ReplaceQuietly = 3,
}

/// <summary>A notice that fades in, stays a while and fades out.</summary>
public sealed class UiToast : CommandModule
{
    /// <summary>Also the layer of its controls.</summary>
    public uint Id => throw new NotImplementedException();

    /// <summary>One frame; false when the toast is done.</summary>
    public bool Tick() => throw new NotImplementedException();

    public void BringToFront() => throw new NotImplementedException();
}
