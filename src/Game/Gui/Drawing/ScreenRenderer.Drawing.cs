using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// Drawing at once, in GUI units. A null material is the GUI's own, a null texture is white.
public sealed partial class ScreenRenderer
{
    /// <summary>Side of the square that all rectangles are drawn with.</summary>
    private const float QuadSize = 100;

    // Where each piece of a rounded rectangle lies on the texture of its corners: a quarter each, lines and a point between.
    private static readonly (RectPieces Piece, Rect Uv)[] roundedPieces =
    [
        (RectPieces.TopLeft, new(0, 0.5f, 0.5f, 0.5f)),
        (RectPieces.TopRight, new(0.5f, 0.5f, 0.5f, 0.5f)),
        (RectPieces.BottomRight, new(0.5f, 0, 0.5f, 0.5f)),
        (RectPieces.BottomLeft, new(0, 0, 0.5f, 0.5f)),
        (RectPieces.Top, new(0.5f, 0.5f, 0, 0.5f)),
        (RectPieces.Bottom, new(0.5f, 0, 0, 0.5f)),
        (RectPieces.Left, new(0, 0.5f, 0.5f, 0)),
        (RectPieces.Right, new(0.5f, 0.5f, 0.5f, 0)),
        (RectPieces.Centre, new(0.5f, 0.5f, 0, 0)),
    ];

    private static Material DefaultMaterial { get; set; } = null!;
    public static Material StarfieldMaterial { get; private set; } = null!;

    /// <summary>Draws with the colours of the vertices.</summary>
    public static Material GradientMaterial { get; private set; } = null!;
    public static Material BarMaterial { get; private set; } = null!;

    /// <summary>Draws in greys.</summary>
    public static Material CardMaterial { get; private set; } = null!;
    public static Material CountdownMaterial { get; private set; } = null!;

    /// <summary>A square of 100 x 100 units below and to the right of the origin: all rectangles are this one.</summary>
    private static QuadMeshDrawer CornerQuad { get; set; } = null!;

    /// <summary>The same about the origin.</summary>
    public static QuadMeshDrawer CentredQuad { get; private set; } = null!;

    /// <summary>Turns textured rectangles about their upper left corner. Whoever sets it puts the identity back.</summary>
    public static Quaternion DrawRotation { get; set; }

    private static bool DrawsRects => UiManager.Running is not { DrawQuads: false, ConsoleDrawing: false };

    /// <summary>A part of the texture over the rectangle, cut to the clip rectangle.</summary>
    public static void DrawQuad(in Rect rect, in Rect uv, Material? material, Texture? texture, Color color) =>
        DrawPart(rect, uv, material ?? DefaultMaterial, texture, color, DrawRotation);

    public static void DrawTexture(in Rect rect, Material? material, Texture? texture, Color color)
    {
        if (Util.HasClipRect()) DrawQuad(rect, new(0, 0, 1, 1), material, texture, color);
        else if (DrawsRects) DrawRect(rect, material ?? DefaultMaterial, texture, color, DrawRotation);
    }

    /// <summary>Never clipped; see <see cref="UiManager.FillRect"/>.</summary>
    public static void FillRect(in Rect rect, Material? material, Color color)
    {
        if (DrawsRects) DrawRect(rect, material ?? DefaultMaterial, null, color, Quaternion.Identity);
    }

    /// <param name="corner">A quarter of a circle in each of its quarters.</param>
    public static void DrawRoundedRect(in Rect rect, Texture corner, Color color, float radius, RectPieces pieces = RectPieces.All)
    {
        foreach ((RectPieces piece, Rect uv) in roundedPieces)
        {
            if ((pieces & piece) == 0) continue;
            Rect place = PlaceOf(piece, rect, radius, pieces);
            if (place.Width > 0 && place.Height > 0) DrawPart(place, uv, DefaultMaterial, corner, color, Quaternion.Identity);
        }
    }

    /// <summary>The texture as a square about each point.</summary>
    public static void DrawPoints(ReadOnlySpan<Vector2> points, float size, Material? material, Texture? texture, Color color)
    {
        foreach (Vector2 point in points)
            DrawTexture(new(point.X - size / 2, point.Y - size / 2, size, size), material, texture, color);
    }

    /// <summary>What is drawn next uses the material as it is now.</summary>
    public static void SetPass(Material? material)
    {
        if (material != null) Host.Draw.Use(material);
    }

    /// <param name="count">For the statistics.</param>
    internal static void DrawMesh(Mesh mesh, in Matrix4x4 place, Material material, Texture? texture, Color color, int count)
    {
        // A picture that went with its archive would be a white box.
        if (texture != null && !texture.Exists()) return;
        // Many draw with the same material: its own texture must still be there for those who give none.
        Texture? own = material.MainTexture;
        material.MainTexture = texture;
        material.Color = color;
        SetPass(material);
        Host.Draw.Mesh(mesh, place);
        material.MainTexture = own;
        CountDraw(count);
    }

    private static void MakeMaterials()
    {
        const string textured = "gui/textured", grey = "gui/grey";
        DefaultMaterial = Make("interface", textured);
        StarfieldMaterial = Make("starfield", textured);
        GradientMaterial = Make("gradient", textured);
        BarMaterial = Make("bar", textured);
        CardMaterial = Make("card", grey);
        CountdownMaterial = Make("countdown", textured);

        static Material Make(string name, string shader) => new(Shader.Find(shader)!) { Name = name };
    }

    private static void MakeQuads()
    {
        DrawRotation = Quaternion.Identity;
        CornerQuad = Make("corner quad", 0);
        CentredQuad = Make("centred quad", -QuadSize / 2);

        static QuadMeshDrawer Make(string name, float corner)
        {
            BeginBatch(null);
            AddQuad(corner, corner, QuadSize, QuadSize, 0, 0, 1, 1);
            return BuildMesh(name);
        }
    }

    internal static void PutDrawingBack()
    {
        DrawRotation = Quaternion.Identity;
        Util.TakeClipFlag();
        Util.EndPixelSpace();
    }

    private static void DrawPart(Rect rect, Rect uv, Material material, Texture? texture, Color color, Quaternion rotation)
    {
        if (!DrawsRects || !Util.ClipRectAndUv(ref rect, ref uv)) return;
        material.TextureOffset = uv.Position;
        material.TextureScale = uv.Size;
        DrawRect(rect, material, texture, color, rotation);
        material.TextureOffset = Vector2.Zero;
        material.TextureScale = Vector2.One;
    }

    private static void DrawRect(in Rect rect, Material material, Texture? texture, Color color, Quaternion rotation)
    {
        var place = Matrix4x4.CreateScale(rect.Width / QuadSize, rect.Height / QuadSize, 1);
        if (!rotation.IsIdentity) place *= Matrix4x4.CreateFromQuaternion(rotation);
        place.Translation = GuiToWorld(rect.X, rect.Y);
        DrawMesh(CornerQuad.Mesh!, place, material, texture, color, CornerQuad.VertexCount);
    }

    /// <summary>Edges reach as far as there are no corners beside them.</summary>
    private static Rect PlaceOf(RectPieces piece, in Rect rect, float radius, RectPieces pieces)
    {
        float right = rect.Right - radius, bottom = rect.Bottom - radius;
        return piece switch
        {
            RectPieces.TopLeft => new(rect.X, rect.Y, radius, radius),
            RectPieces.TopRight => new(right, rect.Y, radius, radius),
            RectPieces.BottomRight => new(right, bottom, radius, radius),
            RectPieces.BottomLeft => new(rect.X, bottom, radius, radius),
            RectPieces.Top => Across(rect, rect.Y, RectPieces.TopLeft, RectPieces.TopRight),
            RectPieces.Bottom => Across(rect, bottom, RectPieces.BottomLeft, RectPieces.BottomRight),
            RectPieces.Left => Down(rect, rect.X, RectPieces.TopLeft, RectPieces.BottomLeft),
            RectPieces.Right => Down(rect, right, RectPieces.TopRight, RectPieces.BottomRight),
            _ => new(rect.X + radius, rect.Y + radius, rect.Width - 2 * radius, rect.Height - 2 * radius),
        };

        Rect Across(in Rect rect, float y, RectPieces first, RectPieces last) =>
            new(rect.X + Room(first), y, rect.Width - Room(first) - Room(last), radius);

        Rect Down(in Rect rect, float x, RectPieces first, RectPieces last) =>
            new(x, rect.Y + Room(first), radius, rect.Height - Room(first) - Room(last));

        float Room(RectPieces corner) => (pieces & corner) != 0 ? radius : 0;
    }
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
