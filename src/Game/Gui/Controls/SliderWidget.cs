using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>Lets the player drag a slider.</summary>
public sealed class SliderWidget : UiWidget
{
    private const float Middle = 50;

    /// <summary>A slider with a tick in its middle is caught there from so near.</summary>
    private const float Catch = 3;

    /// <summary>Of an arrow key.</summary>
    private const float Step = 5;

    public override bool OnPress()
    {
        Tell(MessageId.SliderPressed);
        SetFromPointer();
        return true;
    }

    public override void OnDrag(Vector2 delta) => SetFromPointer();

    public override void OnArrow(int x, int y)
    {
        OwnerControl.Value = Util.Clamp(OwnerControl.Value + Step * (x - y), 0, 100);
        Tell(MessageId.SliderMoved);
        Tell(MessageId.SliderReleased);
    }

    public override void OnRelease() => Tell(MessageId.SliderReleased);

    private void SetFromPointer()
    {
        UiControl slider = OwnerControl;
        ref readonly Rect rect = ref slider.Rect;
        float way = ScreenRenderer.PointerPosition.X - rect.X - slider.ThumbWidth / 2;
        float value = Util.Clamp(way * 100 / MathF.Max(rect.Width - slider.ThumbWidth, 1), 0, 100);
        slider.Value = slider.Has(ControlFlags.SnapToMiddle) && MathF.Abs(value - Middle) < Catch ? Middle : value;
        Tell(MessageId.SliderMoved);
    }

    private void Tell(MessageId message) => OwnerControl.Owner?.HandleMessage(
        message, MessageSubId.None, null, (int)OwnerControl.ElementId, new FloatArg(OwnerControl.Value));
}
