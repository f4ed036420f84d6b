namespace Lockwork.Game.Scene;

/// <summary>Which buttons stand at the right edge of the view.</summary>
[Flags]
public enum HudButtons : uint
{
    None = 0,
    Menu = 0x40000,
    Gestures = 0x10,
    AutoNext = 0x40,
    Hint = 0x4,
    Undo = 0x100,
    Spin = 0x400,
    SlowMotion = 0x800,
    PaintVariants = 0x20,
    ShowRemovable = 0x1,
    Xray = 0x80,
    Colours = 0x200,
    Groups = 0x1000,
    Cutaway = 0x2000,
    Inspect = 0x4000,
    Scene = 0x10000,
    Backdrop = 0x20000,

    /// <summary>Leads from a part that is held to what holds it; beside those that move it.</summary>
    LinkedPart = 0x2,

    /// <summary>On a small screen these fold into one.</summary>
    Foldable = PaintVariants | ShowRemovable | Xray | Colours | Groups | Cutaway | Inspect,

    /// <summary>For looking at a firearm that is worked by hand.</summary>
    Operate = Menu | Gestures | Spin | SlowMotion | Xray | Colours | Groups | Inspect | Scene,
}
