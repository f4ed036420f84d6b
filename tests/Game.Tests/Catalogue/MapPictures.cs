/*
 * Takes pictures of the map and of item pages at several sizes, levels and languages. Nothing is
 * asserted: a test fails only if a step throws or a wait is not fulfilled, and the pictures are
 * there to be looked at. The level is set directly, so RefreshCatalogueStates has to follow before
 * the game runs on and the picture is taken.
 */
using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>The map as a person sees it.</summary>
public class MapPictures
{
    [Fact]
    public void The_map_at_its_four_levels()
    {
        using var game = new TestGame();
        CatalogueGame.Open(game);
        for (int level = 1; level <= 4; level++)
        {
            CatalogueGame.App.Map.MapZoomLevel = level;
            CatalogueGame.App.Map.RefreshCatalogueStates(true);
            game.Step(60);
            game.TakePicture($"map_level{level}");
        }
    }

    [Theory]
    [InlineData(1280, 720, "page")]
    [InlineData(800, 600, "page_800")]
    public void The_page_of_a_firearm(int width, int height, string name)
    {
        using var game = new TestGame(width, height);
        CatalogueGame.Open(game);
        // Chosen without a click, so the picture doesn't depend on where the tile lies in a window
        // of this size.
        CatalogueGame.App.Items.SelectItem(6, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        game.Wait(1);
        game.TakePicture(name);
        LookAtPickers("");
        CatalogueGame.App.Items.SelectItem(9, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        game.Wait(1);
        LookAtPickers("_range");

        // The argument is only a part of the picture's name: "_range" with the name "page_800"
        // gives "page_800_range_SectionsPicker". The item itself must have been selected before.
        void LookAtPickers(string item)
        {
            foreach (ElementId picker in (ReadOnlySpan<ElementId>)[ElementId.SectionsPicker, ElementId.StatisticsPicker, ElementId.RelatedItemsPicker])
            {
                CatalogueGame.App.PickerBar.ChoosePicker(picker);
                // The choice alone is not enough for the picture; the layer is refreshed after it.
                CatalogueGame.App.PickerBar.RefreshPickerLayer();
                game.Wait(0.5f);
                game.TakePicture($"{name}{item}_{picker}");
            }
        }
    }

    [Theory]
    [InlineData(1280, 720, "en")]
    [InlineData(1280, 720, "ru")]
    [InlineData(800, 600, "en")]
    [InlineData(800, 600, "ru")]
    public void Every_card_and_every_page(int width, int height, string language)
    {
        using var map = new MapGame(width, height, 1, language);
        for (int level = 1; level <= 3; level++)
        {
            CatalogueGame.App.Map.MapZoomLevel = level;
            CatalogueGame.App.Map.RefreshCatalogueStates(true);
            map.Game.Wait(1);
            // The name holds language, width and level, such as "ru800_level2", so that the four
            // cases don't overwrite each other.
            map.Game.TakePicture($"{language}{width}_level{level}");
        }
        for (int id = 1; id <= 9; id++)
        {
            CatalogueGame.App.Items.SelectItem(id, immediate: true, centreOnMap: true, record: true, leadsToList: false);
            map.Game.Wait(1.5f);
            map.Game.TakePicture($"{language}{width}_page{id}");
        }
    }

    [Fact]
    public void Map_and_page_in_Russian_on_a_dense_display()
    {
        using var map = new MapGame(2560, 1440, 2, "ru");
        map.Game.TakePicture("dense_map");
        // Level 2 comes last, because the click on tile 6 below is made at that level.
        foreach (int level in (ReadOnlySpan<int>)[1, 3, 4, 2])
        {
            CatalogueGame.App.Map.MapZoomLevel = level;
            CatalogueGame.App.Map.RefreshCatalogueStates(true);
            map.Game.Wait(1);
            map.Game.TakePicture($"dense_level{level}");
        }
        map.Game.Click(CatalogueGame.Tile(6));
        map.Game.WaitUntil(() => CatalogueGame.App.CurrentScreen == ScreenId.ItemPage);
        // The page opens before its sharper pictures have come, and it is those that this picture
        // is about.
        map.Game.Await(() => CatalogueGame.App.PagePictures.HighResItemSprites != null);
        map.Game.Wait(1);
        map.Game.TakePicture("dense_page");
    }
}
