using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>The list of what other players have done lately.</summary>
public sealed class FeedList : ListBox
{
    private const int Height = 64, RightMargin = 10;

    private static News News => AppController.Instance!.News;
    private static List<ConfigListItem> Entries => News.FeedEntries;

    /// <summary>The entries are others.</summary>
    public void Refresh()
    {
        Count = Entries.Count;
        Selected = -1;
    }

    /// <summary>Where the chosen entry leads.</summary>
    public void OpenChosen()
    {
        if (Selected >= 0 && Selected < Entries.Count) Entries[Selected].Activate();
        Selected = -1;
    }

    public override int ItemHeight(int row) => Height;

    public override void DrawItem(int row, in Rect rect)
    {
        float alpha = OwnerControl.GetColor().A;
        if (row % 2 == 0) Gui.FillRect(rect, Palette.White05.WithAlphaScale(alpha));
        Entries[row].Draw(rect with { Width = rect.Width - RightMargin }, alpha);
        if (row < News.NewFeedEntries && AppController.Instance!.InterfaceAtlas is { } signs)
            signs.DrawSpriteAtByName(rect.X, rect.Y, SpriteNames.New, Palette.Amber.WithAlphaScale(alpha));
    }

    /// <summary>The window closes, and its screen opens what was chosen.</summary>
    public override void OnSelect()
    {
        if (Gui.Input.DragDistanceMm <= GameDefs.ListTapThreshold) Gui.FinishDialog(null, animate: true, 1);
    }
}
