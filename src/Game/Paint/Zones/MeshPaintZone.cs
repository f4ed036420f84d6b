/*
 * Covers a whole part with a repeated picture. The base class marks the triangles, and
 * CreatePainter supplies canvases that carry picture, scale, turn and colour. Changing picture,
 * scale or turn therefore drops the marks, and the next painting builds them anew. Other forms of
 * the part get a scale of their own, so that the pattern keeps its size on them.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>A pattern over a whole part: camouflage, walnut, a weave.</summary>
public sealed class MeshPaintZone(PaintWorkshop workshop, string name, Color color, PaintLayer layer, MeshRenderer? renderer, DecalTexture? pattern, float scale, bool turned)
    : RendererPaintLayer(workshop, name, color, layer, renderer)
{
    public override ZoneKind Kind => ZoneKind.Pattern;

    public DecalTexture? Pattern { get; set { field = value; Reset(); } } = pattern;

    /// <summary>How often it fits on the texture, side by side.</summary>
    public float Scale { get; set { field = value; Reset(); } } = scale;

    /// <summary>By a quarter.</summary>
    public bool Turned { get; set { field = value; Reset(); } } = turned;

    public override DecalTexture? Picture => Pattern;

    public override bool IsEmpty => Pattern == null;

    /// <summary>Centimetres of the part that a texture spans from side to side; 0 for one without a surface.</summary>
    private static float MeasureSpread(MeshRenderer? part)
    {
        if (part?.Mesh is not { Uv.Length: > 0 } mesh) return 0;
        float onPart = 0, onTexture = 0;
        for (int submesh = 0; submesh < mesh.SubMeshCount; submesh++)
        {
            ReadOnlySpan<int> corners = mesh.TrianglesOf(submesh);
            for (int i = 0; i + 2 < corners.Length; i += 3)
            {
                (int a, int b, int c) = (corners[i], corners[i + 1], corners[i + 2]);
                // The cross product's length is twice the triangle's area. The texture area below
                // is doubled as well, so the factor cancels in the ratio.
                onPart += Vector3.Cross(mesh.Vertices[b] - mesh.Vertices[a], mesh.Vertices[c] - mesh.Vertices[a]).Length();
                (Vector2 one, Vector2 other) = (mesh.Uv[b] - mesh.Uv[a], mesh.Uv[c] - mesh.Uv[a]);
                onTexture += MathF.Abs(one.X * other.Y - one.Y * other.X);
            }
        }
        // The root turns a ratio of areas into one of lengths: 400 square centimetres on a quarter
        // of the texture give sqrt(1600) = 40.
        return onTexture > 0 ? MathF.Sqrt(onPart / onTexture) : 0;
    }

    protected override string TypeText => PaintKeys.MeshType;

    /// <summary>
    /// If the part's texture spans 40 cm and the form's 60, scale 4 becomes 4 * 60 / 40 = 6, and a
    /// repeat is 10 cm wide on both.
    /// </summary>
    protected override PixelCanvas CreatePainter(Texture texture, MeshRenderer form) =>
        new DecalCanvas(Pattern, texture, form == Renderer ? Scale : Scale * MeasureSpread(form) / MeasureSpread(Renderer), Turned, Color);

    protected override void SaveJson(JsonObject json)
    {
        base.SaveJson(json);
        // Needs a pattern, so a zone whose IsEmpty is true must not be saved.
        json[PaintKeys.Decal] = Pattern!.FullName;
        json[PaintKeys.Scale] = Scale.ToString(CultureInfo.InvariantCulture);
        if (Turned) json[PaintKeys.Flag] = PaintWorkshop.Marker;
    }

    protected override bool LoadJson(JsonObject json)
    {
        if (!base.LoadJson(json)) return false;
        Pattern = DecalCatalogue.FindDecal(PaintNames.Patterns, Text(json, PaintKeys.Decal));
        if (Pattern == null) return Refuse(PaintKeys.Decal);
        // The range test is negated so that NaN, which fails every comparison, is refused too.
        if (!Util.TryParseFloat(Text(json, PaintKeys.Scale), out float read) || !(read is > 0 and <= PaintWorkshop.LargestScale)) return Refuse(PaintKeys.Scale);
        Scale = read;
        Turned = Text(json, PaintKeys.Flag) == PaintWorkshop.Marker;
        return true;
    }
}
