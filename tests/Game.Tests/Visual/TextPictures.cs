using Lockwork.Engine.Graphics;
using Lockwork.Game.Foundation;
using Lockwork.Game.Gui;

namespace Lockwork.Game.Tests.Visual;

/// <summary>Texts as a player sees them, at both densities.</summary>
public class TextPictures
{
    private const string English = "Recoil spring, 9 × 19 mm", Russian = "Возвратная пружина";

    [Theory, InlineData(1), InlineData(2)]
    public void Fonts(int density)
    {
        using var game = new TestGame(1280 * density, 720 * density, density);
        game.Paint(() =>
        {
            UiManager gui = game.Gui;
            float y = 20;
            foreach (FontClass font in FontClass.All)
            {
                var flags = (ControlFlags)font.Key;
                gui.DrawTextAt(20, y, font.Large.Name, Palette.White60, ControlFlags.None);
                gui.DrawTextAt(150, y, English, Color.White, flags);
                gui.DrawTextAt(560, y, Russian, Palette.Amber, flags);
                gui.DrawTextBlockAt(900, y, gui.GetCachedTextBlock("magazine", flags), Palette.Azure, flags | ControlFlags.Shadow);
                y += gui.MeasureText(flags, English).Y + 12;
            }
        });
        game.TakePicture($"texts_fonts_{density}x");
    }
}
