/*
 * Tries what surrounds a model: building with blocks, the camera backdrop, lights, pictures and
 * the console of the developers. Tests of the controls click or strike keys and look at the screen
 * or the controls that remain. Picture tests have to draw frames and then look for the file in the
 * device's data folder. Console commands go in through Say, and their answers are read from the
 * lines the game has collected.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Scene;

/// <summary>What can be done around a model besides its activities.</summary>
public class StudioTests
{
    [Fact]
    public void Blocks_are_stacked_step_by_step_and_shown_again()
    {
        using var bench = new Workbench(SceneActivity.Operate);
        Say("cubes");
        bench.Game.Wait(0.5f);
        CubeBuilder builder = CubeBuilder.Instance!;
        Assert.Single(builder.Cubes);
        bench.Game.Click(ElementId.FocusView);
        bench.Game.Wait(1);
        // After the view is focused, the first block lies in the middle of the screen, so a click
        // there stacks the second one on it.
        Vector2 middle = new(ScreenRenderer.ScreenWidth / 2f, ScreenRenderer.ScreenHeight / 2f);
        bench.Game.Click(middle);
        Assert.Equal((2, 1), (builder.Cubes.Count, builder.Step));
        bench.Game.TakePicture("scene_cubes");

        bench.Game.Click(ElementId.NextCubeStep);
        bench.Game.Click(ElementId.NextCubeStep);
        // The step was 1, and two clicks bring it to 2 only: there is no going on past the last
        // step.
        Assert.Equal(2, builder.Step);
        bench.Game.Click(ElementId.ReplayCubes);
        bench.Game.Wait(0.05f);
        // Just after the replay begins, the first block alone is shown. The second block is still
        // in the list, only not active.
        Assert.Single(builder.Cubes, cube => cube.Object.Active);
        // Clicked again while it runs, the button breaks the replay off. All blocks must be back
        // at once, with the step where it was.
        bench.Game.Click(ElementId.ReplayCubes);
        Assert.Equal(2, builder.Step);
        Assert.All(builder.Cubes, cube => Assert.True(cube.Object.Active));

        // The firearm stays away.
        bench.Game.Strike(Lockwork.Engine.Input.Key.P);
        bench.Press("start_over");
        bench.Press("restart");
        Assert.DoesNotContain(bench.Scene.Nodes, node => node.IsVisible());
    }

    [Fact]
    public void A_machine_without_a_camera_says_so()
    {
        using var bench = new Workbench(SceneActivity.Operate);
        bench.Game.Click(ElementId.CameraMenu);
        bench.Game.Click(ElementId.LiveCamera);
        // The choice is answered with a screen of its own, and its button must lead back to the
        // firearm, not to the menu of the camera.
        Assert.Equal(SceneScreen.CameraUnavailable, bench.Scene.CurrentScreen);
        bench.Game.Wait(0.5f);
        bench.Game.TakePicture("scene_no_camera");
        bench.Press("ok");
        Assert.Equal(SceneScreen.TakeApartView, bench.Scene.CurrentScreen);
    }

    [Theory]
    [InlineData(Lockwork.Engine.Input.Key.Escape)]
    [InlineData(Lockwork.Engine.Input.Key.P)]
    public void Where_only_the_picture_counts_the_keys_of_the_menu_lead_back(Lockwork.Engine.Input.Key key)
    {
        using var bench = new Workbench(SceneActivity.Operate);
        bench.Scene.Hud.PressFromModel(ElementId.CameraBackdrop, ActivationKind.Clicked);
        // The menu's button is gone in this view, so a key is the only way back that this test
        // tries.
        Assert.Null(bench.Gui.FindControl(ElementId.MenuButton));
        bench.Game.Strike(key);
        Assert.NotNull(bench.Gui.FindControl(ElementId.MenuButton));
        // The first strike only brought the controls back. It takes the same key a second time to
        // open the menu.
        bench.Game.Strike(key);
        Assert.Equal(SceneScreen.StartMenu, bench.Scene.CurrentScreen);
    }

    [Fact]
    public void Whoever_leaves_while_aiming_leaves_the_usual_lens()
    {
        using var bench = new Workbench(SceneActivity.Operate);
        float lens = ViewerCamera.Instance!.Camera!.FieldOfView;
        bench.Scene.Hud.PressFromModel(ElementId.BackdropFiring, ActivationKind.Clicked);
        // The lens must differ by more than 1 while aiming, else its return below would show
        // nothing.
        Assert.NotEqual(lens, ViewerCamera.Instance.Camera.FieldOfView, 1f);
        // The scene is released without leaving the aim first. The camera lives on after it, so a
        // lens not put back would stay for whatever is shown next.
        bench.Scene.Release();
        Assert.Equal(lens, ViewerCamera.Instance.Camera.FieldOfView, 0.01f);
    }

    [Fact]
    public void The_photo_studio_moves_the_lights_and_saves_pictures()
    {
        using var game = new TestGame();
        SettingsModule.ScreenshotOptionB.SetFromText(ConsoleVariable.On, store: true);
        ModelScene scene = Model.PistolView.Open(game, controls: true);
        game.TakePicture("scene_studio");
        ViewerCamera view = ViewerCamera.Instance!;
        float side = view.GetLightSidePercent();
        // Clicks near the left end of the slider, 12 in from its corner, which must take the light
        // down by more than 20 percent.
        game.Click(game.Find(ElementId.LightSide).Rect.Position + new Vector2(12, 9));
        Assert.True(view.GetLightSidePercent() < side - 20);
        game.Click(ElementId.ResetLighting);
        Assert.Equal(side, view.GetLightSidePercent(), 0.01f);
        string fold = game.Find(ElementId.FoldLighting).Text;
        game.Click(ElementId.FoldLighting);
        game.TakePicture("scene_studio_folded");
        Assert.NotEqual(fold, game.Find(ElementId.FoldLighting).Text);
        // Folded, the button that unfolds is the only control left in the whole window. Even the
        // menu's button must go, and come back with the rest.
        Assert.Equal([ElementId.FoldLighting], game.Gui.Controls.Where(control => control.IsVisible()).Select(control => control.ElementId));
        game.Click(ElementId.FoldLighting);
        Assert.Equal(fold, game.Find(ElementId.FoldLighting).Text);
        Assert.True(game.Gui.IsControlVisible(ElementId.LightSide) && game.Gui.IsControlVisible(ElementId.MenuButton));

        // Dots, slash and space of the key must not reach the name of the file, and the file still
        // has to lie below model_pages.
        scene.ModelKey = "../service pistol";
        Capture(ElementId.CaptureCentre);
        string file = Assert.Single(Directory.GetFiles(Path.Combine(Host.Device.DataFolder, "model_pages"), "*", SearchOption.AllDirectories));
        Assert.Equal("servicepistol.png", Path.GetFileName(file));

        scene.ModelKey = "/../../service pistol";
        // Shared pictures lie in the data folder itself, under a longer name that ends in a
        // number. This one takes a further drawn frame to arrive.
        Capture(ElementId.ShareScreenshot);
        game.StepDrawn();
        Assert.Matches("^lockwork_servicepistol_[0-9]+.png$", Path.GetFileName(Assert.Single(Directory.GetFiles(Host.Device.DataFolder, "lockwork_*"))));
        // The player reads where his own copy is.
        Assert.Contains("/pictures", scene.Looks.PictureSavedText());
        game.Wait(0.4f);
        game.TakePicture("scene_picture_saved");
        game.Strike(Lockwork.Engine.Input.Key.Return);
        game.Wait(0.5f);

        // A file in the folder's place stands for a full disk: the player reads so, and the game goes on.
        File.WriteAllText(Path.Combine(Host.Device.DataFolder, "model_screens"), "");
        // The first picture of this kind in the test. Had one been saved before, a folder would
        // already stand where the file above was written.
        Capture(ElementId.CaptureScreen);
        Assert.Contains(game.Lines, line => line.Text.Contains("can't be written"));

        void Capture(ElementId button)
        {
            // Presses and lets go by hand, then draws two frames, since a picture can only be
            // taken from a frame that is really drawn.
            game.PointAt(game.Find(button));
            game.Press();
            Host.Input.ReleaseButton(0);
            game.StepDrawn();
            game.StepDrawn();
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_frame_lies_around_what_a_picture_takes_in(int density)
    {
        // The window grows with the density, to 2560 by 1440 at 2, while the picture is read at
        // the same columns in both cases.
        using var game = new TestGame(1280 * density, 720 * density, density);
        SettingsModule.ScreenshotOptionB.SetFromText(ConsoleVariable.On, store: true);
        Model.PistolView.Open(game).Looks.StartCapture(ElementId.CaptureCentre);
        game.StepDrawn();
        game.StepDrawn();
        string file = Assert.Single(Directory.GetFiles(Path.Combine(Host.Device.DataFolder, "model_pages"), "*", SearchOption.AllDirectories));
        using Texture picture = Texture.Decode(File.ReadAllBytes(file))!;
        // Compares the outermost column on each side with one four further in. If the frame itself
        // were in the picture, its line would make the edge differ in green by more than 0.1.
        foreach ((int edge, int inside) in ((int, int)[])[(0, 4), (1023, 1019)])
            Assert.Equal(Color.FromPacked(picture.GetPixel(inside, 400)).G, Color.FromPacked(picture.GetPixel(edge, 400)).G, 0.1f);
    }

    [Fact]
    public void Developers_list_and_switch_what_the_model_has()
    {
        using var bench = new Workbench(SceneActivity.Disassemble);
        // One part is taken off first, so that the list of parts has something to report as off.
        bench.MoveNext();
        // Some lines name things that don't exist, and must pass without stopping the ones behind
        // them. The last line switches off the action that is checked next.
        foreach (string line in (string[])["tasks", "activity", "part_list", "parts", "parts_on", "parts_off", "materials all", "clip_planes", "tracks", "track part0", "track nothing", "action", "action nothing 0", "action fire 0"])
            Say(line);
        Assert.Contains(bench.Game.Lines, line => line.Text.Contains("magazine, off"));
        Assert.True(bench.Scene.Description.FindAction("fire")!.Disabled);
        // Rules are for those with the right.
        Say("rules");
        Assert.DoesNotContain(bench.Game.Lines, line => line.Text.Contains("= shot"));

        // The model itself may do the same, as long as nothing is stored.
        DevConsole.Instance.SubmitContentLines("action fire 1\nset far_plane 500\nprogress 5");
        // The three lines fare differently: the action is on again, the variable holds 500 without
        // being stored, and progress is turned down with a message.
        Assert.False(bench.Scene.Description.FindAction("fire")!.Disabled);
        Assert.Equal(500, DevConsole.FindVariable("far_plane")!.GetFloat());
        Assert.False(Util.HasKey("far_plane"));
        Assert.Contains(bench.Game.Lines, line => line.Text == "A model may not run progress");
    }

    /// <summary>
    /// The echo is off because the tests search the game's lines for answers, and the command
    /// itself should not be found among them.
    /// </summary>
    private static void Say(string line) => DevConsole.Instance.Submit(line, echo: false);
}
