namespace Lockwork.Game.Online.Wire;

// Signing in, and what the game is told then. The numbers that tune it stand in TuningKeys.
public static partial class Keys
{
    /// <summary>The device and the game, in words.</summary>
    public const string About = "about";
    public const string Name = "name", Language = "language";
    /// <summary>The digest of what was typed; that itself never leaves the game.</summary>
    public const string Password = "password";
    /// <summary>The same, as the game keeps it.</summary>
    public const string PasswordHash = "password_hash";
    /// <summary>How far an account is that was linked with a profile.</summary>
    public const string AccountMode = "mode";
    public const string New = "new", Email = "email", Consent = "consent", Check = "check";

    /// <summary>Signs the gallery's forms.</summary>
    public const string Secret = "secret";
    /// <summary>Marks an answer that also serves without a server.</summary>
    public const string Offline = "offline";
    public const string Newest = "newest";
    public const string Tutorial = "tutorial";
    public const string Tester = "tester", Administrator = "administrator", Diagnostics = "diagnostics";
    /// <summary>The player hasn't agreed to the terms of use yet.</summary>
    public const string Terms = "terms";
    /// <summary>With a day's first login: which day in a row it is, from 1 to 7, what each of them brings, and what it has brought now.</summary>
    public const string WeekDay = "week_day", WeekValues = "week_values", WeekPaid = "week_paid";
    public const string PriceFactor = "price_factor", Prices = "prices", Favourites = "favourites";

    /// <summary>With the numbers 1 to 4: how the range's touch pad is set.</summary>
    public const string Pad = "pad";

    public const string LanguageArchive = "language_archive", CatalogueArchive = "catalogue_archive", AtlasArchive = "atlas_archive",
        MusicArchive = "music_archive", ImageArchive = "image_archive";
    /// <summary>Ends before the number.</summary>
    public const string PageArchive = "page_archive";

    public const string FeedCount = "feed_count", FeedText = "feed_text", FeedIds = "feed_ids";

    /// <summary>News that the player hasn't seen; each has three texts, with its id behind the key.</summary>
    public const string NewsIds = "news_ids", NewsTitle = "news_title_", NewsText = "news_text_", NewsAction = "news_action_";

    /// <summary>The next item that comes to the catalogue, and in how many seconds.</summary>
    public const string NextItem = "next_item", NextItemIn = "next_item_in";
    /// <summary>Three numbers of the quiz: see <see cref="Refill"/> for when the next may begin.</summary>
    public const string Quiz = "quiz";
    /// <summary>Seconds since the next quiz was due; below 0 it isn't yet.</summary>
    public const string Refill = "refill";

    /// <summary>With a word of <see cref="Words.NameGroups"/> behind it: "name;value" between '|'.</summary>
    public const string NameGroup = "names_";

    // The game's own server sends neither.
    /// <summary>Items that only some players see, and this one does: ids between commas.</summary>
    public const string ListedItems = "listed_items";
    /// <summary>Items with a page of their own on the web: ids between blanks.</summary>
    public const string ItemsWithPage = "items_with_page";
}
