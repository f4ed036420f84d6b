using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Foundation;

// One generator for the whole game: the same seed gives the same sequence.
public static partial class Util
{
    /// <summary>Draws lie below this.</summary>
    private const int DrawLimit = 32767;

    private static Random generator = new();

    public static void Reseed(int seed) => generator = new(seed);

    /// <summary>0 to 32766.</summary>
    public static int RandomInt() => generator.Next(DrawLimit);

    /// <summary>0 to n - 1; any draw for 0. Each call takes one draw.</summary>
    public static int RandomBelow(int n)
    {
        int draw = RandomInt();
        return n == 0 ? draw : draw % n;
    }

    /// <summary>From the minimum to just below the maximum.</summary>
    public static int RandomBetween(int min, int max) => generator.Next(min, max);

    /// <inheritdoc cref="RandomBetween"/>
    public static float RandomRange(float min, float max) => min + (max - min) * RandomInt() / DrawLimit;

    /// <summary>Around 1, by so many percent either way.</summary>
    public static float RandomFactor(float percent) => RandomRange(100 - percent, 100 + percent) * 0.01f;

    public static double RandomDouble(double min, double max) => min + (max - min) * generator.NextDouble();

    /// <summary>A mask for the protected values, all 64 bits. It takes nothing from the game's own sequence.</summary>
    public static long RandomLong() => Random.Shared.NextInt64(long.MinValue, long.MaxValue);

    /// <summary>Any hue, neither pale nor dark.</summary>
    public static Color RandomColor() =>
        ColorFromHue(RandomInt() / (float)DrawLimit, RandomRange(0.5f, 0.75f), RandomRange(0.5f, 0.75f));

    /// <param name="hue">0 to 1, from red through green and blue back to red; the others are also 0 to 1.</param>
    public static Color ColorFromHue(float hue, float saturation, float value)
    {
        return new(Channel(5), Channel(3), Channel(1));

        // Each channel is full over a third of the circle and fades over a sixth on both sides.
        float Channel(int offset)
        {
            float k = (offset + hue * 6) % 6;
            return value - value * saturation * Clamp(MathF.Min(k, 4 - k), 0, 1);
        }
    }
}
