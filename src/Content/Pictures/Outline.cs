using System.Globalization;
using System.Text;

namespace Lockwork.Content.Pictures;

/// <summary>Path data of shapes that are tedious to write by hand.</summary>
public static class Outline
{
    public static string Circle(float x, float y, float radius) => Text(
        $"M{x - radius} {y}a{radius} {radius} 0 1 1 {2 * radius} 0a{radius} {radius} 0 1 1 {-2 * radius} 0z");

    public static string Box(float x, float y, float width, float height, float corner = 0) => Text(
        $"M{x + corner} {y}h{width - 2 * corner}a{corner} {corner} 0 0 1 {corner} {corner}v{height - 2 * corner}a{corner} {corner} 0 0 1 {-corner} {corner}h{2 * corner - width}a{corner} {corner} 0 0 1 {-corner} {-corner}v{2 * corner - height}a{corner} {corner} 0 0 1 {corner} {-corner}z");

    /// <summary>Its first point looks up.</summary>
    public static string Star(float x, float y, float outer, float inner, int points = 5) =>
        Ring(x, y, 2 * points, step => step % 2 == 0 ? outer : inner);

    public static string Polygon(float x, float y, float radius, int corners) => Ring(x, y, corners, _ => radius);

    /// <summary>A toothed wheel without its hole. Each tooth takes half of its part of the rim.</summary>
    public static string Gear(float x, float y, float outer, float inner, int teeth)
    {
        const float flank = 0.08f; // of one tooth's part
        float[] angles = [-0.25f - flank, -0.25f + flank, 0.25f - flank, 0.25f + flank];
        var data = new StringBuilder();
        for (int tooth = 0; tooth < teeth; tooth++)
        for (int corner = 0; corner < 4; corner++)
            Append(data, x, y, (tooth + angles[corner]) / teeth, corner is 1 or 2 ? outer : inner);
        return data.Append('z').ToString();
    }

    /// <summary>Part of a circle's rim; turns are counted clockwise from the top.</summary>
    public static string Arc(float x, float y, float radius, float fromTurn, float toTurn)
    {
        (float x0, float y0) = OnCircle(x, y, fromTurn, radius);
        (float x1, float y1) = OnCircle(x, y, toTurn, radius);
        return Text($"M{x0} {y0}A{radius} {radius} 0 {(toTurn - fromTurn > 0.5f ? 1 : 0)} 1 {x1} {y1}");
    }

    /// <summary>The arc and a head at its end.</summary>
    public static string ArrowArc(float x, float y, float radius, float fromTurn, float toTurn, float head)
    {
        (float tipX, float tipY) = OnCircle(x, y, toTurn, radius);
        // Back along the curve, half a right angle to either side.
        (float outX, float outY) = OnCircle(tipX, tipY, toTurn - 0.25f + 0.13f, head);
        (float inX, float inY) = OnCircle(tipX, tipY, toTurn - 0.25f - 0.13f, head);
        return Arc(x, y, radius, fromTurn, toTurn) + Text($"M{outX} {outY}L{tipX} {tipY} {inX} {inY}");
    }

    public static (float X, float Y) OnCircle(float x, float y, float turn, float radius) =>
        (x + radius * MathF.Sin(turn * MathF.Tau), y - radius * MathF.Cos(turn * MathF.Tau));

    private static string Ring(float x, float y, int corners, Func<int, float> radius)
    {
        var data = new StringBuilder();
        for (int i = 0; i < corners; i++) Append(data, x, y, (float)i / corners, radius(i));
        return data.Append('z').ToString();
    }

    private static void Append(StringBuilder data, float x, float y, float turn, float radius)
    {
        (float px, float py) = OnCircle(x, y, turn, radius);
        data.Append(data.Length == 0 ? 'M' : 'L').Append(Text($"{px} {py}"));
    }

    private static string Text(FormattableString data) => data.ToString(CultureInfo.InvariantCulture);
}
