using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// What painters draw with. GUI units from the upper left, cut to the clip rectangle.
public sealed partial class UiManager
{
    /// <summary>Off lets lists and texts reach beyond their rectangles.</summary>
    public bool SoftwareClip { get; set; } = true;

    /// <summary>Off leaves out lines, triangles and letters, as the next two leave out texts and prepared texts.</summary>
    public bool DrawPrimitives { get; set; } = true;
    public bool DrawTexts { get; set; } = true;
    public bool DrawMeshes { get; set; } = true;

    /// <summary>Off leaves out filled and textured rectangles.</summary>
    public bool DrawQuads { get; set; } = true;
    public bool TextShadows { get; set; } = true;

    /// <summary>Part outlines and the floor grid of the 3D view.</summary>
    public bool DrawEdges { get; set; } = true;

    /// <summary>The developer console is drawing: it shows whatever is switched off.</summary>
    public bool ConsoleDrawing { get; set; }

    /// <summary>Of letters and textured quads.</summary>
    public Material GuiMaterial => throw new NotImplementedException();

    /// <param name="snap">Cuts the edges off to whole units.</param>
    public void FillRectXYWH(float x, float y, float width, float height, Color color, bool snap = true) => throw new NotImplementedException();
    public void FillRect(in Rect rect, Color color) => throw new NotImplementedException();
    public void FillRectPacked(in Rect rect, uint color) => throw new NotImplementedException();

    /// <summary>Black, as dark as the alpha says.</summary>
    public void ShadeRect(in Rect rect, float alpha) => throw new NotImplementedException();

    public void DrawRectEdges(float x1, float y1, float x2, float y2, float lineWidth, Color color) => throw new NotImplementedException();
    public void DrawOutline(in Rect rect, float lineWidth, Color color) => throw new NotImplementedException();
    public void DrawOutlineXYWH(float x, float y, float width, float height, float lineWidth, Color color) => throw new NotImplementedException();
    public void DrawBevelEdges(in Rect rect, BevelEdges edges) => throw new NotImplementedException();
    public void DrawBevelBox(in Rect rect, float lineWidth, float alpha) => throw new NotImplementedException();

    public void FillTriangle(Vector2 a, Vector2 b, Vector2 c, Color color) => throw new NotImplementedException();
    public void DrawGrid(in Rect rect, float spacing, Color color) => throw new NotImplementedException();

    /// <summary>In physical pixels, as <see cref="DrawArc"/>. The texture coordinates go around from the upper left, clockwise.</summary>
    public void DrawTexturedQuad(Material? material, Texture? texture, in Rect rect, Vector2 uv0, Vector2 uv1, Vector2 uv2, Vector2 uv3, Color color) =>
        throw new NotImplementedException();

    /// <summary>A part of a ring. Degrees: 0 is up, clockwise.</summary>
    public void DrawArc(int segmentsPerTurn, Texture? texture, float x, float y, float innerRadius, float outerRadius, float start, float end, Color color) =>
        throw new NotImplementedException();

    /// <summary>A themed button; brighter under the pointer.</summary>
    public void DrawHoverButton(in Rect rect, TextBlock? caption, float alpha) => throw new NotImplementedException();
    public Rect FillAndDrawText(string text, ControlFlags flags, in Rect rect, Color textColor, Color fillColor) => throw new NotImplementedException();
    public void DrawRichTextRuns(in Rect rect, RichTextRun[] runs, Color color, float scroll) => throw new NotImplementedException();

    public Material GetTextureMaterial(Texture? texture) => throw new NotImplementedException();

    /// <summary>One pixel of that colour.</summary>
    public Texture GetSolidTexture(Color color) => throw new NotImplementedException();
}

[Flags]
public enum BevelEdges
{
    Top = 1,
    Bottom = 2,
    Left = 4,
    Right = 8,
}
