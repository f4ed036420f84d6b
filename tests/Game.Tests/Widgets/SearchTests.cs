/*
 * Plays the search screen and the history screen with keys, clicks and drags, on small catalogues
 * made of text. Open builds the catalogue and pushes the search screen; the tests then type, and
 * compare the rows through Found and the selection through List. Ids count up from 1 in the order
 * in which items are given, which is how a test knows which page must have opened.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Catalogue;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>Finding a firearm by its name, and going back to one whose page was open.</summary>
public sealed class SearchTests : IDisposable
{
    private readonly TestGame game = new();

    private static AppController App => CatalogueGame.App;
    /// <summary>
    /// Looked up at each use, so it is also the right list after the window has changed its size.
    /// </summary>
    private SearchResultList List => (SearchResultList)game.Find(ElementId.SearchResults).Widget!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Blanks, dots, colons and hyphens vanish before a digit, so "7.62:51" becomes "76251". The
    /// hyphen of "pocket-size" stays because a letter follows. Signs at the ends go too, which
    /// leaves nothing of " - ".
    /// </summary>
    [Theory]
    [InlineData("P 12", "p12"), InlineData("p-12", "p12"), InlineData("P. 12", "p12"), InlineData("Pocket-size", "pocket-size")]
    [InlineData("  a b - ", "a b"), InlineData("7.62:51", "76251"), InlineData("", ""), InlineData(" - ", "")]
    public void Signs_before_a_number_dont_count(string typed, string searched) => Assert.Equal(searched, ItemIndex.NormaliseSearchText(typed));

    [Fact]
    public void Each_letter_narrows_the_list_and_the_arrows_choose_while_one_types()
    {
        Open(("field", "name = Field P-12;caption = Field"), ("police", "name = Police pistol;caption = Police"), ("pocket", "name = Pocket pistol;caption = Tiny"),
            ("later", "name = Later;type = testers"), ("way", "id = 1000;name = Way to the other map"));
        // With nothing typed, the list is sorted by name and lacks the item of type testers and
        // the one with id 1000. A caption follows in brackets only where the name doesn't contain
        // it already: Tiny, but not Field.
        Assert.Equal("Field P-12, Pocket pistol (Tiny), Police pistol", Found());
        game.Type("p");
        game.Type("o");
        game.Strike(Key.Down);
        Assert.Equal(("Pocket pistol (Tiny), Police pistol", "Police pistol"), (Found(), List.SelectedText()));
        game.Type("c");
        // The chosen police pistol no longer matches, so the selection falls back to the first
        // row.
        Assert.Equal(("Pocket pistol (Tiny)", 0), (Found(), List.Selected));
        game.Type("x");
        game.Strike(Key.Down);
        // An empty list has the selection -1, and the Return that follows must neither open a page
        // nor leave the screen.
        Assert.Equal(("", -1), (Found(), List.Selected));
        game.Strike(Key.Return);
        game.Wait(1);
        Assert.Equal(ScreenId.Search, App.CurrentScreen);
        game.Strike(Key.Escape);
        game.Wait(1);
        Assert.Equal(ScreenId.Catalogue, App.CurrentScreen);

        App.PushScreen(ScreenId.Search);
        game.Type("p 12");
        Assert.Equal("Field P-12", Found());
        game.Strike(Key.Return);
        game.Wait(1);
        Assert.Equal(1, App.Items.SelectedItemId);
    }

    [Fact]
    public void A_window_that_changes_its_size_keeps_what_was_typed_and_chosen()
    {
        Open(("field", "name = Field P-12;caption = Field"), ("police", "name = Police pistol;caption = Police"), ("pocket", "name = Pocket pistol;caption = Tiny"));
        game.Type("po");
        game.Strike(Key.Down);
        game.Resize(900, 600);
        game.Wait(1);
        Assert.Equal(("po", "Pocket pistol (Tiny), Police pistol", "Police pistol"), (game.Gui.GetControlText(ElementId.SearchField), Found(), List.SelectedText()));
        // Goes on from "po" without a click into the field, so the field must have kept the focus
        // as well.
        game.Type("c");
        Assert.Equal("Pocket pistol (Tiny)", Found());
    }

    [Fact]
    public void A_firearm_without_a_name_can_be_found_and_opened()
    {
        Open(("nameless", "name = -;caption = -"), ("short", "name = -;caption = Shorty"), ("long", "name = " + new string('W', 200)));
        // Without a name, the caption is shown; without either, "Others". The long one gave no
        // caption, so its key is used. Order makes the comparison independent of the order in the
        // list.
        Assert.Equal(["Others", "Shorty", new string('W', 200) + " (long)"], List.Rows.Select(row => row.Text).Order());
        List.Select(List.Rows.FindIndex(row => row.Text == "Others"));
        game.StepDrawn();
        game.Strike(Key.Return);
        game.Wait(1);
        Assert.Equal(1, App.Items.SelectedItemId);
    }

    [Fact]
    public void Two_taps_open_what_was_found_and_two_flicks_dont()
    {
        Open([.. Enumerable.Range(0, 60).Select(i => ($"item{i:00}", ""))]);
        Rect place = List.ContentRect();
        // Two quick flicks from the same place must not count as a double tap.
        for (int i = 0; i < 2; i++) game.Drag(place.Centre, place.Centre with { Y = place.Y + 10 }, 3);
        // Lets the list come to rest, so that both clicks below meet the same row.
        game.Wait(2);
        Assert.Equal(ScreenId.Search, App.CurrentScreen);
        game.Click(place.Centre);
        int row = List.Selected;
        game.Click(place.Centre);
        game.Wait(1);
        // Rows count from 0 and ids from 1. The two digits in the names keep the sorted order
        // equal to that of the ids, so row 30 is id 31.
        Assert.Equal((ScreenId.ItemPage, row + 1), (App.CurrentScreen, App.Items.SelectedItemId));
    }

    [Fact]
    public void The_history_opens_the_chosen_page_also_when_others_are_gone()
    {
        CatalogueGame.Open(game, SmallCatalogue.Of(("a", ""), ("b", ""), ("c", "")));
        App.Items.SelectItem(2, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        game.Wait(1);
        App.Page.PageHistory.Clear();
        // The history is shown from its end: 2, 3 and 1 become b, c, a, and 99 is left out as
        // there is no such item. Index 2 points at id 3, so c is selected.
        App.Page.PageHistory.AddRange([1, 99, 3, 2]);
        App.Page.PageHistoryIndex = 2;
        App.PushScreen(ScreenId.ItemHistory);
        game.Wait(0.5f);
        Assert.Equal(("b, c, a", "c"), (Found(), List.SelectedText()));
        // Row 2 is a, which stands at index 0 of the history. Counting back from the end without
        // regard to the missing 99 would open the wrong page.
        List.Select(2);
        game.Strike(Key.Return);
        game.Wait(1);
        Assert.Equal((ScreenId.ItemPage, 1), (App.CurrentScreen, App.Items.SelectedItemId));
    }

    private string Found() => string.Join(", ", List.Rows.Select(row => row.Text));

    private void Open(params (string Key, string Lines)[] items)
    {
        CatalogueGame.Open(game, SmallCatalogue.Of(items));
        App.PushScreen(ScreenId.Search);
        game.Wait(0.5f);
    }
}
