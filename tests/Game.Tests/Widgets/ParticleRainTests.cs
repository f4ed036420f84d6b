/*
 * Compares one update of ParticleRain with the formula for falling, for either sign of the
 * acceleration, for none, and for a very long frame.
 */
using System.Numerics;

namespace Lockwork.Game.Tests.Widgets;

public class ParticleRainTests
{
    [Theory]
    [InlineData(50, 0.02f)]
    [InlineData(-50, 0.02f)]
    // The game was away for a minute.
    [InlineData(50, 60)]
    [InlineData(0, 0.02f)]
    public void Flakes_fall_ever_faster_and_stay_in_their_area(float acceleration, float seconds)
    {
        var rain = new ParticleRain(new(10, 10, 200, 100), 100, 4, acceleration);
        // A copy, since the positions are read again after the update.
        Vector2[] before = rain.Positions.ToArray();
        rain.Update(seconds);
        float g = MathF.Abs(acceleration);
        for (int i = 0; i < before.Length; i++)
        {
            Vector2 after = rain.Positions[i];
            Assert.InRange(after.X, 0, 200);
            // The speed at height y is that of a fall from the top, sqrt(2yg). With y = 50, g = 50
            // and 0.02 seconds the way is (1 + 70.7) * 0.02 = 1.43. The remainder by 100, the
            // area's height, brings flakes back in at the top.
            float way = (g * seconds + MathF.Sqrt(2 * before[i].Y * g)) * seconds;
            Assert.Equal((before[i].Y + way) % 100, after.Y, 0.01f);
        }
    }
}
