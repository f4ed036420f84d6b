namespace Lockwork.Game.Gui;

/// <summary>The language that the player wants as soon as its letters are there.</summary>
/// <param name="Flags">Bit 0: the settings wait for it.</param>
public sealed record UiRequest(string Code, string SecondCode, bool Rebuild, uint Flags);
