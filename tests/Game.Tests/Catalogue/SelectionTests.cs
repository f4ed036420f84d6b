/*
 * Checks what follows from choosing an item: the screen of the next start, the slide show, the
 * history of pages, prices, links and stars. xUnit makes a new object for each test, so each has
 * its own game, which Dispose ends. A test first loads a catalogue, through Open with a few lines
 * for each item or through CatalogueGame with the full one, and then usually goes to a page with
 * OpenPage.
 */
namespace Lockwork.Game.Tests.Catalogue;

/// <summary>The chosen item: what the next start, the slide show and its page make of it.</summary>
public sealed class SelectionTests : IDisposable
{
    /// <summary>
    /// The first lines of an item's text, to which Open adds the rest. The slide show passes over
    /// an item of the second kind.
    /// </summary>
    private const string Browsable = "groups = model/Firearms", Other = "groups = firearms";

    private readonly TestGame game = new();

    private static AppController App => AppController.Instance!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_item_that_is_gone_leaves_the_next_start_with_the_map()
    {
        Open("", "id = 1\n" + Browsable);
        OpenPage(1);
        // No item has the number 777, so the start must fall back to the map. The same calls with
        // item 1 lead to its page, which shows that the number makes the difference.
        App.Items.RememberLastItem(777);
        App.SignIn.ShowCatalogueAtStart();
        game.Wait(1);
        Assert.Equal(ScreenId.Catalogue, App.CurrentScreen);

        OpenPage(1);
        App.Items.RememberLastItem(1);
        App.SignIn.ShowCatalogueAtStart();
        game.Wait(1);
        Assert.Equal(ScreenId.ItemPage, App.CurrentScreen);
    }

    [Fact]
    public void A_slide_show_leaves_out_what_has_no_model_and_ends_when_nothing_is_left()
    {
        Open("", "id = 1\n" + Browsable, "id = 2\n" + Other, "id = 3\n" + Browsable);
        OpenPage(1);
        // Item 1 is the one on show and 2 has no model, so the next is 3. In the second list 2
        // falls out again and 99 doesn't exist, so the show ends on the page of 3.
        App.Slides.SimilarItemIds = [1, 2, 3];
        App.Slides.ShowNextSimilarItem();
        game.WaitUntil(() => App.Items.SelectedItemId == 3);
        game.Wait(1);
        App.Slides.SimilarItemIds = [2, 99];
        App.Slides.ShowNextSimilarItem();
        game.Wait(1);
        Assert.Equal((ScreenId.ItemPage, 3), (App.CurrentScreen, App.Items.SelectedItemId));
    }

    [Fact]
    public void The_page_of_an_item_that_was_bought_has_views_in_place_of_its_price()
    {
        Open("", "id = 1\n" + Other);
        App.Profile.AddFlag('a');
        App.Items.GetItem(1)!.SpecA = new("10");
        // Price and ownership are changed behind the map's back, so the states are refreshed
        // before the page is opened, here and after the gift.
        App.Map.RefreshCatalogueStates(refreshWidgets: true);
        OpenPage(1);
        game.Find(ElementId.Buy);
        App.Profile.GiveItem(1);
        App.Map.RefreshCatalogueStates(refreshWidgets: true);
        OpenPage(1);
        Assert.Null(game.Gui.FindControl(ElementId.Buy));
        game.Find(ElementId.ViewStripAndAssemble);
    }

    [Fact]
    public void The_way_through_the_pages_goes_on_from_the_one_that_was_chosen()
    {
        Open("", "id = 1\n" + Browsable, "id = 2\n" + Browsable, "id = 3\n" + Browsable);
        foreach (int id in (int[])[1, 2, 3]) OpenPage(id);
        // Goes back to 2 after 1, 2 and 3 were opened. The place in the history must move to 2, so
        // that "previous" gives 1; were 2 added at the end instead, it would give 3.
        ScreenRenderer.StartTransition(new ControllerAction(2, page: false));
        game.WaitUntil(() => App.Items.SelectedItemId == 2);
        game.Wait(1);
        game.Click(ElementId.PreviousItem);
        game.Wait(1);
        Assert.Equal(1, App.Items.SelectedItemId);
        // The place in the history must also outlive a change of the window's size.
        game.Resize(1000, 700);
        game.Click(ElementId.NextItem);
        game.Wait(1);
        Assert.Equal(2, App.Items.SelectedItemId);
    }

    /// <summary>As from the pairs of the day, which open over any page.</summary>
    [Fact]
    public void The_page_of_one_item_gives_way_to_that_of_another()
    {
        Open("", "id = 1\n" + Browsable, "id = 2\n" + Browsable);
        OpenPage(1);
        App.Items.SelectItem(2, immediate: false, centreOnMap: true, record: true, leadsToList: false);
        game.Wait(1);
        Assert.Equal([1, 2], App.Page.PageHistory);
    }

    /// <summary>Also two with the same firearms; and all have room beside each other.</summary>
    [Theory]
    [InlineData(800, 600)]
    [InlineData(1280, 720)]
    public void Every_likeness_with_others_has_a_section(int width, int height)
    {
        game.Resize(width, height);
        CatalogueGame.Open(game);
        OpenPage(6);
        game.Click(ElementId.SectionsPicker);
        game.Wait(0.5f);
        game.TakePicture($"page_sections_{width}");
        // Each section must lie between the picker's column and the right edge of the content, and
        // be wide enough for its own caption.
        UiControl[] sections = [.. game.Gui.ControlsOfLayer(LayerId.Picker)!];
        Assert.All(sections, section => Assert.True(section.Rect.X >= App.PickerBar.PickerColumnWidth && section.Rect.Right <= MainDialogs.ContentWidth, section.Text));
        Assert.All(sections, section => Assert.True(game.Gui.MeasureText(section.Flags, section.Text).X <= section.Rect.Width, section.Text));
        if (width >= 1280) Assert.Contains(sections, section => section.ElementId == ElementId.MakerSection);
    }

    /// <summary>The game has no site of its own, and no firearm a link.</summary>
    [Fact]
    public void No_link_leads_nowhere()
    {
        CatalogueGame.Open(game);
        foreach (WeaponModel item in App.Items.AllItems.Where(item => item.Link.Length == 0))
        {
            OpenPage(item.Id);
            Assert.Null(game.Gui.FindControl(ElementId.ItemLink));
            Assert.Null(game.Gui.FindControl(ElementId.ItemWebPage));
        }
        App.ShowScreen(ScreenId.Catalogue);
        // The mode is chosen before the browser opens, and opening it must not put another in its
        // place.
        CatalogueSearchPage.Instance.ShowMode(ElementId.ByCalibre);
        App.PushScreen(ScreenId.Browser);
        game.Step();
        Assert.Equal(ElementId.ByCalibre, CatalogueSearchPage.Instance.List!.CurrentMode);
        Assert.All(CatalogueSearchPage.Instance.List!.Groups, group => Assert.Equal("", group.LinkText));
    }

    /// <summary>The list that is sent holds all stars, also those that only the server knew.</summary>
    [Fact]
    public void A_new_star_takes_no_other_away()
    {
        Open("", "id = 1\n" + Browsable, "id = 2\n" + Browsable, "id = 3\n" + Browsable);
        // The server's list brings 1 and 2. Then 3 gets a star and 2 loses its own, so 1 and 3
        // remain, though 1 was never touched here.
        App.Items.ApplyFlaggedItems(new KeyValueArg([Keys.Favourites], ["1 2"]));
        App.Items.GetItem(3)!.ToggleFlagged();
        App.Items.GetItem(2)!.ToggleFlagged();
        Assert.Equal(["1", "3"], WeaponModel.GetFlaggedIds());
    }

    [Fact]
    public void Another_catalogue_begins_with_its_own_groups_and_places()
    {
        Open("1 3 1", "id = 1\n" + Browsable);
        // A line of the layout is the item's number and its two places on the map. The second
        // catalogue must replace both the place (3, 1) and the old group, or there would be two
        // groups or two items.
        Open("1 -2 0", "id = 1\n" + Browsable);
        App.ShowScreen(ScreenId.Catalogue, force: true);
        Assert.Equal((-2, 0), (App.Items.GetItem(1)!.MapX, App.Items.GetItem(1)!.MapY));
        Assert.Equal([App.Items.GetItem(1)!], Assert.Single(App.Items.ItemGroups).Items);
    }

    /// <summary>
    /// Records the visit, so the order of these calls becomes the history that the previous and
    /// next buttons follow.
    /// </summary>
    private void OpenPage(int id)
    {
        App.Items.SelectItem(id, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        game.Wait(0.5f);
    }

    /// <summary>
    /// Files and names are numbered from 0 by position, while the item's number comes from its
    /// text: "id = 1" in first place becomes item0.txt with the name "Item 0". The added lines
    /// begin with a line break, so the texts are passed without one at the end.
    /// </summary>
    private void Open(string layout, params string[] texts) => CatalogueGame.Open(game, Archives.Of(
    [
        .. texts.Select((text, i) => ($"assets/catalogue/info/item{i}.txt", Archives.Text(text + $"\nname = Item {i}\ndesc = One of a few.\nyear = 1950\npicture = pistol"))),
        ("assets/catalogue/map.txt", Archives.Text(layout)),
        .. CatalogueGame.EmptyAtlases(),
    ]));
}
