namespace Lockwork.Game.Widgets;

/// <summary>The list of news.</summary>
public static class AnnouncementList
{
    /// <summary>GUI units.</summary>
    public static int RowHeight => 20;
}
