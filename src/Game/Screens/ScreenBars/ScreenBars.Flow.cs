namespace Lockwork.Game.Screens;

// Small buttons that follow each other from left to right, and go on in the next row.
public sealed partial class ScreenBars
{
    public int FlowX { get; set; }
    public int FlowY { get; set; }

    /// <summary>Where each row begins.</summary>
    public int FlowRowStart { get; set; }

    /// <summary>Stays free at the right.</summary>
    public int FlowRightMargin { get; set; }

    public void FlowLayoutControl(UiControl control)
    {
        int width = (int)control.Rect.Width;
        if (FlowX + width > ScreenRenderer.ScreenWidth - FlowRightMargin)
        {
            FlowX = FlowRowStart;
            FlowY += (int)control.Rect.Height;
        }
        (control.Rect.X, control.Rect.Y) = (FlowX, FlowY);
        FlowX += width;
        UiManager.Instance.Input.InvalidateLayout();
    }
}
