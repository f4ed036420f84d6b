/*
 * Draws texts from glyph quads that a layout holds in the font's own pixels; divided by density
 * they become GUI units. DrawText lays out and draws at once, while CreateTextBlock and
 * LayoutTextBlock turn the quads into a mesh that the caller keeps and hands to
 * DrawTextBlockInRect. The layout is static and shared by all fonts, so DrawLetters or MakeBlock
 * has to use a result before the next text is laid out.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// Texts that stay are laid out once, as a mesh. All others, and those that the clip rectangle cuts, are drawn letter by letter.
public sealed partial class BitmapFont
{
    /// <summary>Between two columns of a text: what follows it stands at the right edge.</summary>
    public const string ColumnMarker = "{::}";

    private const int ShadowOffset = 1, DeepShadowOffset = 3;

    private static readonly TextLayout layout = new();

    /// <summary>Returns the x at which the text ends.</summary>
    public int DrawText(in Rect rect, ReadOnlySpan<char> text, Color color, ControlFlags flags)
    {
        int column = text.IndexOf(ColumnMarker, StringComparison.Ordinal);
        // A marker at the very start doesn't split the text; CanLayOut draws the same line with
        // its test for 0 or less.
        if (column > 0)
        {
            DrawText(rect, text[..column], color, flags);
            // Only the horizontal alignment is replaced; the vertical one and the shadow stay as
            // the caller asked.
            DrawText(rect, text[(column + ColumnMarker.Length)..], color, flags & ~ControlFlags.HorizontalMask | ControlFlags.Right);
            return (int)rect.Width;
        }
        if (!DrawsTexts || !DrawsLetters) return 0;
        layout.Lay(this, text, flags);
        Vector2 place = Align(rect, new Vector2(layout.Width, layout.Height) / density, flags);
        // The shadow goes first so that the text covers it, and takes the text's alpha so that
        // both fade together.
        if (HasShadow(flags)) DrawLetters(place + new Vector2(ShadowOffset), Color.Black with { A = color.A });
        DrawLetters(place, color);
        return (int)(place.X + layout.Width / density);
    }

    /// <summary>True when the player let the pointer go on the text.</summary>
    public bool DrawLink(in Rect rect, string text, Color color, Color hoverColor, ControlFlags flags)
    {
        Vector2 size = MeasureText(text), place = Align(rect, size, flags);
        var box = new Rect(place.X, place.Y, size.X, size.Y);
        bool hovered = Util.PointerInRectHalfOpen(box);
        if (hovered) color = hoverColor;
        // The box is already aligned and just as large as the text, so the alignment flags are
        // dropped.
        DrawText(box, text, color, flags & ~ControlFlags.AlignMask);
        UiManager.Instance.FillRectXYWH(box.X, box.Bottom - 1, box.Width, 1, color);
        return hovered && UiManager.Instance.Input.PointerUpThisFrame;
    }

    /// <summary>Lines break at line feeds only. Null for an empty text, and for one of two columns, which isn't laid out.</summary>
    public TextBlock? CreateTextBlock(string text, ControlFlags flags)
    {
        if (!CanLayOut(text)) return null;
        layout.Lay(this, text, flags);
        return MakeBlock(text, flags);
    }

    /// <summary>Wraps words; a height below 0 has no limit.</summary>
    /// <inheritdoc cref="CreateTextBlock"/>
    public TextBlock? LayoutTextBlock(string text, ControlFlags flags, int wrapWidth, int maxHeight = -1)
    {
        if (!CanLayOut(text)) return null;
        // The layout counts in font pixels: at density 2 a wrap width of 100 becomes 200, and a
        // height of -1 becomes -2, which still means no limit.
        int width = (int)(wrapWidth * density), height = (int)(maxHeight * density);
        layout.LayWrapped(this, text, flags, width, height);
        TextBlock block = MakeBlock(text, flags);
        (block.LineWidth, block.MaxHeight) = (width, height);
        return block;
    }

    private void DrawTextBlock(float x, float y, TextBlock? block, Color color)
    {
        if (block == null) return;
        // A finished mesh is drawn whole. Where the clip rectangle would cut it, the text is laid
        // out again and DrawLetter trims each letter.
        if (!Util.OutsideClip(x, y, block.Width, block.Height))
        {
            block.Mesh?.DrawAtTinted(x, y, color);
            return;
        }
        if (!DrawsTexts || !DrawsLetters) return;
        // A negative LineWidth stands for a text that wasn't wrapped. Otherwise both limits are in
        // font pixels already, as LayoutTextBlock stored them, and must not be multiplied by
        // density again.
        if (block.LineWidth < 0) layout.Lay(this, block.Text, block.Flags);
        else layout.LayWrapped(this, block.Text, block.Flags, block.LineWidth, block.MaxHeight);
        DrawLetters(new(x, y), color);
    }

    public void DrawTextBlockInRect(in Rect rect, TextBlock? block, Color color, ControlFlags flags)
    {
        if (block == null || !DrawsTexts) return;
        // Callers may double it, but stronger letters would be ragged.
        color = color with { A = MathF.Min(color.A, 1) };
        Vector2 place = Align(rect, new(block.Width, block.Height), flags);
        bool underlined = (flags & ControlFlags.Underline) != 0;
        if (HasShadow(flags))
        {
            // DeepShadow only changes the distance, from 1 to 3; whether there is a shadow at all
            // is up to HasShadow.
            Vector2 shifted = place + new Vector2((flags & ControlFlags.DeepShadow) != 0 ? DeepShadowOffset : ShadowOffset);
            Draw(shifted, Color.Black with { A = color.A });
        }
        Draw(place, color);

        // Runs once for the shadow and once for the text, so an underline gets its own shadow. The
        // line lies just below the block, not in its last row as in DrawLink.
        void Draw(Vector2 place, Color color)
        {
            DrawTextBlock(place.X, place.Y, block, color);
            if (underlined) UiManager.Instance.FillRectXYWH(place.X, place.Y + block.Height, block.Width, 1, color);
        }
    }

    /// <summary>Lays out again only what changed. A block that was cut is not compared by its text.</summary>
    public void UpdateTextBlock(ref TextBlock? block, string text, ControlFlags flags, int width = 0)
    {
        // Font, text and width are compared, but not the flags: a change of the flags alone keeps
        // the old block.
        if (block?.Font == this && block.Shows(text, width)) return;
        // The block holds the text as cut by FitToWidth, so the width asked for is noted in it for
        // the next comparison.
        block = CreateTextBlock(width > 0 ? FitToWidth(text, width) : text, flags);
        if (block != null) block.WrapWidth = width;
    }

    /// <summary>The upper left corner of a text in its rectangle, on a whole pixel: letters between two pixels blur.</summary>
    private static Vector2 Align(in Rect rect, Vector2 size, ControlFlags flags)
    {
        // In a rectangle at x 10 that is 100 wide, a text of 40 starts at 70 for Right, at 40 for
        // Centre and at 10 otherwise. A text wider than the rectangle sticks out on the left for
        // Right, and on both sides for Centre.
        float x = rect.X + (flags & ControlFlags.HorizontalMask) switch
        {
            ControlFlags.Right => rect.Width - size.X,
            ControlFlags.Centre => (rect.Width - size.X) / 2,
            _ => 0,
        };
        float y = rect.Y + (flags & ControlFlags.VerticalMask) switch
        {
            ControlFlags.Bottom => rect.Height - size.Y,
            ControlFlags.Middle => (rect.Height - size.Y) / 2,
            _ => 0,
        };
        float pixels = ScreenRenderer.UiScale;
        // At a UI scale of 1.5, x = 10.5 is pixel 15.75, which is cut to 15 and gives x = 10.
        return new(MathF.Truncate(x * pixels) / pixels, MathF.Truncate(y * pixels) / pixels);
    }

    /// <summary>
    /// False as long as there is no UiManager; drawing for the console overrides the switch.
    /// </summary>
    private static bool DrawsTexts => UiManager.Instance is { DrawTexts: true } or { ConsoleDrawing: true };
    private static bool DrawsLetters => UiManager.Instance is { DrawPrimitives: true } or { ConsoleDrawing: true };

    private static bool HasShadow(ControlFlags flags) => (flags & ControlFlags.Shadow) != 0 && UiManager.Instance.TextShadows;

    private bool CanLayOut(string text) =>
        text.Length > 0 && text.IndexOf(ColumnMarker, StringComparison.Ordinal) <= 0 && page?.Value.Exists() == true;

    private TextBlock MakeBlock(string text, ControlFlags flags)
    {
        // In pixels already where the font has the display's density.
        ScreenRenderer.CoordinatesPrescaled = density > 1;
        // The page may be taken as present because both callers have asked CanLayOut first.
        ScreenRenderer.BeginTexturedBatch(null, Color.White, page!.Value);
        foreach (ref readonly GlyphQuad quad in layout.Quads)
        {
            Glyph glyph = quad.Glyph;
            ScreenRenderer.AddQuad(quad.X, quad.Y, glyph.Width, glyph.Height, glyph.Uv.X, glyph.Uv.Y, glyph.Uv.Right, glyph.Uv.Bottom);
        }
        QuadMeshDrawer mesh = ScreenRenderer.BuildMesh(text);
        // The switch is static, so left on it would also apply to whatever is batched next.
        ScreenRenderer.CoordinatesPrescaled = false;
        return new TextBlock
        {
            Text = text,
            Flags = flags,
            Font = this,
            Mesh = mesh,
            Width = (int)(layout.Width / density),
            Height = (int)(layout.Height / density),
        };
    }

    /// <summary>Draws the text that was laid out last.</summary>
    private void DrawLetters(Vector2 place, Color color)
    {
        // Unlike MakeBlock, this is reached without CanLayOut, so the page may be missing; then
        // nothing is drawn.
        if (page?.Value is not { } texture || !texture.Exists()) return;
        Material material = UiManager.Instance.GuiMaterial;
        material.MainTexture = texture;
        material.Color = color;
        ScreenRenderer.SetPass(material);
        ScreenRenderer.CountExtra();
        Host.Draw.Begin(Shape.Quads);
        foreach (ref readonly GlyphQuad quad in layout.Quads) DrawLetter(quad, place);
        Host.Draw.End();
    }

    private void DrawLetter(in GlyphQuad quad, Vector2 place)
    {
        Glyph glyph = quad.Glyph;
        var rect = new Rect(place.X + quad.X / density, place.Y + quad.Y / density, glyph.Width / density, glyph.Height / density);
        Rect uv = glyph.Uv;
        // Rectangle and texture coordinates are trimmed together, so a cut letter loses a part
        // instead of being squeezed. On false the letter is left out.
        if (!Util.ClipRectAndUv(ref rect, ref uv)) return;
        // GUI y runs down and texture v runs up, so the upper corners take the Bottom of the
        // texture rectangle. The corners go round the letter in order, as a quad needs them.
        Corner(rect.X, rect.Y, uv.X, uv.Bottom);
        Corner(rect.Right, rect.Y, uv.Right, uv.Bottom);
        Corner(rect.Right, rect.Bottom, uv.Right, uv.Y);
        Corner(rect.X, rect.Bottom, uv.X, uv.Y);
        ScreenRenderer.CountDraw(2);

        static void Corner(float x, float y, float u, float v)
        {
            Host.Draw.TexCoord(u, v);
            Host.Draw.Vertex(ScreenRenderer.GuiToWorld(x, y));
        }
    }
}
