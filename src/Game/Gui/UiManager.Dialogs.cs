using Lockwork.Engine.Graphics;
using Lockwork.Game.Foundation;
using Lockwork.Game.Widgets;

namespace Lockwork.Game.Gui;

// Modal dialogs. Buttons are numbered from 0: those that Return and Escape press, and the green and the red one; -1 is none.
// Texts, titles and captions are translation keys. Layer 0 takes a new one. Results come as messages to the current module.
public sealed partial class UiManager
{
    /// <summary>The frame that all dialogs are built with.</summary>
    public DialogFrame Dialog { get; } = new();

    /// <summary>Dialogs slide in and fade out.</summary>
    public bool AnimateDialogs { get; set; } = true;

    /// <summary>What the colour picker was last given.</summary>
    public Color PickerColor { get; set; }

    /// <summary>Where on the picker's pad a colour was last chosen, by the packed colour.</summary>
    public Dictionary<uint, System.Numerics.Vector2> PickerPoints { get; } = [];

    public void ShowTextDialog(int returnButton, int escapeButton, string title, string text, string[] captions,
        int green = -1, int red = -1, uint layer = 0) => throw new NotImplementedException();

    /// <summary>The text's lines in a list that scrolls.</summary>
    public void ShowMessageBox(int returnButton, int escapeButton, string title, string label, string text, string[] captions,
        int green = -1, int red = -1) => throw new NotImplementedException();
    public void ShowLinesDialog(int returnButton, int escapeButton, string title, string label, List<string> lines, string[] captions,
        int green = -1, int red = -1) => throw new NotImplementedException();
    public void ShowPanelDialog(int returnButton, int escapeButton, string title, string label, int width, int height, ListBox list,
        string[] captions, int green = -1, int red = -1, uint layer = 0) => throw new NotImplementedException();

    public void ShowInputDialog(int returnButton, int escapeButton, string title, string prompt, string[] captions, uint layer = 0,
        string initialText = "") => throw new NotImplementedException();

    /// <summary>One button for each option. Unless finished, the caller adds controls and calls <see cref="CloseDialogFrame"/>.</summary>
    public bool ShowChoiceDialog(int returnButton, int escapeButton, string title, string[] options, uint layer = 0, bool finish = true) =>
        throw new NotImplementedException();

    public void ShowWidgetDialog(int returnButton, int escapeButton, string title, string text, LayoutItem item, string[] captions,
        int green = -1, int red = -1, uint layer = 0, int extraWidth = 0) => throw new NotImplementedException();
    public void ShowSpriteDialog(int returnButton, int escapeButton, string title, string text, SpriteAtlas? atlas, int sprite, string[] captions,
        int green = -1, int red = -1, uint layer = 0, float scale = 1, Color? tint = null, Material? material = null) => throw new NotImplementedException();

    /// <summary>Without that sprite, a text dialog.</summary>
    public void ShowNamedSpriteDialog(int returnButton, int escapeButton, string title, string text, SpriteAtlas? atlas, string sprite, string[] captions,
        int green = -1, int red = -1, uint layer = 0, float scale = 1, Color? tint = null, Material? material = null) => throw new NotImplementedException();

    /// <param name="buttonAtlas">Holds a picture for each of the buttons, by <paramref name="buttonSprites"/>.</param>
    public void ShowNamedImageDialog(int returnButton, int escapeButton, string title, string text, SpriteAtlas? atlas, string sprite, string[] captions,
        SpriteAtlas? buttonAtlas, string[]? buttonSprites, Color tint, int green = -1, int red = -1, uint layer = 0, int extraWidth = 0,
        int touchMargin = 0, int extraHeight = 0, Material? material = null) => throw new NotImplementedException();

    /// <summary>A picture, made smaller when the screen is.</summary>
    public void ShowImageDialog(int returnButton, int escapeButton, string title, Texture? texture, string[] captions,
        int green = -1, int red = -1, uint layer = 0) => throw new NotImplementedException();
    public void ShowButtonsDialog(int returnButton, int escapeButton, string title, string[] captions, ControlFlags flags) =>
        throw new NotImplementedException();

    /// <summary>A row of pictures, each a step further on.</summary>
    public void ShowSpriteRowDialog(int returnButton, int escapeButton, string title, string text, SpriteAtlas[]? atlases, int[]? sprites,
        int stepX, int stepY, float scale, Color tint, string[] captions) => throw new NotImplementedException();
    public void ShowColorPickerDialog(string title, Color color) => throw new NotImplementedException();

    /// <summary>Begins a dialog of the caller's own; false when it is open already.</summary>
    public bool OpenDialogFrame(int returnButton, int escapeButton, string title, string[]? captions, ControlFlags flags, uint layer = 0,
        int minimumWidth = 0, bool twoColumns = false) => throw new NotImplementedException();
    public void CloseDialogFrame(int green = -1, int red = -1) => throw new NotImplementedException();

    /// <summary>Closes a message or text dialog.</summary>
    /// <param name="control">The button; null finds it by the index.</param>
    /// <param name="animate">The player did it: there is a click and a fade.</param>
    /// <param name="index">-1 takes the button's own.</param>
    public void FinishDialog(UiControl? control, bool animate, int index = -1) => throw new NotImplementedException();

    /// <summary>Hides the screen behind a dialog that covers most of it.</summary>
    public void HideCoveredControls() => throw new NotImplementedException();

    /// <summary>Around all controls of a layer.</summary>
    public Rect LayerBounds(uint layer) => throw new NotImplementedException();
    public SpriteAtlas GetColorPickerAtlas() => throw new NotImplementedException();
}
