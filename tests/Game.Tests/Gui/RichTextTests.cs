using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Gui;

/// <summary>Laying out marked-up texts, and following their links.</summary>
public sealed class RichTextTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Neighbours_in_one_look_are_one_run()
    {
        (string Text, string Runs)[] cases =
        [
            ("a<<b", "a < b"),
            ("2 < 3", "2 < 3"),
            ("one<unknown tag>two", "one two"),
            ("End.Next, 3.5 mm,Then G.m.b.H. (so).", "End. Next, 3.5 mm, Then G.m.b.H. (so)."),
            ("<b>bold</b>, plain", "bold|, plain"),
            // No font has both faces.
            ("<b>bold <i>and more</i></b> plain", "bold and more|plain"),
            ("<color 0>red</color> <i>i", "red|i"),
            ("a <link http://x.Y/Z>two words</link>.", "a|two words|."),
            ("one<br><br>two", "one|two"),
        ];
        Assert.Equal(cases.Select(c => c.Runs), cases.Select(c => string.Join('|', Lay(c.Text, 500).Select(run => run.Text))));
        Assert.NotEmpty(game.Errors);
        // A sign stays at its word, also behind the end of a bold one.
        RichTextRun[] question = [.. Lay("Delete <b>this</b>?", 500)];
        Assert.Equal(question[1].X + question[1].Width, question[2].X);
    }

    [Fact]
    public void A_text_reads_console_variables_and_makes_none()
    {
        DevConsole.RegisterVariable("own_color", ConsoleVariableType.Color, "255 0 0 255");
        DevConsole.RegisterVariable("ratio", ConsoleVariableType.Float, "400");
        int before = DevConsole.Instance.Variables.Count;
        Assert.Equal(0xFF0000FF, Lay("<color own_color>red", 500)[0].ColorCode);
        Lay("<color ratio>a<x ratio>b<color brand_new>c<x another>d", 500);
        Assert.Equal((before, 400f), (DevConsole.Instance.Variables.Count, DevConsole.FindVariable("ratio")!.GetFloat()));
    }

    [Fact]
    public void What_players_typed_makes_no_tags()
    {
        RichTextRun run = Assert.Single(Lay(UiManager.EscapeRichText("<link run:quit>me</link>"), 500));
        Assert.Equal(("< link run:quit>me < /link>", null), (run.Text, run.Link));
    }

    [Fact]
    public void A_link_without_a_text_is_told()
    {
        Assert.Null(game.Gui.LayoutRichText(ControlFlags.None, "<link x></link>", 500, out _, out _));
        Assert.Null(game.Gui.LayoutRichText(ControlFlags.None, "<link x>", 500, out _, out _));
        Assert.Contains(game.Lines, line => line.Text.Contains("link to x"));
    }

    [Fact]
    public void Lines_end_at_the_width()
    {
        RichTextRun[] runs = Lay("Pull the slide back <b>to clear the chamber</b>, " + new string('W', 40)
            + " <link safety>and read how to handle a firearm without harm</link>", 150);
        Assert.All(runs, run => Assert.InRange(run.X + run.Width, 0, 150));
        Assert.True(runs.Count(run => run.Link == "safety") > 1);

        // What can't be broken widens the text, unless the width is to be kept.
        const string signed = "<right>signed by the armourer of the house\nshort";
        game.Gui.LayoutRichText(ControlFlags.None, signed, 100, out int wide, out int height);
        Assert.True(wide > 150);
        Assert.Equal(2 * game.Gui.GetFont(ControlFlags.None)!.GetScaledSize(), height);
        RichTextRun last = Lay("a wide line<br><right>b", 500, ControlFlags.FullWidthRight)[^1];
        Assert.Equal(500, last.X + last.Width, 1f);
    }

    [Fact]
    public void Cells_stand_below_each_other()
    {
        var styled = new Columns();
        const string table = "<table>Heading over all of it<br>a<col>b<br>long one<col>c<cbr>d</table>";
        RichTextRun[] runs = game.Gui.LayoutRichText(ControlFlags.None, table, 500, out _, out _, styled)!;
        float[] second = [.. runs.Where(run => run.Text is "b" or "c" or "d").Select(run => run.X)];
        Assert.Equal([second[0], second[0], second[0]], second);
        Assert.Equal([-1, 0, 1], styled.Seen.Distinct());
        Assert.All(runs.Where(run => run.X > 0), run => Assert.NotEqual(0u, run.ColorCode));
    }

    [Fact]
    public void A_link_opens_when_it_is_pressed_and_let_go()
    {
        Listener listener = Listener.On(game);
        const string links = "Read <link one>this</link><br><link two>or that</link>";
        UiControl text = game.Gui.CreateRichText((ElementId)7, (100, 100, 400, 0), links, Color.White);
        Assert.Equal(2 * game.Gui.GetFont(ControlFlags.None)!.GetScaledSize(), text.Rect.Height);
        RichTextRun[] runs = Lay(links, 400);
        Vector2 first = Middle(runs[1]), second = Middle(runs[2]);

        game.Click(first);
        game.Step();
        Assert.Equal(["LinkClicked 7 one"], listener.Heard());
        game.Drag(first, second);
        game.Drag(new(300, 105), first);
        game.Step();
        Assert.DoesNotContain(listener.Heard(), message => message.StartsWith("LinkClicked"));

        static Vector2 Middle(RichTextRun run) => new(100 + run.X + run.Width / 2, 100 + run.Y + run.Height / 2);
    }

    [Fact]
    public void A_link_that_was_scrolled_away_cant_be_followed()
    {
        Listener listener = Listener.On(game);
        UiControl text = game.Gui.CreateRichText((ElementId)7, (100, 100, 400, 52), "one<br>two<br>three<br><link x>four</link>", Color.White);
        game.Click(105, 150);
        game.Step();
        Assert.Empty(listener.Heard());
        ((RichTextWidget)text.Widget!).Offset = 20;
        game.Click(105, 145);
        game.Step();
        Assert.Equal(["LinkClicked 7 x"], listener.Heard());
    }

    [Fact]
    public void Between_a_long_text_and_its_scrollbar_is_a_margin()
    {
        const string word = "embankment";
        const int margin = 6;
        int width = (int)game.Gui.MeasureText(ControlFlags.None, $"{word} {word}").X + 1;
        game.Gui.ClearAllControls();
        game.Gui.CreateRichText(ElementId.Automatic, (100, 100, width, 200), string.Join(' ', Enumerable.Repeat(word, 99)), Color.White, flags: ControlFlags.ClipRichText);
        Assert.True(IsDrawn(100, margin) && IsDrawn(100 + width, 4));
        Assert.False(IsDrawn(100 + width - margin, margin));

        bool IsDrawn(int x, int width)
        {
            using Texture picture = game.Look(new Rect(x, Engine.Platform.Host.Display.Height - 300, width, 200));
            return picture.Pixels.ToArray().Distinct().Count() > 1;
        }
    }

    private RichTextRun[] Lay(string text, int width, ControlFlags flags = ControlFlags.None)
    {
        RichTextRun[]? runs = game.Gui.LayoutRichText(flags, text, width, out _, out _);
        Assert.NotNull(runs);
        return runs;
    }

    /// <summary>Colours every column but the first.</summary>
    private sealed class Columns : EmptyHandler
    {
        public List<int> Seen { get; } = [];

        public override void StyleRun(int argument, int column, ref ControlFlags flags, ref uint color)
        {
            Seen.Add(column);
            if (column > 0) color = 0xFF0000FF;
        }
    }
}
