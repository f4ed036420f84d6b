using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Catalogue;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>The lines between firearms on the map.</summary>
public sealed class MapLinkTests : IDisposable
{
    private readonly TestGame game = new();

    private static AppController App => CatalogueGame.App;

    public void Dispose() => game.Dispose();

    [Theory]
    // Side by side, whichever comes first: from the right edge of the left card to the left edge of the right one.
    [InlineData("1 0 0 2\n2 1 0", "right to left")]
    [InlineData("1 1 0 2\n2 0 0", "left to right")]
    [InlineData("1 0 0 2\n2 0 1", "bottom to top")]
    // Down first, then across; the other way round where a firearm lies at the corner.
    [InlineData("1 0 0 2\n2 1 1", "bottom to left")]
    [InlineData("1 0 0 2\n2 1 1\n3 0 1", "right to top")]
    [InlineData("1 0 0 2\n2 1 1\n3 0 1\n4 1 0", "right to top")]
    [InlineData("1 1 1 2\n2 0 0", "top to right")]
    public void A_line_ends_at_the_edges_of_the_cards(string map, string expected)
    {
        CatalogueGame.Open(game, SmallCatalogue.OnMap(map, [.. map.Split('\n').Select(line => ("item" + line[0], ""))]));
        Rect line = Assert.Single(game.Gui.Controls, control => control.Widget is MapLinkWidget).Rect, first = CardOf(1), second = CardOf(2);
        Assert.Equal(expected, $"{EdgeOf(first)} to {EdgeOf(second)}");

        // The line's rectangle touches a card at the edge that it leaves.
        string EdgeOf(Rect card) =>
            Near(line.X, card.Right) && Within(line.Y, line.Bottom, card.Y, card.Bottom) ? "right"
            : Near(line.Right, card.X) && Within(line.Y, line.Bottom, card.Y, card.Bottom) ? "left"
            : Near(line.Y, card.Bottom) && Within(line.X, line.Right, card.X, card.Right) ? "bottom"
            : Near(line.Bottom, card.Y) && Within(line.X, line.Right, card.X, card.Right) ? "top" : "nothing";

        static bool Near(float a, float b) => MathF.Abs(a - b) < 2;

        static bool Within(float a, float b, float from, float to) => a > from && a < to || b > from && b < to;
    }

    [Fact]
    public void Corners_are_round_at_each_level()
    {
        CatalogueGame.Open(game, SmallCatalogue.OnMap("1 0 0 2,3,4,5\n2 1 1\n3 -1 1\n4 1 -1\n5 -1 -1 6\n6 -2 -1", [.. "abcdef".Select(key => ($"{key}", ""))]));
        for (int level = 1; level <= 4; level++)
        {
            App.Map.MapZoomLevel = level;
            App.Map.RefreshCatalogueStates(true);
            game.Wait(1);
            game.TakePicture($"map_links_{level}");
        }
    }

    /// <summary>Where its picture lies in the tile.</summary>
    private static Rect CardOf(int id)
    {
        WeaponModel item = App.Items.GetItem(id)!;
        Vector2 corner = item.MapCellPosition(0, 0), end = item.MapCellPosition(4, 4);
        return new(corner.X, corner.Y, end.X - corner.X, end.Y - corner.Y);
    }
}
