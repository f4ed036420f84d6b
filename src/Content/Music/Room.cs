/*
 * Gives the echoes of a sound for one ear, without the sound itself. Eight delay lines run side by
 * side over the input and are summed, then that sum passes four scattering delays in turn, which
 * blur it. Every delay starts silent on each call.
 */
namespace Lockwork.Content.Music;

/// <summary>What a hall answers to one ear: many short echoes, duller with each turn.</summary>
/// <param name="spread">Makes the other ear's hall a little larger.</param>
internal sealed class Room(int spread)
{
    private const float Loudness = 0.16f, Length = 0.86f, Dullness = 0.35f;

    private static readonly int[] echoes = [558, 594, 638, 678, 711, 745, 778, 808], scattering = [278, 220, 170, 112];

    public float[] Answer(float[] near, float[] far)
    {
        var result = new float[near.Length];
        foreach (int echo in echoes)
        {
            // With echo 558 and spread 23 the sound first returns after 1139 samples.
            var delay = new float[echo * 2 + spread];
            float dull = 0;
            for (int i = 0, at = 0; i < near.Length; i++, at = (at + 1) % delay.Length)
            {
                float heard = delay[at];
                dull += (heard - dull) * (1 - Dullness);
                // Length has to stay below 1: each turn then keeps 0.86 of the last and dies away.
                delay[at] = (near[i] * 0.7f + far[i] * 0.3f) * Loudness + dull * Length;
                result[i] += heard;
            }
        }
        foreach (int step in scattering)
        {
            var delay = new float[step + spread];
            for (int i = 0, at = 0; i < result.Length; i++, at = (at + 1) % delay.Length)
            {
                float heard = delay[at], now = result[i];
                delay[at] = now + heard * 0.5f;
                result[i] = heard - now * 0.5f;
            }
        }
        return result;
    }
}
