/*
 * Checks what the browser lists in each mode, what it remembers, and what is left after it closes.
 * Small catalogues written as text give items whose groups can be worked out by hand, while Many
 * supplies plain rows where the content doesn't matter. The tests change modes through SelectMode
 * or through the buttons and then compare the list's groups, its chosen item and the stack of
 * layers. Page and List are read anew at each use, so the checks after a reset, a new size or a
 * reopening see the current objects.
 */
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Catalogue;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>The page with all firearms: what its modes list, how it comes back, and how it closes.</summary>
public sealed class BrowserTests : BrowsingTests
{
    [Fact]
    public void Each_mode_lists_what_it_says()
    {
        Open(SmallCatalogue.Of(
            ("apex", "name = Apex;year = 1931;date = 2026 1 5;calibre = _9x19,_45_ACP;range = 40;nametext = revolvers;groups = model/firearms; duty"),
            ("boxer", "name = Boxer;year = 1899;date = 2026 3 1;range = 300;nametext = pump_shotguns"),
            ("beta", "name = Beta;year = 2004;calibre = _45_ACP;range = 45;picture = rifle;nametext = revolvers"),
            ("nameless", "name = -;caption = -;year = 1960;picture = -"),
            ("secret", "name = Secret;type = testers;date = 2026 9 9;calibre = _9x19"),
            ("target", "name = Target;groups = range;date = 2026 2 2"),
            ("extra", "name = Extra;groups = others/pieces")));
        // The entries give no ids and are numbered from 1 in order, so 3 is beta, which Favourites
        // must then list alone.
        App.Items.GetItem(3)!.Flagged = true;
        // Groups are written as "caption: keys" and parted by bars; a group without a header shows
        // its keys alone. The newest go by date, latest first: boxer in March, target in February,
        // apex in January. The ranges 40 and 45 both fall under "50 m", and 300 under "> 200 m".
        // An item may stand in several groups, as apex does with its two calibres. The item of
        // type testers shows up by calibre and energy but not among the newest, although its date
        // is the latest.
        var expected = new Dictionary<ElementId, string>
        {
            [ElementId.NewestItems] = "boxer target apex",
            [ElementId.RangeItems] = "target",
            [ElementId.ByName] = "A: apex | B: beta boxer | Others: nameless",
            [ElementId.ByRange] = "50 m: apex beta | > 200 m: boxer",
            [ElementId.BySection] = "All firearms: nameless apex beta boxer | Duty: apex",
            [ElementId.ByPeriod] = "Before 1900: boxer | 1930–1969: apex nameless | Since 2000: beta",
            [ElementId.ByCountry] = "Pistols: apex boxer | Rifles: beta | Others: nameless",
            [ElementId.ByMaker] = "Pump shotguns: boxer | Revolvers: apex beta | Others: nameless",
            [ElementId.ByCalibre] = ".45 ACP: apex beta | 9x19mm Parabellum: apex secret",
            [ElementId.ByEnergy] = "600–800 J: secret | 800–1000 J: apex beta | Others: nameless boxer",
            [ElementId.SecondCatalogue] = "Pieces: extra",
            [ElementId.Favourites] = "beta",
        };
        foreach ((ElementId mode, string groups) in expected)
        {
            Page.SelectMode(mode);
            game.Step(2);
            // The mode stands on both sides so that a failure names the mode it happened in.
            Assert.Equal((mode, groups), (mode, string.Join(" | ", List.Groups.Select(Told))));
        }

        static string Told(ItemGroup group) => (group.HasHeader ? group.Caption + ": " : "") + string.Join(' ', group.Items.Select(item => item.Key));
    }

    [Fact]
    public void Calibres_stand_by_name_or_by_number_and_the_page_remembers_it()
    {
        // Two items have 9x19 and one has .45 ACP. By name ".45 ACP" comes first; after the toggle
        // the group with two items does.
        Open(SmallCatalogue.Of(("a", "calibre = _9x19"), ("b", "calibre = _9x19,_45_ACP")));
        Page.SelectMode(ElementId.ByCalibre);
        Assert.Equal(".45 ACP", List.Groups[0].Caption);
        game.Click(ElementId.GroupOrderToggle);
        Assert.Equal(2, List.Groups[0].Items.Count);
        Page.SelectMode(ElementId.ByName);
        Assert.Null(game.Gui.FindControl(ElementId.GroupOrderToggle));
        CatalogueSearchPage.Reset();
        // The order is still by number after Reset, so it must be kept somewhere that Reset
        // doesn't clear.
        Assert.False(Page.GroupCalibresByName);
    }

    [Fact]
    public void It_comes_back_as_it_was_left()
    {
        Open(Many(60));
        Page.SelectMode(ElementId.ByPeriod);
        game.Click(RowAt(4));
        WeaponModel chosen = List.SelectedItem!;
        Page.SelectMode(ElementId.ByName);
        game.Click(RowAt(2));
        Page.SelectMode(ElementId.ByPeriod);
        // Each of the two modes keeps its own choice: row 2 by name hasn't disturbed row 4 by
        // period.
        Assert.Equal((4, chosen), (List.Selected, List.SelectedItem));
        game.Click(ElementId.ClosePage + 1);
        game.Wait(1);
        Assert.Equal((ScreenId.Catalogue, 0), (App.CurrentScreen, (int)game.Gui.CurrentLayer));
        Assert.DoesNotContain(game.Gui.Controls, control => control.LockCount > 0 || control.Has(ControlFlags.HiddenMask));
        App.PushScreen(ScreenId.Browser);
        // Closing the page and pushing it again must restore the mode, the row and the very same
        // item.
        Assert.Equal((ElementId.ByPeriod, 4, chosen), (Page.CurrentMode, List.Selected, List.SelectedItem));
    }

    [Fact]
    public void A_section_of_a_firearms_page_leads_to_its_group()
    {
        // Items a and c belong to two sections, "All firearms" and "Duty", so c can stand in the
        // list twice. The item alone doesn't tell which row was reached; the open group does.
        CatalogueGame.Open(game, SmallCatalogue.Of(("a", "groups = model/firearms; duty"), ("b", ""), ("c", "groups = model/firearms; duty")));
        App.Items.SelectItem(3, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        game.Wait(1);
        // The sections of a page have ids that count on from FirstCatalogueSection, so + 1 is the
        // second one, here Duty.
        App.HandleControl(ElementId.FirstCatalogueSection + 1, ActivationKind.Clicked);
        game.Wait(1);
        Assert.Equal((ScreenId.Browser, ElementId.BySection, "c"), (App.CurrentScreen, Page.CurrentMode, List.SelectedItem?.Key));
        Assert.Equal(["Duty"], List.Groups.Where(group => group.Expanded).Select(group => group.Caption));
        // LocateRow turns the row into its group and the index within it, which proves that the
        // chosen row really holds c.
        Assert.Equal("c", List.LocateRow(List.Selected, out int index)!.Items[index].Key);
        game.Resize(900, 600);
        game.Wait(1);
        // Assert.Single fails on none and on two, so after the new size Duty must still be the one
        // open group.
        Assert.Equal(("c", "Duty"), (List.SelectedItem?.Key, Assert.Single(List.Groups, group => group.Expanded).Caption));
    }

    [Fact]
    public void The_page_keeps_its_mode_through_every_size_of_the_window()
    {
        Open(Many(20));
        game.Click(ElementId.GroupingModes);
        game.Wait(0.5f);
        game.Click(ElementId.ByPeriod);
        game.Wait(0.3f);
        // One layer is left, the page's own: choosing a mode has closed the menu.
        Assert.Equal(("By period", 1), (game.Gui.GetControlText(ElementId.GroupingModes), game.Gui.LayerStack.Count));
        game.Resize(600, 400);
        Assert.Equal((true, ElementId.ByPeriod), (Page.IsCompact, Page.CurrentMode));
        // All of a label can be pressed, also after its text has changed.
        game.Click(ElementId.LayoutToggle);
        Assert.Equal(game.Gui.ControlTextWidth(ElementId.LayoutToggle), game.Gui.GetControlRect(ElementId.LayoutToggle).Width);
        game.Click(ElementId.ModeCaption);
        game.Wait(0.5f);
        game.Click(ElementId.ByCalibre);
        game.Wait(0.7f);
        // The window grows while the small page's list of modes is open.
        game.Click(ElementId.ModeCaption);
        game.Wait(0.5f);
        // The larger page has another way to show its modes, so the open list must go with the
        // small page. The layer checked below and the click after it prove that nothing lies on
        // top any more.
        game.Resize(1280, 720);
        Assert.Equal((false, ElementId.ByCalibre, "By calibre"), (Page.IsCompact, Page.CurrentMode, game.Gui.GetControlText(ElementId.GroupingModes)));
        Assert.Equal((ScreenId.Browser, LayerId.Search), (App.CurrentScreen, game.Gui.CurrentLayer));
        game.Click(ElementId.NewestItems);
        Assert.Equal(ElementId.NewestItems, Page.CurrentMode);
    }

    [Fact]
    public void Whatever_closes_the_page_leaves_the_map_as_it_was()
    {
        Open(Many(20));
        game.Click(ElementId.GroupingModes);
        // Quick hands click twice.
        game.Wait(0.2f);
        // The second click comes while the menu is still opening and must not close it.
        game.Click(ElementId.GroupingModes);
        game.Wait(0.5f);
        Assert.Equal(LayerId.GroupingMenu, game.Gui.CurrentLayer);
        // A click outside the menu closes the menu and leaves the page. Escape does the same, and
        // a second Escape then closes the page.
        game.Click(900, 600);
        Assert.Equal((ScreenId.Browser, LayerId.Search), (App.CurrentScreen, game.Gui.CurrentLayer));
        game.Click(ElementId.GroupingModes);
        game.Wait(0.5f);
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        Assert.Equal((ScreenId.Browser, LayerId.Search), (App.CurrentScreen, game.Gui.CurrentLayer));
        game.Strike(Key.Escape);
        Closed();
        // From a window over the page straight to a firearm, and back.
        App.PushScreen(ScreenId.Browser);
        game.Click(ElementId.SearchFromPage);
        game.Wait(0.5f);
        game.Strike(Key.Return);
        game.Wait(1);
        Assert.Equal(ScreenId.ItemPage, App.CurrentScreen);
        // Several screens may lie beneath the firearm's page, so Escape is struck until the map is
        // reached, three times at most. Closed fails if that wasn't enough.
        for (int i = 0; i < 3 && App.CurrentScreen != ScreenId.Catalogue; i++)
        {
            game.Strike(Key.Escape);
            game.Wait(1);
        }
        Closed();

        // Waits for the page to leave and then checks screen, layer and controls, because a lock
        // or hiding flag could stay behind even when the right screen is shown.
        void Closed()
        {
            game.Wait(1);
            Assert.Equal((ScreenId.Catalogue, LayerId.Screen), (App.CurrentScreen, game.Gui.CurrentLayer));
            Assert.DoesNotContain(game.Gui.Controls, control => control.LockCount > 0 || control.Has(ControlFlags.HiddenMask));
        }
    }

    [Fact]
    public void A_catalogue_without_items_and_one_with_poor_ones_cost_only_what_is_missing()
    {
        Open(SmallCatalogue.Of());
        VisitAllModes();
        CatalogueGame.Open(game, SmallCatalogue.Of(("poor", "name = -;caption = -;year = -;desc = -;picture = -"), ("long", "name = " + new string('W', 200))));
        App.PushScreen(ScreenId.Browser);
        VisitAllModes();

        void VisitAllModes()
        {
            for (int layout = 0; layout < 2; layout++)
            {
                // Walks the modes by the numeric order of ElementId, so a value placed between
                // these two ends is visited as a mode too.
                for (ElementId mode = ElementId.NewestItems; mode <= ElementId.SecondCatalogue; mode++)
                {
                    Page.SelectMode(mode);
                    // One frame is drawn before the click and one after it, so that both the
                    // untouched list and the pressed one get drawn.
                    game.StepDrawn();
                    game.Click(600, 100);
                    game.StepDrawn();
                }
                // Toggled once after each of the two rounds, the layout ends as it began.
                Page.ToggleLayout();
            }
        }
    }
}
