/*
 * Adds five clickable marks to a dialog's picture and keeps the chosen one. Build creates them
 * under consecutive ids from FirstRatingMark, and SetValue stores a choice and repaints them. The
 * choice is static, so it outlives the widget until Reset, and News reads it when the rating is
 * taken.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

/// <summary>A dialog's picture with a row of five marks below: a click on one fills all up to it.</summary>
public sealed class FiveMarkIndicator(SpriteAtlas? atlas, int sprite, float scale, Color color) : ImageItem(atlas, sprite, scale, color)
{
    private const int Marks = 5, Gap = 8;

    /// <summary>0 to 4; -1 for none yet.</summary>
    public static int Value { get; private set; } = -1;

    private static SpriteAtlas? MarkAtlas => AppController.Instance?.InterfaceAtlas;
    private static int MarkSize => MarkAtlas is { } atlas ? atlas.GetSpriteWidth(atlas.FindSprite(SpriteNames.RatingEmpty)) : 0;

    public static void SetValue(int mark)
    {
        Value = mark;
        // SetValue(2) fills marks 0 to 2 and empties 3 and 4; -1 empties all five. Marks that
        // aren't on the screen are skipped.
        for (int i = 0; i < Marks; i++)
            UiManager.Instance.FindControl(ElementId.FirstRatingMark + i)?.SpriteIndex = MarkAtlas!.FindSprite(i <= mark ? SpriteNames.RatingFilled : SpriteNames.RatingEmpty);
    }

    public override int GetHeight() => base.GetHeight() + Gap + MarkSize;

    public override void Build(LayerId layer)
    {
        base.Build(layer);
        UiManager gui = UiManager.Instance;
        // With room for 500 and marks 60 wide, a step is 100 and each mark is moved in by 20,
        // which centres it in its fifth.
        int size = MarkSize, room = gui.Dialog.Width - 2 * gui.Dialog.MarginX, step = Math.Max(size, room / Marks);
        for (int i = 0; i < Marks; i++)
            gui.CreateSpriteByName(ElementId.FirstRatingMark + i, i * step + (step - size) / 2, base.GetHeight() + Gap, MarkAtlas, SpriteNames.RatingEmpty,
                flags: ControlFlags.Highlightable, layer: layer)?.Color = Palette.Amber;
        // The marks are created empty, so a dialog that is built again needs this to show the
        // earlier choice.
        SetValue(Value);
    }

    /// <summary>Nobody sends a rating without a mark.</summary>
    public override void OnElement(ElementId first, int count, LayerId layer) =>
        UiManager.Instance.FindControl(first + count - 1)?.SetDisabled(Value < 0);

    internal static void Reset() => Value = -1;
}
