/*
 * Draws the best players from the controller's DatedRecords, two lines to a row: icon, rank sign,
 * name and score above, text and date below. OnRegistered takes the number of rows, and DrawItem
 * reads the record anew at each drawing. The text blocks are kept in the record itself, so they
 * outlast this list.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>The best players: place, rank and name, points, and when they last played.</summary>
public sealed class DatedRecordList : SeparatedList
{
    private const int FlagHeight = 12, RankX = 20, NameX = 43, ScoreWidth = 90;
    private const ControlFlags Line = ControlFlags.Shadow, Head = ControlFlags.Shadow | ControlFlags.Bold;

    private static AppController App => AppController.Instance!;

    public override void OnRegistered()
    {
        base.OnRegistered();
        // The count is taken once, here; records that arrive later do not change it until the list
        // is registered again.
        Count = App.Lists.DatedRecords.Count;
    }

    public override void DrawItem(int row, in Rect rect)
    {
        // The records may have become fewer since the count was taken.
        if (row >= App.Lists.DatedRecords.Count) return;
        DatedRecord record = App.Lists.DatedRecords[row];
        // The scrollbar's width is left out, so that texts aligned to the right do not run under
        // it.
        var area = new Rect(rect.X + 2, rect.Y + 1, rect.Width - ScrollbarWidth - 4, rect.Height - 2);
        DrawSeparator(row, area);
        Color main = OwnerControl.WithControlAlpha(record.Flag ? Palette.Amber : Palette.White);
        Color second = OwnerControl.WithControlAlpha(record.Flag ? Palette.Amber50 : Palette.White50);
        // Must come before the drawing below, which uses the blocks it sets. An area 460 wide
        // leaves the name 460 - 43 - 90 = 327.
        LayOut(record, (int)area.Width - NameX - ScoreWidth);
        SettingsModule.DrawIcon(record.Key, area.X, area.Y + 2, FlagHeight, OwnerControl.WithControlAlpha(Palette.White));
        if (record.Sprite >= 0) App.SharedAtlas?.DrawSpriteAt(area.X + RankX, area.Y, record.Sprite, OwnerControl.WithControlAlpha(Palette.Amber90));
        Gui.DrawTextBlockAt(area.X + NameX, area.Y, record.NameBlock, main, Head);
        Gui.DrawTextBlockInRect(area, record.ScoreBlock, main, Head | ControlFlags.Right);
        Rect lower = area with { Y = area.Y + SecondLineOffset };
        Gui.DrawTextBlockInRect(lower, record.TextBlock, second, Line);
        Gui.DrawTextBlockInRect(lower, record.DateBlock, second, Line | ControlFlags.Right);
    }

    /// <param name="room">For the name.</param>
    private static void LayOut(DatedRecord record, int room)
    {
        // Properties cannot be passed by ref, so the blocks go through locals and are written back
        // at the end; without that, the updated ones would be lost.
        TextBlock? name = record.NameBlock, score = record.ScoreBlock, text = record.TextBlock, date = record.DateBlock;
        Gui.UpdateTextBlock(ref name, record.DisplayName, Head, room);
        Gui.UpdateTextBlock(ref score, record.ScoreText, Head);
        Gui.UpdateTextBlock(ref text, record.Text + record.Extra, Line);
        Gui.UpdateTextBlock(ref date, record.DateText, Line);
        (record.NameBlock, record.ScoreBlock, record.TextBlock, record.DateBlock) = (name, score, text, date);
    }
}
