namespace Lockwork.Game.Screens;

// Small buttons that follow each other from left to right, and go on in the next row.
public sealed partial class ScreenBars
{
    private int FlowX { get; set; }
    private int FlowY { get; set; }

    /// <summary>Where each row begins.</summary>
    private int FlowRowStart { get; set; }

    /// <summary>Stays free at the right.</summary>
    private int FlowRightMargin { get; set; }

    private void FlowLayoutControl(UiControl control)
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
