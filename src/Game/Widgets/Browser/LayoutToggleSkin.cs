using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>The browser's button for list or pictures: says and shows what is on.</summary>
public sealed class LayoutToggleSkin : ToggleSkin
{
    protected override string Sign => CatalogueSearchPage.Instance.ListLayout ? SharedSprites.LayoutList : SharedSprites.LayoutGrid;
}

/// <summary>The browser's button for the order of calibres.</summary>
public sealed class GroupOrderToggleSkin : ToggleSkin
{
    protected override string Sign => CatalogueSearchPage.Instance.GroupCalibresByName ? SharedSprites.OrderByName : SharedSprites.OrderBySize;
}

/// <summary>A menu row with a sign at its end.</summary>
public abstract class ToggleSkin : ControlSkin
{
    private const int Size = 16, Margin = 4;

    protected abstract string Sign { get; }

    public override void DrawButton(ControlState state, UiControl control)
    {
        MainDialogs.MenuSkin.DrawButton(state, control);
        Rect rect = control.Rect;
        Color color = state is ControlState.Highlighted or ControlState.Pressed ? Palette.White85 : GameDefs.AccentColor;
        AppController.Instance?.SharedAtlas?.DrawSpriteByName(new(rect.Right - Size - Margin, (int)(rect.Y + (rect.Height - Size) / 2), Size, Size), Sign, control.WithControlAlpha(color));
    }
}
