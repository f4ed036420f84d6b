namespace Lockwork.Game.Online;

// Announcements of the server, one after the other.
public sealed partial class News
{
    /// <summary>The player has seen an announcement.</summary>
    public void HandleNewsItem(AnnouncementEntry entry)
    {
        UnreadNewsIds.Remove(entry.NewsId);
        app.Server.PostServerRequest(ServerRequestKind.NewsSeen, [Keys.News], [entry.IdText]);
        Announcements.RemoveAll(other => other.NewsId == entry.NewsId);
        ShowUnreadNewsToast();
    }

    /// <summary>Shows the oldest one: the page of a new item, or its own window.</summary>
    private void ShowPendingNews()
    {
        AppLog.RecordCheckpoint(13214);
        if (Announcements.Count == 0)
        {
            UiManager.Instance.ShowTextDialog(0, 0, "news_empty_title", "news_empty_text", ["ok"]);
            return;
        }
        AnnouncementEntry entry = Announcements[0];
        if (entry.Text.StartsWith(NewsWords.ItemRow, StringComparison.Ordinal) && entry.Text.Split(' ') is [_, var key, ..])
        {
            entry.RowKind = AnnouncementField.Item;
            ShowItemPopup(key.Trim());
        }
        else
        {
            entry.RowKind = AnnouncementField.Plain;
            MainDialogs.ShowNewsItem(entry, moreWait: Announcements.Count > 1);
        }
        AppLog.RecordCheckpoint(13252);
    }

    private string[] NewsButtonCaptions() => [Announcements.Count < 2 ? "close" : "news_next"];
}
