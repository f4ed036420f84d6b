using System.Numerics;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Scene;

namespace Lockwork.Game.Tests.Paint;

/// <summary>A firearm in the paint workshop, with all pictures at hand and no server.</summary>
internal sealed class PaintBench : IDisposable
{
    public PaintBench(int width = 1280, int height = 720, string store = "")
    {
        // The list comes before the model, as in the game.
        Bench = new Workbench(SceneActivity.Paint, width, height, prepare: LoadPictures);
        if (store.Length > 0)
        {
            Shop.LoadJobs(store);
            Shop.ShowStored();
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
        Game.WaitUntil(() => !Shop.IsPainting);
        Game.Wait(0.6f);
    }

    /// <summary>The last texture of a layer that the part wears.</summary>
    public Texture TextureOf(string part, PaintLayer layer) =>
        PaintWorkshop.MaterialsOf(Shop.FindRenderer(part)!).Select(material => material.GetTexture(ModelScene.PaintProperty((int)layer))).OfType<Texture>().Last();

    /// <summary>Chooses a decal, and lays its rectangle there.</summary>
    public void Place(string decal, Rect place, PaintLayer layer = PaintLayer.Paint, DecalPlacement placement = default)
    {
        Game.Click(ElementId.ProjectedDecalsTab);
        Game.Click(ElementId.NewZone);
        Shop.SetLayer(layer);
        Shop.SetDecal(DecalCatalogue.Find(PaintNames.Decals, decal)!);
        Shop.Editor.Place = place;
        Shop.Editor.Placement = placement;
        Game.Step(2);
    }

    public void Dispose() => Bench.Dispose();

    private static void LoadPictures()
    {
        string folder = AppContext.BaseDirectory + "resources/server/archives/";
        ImageStore store = ImageStore.Instance!;
        Assert.True(store.SetManifestBundle(Load(ArchiveNames.Image)));
        foreach (string list in (string[])[PaintNames.Decals, PaintNames.Patterns])
            foreach (string group in DecalCatalogue.GetGroups(list)) store.AddBundle($"{list}/{group}", Load($"{list}_{group}"));

        AssetArchive Load(string name) => AssetArchive.Load(File.ReadAllBytes(folder + name + ArchiveNames.Extension)).Result!;
    }
}
