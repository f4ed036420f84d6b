using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Gui;

public class CaptureTests
{
    [Theory]
    [InlineData("shot.png", 0x89)]
    [InlineData("shot.jpg", 0xFF)]
    // Only an ending counts, not a whole name.
    [InlineData(".jpg", 0x89)]
    public void A_picture_is_written_in_the_format_of_its_name(string name, int firstByte)
    {
        using var game = new TestGame();
        Listener listener = Listener.On(game);
        string path = game.Gui.ScreenshotToFile(name, ScreenshotFlags.Notify | ScreenshotFlags.SaveToGallery);
        Assert.Equal($"{Host.Device.DataFolder}/{name}", path);
        game.StepDrawn();

        byte[] file = File.ReadAllBytes(path);
        Assert.Equal(firstByte, file[0]);
        using Texture picture = Texture.Decode(file)!;
        Assert.Equal((1280, 720), (picture.Width, picture.Height));
        // The player hears of the copy among his own pictures.
        Assert.Equal([$"PictureSaved 0 {Assert.Single(Directory.GetFiles(game.Folder + "/pictures", "*.jpg"))}"], listener.Heard());
    }

    [Fact]
    public void A_picture_of_a_model_shows_the_logo_and_no_controls()
    {
        using var game = new TestGame();
        AppController.Instance!.ShowScreen(ScreenId.Scene);
        game.Gui.ClearAllControls();
        game.Gui.CreatePanel(ElementId.Automatic, (0, 0, 1280, 720), new Color(1, 0, 0));
        string path = game.Gui.ScreenshotToFile("model.png", ScreenshotFlags.Watermark);
        string second = game.Gui.ScreenshotToFile("second.png", ScreenshotFlags.None);
        Assert.False(File.Exists(path));
        game.StepDrawn();
        game.StepDrawn();
        Assert.True(File.Exists(second));

        using Texture picture = Texture.Decode(File.ReadAllBytes(path))!;
        Pictures.Save(picture, "watermark");
        uint background = picture.GetPixel(1279, 0);
        Assert.NotEqual(new Color(1, 0, 0).ToPacked(), background);
        Assert.Contains(Enumerable.Range(0, 180), x => picture.GetPixel(x, 719 - 110) != background);
        // The controls are back.
        game.Step();
        Assert.Equal(new Color(1, 0, 0), game.ColorAt(640, 360));
    }

    [Fact]
    public void A_button_is_yellow_until_the_picture_is_shared()
    {
        using var game = new TestGame();
        UiControl button = game.Gui.CreatePanel(ElementId.ShareScreenshot, (0, 0, 20, 20), Color.White);
        ScreenRenderer.ShareScreenshotWithText("a test");
        Assert.Equal(0, button.Color.B, 0.1f);
        game.StepDrawn();
        game.Step();
        Assert.Equal(1, button.Color.B);
        // Nobody sees this game, so no folder opens.
        Assert.Contains(game.Lines, line => line.Text == $"The system can't share {game.Folder}/lockwork.png");
    }

    [Fact]
    public void A_picture_that_cant_be_written_is_reported()
    {
        using var game = new TestGame();
        // A folder is in the way, as a full disk would be.
        Directory.CreateDirectory(game.Folder + "/taken.png");
        game.Gui.CaptureScreenshot("taken.png", ScreenshotFlags.None);
        game.StepDrawn();
        Assert.Single(game.Errors, line => line.StartsWith("Error 5230") && line.Contains("taken.png"));
        Assert.Empty(Directory.GetFiles(game.Folder));
    }

    [Fact]
    public void The_cameras_alone_fill_a_picture_of_GUI_size()
    {
        using var game = new TestGame(2560, 1440, contentScale: 2);
        using Texture screen = game.Look();
        using Texture picture = game.Gui.RenderCamerasToTexture()!;
        Assert.Equal((1280, 720), (picture.Width, picture.Height));
        // Where the logo stands on the screen, the picture is as empty as in its corner.
        Assert.Equal(screen.GetPixel(0, 0), picture.GetPixel(640, 265));
        Assert.NotEqual(screen.GetPixel(0, 0), screen.GetPixel(1280, 530));
        Assert.All(Host.Scene.Cameras, camera => Assert.Null(camera.Target));
    }
}
