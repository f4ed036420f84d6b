/*
 * Gives fixed tables that tie sprite names to rectangles on a few atlas pages, so that code can
 * find a sprite by page and name. Each table takes its page's load name from AssetNames and its
 * sprite names from SpriteNames or SignInSprites. The tables are built once, when the type is
 * first used, and are shared from then on, so a write to a Sprites array would reach all who read
 * it. After scaling, every place lies within its page's Width and Height.
 */
namespace Lockwork.Game.Foundation;

/// <summary>A page whose sprites lie where the table says. Scale multiplies place and size alike.</summary>
public sealed record SpritePage(string Name, int Width, int Height, SpritePlace[] Sprites)
{
    /// <summary>
    /// Both sprites span the full width; the strip starts at 182, which leaves two empty units
    /// under the logo's 180.
    /// </summary>
    public static readonly SpritePage Boot = new(AssetNames.BootPage, 256, 256,
    [
        new(SpriteNames.Logo, 0, 0, 256, 180),
        new(SpriteNames.LogoStrip, 0, 182, 256, 10),
    ]);

    /// <summary>
    /// Rows without a last number are in page units; those with 0.5 are written on a grid twice as
    /// fine, so their numbers may pass 128. The last spinner frame at 210, 204 with 46 x 52 becomes
    /// 105, 102 with 23 x 26 and ends exactly at the corner 128, 128.
    /// </summary>
    public static readonly SpritePage Interface = new(AssetNames.InterfacePage, 128, 128,
    [
        new(SpriteNames.Locked, 0, 0, 20, 20),
        new(SpriteNames.Check, 20, 0, 20, 20),
        new(SpriteNames.Favourite, 40, 0, 20, 20),
        new(SpriteNames.Close, 0, 20, 20, 20),
        new(SpriteNames.New, 20, 20, 20, 20),
        new(SpriteNames.Stored, 40, 20, 20, 20),
        new(SpriteNames.Offline, 0, 40, 20, 20),
        new(SpriteNames.PopupArrow, 20, 40, 20, 20),
        new(SpriteNames.Back, 40, 40, 20, 20),
        new(SpriteNames.Info, 0, 60, 20, 20),
        new(SpriteNames.Separator, 2, 220, 20, 6, 0.5f),
        new(SpriteNames.Marked, 64, 0, 18, 21),
        new(SpriteNames.RatingEmpty, 83, 0, 20, 20),
        new(SpriteNames.RatingFilled, 103, 0, 20, 20),
        new(SpriteNames.NoHints, 64, 44, 20, 20),
        new(SpriteNames.NoMisses, 84, 44, 20, 20),
        new(SpriteNames.Previous, 64, 24, 20, 20),
        new(SpriteNames.Next, 84, 24, 20, 20),
        new(SpriteNames.Mouse, 0, 80, 20, 25),
        new(SpriteNames.Dot, 0, 232, 24, 24, 0.5f),
        new(SpriteNames.Unpacking, 44, 122, 48, 48, 0.5f),
        new(SpriteNames.SpinnerPrefix + "0", 26, 204, 46, 52, 0.5f),
        new(SpriteNames.SpinnerPrefix + "1", 72, 204, 46, 52, 0.5f),
        new(SpriteNames.SpinnerPrefix + "2", 118, 204, 46, 52, 0.5f),
        new(SpriteNames.SpinnerPrefix + "3", 164, 204, 46, 52, 0.5f),
        new(SpriteNames.SpinnerPrefix + "4", 210, 204, 46, 52, 0.5f),
        new(SpriteNames.FavouriteHint, 92, 158, 72, 46, 0.5f),
        new(SpriteNames.SharePicture, 210, 90, 46, 36, 0.5f),
        new(SpriteNames.Menu, 210, 50, 46, 36, 0.5f),
        new(SpriteNames.DayOpen, 166, 162, 44, 36, 0.5f),
        new(SpriteNames.DayDone, 212, 162, 44, 36, 0.5f),
        new(SpriteNames.BadgeOff, 116, 128, 10, 10, 0.5f),
        new(SpriteNames.BadgeOn, 116, 138, 10, 10, 0.5f),
    ]);

    /// <summary>
    /// Every row is at half scale, so a medal of 64 x 64 takes 32 x 32 units. Favourite is also a
    /// name on the Interface page, 20 x 20 there and 40 x 40 here, so a name picks one sprite only
    /// together with its page.
    /// </summary>
    public static readonly SpritePage Badges = new(AssetNames.BadgePage, 128, 128,
    [
        new(SpriteNames.Medal, 0, 0, 64, 64, 0.5f),
        new(SpriteNames.MedalMissing, 64, 0, 64, 64, 0.5f),
        new(SpriteNames.Favourite, 0, 66, 80, 80, 0.5f),
        new(SpriteNames.Trophy, 84, 66, 80, 80, 0.5f),
        new(SpriteNames.Bullseye, 168, 66, 80, 80, 0.5f),
        new(SpriteNames.Laurel, 0, 150, 126, 80, 0.5f),
        new(SpriteNames.Help, 130, 0, 44, 44, 0.5f),
        new(SpriteNames.Alert, 174, 0, 52, 52, 0.5f),
    ]);

    /// <summary>
    /// Large pictures get their names by joining, as "guest" and "_large" give "guest_large".
    /// Rewards have only that form, while Unavailable is 80 x 80 without the suffix.
    /// </summary>
    public static readonly SpritePage SignIn = new(AssetNames.SignInPage, 512, 256,
    [
        new(SignInSprites.Guest, 0, 0, 44, 44),
        new(SignInSprites.Account, 44, 0, 44, 44),
        new(SignInSprites.GameService, 88, 0, 44, 44),
        new(SignInSprites.GuestMark, 132, 0, 20, 20),
        new(SignInSprites.Guest + SignInSprites.LargeSuffix, 0, 46, 80, 80),
        new(SignInSprites.Account + SignInSprites.LargeSuffix, 80, 46, 80, 80),
        new(SignInSprites.GameService + SignInSprites.LargeSuffix, 160, 46, 80, 80),
        new(SignInSprites.Unavailable, 240, 46, 80, 80),
        new(SignInSprites.Points + SignInSprites.LargeSuffix, 0, 128, 80, 80),
        new(SignInSprites.Tokens + SignInSprites.LargeSuffix, 80, 128, 80, 80),
        new(SignInSprites.Firearm + SignInSprites.LargeSuffix, 160, 128, 80, 80),
    ]);

    /// <summary>The first points left, the second down. Their places touch; both leave that corner empty.</summary>
    public static readonly SpritePage GuideArrows = new(AssetNames.GuideArrowPage, 64, 64,
    [
        new(SpriteNames.GuideLeft, 0, 0, 38, 32),
        new(SpriteNames.GuideDown, 32, 26, 32, 38),
    ]);

    /// <summary>
    /// The three panels share one size, 104 x 38 units after scaling, and are stacked at 0, 38 and
    /// 76.
    /// </summary>
    public static readonly SpritePage Panels = new(AssetNames.PanelPage, 128, 128,
    [
        new(SpriteNames.Panel, 0, 0, 208, 76, 0.5f),
        new(SpriteNames.PanelLit, 0, 76, 208, 76, 0.5f),
        new(SpriteNames.PanelDark, 0, 152, 208, 76, 0.5f),
        new(SpriteNames.Knob, 206, 0, 50, 50, 0.5f),
    ]);
}
