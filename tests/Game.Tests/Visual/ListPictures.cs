using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Gui;

namespace Lockwork.Game.Tests.Visual;

/// <summary>Lists and sliders as a player sees and uses them, at both densities.</summary>
public class ListPictures
{
    private const ElementId Plain = (ElementId)1, Icons = (ElementId)2, Short = (ElementId)3, Slider = (ElementId)4, Caught = (ElementId)5;

    private static readonly string[] parts =
    [
        "Frame", "Slide", "Barrel", "Recoil spring", "Firing pin", "Extractor", "Trigger", "Hammer", "Magazine catch", "Slide stop",
        "Grip panels", "Rear sight", "Front sight", "Возвратная пружина", "Спусковой крючок", "Магазин", "Предохранитель",
    ];

    [Theory, InlineData(1), InlineData(2)]
    public void Lists_and_sliders(int density)
    {
        using var game = new TestGame(1280 * density, 720 * density, density);
        Listener.On(game);
        UiManager gui = game.Gui;
        SpriteAtlas atlas = AppController.Instance!.InterfaceAtlas!;
        string[] sprites = [SpriteNames.Check, SpriteNames.Favourite, SpriteNames.Locked, SpriteNames.New, SpriteNames.Stored];

        gui.CreatePanel(ElementId.Automatic, (0, 0, 1280, 720), new Color(0.2f, 0.24f, 0.28f));
        UiControl plain = gui.CreateTextList(Plain, (40, 40, 300, 300), 6, [.. parts], ControlFlags.ListRows | ControlFlags.Shadow);
        UiControl icons = gui.CreateIconTextList(Icons, (380, 40, 300, 300), [.. parts],
            [.. parts.Select((_, i) => new AtlasSpriteIndex(atlas, i % 6 == 5 ? -1 : atlas.FindSprite(sprites[i % 6])))],
            ControlFlags.ListRows | ControlFlags.Bold);
        UiControl few = gui.CreateTextList(Short, (720, 40, 300, 300), 6, ["Only", "three", "rows"], ControlFlags.NaturalRowsToo | ControlFlags.ListRows);
        foreach (UiControl list in new[] { plain, icons, few })
        {
            list.Color = Palette.White70;
            list.HighlightColor = Palette.Amber;
        }
        gui.CreateSlider(Slider, (40, 420, 300, 20), 12, 6, 30, Palette.Azure, Color.White, Palette.Amber);
        gui.CreateSlider(Caught, (380, 420, 300, 20), 12, 6, 50, Palette.Azure, Color.White, Palette.Amber, ControlFlags.SnapToMiddle);

        TitleBarWidget.SetLargeUi(density == 2);
        var title = new TitleBarWidget();
        gui.CreateWidgetControl(ElementId.Automatic, (720, 380, 160, 80), title);
        title.SetTitle("Service pistol with a long name", "");

        game.Click(120, 110);
        game.Click(500, 110);
        game.Click(800, 60);
        game.PointAt(500, 200);
        game.Scroll(-2);
        game.Wait(2);
        game.PointAt(120, 430);
        game.Press();
        game.PointAt(220, 430);
        game.TakePicture($"lists_{density}x");
        game.Release();
        Assert.Empty(game.Errors);
        Assert.Equal(0, ((ListBox)plain.Widget!).Offset);
        Assert.True(((ListBox)icons.Widget!).Offset > 50);
    }
}
