using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Gui;

namespace Lockwork.Game.Tests.Visual;

/// <summary>Every kind of control in the plain look, in each of its states.</summary>
public sealed class ControlPictures
{
    private static readonly Color steel = new(0.55f, 0.62f, 0.72f), amber = new(1, 0.8f, 0.2f);

    private int lastId;

    [Theory]
    [InlineData(1280, 720, 1, "controls")]
    [InlineData(2560, 1440, 2, "controls_double")]
    public void All_kinds_in_all_states(int width, int height, float contentScale, string picture)
    {
        using var game = new TestGame(width, height, contentScale);
        Listener.On(game);
        UiControl pressed = AddButtons(game.Gui, 40);
        AddToggles(game.Gui, 100);
        UiControl slider = AddSliders(game.Gui, 200);
        UiControl field = AddFields(game.Gui, 260);
        AddLabels(game.Gui, 340);
        AddBoxes(game.Gui, 430);
        AddPictures(game.Gui, 560);

        game.Click(field);
        game.Type("typed just now");
        game.PointAt(slider);
        game.Press();
        game.TakePicture(picture + "_slider");
        game.Release();
        game.PointAt(pressed);
        game.Press();
        game.TakePicture(picture);
        Assert.Equal(Color.Black, game.ColorAt(pressed.Rect.X + 3, pressed.Rect.Y + 3));
        Assert.Empty(game.Errors);
    }

    private UiControl AddButtons(UiManager gui, int y)
    {
        gui.CreateButton(NextId(), (40, y, 140, 30), "Normal").Color = steel;
        UiControl pressed = gui.CreateButton(NextId(), (200, y, 140, 30), "Pressed");
        pressed.Color = steel;
        gui.CreateButton(NextId(), (360, y, 140, 30), "Disabled", ControlFlags.Disabled).Color = steel with { A = 0.4f };
        gui.CreateButton(NextId(), (520, y, 140, 30), "A caption that is too long for it", ControlFlags.Bold).Color = amber;
        gui.CreateButton(NextId(), (680, y, -20, 30), "As wide as its caption").Color = steel;
        return pressed;
    }

    private void AddToggles(UiManager gui, int y)
    {
        gui.CreateToggle(NextId(), (40, y, 140, 18), "Off", false, steel);
        gui.CreateToggle(NextId(), (200, y, 140, 18), "On", true, steel);
        gui.CreateToggle(NextId(), (360, y, 140, 18), "Disabled", true, steel with { A = 0.5f }, ControlFlags.Disabled);
        gui.CreateTabRow([NextId(), NextId(), NextId()], (40, y + 40, 460, 26), ["First", "Second", "Third"], amber, ControlFlags.Middle)[1].Checked = true;
    }

    private UiControl AddSliders(UiManager gui, int y)
    {
        UiControl slider = gui.CreateSlider(NextId(), (40, y, 300, 18), 10, 6, 30, steel, steel, amber);
        gui.CreateSlider(NextId(), (360, y, 300, 18), 10, 6, 20, steel, steel, amber, ControlFlags.SnapToMiddle);
        return slider;
    }

    private UiControl AddFields(UiManager gui, int y)
    {
        UiControl field = gui.CreateTextField(NextId(), (40, y, 200, 18), "", steel);
        gui.CreateTextField(NextId(), (280, y, 200, 18), "", steel);
        gui.CreateTextField(NextId(), (520, y, 200, 18), "A text that is longer than its field shows its end", steel);
        gui.CreatePasswordField(NextId(), (760, y, 200, 18), "secret", steel);
        return field;
    }

    private void AddLabels(UiManager gui, int y)
    {
        gui.CreateLabel(NextId(), 40, y, "A label", steel);
        gui.CreateLabel(NextId(), 200, y, "With a shadow", amber, ControlFlags.Shadow | ControlFlags.Bold);
        gui.CreateLabel(NextId(), 360, y, "On a backing", steel, ControlFlags.Backing);
        gui.CreateLinkLabel(NextId(), (520, y, 0, 0), "A link", "link", steel, amber);
        gui.CreateLabel(NextId(), (680, y, 100, 20), "Right", steel, ControlFlags.Right);
        gui.CreateLabel(NextId(), 800, y, "Only the first letters", steel).VisibleLength = 8;
        gui.CreateThemedPanel(NextId(), (40, y + 40, 200, 20), "Themed");
    }

    private void AddBoxes(UiManager gui, int y)
    {
        gui.CreatePanel(NextId(), (40, y, 140, 80), steel);
        gui.CreateShadeBox(NextId(), (80, y + 20, 140, 40));
        gui.CreateFrame(NextId(), (260, y, 140, 80), 4, amber);
        gui.CreateGradientBox(NextId(), (440, y, 140, 80), gui.HeaderGradientA, ControlFlags.Shadow);
        gui.CreateGradientBox(NextId(), (620, y, 140, 80), gui.HeaderGradientB);
        gui.CreateSeparator(800, y, 80);
    }

    private void AddPictures(UiManager gui, int y)
    {
        SpriteAtlas atlas = AppController.Instance!.InterfaceAtlas!;
        Texture card = ScreenRenderer.CardTexture!;
        gui.CreateSpriteByName(NextId(), 40, y, atlas, SpriteNames.Info);
        gui.CreateSizedSpriteByName(NextId(), (80, y, 40, 40), atlas, SpriteNames.Info);
        gui.CreateSpriteByName(NextId(), 140, y + 30, atlas, SpriteNames.PopupArrow, flags: ControlFlags.Rotated);
        gui.CreateSpriteByName(ElementId.Spinner, 180, y, atlas, SpriteNames.SpinnerPrefix + "0");
        gui.CreateTextureSized(NextId(), (240, y, 120, 80), card);
        gui.CreateTextureRegion(NextId(), (380, y, 120, 80), card, new(0.5f, 0.5f, 0.5f, 0.5f));
    }

    private ElementId NextId() => (ElementId)(++lastId);
}
