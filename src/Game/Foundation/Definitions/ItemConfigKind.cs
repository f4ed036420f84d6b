namespace Lockwork.Game.Foundation;

/// <summary>What a catalogue item was made for, where its description says so.</summary>
public enum ItemConfigKind
{
    None = 0,
    Sporting = 1,
    Service = 2,
}
