namespace Lockwork.Game.Foundation;

/// <summary>What the sprites are called that the game looks up by name. Each name says what its picture shows.</summary>
public static class SpriteNames
{
    // On the boot page.
    public const string Logo = "logo";
    public const string LogoStrip = "logo_strip";

    // On the interface page, white where a control gives them their colour.
    public const string Locked = "locked";
    public const string Check = "check";
    public const string Favourite = "favourites";
    public const string Close = "close";
    public const string New = "new";
    public const string Stored = "stored";
    public const string Offline = "offline";
    public const string PopupArrow = "popup_arrow";
    public const string Back = "back";
    public const string Info = "info";
    public const string Separator = "separator";
    public const string Marked = "marked";
    public const string RatingEmpty = "rating_empty";
    public const string RatingFilled = "rating_filled";
    public const string NoHints = "no_hints";
    public const string NoMisses = "no_misses";
    public const string Previous = "previous";
    public const string Next = "next";
    public const string Mouse = "mouse";
    public const string Dot = "dot";
    public const string Unpacking = "unpacking";
    public const string FavouriteHint = "favourite_hint";
    public const string SharePicture = "share_picture";
    public const string Menu = "menu";
    public const string DayOpen = "day_open";
    public const string DayDone = "day_done";
    public const string BadgeOff = "badge_off";
    public const string BadgeOn = "badge_on";

    /// <summary>The busy spinner's frames are this and 0 to 4.</summary>
    public const string SpinnerPrefix = "spinner";

    // On the badge page, where the favourite's star comes a second time and larger.
    public const string Medal = "medal";
    public const string MedalMissing = "medal_missing";
    public const string Trophy = "trophy";
    public const string Bullseye = "bullseye";
    public const string Laurel = "laurel";
    public const string Help = "help";
    public const string Alert = "alert";

    // On the panel page.
    public const string Panel = "panel";
    public const string PanelLit = "panel_lit";
    public const string PanelDark = "panel_dark";
    public const string Knob = "knob";

    // The tutorial's arrows.
    public const string GuideLeft = "guide_left";
    public const string GuideDown = "guide_down";

    // On the colour picker's page. The second of each pair says that the player has done it.
    public const string ColorMarker = "color_marker";
    public const string VoteUp = "vote_up", VotedUp = "voted_up";
    public const string VoteDown = "vote_down", VotedDown = "voted_down";
    public const string Report = "report", Reported = "reported";
}
