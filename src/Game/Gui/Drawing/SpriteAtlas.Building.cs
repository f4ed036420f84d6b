using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Making atlases: from tables, from grids, or from a description that lies beside the pages. Places and sizes are
// in GUI units: a page at double density has two pixels for each.
public sealed partial class SpriteAtlas
{
    /// <summary>Stands for the page's number, from 0 on, in the name of a set of pages.</summary>
    private const string PageNumber = "*";

    // Column by column from the left, row by row from the top.
    private static readonly string[] nineSlices =
        ["_top_left", "_top", "_top_right", "_left", "_centre", "_right", "_bottom_left", "_bottom", "_bottom_right"];

    /// <summary>Pages are loaded when first drawn.</summary>
    private readonly bool lazy;

    private readonly string name = "";

    // -1 until known.
    private int pageWidth = -1;
    private int pageHeight = -1;

    public SpriteAtlas() { }

    /// <param name="name">A page's name; with a '*' the name of a set of pages with a description.</param>
    /// <param name="pageWidth">-1 takes the picture's.</param>
    /// <param name="lazy">Pages are loaded when first drawn.</param>
    public SpriteAtlas(string name, int pageWidth, int pageHeight, bool lazy)
    {
        (this.name, this.pageWidth, this.pageHeight, this.lazy) = (name, pageWidth, pageHeight, lazy);
        if (lazy && (pageWidth < 0 || pageHeight < 0)) AppLog.LogError("The pages of an atlas that loads later need a size: " + name);
        if (!name.Contains(PageNumber)) OpenPage();
        else if (lazy) LoadDescription(name.Replace(PageNumber, ""));
        else OpenPageSet();
        if (Resolution == AtlasResolution.Normal && pages.Count > 0 && pages[0] is { } first && ScreenRenderer.IsDouble(first))
            Resolution = AtlasResolution.DoublePage;
    }

    /// <summary>One page, cut into a grid.</summary>
    public SpriteAtlas(string name, int pageWidth, int pageHeight, int cellWidth, int cellHeight, bool lazy)
        : this(name, pageWidth, pageHeight, lazy) => AddGrid(cellWidth, cellHeight);

    public SpriteAtlas(Texture page, int cellWidth, int cellHeight) => AddPageWithGrid(page, cellWidth, cellHeight);

    public SpriteAtlas(Texture page, ReadOnlySpan<Rect> rects, bool inPixels)
    {
        Append(page, "");
        EnsurePageSize(page);
        foreach (Rect rect in rects)
            sprites.Add(inPixels
                ? SpriteFrame.FromPixels(rect, pageWidth, pageHeight, null, 0)
                : SpriteFrame.FromParts(rect, pageWidth, pageHeight, null, 0));
    }

    /// <summary>A shipped page with the sprites that lie on it.</summary>
    public static SpriteAtlas Open(SpritePage page, bool lazy)
    {
        var atlas = new SpriteAtlas(page.Name, page.Width, page.Height, lazy);
        foreach (SpritePlace place in page.Sprites) atlas.AddSprite(place);
        return atlas;
    }

    /// <summary>A shipped page of equal cells.</summary>
    public static SpriteAtlas Open(GridPage page, bool lazy)
    {
        var atlas = new SpriteAtlas(page.Name, page.Width, page.Height, lazy);
        atlas.AddGrid(page.CellWidth, page.CellHeight, page.Cells);
        return atlas;
    }

    /// <summary>One more page; its size counts for the sprites that follow. Cells of 0 cut no grid.</summary>
    public void AddPage(string name, int pageWidth, int pageHeight, int cellWidth, int cellHeight)
    {
        AppLog.RecordCheckpoint(6018);
        (this.pageWidth, this.pageHeight) = (pageWidth, pageHeight);
        Texture? page = null;
        if (!lazy)
        {
            AppLog.RecordCheckpoint(6029);
            page = ScreenRenderer.LoadTexture(name, archive);
            if (page == null)
            {
                ReportMissing(name);
                return;
            }
            EnsurePageSize(page);
        }
        else if (pageWidth < 0 || pageHeight < 0) AppLog.LogError("A page that is loaded later needs a size: " + name);
        Append(page, name);
        if (cellWidth < 0) cellWidth = this.pageWidth;
        if (cellHeight < 0) cellHeight = this.pageHeight;
        AddGrid(cellWidth, cellHeight);
        AppLog.RecordCheckpoint(6061);
    }

    /// <summary>A sprite of another atlas, with the page that it lies on.</summary>
    public void AddFrame(Texture page, SpriteFrame frame)
    {
        Append(page, "");
        sprites.Add(frame with { Page = LastPage });
    }

    public void AddPageWithGrid(Texture? page, int cellWidth, int cellHeight, string[]? names = null)
    {
        Append(page, "");
        // Each has a size of its own.
        if (page != null) pageWidth = pageHeight = -1;
        AddGrid(cellWidth, cellHeight, names);
    }

    /// <summary>Cells of 0 cut no grid.</summary>
    public void AddPageTexture(Texture page, int cellWidth, int cellHeight) => AddPageWithGrid(page, cellWidth, cellHeight);

    /// <summary>On the last page; the scale multiplies place and size. Returns the sprite's index.</summary>
    public int AddSprite(float x, float y, float width, float height, string? name, float scale = 1)
    {
        int page = LastPage;
        EnsurePageSize(PageAt(page));
        sprites.Add(SpriteFrame.FromPixels(new(x * scale, y * scale, width * scale, height * scale), pageWidth, pageHeight, name, page));
        return sprites.Count - 1;
    }

    public int AddSprite(in SpritePlace place) => AddSprite(place.X, place.Y, place.Width, place.Height, place.Name, place.Scale);

    /// <summary>As many cells as fit on the page, row by row.</summary>
    /// <param name="page">-1 is the last one.</param>
    public void AddGrid(int cellWidth, int cellHeight, string[]? names = null, int page = -1)
    {
        if (page < 0) page = LastPage;
        if (cellWidth <= 0 || cellHeight <= 0 || !EnsurePageSize(PageAt(page))) return;
        AddCells(pageWidth / cellWidth, pageHeight / cellHeight, (float)cellWidth / pageWidth, (float)cellHeight / pageHeight, names, page);
    }

    /// <summary>The whole last page in equal cells.</summary>
    public void AddGridFractional(int columns, int rows, string[]? names = null)
    {
        if (EnsurePageSize(PageAt(0))) AddCells(columns, rows, 1f / columns, 1f / rows, names, LastPage);
    }

    /// <summary>Returns the index of the first sprite.</summary>
    /// <param name="page">-1 is the last one.</param>
    /// <param name="insetX">Taken off each cell on both sides.</param>
    public int AddGridPixels(float x, float y, float cellWidth, float cellHeight, int columns, int rows, int page = -1, float insetX = 0, float insetY = 0)
    {
        int first = sprites.Count;
        if (page < 0) page = LastPage;
        if (!EnsurePageSize(PageAt(page))) return first;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                var cell = new Rect(x + column * cellWidth + insetX, y + row * cellHeight + insetY, cellWidth - 2 * insetX, cellHeight - 2 * insetY);
                sprites.Add(SpriteFrame.FromPixels(cell, pageWidth, pageHeight, null, page));
            }
        return first;
    }

    /// <summary>A frame that can be stretched: corners of a quarter of each side, and what lies between.</summary>
    public void AddNineSlice(int x, int y, int width, int height, string prefix)
    {
        ReadOnlySpan<(int At, int Size)> columns = Slices(x, width), rows = Slices(y, height);
        for (int i = 0; i < nineSlices.Length; i++)
        {
            (int At, int Size) column = columns[i % 3], row = rows[i / 3];
            AddSprite(column.At, row.At, column.Size, row.Size, prefix + nineSlices[i]);
        }

        static (int, int)[] Slices(int from, int size) =>
            [(from, size / 4), (from + size / 4, size / 2), (from + size / 4 + size / 2, size / 4)];
    }

    public void SetSpriteNames(string[] names)
    {
        for (int i = 0; i < Math.Min(names.Length, sprites.Count); i++) sprites[i].Name = names[i];
        numbers = null;
    }

    /// <summary>Keeps the first sprites.</summary>
    public void TruncateSprites(int count)
    {
        if (count <= sprites.Count) sprites.RemoveRange(count, sprites.Count - count);
        else DevConsole.LogPlain($"An atlas has {sprites.Count} sprites, not {count}");
        numbers = null;
    }

    public void Clear()
    {
        sprites.Clear();
        pages.Clear();
        pageNames.Clear();
        numbers = null;
    }

    private int LastPage => Math.Max(0, pages.Count - 1);

    private Texture? PageAt(int index) => index < pages.Count ? pages[index] : null;

    private void Append(Texture? page, string name)
    {
        pages.Add(page);
        pageNames.Add(name);
    }

    private void OpenPage()
    {
        Texture? page = lazy ? null : ScreenRenderer.LoadTexture(name, archive);
        if (page != null || lazy) Append(page, name);
        else AppLog.LogError("An atlas lacks its page " + name);
    }

    private void OpenPageSet()
    {
        for (int number = 0; ; number++)
        {
            string pageName = name.Replace(PageNumber, $"{number}");
            if (!ScreenRenderer.HasTexture(pageName, archive) || ScreenRenderer.LoadTexture(pageName, archive) is not { } page) break;
            Append(page, pageName);
        }
        if (pages.Count == 0)
        {
            AppLog.LogError("An atlas has no pages: " + name);
            return;
        }
        string description = name.Replace(PageNumber, "");
        if (ScreenRenderer.IsDouble(pages[0]!))
        {
            description = AssetNames.DoublePrefix + description;
            Resolution = AtlasResolution.Double;
        }
        LoadDescription(description);
    }

    /// <summary>Takes the size of a page where none is set; false when neither is there.</summary>
    private bool EnsurePageSize(Texture? page)
    {
        if (pageWidth >= 0 && pageHeight >= 0) return true;
        if (page == null) return false;
        int density = ScreenRenderer.IsDouble(page) ? 2 : 1;
        (pageWidth, pageHeight) = (page.Width / density, page.Height / density);
        return true;
    }

    private void AddCells(int columns, int rows, float width, float height, string[]? names, int page)
    {
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                string? cellName = names?.ElementAtOrDefault(row * columns + column);
                sprites.Add(SpriteFrame.FromParts(new(column * width, row * height, width, height), pageWidth, pageHeight, cellName, page));
            }
    }

    private static void ReportMissing(string name)
    {
        string known = ScreenRenderer.DefaultArchive is { } index ? string.Join(", ", index.Archive.AssetNames) : "the shipped files";
        AppController.Instance?.ReportError(6040, $"An atlas lacks its page {name} among {known}");
    }
}
