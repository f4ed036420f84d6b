using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Gui;

/// <summary>Measuring, cutting and wrapping with the shipped fonts.</summary>
public sealed class FontTests : IDisposable
{
    private const string Sentence = "Pull the slide back to clear the chamber.";

    private readonly TestGame game = new();
    private readonly BitmapFont font;
    private readonly TextLayout layout = new();

    public FontTests() => font = game.Gui.GetFont(ControlFlags.None)!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Lines_and_pairs_of_letters_count_in_a_size()
    {
        Vector2 one = font.MeasureText("Slide"), two = font.MeasureText("Slide\nA");
        Assert.Equal(new Vector2(one.X, 2 * one.Y), two);
        Assert.True(font.MeasureText("To").X < font.MeasureText("T").X + font.MeasureText("o").X);
        Assert.Equal(one, font.MeasureText("Sl\u9999ide"));
        Assert.Equal(font.MeasureText("a b").X - font.MeasureText("a").X - font.MeasureText("b").X, font.SeparatorWidth("a", "b"));
    }

    [Fact]
    public void A_font_that_is_missing_is_told_and_draws_nothing()
    {
        var missing = new BitmapFont("nowhere");
        Assert.Equal(0, missing.MeasureText("text").X);
        Assert.Null(missing.CreateTextBlock("text", ControlFlags.None));
        Assert.Contains(game.Lines, line => line.Text.Contains("nowhere"));
        Assert.Equal(new Vector2(10), game.Gui.MeasureText(ControlFlags.Title, "text"));
        Assert.Contains(game.Errors, line => line.Contains(nameof(ControlFlags.Title)));
    }

    [Fact]
    public void A_font_first_needed_while_an_archive_is_read_is_the_shipped_one()
    {
        ScreenRenderer.DefaultArchive = new ArchiveIndex("", Archives.Of(("other.txt", [])));
        Vector2 size = game.Gui.MeasureText(ControlFlags.Huge | ControlFlags.Bold, "text");
        ScreenRenderer.DefaultArchive = null;
        Assert.True(size.X > font.MeasureText("text").X);
    }

    [Fact]
    public void A_text_is_cut_to_any_width()
    {
        Assert.Equal(Sentence, font.FitToWidth(Sentence, 0));
        Assert.Equal(Sentence, font.FitToWidth(Sentence, 1000));
        foreach (bool ellipsis in new[] { true, false })
        for (float width = 1; width < font.MeasureText(Sentence).X; width++)
        {
            string cut = font.FitToWidth(Sentence, width, ellipsis);
            if (cut == Sentence[..3]) continue;
            Assert.True(font.MeasureText(cut).X < width);
            Assert.Equal(ellipsis, cut.EndsWith("..."));
            Assert.StartsWith(cut.TrimEnd('.'), Sentence);
        }
    }

    [Fact]
    public void Words_wrap_and_none_is_lost()
    {
        for (int width = 20; width < 400; width += 10)
        {
            layout.LayWrapped(font, Sentence, ControlFlags.None, width, -1);
            Assert.Equal(Sentence.Count(letter => letter != ' '), layout.Quads.Length);
            foreach (GlyphQuad quad in layout.Quads) Assert.True(quad.X + quad.Glyph.Width <= width + 1);
        }
    }

    [Fact]
    public void Wrapped_texts_have_as_many_lines_as_they_need()
    {
        string[] texts = ["a\n\nb", "aa \u9999 bb", new('W', 20), "aaaa bbbb\ncc"];
        Assert.Equal([2, 1, 3, 2], texts.Select(text =>
        {
            layout.LayWrapped(font, text, ControlFlags.None, 110, -1);
            return layout.Height / font.LineHeight;
        }));
    }

    [Fact]
    public void Dots_say_that_a_text_goes_on()
    {
        int height = 2 * font.LineHeight;
        foreach (string text in new[] { Sentence, "one\ntwo\nthree", new string('W', 50) })
        {
            layout.LayWrapped(font, text, ControlFlags.None, 110, height);
            Assert.Equal(height, layout.Height);
            Assert.All(layout.Quads[^3..].ToArray(), quad => Assert.Same(font.FindGlyph('.'), quad.Glyph));
            Assert.True(layout.Quads[^1].X < 110);
        }
        layout.LayWrapped(font, "one\ntwo\n", ControlFlags.None, 110, height);
        Assert.NotSame(font.FindGlyph('.'), layout.Quads[^1].Glyph);
    }

    [Fact]
    public void A_prepared_text_is_made_anew_only_when_it_changes()
    {
        UiManager gui = game.Gui;
        TextBlock? block = null;
        TextBlock First(string text, ControlFlags flags, int width)
        {
            gui.UpdateTextBlock(ref block, text, flags, width);
            return block!;
        }
        TextBlock whole = First(Sentence, ControlFlags.None, 0);
        Assert.Same(whole, First(Sentence, ControlFlags.None, 0));
        Assert.NotSame(whole, First(Sentence, ControlFlags.Bold, 0));
        TextBlock cut = First(Sentence, ControlFlags.None, 120);
        Assert.EndsWith("...", cut.Text);
        Assert.Same(cut, First(Sentence, ControlFlags.None, 120));

        TextBlock? title = gui.GetCachedTextBlock("Magazine", ControlFlags.None);
        Assert.Same(title, gui.GetCachedTextBlock("magazine", ControlFlags.None));
        Assert.NotSame(title, gui.GetCachedTextBlock("magazine", ControlFlags.None, 50));
    }

    [Fact]
    public void A_text_field_shows_the_end_of_its_text()
    {
        UiManager gui = game.Gui;
        Vector2 caret = default;
        game.Paint(() =>
        {
            caret = gui.DrawTextLine(new(100, 100, 5, 20), Sentence, Color.White, ControlFlags.None);
            gui.DrawTextLine(new(100, 200, 60, 20), Sentence + "WWW", Color.White, ControlFlags.None);
        });
        Assert.True(caret.X <= 105);
        Assert.Empty(game.Errors);

        Assert.Equal(["", "", "one", "two"], gui.WrapText(new(0, 0, 500, 0), "\n\none\ntwo", ControlFlags.None));
        List<string> lines = gui.WrapText(new(0, 0, 100, 0), Sentence + " " + new string('W', 30), ControlFlags.None);
        Assert.All(lines, line => Assert.True(gui.MeasureText(ControlFlags.None, line).X <= 100));
    }

    [Fact]
    public void Texts_that_stay_as_they_are_cost_no_memory()
    {
        UiManager gui = game.Gui;
        gui.ClearAllControls();
        gui.CreateLabel(ElementId.Automatic, 10, 10, Sentence, Color.White, ControlFlags.Shadow);
        gui.CreateButton(ElementId.Automatic, (10, 40, 100, 30), "ok").Skin = gui.GreenButtonSkin;
        gui.CreateRichText(ElementId.Automatic, (10, 100, 200, 30), $"<b>{Sentence}</b> {Sentence}", Color.White, flags: ControlFlags.ClipRichText);
        gui.CreateTextField(ElementId.Automatic, (10, 200, 50, 20), Sentence, Color.White);
        gui.CreateTextField(ElementId.Automatic, (10, 240, 80, 40), Sentence, Color.White, ControlFlags.MultiLine);
        gui.CreateGradientBox(ElementId.Automatic, (300, 100, 400, 300), gui.HeaderGradientA);
        game.Step(5);
        long before = GC.GetAllocatedBytesForCurrentThread();
        game.Step(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
