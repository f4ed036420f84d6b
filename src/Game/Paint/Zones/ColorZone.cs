using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;

namespace Lockwork.Game.Paint;

/// <summary>One thing that a player has painted on the model: a coloured part, a pattern or a decal.</summary>
public abstract partial class ColorZone(PaintWorkshop workshop, string name, Color color, PaintLayer layer)
{
    private Color color = color;

    public string Name { get; set; } = name;

    public PaintLayer Layer { get; private set; } = layer;

    public abstract ZoneKind Kind { get; }

    /// <summary>A new colour only needs its marks laid on again.</summary>
    public Color Color
    {
        get => color;
        set
        {
            color = value;
            foreach (PixelCanvas painter in Painters.Values) painter.Color = value;
        }
    }

    /// <summary>Its place among the workshop's three colours.</summary>
    public int PaletteIndex => (int)Kind - 1;

    /// <summary>One for each texture that it paints on.</summary>
    public Dictionary<Texture, PixelCanvas> Painters { get; } = [];

    protected PaintWorkshop Workshop { get; } = workshop;

    /// <summary>The painters hold what they are to paint.</summary>
    public bool Built { get; protected set; }

    /// <summary>Those that have a texture to paint on.</summary>
    protected List<Material> Materials { get; } = [];

    /// <param name="exact">Whether there is paint at the very place; else the part decides.</param>
    public abstract bool HitTest(in RayHit hit, bool exact);

    /// <summary>Looks for what it lies on. Zones do that side by side.</summary>
    public virtual void Survey() { }

    /// <summary>Marks its pixels. Once their textures are collected, zones do that side by side too.</summary>
    public abstract void BuildMasks();

    /// <summary>Takes the camera to it.</summary>
    public abstract void FocusCamera();

    /// <summary>Whether rubbing it out at this place leaves nothing of it.</summary>
    public virtual bool ContainsHit(in RayHit hit) => true;

    /// <summary>What its paint shows, if it isn't plain.</summary>
    public virtual DecalTexture? Picture => null;

    /// <summary>The archive that it needs first, or null.</summary>
    public string? GetDecalName() => Picture?.ArchivePath;

    /// <summary>There is nothing to keep.</summary>
    public virtual bool IsEmpty => false;

    /// <summary>The next painting marks everything anew.</summary>
    public virtual void Reset()
    {
        Built = false;
        Painters.Clear();
    }

    /// <summary>Lays its marks on these of its textures.</summary>
    public virtual void PaintTextures(HashSet<Texture> textures)
    {
        if (!Built) BuildMasks();
        foreach ((Texture texture, PixelCanvas painter) in Painters)
            if (textures.Contains(texture)) Workshop.Lay(painter);
    }

    /// <summary>Adds those that it paints on, each once.</summary>
    public virtual void CollectTextures(List<Texture> textures)
    {
        foreach (Material material in Materials)
            if (LayerTexture(material) is { } texture && !textures.Contains(texture)) textures.Add(texture);
    }

    /// <summary>Moves its paint to another layer, as it is.</summary>
    public void SetLayer(PaintLayer layer)
    {
        if (layer == Layer) return;
        (PaintLayer before, Layer) = (Layer, layer);
        foreach (Material material in Materials) Workshop.Scene.Looks.MakeDetailTexture(material, (int)layer);
        var moved = new Dictionary<Texture, PixelCanvas>();
        foreach ((Texture texture, PixelCanvas painter) in Painters)
        {
            if (Workshop.Scene.Looks.MapTextureBetweenSets(texture, (int)before, (int)layer) is not { } counterpart) return;
            moved.Add(counterpart, painter);
        }
        Painters.Clear();
        foreach ((Texture texture, PixelCanvas painter) in moved)
        {
            painter.Target = texture;
            Painters.Add(texture, painter);
        }
    }

    protected Texture? LayerTexture(Material material) => material.GetTexture(SceneLooks.PaintProperty((int)Layer));

    /// <summary>Gives the material a texture for this layer, when it can be painted.</summary>
    protected bool AcceptMaterial(Material material)
    {
        if (Materials.Contains(material)) return true;
        if (!PaintWorkshop.IsPaintableMaterial(material) || !Workshop.Scene.Looks.MakeDetailTexture(material, (int)Layer)) return false;
        Materials.Add(material);
        return true;
    }
}
