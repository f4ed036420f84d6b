/*
 * Shows single pieces of news and decides what follows when the player closes them. Announcements
 * of the server go through ShowPendingNews and AnnouncementRead, with the first entry of
 * Announcements being the one on screen; an entry chosen in the list goes through ShowNewsEntry
 * and NewsRead. Both ways end in ShowItemPopup for an item or ShowNewsItem for other news.
 * DownloadArrived takes pictures and texts that were fetched, and uses the request's tag to find
 * their place.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// One piece of news: its window, its picture, and what follows when it was read.
public sealed partial class News
{
    /// <summary>
    /// BuildPopup compares its card with LargeCard to choose how the widget draws, so the two sizes
    /// must differ.
    /// </summary>
    private const int LargeCard = 256, SmallCard = 128;

    /// <summary>Shows the oldest announcement: the card of a new item, or its own window.</summary>
    private void ShowPendingNews()
    {
        AppLog.RecordCheckpoint(13214);
        if (Announcements.Count == 0)
        {
            Gui.ShowTextDialog(0, 0, "news_empty_title", "news_empty_text", ["ok"]);
            return;
        }
        // The entry stays in the list while it shows; AnnouncementRead takes it out through
        // HandleNewsItem.
        AnnouncementEntry entry = Announcements[0];
        // The second word is the item's key. A text without a space splits into one part, fails
        // the pattern and is shown as plain news.
        if (entry.Text.StartsWith(NewsWords.ItemRow, StringComparison.Ordinal) && entry.Text.Split(' ') is [_, var key, ..])
        {
            // AnnouncementRead reads this mark later to know which kind of dialog was closed.
            entry.RowKind = AnnouncementField.Item;
            ShowItemPopup(key.Trim());
        }
        else
        {
            entry.RowKind = AnnouncementField.Plain;
            // The shown entry counts too, so a second button leads on from two entries upwards.
            ShowNewsItem(entry, moreWait: Announcements.Count > 1);
        }
        AppLog.RecordCheckpoint(13252);
    }

    private void AnnouncementRead()
    {
        if (Announcements.Count == 0)
        {
            app.Back();
            return;
        }
        AnnouncementEntry entry = Announcements[0];
        // The item popup doesn't fill newsButtons, which may still describe an earlier window, so
        // its one button counts as Next.
        NewsButton button = entry.RowKind == AnnouncementField.Item ? NewsButton.Next : NewsButtonAt(app.PressedButton);
        // This removes the entry, so the count below is of those still waiting: with two before,
        // Next finds one and shows it.
        HandleNewsItem(entry);
        if (button == NewsButton.Next && Announcements.Count > 0)
        {
            // PendingNews is already the current screen, hence the force.
            app.ShowScreen(ScreenId.PendingNews, force: true);
            return;
        }
        // Close drops the rest without reporting them as seen; Action leaves them in the list.
        if (button == NewsButton.Close) Announcements.Clear();
        // Going back comes first, so that it can't close a screen which the action or a queued
        // notice opens.
        app.Back();
        if (button == NewsButton.Action) entry.Execute();
        else ShowQueuedMessages();
    }

    /// <summary>The entry that is chosen in the list of news.</summary>
    private void ShowNewsEntry()
    {
        if (app.CurrentScreen != ScreenId.NewsEntry || GetSelectedNewsEntry() is not { } entry) return;
        // For this kind the argument is the item's key.
        if (entry.Kind == AnnouncementKind.OpenItem) ShowItemPopup(entry.Argument);
        else ShowNewsItem(entry);
    }

    private void NewsRead()
    {
        app.Back();
        // Button 0 is the action only when the entry has one; otherwise ShowNewsItem puts "close"
        // there, and nothing more is to be done.
        if (app.PressedButton != 0 || GetSelectedNewsEntry() is not { Kind: not AnnouncementKind.None } entry) return;
        // The list lies on a layer of its own and would otherwise stay open over what the action
        // shows.
        if (Gui.CurrentLayer == LayerId.NewsList) Gui.PopLayer();
        entry.Execute();
    }

    /// <summary>A piece of news that tells of an item: its card, what it is, and a button that leads to it.</summary>
    public void ShowItemPopup(string key)
    {
        AppLog.RecordCheckpoint(15088);
        if (app.Items.FindItemByName(key) is not { } item)
        {
            string text = Util.FormatText(Gui.Translate("popup_unknown"), UiManager.EscapeRichText(key));
            Gui.ShowSpriteDialog(0, 0, "popup_new", UiManager.Finished(text), app.IconGridAtlas, (int)DialogIcon.Update, ["ok"]);
            return;
        }
        // A free item gets a title of its own, and further down no table of facts.
        if (!Gui.OpenDialogFrame(0, 0, item.IsFree ? "popup_new_range" : "popup_new", NewsButtonCaptions(), ControlFlags.FinishesDialog, LayerId.ItemPopup, 400))
        {
            DevConsole.LogPlain($"No dialog for {key}");
            return;
        }
        bool large = ScreenRenderer.ScreenWidth >= 600 && ScreenRenderer.ScreenHeight >= 450;
        BuildPopup(item, large ? LargeCard : SmallCard, large ? 400 : 300, large ? 190 : 130);
        Gui.CloseDialogFrame();
        AppLog.RecordCheckpoint(15124);
    }

    /// <summary>
    /// The count includes the announcement on screen: one gives "close", two give "news_next".
    /// </summary>
    private string[] NewsButtonCaptions() => [Announcements.Count < 2 ? "close" : "news_next"];

    private void BuildPopup(WeaponModel item, int card, int width, int textHeight)
    {
        const LayerId layer = LayerId.ItemPopup;
        const ControlFlags flags = ControlFlags.FinishesDialog;
        int x = card + 10;
        Gui.CreateWidgetControl(ElementId.Automatic, (0, 0, card, card), new ItemCardWidget(item, highlighted: false, card == LargeCard ? 1 : 2), flags, layer);
        // The card is wider than high, and stands at the top of its square.
        Gui.CreateButton(ElementId.OpenAnnouncedItem, (2, card * 3 / 4 + 10, card - 4, 30), "popup_open", flags, layer).Tag = item;
        Gui.CreateLabel(ElementId.Automatic, x, 2, UiManager.Finished(item.DisplayName), Color.White, flags | ControlFlags.Bold, layer);
        // A loaded text wins; when it is null or empty, the item's own second description is
        // shown.
        string text = app.PagePictures.LoadItemText(item.Key) is { Length: > 0 } told ? told : item.SecondDescription;
        Gui.CreateFramedLabel(ElementId.FirstPanelText, (x, 26, width, textHeight), 1, 6, text, Palette.White75, Palette.Black60, Palette.White20,
            flags: flags, layer: layer);
        if (!item.IsFree) app.Page.AddItemFactsTable(item, x, 32 + textHeight, width, ItemPage.MeasureFacts(item, width, withName: true), layer, withName: true);
    }

    /// <summary>The item that a piece of news tells of.</summary>
    private void OpenAnnouncedItem()
    {
        // The item is read before the screens close, while the button can still be found. Without
        // a tagged button, the item of the news window that was opened last is taken.
        WeaponModel? item = Gui.FindControl(ElementId.OpenAnnouncedItem)?.Tag as WeaponModel ?? AnnouncedItem;
        // An announcement leaves the list here, so ShowPendingNews won't bring it up again.
        if (app.CurrentScreen == ScreenId.NewsEntry) app.PopScreen();
        else if (app.CurrentScreen == ScreenId.PendingNews && Announcements.Count > 0) Announcements.RemoveAt(0);
        app.Back();
        Gui.PopLayer();
        if (item != null) app.Items.SelectItemFromMap(item.Id);
    }

    private void ShowPicture()
    {
        // Finished marks a text that is ready to show; the fallback is a key still to be
        // translated.
        string title = ViewerTitle.Length > 0 ? UiManager.Finished(ViewerTitle) : "picture_title";
        Gui.ShowImageDialog(0, 0, title, ViewerPicture, ["ok"], green: 0);
    }

    /// <summary>
    /// Each known tag closes the banner before it does its own work; a request with another tag is
    /// only logged.
    /// </summary>
    internal void DownloadArrived(WebRequest request)
    {
        DevConsole.LogPlain($"{request.Url} for {request.Tag}");
        switch (request.Tag)
        {
            case MessageSubId.NewsPicture:
                Gui.CloseBanner();
                TakeNewsPicture(request.Texture);
                app.Back();
                break;
            case MessageSubId.ViewerPicture:
                Gui.CloseBanner();
                // Without a picture the player returns to the screen before, and no viewer opens.
                if (request.Texture is not { } picture)
                {
                    DevConsole.LogPlain("There is no picture at " + request.Url);
                    app.Back();
                    break;
                }
                // The picture must be stored before the push, because ShowPicture reads
                // ViewerPicture.
                TakePicture(picture);
                app.PopScreen();
                app.PushScreen(ScreenId.Picture);
                break;
            case MessageSubId.MilestonesText or MessageSubId.SuggestionsText:
                Gui.CloseBanner();
                // Both texts share this path; the flag picks RecordListB for milestones and
                // RecordListA for suggestions.
                bool milestones = request.Tag == MessageSubId.MilestonesText;
                if (request.Error == null) LoadNewsItems(request.Text, milestones);
                else
                {
                    DevConsole.LogPlain($"{request.Url}: {request.Error}");
                    (milestones ? RecordListB : RecordListA).EmptyText = "needs_server";
                }
                // The loading screen is left after a failure too, and the list then shows
                // "needs_server" as its empty text.
                app.Leave(ScreenId.LoadingInformation);
                break;
        }
    }
}
