/*
 * Draws one best run as a card: picture at the left, title strip with the caption beside it, then
 * name and time below. OnRegistered works out the places and makes the text blocks once, from the
 * control's rectangle at that moment; Draw uses them again and takes only the outline, light and
 * alpha from the control as it is now.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>One of the best runs with a firearm: the player's picture, the kind of run, the name and the time.</summary>
public sealed class ConfigEntryWidget(ConfigEntry entry, string caption, Color color) : UiWidget
{
    private const int TitleHeight = 22, LargestPicture = 64, TextRoom = 70, NoPictureBelow = 140, MarkFrom = 120;
    private const ControlFlags TitleFont = ControlFlags.Bold | ControlFlags.Shadow, TimeFont = ControlFlags.Large;

    private Rect picture, title;
    private TextBlock? captionBlock, nameBlock, timeBlock;
    private bool hasRun;

    public override void OnRegistered()
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        // A card 200 wide and 74 high gets a picture of 64, the least of 72, 64 and 130. Below a
        // width of 140 the size is 0, and Draw leaves the picture out.
        float size = rect.Width < NoPictureBelow ? 0 : MathF.Min(MathF.Min(rect.Height - 2, LargestPicture), rect.Width - TextRoom);
        // Counted from the full picture height even when there is no picture, so the title keeps
        // its distance from the edge. In the card of 200 by 74 it is 5, which leaves 121 for the
        // title.
        float inset = (rect.Height - MathF.Min(rect.Height - 2, LargestPicture)) / 2;
        picture = new(rect.X + inset, rect.Y + inset, size, size);
        title = new(picture.Right + 5, rect.Y + inset, rect.Right - inset - picture.Right - 5, TitleHeight);
        // An empty title means that nobody has a run yet: a translated text takes the place of the
        // name, and Draw makes it dimmer.
        hasRun = entry.Title.Length > 0;
        int room = (int)title.Width - 8;
        captionBlock = Gui.CreateTextBlock(Gui.Translate(caption), TitleFont, room);
        nameBlock = Gui.CreateTextBlock(hasRun ? entry.Title : Gui.Translate("best_run_none"), ControlFlags.None, room);
        timeBlock = Gui.CreateTextBlock(entry.Text2, TimeFont, room);
    }

    public override void Draw()
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        bool lit = OwnerControl.IsUnderPointer();
        Gui.FillRect(rect, OwnerControl.WithControlAlpha(lit ? Palette.White10 : Palette.White05));
        Gui.FillRect(title, OwnerControl.WithControlAlpha(lit ? color.WithAlphaScale(1.2f) : color));
        if (picture.Width > 0) DrawPicture();
        float x = title.X + 6;
        Gui.DrawTextBlockInRect(new(x, title.Y, title.Width - 8, title.Height), captionBlock, OwnerControl.WithControlAlpha(Palette.White90), TitleFont | ControlFlags.Middle);
        Gui.DrawTextBlockAt(x, title.Bottom + 3, nameBlock, OwnerControl.WithControlAlpha(hasRun ? Palette.White65 : Palette.White35), ControlFlags.None);
        Gui.DrawTextBlockAt(x, title.Bottom + 20, timeBlock, OwnerControl.WithControlAlpha(Palette.White90), TimeFont);
        if (title.Width >= MarkFrom && AppController.Instance?.SharedAtlas is { } signs)
            signs.DrawSpriteAtByName(title.Right - 19, title.Y + 3, SharedSprites.TitleMark, OwnerControl.WithControlAlpha(Palette.White50));
        Gui.DrawOutline(rect, 1, OwnerControl.WithControlAlpha(Palette.White10));
    }

    private void DrawPicture()
    {
        Gui.FillRect(picture, OwnerControl.WithControlAlpha(new Color(0.17f, 0.19f, 0.21f)));
        // Looked up at each draw, so the player's sprite stands in only for as long as the store
        // finds no picture.
        if (ImageStore.Find(entry.PictureKey, null) is { } face)
            ScreenRenderer.DrawTexture(picture, null, face, OwnerControl.WithControlAlpha(Color.White));
        else AppController.Instance?.SharedAtlas?.DrawSpriteByName(picture.ScaleRectCentered(0.7f), SharedSprites.Player, OwnerControl.WithControlAlpha(Palette.White50));
    }
}
