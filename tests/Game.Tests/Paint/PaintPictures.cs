/*
 * Paints test firearms and takes pictures of them from eight camera positions for someone to judge
 * by eye. One test stacks ten zones of different kinds on a pistol, the other gives the parts of a
 * firearm two contrasting colours in turn. Both let the bench come to rest and then hand it to
 * LookAround, which clears the controls and moves the camera. The asserts merely prove that the
 * scene was built, and the tests are explicit, so an ordinary run passes them over.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Paint;

/// <summary>Painted firearms from all sides, for a person to look at.</summary>
public sealed class PaintPictures
{
    /// <summary>
    /// Yaw is added to the camera's starting yaw, Pitch replaces its pitch, and Distance multiplies
    /// its starting distance, so 0.45 comes to less than half as far away.
    /// </summary>
    private static readonly (string Name, float Yaw, float Pitch, float Distance)[] views =
    [
        ("left", 0, 10, 1), ("right", 180, 10, 1), ("front", 60, 20, 0.9f), ("back", -60, 25, 0.9f), ("above", 0, 75, 1), ("below", 20, -35, 1), ("near", 10, 10, 0.45f), ("far", 0, 15, 2.5f),
    ];

    [Theory(Explicit = true)]
    [InlineData(1280, 720)]
    [InlineData(2560, 1440)]
    public void Ten_zones_on_a_pistol(int width, int height)
    {
        using var bench = new PaintBench(width, height);
        PaintWorkshop shop = bench.Shop;
        Colour("barrel", new(0.95f, 0.7f, 0.25f), PaintLayer.Stain);
        Colour("frame", new(0.25f, 0.3f, 0.22f), PaintLayer.Paint);
        Colour("grip_left", new(0.55f, 0.1f, 0.08f), PaintLayer.Stain);
        Colour("grip_right", new(0.55f, 0.1f, 0.08f), PaintLayer.Stain);
        Colour("magazine", new(0.8f, 0.8f, 0.75f, 0.5f), PaintLayer.Paint);
        shop.BeginNewZone(ZoneKind.Pattern);
        shop.SetMeshDecal(DecalCatalogue.FindDecal(PaintNames.Patterns, "camouflage/desert")!);
        Assert.True(shop.PaintDecalAt(bench.HitOf("slide")));
        Decal("stripes/racing_stripe", new(0.9f, 0.9f, 0.9f), PaintLayer.Paint, new(0, 0, 1, 0.16f), 12);
        Decal("animals/wolf", new(1, 0.75f, 0.25f), PaintLayer.Engraving, new(0.38f, 0.08f, 0.14f, 0.25f), 0);
        Decal("stars/compass_rose", new(0.75f, 0.1f, 0.08f), PaintLayer.Paint, new(0.62f, 0.1f, 0.2f, 0.36f), 0);
        Decal("stripes/hazard_band", new(0.95f, 0.75f, 0.1f), PaintLayer.Paint, new(0.05f, 0.05f, 0.14f, 0.5f), 70);
        // Five colours, one pattern and four decals. A decal whose projection wasn't applied would
        // be missing from the sum.
        Assert.Equal(10, shop.ZoneCount);
        bench.Rest();
        LookAround(bench, $"paint_ten_{height}");

        void Colour(string part, Color color, PaintLayer layer)
        {
            shop.BeginNewZone(ZoneKind.Colour);
            shop.SetPaintLayer(layer);
            shop.SetColor(color, 0);
            shop.AddColour(shop.FindRenderer(part)!);
        }

        void Decal(string name, Color color, PaintLayer layer, Rect part, float degrees)
        {
            // The given part is a fraction of the model's rectangle on the screen, so a decal
            // falls on the same spot in both window sizes. With a model 800 wide, an X of 0.38
            // starts 304 pixels from its left edge.
            Rect whole = bench.PlaceOfModel();
            bench.Place(name, new(whole.X + part.X * whole.Width, whole.Y + part.Y * whole.Height, part.Width * whole.Width, part.Height * whole.Height), layer, new(0, degrees));
            shop.SetColor(color, 2);
            bench.Game.Click(ElementId.ApplyProjection);
            bench.Rest();
        }
    }

    /// <summary>Plain paint beside its opposite: any line along a seam would show.</summary>
    [Theory(Explicit = true)]
    [InlineData("service_pistol")]
    [InlineData("pocket_pistol")]
    [InlineData("revolver")]
    [InlineData("submachine_gun")]
    [InlineData("assault_rifle")]
    [InlineData("bolt_rifle")]
    [InlineData("pump_shotgun")]
    [InlineData("machine_gun")]
    public void Seams_of_plain_paint(string firearm)
    {
        using var bench = new PaintBench(firearm: firearm);
        PaintWorkshop shop = bench.Shop;
        int count = 0;
        // The largest parts come first, so when the design is full before the parts run out, the
        // small ones stay bare.
        foreach (MeshRenderer renderer in bench.Scene.Renderers.Where(renderer => renderer.ActiveInScene && renderer.Object.Name[0] != '_').OrderByDescending(renderer => renderer.Bounds.Size.Length()).ToArray())
        {
            shop.BeginNewZone(ZoneKind.Colour);
            shop.SetColor(count++ % 2 == 0 ? new Color(0.95f, 0.95f, 0.95f) : new Color(0.7f, 0, 0.6f), 0);
            shop.AddColour(renderer);
            if (shop.IsFull) break;
        }
        bench.Rest();
        LookAround(bench, $"paint_seams_{firearm}");
    }

    private static void LookAround(PaintBench bench, string name)
    {
        bench.Game.Gui.ClearAllControls();
        OrbitCamera camera = ViewerCamera.Instance!.Orbit;
        (Vector3 target, float yaw, float distance) = (camera.Target, camera.Yaw, camera.Distance);
        // Target, yaw and distance were read once before the loop, so a view is measured from the
        // start and not from the view before it.
        foreach ((string view, float turned, float pitch, float times) in views)
        {
            camera.MoveTo(target, distance * times, 0, new Vector2(yaw + turned, pitch));
            bench.Game.Wait(0.2f);
            bench.Game.TakePicture($"{name}_{view}");
        }
    }
}
