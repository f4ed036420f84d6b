using static Lockwork.Content.Pictures.Outline;
using static Lockwork.Content.Pictures.Palette;
using static Lockwork.Content.Pictures.Shape;

namespace Lockwork.Content.Pictures;

/// <summary>The service pistol from its left side, muzzle to the left, each part a picture on the same grid of millimetres.</summary>
public static class Pistol
{
    private const float Width = 204, Height = 146;

    private static readonly Picture Slide = Part(
        Shaded("M8 14Q8 9 13 9H166Q171 9 174 13L181 24V36H8z", 9, Pale, 36, DarkSteel),
        Area("M14 9 16 4H22L24 9z" + "M160 9V3H164L170 9z", DarkSteel),
        Area(Box(80, 12, 30, 10, 2), Gunmetal),
        Line("M134 15 130 32M141 15 137 32M148 15 144 32M155 15 151 32M162 15 158 32", 2.4f, Gunmetal),
        Line("M10 29H122", 1.6f, DarkSteel));

    private static readonly Picture Frame = Part(
        Line("M72 52V66Q72 80 86 80H110Q124 80 126 68", 6, DarkSteel),
        Line("M101 54C104 62 102 69 95 73", 5.5f, Steel),
        Shaded("M14 38H182Q192 39 196 48Q184 47 184 58C186 78 193 102 198 122Q200 130 192 131L154 135Q147 136 146 130L131 74Q128 57 116 56H14z", 38, Steel, 135, Gunmetal),
        Shaded("M138 66Q137 62 141 62L176 61C178 80 184 102 188 120Q189 124 185 124L157 127Q153 127 152 124z", 61, Walnut, 127, new(0xFF4A2A18)),
        Area(Circle(163, 94, 3), Brass),
        Area(Box(120, 43, 20, 4, 2), Gunmetal));

    private static readonly Picture Hammer = Part(Area("M176 34 186 17Q190 13 194 17L196 21 188 38z", Steel));

    /// <summary>As far down as its floor plate shows; moved down it comes out of the grip.</summary>
    private static readonly Picture Magazine = Part(
        Shaded("M136 66 174 62 194 134 154 138z", 62, Steel, 138, DarkSteel),
        Line("M150 80 160 116M160 78 170 114", 3, Gunmetal),
        Area("M151 137 198 132Q201 137 198 139L156 144Q151 143 151 137z", Gunmetal));

    public static readonly Picture Whole = Part(Put(Magazine), Put(Hammer), Put(Slide), Put(Frame));

    /// <summary>The slide lifted off and the magazine on its way out.</summary>
    public static readonly Picture Apart = new(Width + 10, Height + 64,
        Put(Magazine, 8, 64), Put(Hammer, 0, 30), Put(Frame, 0, 30), Put(Slide));

    private static Picture Part(params Shape[] shapes) => new(Width, Height, shapes);

    private static Shape Put(Picture part, float x = 0, float y = 0) => Inset(part, x, y, Width, Height);
}
