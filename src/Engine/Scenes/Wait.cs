namespace Lockwork.Engine.Scenes;

/// <summary>What a frame task waits for before it goes on.</summary>
public readonly struct Wait
{
    private readonly Func<bool>? until;

    private Wait(Func<bool>? until) => this.until = until;

    public static Wait NextFrame => default;

    /// <summary>After all cameras have drawn, before the picture is shown.</summary>
    public static Wait EndOfFrame => new() { AtEndOfFrame = true };

    internal bool AtEndOfFrame { get; private init; }

    /// <summary>The routine goes on at once.</summary>
    internal bool IsNone { get; private init; }

    internal bool IsOver => until == null || until();

    /// <summary>Asked once a frame, from the next one on.</summary>
    public static Wait Until(Func<bool> condition) => new(condition);

    /// <summary>For another task; no wait at all when there is none, or when it has ended.</summary>
    public static Wait For(Routine? task) => task is { Running: true } ? new(() => !task.Running) : new() { IsNone = true };
}
