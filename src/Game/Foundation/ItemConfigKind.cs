namespace Lockwork.Game.Foundation;

/// <summary>What a catalogue item was made for.</summary>
public enum ItemConfigKind
{
    None = 0,
}
