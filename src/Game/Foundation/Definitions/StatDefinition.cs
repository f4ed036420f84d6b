namespace Lockwork.Game.Foundation;

/// <summary>Something that can be reached with a catalogue item, and its icon.</summary>
/// <param name="Key">Lower-case, the key of its text in the server's answer.</param>
/// <param name="Column">The icon's place in its atlas; -1 when there is none.</param>
/// <param name="AltColumn">The same for items that can't be browsed.</param>
/// <param name="Flag">Number of the icon atlas.</param>
public sealed record StatDefinition(int Index, string Key, int Column, int AltColumn, int Flag)
{
    /// <summary>Its bit in the progress of an item.</summary>
    public int Bit => 1 << Index;

    public override string ToString() => $"stat[{Index}]";
}
