using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Widgets;

/// <summary>
/// A column of rows that scrolls and lets the player choose one. What a row holds and how high it is, the lists that
/// derive from it know; this one keeps only their number.
/// </summary>
public abstract class ListBox : ScrollPanel
{
    private const double DoubleClickSeconds = 0.3;

    private double lastRelease = double.NegativeInfinity;
    private bool lastWasTap;
    private TextBlock? emptyText;

    /// <summary>Where each row begins, and the end of the last one; empty until they are next asked for.</summary>
    private int[] edges = [];

    /// <summary>The least height that they were made with.</summary>
    private int edgesLeast;

    /// <summary>How many rows there are.</summary>
    public int Count
    {
        get;
        set
        {
            field = value;
            RowsChanged();
        }
    }

    /// <summary>-1 for none.</summary>
    public int Selected { get; set; } = -1;

    /// <summary>The row that the pointer went down on; -1 for none.</summary>
    private int PressedRow { get; set; } = -1;

    /// <summary>The last release followed another one at once. Flicks count too.</summary>
    public bool DoubleClicked { get; private set; }

    /// <summary>Both were taps, and none of them was there to stop the list: the player wants to open something.</summary>
    public bool DoubleTapped { get; private set; }

    public bool DrawBackground { get; set; } = true;

    /// <summary>1 is black.</summary>
    public float BackgroundAlpha { get; set; } = 1;

    /// <summary>The key of what stands there while there is no row.</summary>
    public string EmptyText { get; set; } = "";

    /// <summary>Between the rows and the control's left and right edges.</summary>
    private int InsetX { get; set; } = 3;

    /// <inheritdoc cref="InsetX"/>
    public int InsetY { get; set; } = 3;

    public virtual void DrawItem(int row, in Rect rect) { }

    /// <summary>The player has chosen a row.</summary>
    public virtual void OnSelect() => Tell(MessageId.RowSelected);

    public virtual void OnDoubleClick(int argument) { }

    /// <summary>What the row needs; it may get more, see <see cref="RowHeight"/>. Asked again after <see cref="RowsChanged"/>.</summary>
    public virtual int ItemHeight(int row) => 0;

    public override Rect ContentRect() => OwnerControl.Rect.Inflate(-2 * InsetX, -2 * InsetY);

    public override int ContentSize() => HeightOfRows(Count);

    /// <summary>High enough for a finger, unless the control says otherwise.</summary>
    public int RowHeight(int row) => (uint)row < (uint)Count ? Edges[row + 1] - Edges[row] : 0;

    /// <summary>Of the first rows together; also where the next one begins.</summary>
    public int HeightOfRows(int rows) => Edges[Math.Clamp(rows, 0, Count)];

    /// <summary>The row at a height of the screen, -1 for none.</summary>
    public int RowAt(float y)
    {
        float place = y - (ContentRect().Y - Offset);
        int row = place < 0 ? Count : FirstRowBelow(place, orAt: true);
        return row < Count ? row : -1;
    }

    /// <summary>Rows may have other heights than before. Setting <see cref="Count"/> and each release tell so too.</summary>
    public void RowsChanged() => edges = [];

    /// <summary>Chooses a row for the player, and scrolls it to the middle. A row that isn't there changes nothing.</summary>
    public void Select(int row)
    {
        if (row < 0 || row >= Count) return;
        Selected = row;
        int total = ContentSize();
        float centred = HeightOfRows(row) - (View - RowHeight(row)) / 2;
        Stop(View > total ? 0 : Util.Clamp(centred, 0, total - (int)View));
    }

    /// <summary>Chooses the row that lies so many further down.</summary>
    public void MoveSelection(int step)
    {
        int row = Math.Max(0, Math.Min(Selected + step, Count - 1));
        if (row != Selected) Select(row);
    }

    public override void OnArrow(int x, int y)
    {
        int before = Selected;
        MoveSelection(y);
        if (Selected != before) Tell(MessageId.RowSelected);
    }

    public void Clear()
    {
        Count = 0;
        Selected = PressedRow = -1;
        Stop(0);
    }

    public override bool OnPress()
    {
        PressedRow = RowAt(ScreenRenderer.PointerPosition.Y);
        return base.OnPress();
    }

    public override void OnRelease()
    {
        base.OnRelease();
        // Rows may have gone since the press.
        if (IsTap && PressedRow >= 0 && PressedRow < Count)
        {
            Selected = PressedRow;
            OnSelect();
        }
        PressedRow = -1;

        double now = Host.Clock.RealTime;
        bool stops = IsTap && StoppedGlide, taps = IsTap && !StoppedGlide;
        DoubleClicked = !stops && now - lastRelease < DoubleClickSeconds;
        DoubleTapped = DoubleClicked && taps && lastWasTap;
        (lastRelease, lastWasTap) = (now, taps);
        if (DoubleClicked) OnDoubleClick(0);
        RowsChanged();
    }

    public override void Draw()
    {
        UpdateInertia();
        if (DrawBackground)
        {
            float alpha = OwnerControl.GetColor().A;
            Gui.FillRect(OwnerControl.Rect, Color.Black with { A = alpha * BackgroundAlpha });
            Gui.DrawOutline(OwnerControl.Rect, 1, Palette.White30.WithAlphaScale(alpha));
        }
        Rect area = ContentRect();
        Util.SetClipRect(area);
        if (Count > 0 || EmptyText.Length == 0) DrawRows(area);
        else
        {
            Gui.UpdateTextBlock(ref emptyText, Gui.Translate(EmptyText), ControlFlags.Shadow);
            Gui.DrawTextBlockInRect(area, emptyText, OwnerControl.WithControlAlpha(Palette.White65), ControlFlags.Shadow | ControlFlags.Centred);
        }
        Util.TakeClipFlag();
        DrawScrollbar();
    }

    /// <summary>Tells the control's owner; the list comes along.</summary>
    protected void Tell(MessageId message) =>
        OwnerControl.Owner?.HandleMessage(message, MessageSubId.None, null, (int)OwnerControl.ElementId, this);

    private int[] Edges
    {
        get
        {
            int least = OwnerControl.Has(ControlFlags.NaturalRows | ControlFlags.NaturalRowsToo)
                ? int.MinValue
                : ScreenRenderer.MillimetresToUnits(GameDefs.ListRowHeightMm());
            if (edges.Length > 0 && edgesLeast == least) return edges;
            var made = new int[Count + 1];
            for (int i = 0; i < Count; i++) made[i + 1] = made[i] + Math.Max(ItemHeight(i), least);
            edgesLeast = least;
            return edges = made;
        }
    }

    /// <summary>The first row that ends below a place in the content; <see cref="Count"/> when none does.</summary>
    private int FirstRowBelow(float place, bool orAt = false)
    {
        int[] edges = Edges;
        int low = 0, high = Count;
        while (low < high)
        {
            int middle = (low + high) / 2, bottom = edges[middle + 1];
            if (bottom > place || orAt && bottom == place) high = middle;
            else low = middle + 1;
        }
        return low;
    }

    private void DrawRows(in Rect area)
    {
        int row = FirstRowBelow(Offset);
        for (float y = (int)(area.Y + HeightOfRows(row) - Offset); row < Count && y < area.Bottom; row++)
        {
            int height = RowHeight(row);
            DrawItem(row, new Rect(area.X, y, area.Width, height));
            y += height;
        }
    }
}
