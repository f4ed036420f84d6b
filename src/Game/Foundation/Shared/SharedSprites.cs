namespace Lockwork.Game.Foundation;

/// <summary>
/// What the sprites of the shared page are called, in which every screen has its own. For a new one: a name here, a row
/// in the content's SharedPictures. Its place on the page is found by the build.
/// </summary>
public static class SharedSprites
{
    // White, 20 x 20: for bars and beside captions.
    public const string Player = "player";
    public const string Records = "records";
    public const string Information = "information";
    public const string Settings = "settings";
    public const string Quit = "quit";
    public const string FoldDown = "fold_down";
    public const string FoldUp = "fold_up";
    public const string AddFriend = "add_friend";
    public const string RemoveFriend = "remove_friend";
    public const string Ranking = "ranking";
    public const string ZoomIn = "zoom_in";
    public const string ZoomOut = "zoom_out";
    public const string CentreMap = "centre_map";
    public const string Web = "web";
    public const string More = "more";
    public const string Search = "search";
    public const string Browse = "browse";
    public const string Feed = "feed";
    public const string Milestones = "milestones";

    // What the browser's two toggles show is on now.
    public const string LayoutList = "layout_list";
    public const string LayoutGrid = "layout_grid";
    public const string OrderByName = "order_by_name";
    public const string OrderBySize = "order_by_size";

    // Sections of an item's page.
    public const string SectionSecondMap = "section_second_map";
    public const string SectionType = "section_type";
    public const string SectionCategory = "section_category";
    public const string SectionPeriod = "section_period";
    public const string SectionRange = "section_range";
    public const string SectionGroup = "section_group";

    // On dark plates that can be read on any picture: 36 x 36 at the left edge, 29 x 29 on an item's picture.
    public const string SideSearch = "side_search";
    public const string SideBrowse = "side_browse";
    public const string SideFeed = "side_feed";
    public const string SideMilestones = "side_milestones";
    public const string PageBack = "page_back";
    public const string PageHistory = "page_history";
    public const string PageForward = "page_forward";
    public const string PageCamera = "page_camera";

    // The two marks beside an item's header, 30 x 34.
    public const string ItemFavourite = "item_favourite";
    public const string ItemNoFavourite = "item_no_favourite";
    public const string ItemFavouriteList = "item_favourite_list";

    /// <summary>Says on the price's button that it costs more now, 23 x 23.</summary>
    public const string PriceRaised = "price_raised";

    /// <summary>With 0 to 10 behind it: an amber badge for a count; and the one for all above.</summary>
    public const string CountPrefix = "count_", CountMore = "count_more";

    /// <summary>With 0 to 9 behind them: the sign of a rank, white, 20 x 20; its medal, 64 x 64.</summary>
    public const string RankPrefix = "rank_", MedalPrefix = "medal_";

    /// <summary>Behind a medal, 96 x 96; the second from rank 6 on.</summary>
    public const string MedalPlate = "medal_plate", MedalPlateHigh = "medal_plate_high";

    /// <summary>With a number of steps behind them (16, 13 or 6): a block a step, white, 160 x 8 and 8 x 160.</summary>
    public const string ProgressLying = "progress_lying_", ProgressStanding = "progress_standing_";

    /// <summary>Under a card's number and range, 80 x 37; the second for the longest range.</summary>
    public const string RangeBadge = "range_badge", RangeBadgeFar = "range_badge_far";

    /// <summary>Run along the tiles that lead to the second map and back.</summary>
    public const string PulseOnward = "pulse_onward", PulseBack = "pulse_back";

    /// <summary>With a digit behind it, 10 x 14.</summary>
    public const string DigitPrefix = "digit_";

    /// <summary>Stands between the two firearms of a pair, 32 x 32.</summary>
    public const string Versus = "versus";

    // In the help, white, 20 x 20.
    public const string HelpTurn = "help_turn";
    public const string HelpTakeApart = "help_take_apart";
    public const string HelpHint = "help_hint";
    public const string HelpOperate = "help_operate";
    public const string HelpClock = "help_clock";
    public const string HelpPaint = "help_paint";

    // Tabs of the paint workshop, white, 20 x 20; and a star of its gallery, 12 x 12.
    public const string PaintColours = "paint_colours";
    public const string PaintPatterns = "paint_patterns";
    public const string PaintDecals = "paint_decals";
    public const string PaintDesigns = "paint_designs";
    public const string PaintFold = "paint_fold";
    public const string RatingStar = "rating_star";

    /// <summary>From candle to clear sky, 250 x 20.</summary>
    public const string LightStrip = "light_strip";

    /// <summary>At the end of the title of a best run, 16 x 16.</summary>
    public const string TitleMark = "title_mark";

    // Over an open model: 36 x 36 on a plate, the pause 32 x 32, the two toggles 26 x 26, the badge 20 x 20.
    public const string ViewWhole = "view_whole";
    public const string ViewMove = "view_move";
    public const string ViewZoom = "view_zoom";
    public const string ActionPause = "action_pause", ActionPlay = "action_play";
    public const string CameraFollow = "camera_follow";
    public const string FastMotion = "fast_motion";
    public const string CalmRun = "calm_run";

    /// <summary>The game's name, small and quiet, 96 x 16.</summary>
    public const string SmallLogo = "small_logo";
}
