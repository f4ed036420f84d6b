using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>A font of pictures: one page with all letters, and a description of where each lies. What it lacks takes no room.</summary>
public sealed partial class BitmapFont
{
    private const string Ellipsis = "...";
    private const string TabSample = "0000";

    private readonly Dictionary<char, Glyph> glyphs = [];

    /// <summary>How much nearer the second letter of a pair moves, or farther.</summary>
    private readonly Dictionary<uint, int> kerning = [];

    /// <summary>Loaded when something is first written.</summary>
    private readonly Lazy<Texture?>? page;

    /// <summary>The font's pixels to one GUI unit.</summary>
    private readonly float density = 1;

    /// <param name="name">Of the description and of the page beside it. A dense display takes their twins of double density.</param>
    public BitmapFont(string name)
    {
        Name = name;
        string file = $"{AssetNames.FontFolder}/{name}", twin = AssetNames.DoublePrefix + file;
        string? description = ScreenRenderer.UiScale > 1 ? ScreenRenderer.LoadTextAsset(twin) : null;
        if (description != null) (file, density) = (twin, ScreenRenderer.UiScale);
        else description = ScreenRenderer.LoadTextAsset(file);

        if (description != null) Read(description);
        if (glyphs.Count == 0)
        {
            DevConsole.Log(description == null ? $"The font {name} is missing" : $"The font {name} has no letters");
            return;
        }
        ArchiveIndex? archive = ScreenRenderer.DefaultArchive;
        page = new(() => ScreenRenderer.LoadTextureFrom(archive, file));
        TabWidth = (int)MathF.Ceiling(MeasureText(TabSample).X);
        SpaceWidth = (int)MathF.Ceiling(SeparatorWidth("n", "n"));
    }

    public string Name { get; }

    /// <summary>In the font's own pixels.</summary>
    public int LineHeight { get; private set; } = 1;

    /// <summary>GUI units.</summary>
    public int TabWidth { get; }

    /// <summary>Between two words, in GUI units.</summary>
    public int SpaceWidth { get; }

    /// <summary>The line height in GUI units.</summary>
    public int GetScaledSize() => Math.Max(1, (int)(LineHeight / density));

    public Vector2 MeasureText(ReadOnlySpan<char> text)
    {
        float widest = 0, width = 0;
        int lines = 1;
        char previous = '\0';
        foreach (char letter in text)
        {
            if (letter == '\n')
            {
                widest = MathF.Max(widest, width);
                width = 0;
                lines++;
                previous = '\0';
            }
            else if (letter == '\t') width += TabAdvance;
            else if (FindGlyph(letter) is { } glyph)
            {
                width += KerningAmount(previous, letter) + glyph.Advance;
                previous = letter;
            }
        }
        return new Vector2(MathF.Max(widest, width), lines * LineHeight) / density;
    }

    /// <summary>What the blank between two texts adds, kerning included.</summary>
    public float SeparatorWidth(string a, string b)
    {
        ReadOnlySpan<char> around = [a.Length > 0 ? a[^1] : '\0', ' ', b.Length > 0 ? b[0] : '\0'];
        return MeasureText(around).X - MeasureText(around[..1]).X - MeasureText(around[2..]).X;
    }

    /// <summary>The text, or as much of its beginning as is narrower than the width; three letters are always left.</summary>
    /// <param name="width">0 cuts nothing.</param>
    public string FitToWidth(string text, float width, bool ellipsis = true)
    {
        if (width == 0 || MeasureText(text).X < width) return text;
        if (ellipsis) width -= MeasureText(Ellipsis).X;
        int length = text.Length;
        while (IsTooWide(length / 2)) length /= 2;
        while (IsTooWide(length)) length--;

        int least = Math.Min(3, text.Length);
        if (!ellipsis) return text[..Math.Max(length, least)];
        ReadOnlySpan<char> kept = text.AsSpan(0, length).TrimEnd(". ");
        return kept.IsEmpty ? text[..least] : $"{kept}{Ellipsis}";

        bool IsTooWide(int length) => length > 0 && MeasureText(text.AsSpan(0, length)).X >= width;
    }

    /// <summary><see cref="TabWidth"/> in the font's own pixels.</summary>
    internal int TabAdvance => (int)(TabWidth * density);

    internal Glyph? FindGlyph(char letter) => glyphs.GetValueOrDefault(letter);

    internal int KerningAmount(char previous, char letter) => kerning.GetValueOrDefault(PairOf(previous, letter));

    private static uint PairOf(char first, char second) => (uint)first << 16 | second;

    /// <summary>The description in the text format of AngelCode's BMFont.</summary>
    private void Read(string description)
    {
        const string common = "common ", letter = "char ", pair = "kerning ";
        Vector2 pageSize = Vector2.One;
        Span<int> values = stackalloc int[8];
        foreach (ReadOnlySpan<char> line in description.AsSpan().EnumerateLines())
        {
            if (line.StartsWith(common, StringComparison.Ordinal)) ReadCommon(line[common.Length..], ref pageSize);
            else if (line.StartsWith(letter, StringComparison.Ordinal)) AddGlyph(ReadValues(line, values), pageSize);
            else if (line.StartsWith(pair, StringComparison.Ordinal))
            {
                ReadValues(line, values);
                kerning[PairOf((char)values[0], (char)values[1])] = values[2];
            }
        }
    }

    private void ReadCommon(ReadOnlySpan<char> line, ref Vector2 pageSize)
    {
        foreach (Range part in line.Split(' '))
        {
            ReadOnlySpan<char> word = line[part];
            int equals = word.IndexOf('=');
            if (equals < 0) continue;
            ReadOnlySpan<char> value = word[(equals + 1)..];
            switch (word[..equals])
            {
                case "lineHeight": LineHeight = Math.Max(1, Util.ParseInt(value)); break;
                case "scaleW": pageSize.X = Util.ParseFloat(value); break;
                case "scaleH": pageSize.Y = Util.ParseFloat(value); break;
            }
        }
    }

    private void AddGlyph(ReadOnlySpan<int> values, Vector2 pageSize)
    {
        // Texts are walked by UTF-16 units, so nothing beyond them is ever asked for.
        if (values[0] > char.MaxValue) return;
        var place = new Rect(values[1], values[2], values[3], values[4]);
        var uv = new Rect(place.X / pageSize.X, 1 - place.Bottom / pageSize.Y, place.Width / pageSize.X, place.Height / pageSize.Y);
        glyphs[(char)values[0]] = new Glyph(uv, values[3], values[4], values[5], values[6], values[7]);
    }

    /// <summary>What counts is the place of a value, not its name.</summary>
    private static ReadOnlySpan<int> ReadValues(ReadOnlySpan<char> line, Span<int> values)
    {
        values.Clear();
        for (int i = 0; i < values.Length; i++)
        {
            int equals = line.IndexOf('=');
            if (equals < 0) break;
            line = line[(equals + 1)..].TrimStart(' ');
            int end = line.IndexOf(' ');
            values[i] = Util.ParseInt(end < 0 ? line : line[..end]);
        }
        return values;
    }
}
