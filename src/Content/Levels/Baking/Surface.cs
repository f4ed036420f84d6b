using System.Numerics;

namespace Lockwork.Content.Levels;

/// <summary>What a wall or a thing is made of: how much light it gives back, and the picture on it.</summary>
/// <param name="Albedo">Of the whole picture, in linear light.</param>
/// <param name="Metres">How far one picture reaches before it begins anew.</param>
/// <param name="Paint">Makes the file of its picture; null is a plain colour.</param>
internal sealed record Surface(string Name, Vector3 Albedo, float Metres = 2, Func<byte[]>? Paint = null)
{
    private readonly Lazy<byte[]>? picture = Paint == null ? null : new(Paint);

    /// <summary>A file's bytes, painted once.</summary>
    public byte[]? Picture => picture?.Value;

    /// <summary>It shines by itself.</summary>
    public bool Emits { get; init; }

    /// <summary>Paint that lies on another surface, and takes no part in the light.</summary>
    public bool IsPaint { get; init; }

    /// <summary>It is never seen, but keeps the light in.</summary>
    public bool IsHidden { get; init; }

    /// <summary>0 to 1: how much it mirrors towards the shooter, who never walks.</summary>
    public float Sheen { get; init; }

    /// <summary>A grey, or a tint of it, as one picks it on a screen.</summary>
    public static Vector3 Grey(float grey, float red = 1, float green = 1, float blue = 1) =>
        new(MathF.Pow(grey * red, 2.2f), MathF.Pow(grey * green, 2.2f), MathF.Pow(grey * blue, 2.2f));
}

/// <summary>A flat lamp.</summary>
/// <param name="Power">How narrowly it shines: the power of the cosine.</param>
/// <param name="Samples">Points on it that are asked for shadows.</param>
internal sealed record BakedLamp(Vector3 Centre, Vector3 Across, Vector3 Along, Vector3 Towards, Vector3 Color, float Power, int Samples);

/// <summary>One quadrangle, divided into cells.</summary>
internal sealed record Grid(int First, int Columns, int Rows, Surface Surface)
{
    public int Corners => (Columns + 1) * (Rows + 1);
}

internal struct LitCorner
{
    public Vector3 Place, Normal;
    public Vector2 Uv;

    /// <summary>Multiplies the surface's own colour.</summary>
    public Vector3 Tint;

    /// <summary>Where light is measured: a little off the surface.</summary>
    public Vector3 Sample;

    public Vector3 Light, Mirrored;

    /// <summary>Its picture shows as it is, whatever the light.</summary>
    public bool Shows;

    /// <summary>It lies inside another body, and takes the light of its neighbours.</summary>
    public bool IsBuried;
}
