using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// The text that lists an atlas's sprites, a line each: picture, page, page number, page type, then left and top, depth,
// width and height in parts of the page. The columns are those of common tools that pack pictures.
public sealed partial class SpriteAtlas
{
    private const int FieldCount = 9;

    private static readonly char[] fieldSeparators = [' ', '\t', ','];

    /// <summary>Replaces all sprites by those of a description; false when there is none.</summary>
    /// <param name="name">Null is that of the atlas.</param>
    /// <param name="insetX">Pixels taken off each sprite on both sides.</param>
    public bool LoadDescription(string? name, float insetX = 0, float insetY = 0)
    {
        if (pages.Count == 0 && !lazy)
        {
            AppLog.LogError("An atlas without pages needs no description");
            return false;
        }
        name ??= this.name;
        // One description serves both densities when they are packed alike.
        string? text = ScreenRenderer.LoadTextAsset(name, archive);
        if (text == null && name.StartsWith(AssetNames.DoublePrefix, StringComparison.Ordinal))
            text = ScreenRenderer.LoadTextAsset(name[AssetNames.DoublePrefix.Length..], archive);
        if (text == null)
        {
            AppLog.LogError("An atlas lacks its description " + name);
            return false;
        }
        sprites.Clear();
        numbers = null;
        foreach (string line in text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            string[] fields = line.Split(fieldSeparators, StringSplitOptions.RemoveEmptyEntries);
            if (fields.Length >= FieldCount && fields[0][0] != '#') AddDescribed(fields, insetX, insetY);
        }
        return true;
    }

    private void AddDescribed(string[] fields, float insetX, float insetY)
    {
        string name = ShortName(fields[0]), pageName = ShortName(fields[1]);
        int page = lazy ? LazyPage(pageName) : FindPageByTextureName(pageName);
        (int width, int height) = lazy || pages[page] is not { } texture ? (pageWidth, pageHeight) : (texture.Width, texture.Height);
        var place = new Rect(Fraction(4), Fraction(5), Fraction(7), Fraction(8));
        if (insetX > 0 || insetY > 0) place = place.Inflate(-2 * insetX / width, -2 * insetY / height);
        sprites.Add(SpriteFrame.FromParts(place, width, height, name, page));

        // Nothing is larger than its page, whatever the text says.
        float Fraction(int field) => Math.Clamp(Util.ParseFloat(fields[field]), 0, 1);
    }

    /// <summary>The page of this name, which lies in the folder of the atlas; a new one when it wasn't named before.</summary>
    private int LazyPage(string pageName)
    {
        int page = pageNames.FindIndex(known => Util.FileName(known) == pageName);
        if (page >= 0) return page;
        Append(null, name[..(name.LastIndexOf('/') + 1)] + pageName);
        return pages.Count - 1;
    }

    private static string ShortName(string file)
    {
        string name = file.ToLowerInvariant();
        Util.StripExtension(ref name);
        return name;
    }
}
