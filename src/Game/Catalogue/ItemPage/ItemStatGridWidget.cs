/*
 * Shows a firearm's statistics as icons in two rows, coloured by progress, and explains the one
 * that is tapped. The constructor fixes layout and sizes; Draw and OnRelease then walk the same
 * layout and take their rectangles from CellOf, so a tap hits the icon that was drawn there.
 * Whether the last grid was small is kept for the whole class, and Explain picks between two
 * screens by it.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>What can be reached with a firearm, an icon each in two rows. A tap explains one.</summary>
public sealed class ItemStatGridWidget : UiWidget
{
    private const int Rows = 2, FullIconSize = 35, LargestIcon = 70;

    private static readonly Color completeColor = Palette.Amber95, reachedColor = Palette.Green90, openColor = Palette.White75;

    private static bool small;

    private readonly WeaponModel item;
    private readonly int[] layout;
    private readonly float iconScale;

    /// <param name="scale">1 on large screens.</param>
    public ItemStatGridWidget(WeaponModel item, float scale)
    {
        this.item = item;
        layout = item.GetStatLayout();
        iconScale = 0.5f * scale;
        IconSize = (int)(FullIconSize * scale);
        small = scale < 1;
    }

    /// <summary>The last grid was made for a small screen.</summary>
    public static bool IsSmall => ScreenRenderer.IsHandheld && small;

    private int IconSize { get; }
    public int GridWidth => Columns * IconSize;
    /// <summary>
    /// The height of both rows together, not the side of one cell: 70 at scale 1.
    /// </summary>
    public int CellSize => Rows * IconSize;

    /// <summary>
    /// Rounds up, so 7 places give 4 columns, and place 5 lies in column 1 of row 1. An empty
    /// layout gives 0, but then no loop calls CellOf, which would divide by it.
    /// </summary>
    private int Columns => (layout.Length + 1) / Rows;

    /// <summary>A new game in the same process has made none yet.</summary>
    internal static void Reset() => small = false;

    public override bool WantsHighlight() => true;

    public override void Draw()
    {
        AppController controller = AppController.Instance!;
        int first = controller.Pictures.PickAtlasForSize(iconScale * LargestIcon, out float scale);
        for (int i = 0; i < layout.Length; i++)
        {
            // A negative entry leaves its cell empty and still takes up a place, so the icons
            // after it don't move.
            if (layout[i] < 0) continue;
            StatDefinition statistic = GameDefs.Statistics[layout[i]];
            int column = item.IsBrowsable ? statistic.Column : statistic.AltColumn;
            // The Complete bit comes first: once it is set, every icon has that colour, whatever
            // its own bit says.
            Color color = item.HasProgressBit(Statistic.Complete) ? completeColor : item.HasProgressBit(statistic.Index) ? reachedColor : openColor;
            Rect cell = CellOf(i);
            controller.Pictures.IconAtlases[statistic.Flag]?.DrawSpriteAt(cell.X, cell.Y, first + column, OwnerControl.WithControlAlpha(color), scale);
        }
    }

    public override void OnRelease()
    {
        if (Gui.Input.DragDistanceMm >= GameDefs.TapThreshold) return;
        for (int i = 0; i < layout.Length; i++)
            if (layout[i] >= 0 && CellOf(i).Contains(ScreenRenderer.PointerPosition)) Explain(layout[i]);
    }

    private Rect CellOf(int place) =>
        new(OwnerControl.Rect.X + place % Columns * IconSize, OwnerControl.Rect.Y + place / Columns * IconSize, IconSize, IconSize);

    private void Explain(int statistic)
    {
        AppController controller = AppController.Instance!;
        Gui.Sounds.PlayClickSound();
        controller.Page.ChooseStatistic(statistic);
        Util.QueueStat(UsageStatId.StatisticGrid);
        // With texts at hand, or no server to ask, the explanation opens at once; else a loading
        // screen covers the wait for the request.
        if (item.StatTexts != null || controller.OfflineMode)
        {
            controller.PushScreen(IsSmall ? ScreenId.Statistics : ScreenId.Statistic);
            return;
        }
        controller.PushScreen(ScreenId.LoadingStatistics);
        controller.Server.PostServerRequest(ServerRequestKind.ItemStatistics, (Keys.Item, item.Id.ToString(CultureInfo.InvariantCulture)));
    }
}
