namespace Lockwork.Game.Screens;

/// <summary>Which words of its own a screen shows.</summary>
[Flags]
internal enum ScreenWords
{
    None = 0,
    Title = 1,
    Text = 2,
    Buttons = 4,
    All = Title | Text | Buttons,
}
