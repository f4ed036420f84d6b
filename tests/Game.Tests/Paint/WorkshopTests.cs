/*
 * Drives the paint workshop as a player would, with clicks on buttons and on parts of the model,
 * and checks its zones, its textures and the text of its design. All but one of the tests open a
 * PaintBench, which holds the game, the scene and the shop. A zone is made in two steps, first its
 * kind and then its part; a decal gets a rectangle that is placed and then applied. After a change
 * Rest comes before the textures are read. A design is brought back by LoadJobJson and
 * RepaintTextures, or from the store that a new bench starts with.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Paint;

public sealed class WorkshopTests
{
    [Fact]
    public void A_part_is_coloured_covered_and_rubbed_clean()
    {
        using var bench = new PaintBench();
        (TestGame game, PaintWorkshop shop) = (bench.Game, bench.Shop);
        game.TakePicture("paint_00_begin");
        game.Click(ElementId.NewZone);
        // Set before the part is clicked, so that the zone which the click makes already has this
        // colour.
        shop.SetColor(new Color(0.2f, 0.35f, 0.8f), 0);
        game.TakePicture("paint_01_new");
        bench.Bench.Click("slide");
        ColorZone slide = Assert.Single(shop.Zones);
        // The click on the part both makes the zone and leaves it selected.
        Assert.Equal((ZoneKind.Colour, slide), (slide.Kind, shop.Selected));
        bench.Rest();
        game.TakePicture("paint_02_coloured");
        // The pixel holds alpha, blue, green and red from the top byte down: 0.2 * 255 = 51 =
        // 0x33, 0.35 * 255 = 89 = 0x59 and 0.8 * 255 = 204 = 0xCC.
        Assert.Contains(0xFFCC5933, bench.TextureOf("slide", PaintLayer.Paint).Pixels.ToArray());

        game.Click(ElementId.DeselectZone);
        game.Wait(1);
        game.Click(ElementId.MeshDecalsTab);
        game.Click(ElementId.NewZone);
        shop.SetMeshDecal(DecalCatalogue.FindDecal(PaintNames.Patterns, "camouflage/woodland")!);
        bench.Bench.Click("frame");
        // The colour on the slide still counts, so the pattern on the frame is the second zone.
        Assert.Equal(2, shop.ZoneCount);
        bench.Rest();
        game.TakePicture("paint_03_covered");

        // Each kind is rubbed off by itself, and comes back.
        game.Click(ElementId.DeselectZone);
        game.Wait(1);
        game.Click(ElementId.EraseZones);
        bench.Bench.Click("slide");
        // The slide has only a colour, and the tab of the patterns is open: the eraser takes
        // nothing here, and both zones remain.
        Assert.Equal(2, shop.ZoneCount);
        bench.Bench.Click("frame");
        // The frame does have a pattern, so this click takes it and leaves the colour of the
        // slide.
        Assert.Single(shop.Zones);
        game.Click(ElementId.EraseUndo);
        Assert.Equal(2, shop.ZoneCount);
        bench.Rest();
        game.TakePicture("paint_04_back");
    }

    [Fact]
    public void A_pattern_hides_the_colour_below()
    {
        using var bench = new PaintBench();
        PaintWorkshop shop = bench.Shop;
        shop.BeginNewZone(ZoneKind.Pattern);
        Assert.True(shop.AddPattern(shop.FindRenderer("frame")!));
        // Kept in a variable, because Selected moves on to the colour zone that is added next.
        ColorZone pattern = shop.Selected!;

        shop.BeginNewZone(ZoneKind.Colour);
        shop.AddColour(shop.FindRenderer("frame")!);
        // Both zones lie on the frame. The colour is covered although it was added later, so the
        // kind decides here and not the order.
        Assert.True(shop.IsCovered(shop.Selected));
        Assert.False(shop.IsCovered(pattern));
        // Half transparent, the pattern lets the colour through, and the same zone no longer
        // counts as covered.
        pattern.Color = Color.White with { A = 0.5f };
        Assert.False(shop.IsCovered(shop.Selected));
    }

    /// <summary>Nobody can paint them by themselves: only one shows in the workshop.</summary>
    [Theory]
    [InlineData("assault_rifle", "magazine", "magazine_short", "mag_floor")]
    [InlineData("revolver", "barrel", "barrel_1", "frame")]
    [InlineData(ModelNames.ServicePistol, "slide", "slide_var", "slide_stop")]
    public void What_takes_a_parts_place_is_painted_like_it(string firearm, string part, string form, string other)
    {
        using var bench = new PaintBench(firearm: firearm);
        // Only the part itself gets a zone. Its other form is never named to the shop, so paint
        // found there must have come along with the part.
        bench.Shop.BeginNewZone(ZoneKind.Colour);
        bench.Shop.AddColour(bench.Shop.FindRenderer(part)!);
        bench.Rest();
        Assert.Equal((true, true, false), (IsPainted(part), IsPainted(form), IsPainted(other)));

        bool IsPainted(string name)
        {
            // Looks at one point of the paint that the renderer really shows, so it also notices a
            // texture that was painted but never given to the material.
            Mesh mesh = bench.Shop.FindRenderer(name)!.Mesh!;
            ReadOnlySpan<int> corners = mesh.TrianglesOf(0);
            // The mean of the three corners lies inside the first triangle, away from its edges,
            // where a sample could mix in pixels from outside.
            Vector2 middle = (mesh.Uv[corners[0]] + mesh.Uv[corners[1]] + mesh.Uv[corners[2]]) / 3;
            Material material = PaintWorkshop.MaterialsOf(bench.Shop.FindRenderer(name)!)[0];
            // Without a texture the left side is null, and null > 0.5f is false: a part that never
            // got a paint texture counts as not painted.
            return material.GetTexture(SceneLooks.PaintProperty((int)PaintLayer.Paint))?.Sample(middle).A > 0.5f;
        }
    }

    [Fact]
    public void A_full_design_takes_no_more()
    {
        using var bench = new PaintBench();
        // Goes through the shop and not through the buttons. BeginNewZone is called in each round,
        // so that the same slide gives one more zone every time.
        for (int i = 0; i < PaintWorkshop.MostZones; i++)
        {
            bench.Shop.BeginNewZone(ZoneKind.Colour);
            bench.Shop.AddColour(bench.Shop.FindRenderer("slide")!);
        }
        bench.Rest();
        bench.Game.Click(ElementId.NewZone);
        // The button leads to the message instead of a new zone, and the count stays at the limit.
        Assert.Equal((SceneScreen.TooManyZones, PaintWorkshop.MostZones), (bench.Scene.CurrentScreen, bench.Shop.ZoneCount));
    }

    /// <summary>Else the second design would get the first one's place in the gallery.</summary>
    [Fact]
    public void Who_turns_to_another_design_doesnt_publish_the_last_one()
    {
        using var bench = new PaintBench();
        bench.Shop.BeginNewZone(ZoneKind.Colour);
        bench.Shop.AddColour(bench.Shop.FindRenderer("slide")!);
        bench.Rest();
        // The counterpart to the check below: publishing does reach the preview if nobody turns
        // away.
        Assert.True(ShowsPreview(slot: 1));
        // The preview has to be gone before the second try, or the loop in ShowsPreview would end
        // at once and find the old one.
        bench.Game.Strike(Engine.Input.Key.Escape);
        bench.Game.Wait(1);
        Assert.False(ShowsPreview(slot: 2));

        bool ShowsPreview(int slot)
        {
            bench.Game.Click(ElementId.JobSlotsTab);
            bench.Game.Click(ElementId.PublishDesign);
            // Turns to the other slot right after the click on publish, while the preview is still
            // to come. For the slot that is already open there is no such click.
            if (slot != bench.Shop.CurrentSlot) bench.Game.Click(ElementId.FirstJobSlot + slot);
            // The preview may take some frames, so up to 200 are drawn. When it must not come, all
            // of them pass before the answer is no.
            for (int i = 0; i < 200 && bench.Scene.CurrentScreen != SceneScreen.PublishPreview; i++) bench.Game.StepDrawn();
            return bench.Scene.CurrentScreen == SceneScreen.PublishPreview;
        }
    }

    [Fact]
    public void A_double_click_publishes_once()
    {
        using var bench = new PaintBench();
        bench.Shop.BeginNewZone(ZoneKind.Colour);
        bench.Shop.AddColour(bench.Shop.FindRenderer("slide")!);
        bench.Rest();
        bench.Game.Click(ElementId.JobSlotsTab);
        bench.Game.Click(ElementId.PublishDesign);
        bench.Game.StepDrawn();
        // The second click comes one drawn frame after the first, before the preview is waited
        // for.
        bench.Game.Click(ElementId.PublishDesign);
        // Doesn't stop at the first frame with the preview but goes on until ten have shown it, so
        // that a second publishing would have time to add its pictures. The 200 keep a preview
        // that fails to come from hanging the test.
        for (int i = 0, shown = 0; i < 200 && shown < 10; i++)
        {
            bench.Game.StepDrawn();
            if (bench.Scene.CurrentScreen == SceneScreen.PublishPreview) shown++;
        }
        UiControl[] pictures = [.. bench.Game.Gui.Controls.Where(control => control.Kind == ControlKind.Texture && control.LayerId == LayerId.PublishPreview)];
        // Two pictures belong to one preview; more would mean that both clicks had counted.
        Assert.Equal(2, pictures.Length);
        // A picture that is there but was never drawn would still be 0 at this pixel.
        Assert.All(pictures, picture => Assert.NotEqual(0u, picture.Texture!.GetPixel(5, 5)));
    }

    [Fact]
    public void A_decal_is_placed_set_and_there_again()
    {
        // Both outlive the first bench, which is disposed before the second one opens, so nothing
        // but the stored text carries the design over.
        uint[] before;
        string store;
        using (var bench = new PaintBench())
        {
            bench.Place("wolf", new(560, 160, 110, 110), PaintLayer.Engraving);
            bench.Shop.SetColor(new Color(1, 0.75f, 0.25f), 2);
            bench.Game.Step(2);
            bench.Game.TakePicture("paint_10_placed");
            bench.Game.Click(ElementId.ApplyProjection);
            Assert.Single(bench.Shop.Zones);
            bench.Rest();
            bench.Game.TakePicture("paint_11_set");
            before = bench.TextureOf("slide", PaintLayer.Engraving).Pixels.ToArray();
            // Without this, two empty textures would pass the comparison further down.
            Assert.Contains(before, pixel => pixel != 0);
            // The store names the open slot and holds the design under that slot's key, packed as
            // text. The new bench gets it when it is made and opens the design by itself.
            store = PackedText.Pack($$"""{ "slot": "1", "slot1": {{bench.Shop.BuildJobJson().ToJsonString()}} }""");
        }
        // In another window, seen from elsewhere.
        using (var again = new PaintBench(1000, 700, store))
        {
            again.Game.TakePicture("paint_12_again");
            // Pixel for pixel: neither the size of the window nor the view may have a part in how
            // a stored decal is painted.
            Assert.Equal(before, again.TextureOf("slide", PaintLayer.Engraving).Pixels.ToArray());
        }
    }

    /// <summary>Somebody wants only a corner of it on the slide.</summary>
    [Fact]
    public void A_decal_that_is_far_larger_than_the_screen_is_there_again()
    {
        using var bench = new PaintBench();
        // It reaches from -1500 to 3000 across and from -1400 to 2100 down, so its corners are
        // outside the window on all sides.
        bench.Place("wolf", new(-1500, -1400, 4500, 3500));
        bench.Game.Click(ElementId.ApplyProjection);
        bench.Rest();
        uint[] before = bench.TextureOf("slide", PaintLayer.Paint).Pixels.ToArray();
        Assert.Contains(before, pixel => pixel != 0);
        JsonObject design = bench.Shop.BuildJobJson();
        // The check on designs has to accept such a size too, and count the decal as one zone.
        Assert.Equal(1, DesignCheck.CountZones(design.ToJsonString()));
        bench.Shop.LoadJobJson(design);
        bench.Shop.RepaintTextures(null);
        bench.Rest();
        Assert.Equal(before, bench.TextureOf("slide", PaintLayer.Paint).Pixels.ToArray());
        bench.Shop.SelectZone(bench.Shop.Zones[0]);
        bench.Shop.EditSelected();
        bench.Rest();
        // Edited again, the rectangle has its old width to within 5 pixels and isn't cut to the
        // window.
        Assert.Equal(4500, bench.Shop.Editor.Place.Width, 5f);
    }

    [Fact]
    public void A_window_that_changes_its_size_keeps_the_name_the_colour_and_the_pictures_in_hand()
    {
        using var bench = new PaintBench();
        TestGame game = bench.Game;
        game.Click(ElementId.NewZone);
        bench.Bench.Click("slide");
        bench.Rest();
        game.Click(ElementId.RenameZone);
        game.Wait(0.5f);
        // The old name gives way to the new one, and this one doesn't.
        game.Type("abc");
        // The new size comes in the middle of typing. If the field were filled or marked anew, the
        // "d" would follow the old name or replace "abc".
        game.Resize(1000, 700);
        game.Wait(1);
        game.TakePicture("paint_rename");
        game.Type("d");
        Assert.Equal("abcd", game.Gui.GetControlText(ElementId.InputField));

        game.Strike(Engine.Input.Key.Escape);
        game.Wait(1);
        game.Click(ElementId.PaintColour);
        game.Wait(0.5f);
        // A point inside the pad, measured from its corner, so that the click hits it wherever the
        // window puts it.
        game.Click(game.Gui.Controls.Find(control => control.Widget is PointPadWidget)!.Rect.Position + new Vector2(150, 200));
        Color picked = game.Gui.PickerColor;
        game.Resize(900, 700);
        game.Wait(1);
        // The field that shows the colour must have it after the change as well, not only the
        // picker.
        Assert.Equal(picked, game.Gui.Controls.Find(control => control.Widget is SolidRectWidget)!.Color);
        game.Resize(1280, 720);
        game.Wait(1);
        // The shop still has its old colour: the picked one is only in hand, and a new size
        // neither applies it nor drops it.
        Assert.NotEqual(bench.Shop.GetColor(0), picked);
        Assert.Equal(picked, game.Gui.PickerColor);

        game.Strike(Engine.Input.Key.Escape);
        game.Wait(1);
        game.Click(ElementId.MeshDecalsTab);
        game.Click(ElementId.NewZone);
        game.Click(ElementId.DecalImage);
        game.Wait(0.5f);
        UiControl names = game.Find(ElementId.DecalNames);
        var groups = (ListBox)names.Widget!;
        // Six pixels below the top of the second row: the list's content starts at Y, and one
        // row's height is added to it.
        game.Click(new Vector2(names.Rect.Centre.X, groups.ContentRect().Y + groups.HeightOfRows(1) + 6));
        game.Resize(1000, 700);
        game.Wait(1);
        game.Strike(Engine.Input.Key.Return);
        game.Wait(0.5f);
        // Return takes the group that was marked before the window changed, index 1. Had the mark
        // been lost, it would be another group or no pattern.
        Assert.Equal(DecalCatalogue.GetGroups(PaintNames.Patterns)[1], bench.Shop.Pattern!.Bundle);
    }

    [Fact]
    public void On_a_dense_screen_each_picture_to_paint_with_has_a_cell_of_its_own()
    {
        using var game = new TestGame(2560, 1440, 2);
        // There is no bench here, since the test needs a game of its own size and density, so the
        // pictures are loaded by hand.
        PaintBench.LoadPictures();
        foreach (string group in DecalCatalogue.GetGroups(PaintNames.Decals))
        {
            SpriteAtlas sheet = DecalCatalogue.GetDecalAtlas(PaintNames.Decals, group)!;
            // The sheet has as many cells as the group has decals, 64 pixels wide. The group
            // stands on both sides only to be named when the check fails.
            Assert.Equal((group, DecalCatalogue.GetGroup(PaintNames.Decals, group).Count(), 64), (group, sheet.SpriteCount, sheet.GetSpriteWidth(0)));
        }
    }

    /// <summary>Its pivot was elsewhere then, and the design tells where that was.</summary>
    [Fact]
    public void A_decal_stays_on_a_part_that_was_made_anew()
    {
        using var bench = new PaintBench();
        Vector2 grip = bench.Bench.PlaceOf("grip_left");
        // Half of 80 is taken off both ways, which puts the middle of the decal on the grip.
        bench.Place("wolf", new(grip.X - 40, grip.Y - 40, 80, 80));
        bench.Game.Click(ElementId.ApplyProjection);
        bench.Rest();
        uint[] before = bench.TextureOf("grip_left", PaintLayer.Paint).Pixels.ToArray();
        Assert.Contains(before, pixel => pixel != 0);
        JsonObject design = bench.Shop.BuildJobJson();

        // A shift of about 1.6 units, as from a pivot that was set elsewhere, is made good: the
        // paint comes out the same to the pixel.
        Load(new(1.2f, -1, 0));
        Assert.Equal(before, bench.TextureOf("grip_left", PaintLayer.Paint).Pixels.ToArray());
        // Such a part lay elsewhere when it was painted: a round that was carried up, a slide that was open.
        Load(new(0, 6, 0));
        Assert.NotEqual(before, bench.TextureOf("grip_left", PaintLayer.Paint).Pixels.ToArray());

        void Load(Vector3 moved)
        {
            // Works on a copy, so that both shifts start from the design as it was saved and don't
            // add up.
            var old = (JsonObject)design.DeepClone();
            foreach (JsonNode? part in (JsonArray)old[PaintKeys.Zones]![0]![PaintKeys.Renderers]!)
            {
                Assert.True(Util.TryParseMatrix((string?)part![PaintKeys.Matrix], out Matrix4x4 place));
                // Vectors are rows here, so the right-hand matrix acts last: the part is first put
                // in its stored place and then shifted.
                part[PaintKeys.Matrix] = Util.MatrixToText(place * Matrix4x4.CreateTranslation(moved));
            }
            bench.Shop.LoadJobJson(old);
            bench.Shop.RepaintTextures(null);
            bench.Rest();
        }
    }

    [Fact]
    public void A_decal_that_is_moved_stays_on_the_model_and_can_become_another()
    {
        using var bench = new PaintBench();
        bench.Place("wolf", new(560, 160, 110, 110));
        bench.Game.Click(ElementId.ApplyProjection);
        bench.Rest();
        string before = bench.Shop.BuildJobJson().ToJsonString();
        bench.Game.Click(ElementId.EditRectangle);
        bench.Rest();
        // Applied at this place the rectangle changes nothing, and the text of the design stays
        // the same to the letter.
        bench.Shop.Editor.Place = new(300, 20, 60, 60);
        bench.Game.Click(ElementId.ApplyRectangle);
        Assert.Equal(before, bench.Shop.BuildJobJson().ToJsonString());

        DecalTexture fox = DecalCatalogue.FindDecal(PaintNames.Decals, "fox")!;
        bench.Shop.SetProjectionDecal(fox);
        // The rectangle is still being edited after the refusal, so it can be moved and applied
        // without another click on edit.
        bench.Shop.Editor.Place = new(600, 160, 110, 110);
        bench.Game.Click(ElementId.ApplyRectangle);
        bench.Rest();
        // The fox takes over the wolf's zone; a second zone would fail here.
        Assert.Equal(fox, Assert.IsType<DecalProjectionLayer>(Assert.Single(bench.Shop.Zones)).Decal);
        Assert.NotEqual(before, bench.Shop.BuildJobJson().ToJsonString());
    }

    /// <summary>When all controls are made anew, as for a window of another size.</summary>
    [Fact]
    public void The_rectangle_is_there_as_long_as_somebody_paints()
    {
        using var bench = new PaintBench();
        bench.Place("wolf", new(560, 160, 110, 110));
        Assert.True(IsThereAnew());
        bench.Scene.Activity = SceneActivity.Disassemble;
        Assert.False(IsThereAnew());

        bool IsThereAnew()
        {
            // Throws the controls away and makes them again, so the answer depends on the activity
            // and not on a control that was left over.
            UiManager.CurrentModule!.RebuildScreens(reset: true);
            return bench.Game.Gui.FindControl(ElementId.RectangleEditor) != null;
        }
    }
}
