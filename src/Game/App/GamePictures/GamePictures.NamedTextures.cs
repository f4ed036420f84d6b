using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

// The pictures beside the first dialogs, which come with the configuration.
public sealed partial class GamePictures
{
    private const float PictureHeight = 0.625f, PictureStep = 1.05f;
    private const ControlFlags PictureTitleFlags = ControlFlags.Bold | ControlFlags.Shadow, PictureCaptionFlags = ControlFlags.Shadow;

    /// <summary>Null until they are first drawn.</summary>
    private List<NamedTexture>? NamedTextures { get; set; }

    /// <summary>They come back when the first dialogs do.</summary>
    public void ClearNamedTextures()
    {
        NamedTextures?.ForEach(named => named.Picture.Dispose());
        NamedTextures = null;
    }

    /// <summary>In a column that ends at the lower edge, as many as there is room for. Called while the GUI is drawn.</summary>
    /// <param name="top">Stays free above them.</param>
    public void DrawNamedTextures(float width, float x, float top)
    {
        if (app.SignIn.ConfigArchive == null) return;
        NamedTextures ??= ReadNamedTextures(app.SignIn.ConfigArchive);
        float height = PictureHeight * width, step = PictureStep * height;
        int count = Math.Min((int)((ScreenRenderer.ScreenHeight - top) / step), NamedTextures.Count);
        float y = ScreenRenderer.ScreenHeight - (height + step * (count - 1));
        for (int i = 0; i < count; i++, y += step) DrawNamedTexture(NamedTextures[i], new(x, y, width, height));
    }

    private static void DrawNamedTexture(NamedTexture named, in Rect rect)
    {
        UiManager gui = UiManager.Instance;
        ScreenRenderer.DrawQuad(rect, new(0, 1 - PictureHeight, 1, PictureHeight), null, named.Picture, Color.White);
        TextBlock? title = gui.GetCachedTextBlock(named.Title, PictureTitleFlags, (int)rect.Width);
        TextBlock? caption = gui.GetCachedTextBlock(named.Caption, PictureCaptionFlags, (int)rect.Width);
        Rect above = rect with { Height = (title?.Height ?? 0) + 2 };
        Rect below = rect with { Y = rect.Bottom - (caption?.Height ?? 0) - 2, Height = (caption?.Height ?? 0) + 2 };
        gui.FillRect(above, Palette.Black60);
        gui.FillRect(below, Palette.Black60);
        gui.DrawTextBlockInRect(above, title, Palette.White90, PictureTitleFlags | ControlFlags.Centred);
        gui.DrawTextBlockInRect(below, caption, Palette.White75, PictureCaptionFlags | ControlFlags.Centred);
    }

    /// <summary>A line each: title, picture, and the caption in quotes.</summary>
    private static List<NamedTexture> ReadNamedTextures(ArchiveIndex archive)
    {
        var found = new List<NamedTexture>();
        foreach (string line in (archive.LoadTextAsset(ArchiveNames.ConfigurationPictures) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] fields = line.Replace('\t', ' ').Trim().Split(' ', 3, StringSplitOptions.RemoveEmptyEntries);
            if (fields is not [var title, var picture, var caption] || caption.Trim(' ', '"') is not { Length: > 0 } text) continue;
            if (archive.LoadOwnTexture(ArchiveNames.ConfigurationPicturePrefix + picture) is { } texture) found.Add(new(texture, title, text));
        }
        return found;
    }
}
