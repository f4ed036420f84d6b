using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Visual;

/// <summary>What the GUI draws with, on one picture for each density.</summary>
public class DrawingTests
{
    private static readonly Color steel = new(0.35f, 0.4f, 0.48f), amber = new(1, 0.8f, 0.2f), red = new(1, 0, 0);

    [Theory]
    [InlineData(1280, 720, 1, "drawing")]
    [InlineData(2560, 1440, 2, "drawing_double")]
    public void Rectangles_points_and_bands(int width, int height, float contentScale, string picture)
    {
        using var game = new TestGame(width, height, contentScale);
        Assert.Equal(1280, ScreenRenderer.ScreenWidth);
        QuadMeshDrawer open = ScreenRenderer.BuildPolylineMesh([new(0, 0), new(120, 0), new(120, 80), new(260, 80)], 5, false, 0, 1);
        QuadMeshDrawer closed = ScreenRenderer.BuildPolylineMesh([new(0, 0), new(90, 0), new(45, 80)], 3, true, 0, 1);
        Texture corners = ScreenRenderer.CornerTexture!, dot = ScreenRenderer.PageDotTexture!;

        game.Paint(() =>
        {
            // Rounded rectangles: whole, as a frame, with some corners only, as small as they can be.
            ScreenRenderer.DrawRoundedRect(new(40, 40, 200, 100), corners, steel, 16);
            ScreenRenderer.DrawRoundedRect(new(260, 40, 200, 100), corners, amber with { A = 0.5f }, 16, RectPieces.Border);
            ScreenRenderer.DrawRoundedRect(new(480, 40, 200, 100), corners, steel, 30, RectPieces.All & ~(RectPieces.TopLeft | RectPieces.BottomRight));
            ScreenRenderer.DrawRoundedRect(new(700, 60, 60, 60), corners, amber, 30);

            // A picture: whole, its upper right quarter, turned, cut by the clip rectangle.
            var all = new Rect(0, 0, 1, 1);
            Texture card = ScreenRenderer.CardTexture!;
            ScreenRenderer.DrawTexture(new(40, 180, 160, 120), null, card, Color.White);
            ScreenRenderer.DrawQuad(new(220, 180, 160, 120), new(0.5f, 0.5f, 0.5f, 0.5f), null, card, Color.White);
            ScreenRenderer.DrawRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.3f);
            ScreenRenderer.DrawTexture(new(430, 170, 160, 120), null, card, Color.White);
            ScreenRenderer.DrawRotation = Quaternion.Identity;
            ScreenRenderer.FillRect(new(620, 180, 200, 120), null, red with { A = 0.3f });
            Util.SetClipRect(new(620, 180, 200, 120));
            ScreenRenderer.DrawQuad(new(560, 150, 160, 120), all, null, card, Color.White);
            ScreenRenderer.DrawTexture(new(740, 240, 160, 120), null, card, Color.White);
            ScreenRenderer.DrawRoundedRect(new(720, 160, 60, 60), corners, amber, 20);
            Util.TakeClipFlag();

            ScreenRenderer.DrawPoints([new(60, 360), new(90, 370), new(120, 360), new(150, 370)], 24, null, dot, amber);
            open.DrawAtTinted(220, 350, steel);
            closed.DrawAtTinted(540, 350, amber);
            ScreenRenderer.FillRect(new(700, 350, 100, 80), null, red);
            ScreenRenderer.DrawTexture(new(820, 350, 100, 80), ScreenRenderer.CardMaterial, null, red);
        });

        game.TakePicture(picture);
        Assert.Empty(game.Errors);
        Assert.Equal(steel.ToPacked(), game.ColorAt(140, 90).ToPacked());
        Assert.NotEqual(steel.ToPacked(), game.ColorAt(41, 41).ToPacked());
        Assert.Equal(red, game.ColorAt(750, 390));
        // A grey material takes the colour out.
        Color grey = game.ColorAt(870, 390);
        Assert.Equal(grey.R, grey.G);
        // Nothing reaches out of the clip rectangle.
        Assert.Equal(game.ColorAt(1200, 700), game.ColorAt(600, 260));
        Assert.Equal(game.ColorAt(1200, 700), game.ColorAt(830, 280));
    }

    [Theory]
    [InlineData(1280, 720, 1)]
    [InlineData(2560, 1440, 2)]
    public void What_is_cut_looks_like_the_whole_through_a_window(int width, int height, float contentScale)
    {
        using var game = new TestGame(width, height, contentScale);
        UiManager gui = game.Gui;
        const string lines = "Pull the slide back\nto clear\nthe chamber";
        TextBlock prepared = gui.CreateTextBlock(lines, ControlFlags.Centre)!;
        TextBlock wrapped = gui.LayoutTextBlock(lines + " before you hand it on", ControlFlags.Right, 110, 70)!;
        RichTextRun[] word = gui.LayoutRichText(ControlFlags.None, new string('i', 300), 110, out int widest, out _)!;
        Assert.InRange(widest, 100, 110);

        Rect? window = null;
        bool draws = true;
        game.Paint(() =>
        {
            if (!draws) return;
            if (window is { } clip) Util.SetClipRect(clip);
            ScreenRenderer.DrawRoundedRect(new(100, 100, 380, 90), ScreenRenderer.CornerTexture!, steel, 30);
            gui.DrawTextBlockAt(110, 105, prepared, amber, ControlFlags.Shadow);
            gui.DrawTextBlockAt(250, 105, wrapped, amber, ControlFlags.Shadow | ControlFlags.Underline);
            gui.DrawText(new(360, 105, 110, 54), lines, amber, ControlFlags.Centred);
            gui.DrawRichTextRuns(new(480, 105, 110, 80), word, amber, 0);
            AppController.Instance!.InterfaceAtlas!.DrawSprite(new(600, 100, 90, 90), 21, Color.White);
            Util.TakeClipFlag();
        });
        using Texture whole = game.Look();
        draws = false;
        game.Step();
        using Texture empty = game.Look();
        draws = true;
        // Through the middle of letters and corners.
        window = new(107, 113, 553, 49);
        game.Step();
        using Texture cut = game.Look();
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                var place = new Vector2(x + 0.5f, y + 0.5f) / ScreenRenderer.UiScale;
                Color wanted = Color.FromPacked((window.Value.Contains(place) ? whole : empty).GetPixel(x, height - 1 - y));
                Color seen = Color.FromPacked(cut.GetPixel(x, height - 1 - y));
                if (MathF.Abs(wanted.R - seen.R) > 0.05f) Assert.Fail($"At {place} is {seen}, not {wanted}.");
            }
    }

    [Fact]
    public void A_cropped_sprite_keeps_its_shape_on_any_page()
    {
        using var game = new TestGame();
        // A red square in the middle of a tall page, with blue above and below.
        var page = new Texture(100, 400);
        for (int y = 0; y < 400; y++)
            for (int x = 0; x < 100; x++) page.SetPixel(x, y, (y is >= 150 and < 250 ? red : new Color(0, 0, 1)).ToPacked());
        var atlas = new SpriteAtlas(page, 100, 400);
        game.Paint(() => atlas.DrawSpriteCropped(new(100, 100, 200, 200), 0, 0.5f, Color.White));
        Assert.Equal(red, game.ColorAt(110, 110));
        Assert.Equal(red, game.ColorAt(290, 290));

        // Released while it is on the screen, it leaves no white box.
        page.Dispose();
        game.Step();
        Assert.Equal(game.ColorAt(10, 10), game.ColorAt(110, 110));
    }

    [Fact]
    public void A_painter_that_fails_spoils_no_other()
    {
        using var game = new TestGame();
        game.Paint(() =>
        {
            ScreenRenderer.DrawTexture(new(0, 0, 1280, 720), null, null, red);
            ScreenRenderer.DrawRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 1);
            Util.SetClipRect(new(0, 0, 10, 10));
            Util.BeginPixelSpace();
            throw new InvalidOperationException("a test's own failure");
        });
        game.Step();
        Assert.Equal(2, game.Errors.Length);
        Assert.Equal(red, game.ColorAt(1270, 710));

        game.Paint(() => ScreenRenderer.DrawTexture(new(0, 0, 1280, 720), null, null, red));
        game.Gui.CreateWidgetControl(ElementId.Automatic, (0, 0, 10, 10), new FailingWidget());
        Assert.Equal(red, game.ColorAt(1270, 710));
    }

    [Fact]
    public void A_text_of_thousands_of_letters_shows_them_all_the_same()
    {
        using var game = new TestGame();
        const ControlFlags font = ControlFlags.Huge | ControlFlags.Bold;
        game.Gui.ClearAllControls();
        game.Gui.CreateLabel(ElementId.Automatic, 10, 100, "OOO", red, font | ControlFlags.Untranslated);
        game.Gui.CreateLabel(ElementId.Automatic, 10, 300, new string('O', 3000), red, font | ControlFlags.Untranslated);
        Color[] few = Row(120), many = Row(320);
        Assert.Contains(few, color => color.R > 0.9f);
        Assert.Equal(few, many);

        Color[] Row(int y) => [.. Enumerable.Range(10, 30).Select(x => game.ColorAt(x, y))];
    }

    [Theory]
    [InlineData(1280, 720, 1, "sprites")]
    [InlineData(2560, 1440, 2, "sprites_double")]
    public void All_shipped_sprites(int width, int height, float contentScale, string picture)
    {
        using var game = new TestGame(width, height, contentScale);
        AppController controller = AppController.Instance!;
        SpriteAtlas[] atlases =
        [
            TOV.BootAtlas, controller.InterfaceAtlas!, controller.BadgeAtlas!, controller.PanelAtlas!,
            controller.StripAtlas!, controller.SmallCellAtlas!, controller.LargeCellAtlas!, controller.CardAtlas!, controller.IconGridAtlas!,
        ];
        game.Paint(() =>
        {
            var place = new Vector2(10, 10);
            float rowHeight = 0;
            foreach (SpriteAtlas atlas in atlases)
                for (int i = 0; i < atlas.SpriteCount; i++)
                {
                    atlas.GetSpriteSize(i, out int spriteWidth, out int spriteHeight);
                    if (place.X + spriteWidth > ScreenRenderer.ScreenWidth - 10) (place, rowHeight) = (new(10, place.Y + rowHeight + 6), 0);
                    atlas.DrawSpriteAt(place.X, place.Y, i, Color.White);
                    place.X += spriteWidth + 6;
                    rowHeight = MathF.Max(rowHeight, spriteHeight);
                }
        });
        game.TakePicture(picture);
        Assert.Empty(game.Errors);
        Assert.Equal([2, 33, 8, 4, 4, 10, 2, 5, 36], atlases.Select(a => a.SpriteCount));
    }

    private sealed class FailingWidget : UiWidget
    {
        public override void Draw()
        {
            Util.SetClipRect(OwnerControl.Rect);
            throw new InvalidOperationException("a test's own failure");
        }
    }
}
