namespace Lockwork.Game.Gui;

/// <summary>What a control is, and so how it is drawn and what a press does to it.</summary>
public enum ControlKind
{
    Button = 1,
    Label = 2,
    /// <summary>Darkens what lies beneath it.</summary>
    ShadeBox = 3,
    /// <summary>A text in the theme's own colour.</summary>
    ThemedPanel = 4,
    Texture = 5,
    Sprite = 6,
    TextureRegion = 7,
    ListBox = 8,
    TextField = 9,
    PasswordField = 10,
    /// <summary>Drawn by its widget.</summary>
    Widget = 11,
    FilledRect = 12,
    Frame = 13,
    Toggle = 14,
    GradientBox = 15,
    Slider = 16,
    /// <summary>One sprite over the whole screen.</summary>
    IndexedSprite = 17,
}

/// <summary>The state that a skin paints.</summary>
public enum ControlState
{
    Normal = 0,
    /// <summary>The GUI itself never asks for it; skins have a look for it.</summary>
    Highlighted = 1,
    Pressed = 2,
    Disabled = 3,
}

/// <summary>What the player did to a control.</summary>
public enum ActivationKind
{
    /// <summary>Hold buttons only.</summary>
    Pressed = 1,
    /// <summary>A click, or the release of a hold button.</summary>
    Clicked = 2,
    /// <summary>Every frame while a hold button stays pressed under the pointer.</summary>
    Held = 3,
}
