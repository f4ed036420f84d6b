namespace Lockwork.Game.Gui;

/// <summary>What the button of an entry does.</summary>
public enum AnnouncementKind
{
    None = 0,
    OpenItem = 1,
    OpenAddress = 3,
    ShowMilestones = 4,
    ShowAccount = 5,
    /// <summary>Leads to a newer version of the game.</summary>
    Update = 6,
    ShowSuggestions = 7,
}

/// <summary>A line of news: a text with a date and a button that leads somewhere.</summary>
public sealed partial class AnnouncementEntry
{
    public AnnouncementKind Kind { get; private set; }

    /// <summary>What the kind needs: an item's name, an address or a version.</summary>
    public string Argument { get; private set; } = "";

    public int Id { get; private set; }
    public int NewsId { get; set; }

    /// <summary>The news' id as the server wrote it.</summary>
    public string IdText { get; set; } = "";

    public string Title { get; set; } = "";

    /// <summary>Names the picture.</summary>
    public string Text { get; private set; } = "";

    /// <summary>The whole story; null until it has been loaded.</summary>
    public string? DetailText { get; set; }

    /// <summary>Reads what the entry does. One that is of no use to this player counts as seen.</summary>
    public void Parse(string text)
    {
        foreach (string part in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int equals = part.IndexOf('=');
            if (equals < 0) continue;
            string value = part[(equals + 1)..];
            switch (part[..equals])
            {
                case NewsWords.Type: ParseType(value); break;
                case NewsWords.Id: Id = Util.ParseInt(value); break;
                case NewsWords.Title: Title = value.Replace('_', ' '); break;
                case NewsWords.Text: Text = value; break;
            }
        }
        if (IsOfNoUse()) AppController.Instance?.News.HandleNewsItem(this);
    }

    /// <summary>Of its own, else what it does.</summary>
    public string GetTitle() => Title.Length > 0 ? Title : GetActionCaption();

    /// <summary>For the button that executes the entry.</summary>
    public string GetActionCaption()
    {
        UiManager gui = UiManager.Instance;
        return Kind switch
        {
            AnnouncementKind.OpenItem => Open(FindItem()?.DisplayName ?? Argument),
            AnnouncementKind.OpenAddress => Open(Argument.Split('/')[0]),
            AnnouncementKind.ShowMilestones => gui.Translate("news_milestones"),
            AnnouncementKind.ShowAccount => gui.Translate("news_account"),
            AnnouncementKind.Update => gui.Translate("news_update"),
            AnnouncementKind.ShowSuggestions => gui.Translate("news_suggestions"),
            _ => "",
        };

        string Open(string what) => $"{gui.Translate("news_open")}: {what}";
    }

    public void Execute()
    {
        if (AppController.Instance is not { } controller) return;
        switch (Kind)
        {
            case AnnouncementKind.OpenItem:
                if (FindItem() is { } item) controller.Items.SelectItem(item.Id, immediate: true, centreOnMap: true, record: true, leadsToList: false);
                else DevConsole.PrintForced("News of an unknown item: " + Argument);
                break;
            case AnnouncementKind.OpenAddress:
                DevConsole.LogPlain("News open " + Argument);
                Util.OpenUrl("https://" + Argument);
                break;
            case AnnouncementKind.ShowMilestones:
                ShowTopic(controller, ElementId.MilestonesTopic);
                break;
            case AnnouncementKind.ShowSuggestions:
                ShowTopic(controller, ElementId.SuggestionsTopic);
                break;
            case AnnouncementKind.ShowAccount:
                controller.PushScreen(HasFullAccount() ? ScreenId.ConfirmLeaveAccount : ScreenId.LinkAccount);
                break;
            case AnnouncementKind.Update:
                controller.SignIn.OfferUpdate(Argument);
                break;
        }
    }

    /// <summary>Number by number: 1.10 comes after 1.9.</summary>
    internal static int CompareVersions(string a, string b)
    {
        string[] left = a.Split('.'), right = b.Split('.');
        for (int i = 0; i < Math.Max(left.Length, right.Length); i++)
            if (NumberAt(left, i).CompareTo(NumberAt(right, i)) is not 0 and var order)
                return order;
        return 0;

        static int NumberAt(string[] parts, int i) => i < parts.Length && Util.TryParseInt(parts[i], out int number) ? number : 0;
    }

    /// <summary>A word, or a word with an argument behind a colon.</summary>
    private void ParseType(string value)
    {
        int colon = value.IndexOf(':');
        if (colon > 0)
        {
            Argument = value[(colon + 1)..];
            value = value[..colon];
        }
        int kind = Array.IndexOf(NewsWords.Types, value);
        if (kind >= 0) Kind = (AnnouncementKind)kind;
    }

    private bool IsOfNoUse() =>
        Kind == AnnouncementKind.ShowAccount && HasFullAccount()
        || Kind == AnnouncementKind.Update && CompareVersions(AppControllerBase.AppVersion, Argument) >= 0;

    private static bool HasFullAccount() => AppController.Instance?.Profile.HasFullAccount == true;

    internal WeaponModel? FindItem() => AppController.Instance?.Items.FindItemByName(Argument);

    private static void ShowTopic(AppController controller, ElementId topic)
    {
        InfoTopicsPage.ShowTopic(topic);
        if (!controller.IsScreenInHistory(ScreenId.Information)) controller.PushScreenWithTransition(ScreenId.Information);
    }
}
