/*
 * Builds the window for one piece of news, with its picture from a firearm, an icon or the server.
 * BuildNewsWindow settles the picture and shows short texts with an icon in a plain dialog; the
 * rest goes to an image dialog or to BuildNewsPage, which lays out picture and text side by side.
 * A server picture takes two passes: the first asks for it and builds nothing, the next uses what
 * has come. newsPicture and pictureAsked carry that between the passes and must be forgotten
 * before another entry is shown.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// One piece of news in full: a picture at the left, the text at the right.
public sealed partial class News
{
    /// <summary>In front of a firearm's key, or of a dialog's icon. Anything else is a picture on the server.</summary>
    private const string ItemPicture = "model:", IconPicture = "icon:", UsualPicture = "icon:dialog_bulletin";

    /// <summary>Pictures with the first in their names have a large twin with the second, which a button shows.</summary>
    private const string SmallPicture = "_small", LargePicture = "_large";

    /// <summary>In place of a text: the picture says it all.</summary>
    private const string PictureAlone = "-";

    private const int MostInDialog = 511, LeastPicture = 64, Gap = 10, LeastText = 400, MoreText = 200, NarrowPicture = 255, LeastHeight = 256, LargeButton = 20;

    private Texture? newsPicture;
    /// <summary>
    /// Tells a picture that was never asked for from one that was asked for and didn't come;
    /// newsPicture is null in both cases.
    /// </summary>
    private bool pictureAsked;

    /// <summary>A picture from the server; null when it didn't come.</summary>
    private void TakeNewsPicture(Texture? picture) => newsPicture = picture?.Width >= LeastPicture ? picture : null;

    /// <summary>
    /// Both go together: a picture left behind would take precedence over the next entry's sprite,
    /// and a flag left behind would keep its picture from being fetched.
    /// </summary>
    private void ForgetNewsPicture() => (newsPicture, pictureAsked) = (null, false);

    private void BuildNewsWindow(AnnouncementEntry entry, string[] captions, int green)
    {
        // The entry's Text names the picture; what the player reads is DetailText.
        string title = entry.Title.Length > 0 ? UiManager.Finished(entry.Title) : "news_title", text = entry.DetailText ?? "", picture = entry.Text;
        int last = captions.Length - 1;
        (SpriteAtlas? Atlas, int Sprite) sprite = (null, -1);
        if (picture.StartsWith(ItemPicture, StringComparison.Ordinal))
        {
            string key = picture[ItemPicture.Length..];
            sprite = app.PagePictures.PictureOf(key);
            // An unknown key is merely logged; it is the missing sprite below that brings the
            // usual picture.
            if (app.Items.FindItemByName(key) == null) DevConsole.LogPlain("News of an unknown firearm: " + key);
            if (sprite.Sprite < 0) picture = "";
        }
        else if (picture.Length > 0 && !picture.StartsWith(IconPicture, StringComparison.Ordinal))
        {
            // Nothing is shown in this pass, so the window has to be built again once the fetch
            // has ended.
            if (!pictureAsked)
            {
                pictureAsked = true;
                FetchPicture(picture, MessageSubId.NewsPicture);
                return;
            }
            // Asked for and still null: it failed or was narrower than 64, and the usual icon
            // stands in.
            if (newsPicture == null) picture = "";
        }
        if (picture.Length == 0) picture = UsualPicture;
        if (picture.StartsWith(IconPicture, StringComparison.Ordinal))
        {
            string name = picture[IconPicture.Length..];
            // Up to 511 characters fit the plain dialog; from 512 on, the icon becomes a sprite
            // for the full page.
            if (text.Length <= MostInDialog)
            {
                Gui.ShowNamedSpriteDialog(last, last, title, UiManager.Finished(text), app.IconGridAtlas, name, captions, green, layer: LayerId.NewsEntry);
                return;
            }
            sprite = (app.IconGridAtlas, app.IconGridAtlas?.FindSprite(name) ?? -1);
        }
        // The dash hides the text just when a server picture is there to stand for it.
        if (text == PictureAlone && newsPicture != null) Gui.ShowImageDialog(last, last, title, newsPicture, captions, green, layer: LayerId.NewsEntry);
        else BuildNewsPage(title, text, sprite, captions, green);
    }

    private void BuildNewsPage(string title, string text, (SpriteAtlas? Atlas, int Sprite) sprite, string[] captions, int green)
    {
        const LayerId layer = LayerId.NewsEntry;
        int screenWidth = ScreenRenderer.ScreenWidth, last = captions.Length - 1;
        float width = newsPicture?.Width ?? sprite.Atlas?.GetSpriteWidth(sprite.Sprite) ?? 0;
        float height = newsPicture?.Height ?? sprite.Atlas?.GetSpriteHeight(sprite.Sprite) ?? 0;
        // Shrinks to a third of the screen, never enlarges: at 1024 the limit is 338, so a picture
        // 676 wide gets 0.5. The inner Max keeps a missing picture, width 0, from dividing by
        // zero.
        float scale = MathF.Min(1, (screenWidth - Gap) / 3 / MathF.Max(1, width));
        int pictureWidth = (int)(width * scale), pictureHeight = (int)(height * scale);
        // A picture 200 wide gets 400 + 200 for the text, one 338 wide gets 400. The next line
        // then cuts this to what the screen leaves beside the picture and four gaps.
        int textWidth = Math.Max(pictureWidth, LeastText) + (pictureWidth <= NarrowPicture ? MoreText : 0);
        textWidth = Math.Min(textWidth, screenWidth - pictureWidth - 4 * Gap);
        if (!Gui.OpenDialogFrame(last, last, title, captions, ControlFlags.FinishesDialog, layer,
                Math.Min(pictureWidth + textWidth + 3 * Gap, screenWidth - Gap))) return;

        int insetX = MainDialogs.IsCompactScreen() ? 4 : 12, insetY = MainDialogs.IsCompactScreen() ? 4 : 10, x = pictureWidth + Gap;
        // Created with height 0, as the height is known after the text has been measured.
        UiControl panel = Gui.CreatePanel(ElementId.Automatic, (x, 0, textWidth, 0), Palette.Black50, layer: layer);
        Gui.LayoutRichText(ControlFlags.Shadow, text, textWidth - 2 * insetX, out _, out int textHeight);
        // The text may raise the height to 256, or to the picture's if that is more. With a
        // picture 200 high and insets of 10, a text of 100 gives 200 and one of 500 gives 256,
        // both capped by the dialog's largest body.
        int most = Gui.Dialog.MaxBodyHeight(), room = Math.Min(Math.Max(pictureHeight, Math.Min(textHeight + 2 * insetY, Math.Max(pictureHeight, LeastHeight))), most);
        panel.Rect = panel.Rect with { Height = room };
        Rect place = new(0, (room - pictureHeight) / 2, pictureWidth, pictureHeight);
        if (newsPicture != null) Gui.CreateTextureSized(ElementId.Automatic, place, newsPicture, layer: layer);
        else Gui.CreateSizedSprite(ElementId.Automatic, place, sprite.Atlas, sprite.Sprite, layer: layer);
        Gui.CreateFrame(ElementId.Automatic, place, 1, Palette.White15, layer: layer);
        // Offered for server pictures with the small twin's name, in the space below the picture.
        if (newsPicture != null && CurrentNewsEntry!.Text.Contains(SmallPicture))
            Gui.CreateButton(ElementId.ShareNewsPicture, (0, place.Bottom + Gap, pictureWidth, LargeButton), "news_large_picture", layer: layer);
        // Takes the panel's height less its insets, so a text that is longer than the room is
        // clipped.
        Gui.CreateRichText(ElementId.Automatic, (x + insetX, insetY, textWidth - 2 * insetX, room - 2 * insetY), text, Palette.White80, null,
            ControlFlags.Shadow | ControlFlags.ClipRichText, layer);
        Gui.CloseDialogFrame(green);
    }
}
