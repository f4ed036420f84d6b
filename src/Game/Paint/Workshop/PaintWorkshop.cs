using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>What is painted on the open model: its zones, the player's colours, and the designs that are kept.</summary>
public sealed partial class PaintWorkshop : Component
{
    public const int MostZones = DesignCheck.MostZones;

    /// <summary>More often a pattern never fits on a texture.</summary>
    public const float LargestScale = 100;

    /// <summary>Stands in designs for yes.</summary>
    internal const string Marker = "1";

    /// <summary>What a material without a picture has in place of an engraving.</summary>
    internal const string PolishProperty = "polish";

    /// <summary>Centimetres by which the point was moved, at least and at most.</summary>
    private const float NearestPivot = 0.01f, FarthestPivot = 3;

    /// <summary>Of all parts, as whoever paints finds them.</summary>
    private readonly Dictionary<MeshRenderer, Matrix4x4> restPlaces = [];

    private readonly Color[] palette = [Color.White, Color.White, Color.White];

    /// <summary>The last one lies on top.</summary>
    private readonly List<ColorZone> zones = [];

    /// <summary>Numbers the names of new ones.</summary>
    private int zoneCounter;

    /// <summary>Of the next new one.</summary>
    private string pendingName = "";

    private float patternScale = 4;
    private bool patternTurned;
    private PaintLayer layer;

    public ModelScene Scene { get; internal set; } = null!;

    public IReadOnlyList<ColorZone> Zones => zones;

    public ColorZone? Selected { get; private set; }

    public DecalTexture? Pattern { get; private set; }

    public DecalTexture? Decal { get; private set; }

    public float PatternScale => (Selected as MeshPaintZone)?.Scale ?? patternScale;

    public bool IsPatternTurned => (Selected as MeshPaintZone)?.Turned ?? patternTurned;

    public PaintLayer Layer => Selected?.Layer ?? layer;

    public string CurrentName => Selected?.Name ?? pendingName;

    public int SelectedIndex => Selected == null ? -1 : zones.IndexOf(Selected);

    /// <summary>By the kind of zone, from 0 on.</summary>
    public Color GetColor(int paletteIndex) => Selected?.PaletteIndex == paletteIndex ? Selected.Color : palette[paletteIndex];

    /// <summary>It shows a picture on which paint can lie.</summary>
    public static bool IsPaintableMaterial(Material material) =>
        material.Has(Material.MainTextureProperty) && material.MainTexture != null && material.Shader.Name.Contains("lit", StringComparison.OrdinalIgnoreCase);

    /// <summary>A part's own materials, whatever it looks like at this moment.</summary>
    public static Material[] MaterialsOf(MeshRenderer renderer) => renderer.Object.Get<ModelNode>()?.GetMaterialSet(MaterialMode.Own) ?? renderer.SharedMaterials;

    /// <summary>
    /// Where a part was when a decal was laid on it, as the design tells. A firearm that was made anew since may turn the part
    /// about another point, a little beside the old one: then that is where it rests now.
    /// </summary>
    internal Matrix4x4 FindPlace(MeshRenderer part, in Matrix4x4 told)
    {
        if (!restPlaces.TryGetValue(part, out Matrix4x4 rest)) return told;
        bool isTurned = Vector3.Distance(Vector3.TransformNormal(Vector3.One, told), Vector3.TransformNormal(Vector3.One, rest)) > 0.001f;
        return !isTurned && Vector3.Distance(told.Translation, rest.Translation) is > NearestPivot and < FarthestPivot ? rest : told;
    }

    /// <summary>The part, and what takes its place in other forms of the firearm: a short barrel, a long magazine, a slide that is cut open.</summary>
    internal MeshRenderer[] FormsOf(MeshRenderer part)
    {
        string name = part.Object.Name;
        string? caption = part.Object.Get<ModelPart>()?.Caption;
        return [part, .. Scene.Renderers.Where(IsForm)];

        bool IsForm(MeshRenderer other) => other.Object.Name.StartsWith(name + '_', StringComparison.Ordinal)
            && (other.Object.Name == name + ModelNames.VariantSuffix || other.Object.Name[(name.Length + 1)..].All(char.IsAsciiDigit)
                || other.Object.Get<ModelPart>() is { Caption.Length: > 0 } form && form.Caption == caption);
    }

    public MeshRenderer? FindRenderer(string? name) => string.IsNullOrEmpty(name) ? null : Scene.FindNodeRenderer(name);

    /// <summary>Takes over the zone's colour and all that it was painted with.</summary>
    public void SelectZone(ColorZone? zone)
    {
        Selected = zone;
        if (zone == null) return;
        palette[zone.PaletteIndex] = zone.Color;
        if (zone is MeshPaintZone pattern) (patternScale, patternTurned, Pattern) = (pattern.Scale, pattern.Turned, pattern.Pattern);
        else if (zone is DecalProjectionLayer { Decal: { } decal } projected)
        {
            Decal = decal;
            Editor.Placement = projected.Placement;
        }
    }

    /// <summary>What is painted next is a zone of its own.</summary>
    public void BeginNewZone(ZoneKind kind)
    {
        Selected = null;
        zoneCounter++;
        string key = kind switch { ZoneKind.Colour => "paint_new_colour", ZoneKind.Pattern => "paint_new_pattern", _ => "paint_new_decal" };
        pendingName = Util.FormatText(UiManager.Instance.Translate(key), zoneCounter.ToString(System.Globalization.CultureInfo.InvariantCulture));
        ChooseFirstPictures();
        if (kind == ZoneKind.Decal) Editor.Placement = default;
        ShowRectEditor(kind == ZoneKind.Decal);
    }

    protected override void OnFrame()
    {
        FetchMissingPictures();
        HearOfFailure();
    }

    /// <summary>Once the list of pictures is there.</summary>
    private void ChooseFirstPictures()
    {
        Decal ??= DecalCatalogue.Get(PaintNames.Decals).FirstOrDefault();
        Pattern ??= DecalCatalogue.Get(PaintNames.Patterns).FirstOrDefault();
    }
}
