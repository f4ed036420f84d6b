using Lockwork.Game.Gui;

namespace Lockwork.Game.Widgets;

// The looks that the GUI shares out to dialogs and screens.
public sealed class GreyGradientSkin : ControlSkin;
public sealed class GreenButtonSkin : ControlSkin;
public sealed class RedButtonSkin : ControlSkin;
public sealed class TranslucentAmberSkin : ControlSkin;
public sealed class AmberButtonSkin : ControlSkin;
public class ShadowGradientSkin : ControlSkin;
public sealed class AccentShadowGradientSkin : ShadowGradientSkin;
public sealed class RedPulseSkin : ControlSkin;
public sealed class AmberPulseSkin : ControlSkin;
