namespace Lockwork.Game.Screens;

/// <summary>The page with information by topic.</summary>
public sealed class InfoTopicsPage : ModeMenuPage
{
    public static InfoTopicsPage Instance { get; private set; } = new();

    /// <summary>The topic that the page shows, or opens with.</summary>
    public static ElementId Topic { get; private set; } = ElementId.None;

    /// <summary>The page opens with it.</summary>
    public static void ShowTopic(ElementId topic) => Topic = topic;

    public static bool IsExtraTopic(ElementId element) => element is ElementId.PrivacyTopic or ElementId.LicencesTopic or ElementId.SupportTopic;

    public void ShowExtraTopics() { }

    /// <summary>The page opens with the form for letters.</summary>
    public void WriteMessage(MessageForm form) => ShowTopic(ElementId.MessageTopic);

    /// <summary>It has been sent.</summary>
    public void ClearMessage() { }

    internal static void Reset()
    {
        Instance = new();
        Topic = ElementId.None;
    }
}
