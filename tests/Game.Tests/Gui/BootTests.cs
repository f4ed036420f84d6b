using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Gui;

public class BootTests
{
    [Fact]
    public void The_logo_stands_in_the_middle_until_the_first_screen_comes()
    {
        using var game = new TestGame();
        Assert.Empty(game.Errors);
        Assert.NotEqual(game.ColorAt(5, 5), game.ColorAt(640, 455));
        game.TakePicture("boot");

        // Also in another window.
        game.Resize(900, 1000);
        Assert.NotEqual(game.ColorAt(5, 5), game.ColorAt(450, 595));
        game.TakePicture("boot_narrow");
    }

    [Fact]
    public void The_boot_goes_its_steps_in_order()
    {
        using var game = new HeadlessGame();
        BootScene.Start();
        Assert.Equal("68, 66, 65, 64, 63, 62, 61, 60, 59, 57", AppLog.RecentCheckpoints());
        Assert.Equal(2, TOV.BootAtlas.SpriteCount);
        game.Step(0.02f);
        Assert.NotNull(AppController.Instance);
        Assert.Same(ViewerCamera.Instance!.MainLight, Host.Scene.Find(BootScene.MainLight)!.Get<Light>());
    }

    [Fact]
    public void A_scene_without_its_main_light_boots_all_the_same()
    {
        using var game = new HeadlessGame();
        BootScene.Build();
        Host.Scene.Find(BootScene.MainLight)!.DestroyNow();
        var boot = new SceneObject("boot");
        boot.Add<TOV>();
        Assert.Equal(5, boot.Components.Count);
        Assert.Equal(1, game.Errors);
    }

    [Fact]
    public void The_last_ten_steps_are_remembered_the_newest_first()
    {
        using var game = new HeadlessGame();
        Assert.Equal("0, 0, 0, 0, 0, 0, 0, 0, 0, 0", AppLog.RecentCheckpoints());
        for (int id = 1; id <= 11; id++) AppLog.RecordCheckpoint(id);
        AppLog.Checkpoint(-1);
        Assert.Equal("-1, 11, 10, 9, 8, 7, 6, 5, 4, 3", AppLog.RecentCheckpoints());
    }
}
