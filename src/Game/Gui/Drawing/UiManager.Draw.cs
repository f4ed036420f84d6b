using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Draws the controls, once a frame, over everything else.
public sealed partial class UiManager
{
    private const float BackingAlpha = 0.75f;
    private const int BoxShadowOffset = 3;
    private const char PasswordLetter = '\u2022';

    private static readonly Quaternion QuarterTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.PI / 2);

    /// <summary>Passwords of each length as they are shown.</summary>
    private readonly List<string> masks = [""];

    /// <summary>Off leaves only the console.</summary>
    public bool DrawGui { get; set; } = true;

    /// <summary>One bit for each kind of control that is drawn.</summary>
    public uint KindMask { get; set; } = uint.MaxValue;

    public void RenderControls()
    {
        bool pictureTaken = TakePendingScreenshot();
        if (DrawGui)
        {
            ModalOverlay.BeginFrame(this);
            if (!pictureTaken && CurrentModule?.DrawsControls() != false) DrawControls();
            CurrentModule?.DrawOverlay();
        }
        DevConsole.Instance.DrawPass();
    }

    private void DrawControls()
    {
        try
        {
            int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight;
            // A widget may add or remove controls while it draws.
            for (int i = 0; i < Controls.Count; i++)
            {
                UiControl control = Controls[i];
                ModalOverlay.BeforeControl(control);
                if (!IsOnScreen(control, width, height)) continue;
                Draw(control);
                // Text fields show it by themselves.
                if (control == Input.FocusedControl && !control.IsTextField) DrawOutline(control.Rect.InflateBy(6), 1, control.WithControlAlpha(Palette.Amber75));
            }
            ModalOverlay.EndFrame();
        }
        catch (Exception e)
        {
            Report(5654, e);
            ScreenRenderer.PutDrawingBack();
        }
    }

    private bool IsOnScreen(UiControl control, int width, int height) =>
        // Of a large map, most lies outside.
        control.Rect.X <= width && control.Rect.Y <= height && control.Rect.Right >= 0 && control.Rect.Bottom >= 0
        && control.IsVisible() && (KindMask >> (int)control.Kind & 1) != 0;

    private void Draw(UiControl control)
    {
        ref readonly Rect rect = ref control.Rect;
        switch (control.Kind)
        {
            case ControlKind.Button or ControlKind.Toggle or ControlKind.Slider:
                control.Skin.DrawControl(StateOf(control), control);
                break;
            case ControlKind.Label:
                DrawLabel(control);
                break;
            case ControlKind.ShadeBox:
                ShadeRect(rect, BackingAlpha);
                break;
            case ControlKind.ThemedPanel:
                if (control.Has(ControlFlags.Backing)) ShadeRect(rect, BackingAlpha);
                bool hovered = control.IsUnderPointer() && Input.IsOnCurrentLayer(control);
                DrawTextBlockInRect(rect, control.TextBlock, control.WithControlAlpha(hovered ? Palette.Ice : Palette.Azure), control.Flags);
                break;
            case ControlKind.Texture:
                ScreenRenderer.DrawTexture(rect, null, control.Texture, PictureColor(control));
                break;
            case ControlKind.Sprite:
                DrawSprite(control);
                break;
            case ControlKind.TextureRegion:
                if (control.Texture != null) ScreenRenderer.DrawQuad(rect, control.UvRect, null, control.Texture, control.GetColor());
                break;
            case ControlKind.ListBox or ControlKind.Widget:
                control.Widget?.Draw();
                break;
            case ControlKind.TextField or ControlKind.PasswordField:
                DrawTextField(control);
                break;
            case ControlKind.FilledRect:
                FillRect(rect, control.GetColor());
                break;
            case ControlKind.Frame:
                DrawOutline(rect, control.LineWidth, control.GetColor());
                break;
            case ControlKind.GradientBox:
                if (control.Has(ControlFlags.Shadow))
                    FillRectXYWH(rect.X + BoxShadowOffset, rect.Y + BoxShadowOffset, rect.Width, rect.Height,
                        control.GetColor() * GameDefs.ShadowColor);
                control.Gradient?.Draw(rect, control.GetColor());
                break;
            case ControlKind.IndexedSprite:
                control.Atlas?.DrawFullScreen(control.SpriteIndex, control.GetColor(), control.Has(ControlFlags.FitScreen));
                break;
            default:
                AppLog.LogError($"Nothing draws a control of kind {control.Kind}");
                break;
        }
    }

    private ControlState StateOf(UiControl control) =>
        !control.IsEnabled() ? ControlState.Disabled
        : control == Input.PressedControl && control.IsUnderPointer() ? ControlState.Pressed
        : ControlState.Normal;

    private void DrawLabel(UiControl control)
    {
        if (control.Has(ControlFlags.Backing)) ShadeRect(control.Rect, BackingAlpha);
        bool lit = control.Has(ControlFlags.Highlightable) && control.IsUnderPointer() && Input.InputEnabled
            && (Input.HotControl == null ? Input.IsFirstUnderPointer(control) : Input.HotControl == control) && Input.IsOnCurrentLayer(control);
        Color color = lit ? control.GetHighlightColor() : control.GetColor();
        int shown = control.VisibleLength;
        if (shown < 0) DrawTextBlockInRect(control.Rect, control.TextBlock, color, control.Flags);
        else if (shown > 0) DrawText(control.Rect, control.Text.AsSpan(0, Math.Min(shown, control.Text.Length)), color, control.Flags);
    }

    /// <summary>Of sprites and textures: lit up under the pointer, unless they are just changing colour.</summary>
    private Color PictureColor(UiControl control)
    {
        bool lit = control.Has(ControlFlags.Highlightable) && control.IsEnabled() && Input.InputEnabled && control.IsUnderPointer()
            && (Input.IsOnCurrentLayer(control) || control.Has(ControlFlags.AboveLayers)) && control.ColorTween?.State.Done != false;
        return lit ? control.GetHighlightColor() : control.GetColor();
    }

    private void DrawSprite(UiControl control)
    {
        if (control.Atlas is not { } atlas) return;
        if (control.ElementId == ElementId.Spinner) StepSpinner(control, atlas);
        bool rotated = control.Has(ControlFlags.Rotated);
        if (rotated) ScreenRenderer.DrawRotation = QuarterTurn;
        Color color = PictureColor(control);
        if (control.SpriteScale == 1) atlas.DrawSprite(control.Rect, control.SpriteIndex, color, control.Material);
        else
        {
            Rect scaled = control.Rect.ScaleRectCentered(control.SpriteScale);
            atlas.DrawSpriteAt(scaled.X, scaled.Y, control.SpriteIndex, color, control.SpriteScale);
        }
        if (rotated) ScreenRenderer.DrawRotation = Quaternion.Identity;
    }

    private void DrawTextField(UiControl control)
    {
        ref readonly Rect rect = ref control.Rect;
        bool focused = control == Input.FocusedControl;
        Color color = control.GetColor();
        Color textColor = focused ? new Color(color.R * 1.25f, color.G * 1.25f, color.B * 1.25f, color.A * 1.25f) : color;

        // At the upper edge of the screen there is less room for the frame.
        bool narrow = rect.Y < 4;
        DrawOutline(narrow ? rect.Inflate(4, 2) : rect.Inflate(6, 8), 1, focused ? color : color.WithAlphaScale(0.75f));

        var line = new Rect(rect.X, rect.Y, rect.Width - 10, rect.Height);
        string text = control.Kind == ControlKind.PasswordField ? MaskOf(control.Text.Length) : control.Text;
        if (focused && Input.IsTextMarked) FillRect(line with { Width = MathF.Min(line.Width, MeasureText(control.Flags, text).X) }, Palette.Amber30);
        Vector2 end = DrawTextLine(line, text, textColor, control.Flags);
        if (control.Text.Length == 0 && control.HintText is { } hint)
            DrawTextLine(line, hint, textColor.WithAlphaScale(0.25f), control.Flags);

        bool caretShown = (int)(2 * Util.SecondsSinceClockStart()) % 2 == 0;
        if (focused && caretShown) FillRectXYWH(end.X, end.Y + (narrow ? 16 : 18), 10, 2, textColor);
    }

    private string MaskOf(int length)
    {
        while (masks.Count <= length) masks.Add(new string(PasswordLetter, masks.Count));
        return masks[length];
    }
}
