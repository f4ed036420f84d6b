namespace Lockwork.Game.Screens;

/// <summary>What the buttons of one dialog do. A button that isn't named leads back.</summary>
internal sealed record DialogRow(ScreenId Screen, params (int Button, Way[] Ways)[] Buttons)
{
    /// <summary>Stands for every button that isn't named.</summary>
    public const int Any = -1;

    /// <summary>The button that shares what the dialog tells.</summary>
    public const int Share = (int)ElementId.ShareAchievement;

    public static DialogRow Always(ScreenId screen, params Way[] ways) => new(screen, (Any, ways));
}
