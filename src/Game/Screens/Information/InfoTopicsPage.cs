using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>The page with information by topic: news, votes, letters to the makers, help, and the small print.</summary>
public sealed partial class InfoTopicsPage : ModeMenuPage
{
    private static readonly (ElementId Id, string Caption)[] topics =
    [
        (ElementId.NewsTopic, "topic_news"), (ElementId.MilestonesTopic, "topic_plans"), (ElementId.SuggestionsTopic, "topic_wishes"),
        (ElementId.MessageTopic, "topic_letter"), (ElementId.MoreTopics, "topic_more"), (ElementId.HelpTopic, "topic_help"),
        (ElementId.KeysTopic, "topic_keys"), (ElementId.AboutTopic, "topic_about"), (ElementId.CreditsTopic, "topic_credits"),
    ];

    /// <summary>They stand in a column beside the button for more.</summary>
    private static readonly (ElementId Id, string Caption)[] extraTopics =
        [(ElementId.PrivacyTopic, "topic_privacy"), (ElementId.LicencesTopic, "topic_licences"), (ElementId.SupportTopic, "topic_support")];

    /// <summary>A little lighter than its ends, which go over into the band.</summary>
    private readonly ColorGradient sheen = new(0xFF606060, 0xFF606060);

    /// <summary>Lit from the side.</summary>
    private readonly ColorGradient ground = new(new Color(0.165f, 0.185f, 0.21f), new Color(0.115f, 0.125f, 0.145f));

    /// <summary>What stays when another topic comes.</summary>
    private HashSet<UiControl> frame = [];

    /// <summary>Topics whose lists the server was asked for since the page opened; those that are empty are shown so.</summary>
    private readonly HashSet<ElementId> asked = [];

    private InfoTopicsPage() : base(LayerId.Topics, MenuPageOptions.SharesButtons, "information", [.. topics.Select(topic => topic.Id), .. extraTopics.Select(topic => topic.Id)],
        [.. topics.Select(topic => topic.Caption), .. extraTopics.Select(topic => topic.Caption)])
    {
        sheen.SetKey(40, new(0.45f, 0.455f, 0.46f));
        sheen.SetKey(60, new(0.45f, 0.455f, 0.46f));
        ground.SetKey(42, new(0.255f, 0.28f, 0.315f));
    }

    public static InfoTopicsPage Instance { get; private set; } = new();

    /// <summary>What the page shows.</summary>
    public static ElementId Topic => Instance.CurrentMode;

    /// <summary>The page opens with it, or shows it at once.</summary>
    public static void ShowTopic(ElementId topic)
    {
        if (AppController.Instance?.CurrentScreen == ScreenId.Information) Instance.SelectMode(topic);
        else Instance.SaveMode(topic);
    }

    public static bool IsExtraTopic(ElementId element) => Array.Exists(extraTopics, topic => topic.Id == element);

    public void ShowExtraTopics() =>
        CreateModeButtonsNextTo(ElementId.MoreTopics, 1, [.. extraTopics.Select(topic => topic.Id)], [.. extraTopics.Select(topic => topic.Caption)], LayerId.ExtraTopics);

    /// <summary>The server has something new.</summary>
    internal void AskAnew() => asked.Clear();

    /// <summary>The list is out of date: whoever reads it gets the new one.</summary>
    internal void HearOfNews()
    {
        AskAnew();
        if (AppController.Instance?.CurrentScreen == ScreenId.Information && CurrentMode == ElementId.NewsTopic) SelectMode(CurrentMode, clickSound: false);
    }

    public override bool Build()
    {
        if (!base.Build())
        {
            SelectMode(CurrentMode, clickSound: false);
            return false;
        }
        if (!MainScreenMode.IsRebuilding) asked.Clear();
        MainDialogs.AddControlIcon(ElementId.MoreTopics, SpriteNames.Next, 5, Layer);
        AppController.Instance!.News.ShowNewsCounter();
        frame = [.. Gui.ControlsOfLayer(Layer)!];
        SelectMode(CurrentMode, clickSound: false);
        return true;
    }

    public override void SelectMode(ElementId mode, bool clickSound = true)
    {
        if (Gui.CurrentLayer == LayerId.ExtraTopics) Gui.PopLayer();
        base.SelectMode(mode, clickSound);
        if (AppController.Instance?.CurrentScreen != ScreenId.Information) return;
        Gui.Input.SetFocus(null);
        foreach (UiControl control in Gui.ControlsOfLayer(Layer) ?? [])
            if (!frame.Contains(control)) Gui.RemoveControlAndChildren(control);
        if (NeedsServer(mode) && (AppController.Instance.OfflineMode || AppController.Instance.Server.GetServerBaseUrl().Length == 0)) ShowOffline(mode);
        else ShowTopicPanel(mode);
    }

    protected override void Decorate()
    {
        int top = HeaderHeight, height = ScreenRenderer.ScreenHeight - top;
        Gui.SendToBack(Gui.CreateGradientBox(ElementId.Automatic, (ColumnWidth, top, ContentWidth, height), ground, layer: Layer));
        if (!IsCompact) Gui.CreateGradientBox(ElementId.Automatic, (ColumnWidth, 0, ContentWidth, top - 2), sheen, layer: Layer);
    }

    protected override bool IsModeEnabled(ElementId mode, bool inPopup) => inPopup ? mode != ElementId.MoreTopics : !IsExtraTopic(mode);

    internal static void Reset() => Instance = new();

    private static bool NeedsServer(ElementId topic) =>
        topic is ElementId.NewsTopic or ElementId.MilestonesTopic or ElementId.SuggestionsTopic or ElementId.MessageTopic;
}
