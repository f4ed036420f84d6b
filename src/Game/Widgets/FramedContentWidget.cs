using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A marked-up text in a box.</summary>
public sealed class FramedContentWidget : UiWidget
{
    private const int ShadowOffset = 3;

    public RichTextRun[] Runs { get; set; } = [];

    /// <summary>Left and right together.</summary>
    public float MarginX { get; set; }

    /// <summary>Above and below together.</summary>
    public float MarginY { get; set; }
    public bool Background { get; set; }
    public bool AllowShadow { get; set; } = true;

    public override void Draw()
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        if (Background) DrawBackground(rect);
        Gui.DrawRichTextRuns(rect.Inflate(-MarginX, -MarginY), Runs, OwnerControl.GetColor(), 0);
    }

    private void DrawBackground(in Rect rect)
    {
        Color tint = Palette.White50;
        if (AllowShadow && OwnerControl.Has(ControlFlags.Shadow) && Gui.TextShadows)
        {
            tint = Palette.White;
            Gui.FillRectXYWH(rect.X + ShadowOffset, rect.Y + ShadowOffset, rect.Width, rect.Height, OwnerControl.WithControlAlpha(GameDefs.ShadowColor));
        }
        Gui.HeaderGradientB.Draw(rect, OwnerControl.WithControlAlpha(tint));
    }
}
