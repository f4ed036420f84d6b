namespace Lockwork.Content.Modelling;

/// <summary>The shortest way of taking a firearm apart in which a part comes off. It also does in all that are longer.</summary>
public enum Strip { Full, Drill, Field }

/// <summary>Which layer a part belongs to in the x-ray view, where one after the other turns to glass. What has none stays solid.</summary>
public enum Layer { None, Outer, Inner, Innermost }

/// <summary>How near the camera comes to a part while it moves.</summary>
public enum Distance { Usual, Far, Near, Nearer }

/// <summary>What holds others in their places, and comes out in half a second where no drill needs more: a pin is tapped out, a screw turns.</summary>
public enum Fastener { None, Pin, Screw }

/// <summary>From where a part is seen while it moves, in degrees: -90 is the firearm's left side, 90 its right one.</summary>
public readonly record struct View(int Around, int Above, Distance Distance = Distance.Usual);

/// <summary>What the game is told about one part that comes off, or that has its own layer and stays. Other parts are called by their names.</summary>
public sealed record PartRow(string Name)
{
    /// <summary>What must be off before. What nothing holds can come off at once.</summary>
    public string[] HeldBy { get; init; } = [];

    public Strip Strip { get; init; }
    public Fastener Fastener { get; init; }
    public Layer Layer { get; init; }
    public View View { get; init; } = new(-70, 15);

    /// <summary>The camera stays where it is, and shows the place where the part goes: for what is large.</summary>
    public bool InFullView { get; init; }

    /// <summary>A tap on anything in it means all of it, as long as it is on.</summary>
    public bool IsWhole { get; init; }

    /// <summary>What moves while it comes off, and rests again when it is off.</summary>
    public string[] Along { get; init; } = [];

    /// <summary>The part whose sounds are heard. Where none is named, one that others sound like has its own, pins sound like the first pin, screws like the first screw, and all else like the first part that comes off.</summary>
    public string? SoundOf { get; init; }

    /// <summary>What is proposed when it is off; where none is named, the part that it alone has held, if there is one.</summary>
    public string? Next { get; init; }

    /// <summary>The part that it takes the place of in another form of the firearm, and whose name it bears. It has its own layer there, and stays.</summary>
    public string? FormOf { get; init; }

    // Counted, not told.
    public string Path { get; init; } = Name;
    public int Start { get; init; }
    public int End { get; init; }

    public bool ComesOff => End > 0;
}
