/*
 * Drives the paint workshop through clicks, drags and touches and checks both the zones and the
 * picture on screen. Each test builds its own PaintBench, and the local functions turn a part, a
 * slider or an element into a gesture at the right place. Places are in GUI units with y running
 * down, as the rectangle of the decal editor is. Where painting takes longer than a frame,
 * bench.Rest has to come before the next look.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Paint;

/// <summary>Painting as hands do it: what a click or a finger does shows at once, and beside the decal's rectangle the model turns.</summary>
public sealed class HandTests
{
    [Fact]
    public void A_click_colours_the_part_in_the_next_frame()
    {
        using var bench = new PaintBench();
        TestGame game = bench.Game;
        // What the first paint needs is made once for each texture.
        Colour("frame");
        bench.Rest();
        game.Click(ElementId.DeselectZone);
        game.Wait(1);
        Vector2 place = Colour("slide");
        // A single frame with no time passing: the colour has to be there without waiting, so no
        // Rest here.
        game.StepDrawn(0);
        Color seen = game.ColorAt(place.X, place.Y);
        // Light changes how bright the slide is, so only the ratio is tested: red more than twice
        // green and twice blue.
        Assert.True(seen.R > 2 * seen.G && seen.R > 2 * seen.B, $"The slide is {seen}.");
        Assert.Equal(LayerId.Screen, game.Gui.CurrentLayer);

        Vector2 Colour(string part)
        {
            game.Click(ElementId.NewZone);
            bench.Shop.SetColor(new Color(0.9f, 0, 0), 0);
            // Found before the click and handed back, so that the pixel is read at the very place
            // that was clicked.
            Vector2 found = bench.Bench.PlaceOf(part);
            game.Click(found);
            return found;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_rectangle_is_moved_and_beside_it_the_model_turns(bool finger)
    {
        using var bench = new PaintBench();
        var place = new Rect(560, 165, 90, 90);
        bench.Place("emblems/shield", place);
        OrbitCamera camera = ViewerCamera.Instance!.Orbit;
        float yaw = camera.Yaw;

        // Taken in the middle, the rectangle moves by (20, 10), from 560, 165 to 580, 175, and
        // keeps its size.
        Drag(place.Centre, place.Centre + new Vector2(20, 10));
        Assert.Equal(new Rect(580, 175, 90, 90), bench.Shop.Editor.Place);
        // Taken at the upper left corner it grows instead. The corner goes back by 20 and 10, the
        // size becomes 110 by 100, and the lower right corner stays at 670, 265.
        Drag(new(580, 175), new(560, 165));
        Assert.Equal(new Rect(560, 165, 110, 100), bench.Shop.Editor.Place);
        Assert.Equal(yaw, camera.Yaw);
        // This starts far outside the rectangle, so the camera turns and the rectangle stays.
        Drag(new(300, 500), new(400, 500));
        Assert.NotEqual(yaw, camera.Yaw, 1f);
        Assert.Equal(new Rect(560, 165, 110, 100), bench.Shop.Editor.Place);
        // Moving the rectangle is only preparation; no zone comes of it until it is applied.
        Assert.Empty(bench.Shop.Zones);

        void Drag(Vector2 from, Vector2 to)
        {
            if (!finger)
            {
                bench.Game.Drag(from, to);
                return;
            }
            bench.Bench.Finger(0, from, down: true);
            // A finger goes the way in ten steps, the last of them exactly at the end, where it is
            // lifted.
            for (int i = 1; i <= 10; i++) bench.Bench.Finger(0, Vector2.Lerp(from, to, i / 10f));
            bench.Bench.Lift(0);
        }
    }

    [Theory]
    [InlineData(900, 650)]
    [InlineData(1600, 700)]
    public void In_another_window_the_rectangle_lies_over_the_same_part(int width, int height)
    {
        using var bench = new PaintBench();
        bench.Place("emblems/shield", default);
        // 30 to each side of the grip's centre, so both centres are the same before the window
        // changes.
        bench.Shop.Editor.Place = new(Grip().X - 30, Grip().Y - 30, 60, 60);
        bench.Game.StepDrawn();
        bench.Game.Resize(width, height);
        bench.Game.StepDrawn();
        Assert.Equal(0, Vector2.Distance(Grip(), bench.Shop.Editor.Place.Centre), 1f);

        Vector2 Grip()
        {
            Vector3 pixel = Host.Scene.MainCamera!.WorldToScreen(bench.Shop.FindRenderer("grip_left")!.Bounds.Centre);
            // The camera counts pixels from the bottom, the GUI counts its units from the top.
            // Hence the division by the scale and the turned y.
            return new(pixel.X / ScreenRenderer.UiScale, ScreenRenderer.ScreenHeight - pixel.Y / ScreenRenderer.UiScale);
        }
    }

    [Fact]
    public void Sliders_set_what_they_show()
    {
        using var bench = new PaintBench();
        PaintWorkshop shop = bench.Shop;
        bench.Game.Click(ElementId.MeshDecalsTab);
        bench.Game.Click(ElementId.NewZone);
        bench.Bench.Click("slide");
        bench.Rest();
        Pull(ElementId.DecalSize);
        Pull(ElementId.PaintAlpha);
        var zone = Assert.IsType<MeshPaintZone>(shop.Selected);
        // Rounded to one decimal, because a drag can't hit the middle of a slider more exactly.
        Assert.Equal((5.1f, 0.5f), (MathF.Round(zone.Scale, 1), MathF.Round(zone.Color.A, 1)));

        bench.Place("emblems/shield", new(560, 165, 90, 90));
        Pull(ElementId.DecalRotation, 0.75f);
        Assert.Equal(90, shop.Editor.Placement.Degrees, 10f);

        void Pull(ElementId slider, float to = 0.5f)
        {
            Rect place = bench.Game.Find(slider).Rect;
            // Starts 20 units beside the centre. From the centre itself, a pull to 0.5 would have
            // no length and move nothing.
            bench.Game.Drag(place.Centre + new Vector2(20, 0), new(place.X + place.Width * to, place.Centre.Y));
            bench.Rest();
        }
    }

    /// <summary>From the first tab to the end of a decal, without a mouse.</summary>
    [Fact]
    public void One_finger_paints_it_all()
    {
        using var bench = new PaintBench(firearm: "revolver");
        PaintWorkshop shop = bench.Shop;
        Tap(ElementId.NewZone);
        bench.Bench.Touch("frame");
        Assert.Equal(ZoneKind.Colour, Assert.Single(shop.Zones).Kind);
        Tap(ElementId.DeselectZone);
        bench.Game.Wait(1);
        Tap(ElementId.MeshDecalsTab);
        Tap(ElementId.NewZone);
        bench.Bench.Touch("barrel");
        Tap(ElementId.ProjectedDecalsTab);
        Tap(ElementId.NewZone);
        Tap(ElementId.ApplyProjection);
        bench.Rest();
        // The zones stand in the order in which they were made, one from each tab.
        Assert.Equal([ZoneKind.Colour, ZoneKind.Pattern, ZoneKind.Decal], shop.Zones.Select(zone => zone.Kind));
        Tap(ElementId.DeleteZone);
        Tap(ElementId.DeleteConfirmed);
        // The delete button only asks; the zone goes with the confirmation, and two of three are
        // left.
        Assert.Equal(2, shop.ZoneCount);

        void Tap(ElementId element)
        {
            bench.Bench.Finger(0, bench.Game.Find(element).Rect.Centre, down: true);
            // Steps between down and up let the game see the press and the release one after the
            // other.
            bench.Game.Step(2);
            bench.Bench.Lift(0);
            bench.Game.Step(2);
        }
    }
}
