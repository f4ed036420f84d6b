using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A list whose rows are bars of icons. One icon of all is the chosen one.</summary>
public sealed class IconBarList : ListBox
{
    /// <summary>What the chosen icon stands for; -1 for none.</summary>
    public int CurrentIndex { get; set; } = -1;

    public List<IconBarBase> Items { get; } = [];

    public void AddItem(IconBarBase bar)
    {
        bar.Owner = this;
        Items.Add(bar);
        Count = Items.Count;
    }

    public override int ItemHeight(int row) => Items[row].GetHeight();

    public override void DrawItem(int row, in Rect rect) => Items[row].Draw(rect, row == Selected);

    public override void OnSelect()
    {
        base.OnSelect();
        if (Selected >= 0 && Selected < Items.Count) Items[Selected].OnPointer(ScreenRenderer.PointerPosition);
    }

    public override void OnDoubleClick(int argument)
    {
        if (argument >= 0 && argument < Items.Count) Items[argument].OnActivate();
    }
}

/// <summary>A row of an <see cref="IconBarList"/>.</summary>
public abstract class IconBarBase
{
    public IconBarList Owner { get; internal set; } = null!;

    public abstract int GetHeight();

    public abstract void Draw(in Rect rect, bool selected);

    /// <summary>The player has tapped the row there.</summary>
    public abstract void OnPointer(Vector2 place);

    public virtual void OnActivate() { }
}
