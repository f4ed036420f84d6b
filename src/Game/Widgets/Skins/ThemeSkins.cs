namespace Lockwork.Game.Widgets;

// The looks that the GUI shares out to dialogs and screens: their colours, and whether they pulse.

public sealed class GreyGradientSkin() : GradientThemeSkin(new(
    (GameDefs.GradientColors[2], GameDefs.GradientColors[3]), (0xEE222222, 0xEE444444), (0xFF333333, 0xFF888888)));

public sealed class GreenButtonSkin() : GradientThemeSkin(new((0xEE103010, 0xEE056005), (0xEE154015, 0xFF057005), (0xFF105010, 0xFF20A020)));

public sealed class RedButtonSkin() : GradientThemeSkin(Red);

public sealed class RedPulseSkin() : PulseGradientSkin(Red);

public sealed class AmberButtonSkin() : GradientThemeSkin(Amber with { Normal = (0xEE32C8FF, 0xEE196480) });

public sealed class TranslucentAmberSkin() : GradientThemeSkin(Amber);

public sealed class AmberPulseSkin() : PulseGradientSkin(Amber);
