using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Game.Gui;

namespace Lockwork.Game.Widgets;

/// <summary>
/// Lays out modal dialogs: <see cref="Begin"/> opens the layer, the caller makes its controls on it as if the
/// dialog's body began at (0, 0), and <see cref="End"/> puts the window around them.
/// </summary>
public sealed class DialogFrame
{
    public Color TextColor { get; set; }
    public int OffsetX { get; set; }
    public int OffsetY { get; set; }
    public int MarginX { get; private set; }
    public int MarginY { get; private set; }
    public int ContentWidth { get; private set; }
    public int Width { get; set; }
    public int Height { get; set; }
    public int BodyWidth { get; set; }
    public int BodyHeight { get; set; }

    /// <summary>Moves the body text to the right.</summary>
    public int BodyIndent { get; set; }
    public int ButtonRowHeight { get; private set; }
    public int ButtonHeight { get; private set; }
    public ControlFlags TitleFlags { get; set; }

    /// <summary>Translated captions; null draws no buttons.</summary>
    public string[]? Buttons { get; set; }

    /// <summary>False, and nothing happens, when the layer is open already.</summary>
    /// <param name="returnButton">Index of the button that Return presses, -1 for none.</param>
    /// <param name="layer">0 takes a new one.</param>
    /// <param name="twoColumns">Buttons stand in two columns as wide as <paramref name="minimumWidth"/> allows.</param>
    public bool Begin(int returnButton, int escapeButton, string title, string[]? captions, int bodyWidth = 0, int bodyHeight = 0,
        ControlFlags flags = ControlFlags.None, uint layer = 0, int minimumWidth = 0, bool twoColumns = false, LayoutItem? listener = null) =>
        throw new NotImplementedException();

    /// <summary>The dialog's text, by its key. Returns its size.</summary>
    public Vector2 LayoutBody(string textKey, int extraWidth = 0) => throw new NotImplementedException();

    /// <param name="greenButton">Index of the button in green, -1 for none.</param>
    public void End(int greenButton = -1, int redButton = -1) => throw new NotImplementedException();

    /// <summary>Negative values keep what is set.</summary>
    public void SetMargins(int marginX = -1, int marginY = -1, int buttonSpacing = -1, int rowSpacing = -1) => throw new NotImplementedException();

    /// <summary>Moves y down by so many lines of the body text.</summary>
    public int AdvanceLines(ref int y, float lines) => throw new NotImplementedException();

    public int MaxWidth() => throw new NotImplementedException();
}
