/*
 * Supplies the browser tests with a game, catalogues and points to click. Open must run before
 * List, RowAt or ButtonAt is used, because they need the page's list. Many counts ids from 1 and
 * changes the first letter after 26 items: index 26 gets id 27, the name "B26" and the year 1958.
 */
using System.Numerics;
using Lockwork.Engine.Assets;
using Lockwork.Game.Tests.Catalogue;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>Tests on the page with all firearms.</summary>
public abstract class BrowsingTests : IDisposable
{
    private protected readonly TestGame game = new();

    private protected static CatalogueSearchPage Page => CatalogueSearchPage.Instance;
    private protected static ItemBrowserList List => Page.List!;
    private protected static AppController App => CatalogueGame.App;

    /// <summary>
    /// xUnit makes a new instance for each test and disposes it afterwards, so no two tests share a
    /// game.
    /// </summary>
    public void Dispose() => game.Dispose();

    private protected void Open(AssetArchive archive)
    {
        CatalogueGame.Open(game, archive);
        App.PushScreen(ScreenId.Browser);
        game.Wait(0.5f);
    }

    /// <summary>Their names sort as their ids do.</summary>
    private protected static AssetArchive Many(int count) =>
        SmallCatalogue.Of([.. Enumerable.Range(0, count).Select(i => ($"item{i:000}", $"id = {i + 1};name = {(char)('A' + i / 26)}{i:00};year = {1880 + i * 3}"))]);

    /// <summary>
    /// Gives the middle of a row at the present Offset; after scrolling it must be asked for again.
    /// </summary>
    private protected static Vector2 RowAt(int row) => new(600, List.ContentRect().Y - List.Offset + List.HeightOfRows(row) + List.RowHeight(row) / 2);

    private protected static Vector2 ButtonAt(int row) =>
        ItemGroup.ButtonPlace(new(List.ContentRect().X, List.ContentRect().Y - List.Offset + List.HeightOfRows(row), List.ContentRect().Width, List.RowHeight(row))).Centre;
}
