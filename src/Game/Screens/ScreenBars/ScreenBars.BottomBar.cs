/*
 * Builds the lower bar from nothing each time: zoom buttons inward from the right edge, the fold
 * button at the left, and between them, when unfolded, the slots and the friend buttons.
 * BuildBottomBar clears the layer and hands CreateSlots the room that the zoom buttons leave.
 * Folding and scrolling change only the console variable or firstFriend and then build again.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

// The bar along the lower edge of the map: the own firearms and those of friends, and how near the map is.
public sealed partial class ScreenBars
{
    private const int OwnSlotWidth = 144, FriendSlotWidth = 168;

    /// <summary>The first friend that has a place in the bar.</summary>
    private int firstFriend;
    /// <summary>
    /// Set by the last unfolded build, and the size of one step in ScrollFriends.
    /// </summary>
    private int friendSlots;

    /// <summary>The bottom bar is unfolded.</summary>
    private static bool IsSoundOff => BottomBarShown.GetBool();

    private static ConsoleVariable BottomBarShown => DevConsole.RegisterVariable("bottom_bar", ConsoleVariableType.Int, ConsoleVariable.On);

    /// <summary>Builds the bar anew.</summary>
    public void BuildBottomBar()
    {
        const LayerId layer = LayerId.BottomBar;
        Gui.CloseLayer(layer);
        int width = ScreenRenderer.ScreenWidth, height = MainDialogs.BottomBarHeight, y = ScreenRenderer.ScreenHeight - height;
        bool shown = IsSoundOff;
        if (shown) MainDialogs.DrawFooterBar(height, layer, Palette.Black75);

        int right = width - BarMargin;
        foreach ((ElementId id, string sprite) in (ReadOnlySpan<(ElementId, string)>)
            [(ElementId.CentreMap, SharedSprites.CentreMap), (ElementId.ZoomOut, SharedSprites.ZoomOut), (ElementId.ZoomIn, SharedSprites.ZoomIn)])
        {
            BarButton(id, right - BarButtonSkin.IconSize, y, height, sprite, "", layer);
            right -= BarButtonSkin.IconSize + 18;
        }
        app.Map.RefreshZoomButtons();
        BarButton(ElementId.FoldBottomBar, 8, y, height, shown ? SharedSprites.FoldDown : SharedSprites.FoldUp, "", layer);
        if (shown) CreateSlots(38, right, y, height, layer);
        UpdateSideButtonVisibility();
    }

    /// <summary>The own slot, friends, and the two buttons behind them.</summary>
    private void CreateSlots(int x, int right, int y, int height, LayerId layer)
    {
        Gui.CreateSeparator(x - 2, y + 2, height - 2, layer);
        bool captions = ScreenRenderer.ScreenWidth >= CaptionsFrom, isFriend = app.Profile.FindPlayerById(app.VisitedPlayerId) != null;
        // The third button, for removing a friend, counts only while a friend is being visited, as
        // below where it is made.
        int buttons = (isFriend ? 3 : 2) * ((captions ? 130 : BarButtonSkin.IconSize) + BarGap);
        // If 700 is left after the buttons and the own slot, room is 700 / 168 = 4. Four friends
        // all fit; with six, one place is given up for the arrows, so three show and firstFriend
        // can be 0 to 3.
        int friends = app.Profile.Players.Count, room = Math.Max(0, (right - x - buttons - OwnSlotWidth) / FriendSlotWidth);
        bool scrolls = friends > room;
        friendSlots = Math.Min(friends, scrolls ? Math.Max(0, room - 1) : room);
        firstFriend = Math.Clamp(firstFriend, 0, Math.Max(0, friends - friendSlots));
        // Slot 0 is the own one and friends count from 1, so firstFriend 3 with three places shows
        // slots 4, 5 and 6.
        for (int i = 0; i <= friendSlots; i++)
        {
            (int slot, int slotWidth) = i == 0 ? (0, OwnSlotWidth) : (firstFriend + i, FriendSlotWidth);
            Gui.CreateWidgetControl(ElementId.Automatic, (x, y + 2, slotWidth, height - 2), new SlotListWidget(slot),
                ControlFlags.Highlightable | ControlFlags.TakesPress, layer);
            x += slotWidth;
        }
        x += 8;
        // With room for one friend or none and more friends than that, no friend shows, and no
        // arrows either.
        if (scrolls && friendSlots > 0)
        {
            x = (int)BarButton(ElementId.PreviousFriends, x, y, height, SpriteNames.Previous, "", layer).Rect.Right + 4;
            x = (int)BarButton(ElementId.NextFriends, x, y, height, SpriteNames.Next, "", layer).Rect.Right + BarGap;
        }
        if (isFriend) x = (int)BarButton(ElementId.RemoveFriend, x, y, height, SharedSprites.RemoveFriend, captions ? "remove_friend" : "", layer).Rect.Right + BarGap;
        x = (int)BarButton(ElementId.AddFriend, x, y, height, SharedSprites.AddFriend, captions ? "add_friend" : "", layer).Rect.Right + BarGap;
        BarButton(ElementId.GlobalLeaderboard, x, y, height, SharedSprites.Ranking, captions ? "world_ranking" : "", layer);
    }

    private void TurnBottomBar(bool show)
    {
        Gui.Sounds.PlayClickSound();
        // Has to come before the rebuild, which reads the variable again to choose between folded
        // and unfolded.
        BottomBarShown.SetFromText(show ? ConsoleVariable.On : ConsoleVariable.Off, store: true);
        // Its last tile ends where the bar begins.
        BuildSidePanel();
        BuildBottomBar();
    }

    private void ScrollFriends(int way)
    {
        Gui.Sounds.PlayClickSound();
        // May leave the range until CreateSlots clamps it: with six friends, three at a time, 3 +
        // 3 = 6 goes back to 3.
        firstFriend += way * Math.Max(1, friendSlots);
        BuildBottomBar();
    }
}
