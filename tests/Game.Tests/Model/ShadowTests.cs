using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Model;

public sealed class ShadowTests
{
    [Fact]
    public void The_player_is_told_and_then_the_floor_darkens()
    {
        using var game = new TestGame(640, 360);
        PistolView.Open(game);
        ViewerCamera view = ViewerCamera.Instance!;
        view.SetShadowState(on: false);
        game.Step();
        float before = game.ColorAt(215, 289).G;

        view.SetShadowState(on: true);
        game.Step();
        Assert.Equal(ShadowBakeState.Baking, view.ShadowState);
        Assert.NotEqual(LayerId.Screen, game.Gui.CurrentLayer);
        game.Step();
        Assert.Equal(ShadowBakeState.Ready, view.ShadowState);
        Assert.Equal(LayerId.Screen, game.Gui.CurrentLayer);
        Assert.InRange(game.ColorAt(215, 289).G, 0.01f, before * 0.7f);

        // A new one comes quietly, whatever else the player is being told.
        game.Gui.ShowBanner("banner_sharing");
        LayerId banner = game.Gui.CurrentLayer;
        view.RebakeShadow();
        game.Step();
        Assert.Equal((ShadowBakeState.Ready, banner), (view.ShadowState, game.Gui.CurrentLayer));
        game.Gui.CloseBanner();

        // Switched off while the player is being told.
        view.SetShadowState(on: true);
        game.Step();
        DevConsole.Instance.SubmitLines("ground_shadow 0");
        Assert.Equal((ShadowBakeState.Off, LayerId.Screen), (view.ShadowState, game.Gui.CurrentLayer));

        // The next model doesn't stand on the shadow of the one before.
        view.SetShadowState(on: true);
        game.Step(2);
        ModelScene.Instance!.Object.Destroy();
        game.Step(2);
        Assert.Equal(ShadowBakeState.Requested, view.ShadowState);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(25, true, true)]
    [InlineData(25, false, false)]
    [InlineData(-40, true, false)]
    public void It_shows_only_on_a_floor_and_never_from_below(float pitch, bool floor, bool shows)
    {
        using var game = new TestGame(640, 360);
        PistolView.Open(game);
        SettingsModule.Floor.SetFromText(floor ? ConsoleVariable.On : ConsoleVariable.Off, store: false);
        ViewerCamera.Instance!.Orbit.SetPitch(pitch);
        game.Step();
        Assert.Equal(ShadowBakeState.Ready, ViewerCamera.Instance.ShadowState);
        uint[] with = Pixels();
        ViewerCamera.Instance.SetShadowState(on: false);
        game.Step();
        Assert.Equal(shows, !with.SequenceEqual(Pixels()));

        uint[] Pixels()
        {
            using Texture picture = game.Look();
            return picture.Pixels.ToArray();
        }
    }

    [Fact]
    public void A_magazine_that_drops_through_the_floor_is_not_veiled_by_it()
    {
        using var game = new TestGame(640, 360);
        ModelScene scene = PistolView.Open(game);
        scene.ApplyAnimationFrame(26, null, null, AnimationTrack.Default);
        game.Step();
        Bounds magazine = scene.NodesNamed("mag_floor").First().Renderer.Bounds;
        Assert.True(magazine.Max.Y < ViewerCamera.Instance!.Orbit.GridCentre.Y, "It is above the floor");

        Vector3 place = Host.Scene.MainCamera!.WorldToScreen(magazine.Centre);
        Color onFloor = game.ColorAt(place.X, 360 - place.Y);
        ViewerCamera.Instance.SetShadowState(on: false);
        game.Gui.DrawEdges = false;
        game.Step();
        Assert.Equal(game.ColorAt(place.X, 360 - place.Y), onFloor);
    }

    [Fact]
    public void One_that_fails_is_reported_once_and_given_up()
    {
        using var game = new TestGame(640, 360);
        game.Gui.ClearAllControls();
        var scene = Pistol.Open<BrokenScene>();
        game.Step();
        scene.Break();
        ViewerCamera.Instance!.SetShadowState(on: true);
        game.Step(10);
        Assert.Equal((ShadowBakeState.Off, LayerId.Screen), (ViewerCamera.Instance!.ShadowState, game.Gui.CurrentLayer));
        Assert.Contains("Error 391", Assert.Single(game.Errors));
    }

    [Fact]
    public void A_point_is_blurred_into_a_round_black_spot()
    {
        using var picture = new Texture(16, 16);
        picture.SetPixel(7, 7, 0xFF80FF40);
        picture.SetPixel(0, 0, 0xFF000000);
        ViewerCamera.BlurAlpha(picture, passes: 1, gamma: 1);
        Assert.Equal([57u, 28u, 3u, 0u], Enumerable.Range(7, 4).Select(x => picture.GetPixel(x, 7) >> 24));
        Assert.Equal((13u << 24, 28u << 24), (picture.GetPixel(6, 8), picture.GetPixel(7, 6)));

        ViewerCamera.BlurAlpha(picture, passes: 1, gamma: 0.5f);
        Assert.Equal(0u, picture.GetPixel(14, 7));
        Assert.InRange(picture.GetPixel(7, 7) >> 24, 80u, 100u);
    }

    private sealed class BrokenScene : ModelScene
    {
        public void Break() => Nodes = [null!];
    }
}
