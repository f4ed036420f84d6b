using Lockwork.Engine.Graphics;
using Lockwork.Game.App;
using Lockwork.Game.Foundation;
using Lockwork.Game.Gui;
using Lockwork.Game.Widgets;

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

        UiControl Button(float x, float y, string caption) =>
            new(ControlKind.Button, ElementId.Automatic, (int)x, (int)y, 100, 34, caption, ControlFlags.None, 0);
    }
}
