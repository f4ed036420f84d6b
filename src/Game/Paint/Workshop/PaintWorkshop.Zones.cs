using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;

namespace Lockwork.Game.Paint;

// What the player does to the zones. Each change is painted and kept at once.
public sealed partial class PaintWorkshop
{
    /// <summary>The player's own, while a decal with colours of its own takes its place.</summary>
    private Color savedDecalColor = Color.White;

    /// <summary>Colours the part there; false when it is none.</summary>
    public bool PaintColorAt(in RayHit hit)
    {
        if (hit.Object.Get<MeshRenderer>() is not { } renderer) return false;
        if (FindAt(ZoneKind.Colour, hit) is not { } zone)
        {
            AddColour(renderer);
            return true;
        }
        zone.Color = palette[0];
        Finish(zone);
        return true;
    }

    /// <summary>Over all that the part has already.</summary>
    public void AddColour(MeshRenderer renderer)
    {
        var zone = new MaterialColorLayer(this, pendingName, palette[0], layer, renderer);
        Add(zone);
        Finish(zone);
    }

    /// <summary>Covers the part there with the pattern; false when it can't take one.</summary>
    public bool PaintDecalAt(in RayHit hit)
    {
        if (hit.Object.Get<MeshRenderer>() is not { } renderer || Pattern == null) return false;
        if (FindAt(ZoneKind.Pattern, hit) is MeshPaintZone known)
        {
            (known.Color, known.Pattern) = (palette[1], Pattern);
            Finish(known);
            return true;
        }
        return AddPattern(renderer);
    }

    /// <summary>Over all patterns that the part has already; false when it can't take one.</summary>
    public bool AddPattern(MeshRenderer renderer)
    {
        var zone = new MeshPaintZone(this, pendingName, palette[1], layer, renderer, Pattern, patternScale, patternTurned);
        if (zone.HasNoPaintableMaterial) return false;
        Add(zone);
        Finish(zone);
        return true;
    }

    /// <summary>Lays the decal on the model as the rectangle shows it; false when there is nothing below it.</summary>
    public bool AddProjectionZone()
    {
        if (Decal == null || Project(pendingName, palette[2], layer) is not { } zone) return false;
        Add(zone);
        Finish(zone);
        return true;
    }

    /// <summary>Rubs out what the zones of a kind have on the part there; false when that is nothing. The first one that goes leaves a way back.</summary>
    public bool EraseAt(in RayHit hit, ZoneKind kind)
    {
        List<Texture> textures = [];
        bool found = false;
        for (int i = 0; i < zones.Count; i++)
        {
            ColorZone zone = zones[i];
            if (zone.Kind != kind || !zone.HitTest(hit, exact: false)) continue;
            if (!found) undo.Push(BuildJobJson());
            found = true;
            zone.CollectTextures(textures);
            if (!zone.ContainsHit(hit)) continue;
            zones.RemoveAt(i--);
            if (Selected == zone) Selected = null;
        }
        if (!found) return false;
        RepaintTextures(textures);
        StoreJob();
        return true;
    }

    /// <summary>The uppermost zone there: decals lie on patterns, and these on colours.</summary>
    public ColorZone? FindZoneAt(in RayHit hit)
    {
        for (ZoneKind kind = ZoneKind.Decal; kind >= ZoneKind.Colour; kind--)
            for (int i = zones.Count - 1; i >= 0; i--)
                if (zones[i].Kind == kind && zones[i].HitTest(hit, exact: true)) return zones[i];
        return null;
    }

    /// <summary>Another coat on the same part hides all of the zone: paint lies over stain, and patterns over colours.</summary>
    public bool IsCovered(ColorZone? zone) => zone is RendererPaintLayer covered && zones.Exists(other => other is RendererPaintLayer { Layer: PaintLayer.Paint, Color.A: >= 1 } coat
        && coat.Renderer == covered.Renderer && (covered.Layer == PaintLayer.Stain || coat.Kind > covered.Kind));

    public void SetColor(Color color, int paletteIndex)
    {
        palette[paletteIndex] = color;
        if (Selected?.PaletteIndex != paletteIndex) return;
        Selected.Color = color;
        Finish(Selected);
    }

    /// <param name="scale">How often it fits side by side.</param>
    public void SetDecalScale(float scale)
    {
        patternScale = scale;
        ChangePattern(zone => zone.Scale = scale);
    }

    public void SetDecalFlag(bool turned)
    {
        patternTurned = turned;
        ChangePattern(zone => zone.Turned = turned);
    }

    public void SetMeshDecal(DecalTexture pattern)
    {
        Pattern = pattern;
        ChangePattern(zone => zone.Pattern = pattern);
    }

    private void ChangePattern(Action<MeshPaintZone> change)
    {
        if (Selected is not MeshPaintZone zone) return;
        change(zone);
        Finish(zone);
    }

    /// <summary>One with colours of its own comes white, and gives the player's colour back when it goes.</summary>
    public void SetProjectionDecal(DecalTexture decal)
    {
        if (Decal?.Color != null) palette[2] = savedDecalColor;
        Decal = decal;
        if (Selected is DecalProjectionLayer zone) Change(zone, () => zone.SetDecal(decal));
        else if (decal.Color is { } own) (savedDecalColor, palette[2]) = (palette[2], own);
    }

    public void SetPaintLayer(PaintLayer wanted)
    {
        layer = wanted;
        if (Selected is { } zone && zone.Layer != wanted) Change(zone, () => zone.SetLayer(wanted));
    }

    /// <summary>An empty name changes nothing: a zone without one would be lost.</summary>
    public void RenameZone(string name)
    {
        if (string.IsNullOrWhiteSpace(name)) return;
        if (Selected == null) pendingName = name;
        else
        {
            Selected.Name = name;
            StoreJob();
        }
    }

    public void DeleteSelected()
    {
        if (Selected is not { } zone) return;
        Selected = null;
        Change(zone, () => zones.Remove(zone));
    }

    /// <summary>No other zone of its kind lies above the selected one, or below it.</summary>
    public bool IsOutermost(bool above) => Selected is not { } zone || zone == (above ? zones.FindLast(Alike) : zones.Find(Alike));

    private bool Alike(ColorZone zone) => zone.Kind == Selected?.Kind;

    public void MoveSelectedToTop() => MoveSelected(zones.Count - 1);

    public void MoveSelectedToBottom() => MoveSelected(0);

    private void MoveSelected(int place)
    {
        if (Selected is not { } zone) return;
        Change(zone, () =>
        {
            zones.Remove(zone);
            zones.Insert(place, zone);
        });
    }

    /// <summary>Paints anew where the zone was before the change, and where it is now.</summary>
    private void Change(ColorZone zone, Action change)
    {
        List<Texture> textures = [];
        zone.CollectTextures(textures);
        change();
        zone.CollectTextures(textures);
        RepaintTextures(textures);
        StoreJob();
    }

    private void Add(ColorZone zone)
    {
        zones.Add(zone);
        Selected = zone;
    }

    private void Finish(ColorZone zone)
    {
        Selected = zone;
        RepaintZone(zone);
        StoreJob();
    }

    private ColorZone? FindAt(ZoneKind kind, in RayHit hit)
    {
        foreach (ColorZone zone in zones)
            if (zone.Kind == kind && zone.HitTest(hit, exact: false)) return zone;
        return null;
    }
}
