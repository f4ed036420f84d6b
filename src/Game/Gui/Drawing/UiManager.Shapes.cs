using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// What painters draw with. GUI units from the upper left, cut to the clip rectangle.
public sealed partial class UiManager
{
    private const string Textured = "gui/textured";
    private const float HeldBrightness = 1.2f, RestingBrightness = 0.9f;

    private readonly Dictionary<uint, Texture> solidTextures = [];

    /// <summary>Off lets lists and texts reach beyond their rectangles.</summary>
    public bool SoftwareClip { get; set; } = true;

    /// <summary>Off leaves out lines, triangles and letters.</summary>
    public bool DrawPrimitives { get; set; } = true;

    /// <summary>Off leaves out all texts.</summary>
    public bool DrawTexts { get; set; } = true;

    /// <summary>Off leaves out what was made into a mesh before: gradients, and texts that stay.</summary>
    public bool DrawMeshes { get; set; } = true;

    /// <summary>Off leaves out filled and textured rectangles.</summary>
    public bool DrawQuads { get; set; } = true;
    public bool TextShadows { get; set; } = true;

    /// <summary>Part outlines and the floor grid of the 3D view.</summary>
    public bool DrawEdges { get; set; } = true;

    /// <summary>The developer console is drawing: it shows whatever is switched off.</summary>
    public bool ConsoleDrawing { get; set; }

    /// <summary>Of letters and textured quads.</summary>
    public Material GuiMaterial => field ??= MakeMaterial("letters");

    private Material PlainMaterial => field ??= MakeMaterial("shapes");
    private Material TextureMaterial => field ??= MakeMaterial("textured shapes");

    private TextBlock? DefaultCaption => field ??= CreateTextBlock("→", ControlFlags.None);

    /// <param name="snap">Cuts the edges off to whole units.</param>
    public void FillRectXYWH(float x, float y, float width, float height, Color color, bool snap = true)
    {
        float right = x + width, bottom = y + height;
        if (Util.ClipSegmentRaw(ref x, ref y, ref right, ref bottom) < 0) return;
        if (snap) (x, y, right, bottom) = (MathF.Truncate(x), MathF.Truncate(y), MathF.Truncate(right), MathF.Truncate(bottom));
        ScreenRenderer.DrawTexture(new(x, y, right - x, bottom - y), null, null, color);
    }

    public void FillRect(in Rect rect, Color color) => FillRectXYWH(rect.X, rect.Y, rect.Width, rect.Height, color);
    public void FillRectPacked(in Rect rect, uint color) => FillRect(rect, Color.FromPacked(color));

    /// <summary>Black, as dark as the alpha says.</summary>
    private void ShadeRect(in Rect rect, float alpha) => FillRect(rect, Color.Black with { A = alpha });

    private void DrawRectEdges(float x1, float y1, float x2, float y2, float lineWidth, Color color)
    {
        float width = x2 - x1, sides = y2 - y1 - 2 * lineWidth;
        FillRectXYWH(x1, y1, width, lineWidth, color);
        FillRectXYWH(x1, y2 - lineWidth, width, lineWidth, color);
        FillRectXYWH(x1, y1 + lineWidth, lineWidth, sides, color);
        FillRectXYWH(x2 - lineWidth, y1 + lineWidth, lineWidth, sides, color);
    }

    public void DrawOutline(in Rect rect, float lineWidth, Color color) =>
        DrawRectEdges(rect.X, rect.Y, rect.Right, rect.Bottom, lineWidth, color);

    public void DrawOutlineXYWH(float x, float y, float width, float height, float lineWidth, Color color) =>
        DrawRectEdges(x, y, x + width, y + height, lineWidth, color);

    /// <summary>Two lines along each edge, a dark and a bright one, as if engraved.</summary>
    public void DrawBevelEdges(in Rect rect, BevelEdges edges)
    {
        (float x, float y, float width, float height) = (rect.X, rect.Y, rect.Width - 1, rect.Height - 1);
        if ((edges & BevelEdges.Left) != 0)
        {
            FillRectXYWH(x, y, 1, height, Palette.Black10);
            FillRectXYWH(x + 1, y + 2, 1, height - 2, Palette.White15);
        }
        if ((edges & BevelEdges.Right) != 0)
        {
            FillRectXYWH(x + width, y, 1, height, Palette.Black10);
            FillRectXYWH(x + width - 1, y + 2, 1, height - 2, Palette.White15);
        }
        if ((edges & BevelEdges.Top) != 0)
        {
            FillRectXYWH(x, y, width, 1, Palette.Black15);
            FillRectXYWH(x + 1, y + 1, width - 1, 1, Palette.White20);
        }
        if ((edges & BevelEdges.Bottom) != 0)
        {
            FillRectXYWH(x + 1, y + height, width - 2, 1, Palette.White20);
            FillRectXYWH(x, y + height - 1, width, 1, Palette.Black15);
        }
    }

    /// <summary>A raised box: bright above and to the left, dark below and to the right.</summary>
    public void DrawBevelBox(in Rect rect, float lineWidth, float alpha)
    {
        Color light = Color.White with { A = alpha }, shade = Color.Black with { A = alpha };
        float sides = rect.Height - 2 * lineWidth;
        FillRectXYWH(rect.X, rect.Y, rect.Width, lineWidth, light);
        FillRectXYWH(rect.X, rect.Bottom - lineWidth, rect.Width, lineWidth, shade);
        FillRectXYWH(rect.X, rect.Y + lineWidth, lineWidth, sides, light);
        FillRectXYWH(rect.Right - lineWidth, rect.Y + lineWidth, lineWidth, sides, shade);
    }

    public void FillTriangle(Vector2 a, Vector2 b, Vector2 c, Color color)
    {
        if (!DrawPrimitives && !ConsoleDrawing) return;
        BeginShape(Shape.Triangles, GetTextureMaterial(null), color);
        AddCorner(a * ScreenRenderer.UiScale);
        AddCorner(b * ScreenRenderer.UiScale);
        AddCorner(c * ScreenRenderer.UiScale);
        EndShape();
    }

    /// <summary>Lines one unit wide, the first ones along the left and the upper edge.</summary>
    public void DrawGrid(in Rect rect, float spacing, Color color)
    {
        float scale = ScreenRenderer.UiScale;
        int step = (int)(spacing * scale);
        if (!DrawPrimitives || step <= 0) return;
        // A line through the middle of its pixels covers them and no others. The last one stays inside.
        float middle = scale / 2;
        float left = rect.X * scale, top = rect.Y * scale, right = rect.Right * scale, bottom = rect.Bottom * scale;
        BeginShape(Shape.Lines, GetTextureMaterial(null), color);
        for (int x = (int)left; x <= right; x += step)
        {
            float at = MathF.Min(x, right - scale) + middle;
            AddCorner(new(at, top));
            AddCorner(new(at, bottom));
        }
        for (int y = (int)top; y <= bottom; y += step)
        {
            float at = MathF.Min(y, bottom - scale) + middle;
            AddCorner(new(left, at));
            AddCorner(new(right, at));
        }
        EndShape();
    }

    /// <summary>In physical pixels, as <see cref="DrawArc"/>. The texture coordinates go around from the upper left, clockwise.</summary>
    public void DrawTexturedQuad(
        Material? material, Texture? texture, in Rect rect, Vector2 uv0, Vector2 uv1, Vector2 uv2, Vector2 uv3, Color color)
    {
        if (texture == null || !DrawPrimitives && !ConsoleDrawing) return;
        material ??= GuiMaterial;
        material.MainTexture = texture;
        material.Color = color;
        BeginShape(Shape.Quads, material, Color.White);
        AddCorner(new(rect.X, rect.Y), uv0);
        AddCorner(new(rect.Right, rect.Y), uv1);
        AddCorner(new(rect.Right, rect.Bottom), uv2);
        AddCorner(new(rect.X, rect.Bottom), uv3);
        EndShape();
    }

    /// <summary>A part of a ring. Degrees: 0 is up, clockwise.</summary>
    public void DrawArc(
        int segmentsPerTurn, Texture? texture, float x, float y, float innerRadius, float outerRadius, float start, float end, Color color)
    {
        if (!DrawPrimitives && !ConsoleDrawing) return;
        var centre = new Vector2(x, y);
        int count = Math.Max(2, (int)MathF.Round((end - start) / 360 * segmentsPerTurn));
        BeginShape(Shape.TriangleStrip, GetTextureMaterial(texture), color);
        for (int i = 0; i < count; i++)
        {
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians((end - start) * i / (count - 1) + start));
            AddRim(innerRadius);
            AddRim(outerRadius);

            // The texture shows a disc whose rim is the outer radius.
            void AddRim(float radius) => AddCorner(
                centre + new Vector2(sin, -cos) * radius, (new Vector2(sin, cos) * (radius / outerRadius) + Vector2.One) / 2);
        }
        EndShape();
    }

    /// <summary>A themed button; brighter under the pointer.</summary>
    public void DrawHoverButton(in Rect rect, TextBlock? caption, float alpha)
    {
        float brightness = !Util.PointerInRectHalfOpen(rect) ? RestingBrightness
            : Input.ButtonStates[0] == PointerButtonState.Held ? HeldBrightness : 1;
        FillRect(rect, Lit(Palette.Green30));
        DrawOutline(rect, 1, Lit(Color.FromPacked(ButtonOutlineColor)));
        DrawTextBlockInRect(rect, caption ?? DefaultCaption, Color.FromPacked(ButtonCaptionColor).WithAlphaScale(alpha),
            ControlFlags.Centred | ControlFlags.Shadow);

        Color Lit(Color color) => new(color.R * brightness, color.G * brightness, color.B * brightness, color.A * alpha * brightness);
    }

    public Rect FillAndDrawText(string text, ControlFlags flags, in Rect rect, Color textColor, Color fillColor)
    {
        FillRect(rect, fillColor);
        DrawText(rect, text, textColor, flags | ControlFlags.Centred);
        return rect;
    }

    public void DrawRichTextRuns(in Rect rect, RichTextRun[] runs, Color color, float scroll)
    {
        foreach (RichTextRun run in runs)
        {
            var place = new Rect(rect.X + run.X, rect.Y + run.Y - scroll, run.Width, run.Height);
            if (run.Hidden || !Util.RectsOverlap(place, rect)) continue;
            run.Block ??= CreateTextBlock(run.Text, run.Flags);
            DrawTextBlockAt(place.X, place.Y, run.Block, run.ColorIn(color), run.Flags);
        }
    }

    /// <summary>Ready to draw shapes at once. Without a texture they are of one colour.</summary>
    private Material GetTextureMaterial(Texture? texture)
    {
        Material material = texture == null ? PlainMaterial : TextureMaterial;
        material.MainTexture = texture;
        ScreenRenderer.SetPass(material);
        return material;
    }

    /// <summary>One pixel of that colour.</summary>
    public Texture GetSolidTexture(Color color)
    {
        uint packed = color.ToPacked();
        if (solidTextures.TryGetValue(packed, out Texture? texture)) return texture;
        texture = new Texture(1, 1) { Name = $"colour {packed:X8}" };
        texture.Pixels[0] = packed;
        texture.Apply();
        solidTextures.Add(packed, texture);
        return texture;
    }

    private static Material MakeMaterial(string name) => new(Shader.Find(Textured)!) { Name = name };

    private static void BeginShape(Shape shape, Material material, Color color)
    {
        Util.BeginPixelSpace();
        ScreenRenderer.SetPass(material);
        Host.Draw.Begin(shape, ScreenRenderer.UiScale);
        Host.Draw.Color(color);
    }

    private static void EndShape()
    {
        Host.Draw.End();
        Util.EndPixelSpace();
    }

    private static void AddCorner(Vector2 place, Vector2 uv = default)
    {
        Host.Draw.TexCoord(uv.X, uv.Y);
        Host.Draw.Vertex(new(place, 0));
    }
}

[Flags]
public enum BevelEdges
{
    Top = 1,
    Bottom = 2,
    Left = 4,
    Right = 8,
}
