/*
 * Draws one slot of a list of profiles and, when clicked, switches the map to that profile. The
 * widget keeps only its slot number and its texts; Friend looks up the entry at each use and so
 * follows changes in the list. IsShown decides both the highlight in Draw and whether OnRelease
 * ignores the click.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>Whose firearms the map shows, or can show: the player's own, or a friend's, with his rank and points.</summary>
/// <param name="slot">0 is the player, the others are friends from 1 on.</param>
public sealed class SlotListWidget(int slot) : UiWidget
{
    private const int PictureSize = 20, Margin = 6, Gap = 8;

    private readonly string ownName = Gui.Translate("my_firearms");
    private TextBlock? name, points;

    private static AppController App => AppController.Instance!;

    /// <summary>Null for the player's own slot.</summary>
    private PlayerEntry? Friend => slot > 0 && slot <= App.Profile.Players.Count ? App.Profile.Players[slot - 1] : null;

    /// <summary>
    /// A negative visited id stands for the player's own profile. A slot beyond the last friend is
    /// never shown.
    /// </summary>
    private bool IsShown => slot == 0 ? App.VisitedPlayerId < 0 : Friend is { } friend && friend.Id == App.VisitedPlayerId;

    public override bool ClickActivates() => false;

    public override void OnRelease()
    {
        // The online check comes last, so it is made only for a click that would lead somewhere.
        if (!OwnerControl.IsUnderPointer() || IsShown || !App.RequireOnline("needs_server")) return;
        Gui.Sounds.PlayClickSound();
        // An empty slot offers to add a friend, and a friend with a negative id has his key opened
        // as a link; the others are requested from the server.
        if (slot == 0) App.Items.ReturnToOwnProfile(null);
        else if (Friend is not { } friend) App.PushScreen(ScreenId.AddFriend);
        else if (friend.Id < 0) PlatformServices.OpenLink(friend.Key);
        else
        {
            App.PushScreen(ScreenId.VisitingPlayer, friend.Name);
            App.Server.PostServerRequest(ServerRequestKind.VisitPlayer, (Keys.Id, Pairs.Text(friend.Id)), (Keys.Second, Pairs.Text(friend.Extra)));
        }
    }

    public override void Draw()
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        bool shown = IsShown, hot = OwnerControl.IsUnderPointer();
        if (shown)
        {
            Gui.FillRect(rect, Palette.White10);
            Gui.FillRectXYWH(rect.X, rect.Bottom - 2, rect.Width, 2, Palette.Amber90);
        }
        var picture = new Rect(rect.X + Margin, (int)(rect.Y + (rect.Height - PictureSize) / 2), PictureSize, PictureSize);
        Gui.FillRect(picture, Palette.White15);
        App.SharedAtlas?.DrawSpriteByName(picture, Friend?.Sign ?? SharedSprites.Player, shown || hot ? Palette.White90 : Palette.White65);
        // The points come before the name, which gets the width they leave: of 150, points 30 wide
        // and the gap of 8 leave 112.
        Gui.UpdateTextBlock(ref points, Friend?.ScoreText ?? "", ControlFlags.Small);
        Rect texts = rect with { X = picture.Right + Gap, Width = rect.Right - Margin - picture.Right - Gap };
        Gui.DrawTextBlockInRect(texts, points, shown || hot ? Palette.White75 : Palette.White50, ControlFlags.Shadow | ControlFlags.Middle | ControlFlags.Right | ControlFlags.Small);
        Gui.UpdateTextBlock(ref name, Friend?.Name ?? ownName, shown ? ControlFlags.Bold : ControlFlags.None, (int)texts.Width - (points == null ? 0 : points.Width + Gap));
        Gui.DrawTextBlockInRect(texts, name, shown || hot ? Palette.White : Palette.White75, ControlFlags.Shadow | ControlFlags.Middle);
    }
}
