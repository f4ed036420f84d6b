using System.Numerics;

namespace Lockwork.Content.Levels;

/// <summary>A body of quadrangles whose corners hold the light that falls on them. Metres; x to the shooter's left.</summary>
internal sealed partial class LitWorld
{
    private static readonly (string Name, Vector3 Normal)[] sides =
    [
        ("+x", Vector3.UnitX), ("-x", -Vector3.UnitX), ("+y", Vector3.UnitY), ("-y", -Vector3.UnitY), ("+z", Vector3.UnitZ), ("-z", -Vector3.UnitZ),
    ];

    private LitCorner[] corners = [];
    private int count;
    private Vector3 tint = Vector3.One;

    public List<Grid> Grids { get; } = [];
    public List<BakedLamp> Lamps { get; } = [];
    public ReadOnlySpan<LitCorner> Corners => corners.AsSpan(0, count);

    /// <summary>As one picks it on a screen.</summary>
    public LitWorld Tinted(float red, float green, float blue)
    {
        tint = Surface.Grey(1, red, green, blue);
        return this;
    }

    public LitWorld Plain()
    {
        tint = Vector3.One;
        return this;
    }

    /// <param name="cell">Metres between two corners that hold light.</param>
    /// <param name="window">The part of the picture that lies on it; null lets it go on from one surface to the next.</param>
    public void Quad(Vector3 origin, Vector3 right, Vector3 up, Surface surface, float cell, Vector2? window = null)
    {
        // What is far is small in the picture: along the hall the cells grow with the distance.
        bool deepRight = MathF.Abs(right.Z) > 12, deepUp = MathF.Abs(up.Z) > 12;
        int columns = Cells(right, deepRight), rows = Cells(up, deepUp);
        Vector3 normal = Vector3.Normalize(Vector3.Cross(up, right)), alongRight = Vector3.Normalize(right), alongUp = Vector3.Normalize(up), centre = origin + (right + up) / 2;
        Grids.Add(new Grid(count, columns, rows, surface));
        for (int row = 0; row <= rows; row++)
        {
            for (int column = 0; column <= columns; column++)
            {
                float s = Warped((float)column / columns, deepRight, right.Z), t = Warped((float)row / rows, deepUp, up.Z);
                Vector3 place = origin + right * s + up * t, inwards = centre - place;
                float far = inwards.Length();
                Add(new LitCorner
                {
                    Place = place,
                    Normal = normal,
                    Uv = window is { } size ? size * new Vector2(s, t) : new Vector2(Vector3.Dot(place, alongRight), Vector3.Dot(place, alongUp)) / surface.Metres,
                    Tint = tint,
                    Sample = place + normal * 0.012f + (far > 1e-5f ? inwards / far * MathF.Min(0.03f, far * 0.4f) : default),
                });
            }
        }

        int Cells(Vector3 side, bool isDeep) => Math.Max(1, (int)MathF.Round(side.Length() / cell / (isDeep ? 1.15f : 1)));

        static float Warped(float t, bool isDeep, float z) => !isDeep ? t : z < 0 ? t * (0.45f + 0.55f * t) : 1 - (1 - t) * (0.45f + 0.55f * (1 - t));
    }

    /// <summary>The side that can be seen faces the point.</summary>
    public void Face(Vector3 origin, Vector3 right, Vector3 up, Surface surface, float cell, Vector3 seenFrom)
    {
        if (Vector3.Dot(Vector3.Cross(up, right), seenFrom - origin) < 0) (origin, right) = (origin + right, -right);
        Quad(origin, right, up, surface, cell);
    }

    /// <param name="without">Sides that nobody sees, such as <c>-y-z</c>.</param>
    public void Box(Vector3 from, Vector3 to, Surface surface, float cell, string without = "")
    {
        Vector3 centre = (from + to) / 2, half = Vector3.Abs(to - from) / 2;
        foreach ((string name, Vector3 normal) in sides)
        {
            if (without.Contains(name)) continue;
            Vector3 up = normal.Y == 0 ? Vector3.UnitY : Vector3.UnitZ * normal.Y, right = Vector3.Cross(up, -normal);
            right *= Vector3.Dot(Vector3.Abs(right), half);
            up *= Vector3.Dot(Vector3.Abs(up), half);
            Quad(centre + normal * half - right - up, right * 2, up * 2, surface, cell);
        }
    }

    /// <summary>What is built there, turned and moved.</summary>
    public void Moved(Matrix4x4 by, Action<LitWorld> build)
    {
        int first = count;
        build(this);
        foreach (ref LitCorner corner in corners.AsSpan(first, count - first))
        {
            corner.Place = Vector3.Transform(corner.Place, by);
            corner.Normal = Vector3.Normalize(Vector3.TransformNormal(corner.Normal, by));
            corner.Sample = Vector3.Transform(corner.Sample, by);
        }
    }

    /// <summary>Lights this body as if it stood at a place in another one.</summary>
    public void TakeLight(LitWorld from, Vector3 place) => Parallel.For(0, count, i =>
    {
        ref LitCorner corner = ref corners[i];
        corner.Light = from.LightAt(corner.Sample + corner.Normal * 0.03f + place, corner.Normal);
    });

    /// <summary>Lights it so that its pictures show as they are.</summary>
    public void Shine()
    {
        foreach (ref LitCorner corner in corners.AsSpan(0, count)) corner.Shows = true;
    }

    private void Add(in LitCorner corner)
    {
        if (count == corners.Length) Array.Resize(ref corners, Math.Max(1024, count * 2));
        corners[count++] = corner;
    }
}
