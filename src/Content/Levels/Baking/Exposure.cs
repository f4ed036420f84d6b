using System.Numerics;

namespace Lockwork.Content.Levels;

/// <summary>From light to the colours of a mesh's corners, which multiply its picture.</summary>
internal static class Exposure
{
    private const float Brightness = 1.15f, Brightest = 3.9f;

    /// <summary>Dusk stays dusk, what is lit stands out, and nothing is washed out.</summary>
    public static Vector3 Show(Vector3 radiance, Vector3 albedo)
    {
        Vector3 color = radiance * Brightness;
        float light = Vector3.Dot(color, new Vector3(0.3f, 0.59f, 0.11f)), lift = MathF.Pow(MathF.Max(light, 1e-4f) / 0.16f, 0.28f);
        light *= lift;
        color *= lift;
        if (light > 0) color *= (1 - MathF.Exp(-light * 1.6f)) / light;
        color /= albedo;
        return new Vector3(OnScreen(color.X), OnScreen(color.Y), OnScreen(color.Z));

        static float OnScreen(float linear) => MathF.Min(Brightest, MathF.Pow(MathF.Max(0, linear), 1 / 2.2f));
    }

    public static Vector3 Of(in LitCorner corner, Surface surface) =>
        surface.Emits || corner.Shows ? Vector3.One : Show(surface.Albedo * corner.Tint * corner.Light / MathF.PI + corner.Mirrored, surface.Albedo);
}
