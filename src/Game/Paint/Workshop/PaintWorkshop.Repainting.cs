using System.Collections.Concurrent;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Paint;

// Painting the model's textures anew after a change, zone by zone.
public sealed partial class PaintWorkshop
{
    /// <summary>So long nobody needs to be told that something is going on.</summary>
    private const double Patience = 0.3;

    private readonly Dictionary<Texture, PaintSheet> sheets = [];
    private readonly Dictionary<Material, (Color Color, float Polish)> backups = [];

    /// <summary>To be painted; null when nothing is, and empty with <see cref="allWanted"/> for everything.</summary>
    private HashSet<Texture>? wanted;
    private bool allWanted, cancelled;

    /// <summary>
    /// While one zone is edited: its textures as they are below it, so that each edit costs only that zone and those
    /// above it. With them goes where something is painted.
    /// </summary>
    private readonly Dictionary<Texture, (uint[] Pixels, (int, int, int, int) Area)> below = [];
    private ColorZone? editedZone;

    /// <summary>To come on their textures, the lowest first. Together they take a fraction of the time that they take one by one.</summary>
    private readonly List<PixelCanvas> laid = [];

    /// <summary>Zones that are marking their pixels.</summary>
    private Task? masks;

    /// <summary>The zones are gone, and their paint is still there.</summary>
    private bool released;

    public bool IsPainting { get; private set; }

    private void RepaintZone(ColorZone zone)
    {
        List<Texture> textures = [];
        zone.CollectTextures(textures);
        RepaintTextures(textures, zone);
    }

    /// <param name="textures">Null for all.</param>
    /// <param name="edited">The only zone that has changed, if it is one.</param>
    public void RepaintTextures(IReadOnlyCollection<Texture>? textures, ColorZone? edited = null)
    {
        if (edited == null || edited != editedZone) below.Clear();
        editedZone = edited;
        wanted ??= [];
        if (textures == null) allWanted = true;
        else wanted.UnionWith(textures);
        // What runs starts over with both lists.
        if (!IsPainting) StartTask(RebuildTexturesTask());
    }

    public void CancelPainting() => cancelled = true;

    /// <summary>Over all that was laid on before.</summary>
    internal void Lay(PixelCanvas painter) => laid.Add(painter);

    /// <summary>Before its look changes; the next painting brings it back first.</summary>
    internal void BackupMaterial(Material material) => backups.TryAdd(material, (material.Color, material.GetFloat(PolishProperty)));

    private IEnumerable<Wait> RebuildTexturesTask()
    {
        (IsPainting, cancelled) = (true, false);
        var pace = new PaintingPace(Patience);
        try
        {
            while (wanted != null && !cancelled)
            {
                foreach (Wait wait in FetchPictures()) yield return wait;
                foreach (Wait wait in PaintWanted(pace)) yield return wait;
            }
        }
        finally
        {
            pace.End();
            (IsPainting, wanted, allWanted) = (false, null, false);
        }
        if (cancelled)
        {
            SelectSlot(0);
            Scene.PaintScreen?.RedrawWorkshop();
        }
        // Elsewhere the zones only served to paint the textures.
        else if (Scene.Activity != SceneActivity.Paint && Scene.StartActivity != SceneActivity.Paint && !zones.Exists(LacksPicture))
        {
            zones.Clear();
            released = true;
        }
    }

    /// <summary>Mostly they are there at once. Else their zones follow, and the others needn't wait.</summary>
    private IEnumerable<Wait> FetchPictures()
    {
        foreach (ColorZone zone in zones) ImageStore.Instance?.RequestBundle(zone.GetDecalName());
        FetchMissingPictures();
        if (!isFetching) yield break;
        double patience = Host.Clock.RealTime + Patience;
        // In the next frame the player may change what is being marked.
        masks?.Wait();
        yield return Wait.Until(() => !isFetching || Host.Clock.RealTime > patience);
    }

    /// <summary>Paints all zones on the wanted textures and shows them, unless others are wanted meanwhile.</summary>
    private IEnumerable<Wait> PaintWanted(PaintingPace pace)
    {
        (HashSet<Texture> textures, bool all) = (wanted!, allWanted);
        (wanted, allWanted) = (null, false);
        bool many = FinishMasks();
        if (all) textures.UnionWith(AllTextures());
        RestoreMaterials(textures);
        pace.Begin(many);
        int painted = 0;
        HashSet<Texture> bare = TakeFromBelow(textures);
        foreach (ColorZone zone in zones.OrderBy(static zone => zone.Kind).ToArray())
        {
            if (pace.IsFrameFull)
                foreach (Wait wait in pace.Rest(zone.Name, painted * 100f / zones.Count)) yield return wait;
            if (wanted != null || cancelled) break;
            painted++;
            if (zone == editedZone)
            {
                FinishLaying();
                foreach (Texture texture in bare) below[texture] = (texture.Pixels.ToArray(), SheetOf(texture).Painted);
                bare = textures;
            }
            if (!LacksPicture(zone)) Paint(zone, bare);
            if (!many) FinishLaying();
        }
        if (wanted != null)
        {
            // They may have changed since.
            laid.Clear();
            wanted.UnionWith(textures);
            yield break;
        }
        FinishLaying();
        Parallel.ForEach(textures.Select(SheetOf).ToArray(), static sheet => sheet.Show());
    }

    /// <summary>
    /// At an opening there are many: on several cores they take no longer than one, and the game goes on meanwhile. A single
    /// one waits until it is painted.
    /// </summary>
    public void BeginMasks()
    {
        ColorZone[] bare = [.. zones.Where(static zone => !zone.Built && !LacksPicture(zone))];
        masks = null;
        if (bare.Length < 2)
        {
            foreach (ColorZone zone in bare) zone.CollectTextures([]);
            return;
        }
        AtOnce(zones, static zone => zone.Survey());
        // Also of those whose pictures are still to come: while others read the materials, none may get a texture.
        foreach (ColorZone zone in zones) zone.CollectTextures([]);
        PaintSheet[] unused = [.. AllTextures().Select(SheetOf).Where(static sheet => !sheet.IsPainted)];
        masks = Task.Run(() => Parallel.Invoke(() => Array.ForEach(unused, static sheet => sheet.TakeMemory()), () => AtOnce(bare, BuildMasks)));
    }

    private static void BuildMasks(ColorZone zone)
    {
        try
        {
            zone.BuildMasks();
        }
        catch (Exception)
        {
            // It isn't built, and will tell when it is to be painted.
        }
    }

    /// <summary>False when there weren't many to wait for.</summary>
    private bool FinishMasks()
    {
        bool many = masks != null;
        masks?.Wait();
        // Others may have come since.
        BeginMasks();
        masks?.Wait();
        many |= masks != null;
        masks = null;
        return many;
    }

    /// <summary>Each core takes one after the other, decals first: they take longest.</summary>
    private static void AtOnce(IEnumerable<ColorZone> zones, Action<ColorZone> work) =>
        Parallel.ForEach(Partitioner.Create(zones.OrderByDescending(static zone => zone.Kind), EnumerablePartitionerOptions.NoBuffering), work);

    private void FinishLaying()
    {
        PixelCanvas.Apply(laid);
        foreach (PixelCanvas painter in laid) SheetOf(painter.Target).Note(painter.Area);
        laid.Clear();
    }

    /// <summary>One that can't be painted doesn't keep the others off.</summary>
    private static void Paint(ColorZone zone, HashSet<Texture> textures)
    {
        try
        {
            zone.PaintTextures(textures);
        }
        catch (Exception e)
        {
            UiManager.Report(841, e, zone.Name);
        }
    }

    /// <summary>Returns the textures that must be painted from the ground up.</summary>
    private HashSet<Texture> TakeFromBelow(HashSet<Texture> textures)
    {
        var bare = new HashSet<Texture>();
        foreach (Texture texture in textures)
        {
            if (below.TryGetValue(texture, out (uint[] Pixels, (int, int, int, int) Area) known))
            {
                known.Pixels.CopyTo(texture.Pixels);
                SheetOf(texture).Painted = known.Area;
            }
            else bare.Add(texture);
        }
        return bare;
    }

    private void RestoreMaterials(HashSet<Texture> textures)
    {
        foreach ((Material material, (Color color, float polish)) in backups)
        {
            material.Color = color;
            material.SetFloat(PolishProperty, polish);
        }
        backups.Clear();
        PaintSheet[] bare = [.. textures.Select(SheetOf)];
        Scene.Looks.ClearPaintTextures(bare.Where(static sheet => sheet.IsPainted).Select(static sheet => sheet.Texture), apply: false);
        foreach (PaintSheet sheet in bare) sheet.Clear();
    }

    private IEnumerable<Texture> AllTextures() => Enum.GetValues<PaintLayer>().SelectMany(one => Scene.Looks.GetTextureSet((int)one)!.Values);

    private PaintSheet SheetOf(Texture texture)
    {
        if (!sheets.TryGetValue(texture, out PaintSheet? sheet)) sheets.Add(texture, sheet = new PaintSheet(texture, FindWearers(texture)));
        return sheet;
    }

    /// <summary>Hidden ones too.</summary>
    private List<(Mesh, int)> FindWearers(Texture texture)
    {
        var wearers = new List<(Mesh, int)>();
        foreach (MeshRenderer renderer in Scene.Renderers)
        {
            if (renderer.Mesh is not { } mesh) continue;
            Material[] materials = MaterialsOf(renderer);
            for (int i = 0; i < Math.Min(materials.Length, mesh.SubMeshCount); i++)
                if (materials[i].MainTexture?.Name == texture.Name) wearers.Add((mesh, i));
        }
        return wearers;
    }
}
