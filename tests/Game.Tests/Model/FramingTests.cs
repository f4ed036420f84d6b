using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Model;

public sealed class FramingTests
{
    /// <summary>It comes from where models are loaded.</summary>
    [Theory]
    [InlineData(1, 2.4f)]
    [InlineData(0.5f, 2.4f * 0.725f)]
    public void The_camera_steps_back_until_it_sees_the_model_and_nearer_to_a_flat_one(float height, float distances)
    {
        using var game = new TestGame(1280, 720);
        ModelScene scene = Pistol.Open<ModelScene>();
        scene.Transform.Position = new(0, SceneCamera.ParkedHeight, 0);
        scene.Transform.LocalScale = new(2, 2 * height, 2);
        game.Step();
        scene.Camera.MeasureModel();
        BoundsBox box = scene.Camera.FrameModel(0, new Vector2(-71, 31));
        // A little farther where the near end would be out of the picture, or under the buttons.
        Assert.InRange(box.Radius / scene.Camera.ModelBounds!.Radius, distances - 0.001f, distances * 1.05f);
        OrbitCamera orbit = ViewerCamera.Instance!.Orbit;
        Assert.Equal((scene.Camera.ModelBounds.Centre, box.Radius, -71f), (orbit.Target, orbit.Distance, orbit.Yaw));
        Assert.InRange(box.Centre.Y, -10, 10);
        Assert.True(scene.Camera.TakenApartBounds!.Radius > scene.Camera.ModelBounds.Radius);
    }

    /// <summary>Long ones, in a small window: when an activity begins, when its parts lie beside the model, and whenever the player asks for it.</summary>
    [Theory]
    [InlineData(SceneActivity.Operate)]
    [InlineData(SceneActivity.Disassemble)]
    [InlineData(SceneActivity.Assemble)]
    [InlineData(SceneActivity.SpeedDrill)]
    [InlineData(SceneActivity.Paint)]
    public void All_of_a_firearm_is_in_the_picture_and_beside_the_buttons(SceneActivity activity)
    {
        using var game = new TestGame(800, 600);
        foreach (string firearm in (string[])["machine_gun", "bolt_rifle", "pump_shotgun", "submachine_gun"])
        {
            ModelScene scene = PistolView.Open(game, activity, firearm, controls: true);
            AssertInPicture();
            if (activity == SceneActivity.SpeedDrill)
            {
                scene.Moves.DisassembleAll();
                game.Step();
                AssertInPicture();
            }
            ViewerCamera.Instance!.Orbit.SetAngles(200, 40, 20);
            game.Click(ElementId.FocusView);
            game.Wait(1);
            AssertInPicture();

            game.Gui.ClearAllControls();
            scene.Release();
            scene.Object.Destroy();

            void AssertInPicture()
            {
                Rect seen = PistolView.PlaceOf(scene);
                Assert.True(seen is { X: >= 0, Y: >= 0, Bottom: <= 600 } && seen.Right <= game.Find(ElementId.MenuButton).Rect.X, $"The {firearm} reaches over {seen}");
            }
        }
    }

    [Fact]
    public void What_is_put_on_stays_beside_the_buttons()
    {
        using var game = new TestGame();
        ModelScene scene = PistolView.Open(game, firearm: "submachine_gun", controls: true);
        game.Click(ElementId.Suppressor);
        game.WaitUntil(() => scene.Runs.Count == 0);
        game.Wait(1);
        var bounds = scene.FindNodeRenderer("suppressor")!.Bounds;
        foreach (float side in (float[])[-1, 1])
        {
            Vector3 pixel = Host.Scene.MainCamera!.WorldToScreen(bounds.Centre + bounds.Extents * new Vector3(side, 0, 0));
            Assert.InRange(pixel.X / ScreenRenderer.UiScale, 0, game.Find(ElementId.MenuButton).Rect.X);
        }
    }

    [Fact]
    public void Where_nothing_shows_the_camera_looks_far_until_something_does()
    {
        using var game = new TestGame(640, 360);
        ModelScene scene = Pistol.Open<ModelScene>();
        game.Wait(0.6f);
        scene.Object.Active = false;
        OrbitCamera orbit = ViewerCamera.Instance!.Orbit;
        ViewerCamera.Instance!.Orbit.SetGridPlacement(0, Vector3.Zero);
        scene.Camera.FrameModel(0);
        Assert.Equal((Vector3.Zero, scene.Description.CameraDistanceRange[0]), (orbit.Target, orbit.Distance));
        scene.Camera.FitCameraClipPlanes();
        Assert.Equal(10_000, Host.Scene.MainCamera!.Far);

        scene.Object.Active = true;
        BoundsBox box = scene.Camera.FrameModel(0.5f);
        game.Wait(0.6f);
        Assert.Equal((box.Centre, box.Radius), (orbit.Target, orbit.Distance));
    }
}
