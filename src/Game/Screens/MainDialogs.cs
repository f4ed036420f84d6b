namespace Lockwork.Game.Screens;

/// <summary>The dialogs of the main screens.</summary>
public static class MainDialogs
{
    /// <summary>What is left of the screen beside the side panel.</summary>
    public static int ContentWidth => ScreenRenderer.ScreenWidth - (ScreenRenderer.ScreenWidth < 800 ? 130 : 194);

    public static AnnouncementEntry? GetSelectedNewsEntry() => null;
}
