/*
 * Checks the rules that turn an item's text into its data, class, state and price. Most tests
 * build a tiny catalogue with the private Open, then set fields such as Year, SpecA or MapLinks
 * directly and ask the item, App.Map or App.Buying for the outcome. Others go through the whole
 * shipped catalogue, or through text keys that are put together at run time. The one game is made
 * with the test instance and closed by Dispose, so no state passes from test to test.
 */
using Lockwork.Game.Tests.Content;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>What an item's text makes of it, and who may use it.</summary>
public sealed class ItemRulesTests : IDisposable
{
    private readonly TestGame game = new();

    private static AppController App => AppController.Instance!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Years_and_ranges_fall_into_their_classes()
    {
        Open("id = 1");
        WeaponModel item = App.Items.GetItem(1)!;
        // The years lie on both sides of each border: 1929 still belongs to the period from 1900,
        // 1930 to the next.
        foreach ((int year, ProductionPeriod period) in new[]
        {
            (1899, ProductionPeriod.Before1900), (1900, ProductionPeriod.From1900), (1929, ProductionPeriod.From1900), (1930, ProductionPeriod.From1930),
            (1969, ProductionPeriod.From1930), (1970, ProductionPeriod.From1970), (1999, ProductionPeriod.From1970), (2000, ProductionPeriod.From2000),
        })
        {
            item.Year = year;
            Assert.Equal(period, item.GetProductionPeriod());
        }
        // A tuple is evaluated from left to right, so Year is already 0 when the text is made. A
        // year of 0 falls into the first period.
        Assert.Equal("0 before 1900", (item.Year = 0, item.GetPeriodText(withNumber: true)).Item2, ignoreCase: true);
        // The upper border belongs to the shorter range: 200 is class 1 and 201 class 0. The
        // shorter the range, the higher the class.
        foreach ((int range, int expected) in new[] { (201, 0), (200, 1), (121, 1), (120, 2), (51, 2), (50, 3), (31, 3), (30, 4) })
        {
            item.RangeValue = range;
            Assert.Equal(expected, item.GetRangeClass());
        }
    }

    /// <summary>With some there is less to reach than with others.</summary>
    [Fact]
    public void Each_item_has_a_bar_of_as_many_blocks_as_there_is_to_reach()
    {
        CatalogueGame.Open(game);
        Assert.All(App.Items.AllItems, item =>
        {
            item.CountProgress(out int total);
            // A negative sprite index means that there is no bar for this total; both the lying
            // and the upright one must exist.
            Assert.All([false, true], lying => Assert.True(App.Pictures.ProgressSprite(lying, total) >= 0, $"{item.Key}: {total}"));
        });
    }

    [Fact]
    public void A_text_gives_names_dates_cartridges_and_facts()
    {
        // Two entries are broken on purpose: the cartridge "nothing" doesn't exist and stat1 has
        // no bar between name and value. Both are dropped without harm to their neighbours. The
        // Russian name must not replace the plain one.
        Open("id = 1\nname = One\ndate = 2026 1 5\ncalibre = _9x19, nothing\nlink = a/b\nstat0 = Length|20 mm\nstat1 = half a pair\nname.ru = Один");
        WeaponModel item = App.Items.GetItem(1)!;
        Assert.Equal(("One", "2026-01-05", GameDefs.HomePageOf("a/b")), (item.DisplayName, item.DateText, item.GetLinkUrl()));
        Assert.Equal([new StringPair("Length", "20 mm")], item.StatPairs);
        // Assert.Single returns the only element, so this also checks that the unknown cartridge
        // left no empty place.
        Assert.Equal("9x19", KR_Ammo.get_ammo_str(Assert.Single(item.Calibres!)));
    }

    [Fact]
    public void What_a_player_owns_opens_its_neighbours_step_by_step()
    {
        Open("id = 1", "id = 2", "id = 3", "id = 4", "id = 5");
        App.Profile.AddFlag('a');
        App.Profile.GiveItem(1);
        // Makes a chain in one direction, 1 to 2 to 3 to 4 to 5, of which the player owns only the
        // first.
        for (int id = 1; id < 5; id++)
        {
            App.Items.GetItem(id)!.SpecA = new("10");
            App.Items.GetItem(id)!.MapLinks = [id + 1];
        }
        App.Items.GetItem(5)!.SpecA = new("10");
        App.Map.RefreshCatalogueStates(refreshWidgets: false);
        ItemState[] states = [.. Enumerable.Range(1, 5).Select(id => App.Items.GetItem(id)!.State)];
        Assert.Equal(ItemState.Usable, states[0]);
        // Higher values of ItemState stand for more access, so along the chain the states may stay
        // equal or fall but never rise.
        Assert.Equal([.. states.OrderDescending()], states);
        Assert.Equal(ItemState.Open, states[1]);
        Assert.NotEqual(ItemState.Open, states[4]);
    }

    [Fact]
    public void What_a_result_unlocks_can_be_used_at_once()
    {
        Open("id = 20");
        App.Profile.AddFlag('a');
        App.Items.GetItem(20)!.SpecA = new("10");
        var answer = new KeyValueArg();
        // The same answer is used twice. What it says is owned counts only when the result text
        // names the unlock too, as the first call shows.
        answer.Set(Keys.Owned, "000010");
        App.Map.ApplyItemUnlockChanges("rank 2", answer);
        Assert.False(App.Profile.HasBlobBit(20));
        App.Map.ApplyItemUnlockChanges("rank 2; unlock 20", answer);
        Assert.Equal(ItemState.Usable, App.Items.GetItem(20)!.State);
    }

    [Fact]
    public void Buying_takes_what_is_asked_for_and_refuses_the_rest()
    {
        Open("id = 20\nname = Dear", "id = 21\nname = Friendly");
        UserProfile player = App.Profile;
        player.AddFlag('a');
        WeaponModel dear = App.Items.GetItem(20)!, friendly = App.Items.GetItem(21)!;
        // The price shown is rounded, the one that is taken is cut off.
        dear.SpecA = new("15,2");
        dear.State = ItemState.Locked;
        App.Buying.PriceFactor = 0.5f;
        // Half of 15 is 7.5: the text shows 8, but 7 is what has to be paid.
        Assert.Contains("8", App.Buying.ItemPriceText("price", dear, dear.SpecA, variant: false, waived: false));
        // One coin short of 7, though the 2 tokens suffice; the next try has the coins but one
        // token too few. Each currency alone must be able to refuse.
        player.TakeCounters(new([Keys.Currency, Keys.Tokens], ["6", "2"]));
        Refused(dear, ScreenId.CantAfford);
        player.TakeCounters(new([Keys.Currency, Keys.Tokens], ["7", "1"]));
        Refused(dear, ScreenId.CantAfford);

        // Asks for three friends. Of the two players added below, the one with -1 doesn't count,
        // so two are missing.
        friendly.SpecA = new("1f3");
        player.Players.Add(new(1, "One", "", 5, "", 0, ""));
        player.Players.Add(new(2, "Two", "", -1, "", 0, ""));
        Refused(friendly, ScreenId.FriendsMissing);
        Assert.Equal(2, App.Buying.MissingFriends);
        // A refusal must take nothing: coins and tokens are what the second try set.
        Assert.Equal((7, 1), (player.ThirdCounter, player.SecondCounter));
        Assert.False(player.HasBlobBit(20));

        // Clears the refusal's window and forces the catalogue back, so that the next check can't
        // pass on a screen left from the one before.
        void Refused(WeaponModel item, ScreenId screen)
        {
            App.Buying.BuyItemForCurrency(item, variant: false);
            Assert.Equal(screen, App.CurrentScreen);
            game.Gui.ClearAllControls();
            App.ShowScreen(ScreenId.Catalogue, force: true);
        }
    }

    [Fact]
    public void Every_shipped_firearm_has_a_kind_with_an_icon_and_texts()
    {
        CatalogueGame.Open(game);
        foreach (WeaponModel item in App.Items.Catalogue!.Values.Where(item => !item.IsFree))
        {
            Assert.True(item.GetCategory() > 0, item.Key);
            Assert.NotNull(item.Calibres);
            Assert.NotEmpty(item.StatPairs!);
            // Sprite indices begin at 0; a negative one means that the atlases hold no picture for
            // this item.
            Assert.True(item.PictureSprite >= 0 && item.MarkSprite >= 0 && item.IconSprite >= 0 && item.SmallThumbnail != null, item.Key);
            Assert.NotEqual("", item.SecondDescription);
        }
        foreach (int category in ItemCategories.All) Assert.True(App.Pictures.CategoryAtlas!.GetSpriteWidth(category) > 0);
    }

    [Fact]
    public void Texts_whose_keys_are_put_together_are_there()
    {
        // No search for a whole key finds these in the code, so a missing text would only be
        // noticed on screen. The second argument of Range is a count: Range(4, 12) gives the steps
        // 4 to 15.
        string[] keys =
        [
            .. ItemCategories.All.Select(ItemCategories.TextKey),
            .. GridPage.Groups.Cells.Select(group => "group_" + group),
            .. GameDefs.AllStatistics.Where(statistic => statistic >= 0).Select(statistic => WeaponModel.CaptionKey(statistic, shooting: false)),
            .. Enumerable.Range(0, 16).Select(step => $"tutorial_{step}_title"),
            .. Enumerable.Range(4, 12).Select(step => $"tutorial_{step}"),
            .. new[] { 6, 7, 8, 10, 11, 12, 13 }.Select(step => $"tutorial_hint_{step}"),
            .. new[] { "unknown", "tokens", "coins_tokens", "coins_friends", "coins" }.SelectMany(price => new[] { "price_" + price, "short_price_" + price }),
        ];
        Assert.All(keys, key => Assert.Contains(key, LanguageFileTests.English.Keys));
    }

    /// <summary>
    /// Each text becomes a file of its own. The picture and groups are appended to it, so a test
    /// has to write only the lines it is about.
    /// </summary>
    private void Open(params string[] texts) => CatalogueGame.Open(game, Archives.Of(
    [
        .. texts.Select((text, i) => ($"assets/catalogue/info/item{i}.txt", Archives.Text(text + "\npicture = pistol\ngroups = firearms\n"))),
        .. CatalogueGame.EmptyAtlases(),
    ]));
}
