using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Game.Widgets;

namespace Lockwork.Game.Gui;

// Drawing at once, in GUI units. A null material is the GUI's own, a null texture is white.
public sealed partial class ScreenRenderer
{
    public static Material DefaultMaterial => throw new NotImplementedException();
    public static Material StarfieldMaterial => throw new NotImplementedException();

    /// <summary>Draws with the colours of the vertices.</summary>
    public static Material GradientMaterial => throw new NotImplementedException();
    public static Material BarMaterial => throw new NotImplementedException();

    /// <summary>Draws in greys.</summary>
    public static Material CardMaterial => throw new NotImplementedException();
    public static Material CountdownMaterial => throw new NotImplementedException();

    /// <summary>A square of 100 x 100 units below and to the right of the origin: all rectangles are this one.</summary>
    public static QuadMeshDrawer CornerQuad => throw new NotImplementedException();

    /// <summary>The same about the origin.</summary>
    public static QuadMeshDrawer CentredQuad => throw new NotImplementedException();

    /// <summary>Turns textured rectangles about their upper left corner. Whoever sets it puts the identity back.</summary>
    public static Quaternion DrawRotation { get; set; } = Quaternion.Identity;

    /// <summary>A part of the texture over the rectangle, cut to the clip rectangle.</summary>
    public static void DrawQuad(in Rect rect, in Rect uv, Material? material, Texture? texture, Color color) =>
        throw new NotImplementedException();

    public static void DrawTexture(in Rect rect, Material? material, Texture? texture, Color color) => throw new NotImplementedException();

    /// <summary>Never clipped; see <see cref="UiManager.FillRect"/>.</summary>
    public static void FillRect(in Rect rect, Material? material, Color color) => throw new NotImplementedException();

    /// <param name="corner">A quarter of a circle in each of its quarters.</param>
    public static void DrawRoundedRect(in Rect rect, Texture corner, Color color, float radius, RectPieces pieces = RectPieces.All) =>
        throw new NotImplementedException();

    /// <summary>The texture as a square about each point.</summary>
    public static void DrawPoints(ReadOnlySpan<Vector2> points, float size, Material? material, Texture? texture, Color color) =>
        throw new NotImplementedException();

    /// <summary>What is drawn next uses the material as it is now.</summary>
    public static void SetPass(Material? material) => throw new NotImplementedException();
}

/// <summary>The pieces of a rounded rectangle.</summary>
[Flags]
public enum RectPieces
{
    TopLeft = 0x002,
    TopRight = 0x004,
    BottomRight = 0x008,
    BottomLeft = 0x010,
    Top = 0x020,
    Bottom = 0x040,
    Left = 0x080,
    Right = 0x100,
    Centre = 0x200,
    Border = 0x1FE,
    All = 0x3FE,
}
