namespace Lockwork.Game.Gui;

/// <summary>A line of news: a text with a date and a button that leads somewhere.</summary>
public sealed class AnnouncementEntry
{
    public int NewsId { get; private set; }
}
