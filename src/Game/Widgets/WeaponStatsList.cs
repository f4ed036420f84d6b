/*
 * Lists the statistics in the selected item's progress layout, one row each with icon, plate and
 * caption. OnRegistered fills the arrays, which share the row number as index. DrawItem asks the
 * item for its progress again at each draw, so a row turns green without a rebuild. OnRelease
 * leaves the tapped statistic in the app, then opens the screen for it.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>What can be reached with the selected item, green where the player has. A tap explains a row.</summary>
public sealed class WeaponStatsList : ListBox
{
    private const float IconSize = 35;
    private const ControlFlags CaptionFont = ControlFlags.Large | ControlFlags.Bold;

    private int[] statistics = [];
    private TextBlock?[] captions = [];
    private int firstIcon;

    private static AppController App => AppController.Instance!;

    public override void OnRegistered()
    {
        base.OnRegistered();
        if (App.GetSelectedItem() is not { } item) return;
        firstIcon = App.PickAtlasForSize(IconSize, out _);
        statistics = [.. item.GetProgressLayout()];
        captions = [.. statistics.Select(statistic => Gui.CreateTextBlock(item.GetStatName(statistic), CaptionFont, (int)OwnerControl.Rect.Width - 70))];
        Count = statistics.Length;
    }

    public override int ItemHeight(int row) => (int)IconSize + 4;

    public override void DrawItem(int row, in Rect rect)
    {
        if (App.GetSelectedItem() is not { } item || App.IconAtlases[0] is not { } icons || App.ButtonAtlas is not { } plates) return;
        StatDefinition statistic = GameDefs.Statistics[statistics[row]];
        Color color = OwnerControl.WithControlAlpha(item.HasProgressBit(statistic.Index) ? Palette.Green : Palette.White90);
        int column = item.IsBrowsable ? statistic.Column : statistic.AltColumn;
        // An AltColumn below zero falls back: with -1 and a Column of 7, the icon is firstIcon +
        // 7.
        if (column < 0) column = statistic.Column;
        AchievementList.DrawPlate(plates, new(rect.X + IconSize + 4, rect.Y, rect.Width - IconSize - 14, 0), 0.55f, color.WithAlphaScale(0.35f));
        icons.DrawSprite(new(rect.X, rect.Y, IconSize, IconSize), firstIcon + column, color);
        // Centred on the icon's height: a caption 21 high starts 7 below the row's top.
        if (captions[row] is { } caption)
            Gui.DrawTextBlockAt(rect.X + IconSize + 14, rect.Y + (IconSize - caption.Height) / 2, caption, color, CaptionFont);
    }

    public override void OnRelease()
    {
        base.OnRelease();
        // Goes on only for a tap on a row that hardly moved; a longer drag was scrolling.
        if (Selected < 0 || !IsTap || Gui.DragDistanceMm > GameDefs.ListTapThreshold) return;
        App.StatRow = statistics[Selected];
        App.PushScreen(ScreenId.Statistic);
    }
}
