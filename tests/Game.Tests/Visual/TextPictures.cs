using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Visual;

/// <summary>Texts as a player sees them, at both densities.</summary>
public class TextPictures
{
    private const string English = "Recoil spring, 9 × 19 mm", Russian = "Возвратная пружина",
        Paragraph = "Press the magazine catch and draw the magazine out. Pull the slide back to clear the chamber, "
            + "look and feel that it is empty, then let the slide go.",
        RussianParagraph = "Нажмите защёлку и извлеките магазин. Отведите затвор назад, убедитесь, что патронник пуст, "
            + "и отпустите затвор.";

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
        Assert.Empty(game.Errors);
    }

    [Theory, InlineData(1), InlineData(2)]
    public void Places_and_wraps(int density)
    {
        using var game = new TestGame(1280 * density, 720 * density, density);
        UiManager gui = game.Gui;
        ControlFlags[] across = [ControlFlags.None, ControlFlags.Centre, ControlFlags.Right];
        ControlFlags[] down = [ControlFlags.None, ControlFlags.Middle, ControlFlags.Bottom];
        var blocks = new Dictionary<ControlFlags, TextBlock?>();
        foreach (ControlFlags flags in across) blocks[flags] = gui.LayoutTextBlock(Paragraph, flags, 280);
        TextBlock? russian = gui.LayoutTextBlock(RussianParagraph, ControlFlags.Italic, 280);
        TextBlock? cut = gui.LayoutTextBlock(Paragraph, ControlFlags.None, 280, 60);
        TextBlock? longWord = gui.LayoutTextBlock("Donaudampfschifffahrtsgesellschaftskapitänsmütze", ControlFlags.Bold, 120);
        TextBlock? lines = gui.CreateTextBlock("Three lines\nin the middle\nof their block", ControlFlags.Centre);
        game.Paint(() =>
        {
            // A text in each place of a rectangle.
            for (int i = 0; i < 9; i++)
            {
                var rect = new Rect(20 + i % 3 * 200, 20 + i / 3 * 60, 190, 50);
                gui.FillRect(rect, Palette.White10);
                gui.DrawText(rect, "Recoil spring", Color.White, across[i % 3] | down[i / 3]);
            }
            // Wrapped, by each edge.
            for (int i = 0; i < 3; i++) Show(new(20 + i * 300, 220, 280, 130), blocks[across[i]], across[i]);
            Show(new(920, 220, 280, 130), russian, ControlFlags.Italic);
            Show(new(20, 370, 280, 60), cut, ControlFlags.None);
            Show(new(320, 370, 120, 100), longWord, ControlFlags.Bold);
            Show(new(460, 370, 180, 100), lines, ControlFlags.Centred);

            // Cut to a width, in two columns, with shadows and underlined.
            for (int width = 40; width <= 200; width += 40)
                gui.DrawTextAt(660, 350 + width / 2, gui.FitTextToWidth(ControlFlags.None, English, width), Palette.Amber, ControlFlags.None);
            gui.FillRect(new(920, 370, 280, 20), Palette.White10);
            gui.DrawText(new(920, 370, 280, 20), "Weight" + BitmapFont.ColumnMarker + "820 g", Color.White, ControlFlags.Middle);
            gui.FillRect(new(920, 410, 280, 60), Palette.White40);
            var shadowed = new Rect(930, 415, 260, 20);
            gui.DrawTextBlockInRect(shadowed, gui.GetCachedTextBlock("firing pin", ControlFlags.Bold), Palette.Yellow,
                ControlFlags.Shadow | ControlFlags.Underline);
            gui.DrawTextBlockInRect(shadowed with { Y = 440 }, gui.GetCachedTextBlock("recoil spring", ControlFlags.Title | ControlFlags.Bold),
                Palette.Yellow, ControlFlags.Shadow | ControlFlags.DeepShadow);

            // Cut by the clip rectangle, each line still in its place.
            Util.SetClipRect(new(30, 510, 230, 70));
            gui.FillRect(new(0, 0, 1280, 720), Palette.White10);
            gui.DrawTextBlockAt(20, 500, blocks[ControlFlags.Centre], Color.White, ControlFlags.None);
            Util.TakeClipFlag();

            void Show(Rect rect, TextBlock? block, ControlFlags flags)
            {
                gui.FillRect(rect, Palette.White10);
                gui.DrawTextBlockInRect(rect, block, Color.White, flags);
            }
        });
        game.TakePicture($"texts_places_{density}x");
        Assert.Empty(game.Errors);
    }

    [Theory, InlineData(1), InlineData(2)]
    public void Rich_texts(int density)
    {
        using var game = new TestGame(1280 * density, 720 * density, density);
        UiManager gui = game.Gui;
        gui.ClearAllControls();
        Add(20, 20, 380, "<b>Before you begin</b><br><br>Take the magazine out, <i>then</i> clear the chamber. "
            + "A part that <color FF3C3CFF>lights up red</color> is held by another one. "
            + "Read <link https://example.com/safety>how to handle a firearm</link>, or <link #hints>ask for a hint</link>.<br><br>"
            + "<icon 0><icon 3><icon 4><br><br><br><br><right>Signed: the armourer");
        Add(440, 20, 380, "<table><b>Part</b><col><b>Weight</b><col><b>Material</b><br>Slide<col>340 g<col>steel<br>"
            + "Barrel<col>110 g<col>steel<cbr>chromed bore<br>Frame<col>95 g<col>polymer</table><br><br>"
            + "Tabs:<tab>one<tab>two<br>At a place:<x 200>here<br>Brackets: 3 << 4");
        Add(860, 20, 380, "<b>Перед началом</b><br><br>Извлеките магазин, <i>затем</i> проверьте патронник. "
            + "Деталь, которая <color FF40DDFF>подсвечена</color>, удерживается другой. "
            + "<link https://example.com/ru>Как обращаться с оружием</link>.");
        Add(20, 400, 380, "Centred, and <b>bold</b> in the middle.<br>The second line is <i>much</i> shorter<br>"
            + "than the first one, which wraps around at the edge.", ControlFlags.Centre);
        Add(440, 400, 380, "To the right,<br>with a <color FFFFB040>little blue</color>.", ControlFlags.Right);
        game.Step();
        game.TakePicture($"texts_rich_{density}x");
        Assert.Empty(game.Errors);

        void Add(int x, int y, int width, string text, ControlFlags flags = ControlFlags.None)
        {
            UiControl back = gui.CreatePanel(ElementId.Automatic, (x - 10, y - 10, width + 20, 0), Palette.White10);
            back.Rect.Height = gui.CreateRichText(ElementId.Automatic, (x, y, width, 0), text, Color.White, flags: flags).Rect.Height + 20;
        }
    }
}
