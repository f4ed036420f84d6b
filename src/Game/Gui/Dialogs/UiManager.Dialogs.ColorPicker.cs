using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// The dialog in which the player picks a colour from a pad.
public sealed partial class UiManager
{
    private const LayerId PickerLayer = LayerId.ColorPicker;

    /// <summary>Height of pad and swatch and the space between them, by how high the screen must be.</summary>
    private static readonly (int Screen, int Pad, int Swatch, int Gap)[] pickerSizes = [(450, 320, 40, 5), (350, 260, 30, 3), (0, 240, 25, 2)];

    private SpriteAtlas? pickerAtlas;

    /// <summary>What the colour picker was last given, then what the player picked.</summary>
    public Color PickerColor { get; set; }

    /// <summary>Where on the picker's pad a colour was chosen, by the packed opaque colour.</summary>
    public Dictionary<uint, Vector2> PickerPoints { get; } = [];

    public void ShowColorPickerDialog(string title, Color color)
    {
        if (!OpenDialogFrame(0, 1, title, ["ok", "cancel"], ControlFlags.FinishesDialog, PickerLayer, 200)) return;
        PickerColor = color;
        Color opaque = color with { A = 1 };
        (_, int padHeight, int swatchHeight, int gap) = Array.Find(pickerSizes, size => ScreenRenderer.ScreenHeight > size.Screen);
        UiControl swatch = CreateWidgetControl(ElementId.Automatic, (0, 0, PointPadWidget.Width, swatchHeight), new SolidRectWidget(),
            layer: PickerLayer);
        swatch.Color = opaque;
        var pad = new PointPadWidget(swatch);
        if (PickerPoints.TryGetValue(opaque.ToPacked(), out Vector2 point)) pad.Point = point;
        CreateWidgetControl(ElementId.Automatic, (0, swatchHeight + gap, PointPadWidget.Width, padHeight), pad, ControlFlags.TakesPress, PickerLayer);
        CloseDialogFrame(green: 0);
    }

    public SpriteAtlas GetColorPickerAtlas()
    {
        if (pickerAtlas != null) return pickerAtlas;
        pickerAtlas = new SpriteAtlas(AssetNames.ColorPickerPage, 512, 512, PointPadWidget.Width, PointPadWidget.Height, lazy: false);
        pickerAtlas.AddSprite(0, PointPadWidget.Height, 14, 14, SpriteNames.ColorMarker);
        // Beside the pad there is room for the buttons of the paint gallery.
        string[] votes = [SpriteNames.VoteUp, SpriteNames.VotedUp, SpriteNames.VoteDown, SpriteNames.VotedDown, SpriteNames.Report, SpriteNames.Reported];
        for (int i = 0; i < votes.Length; i++) pickerAtlas.AddSprite(340 + i % 2 * 66, i / 2 * 40, 66, 40, votes[i]);
        return pickerAtlas;
    }
}
