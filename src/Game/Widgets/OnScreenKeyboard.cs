/*
 * Lays out rows of keys as buttons, and turns presses on them into text, a backspace or a latched
 * Return. The constructor derives the key size and corner from the wanted rectangle, then Show
 * creates the controls. ControlActivated handles a press, and after a change of shift or alternate
 * it relabels the keys that still have a control. Hide removes the controls.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;

namespace Lockwork.Game.Widgets;

/// <summary>A keyboard of buttons that types into the focused text field.</summary>
public sealed class OnScreenKeyboard : CommandModule
{
    private const int KeysInRow = 10;
    /// <summary>
    /// Untranslated matters because the label of an ordinary key is also the text that it types.
    /// </summary>
    private const ControlFlags Look = ControlFlags.Untranslated | ControlFlags.Bold | ControlFlags.Centred;

    private readonly KeyboardKey[][] rows = KeyboardKey.Rows();
    private readonly int x, y;

    /// <summary>One letter comes as a capital.</summary>
    private bool shift;

    /// <summary>Signs in place of letters.</summary>
    private bool alternate;

    /// <param name="rect">The keyboard is about as large; its x and y are the corner that the flags name.</param>
    public OnScreenKeyboard(in Rect rect, ControlFlags alignment, LayerId layer)
    {
        // Solves TotalWidth for one key: a width of 400 gives 401 / 10 - 1 = 39.1, so 39.
        UnitWidth = (int)MathF.Round((rect.Width + 1) / KeysInRow - 1);
        // Makes the width odd: 38 becomes 39, and 39 stays. The whole may thus get wider than was
        // asked for.
        UnitWidth += 1 - UnitWidth % 2;
        UnitHeight = (int)MathF.Round((rect.Height + 1) / rows.Length - 1);
        // The totals depend on the unit sizes, which must be set before this.
        x = (int)rect.X - (alignment & ControlFlags.HorizontalMask) switch { ControlFlags.Right => TotalWidth, ControlFlags.Centre => TotalWidth / 2, _ => 0 };
        y = (int)rect.Y - (alignment & ControlFlags.VerticalMask) switch { ControlFlags.Bottom => TotalHeight, ControlFlags.Middle => TotalHeight / 2, _ => 0 };
        Show(layer);
    }

    public int UnitWidth { get; }
    private int UnitHeight { get; }
    /// <summary>
    /// One unit of gap follows each key but the last, hence the - 1.
    /// </summary>
    public int TotalWidth => KeysInRow * (UnitWidth + 1) - 1;
    private int TotalHeight => rows.Length * (UnitHeight + 1) - 1;

    private IEnumerable<KeyboardKey> Keys => rows.SelectMany(row => row);

    /// <summary>The keys appear one after the other.</summary>
    private void Show(LayerId layer)
    {
        const float fadeSeconds = 0.2f, stepSeconds = 0.01f;
        (shift, alternate) = (false, false);
        float delay = 0, keyY = y;
        foreach (KeyboardKey[] row in rows)
        {
            float keyX = x;
            foreach (KeyboardKey key in row)
            {
                // A wide key covers the gaps that it spans.
                float width = MathF.Round(key.WidthFactor * UnitWidth) + MathF.Ceiling(key.WidthFactor - 1);
                key.Control = Gui.CreateButton(key.Id, (keyX, keyY, width, UnitHeight), key.GetLabel(shift, alternate), Look, layer);
                key.Control.Owner = this;
                key.Control.Skin = SkinOf(key.Id);
                // Played in reverse, the fade to alpha 0 makes the key appear; the growing delay
                // staggers the keys by 0.01 s.
                Gui.AnimateLayer((uint)key.Id, Color.White with { A = 0 }, fadeSeconds, TweenFlags.OwnColor | TweenFlags.Reverse, delay: delay);
                delay += stepSeconds;
                keyX += width + 1;
            }
            keyY += UnitHeight + 1;
        }
    }

    public void Hide()
    {
        foreach (KeyboardKey key in Keys)
        {
            Gui.RemoveControlAndChildren(key.Control);
            // ControlActivated skips keys without a control when it relabels.
            key.Control = null;
        }
    }

    public override void ControlActivated(ElementId element, ActivationKind kind)
    {
        switch (element)
        {
            case KeyboardKey.Alternate: alternate = !alternate; break;
            case KeyboardKey.Shift: shift = !shift; break;
            case KeyboardKey.Backspace: Gui.Input.TypeBackspace(); return;
            case KeyboardKey.Return: KeyPressLatch.Latch(Key.Return); return;
            default:
                // Shift and alternate are already in the label, so it must be read before shift is
                // cleared and the keys are relabelled.
                Gui.Input.TypeText(Gui.GetControlText(element));
                // Without shift no label changes. Alternate stays on until its key is pressed
                // again.
                if (!shift) return;
                shift = false;
                break;
        }
        foreach (KeyboardKey key in Keys) key.Control?.SetText(key.GetLabel(shift, alternate));
        // Only these two skins depend on the state.
        foreach (ElementId id in (ReadOnlySpan<ElementId>)[KeyboardKey.Alternate, KeyboardKey.Shift]) Gui.FindControl(id)?.Skin = SkinOf(id);
    }

    private ControlSkin SkinOf(ElementId id) => id switch
    {
        KeyboardKey.Alternate => alternate ? Gui.AmberButtonSkin : Gui.GreyGradientSkin,
        KeyboardKey.Shift => shift ? Gui.AmberButtonSkin : Gui.GreyGradientSkin,
        KeyboardKey.Backspace => Gui.GreyGradientSkin,
        KeyboardKey.Return => Gui.RedButtonSkin,
        _ => Gui.GreenButtonSkin,
    };
}
