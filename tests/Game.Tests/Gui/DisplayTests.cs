using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Gui;

public class DisplayTests
{
    [Theory]
    // The usual desktop, a dense one, a dense small window, a phone in the hand.
    [InlineData(1280, 720, 1, 1280, 720, ScreenSizeClass.Desktop, 11)]
    [InlineData(2560, 1440, 2, 1280, 720, ScreenSizeClass.Desktop, 11)]
    [InlineData(958, 1440, 2, 958, 1440, ScreenSizeClass.Desktop, 23)]
    [InlineData(1920, 1080, 320 / 96f, 960, 540, ScreenSizeClass.LargePhone, 19)]
    public void The_GUI_fits_the_display(int width, int height, float contentScale,
        int unitsWide, int unitsHigh, ScreenSizeClass sizeClass, int threeMillimetres)
    {
        using var game = new HeadlessGame(width: width, height: height, contentScale: contentScale);
        BootScene.Start();
        Assert.Equal((unitsWide, unitsHigh), (ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight));
        Assert.Equal(sizeClass, ScreenRenderer.SizeClass);
        Assert.Equal(threeMillimetres, ScreenRenderer.MillimetresToUnits(3));
        Assert.Equal(3, ScreenRenderer.UnitsToMillimetres(threeMillimetres), 0.2f);
        Assert.Equal(new Vector2(0, unitsHigh), ScreenRenderer.ScreenToGui(0, 0));
        Assert.Equal(new Vector3(-width / 2, height / 2, 0), ScreenRenderer.GuiToWorld(0, 0));
    }

    [Fact]
    public void A_screen_is_laid_out_anew_once_its_size_holds_still()
    {
        using var game = new TestGame();
        var module = new Module();
        UiManager.CurrentModule = module;
        // The player drags the window's border.
        for (int width = 1282; width <= 1380; width += 2)
        {
            Host.Display.SetResolution(width, 720, fullScreen: false);
            game.Step();
        }
        Assert.Equal(0, module.Rebuilt);
        Assert.Equal(1380, ScreenRenderer.ScreenWidth);
        game.Wait(1);
        Assert.Equal(1, module.Rebuilt);
    }

    [Theory]
    [InlineData(CommandId.Resolution, "1600x900", 1600, 900)]
    [InlineData(CommandId.Resolution, "1600 by 900", 1280, 720)]
    [InlineData(CommandId.Resolution, "5x5", 1280, 720)]
    [InlineData(CommandId.Resolution, "99999999999x900", 1280, 720)]
    [InlineData(CommandId.Density, "50", 667, 375)]
    [InlineData(CommandId.Density, "49", 1280, 720)]
    [InlineData(CommandId.Density, "1000", 1280, 720)]
    public void What_the_player_chose_counts_from_the_next_start_on(CommandId command, string choice, int width, int height)
    {
        var settings = new SettingsStore();
        using (var game = new HeadlessGame(settings))
        {
            BootScene.Start();
            ScreenRenderer.RunConsoleCommand(new ConsoleCommand("", ScreenRenderer.Module, command), ["", choice]);
            Assert.Equal(1280, Host.Display.Width);
        }
        using (var game = new HeadlessGame(settings))
        {
            BootScene.Start();
            Assert.Equal((width & ~1, height & ~1), (Host.Display.Width, Host.Display.Height));
        }
    }

    [Fact]
    public void A_damaged_setting_doesnt_stop_the_start()
    {
        using var game = new HeadlessGame();
        Util.SetString("render_resolution", "0x0");
        Util.SetInt("render_dpi", -7);
        BootScene.Start();
        Assert.Equal(1280, Host.Display.Width);
        Assert.Equal(0, game.Errors);
    }

    [Fact]
    public void A_picture_for_dense_displays_keeps_its_name_when_it_is_loaded_again()
    {
        using var game = new HeadlessGame(width: 2560, height: 1440, contentScale: 2);
        BootScene.Start();
        var archive = new ArchiveIndex("", Archives.Of((AssetNames.DoublePrefix + "page.png", Archives.Picture(2, 2, Color.White))));
        for (int i = 0; i < 2; i++) Assert.Equal("page" + AssetNames.DoubleSuffix, ScreenRenderer.LoadTexture("page", archive)?.Name);
    }

    /// <summary>What lies around it is the model.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_press_beside_a_button_hits_it_from_as_near_at_each_density(int density)
    {
        using var game = new TestGame(1280 * density, 720 * density, density);
        UiControl button = game.Gui.CreateButton((ElementId)1, (100, 100, 80, 30), "B");
        game.PointAt(98, 115);
        Assert.True(button.IsUnderPointer());
        game.PointAt(95, 115);
        Assert.False(button.IsUnderPointer());
    }

    private sealed class Module : CommandModule
    {
        public int Rebuilt { get; private set; }

        public override void RebuildScreens(bool reset) => Rebuilt++;
    }
}
