using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;

namespace Lockwork.Game.Model;

// How a node looks: its own materials, or a set that lets one see through it or gives it a plain colour for painting.
public partial class ModelNode
{
    /// <summary>One material for each of the renderer's, made when first asked for.</summary>
    private readonly Dictionary<MaterialMode, Material[]> materialSets = [];

    public MaterialMode MaterialMode { get; private set; } = MaterialMode.Own;

    /// <summary>The colour by which one tells the node from others while painting; none until the scene gives it one.</summary>
    public Color PaintPreviewColor { get; set; } = Color.Clear;

    /// <summary>What the node showed before it first borrowed another's mesh.</summary>
    private Mesh? OwnMesh { get; set; }

    /// <summary>The node whose mesh and looks this one shows in place of its own.</summary>
    public ModelNode? MeshSource { get; private set; }

    public bool IsBorrowingMesh => MeshSource != null;

    private Vector2 ScrollOffset { get; set; }

    /// <summary>Widths and heights of the texture a second.</summary>
    public Vector2 ScrollSpeed { get; private set; }

    private bool IsHighlighted => HasStateFlag(NodeFlags.Highlighted);

    /// <summary>A node with a borrowed mesh has the looks of the one that it shows. Null, and a logged line, when a shader is missing.</summary>
    public Material[]? GetMaterialSet(MaterialMode mode) => ShownNode().OwnMaterialSet(mode);

    public void ApplyMaterialSet(MaterialMode mode)
    {
        if (GetMaterialSet(mode) is not { } set) return;
        Renderer.SharedMaterials = set;
        MaterialMode = mode;
        if (IsHighlighted && mode is not (MaterialMode.SeeThrough or MaterialMode.HighlightedSeeThrough))
            SetShaderKeyword(ModelShaders.HighlightKeyword, true);
    }

    /// <param name="instanced">Only on this node; else on everything that shares its materials.</param>
    private void SetShaderKeyword(string keyword, bool on, bool instanced = true)
    {
        foreach (Material material in instanced ? Renderer.Materials : Renderer.SharedMaterials) material.SetKeyword(keyword, on);
    }

    private MaterialMode DefaultMaterialMode() => Scene.HasViewFlag(ViewFlags.PaintPreview) ? MaterialMode.PaintPreview : MaterialMode.Own;

    public void SetSeeThrough(bool on)
    {
        if (HasStateFlag(NodeFlags.AlwaysSolid)) return;
        Object.Layer = on ? ModelLayers.SeeThrough : ModelLayers.Solid;
        MaterialMode wanted = !on ? MaterialMode.Own : IsHighlighted ? MaterialMode.HighlightedSeeThrough : MaterialMode.SeeThrough;
        if (MaterialMode == wanted) return;
        GetMaterialSet(MaterialMode.Own);
        ApplyMaterialSet(on ? wanted : DefaultMaterialMode());
    }

    public void SetPaintPreview(bool on)
    {
        if (HasStateFlag(NodeFlags.AlwaysSolid)) return;
        GetMaterialSet(MaterialMode.Own);
        ApplyMaterialSet(on ? MaterialMode.PaintPreview : MaterialMode.Own);
    }

    /// <summary>Shows another node's mesh with its looks, or the own ones again for null.</summary>
    public void BorrowMesh(ModelNode? source)
    {
        OwnMesh ??= Renderer.Mesh;
        Material[] own = OwnMaterialSet(MaterialMode.Own)!;
        Renderer.Mesh = source == null ? OwnMesh : source.Renderer.Mesh;
        Renderer.SharedMaterials = source == null ? own : source.Renderer.SharedMaterials;
        if (Object.Get<MeshCollider>() is { } collider) collider.Mesh = Renderer.Mesh;
        MeshSource = source;
        MaterialMode = MaterialMode.Own;
        if (IsHighlighted) SetShaderKeyword(ModelShaders.HighlightKeyword, true);
    }

    /// <summary>Borrows the mesh, or gives it back when it is borrowed from there already.</summary>
    public void ToggleMeshSource(ModelNode source) => BorrowMesh(source == MeshSource ? null : source);

    /// <summary>The texture stays where it is when it stops.</summary>
    public void SetTextureScroll(float x, float y)
    {
        ScrollSpeed = new(x, y);
        SetStateFlag(NodeFlags.TextureScrolls, ScrollSpeed != Vector2.Zero);
    }

    protected override void OnFrame()
    {
        if (!HasStateFlag(NodeFlags.TextureScrolls)) return;
        ScrollOffset += ScrollSpeed * Util.ClockDelta();
        foreach (Material material in Renderer.Materials) material.TextureOffset = ScrollOffset;
    }

    private void ShowHighlight(bool on)
    {
        if (!on) SelectionStamp = 0;
        else if (!Scene.Moves.IsPartMoving(Object)) SelectionStamp = Scene.Selection.SelectionCount;
        // Who watches a spinning challenge isn't shown which part is next.
        if (Scene.Activity == SceneActivity.Challenge && ModelScene.SpinningChallenge) return;

        GetMaterialSet(MaterialMode.Own);
        if (on && MaterialMode == MaterialMode.SeeThrough) ApplyMaterialSet(MaterialMode.HighlightedSeeThrough);
        else if (on) SetShaderKeyword(ModelShaders.HighlightKeyword, true);
        else if (MaterialMode == MaterialMode.HighlightedSeeThrough) ApplyMaterialSet(MaterialMode.SeeThrough);
        else ApplyDefaultMaterials();
    }

    private void ApplyDefaultMaterials()
    {
        MaterialMode mode = DefaultMaterialMode();
        // Materials that were this node's own before the first set was made are in that set, and were marked themselves.
        foreach (Material material in GetMaterialSet(mode) ?? [])
            if (material.Name.Contains(MeshRenderer.InstanceMark)) material.SetKeyword(ModelShaders.HighlightKeyword, false);
        ApplyMaterialSet(mode);
    }

    /// <summary>The last node in the chain of borrowed meshes. A chain that closes to a ring ends before it comes round.</summary>
    private ModelNode ShownNode()
    {
        if (MeshSource == null) return this;
        ModelNode node = this;
        var passed = new HashSet<ModelNode> { node };
        while (node.MeshSource is { } next && passed.Add(next)) node = next;
        return node;
    }

    private Material[]? OwnMaterialSet(MaterialMode mode)
    {
        if (materialSets.TryGetValue(mode, out Material[]? set)) return set;
        if (mode == MaterialMode.Own) set = [.. Renderer.SharedMaterials];
        else if (ChooseMaterials(mode) is { } choose) set = [.. OwnMaterialSet(MaterialMode.Own)!.Select(choose)];
        else
        {
            AppLog.LogError($"{Object.Name} has no materials for {mode}");
            return null;
        }
        materialSets.Add(mode, set);
        return set;
    }

    /// <summary>What stands for one of the node's own materials.</summary>
    private Func<Material, Material>? ChooseMaterials(MaterialMode mode)
    {
        switch (mode)
        {
            case MaterialMode.SeeThrough:
                return own => own.Shader.Name == ModelShaders.Marker ? Scene.Looks.MarkerSeeThroughMaterial : Scene.Looks.SeeThroughMaterial;
            case MaterialMode.HighlightedSeeThrough:
                return _ => Scene.Looks.XrayTintMaterial;
            case MaterialMode.PaintPreview when Material.Create(ModelShaders.PaintPreview) is { } preview:
                preview.SetFloat("fill", 0.75f);
                preview.SetColor("sheen", Palette.White25);
                preview.Color = PaintPreviewColor;
                return own => own.Shader.Name == ModelShaders.Marker || IsRedMarker(own) ? own : preview;
            default:
                return null;
        }
    }

    /// <summary>Pure red without a picture: a mark of the model's maker.</summary>
    private static bool IsRedMarker(Material material) =>
        material.Has(Material.MainTextureProperty) && material.MainTexture == null && material.Color is { R: > 0.9f, G: < 0.1f, B: < 0.1f };
}
