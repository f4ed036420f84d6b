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
            CatalogueGame.App.MapZoomLevel = level;
            CatalogueGame.App.RefreshCatalogueStates(true);
            game.Step(60);
            game.TakePicture($"map_level{level}");
        }
    }
}
