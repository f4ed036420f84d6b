using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>The windows of the main screens, and what their pages are laid out with.</summary>
public static partial class MainDialogs
{
    /// <summary>What other players have done lately.</summary>
    public static FeedList FeedListBox { get; private set; } = new();

    /// <summary>A picture by itself, in a window of its own.</summary>
    public static Texture? ViewerPicture { get; private set; }

    /// <summary>The title of that window.</summary>
    public static string ViewerTitle { get; private set; } = "";

    private static UiManager Gui => UiManager.Instance;

    public static void ForgetPicture() => ViewerPicture = null;

    /// <summary>It has come from the server.</summary>
    public static void TakePicture(Texture picture) => ViewerPicture = picture;

    /// <summary>Fetches a picture of the server and shows it by itself.</summary>
    public static void ShowPicture(string name, string title)
    {
        ViewerTitle = title;
        FetchPicture(name, MessageSubId.ViewerPicture);
    }

    /// <summary>The picture beside the open piece of news, as large as it is.</summary>
    public static void ShareNewsItem()
    {
        if (CurrentNewsEntry is not { } entry) return;
        if (Gui.CurrentLayer == LayerId.NewsEntry) Gui.PopLayer();
        ShowPicture(entry.Text.Replace(SmallPicture, LargePicture), entry.Title);
    }

    /// <summary>The firearm as a whole, 1024 x 512; -1 without one.</summary>
    private static (SpriteAtlas? Atlas, int Sprite) PictureOf(string key)
    {
        AppController app = AppController.Instance!;
        foreach (SpriteAtlas? atlas in (ReadOnlySpan<SpriteAtlas?>)[app.PagePictures.HighResItemSprites, app.PagePictures.ItemSprites])
            if (atlas?.FindSprite(key) is >= 0 and var sprite) return (atlas, sprite);
        return (null, -1);
    }

    internal static void Reset()
    {
        (FeedListBox, newsList, RecordListA, RecordListB) = (new(), new(), new(), new());
        newsEntries.Clear();
        (newsButtons, firstItems, seenDays) = ([], [], 255);
        (CurrentNewsEntry, AnnouncedItem, chosenRecord, newsPicture, pictureAsked, ViewerPicture, ViewerTitle) = (null, null, null, null, false, null, "");
        (suggestionField, suggestionBox, linkName, linkPassword) = (null, null, null, null);
        ItemCarouselWidget.Reset();
    }
}
