using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Model;

/// <summary>The 3D view as a player sees it.</summary>
public sealed class ViewPictures
{
    [Theory]
    [InlineData(1280, 720, 1)]
    [InlineData(2560, 1440, 2)]
    public void The_pistol_is_a_thing_to_turn(int width, int height, float contentScale)
    {
        using var game = new TestGame(width, height, contentScale);
        ModelScene scene = PistolView.Open(game);
        OrbitCamera orbit = ViewerCamera.Instance!.Orbit;
        game.TakePicture($"view_{height}_start");
        foreach ((string side, float yaw, float pitch) in (ReadOnlySpan<(string, float, float)>)
            [("right", 110, 12), ("front", -160, 8), ("above", -71, 70), ("below", -100, -25), ("level", -90, 0)])
        {
            orbit.SetAngles(yaw, pitch, orbit.Distance);
            game.Step(2);
            game.TakePicture($"view_{height}_{side}");
        }
        Assert.Empty(game.Errors);
    }
}
