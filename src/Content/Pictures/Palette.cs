using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>The colours of all pictures: dark steel, and amber where the eye should go.</summary>
public static class Palette
{
    public static readonly SKColor
        White = new(0xFFFFFFFF),
        Pale = new(0xFFC9D0D8),
        Steel = new(0xFF8A949F),
        DarkSteel = new(0xFF4A525B),
        Gunmetal = new(0xFF2B3036),
        Night = new(0xFF15181B),
        Amber = new(0xFFFFDD40),
        DeepAmber = new(0xFFC98A12),
        Brass = new(0xFFD9A441),
        Copper = new(0xFFB5673A),
        Walnut = new(0xFF7A4A2B),
        Green = new(0xFF5CCB5F),
        Red = new(0xFFE2574C);
}
