using System.Globalization;

namespace Lockwork.Game.Gui;

/// <summary>What one frame of the GUI cost.</summary>
public sealed class DisplayInfo
{
    public int DrawCalls { get; set; }
    public int Vertices { get; set; }

    /// <summary>Texts drawn letter by letter.</summary>
    public int Extras { get; set; }

    public void Reset() => DrawCalls = Vertices = Extras = 0;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{DrawCalls} {Vertices} {Extras}");
}
