using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A list of firearms that may come one day; its rows draw themselves.</summary>
public sealed class ObjectList : ListBox
{
    private const int Height = 68, ExpandedHeight = 134, RightMargin = 8, RowGap = 4;

    public ObjectList() => BackgroundAlpha = 0.6f;

    public List<NewsItem> Items { get; } = [];

    /// <summary>The rows are others, or stand in another order.</summary>
    public void Refresh()
    {
        Clear();
        Count = Items.Count;
        foreach (NewsItem item in Items) item.Expanded = false;
    }

    /// <summary>Without rows until they are fetched anew; the list may still be on the screen.</summary>
    public void Empty()
    {
        Items.Clear();
        Refresh();
    }

    public override int ItemHeight(int row) => Items[row].Expanded ? ExpandedHeight : Height;

    public override void DrawItem(int row, in Rect rect) =>
        Items[row].Draw(rect with { Width = rect.Width - RightMargin, Height = rect.Height - RowGap }, OwnerControl.GetColor().A);

    public override void OnSelect()
    {
        if (IsOpeningTap) Items[Selected].Tap(this);
    }
}
