/*
 * Turns a feed entry about a run into a row that can be drawn and tapped. Load reads the entry,
 * finds its item and ends with Prepare, which lays out the texts once; Draw then only paints those
 * blocks. Prepare needs the item that Load found, so it may run again later, but not before a Load
 * that returned true. The quiet variant shares all of this and changes one colour.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>A run that a player has finished: who, with what, how long, and when.</summary>
public class NewsListItem : ConfigListItem
{
    private const int PictureWidth = 104, PictureHeight = 52, TextX = 118, LineHeight = 18;
    private const string ActivityTexts = "feed_", DateFormat = "yyyy-MM-dd HH:mm";

    private WeaponModel? item;
    private string player = "", status = "";
    private SceneActivity activity;
    private float seconds;
    /// <summary>
    /// They start at -1 for "not told". Both signs ask for exactly 0 hints, and for misses of 0 or
    /// taps of at least 0, so an unknown count earns no sign.
    /// </summary>
    private int hints = -1, misses = -1, taps = -1;
    private TextBlock? nameBlock, itemBlock, runBlock, dateBlock;

    /// <summary>Where the player can be looked at; empty for nowhere.</summary>
    public string Link { get; private set; } = "";

    /// <summary>Of the item's name.</summary>
    protected virtual Color Color => Palette.White90;

    /// <summary>Nothing of it was the player's own doing.</summary>
    private bool IsWatched => status == FeedWords.Watched;

    /// <summary>No hint was used, and no part tapped that couldn't move.</summary>
    private bool IsClean => !IsWatched && hints == 0 && misses == 0;

    /// <summary>As in the drill and the lists of records: neither hasty taps nor a hint.</summary>
    private bool IsCalm => !IsWatched && hints == 0 && taps >= 0 && taps < GameDefs.TapWarningLimit;

    public override bool Load(KeyValueConfig config)
    {
        int id = -1, mode = 0, count = 0;
        // The chain stops at the first missing field. base.Load comes first and sets Order, which
        // the date needs. Key and Picture only have to be present.
        bool complete = base.Load(config) && config.TryGetInt(FeedWords.Item, ref id) && config.TryGetInt(FeedWords.Count, ref count)
            && config.TryGetInt(FeedWords.Mode, ref mode) && config.TryGetFloat(FeedWords.Seconds, ref seconds)
            && config.TryGetString(FeedWords.Status, out status) && config.TryGetString(FeedWords.Text, out player)
            && config.TryGetRawString(FeedWords.Key, out _) >= 0 && config.TryGetRawString(FeedWords.Picture, out _) >= 0;
        // The lookup runs for an incomplete entry too, and the next line turns the entry down if
        // either check failed.
        item = AppController.Instance?.Items.GetItem(id);
        if (!complete || item == null) return false;
        activity = (SceneActivity)mode;
        // From here on the fields are optional: a missing one doesn't refuse the row.
        if (config.TryGetString(FeedWords.Link, out string link)) Link = link;
        config.TryGetInt(FeedWords.Hints, ref hints);
        config.TryGetInt(FeedWords.Misses, ref misses);
        config.TryGetInt(FeedWords.Taps, ref taps);
        // Has to come after the reading, since the texts are made from the player, the item, the
        // time and the status.
        Prepare();
        return true;
    }

    /// <summary>Lays out the texts in the player's language.</summary>
    public override void Prepare()
    {
        UiManager gui = UiManager.Instance;
        nameBlock = gui.CreateTextBlock(player, ControlFlags.None);
        itemBlock = gui.CreateTextBlock(item!.DisplayName, ControlFlags.Bold);
        string what = gui.Translate(ActivityTexts + GameDefs.SceneActivityName(activity));
        // The time is left out when it is 0 or when the run was only watched.
        runBlock = gui.CreateTextBlock(seconds > 0 && !IsWatched ? $"{what}, {Util.FormatRunTime(seconds)}" : what, ControlFlags.None);
        // The time is shown in the local zone, but in a fixed format whatever the culture.
        dateBlock = gui.CreateTextBlock(Util.FromUnixTime(Order).ToLocalTime().ToString(DateFormat, CultureInfo.InvariantCulture), ControlFlags.Small);
    }

    public override void Draw(in Rect rect, float alpha)
    {
        UiManager gui = UiManager.Instance;
        // The picture with 6 above and below fills the 64 units of a FeedList row. It ends at 108,
        // which leaves 10 before the text.
        var picture = new Rect(rect.X + 4, rect.Y + 6, PictureWidth, PictureHeight);
        gui.FillRect(picture, Palette.White05.WithAlphaScale(alpha));
        if (item != null) AppController.Instance?.CatalogueAtlas?.DrawSprite(picture, item.MarkSprite, Color.White with { A = alpha });
        float x = rect.X + TextX, y = rect.Y + 6;
        gui.DrawTextBlockAt(x, y, itemBlock, Color.WithAlphaScale(alpha), ControlFlags.None);
        gui.DrawTextBlockAt(x, y + LineHeight, runBlock, Palette.White75.WithAlphaScale(alpha), ControlFlags.None);
        gui.DrawTextBlockAt(x, y + 2 * LineHeight, nameBlock, Palette.Amber90.WithAlphaScale(alpha), ControlFlags.None);
        float right = rect.Right - 8;
        // Moving left by the block's own width lines the date up with the right edge.
        gui.DrawTextBlockAt(right - (dateBlock?.Width ?? 0), y + 2 * LineHeight, dateBlock, Palette.White50.WithAlphaScale(alpha), ControlFlags.None);
        if (AppController.Instance?.InterfaceAtlas is not { } signs) return;
        // Each sign has its own place, 24 units apart, so both can show, and one alone doesn't
        // move.
        if (IsClean) signs.DrawSpriteAtByName(right - 20, y, SpriteNames.NoMisses, Palette.White75.WithAlphaScale(alpha));
        if (IsCalm) AppController.Instance.SharedAtlas?.DrawSpriteAtByName(right - 44, y, SharedSprites.CalmRun, Palette.White75.WithAlphaScale(alpha));
    }

    public override void Activate()
    {
        if (item != null) AppController.Instance?.Items.SelectItem(item.Id, immediate: true, centreOnMap: true, record: true, leadsToList: false);
    }
}

/// <summary>A run that is told more quietly.</summary>
public sealed class GreyNewsListItem : NewsListItem
{
    /// <summary>
    /// Draw uses it for the item's name alone; the other texts keep their colours.
    /// </summary>
    protected override Color Color => new(0.8f, 0.8f, 0.8f);
}
