using SkiaSharp;

namespace Lockwork.Game.Tests.Content;

public class SpritePageTests
{
    private static readonly SpritePage[] Pages = [SpritePage.Boot, SpritePage.Interface, SpritePage.Badges, SpritePage.Panels, SpritePage.SignIn, SpritePage.GuideArrows];

    private static readonly GridPage[] Grids =
        [GridPage.Cards, GridPage.DialogIcons, GridPage.Tiles, GridPage.Backgrounds, GridPage.Strips, GridPage.Flags, GridPage.Groups, GridPage.Banners, GridPage.Categories];

    public static TheoryData<string, int> Files =>
        new(from name in Pages.Select(page => page.Name).Concat(Grids.Select(page => page.Name)) from density in new[] { 1, 2 } select (name, density));

    [Theory, MemberData(nameof(Files))]
    public void Every_sprite_has_a_picture_within_its_page(string name, int density)
    {
        using SKBitmap page = Shipped.Picture(density == 2 ? AssetNames.DoublePrefix + name : name);
        (SKSizeI size, List<(string Name, SKRect Place)> sprites) = Layout(name);
        Assert.Equal(new SKSizeI(size.Width * density, size.Height * density), page.Info.Size);

        foreach ((string sprite, SKRect place) in sprites)
        {
            SKRectI pixels = Pixels(place, density);
            Assert.True(page.Info.Rect.Contains(pixels), $"{sprite} leaves the page");
            Assert.True(HasInk(page, pixels), $"{sprite} is empty");
        }
    }

    /// <summary>Two pairs of places overlap a little; nothing may be drawn there, or it would show in both sprites.</summary>
    [Theory, MemberData(nameof(Files))]
    public void What_two_sprites_share_is_empty(string name, int density)
    {
        using SKBitmap page = Shipped.Picture(density == 2 ? AssetNames.DoublePrefix + name : name);
        SKRect[] places = [.. Layout(name).Sprites.Select(sprite => sprite.Place)];
        for (int a = 0; a < places.Length; a++)
        for (int b = 0; b < a; b++)
        {
            SKRect shared = SKRect.Intersect(places[a], places[b]);
            if (shared.Width <= 0 || shared.Height <= 0) continue;
            Assert.False(HasInk(page, Pixels(shared, density)), $"{name}: ink in {shared}");
        }
    }

    private static (SKSizeI Size, List<(string Name, SKRect Place)> Sprites) Layout(string name)
    {
        if (Pages.FirstOrDefault(page => page.Name == name) is { } free)
        {
            return (new(free.Width, free.Height), [.. free.Sprites.Select(sprite => (sprite.Name,
                SKRect.Create(sprite.X * sprite.Scale, sprite.Y * sprite.Scale, sprite.Width * sprite.Scale, sprite.Height * sprite.Scale)))]);
        }
        GridPage grid = Grids.First(page => page.Name == name);
        int columns = grid.Width / grid.CellWidth;
        return (new(grid.Width, grid.Height), [.. grid.Cells.Select((cell, i) => (cell,
            SKRect.Create(i % columns * grid.CellWidth, i / columns * grid.CellHeight, grid.CellWidth, grid.CellHeight))).Where(cell => cell.cell.Length > 0)]);
    }

    private static SKRectI Pixels(SKRect place, int density) =>
        SKRectI.Round(SKRect.Create(place.Left * density, place.Top * density, place.Width * density, place.Height * density));

    private static bool HasInk(SKBitmap page, SKRectI place)
    {
        for (int y = place.Top; y < place.Bottom; y++)
        for (int x = place.Left; x < place.Right; x++)
            if (page.GetPixel(x, y).Alpha != 0) return true;
        return false;
    }
}
