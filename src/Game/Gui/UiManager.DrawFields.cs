using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Text fields with their caret, and the busy spinner.
public sealed partial class UiManager
{
    private const float SpinnerFramesPerSecond = 7;
    private const char Mask = '\u2022';

    private static readonly Quaternion QuarterTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.PI / 2);
    private static readonly string[] SpinnerSprites = [.. Enumerable.Range(0, 5).Select(i => SpriteNames.SpinnerPrefix + i)];

    /// <summary>Passwords of each length as they are shown.</summary>
    private readonly List<string> masks = [""];

    /// <summary>Of all spinners together, 0 to 5.</summary>
    public float SpinnerFrame { get; private set; }

    private void StepSpinner(UiControl control, SpriteAtlas atlas)
    {
        int before = (int)SpinnerFrame;
        SpinnerFrame += SpinnerFramesPerSecond * Host.Clock.FrameTime;
        if ((int)SpinnerFrame == before) return;
        SpinnerFrame %= SpinnerSprites.Length;
        control.SpriteIndex = atlas.FindSprite(SpinnerSprites[(int)SpinnerFrame]);
    }

    private void DrawTextField(UiControl control)
    {
        ref readonly Rect rect = ref control.Rect;
        bool focused = control == FocusedControl;
        Color color = control.GetColor();
        Color textColor = focused ? new Color(color.R * 1.25f, color.G * 1.25f, color.B * 1.25f, color.A * 1.25f) : color;

        // At the upper edge of the screen there is less room for the frame.
        bool narrow = rect.Y < 4;
        DrawOutline(narrow ? rect.Inflate(4, 2) : rect.Inflate(6, 8), 1, focused ? color : color.WithAlphaScale(0.75f));

        var line = new Rect(rect.X, rect.Y, rect.Width - 10, rect.Height);
        string text = control.Kind == ControlKind.PasswordField ? MaskOf(control.Text.Length) : control.Text;
        Vector2 end = DrawTextLine(line, text, textColor, control.Flags);
        if (control.Text.Length == 0 && control.HintText is { } hint)
            DrawTextLine(line, hint, textColor.WithAlphaScale(0.25f), control.Flags);

        bool caretShown = (int)(2 * Util.SecondsSinceClockStart()) % 2 == 0;
        if (focused && caretShown) FillRectXYWH(end.X, end.Y + (narrow ? 16 : 18), 10, 2, textColor);
    }

    private string MaskOf(int length)
    {
        while (masks.Count <= length) masks.Add(new string(Mask, masks.Count));
        return masks[length];
    }
}
