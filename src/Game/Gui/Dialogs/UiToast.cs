using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>What a new toast does to those with its id.</summary>
public enum ToastMode
{
    Add = 0,
    /// <summary>Gives the one that is there the new lifetime.</summary>
    Update = 1,
    Replace = 2,
    /// <summary>As <see cref="Replace"/>, without fading in.</summary>
    ReplaceQuietly = 3,
}

public enum UiToastState
{
    /// <summary>Until nothing is left of an earlier toast with the same id.</summary>
    Waiting = 0,
    Shown = 1,
    FadingOut = 2,
}

/// <summary>A notice that fades in, stays a while and fades out. The player can close it earlier.</summary>
/// <inheritdoc cref="UiManager.ShowToast"/>
/// <param name="animated">Fades in.</param>
public sealed class UiToast(string text, HorizontalAnchor anchor, int x, int y, int wrapWidth, ControlFlags font, float seconds, LayerId id,
    int marginX, int marginY, bool animated) : CommandModule
{
    private const float FadeSeconds = 0.25f;

    /// <summary>Leaves room for the close sprite.</summary>
    private const int LeastMarginX = 28;

    private readonly int anchorX = x >= 0 ? x : UiManager.PlaceRow(0, ScreenRenderer.ScreenWidth, 0, anchor);
    private float secondsLeft = seconds;

    /// <summary>Also the layer of its controls.</summary>
    public LayerId Id { get; } = id;

    public string Text { get; } = text;

    public UiToastState State { get; private set; }

    /// <summary>One frame; false when the toast is done.</summary>
    public bool Tick()
    {
        if (State == UiToastState.Waiting)
        {
            if (Gui.FindControlOfLayer(Id) == null) Build(animated);
            return true;
        }
        secondsLeft -= Host.Clock.FrameTime;
        if (State == UiToastState.Shown && secondsLeft < FadeSeconds)
        {
            State = UiToastState.FadingOut;
            Gui.AnimateLayer((uint)Id, Palette.White00, FadeSeconds, TweenFlags.ByLayer | TweenFlags.OwnColor);
        }
        if (secondsLeft >= 0) return true;
        Gui.CloseLayer(Id);
        return false;
    }

    public void SetLifetime(float seconds)
    {
        secondsLeft = seconds;
        if (State == UiToastState.Waiting) return;
        // Also brings back one that was fading out.
        Gui.CloseLayer(Id);
        Build(slideIn: false);
    }

    /// <summary>Lets it fade out now; a second time, lets it go at once.</summary>
    public void Close() => secondsLeft = State == UiToastState.FadingOut ? -1 : FadeSeconds;

    public void BringToFront()
    {
        if (State != UiToastState.Waiting) Gui.BringLayerToFront(Id);
    }

    public override void ControlActivated(ElementId element, ActivationKind kind) => Close();

    private void Build(bool slideIn)
    {
        UiControl box = Gui.CreateTextBox(ElementId.Automatic, 0, y, wrapWidth, Math.Max(marginX, LeastMarginX), marginY, Text, Color.White,
            true, true, font, Id);
        box.Rect.X = UiManager.PlaceRow(anchorX, 0, (int)box.Rect.Width, anchor);
        if (Gui.CreateSpriteByName(ElementId.Automatic, (int)box.Rect.Right - 25, y + 2, AppController.Instance?.InterfaceAtlas, SpriteNames.Close,
                flags: ControlFlags.Highlightable | ControlFlags.AboveLayers, layer: Id) is { } close)
        {
            // The id has room for one of all toasts.
            if (Gui.FindControl(ElementId.CloseToast) == null) close.ElementId = ElementId.CloseToast;
            close.Color = Palette.White70;
            close.Owner = this;
        }
        if (slideIn) Gui.SlideInLayer(Id, FadeSeconds);
        State = UiToastState.Shown;
    }
}
