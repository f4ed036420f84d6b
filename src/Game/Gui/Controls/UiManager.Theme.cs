namespace Lockwork.Game.Gui;

// The looks that dialogs and screens share.
public sealed partial class UiManager
{
    // Packed.
    public uint ButtonCaptionColor { get; set; } = 0xFF40DDFF;
    public uint ButtonOutlineColor { get; set; } = 0x20FFFFFF;

    /// <summary>Behind titles.</summary>
    public ColorGradient HeaderGradientA { get; } = HeaderGradient(0);

    /// <summary>Behind what dialogs and notices hold.</summary>
    public ColorGradient HeaderGradientB { get; } = HeaderGradient(1);

    public GreyGradientSkin GreyGradientSkin { get; } = new();
    public GreenButtonSkin GreenButtonSkin { get; } = new();
    public RedButtonSkin RedButtonSkin { get; } = new();
    public TranslucentAmberSkin TranslucentAmberSkin { get; } = new();
    public AmberButtonSkin AmberButtonSkin { get; } = new();
    public ShadowGradientSkin ShadowGradientSkin { get; } = new();
    public AccentShadowGradientSkin AccentShadowGradientSkin { get; } = new();
    public RedPulseSkin RedPulseSkin { get; } = new();
    public AmberPulseSkin AmberPulseSkin { get; } = new();

    private static ColorGradient HeaderGradient(int first) => new(GameDefs.GradientColors[first], GameDefs.GradientColors[first + 1])
    {
        GridSpacing = 4,
        GridColor = 0x15000000,
        FrameColor = 0x20FFFFFF,
    };
}
