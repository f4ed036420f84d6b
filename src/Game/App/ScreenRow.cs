namespace Lockwork.Game.App;

/// <summary>The two texts that a screen was opened with.</summary>
public readonly record struct ScreenTexts(string First, string Second);

/// <summary>What one screen shows, as a row of the table.</summary>
/// <param name="Build">Makes the screen's controls.</param>
public sealed record ScreenRow(ScreenId Screen, Action<AppController, ScreenRow, ScreenTexts> Build)
{
    public DialogIcon? Icon { get; init; }

    /// <summary>Text keys, from left to right. The numbers below count from 0; -1 is none.</summary>
    public string[] Buttons { get; init; } = ["ok"];
    public int Return { get; init; }
    public int Escape { get; init; }
    public int Green { get; init; } = -1;
    public int Red { get; init; } = -1;

    /// <summary>The screen whose texts this one shares.</summary>
    public ScreenId TextsOf { get; init; } = Screen;

    /// <summary>What stands in the places of its text; null is what the screen was opened with.</summary>
    public Func<AppController, object?[]>? Values { get; init; }
}
