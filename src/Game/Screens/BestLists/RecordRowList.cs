/*
 * Draws the best runs from the controller's LeaderboardRows, two lines to a row: icon, medal or
 * rank sign, name, marks and score above, details and time below. OnRegistered fixes the number of
 * rows; DrawItem then reads each run, lays out its texts and draws them. Which marks may appear is
 * decided by whoever creates the list, while each run tells whether it has earned them.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>The best runs with a firearm: place and player, points, time and day.</summary>
/// <param name="marksClean">Runs without hints and misses have a mark.</param>
/// <param name="marksCalm">Those of calm hands have another.</param>
public sealed class RecordRowList(bool marksClean, bool marksCalm) : SeparatedList
{
    private const int FlagHeight = 12, MedalX = 20, NameX = 41, MarkX = 80, MarkStep = 20;
    private const ControlFlags Line = ControlFlags.Shadow, Head = ControlFlags.Shadow | ControlFlags.Bold, Right = ControlFlags.Right;

    /// <summary>For the first three places.</summary>
    private static readonly Color[] medals = [Palette.Amber90, Palette.White75, new(0.8f, 0.5f, 0.25f)];

    private static AppController App => AppController.Instance!;

    public override void OnRegistered()
    {
        base.OnRegistered();
        Count = App.Lists.LeaderboardRows.Count;
    }

    public override void DrawItem(int row, in Rect rect)
    {
        // The count dates from registration, and the rows can have been replaced by fewer since
        // then.
        if (row >= App.Lists.LeaderboardRows.Count) return;
        LeaderboardRow run = App.Lists.LeaderboardRows[row];
        var area = new Rect(rect.X + 2, rect.Y + 1, rect.Width - ScrollbarWidth - 4, rect.Height - 2);
        DrawSeparator(row, area);
        // Either sign is enough for amber: Marked is read from the row's own text, Highlighted is
        // set from outside.
        bool own = run.Marked || run.Highlighted;
        Color main = own ? Palette.Amber : Palette.White, second = OwnerControl.WithControlAlpha(own ? Palette.Amber50 : Palette.White50);
        // Keeps the name clear of the score and of both marks, whether or not they are drawn. An
        // area 460 wide leaves 460 - 41 - 80 - 20 - 4 = 315.
        LayOut(run, (int)area.Width - NameX - MarkX - MarkStep - 4);
        SettingsModule.DrawIcon(run.IconName, area.X, area.Y + 2, FlagHeight, OwnerControl.WithControlAlpha(Palette.White));
        // Those without a medal have the sign of their rank.
        int sign = row < medals.Length ? App.SharedAtlas?.FindSprite(SharedSprites.Ranking) ?? -1 : run.BadgeSprite;
        // Rows 0 to 2 share one sign and differ by the medal's colour; from row 3 on the sign
        // differs and the colour stays.
        App.SharedAtlas?.DrawSprite(new(area.X + MedalX, area.Y, 18, 18), sign, OwnerControl.WithControlAlpha(row < medals.Length ? medals[row] : Palette.Amber90));
        DrawName(area.X + NameX, area.Y, run.RankAndNameBlock, run.Link, main);
        Gui.DrawTextBlockInRect(area, run.ScoreBlock, OwnerControl.WithControlAlpha(main), Head | Right);
        DrawMarks(run, area.Right - MarkX, area.Y);
        Rect lower = area with { Y = area.Y + SecondLineOffset };
        Gui.DrawTextBlockInRect(lower, run.DetailBlock, second, Line);
        Gui.DrawTextBlockInRect(lower, run.WhenBlock, second, Line | Right);
    }

    /// <summary>
    /// Marks fill up from right to left. With x at 390, a run that has both gets the clean mark at
    /// 390 and the calm one at 370; a run that is calm alone has its mark at 390, since x moves
    /// after a drawn mark.
    /// </summary>
    private void DrawMarks(LeaderboardRow run, float x, float y)
    {
        Color color = OwnerControl.WithControlAlpha(Palette.Green75);
        if (marksClean && run.Plain)
        {
            App.InterfaceAtlas?.DrawSpriteAtByName(x, y, SpriteNames.NoMisses, color, 0.75f);
            x -= MarkStep;
        }
        if (marksCalm && run.HasRegion) App.SharedAtlas?.DrawSpriteAtByName(x, y, SharedSprites.CalmRun, color, 0.75f);
    }

    /// <param name="room">For the name.</param>
    private static void LayOut(LeaderboardRow run, int room)
    {
        // The blocks pass through locals because a property cannot be a ref argument; the last
        // line stores them in the run for the next drawing.
        TextBlock? name = run.RankAndNameBlock, score = run.ScoreBlock, detail = run.DetailBlock, date = run.WhenBlock;
        Gui.UpdateTextBlock(ref name, run.RankAndName, Head, room);
        Gui.UpdateTextBlock(ref score, run.ScoreText, Head);
        Gui.UpdateTextBlock(ref detail, run.DetailText, Line);
        Gui.UpdateTextBlock(ref date, run.WhenText, Line);
        (run.RankAndNameBlock, run.ScoreBlock, run.DetailBlock, run.WhenBlock) = (name, score, detail, date);
    }
}
