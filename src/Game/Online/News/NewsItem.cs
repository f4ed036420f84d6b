/*
 * Turns a text record into a row of a list, with picture, title, two lines of text, a link, and a
 * button that votes or unfolds more pictures. Read checks the number of lines, and the constructor
 * takes the fields by their position. Draw lays out the text when the width changes and stores the
 * rectangles of what it drew; Tap tests these, so a tap is judged by the last drawing. News
 * updates the votes through SetCount and sorts the rows with NewsItemComparer.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

/// <summary>A firearm that may come one day: what it would be, and how many votes it has.</summary>
public sealed class NewsItem
{
    private const int LeastLines = 9, PictureWidth = 128, RowHeight = 60, ExpandedHeight = 64, TextX = 134, ButtonWidth = 40, MoreWidth = 120, CountWidth = 90;
    private const string PictureEnding = ".jpg";

    private static readonly Color panelColor = new(0, 0, 0.75f, 0.2f);

    private readonly string name, link;

    /// <summary>A kind of firearm, or a named icon.</summary>
    private readonly string icon;
    private readonly string pictureKey;
    private readonly string[] morePictures;
    private TextBlock? titleBlock, countBlock;
    /// <summary>
    /// Set anew by each Draw and read by Tap.
    /// </summary>
    private Rect linkRect, buttonRect, pictureRect;
    /// <summary>
    /// Index into morePictures of the one under the pointer, or -1 for none.
    /// </summary>
    private int hotPicture = -1;

    /// <summary>The makers' own have text keys for title and text; those of players stand as they were written.</summary>
    /// <param name="lines">Number, name, kind, votes, title, text, link, one that isn't used, how many more pictures there are, and an icon.</param>
    private NewsItem(string[] lines)
    {
        (Id, name, Kind) = (Util.ParseInt(lines[0]), lines[1], Util.ParseInt(lines[2]));
        (Title, link) = (Gui.LookupString(lines[4], false, out _), TextOf(lines[6]));
        // Of several blanks in a row lines keep one.
        Teaser = string.Join(' ', Gui.LookupString(TextOf(lines[5]), false, out _).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
        icon = lines.Length > LeastLines ? TextOf(lines[9]).ToLowerInvariant() : "";
        pictureKey = PictureKey(name + PictureEnding);
        // The clamp keeps Range from throwing on a negative number and limits the pictures: -3
        // gives none, 25 gives 10. Files are numbered from 1, the array from 0. PictureFile needs
        // the name, which is set above.
        morePictures = [.. Enumerable.Range(1, Math.Clamp(Util.ParseInt(lines[8]), 0, 10)).Select(i => PictureKey(PictureFile(i)))];
        // Comes after Kind is set, since SetCount decides by it whether votes are shown.
        SetCount(Util.ParseInt(lines[3]));
    }

    public int Id { get; }

    /// <summary>0 can be voted for.</summary>
    private int Kind { get; }
    public int Count { get; private set; }
    public string Title { get; }
    private string Teaser { get; }

    /// <summary>Its further pictures show.</summary>
    public bool Expanded { get; set; }

    private static UiManager Gui => UiManager.Instance;

    /// <summary>Null for a record with too few lines.</summary>
    public static NewsItem? Read(string record) =>
        record.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries) is { Length: >= LeastLines } lines ? new(lines) : null;

    /// <summary>
    /// Rebuilds the text block along with the number, so Draw never formats it. For other kinds the
    /// block is null and takes no width.
    /// </summary>
    public void SetCount(int count)
    {
        Count = count;
        countBlock = Kind == 0 ? Gui.CreateTextBlock(Util.FormatText(Gui.Translate("votes"), Util.FormatInt(count)), ControlFlags.Bold) : null;
    }

    /// <summary>
    /// For a row 600 wide at x = 0 that can be voted for, the button takes 42, so right is 558, the
    /// panel runs from 130 for 428, and the text has 558 - 134 - 6 = 418.
    /// </summary>
    public void Draw(in Rect rect, float alpha)
    {
        int buttons = Kind == 0 ? ButtonWidth + 2 : 0;
        float right = rect.Right - buttons;
        DrawPicture(rect, alpha);
        var panel = new Rect(rect.X + PictureWidth + 2, rect.Y, right - rect.X - PictureWidth - 2, RowHeight);
        Gui.FillRect(panel, panelColor.WithAlphaScale(alpha));
        Gui.DrawOutline(panel, 1, Palette.White15.WithAlphaScale(alpha));
        float x = (int)rect.X + TextX, width = right - x - 6;
        Gui.DrawTextBlockAt(right - 6 - (countBlock?.Width ?? 0), (int)rect.Y + 2, countBlock, Palette.White75.WithAlphaScale(alpha), ControlFlags.None);
        // Goes before the title, because the layout done in there also makes titleBlock.
        DrawTeaser(x, rect.Y + 21, (int)width, alpha);
        Gui.DrawTextBlockAt(x, (int)rect.Y + 2, titleBlock, Color.White with { A = alpha }, ControlFlags.None);
        // Without a button the rectangle stays empty.
        buttonRect = default;
        if (Kind == 0)
        {
            buttonRect = new(rect.Right - ButtonWidth, rect.Y, ButtonWidth, RowHeight);
            Gui.DrawHoverButton(buttonRect, Gui.GetCachedTextBlock("vote", ControlFlags.None), alpha);
        }
        else if (morePictures.Length > 0)
        {
            // At the height of the second text line, 21 + 19 = 40, which is why the layout leaves
            // MoreWidth free there.
            buttonRect = new(right - MoreWidth - 2, rect.Y + 40, MoreWidth, 18);
            Gui.DrawHoverButton(buttonRect, Gui.GetCachedTextBlock("page_more_pictures", ControlFlags.None), alpha);
        }
        // Cleared on each drawing, so a picture that was hot before the row was folded can't be
        // tapped afterwards.
        hotPicture = -1;
        if (Expanded) DrawMorePictures(rect, alpha);
    }

    /// <summary>
    /// The first match wins: link, button, then pictures. With hotPicture at -1 the main picture is
    /// shown; index 0 stands for file number 1.
    /// </summary>
    public void Tap(ObjectList list)
    {
        if (link.Length > 0 && Util.PointerInRect(linkRect)) Util.OpenUrl(link);
        else if (Util.PointerInRect(buttonRect)) TapButton(list);
        else if (Util.PointerInRect(pictureRect) || hotPicture >= 0) AppController.Instance!.News.ShowPicture(hotPicture < 0 ? name + PictureEnding : PictureFile(hotPicture + 1), Title);
    }

    /// <summary>Such records have a '-' where there is nothing.</summary>
    private static string TextOf(string line) => line == Keys.None ? "" : line;

    private static string PictureKey(string file) => ImageStore.RegisterImageUrl(AppController.Instance!.Pictures.PictureAddress(file), highResolution: false);

    private string PictureFile(int number) => Pairs.Key(name + "_", number) + PictureEnding;

    /// <summary>
    /// The new state is worked out before the loop, which folds this row as well. So at most one
    /// row of the list is open, and a tap on the open one closes it.
    /// </summary>
    private void TapButton(ObjectList list)
    {
        if (Kind == 0)
        {
            AppController.Instance!.News.ChooseRecord(this);
            return;
        }
        bool open = !Expanded;
        foreach (NewsItem item in list.Items) item.Expanded = false;
        Expanded = open;
    }

    private void DrawPicture(in Rect rect, float alpha)
    {
        AppController app = AppController.Instance!;
        pictureRect = new(rect.X, rect.Y, PictureWidth, RowHeight);
        Color color = Color.White with { A = alpha * (Util.PointerInRect(pictureRect) ? 1 : 0.95f) };
        if (app.Pictures.GroupAtlas is { } groups && groups.FindSprite(icon) is >= 0 and var group) groups.DrawSpriteCropped(pictureRect, group, 0.5f, color);
        else
        {
            Gui.FillRect(pictureRect, Palette.White05.WithAlphaScale(alpha));
            SettingsModule.DrawIcon(icon, rect.X + 2, rect.Y + 2, 16, color);
        }
        // Drawn last, over the group sprite or the icon.
        ImageStore.DrawImage(pictureKey, pictureRect, null, color);
    }

    /// <summary>Two lines, the second with room for a link; what is left over is cut.</summary>
    private void DrawTeaser(float x, float y, int width, float alpha)
    {
        TextBlock? caption = link.Length > 0 ? Gui.GetCachedTextBlock("page_read_more", ControlFlags.None) : null;
        // Measuring and wrapping are done only for a new width; link and number of pictures are
        // fixed, so they needn't be compared. A caption of 60 takes 68 of the second line, or 188
        // with more pictures.
        if (width != layoutWidth) LayOutTeaser(width, (caption?.Width + 8 ?? 0) + (morePictures.Length > 0 ? MoreWidth : 0));
        Color color = Palette.White75.WithAlphaScale(alpha);
        Gui.DrawTextBlockAt(x, y, line1, color, ControlFlags.None);
        Gui.DrawTextBlockAt(x, y + 19, line2, color, ControlFlags.None);
        linkRect = default;
        if (caption == null) return;
        // The link follows 6 after the second line, or starts at its left edge when there is no
        // such line.
        linkRect = new(x + (line2?.Width + 6 ?? 0), y + 19, caption.Width, 18);
        Gui.DrawTextBlockAt(linkRect.X, linkRect.Y, caption, (Util.PointerInRect(linkRect) ? Palette.Ice : Palette.Azure).WithAlphaScale(0.75f * alpha), ControlFlags.Underline);
    }

    private TextBlock? line1, line2;
    /// <summary>
    /// No real width is -1, so the first drawing lays out the text.
    /// </summary>
    private int layoutWidth = -1;

    /// <param name="taken">Of the second line.</param>
    private void LayOutTeaser(int width, int taken)
    {
        layoutWidth = width;
        titleBlock = Gui.CreateTextBlock(Title, ControlFlags.Bold, width - CountWidth);
        // A wish may be no more than a name.
        string teaser = Teaser == Title && Gui.MeasureText(ControlFlags.Bold, Title).X <= width - CountWidth ? "" : Teaser;
        List<string> lines = Gui.WrapText(new(0, 0, width, 0), teaser, ControlFlags.None);
        // All that follows the first wrapped line becomes one string, cut to fit below. If "a
        // light rifle for scouts" wraps after "rifle", the rest from position 13 is " for scouts",
        // and Trim takes the blank. Min keeps the index within the teaser.
        string first = lines.Count > 0 ? lines[0] : "", rest = teaser[Math.Min(teaser.Length, first.Length)..].Trim();
        line1 = Gui.CreateTextBlock(first, ControlFlags.None);
        line2 = rest.Length > 0 ? Gui.CreateTextBlock(Gui.FitTextToWidth(ControlFlags.None, rest, width - taken), ControlFlags.None) : null;
    }

    private void DrawMorePictures(in Rect rect, float alpha)
    {
        const int step = PictureWidth + 2;
        // Only whole pictures are drawn: with a width of 600 the fourth needs 4 * 130 + 2 = 522
        // and fits, a fifth would need 652. They lie below the row, from 62 to 126.
        for (int i = 0; i < morePictures.Length && (i + 1) * step + 2 <= rect.Width; i++)
        {
            var place = new Rect((int)rect.X + i * step, (int)rect.Y + RowHeight + 2, PictureWidth, ExpandedHeight);
            bool hot = Util.PointerInRect(place);
            if (hot) hotPicture = i;
            ImageStore.DrawImage(morePictures[i], place, null, Color.White with { A = alpha * (hot ? 1 : 0.75f) });
        }
    }
}

/// <summary>Those with the most votes first.</summary>
public sealed class NewsItemComparer : IComparer<NewsItem>
{
    public static readonly NewsItemComparer Instance = new();

    /// <summary>
    /// The operands are swapped to sort downwards: for counts 5 and 12 the result is 1, so 12 comes
    /// first. A null counts as 0.
    /// </summary>
    public int Compare(NewsItem? a, NewsItem? b) => (b?.Count ?? 0).CompareTo(a?.Count ?? 0);
}
