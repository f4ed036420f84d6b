using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A list of texts. A line that ends in '#' and a number keeps the number to itself.</summary>
public class TextList : ListBox
{
    private const char TagMark = '#';

    public TextList() { }

    /// <inheritdoc cref="SetItems"/>
    public TextList(List<string> lines, int inset, ControlFlags flags) => SetItems(lines, inset, flags);

    public List<TextBlockRef> Rows { get; } = [];

    /// <summary>Space to the left and right of each text.</summary>
    private int TextInset { get; set; }

    /// <summary>Space for icons to the left of the texts.</summary>
    protected int IconColumn { get; set; }

    /// <summary>Of the tallest row.</summary>
    protected int TextHeight
    {
        get;
        set
        {
            field = value;
            RowsChanged();
        }
    }

    /// <summary>Longer texts are cut; 0 cuts none.</summary>
    protected virtual int TextRoom => 0;

    /// <param name="inset">Space to the left and right of each text.</param>
    /// <param name="flags">Choose the font; null takes the control's.</param>
    public virtual void SetItems(List<string> lines, int inset, ControlFlags? flags = null)
    {
        ControlFlags font = flags ?? OwnerControl.Flags;
        Clear();
        Rows.Clear();
        TextInset = inset;
        TextHeight = IconColumn = 0;
        foreach (string line in lines)
        {
            int mark = line.LastIndexOf(TagMark);
            if (mark > 0 && int.TryParse(line.AsSpan(mark + 1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int tag))
                Add(line[..mark], tag, font);
            else Add(line, 0, font);
        }
    }

    /// <summary>The text is shown as given.</summary>
    public void AddItem(string text, int tag = 0) => Add(text, tag, OwnerControl.Flags);

    /// <summary>Removes the first row with this text.</summary>
    public void RemoveItem(string text)
    {
        int row = Rows.FindIndex(r => r.Text == text);
        if (row < 0) return;
        Rows.RemoveAt(row);
        Count = Rows.Count;
        if (row == Selected) Selected = -1;
        else if (row < Selected) Selected--;
    }

    /// <summary>Empty when nothing is selected.</summary>
    public string SelectedText() => Selected >= 0 && Selected < Rows.Count ? Rows[Selected].Text : "";

    public override int ItemHeight(int row) => TextHeight;

    public override void OnDoubleClick(int argument)
    {
        AppLog.RecordCheckpoint(7051);
        Tell(MessageId.RowDoubleClicked);
    }

    public override void DrawItem(int row, in Rect rect)
    {
        Rect area = rect with { Width = rect.Width - 2 * TextInset };
        if (ScrollbarShown) area.Width -= ScrollbarWidth - ScrollbarShiftX + 1;
        Color color = ColorOf(row);
        if (row == Selected && !OwnerControl.Has(ControlFlags.NaturalRows))
        {
            color = OwnerControl.WithControlAlpha(OwnerControl.GetHighlightColor());
            if (HasBar)
            {
                float bar = ScrollbarShown ? ScrollbarWidth + 2 : 0;
                Gui.FillRect(rect with { Width = rect.Width - bar }, OwnerControl.WithControlAlpha(Palette.Green30));
                color = color.WithAlphaScale(2);
            }
        }
        if (Rows[row].Block is not { } text) return;
        Gui.DrawTextBlockInRect(
            new(area.X + TextInset + IconColumn, area.Y + (int)(area.Height - text.Height) / 2, area.Width - IconColumn, text.Height),
            text, color, OwnerControl.Flags);
    }

    /// <summary>Behind the chosen row.</summary>
    protected virtual bool HasBar => OwnerControl.Has(ControlFlags.ListRows);

    /// <summary>Unless the row is chosen.</summary>
    protected virtual Color ColorOf(int row) => OwnerControl.GetColor();

    private void Add(string text, int tag, ControlFlags flags)
    {
        if (text.Length == 0) return;
        Rows.Add(new(text, flags, tag, TextRoom));
        Count = Rows.Count;
        // All lines of a font are equally high.
        bool single = (flags & ControlFlags.UniformHeight) != 0 || !text.Contains('\n');
        TextHeight = Math.Max(TextHeight, (int)Gui.MeasureText(flags, single ? "X" : text).Y);
    }
}
