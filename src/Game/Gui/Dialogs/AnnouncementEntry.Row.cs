using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

public enum AnnouncementField
{
    /// <summary>A text alone, such as the month above its news.</summary>
    Heading = 0,
    Item = 1,
    Plain = 3,
}

// The entry as a row of the news' list: date, text, the item's picture, and a button at the right end.
public sealed partial class AnnouncementEntry
{
    private const int ButtonWidth = 40, TextStart = 90, Inset = 4, LineTop = 3;

    /// <summary>The text gets its width when it is drawn.</summary>
    private const int AnyWidth = 9999;

    private const float DateAlpha = 0.5f, TextAlpha = 0.8f;

    private string rowText = "";
    private TextBlock? dateBlock;
    private TextBlock? textBlock;
    private Rect buttonRect;
    private SpriteAtlas? iconAtlas;
    private int iconSprite;
    private float iconScale;
    private int iconWidth, iconHeight;

    public AnnouncementField RowKind { get; set; }

    /// <summary>The item that the row tells of.</summary>
    public string ItemKey { get; private set; } = "";

    /// <summary>The first two numbers of the date: year and month.</summary>
    public int DateA { get; private set; }

    /// <inheritdoc cref="DateA"/>
    public int DateB { get; private set; }

    private bool Unread { get; set; }

    /// <summary>Makes it a heading.</summary>
    public void SetText(string text)
    {
        RowKind = AnnouncementField.Heading;
        textBlock = UiManager.Instance.CreateTextBlock(text, ControlFlags.Bold);
    }

    /// <summary>Reads a row of the news' list; false when it is of no use.</summary>
    public bool ParseRow(string row)
    {
        RowKind = AnnouncementField.Plain;
        if (row.Split(NewsWords.RowSeparator) is not [string id, string date, string text]) return false;
        IdText = id;
        NewsId = Util.ParseInt(id);
        Unread = AppController.Instance?.News.IsNewsPending(NewsId) == true;
        rowText = text;
        if (text.StartsWith(NewsWords.ItemRow, StringComparison.Ordinal) && !ParseItem(text)) return false;
        if (date.Split('-') is [string year, string month, _]) (DateA, DateB) = (Util.ParseInt(year), Util.ParseInt(month));
        dateBlock = UiManager.Instance.CreateTextBlock(date, ControlFlags.None);
        textBlock = UiManager.Instance.CreateTextBlock(rowText, ControlFlags.None, AnyWidth);
        return true;
    }

    public void Draw(in Rect rect, float alpha)
    {
        UiManager gui = UiManager.Instance;
        float y = rect.Y, rowHeight = rect.Height;
        Color white = Color.White with { A = TextAlpha * alpha };
        if (RowKind == AnnouncementField.Heading)
        {
            gui.DrawTextBlockInRect(rect with { Y = rect.Y + LineTop }, textBlock, white, ControlFlags.Centre);
            return;
        }
        buttonRect = new(rect.Right - ButtonWidth, rect.Y + 2, ButtonWidth, rect.Height - 4);
        float right = buttonRect.X;
        if (iconAtlas != null) DrawIcon(iconAtlas, iconSprite, iconWidth, iconHeight, iconScale);
        if (Unread && AppController.Instance?.InterfaceAtlas is { } signs)
        {
            int sign = signs.FindSprite(SpriteNames.New);
            DrawIcon(signs, sign, signs.GetSpriteWidth(sign), signs.GetSpriteHeight(sign), 1);
        }
        gui.DrawTextBlockAt(rect.X + Inset, rect.Y + LineTop, dateBlock, Color.White with { A = DateAlpha * alpha }, ControlFlags.None);
        gui.UpdateTextBlock(ref textBlock, rowText, ControlFlags.None, (int)(right - rect.X) - TextStart);
        gui.DrawTextBlockAt(rect.X + TextStart, rect.Y + LineTop, textBlock, white, ControlFlags.None);
        gui.DrawHoverButton(buttonRect, null, alpha);

        // Each takes its room from the text.
        void DrawIcon(SpriteAtlas atlas, int sprite, int width, int height, float scale)
        {
            right -= width + 2;
            atlas.DrawSpriteAt(right, y + (rowHeight - height) / 2, sprite, Color.White with { A = alpha }, scale);
        }
    }

    /// <summary>The list was tapped: the button leads to the whole story, which may have to be loaded first.</summary>
    public void HandleTap()
    {
        if (RowKind == AnnouncementField.Heading || !Util.PointerInRect(buttonRect) || AppController.Instance is not { } controller) return;
        if (Unread)
        {
            controller.News.HandleNewsItem(this);
            Unread = false;
        }
        if (RowKind == AnnouncementField.Plain && !string.IsNullOrEmpty(DetailText))
        {
            controller.PushScreen(ScreenId.NewsEntry);
            return;
        }
        controller.PushScreen(ScreenId.LoadingNewsEntry);
        int selected = AppController.Instance!.News.GetSelectedNewsEntry()?.NewsId ?? NewsId;
        controller.Server.PostServerRequest(ServerRequestKind.AnnouncementQuery,
            ("news", selected.ToString(CultureInfo.InvariantCulture)), ("language", SettingsModule.UiLanguage.GetString()));
    }

    private bool ParseItem(string text)
    {
        if (text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [_, string name, ..])
        {
            DevConsole.PrintForced($"The news \"{text}\" names no item");
            return false;
        }
        if (AppController.Instance?.Items.FindItemByName(name) is not { } item)
        {
            DevConsole.PrintForced("News of an unknown item: " + name);
            return false;
        }
        RowKind = AnnouncementField.Item;
        ItemKey = item.Key;
        Argument = name;
        rowText = $"{UiManager.Instance.Translate("news_item")}: {item.DisplayName}";
        SetIcon(AppController.Instance.CatalogueAtlas, item.MarkSprite);
        return true;
    }

    /// <summary>Made smaller where it is higher than the row.</summary>
    private void SetIcon(SpriteAtlas? atlas, int sprite)
    {
        if (atlas == null || sprite < 0) return;
        (iconAtlas, iconSprite) = (atlas, sprite);
        int width = atlas.GetSpriteWidth(sprite), height = atlas.GetSpriteHeight(sprite);
        iconScale = AnnouncementList.LineHeight < height ? (float)AnnouncementList.LineHeight / height : 1;
        (iconWidth, iconHeight) = ((int)(iconScale * width), (int)(iconScale * height));
    }
}
