using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Online;

namespace Lockwork.Game.Widgets;

/// <summary>A list of players, two lines each, with engraved lines between them. Some names lead to a page.</summary>
public abstract class SeparatedList : ListBox
{
    private const int Height = 36;

    protected const int SecondLineOffset = 15;

    /// <summary>Behind the name under the pointer; null for none.</summary>
    private string? Link { get; set; }

    public override int ItemHeight(int row) => Height;

    public override void Draw()
    {
        Link = null;
        base.Draw();
    }

    public override void OnRelease()
    {
        base.OnRelease();
        if (!DoubleClicked && IsTap && !StoppedGlide && Link != null) PlatformServices.OpenLink(Link);
    }

    protected void DrawSeparator(int row, in Rect rect)
    {
        if (row >= Count - 1) return;
        float alpha = OwnerControl.GetColor().A;
        Gui.FillRectXYWH(rect.X + 1, rect.Bottom, rect.Width, 1, Palette.Black50.WithAlphaScale(alpha));
        Gui.FillRectXYWH(rect.X, rect.Bottom - 1, rect.Width, 1, Palette.White50.WithAlphaScale(alpha));
    }

    /// <summary>A name, which leads to a page when there is one behind it.</summary>
    protected void DrawName(float x, float y, TextBlock? name, string link, Color color)
    {
        if (link.Length > 0 && name != null)
        {
            bool hot = new Rect(x, y, name.Width, name.Height + 3).Contains(ScreenRenderer.PointerPosition);
            if (hot) Link = link;
            if (color == Palette.White) color = hot ? Palette.PaleIce : Palette.Sky;
        }
        Gui.DrawTextBlockAt((int)x, (int)y, name, OwnerControl.WithControlAlpha(color), ControlFlags.Bold | ControlFlags.Shadow);
    }
}
