using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>Names of firearms, each with its outline. The chosen one's picture hangs over the edge of the window.</summary>
public sealed class SearchResultList : IconTextList
{
    private const int PictureInside = 50, PictureWidth = 128, PictureAbove = 20, NameRoom = 270, IconGap = 6;

    private readonly List<bool> usable = [];
    private Rect? chosen;

    public SearchResultList(List<string> lines, List<WeaponModel> items) : base([], [], ControlFlags.None) => Show(lines, items);

    /// <param name="lines">Names, each with '#' and the item's id behind it.</param>
    public void Show(List<string> lines, List<WeaponModel> items)
    {
        SpriteAtlas? outlines = AppController.Instance!.PagePictures.BadgeSprites;
        usable.Clear();
        Icons.Clear();
        foreach (WeaponModel item in items)
        {
            usable.Add(ItemBrowserList.IsUsable(item));
            Icons.Add(new(outlines, item.IconSprite));
        }
        SetIcons(lines, Icons, ControlFlags.Shadow);
        Selected = lines.Count > 0 ? 0 : -1;
    }

    /// <summary>A tap on the picture opens it at once.</summary>
    public override void OnDoubleClick(int argument)
    {
        if (DoubleTapped) base.OnDoubleClick(argument);
    }

    /// <summary>Its window moves it by the arrow keys, whatever has the keyboard.</summary>
    public override void OnArrow(int x, int y) { }

    public override void DrawItem(int row, in Rect rect)
    {
        base.DrawItem(row, rect);
        if (row == Selected) chosen = rect;
    }

    public override void Draw()
    {
        chosen = null;
        base.Draw();
        if (chosen is not { } row || AppController.Instance?.Items.GetItem(Rows[Selected].Value) is not { } item) return;
        // Not over the text that is being typed.
        int y = Math.Max((int)row.Y - PictureAbove, (int)ContentRect().Y);
        ItemGroup.DrawItemCell(item, PictureX(row), y, grey: false, alpha: 2.5f * OwnerControl.GetColor().A, badge: false, name: false, progress: false, mark: 0.4f);
        bool stops = StoppedGlide && Gui.Input.PressedControl == OwnerControl;
        if (Gui.Input.PressedThisFrame && !stops && Gui.CurrentLayer == OwnerControl.LayerId && ItemGroup.LastCellRect.Contains(ScreenRenderer.PointerPosition)) base.OnDoubleClick(0);
    }

    public override void SetItems(List<string> lines, int inset, ControlFlags? flags = null)
    {
        base.SetItems(lines, inset, flags);
        IconColumn += IconGap;
    }

    protected override int TextRoom => NameRoom;

    protected override Color ColorOf(int row) => usable[row] ? base.ColorOf(row) : base.ColorOf(row).WithAlphaScale(0.55f);

    private static int PictureX(in Rect row) => Math.Min((int)row.Right - PictureInside, ScreenRenderer.ScreenWidth - PictureWidth - 2);
}
