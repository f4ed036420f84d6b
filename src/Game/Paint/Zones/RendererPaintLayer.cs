/*
 * Marks a whole part, and the forms that can replace it, on the textures of their materials.
 * CollectTextures first has the materials given a texture for the zone's layer; BuildMasks then
 * fills one painter for each texture, and the base class lays those on. Subclasses supply the
 * painters through CreatePainter. A design keeps the part by its object name, and reading fails
 * when no renderer is found for it.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;

namespace Lockwork.Game.Paint;

/// <summary>A zone that covers one whole part, in all its forms.</summary>
public abstract class RendererPaintLayer(PaintWorkshop workshop, string name, Color color, PaintLayer layer, MeshRenderer? renderer)
    : ColorZone(workshop, name, color, layer)
{
    /// <summary>Null only until its design is read.</summary>
    public MeshRenderer? Renderer { get; private set; } = renderer;

    /// <summary>Only one of them shows at a time. They are painted alike.</summary>
    private MeshRenderer[] Forms => field ??= Renderer == null ? [] : Workshop.FormsOf(Renderer);

    public virtual bool HasNoPaintableMaterial => Renderer == null || !Array.Exists(PaintWorkshop.MaterialsOf(Renderer), PaintWorkshop.IsPaintableMaterial);

    /// <summary>
    /// The part alone decides, so exact makes no difference here.
    /// </summary>
    public override bool HitTest(in RayHit hit, bool exact) => IsAt(hit);

    public override bool ContainsHit(in RayHit hit) => IsAt(hit);

    public override void FocusCamera()
    {
        if (Renderer != null) Workshop.Scene.Camera.FocusCameraOnRenderer(Renderer);
    }

    public override void CollectTextures(List<Texture> textures)
    {
        // The marks wait until their pictures are there.
        if (!Built)
            foreach (Material material in Forms.SelectMany(PaintWorkshop.MaterialsOf)) AcceptMaterial(material);
        base.CollectTextures(textures);
    }

    public override void BuildMasks()
    {
        Painters.Clear();
        foreach (MeshRenderer form in Forms)
            if (form.Mesh is { } mesh) Mark(form, mesh);
        Built = true;
    }

    private void Mark(MeshRenderer renderer, Mesh mesh)
    {
        Material[] materials = PaintWorkshop.MaterialsOf(renderer);
        ReadOnlySpan<Vector2> uv = mesh.Uv;
        // Materials and submeshes are paired by index, so the shorter list sets the end: three
        // materials on two submeshes use two. A mesh without texture coordinates gets no marks.
        for (int i = 0; i < Math.Min(materials.Length, mesh.SubMeshCount) && uv.Length > 0; i++)
        {
            if (!AcceptMaterial(materials[i]) || LayerTexture(materials[i]) is not { } texture) continue;
            // Submeshes and forms that share a texture add to one painter. Forms lists the part
            // itself first, so on a shared texture its painter, with its scale, is the one kept.
            if (!Painters.TryGetValue(texture, out PixelCanvas? painter)) painter = CreatePainter(texture, renderer);
            ReadOnlySpan<int> triangles = mesh.TrianglesOf(i);
            for (int k = 0; k + 2 < triangles.Length; k += 3) painter.FillTriangleScaled(uv[triangles[k]], uv[triangles[k + 1]], uv[triangles[k + 2]]);
            // A painter that marked nothing is dropped, and a later submesh on the same texture
            // gets a new one.
            if (painter.HasDirtyRect) Painters[texture] = painter;
        }
    }

    protected abstract PixelCanvas CreatePainter(Texture texture, MeshRenderer form);

    protected override void SaveJson(JsonObject json)
    {
        base.SaveJson(json);
        json[PaintKeys.Renderer] = Renderer!.Object.Name;
    }

    /// <summary>
    /// Renderer must be set before Forms is first read, because Forms is kept from then on and an
    /// empty array would stay.
    /// </summary>
    protected override bool LoadJson(JsonObject json) => base.LoadJson(json)
        && ((Renderer = Workshop.FindRenderer(Text(json, PaintKeys.Renderer))) != null || Refuse(PaintKeys.Renderer));

    private bool IsAt(in RayHit hit) => Renderer != null && hit.Object.Get<MeshRenderer>() == Renderer;
}
