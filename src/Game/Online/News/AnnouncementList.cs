/*
 * Draws the news as a striped list and passes an opening tap on to the entry. Refresh takes the
 * row count from the controller's NewsEntries, while DrawItem and OnSelect index that same list
 * directly, so call Refresh whenever the entries change, or rows and entries no longer match.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

/// <summary>The list of news, month by month.</summary>
public sealed class AnnouncementList : ListBox
{
    /// <summary>GUI units; icons are made to fit.</summary>
    public const int LineHeight = 20;

    private const int RowGap = 4, RightMargin = 8;

    public AnnouncementList() => BackgroundAlpha = 0.8f;

    /// <summary>The news are others.</summary>
    public void Refresh()
    {
        Clear();
        Count = AppController.Instance!.News.NewsEntries.Count;
    }

    /// <summary>
    /// 24 units: 20 for the line and 4 for the gap.
    /// </summary>
    public override int ItemHeight(int row) => LineHeight + RowGap;

    public override void DrawItem(int row, in Rect rect)
    {
        float alpha = OwnerControl.GetColor().A;
        Rect place = rect with { Width = rect.Width - RightMargin };
        if (row % 2 == 0) Gui.FillRect(place, Palette.White10.WithAlphaScale(alpha));
        AppController.Instance!.News.NewsEntries[row].Draw(place, alpha);
    }

    public override void OnSelect()
    {
        if (IsOpeningTap) AppController.Instance!.News.NewsEntries[Selected].HandleTap();
    }
}
