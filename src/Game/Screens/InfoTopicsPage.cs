namespace Lockwork.Game.Screens;

/// <summary>The page with information by topic.</summary>
public static class InfoTopicsPage
{
    /// <summary>The topic that the page shows, or opens with.</summary>
    public static ElementId Topic { get; private set; } = ElementId.None;

    public static void ShowTopic(ElementId topic) => Topic = topic;

    public static bool IsExtraTopic(ElementId element) => false;
}
