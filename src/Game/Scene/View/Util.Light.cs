using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Foundation;

// The colour of light.
public static partial class Util
{
    /// <summary>What a glowing body of this temperature shines in, from 1000 to 10000 kelvin.</summary>
    public static Color ColorTemperature(int kelvin)
    {
        float t = kelvin / 1000f;
        return new(
            kelvin <= 6600 ? 1 : Series(t, -8.723f, 6.907f, -1.776f, 0.2148f, -0.01258f, 0.0002889f),
            kelvin <= 6600
                ? Series(t, -0.1653f, 0.1669f, 0.0498f, -0.01489f, 0.001424f, -0.00004593f)
                : Series(t, 2.159f, -0.3048f, 0.02348f, -0.0009116f, 0.00001745f, -0.0000001308f),
            kelvin <= 2000 ? 0 : kelvin >= 6600 ? 1 : Series(t, 0.2386f, -0.3682f, 0.1549f, -0.01554f, 0.0003575f, 0.00001764f));
    }

    /// <summary>a + b t + c t² and so on.</summary>
    private static float Series(float t, params ReadOnlySpan<float> factors)
    {
        float sum = 0;
        for (int i = factors.Length - 1; i >= 0; i--) sum = sum * t + factors[i];
        return sum;
    }
}
