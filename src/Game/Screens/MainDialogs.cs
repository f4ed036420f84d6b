using Lockwork.Game.Gui;

namespace Lockwork.Game.Screens;

/// <summary>The dialogs of the main screens.</summary>
public static class MainDialogs
{
    public static AnnouncementEntry? GetSelectedNewsEntry() => null;
}
