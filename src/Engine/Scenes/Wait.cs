namespace Lockwork.Engine.Scenes;

/// <summary>What a frame task waits for before it goes on.</summary>
public readonly struct Wait
{
    private readonly Func<bool>? until;

    private Wait(Func<bool>? until, bool endOfFrame)
    {
        this.until = until;
        AtEndOfFrame = endOfFrame;
    }

    public static Wait NextFrame => default;

    /// <summary>After all cameras have drawn, before the picture is shown.</summary>
    public static Wait EndOfFrame { get; } = new(null, true);

    internal bool AtEndOfFrame { get; }

    internal bool IsOver => until == null || until();

    /// <summary>Asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(condition, false);

    /// <summary>For another task; at once over when there is none.</summary>
    public static Wait For(FrameTask? task) => new(() => task is not { Running: true }, false);
}
