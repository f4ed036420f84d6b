using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Visual;

/// <summary>Each look of a button, in each of its states.</summary>
public class SkinPictures
{
    private static readonly ControlState[] states = Enum.GetValues<ControlState>();

    [Theory, InlineData(1), InlineData(2)]
    public void Buttons(int density)
    {
        using var game = new TestGame(1280 * density, 720 * density, density);
        UiManager gui = game.Gui;
        SpriteAtlas atlas = AppController.Instance!.InterfaceAtlas!;
        var blue = new ColorGradient(new Color(0.4f, 0.4f, 1), new Color(0.2f, 0.2f, 0.3f));
        (string Name, ControlSkin Skin)[] skins =
        [
            ("Plain", new ControlSkin()), ("Grey", gui.GreyGradientSkin), ("Green", gui.GreenButtonSkin), ("Red", gui.RedButtonSkin),
            ("Red, pulsing", gui.RedPulseSkin), ("Amber", gui.AmberButtonSkin), ("Amber glass", gui.TranslucentAmberSkin),
            ("Amber, pulsing", gui.AmberPulseSkin), ("Glass", gui.ShadowGradientSkin), ("Glass, accent", gui.AccentShadowGradientSkin),
            ("3D view", new GradientButtonSkin()), ("Highlight", new HighlightButtonSkin(blue, blue)), ("Counter", new CounterButtonSkin()),
            ("Theme colour", new ThemeColorSkin()), ("State colours", new StateColorSkin()), ("Dark panel", new DarkPanelSkin()),
            ("Menu row", BadgeButtonSkin.Instance),
            ("Sprites", new SpriteStateSkin(atlas, atlas.FindSprite(SpriteNames.Close), -1, atlas.FindSprite(SpriteNames.Check), -1, 1)),
        ];
        game.Paint(() =>
        {
            gui.FillRect(new(0, 0, 1280, 720), new Color(0.2f, 0.25f, 0.3f));
            for (int i = 0; i < skins.Length; i++)
            {
                float x = 20 + i / 9 * 640, y = 50 + i % 9 * 72;
                gui.DrawTextAt(x, y + 8, skins[i].Name, Palette.White70, ControlFlags.None);
                foreach (ControlState state in states)
                {
                    if (i % 9 == 0) gui.DrawTextAt(x + 130 + (int)state * 120, 20, state.ToString(), Palette.White70, ControlFlags.None);
                    UiControl button = Button(x + 130 + (int)state * 120, y, "Cancel");
                    skins[i].Skin.DrawButton(state, button);
                }
            }
        });
        game.TakePicture($"skins_{density}x");
        Assert.Empty(game.Errors);

        UiControl Button(float x, float y, string caption) =>
            new(ControlKind.Button, ElementId.Automatic, (x, y, 100, 34), caption, ControlFlags.None, 0);
    }

    [Theory, InlineData(1), InlineData(2)]
    public void Icons_lines_and_marks(int density)
    {
        using var game = new TestGame(1280 * density, 720 * density, density);
        UiManager gui = game.Gui;
        gui.ClearAllControls();
        gui.CreatePanel(ElementId.Automatic, (0, 0, 1280, 720), new Color(0.2f, 0.25f, 0.3f));
        UiControl icon = Button(20, 20, "Stored", gui.GreyGradientSkin);
        icon.Atlas = AppController.Instance!.InterfaceAtlas!;
        icon.SpriteIndex = icon.Atlas.FindSprite(SpriteNames.Stored);
        Button(20, 80, "Timed drill|12 of 40 parts", gui.GreenButtonSkin, height: 44);
        Button(20, 150, "Timed drill|12 of 40 parts", new HighlightButtonSkin(new(0xFF4466FF, 0xFF202040), new ColorGradient()), height: 44);

        // A menu as pages have it; its rows are told apart by lines.
        BadgeButtonSkin.SetTextIndent(10, LayerId.Search);
        string[] rows = ["Newest", "Most popular", "By name|from A to Z", "Locked", "With sparks", "Pressed"];
        var menu = new UiControl[rows.Length];
        for (int i = 0; i < rows.Length; i++) menu[i] = Button(300, 20 + i * 34, rows[i], BadgeButtonSkin.Instance, LayerId.Search);
        menu[3].UserFlags = (uint)MenuRowMarks.Locked;
        menu[4].UserFlags = (uint)MenuRowMarks.Sparks;
        menu[4].Tag = new ParticleRain(menu[4].Rect, 40, 1, 30);

        SpriteAtlas badges = AppController.Instance!.BadgeAtlas!;
        SpriteRef[] sprites = [.. Enumerable.Range(0, 12).Select(_ => new SpriteRef(badges, 0, Color.White))];
        gui.CreateSpriteStrip(ElementId.Automatic, (600, 20, 200, 64), sprites);
        ((SpriteStrip)gui.CreateSpriteStrip(ElementId.Automatic, (600, 100, 200, 64), sprites).Widget!).ScrollToSprite(6);
        gui.CreateSpriteStrip(ElementId.Automatic, (600, 180, 200, 64), sprites[..3]);

        game.PointAt(menu[5]);
        game.Press();
        game.Wait(2);
        game.TakePicture($"skins_marks_{density}x");
        Assert.Empty(game.Errors);

        UiControl Button(int x, int y, string caption, ControlSkin skin, LayerId layer = 0, int height = 34)
        {
            UiControl button = gui.CreateButton(ElementId.Automatic, (x, y, 200, height), caption, ControlFlags.Untranslated, layer);
            button.Skin = skin;
            return button;
        }
    }
}
