/*
 * Builds dialogs that lie over the screen the player is on, without changing that screen.
 * ShowItemPopup finds the item by its key, opens a dialog frame, lets BuildPopup fill it and
 * closes the frame again; an unknown key ends in a plain message instead. ShowShareDialog reports
 * how the sending of a message went, with one button whose colour follows the result.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// Dialogs about one item, while another screen stays open.
public sealed partial class News
{
    private const int LargeCard = 256, SmallCard = 128;

    /// <summary>A piece of news that tells of an item: its card, what it is, and a button that leads to it.</summary>
    public void ShowItemPopup(string key)
    {
        UiManager gui = UiManager.Instance;
        AppLog.RecordCheckpoint(15088);
        // The key goes into rich text, so it is escaped before it is put into the message.
        if (app.Items.FindItemByName(key) is not { } item)
        {
            string text = Util.FormatText(gui.Translate("popup_unknown"), UiManager.EscapeRichText(key));
            gui.ShowSpriteDialog(0, 0, "popup_new_unknown", UiManager.Finished(text), app.IconGridAtlas, (int)DialogIcon.Update, ["ok"]);
            return;
        }
        string title = Util.FormatText(gui.Translate("popup_new"), item.GetTitle());
        // Without an open frame there is nothing to fill or to close, so the method ends here.
        if (!gui.OpenDialogFrame(0, 0, UiManager.Finished(title), NewsButtonCaptions(), ControlFlags.FinishesDialog, LayerId.ItemPopup, 400))
        {
            DevConsole.LogPlain($"No dialog for {key}");
            return;
        }
        // Both sides must be big enough: 600 by 450 gets the card of 256 and a text of 400 by 190,
        // while 800 by 400 gets 128 and 300 by 130.
        bool large = ScreenRenderer.ScreenWidth >= 600 && ScreenRenderer.ScreenHeight >= 450;
        BuildPopup(gui, item, large ? LargeCard : SmallCard, large ? 400 : 300, large ? 190 : 130);
        gui.CloseDialogFrame();
        AppLog.RecordCheckpoint(15124);
    }

    private void BuildPopup(UiManager gui, WeaponModel item, int card, int width, int textHeight)
    {
        const LayerId layer = LayerId.ItemPopup;
        const ControlFlags flags = ControlFlags.FinishesDialog;
        int x = card + 10;
        gui.CreateWidgetControl(ElementId.Automatic, (0, 0, card, card), new ItemCardWidget(item, highlighted: false, card == LargeCard ? 1 : 2), flags, layer);
        // The tag carries the item to OpenAnnouncedItem, which reads it from this button.
        gui.CreateButton(ElementId.OpenAnnouncedItem, (2, card + 4, card - 4, 30), "popup_open", flags, layer).Tag = item;
        gui.CreateLabel(ElementId.Automatic, x, 2, UiManager.Finished(item.DisplayName), Color.White, flags | ControlFlags.Bold, layer);
        string text = app.PagePictures.LoadItemText(item.Key) is { Length: > 0 } told ? told : item.SecondDescription;
        gui.CreateFramedLabel(ElementId.FirstPanelText, (x, 26, width, textHeight), 1, 6, text, Palette.White75, Palette.Black60, Palette.White20, flags: flags, layer: layer);
        // The text ends at 26 + textHeight, so the table starts 6 units below it.
        if (!item.IsFree) app.Page.AddItemFactsTable(item, x, 32 + textHeight, width, ItemPage.MeasureFacts(item, width, withName: true), layer, withName: true);
    }

    /// <summary>Tells whether a message went out.</summary>
    /// <param name="text">Who it went to; empty when it didn't.</param>
    public void ShowShareDialog(string text)
    {
        UiManager gui = UiManager.Instance;
        bool sent = text.Length > 0;
        string body = sent ? Util.FormatText(gui.Translate("share_done"), UiManager.EscapeRichText(text)) : gui.Translate("share_failed");
        gui.ShowSpriteDialog(0, 0, sent ? "share_done_title" : "share_failed_title", UiManager.Finished(body), app.IconGridAtlas,
            (int)(sent ? DialogIcon.Success : DialogIcon.Warning), ["ok"], green: sent ? 0 : -1, red: sent ? -1 : 0);
    }
}
