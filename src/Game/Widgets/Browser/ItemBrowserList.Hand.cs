using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;

namespace Lockwork.Game.Widgets;

// What the player does with the list. A tap chooses a row; its button, a second tap, or a tap on a card opens.
public sealed partial class ItemBrowserList
{
    private readonly KeyRepeat up = new(Key.Up), down = new(Key.Down);

    /// <summary>Before the present release.</summary>
    private int selectedBefore = -1;

    /// <summary>The last tap has opened or closed a group: another one at once doesn't undo it.</summary>
    private bool hasToggled;

    public override void OnRelease()
    {
        selectedBefore = Selected;
        base.OnRelease();
        if (DoubleClicked) return;
        hasToggled = false;
        if (!IsTap || StoppedGlide || LocateRow(Selected, out int index) is not { } group) return;
        Rect row = PlaceOf(Selected);
        Vector2 pointer = ScreenRenderer.PointerPosition;
        if (!row.Contains(pointer)) return;
        if (index < 0 && group.LinkPlace(this, row).Contains(pointer)) Util.OpenUrl(new Uri(group.LinkText).AbsoluteUri);
        else if (index >= 0 && AsCards) OpenCard(group, index, row, pointer);
        // A row that was chosen only now has had no button yet, and a header an arrow in its place.
        else if ((Selected == selectedBefore ? ItemGroup.ButtonPlace(row) : index < 0 ? ItemGroup.FoldPlace(row) : default).Contains(pointer)) Open();
    }

    /// <summary>Flicks and taps on two rows open nothing.</summary>
    public override void OnDoubleClick(int argument)
    {
        if (DoubleTapped && Selected == selectedBefore && !hasToggled) Open();
    }

    /// <summary>It reads these keys itself, as they repeat while they are held.</summary>
    public override void OnArrow(int x, int y) { }

    /// <summary>For the keyboard: what the row's button does, and in the grid a tap on the framed card.</summary>
    public void OpenSelected()
    {
        if (!IsInReach) return;
        if (AsCards && LocateRow(Selected, out int index) != null && index >= 0 && SelectedItem != null) OpenPage(SelectedItem);
        else Open();
    }

    /// <summary>A group opens or closes, a firearm's page opens.</summary>
    private void Open()
    {
        AppLog.RecordCheckpoint(3226);
        if (LocateRow(Selected, out int index) is not { } group) return;
        if (index < 0) Toggle(group);
        else if (!AsCards && SelectedItem != null) OpenPage(SelectedItem);
    }

    /// <summary>The header stays under the pointer, whatever happens to the rows around it.</summary>
    private void Toggle(ItemGroup group)
    {
        AppLog.RecordCheckpoint(3228);
        float place = HeightOfRows(Selected) - Offset;
        group.Expanded = !group.Expanded;
        hasToggled = true;
        CountRows();
        Stop(Math.Clamp(HeightOfRows(Selected) - place, 0, Math.Max(0, ContentSize() - (int)View)));
    }

    private void OpenCard(ItemGroup group, int index, in Rect row, Vector2 pointer)
    {
        for (int column = 0; column < group.PerRow; column++)
        {
            if (index * group.PerRow + column is var at && at >= group.Items.Count || !group.CardPlace(row, column).Contains(pointer)) continue;
            SelectedItem = group.Items[at];
            SaveSelection();
            OpenPage(SelectedItem);
            return;
        }
    }

    private static void OpenPage(WeaponModel item)
    {
        AppLog.RecordCheckpoint(3230);
        ScreenRenderer.StartTransition(new OpenItemByIdAction(item.Id));
    }

    private void StepWithKeys()
    {
        if (App.CurrentScreen != ScreenId.Browser || !IsInReach) return;
        bool goesUp = up.Poll(), goesDown = down.Poll();
        if (!goesUp && !goesDown || Count == 0) return;
        // Return is for the row then, no longer for the button that was marked.
        if (Gui.Input.FocusedControl != null) Gui.Input.SetFocus(OwnerControl);
        Select(Math.Clamp(Selected + (goesDown ? 1 : -1), 0, Count - 1));
        if (AsCards && LocateRow(Selected, out int index) is { } group && index >= 0) SelectedItem = group.Items[index * group.PerRow];
        OnSelect();
    }

    private Rect PlaceOf(int row)
    {
        Rect area = ContentRect();
        return new(area.X, (int)(area.Y + HeightOfRows(row) - Offset), area.Width, RowHeight(row));
    }
}
