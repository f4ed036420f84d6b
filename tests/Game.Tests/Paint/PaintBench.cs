/*
 * Sets up a Workbench for painting and gives the tests short ways to its game, scene and workshop.
 * The constructor loads the pictures, then the model, then any stored zones, and rests, so a test
 * starts with a finished picture. Place and Rest drive the workshop, while TextureOf, HitOf and
 * PlaceOfModel read what came of it. HitOf and PlaceOfModel convert between GUI units, with y from
 * the top, and camera pixels, with y from the bottom.
 */
using System.Numerics;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Scene;

namespace Lockwork.Game.Tests.Paint;

/// <summary>A firearm in the paint workshop, with all pictures at hand and no server.</summary>
internal sealed class PaintBench : IDisposable
{
    public PaintBench(int width = 1280, int height = 720, string store = "", string firearm = ModelNames.ServicePistol)
    {
        // The list comes before the model, as in the game.
        Bench = new Workbench(SceneActivity.Paint, width, height, firearm, prepare: LoadPictures);
        if (store.Length > 0)
        {
            // The zones have to be there before their textures can be loaded again. An empty store
            // leaves the firearm unpainted.
            Shop.LoadJobs(store);
            Shop.ReloadZoneTextures();
        }
        Rest();
    }

    public Workbench Bench { get; }
    public TestGame Game => Bench.Game;
    public ModelScene Scene => Bench.Scene;
    public PaintWorkshop Shop => Scene.Workshop!;

    /// <summary>Until all is painted and nothing moves.</summary>
    public void Rest()
    {
        // Painting first, then a little time for whatever still moves. Without this a test could
        // read a half-painted texture.
        Game.WaitUntil(() => !Shop.IsPainting);
        Game.Wait(0.6f);
    }

    /// <summary>The last texture of a layer that the part wears.</summary>
    public Texture TextureOf(string part, PaintLayer layer) =>
        PaintWorkshop.MaterialsOf(Shop.FindRenderer(part)!).Select(material => material.GetTexture(SceneLooks.PaintProperty((int)layer))).OfType<Texture>().Last();

    /// <summary>Chooses a decal, and lays its rectangle there.</summary>
    public void Place(string decal, Rect place, PaintLayer layer = PaintLayer.Paint, DecalPlacement placement = default)
    {
        Game.Click(ElementId.ProjectedDecalsTab);
        Game.Click(ElementId.NewZone);
        Shop.SetPaintLayer(layer);
        Shop.SetProjectionDecal(DecalCatalogue.FindDecal(PaintNames.Decals, decal)!);
        // Rectangle and placement come last, so they stand whatever the steps before have set. The
        // decal is only laid out here, not applied.
        Shop.Editor.Place = place;
        Shop.Editor.Placement = placement;
        Game.Step(2);
    }

    /// <summary>What a click in the middle of the part would meet.</summary>
    public RayHit HitOf(string part)
    {
        Vector2 place = Bench.PlaceOf(part) * ScreenRenderer.UiScale;
        // The mask lets the ray meet the solid layer only. If another part lies in front, that one
        // is the hit; if there is none, the test fails here.
        Assert.True(Host.Physics.Cast(Host.Scene.MainCamera!.RayThrough(new(place.X, ScreenRenderer.EvenHeight - place.Y)), out RayHit hit, 1 << ModelLayers.Solid));
        return hit;
    }

    /// <summary>The rectangle around the firearm, in GUI units.</summary>
    public Rect PlaceOfModel()
    {
        // Least starts at the top and most at the bottom of the range, so the first corner
        // replaces both. At least one active renderer is needed.
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (MeshRenderer renderer in Scene.Renderers)
            for (int i = 0; i < 8 && renderer.ActiveInScene; i++)
            {
                // The three bits of i choose the signs, each giving -1 or 1, so 0 to 7 are the
                // eight corners. For i = 5 it is (1, -1, 1).
                Vector3 corner = renderer.Bounds.Centre + renderer.Bounds.Extents * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
                Vector3 pixel = Host.Scene.MainCamera!.WorldToScreen(corner);
                var place = new Vector2(pixel.X, ScreenRenderer.EvenHeight - pixel.Y) / ScreenRenderer.UiScale;
                (least, most) = (Vector2.Min(least, place), Vector2.Max(most, place));
            }
        return new(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }

    public void Dispose() => Bench.Dispose();

    /// <summary>
    /// Static, because the Workbench calls it while it is being built, before the Bench property is
    /// set.
    /// </summary>
    public static void LoadPictures()
    {
        string folder = AppContext.BaseDirectory + "resources/server/archives/";
        ImageStore store = ImageStore.Instance!;
        Assert.True(store.SetManifestBundle(Load(ArchiveNames.Image)));
        // The store knows a group as list/group, while its file is named list_group.
        foreach (string list in (string[])[PaintNames.Decals, PaintNames.Patterns])
            foreach (string group in DecalCatalogue.GetGroups(list)) store.AddBundle($"{list}/{group}", Load($"{list}_{group}"));

        AssetArchive Load(string name) => AssetArchive.Load(File.ReadAllBytes(folder + name + ArchiveNames.Extension)).Result!;
    }
}
