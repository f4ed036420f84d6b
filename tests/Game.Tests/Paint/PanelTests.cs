/*
 * Clicks through the states of the workshop panel and looks at where its controls lie. In the
 * small windows one state leads to the next, from browsing over colour, pattern and decal to the
 * folded panel, and Check is called in each; a step left out would change what the later ones see.
 * The other test makes sure that the second half of a double click doesn't cancel the zone that
 * the first half began.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Paint;

/// <summary>The panel in a small window and in both languages: nothing lies over something else, and all is on the screen.</summary>
public sealed class PanelTests
{
    /// <summary>'Cancel' comes where 'New' was.</summary>
    [Fact]
    public void A_double_click_is_one()
    {
        using var bench = new PaintBench();
        TestGame game = bench.Game;
        game.Click(ElementId.NewZone);
        game.Click(ElementId.CancelZone);
        // Still visible, so the click right after the first had no effect. After half a second the
        // same click counts and 'New' is back.
        Assert.True(game.Gui.IsControlVisible(ElementId.CancelZone));
        game.Wait(0.5f);
        game.Click(ElementId.CancelZone);
        Assert.True(game.Gui.IsControlVisible(ElementId.NewZone));
    }

    [Theory]
    [InlineData("en", 800, 600)]
    [InlineData("ru", 800, 600)]
    [InlineData("ru", 640, 360)]
    public void It_fits_into_a_small_window(string language, int width, int height)
    {
        using var bench = new PaintBench(width, height);
        TestGame game = bench.Game;
        game.Gui.SetLanguage(language);
        game.Wait(0.5f);
        Check("browse");
        game.Click(ElementId.NewZone);
        Check("new_colour");
        bench.Bench.Click("slide");
        bench.Rest();
        Check("colour");
        game.Click(ElementId.DeleteZone);
        Check("ask");
        // The zone must survive the question, since its colour is changed next and read from the
        // selected zone.
        game.Click(ElementId.DeleteCancelled);

        // A colour is picked from the pad.
        game.Click(ElementId.PaintColour);
        game.Wait(0.5f);
        game.TakePicture($"paint_{height}_{language}_picker");
        // The colour is put straight into the picker, and Return then takes it over. The green of
        // 0.5 has to reach the zone unchanged.
        game.Gui.PickerColor = new(0.1f, 0.5f, 0.3f);
        game.Strike(Engine.Input.Key.Return);
        game.Wait(0.5f);
        Assert.Equal(0.5f, bench.Shop.Selected!.Color.G);

        game.Click(ElementId.MeshDecalsTab);
        game.Click(ElementId.NewZone);
        Check("new_pattern");
        bench.Bench.Click("frame");
        bench.Rest();
        Check("pattern");
        Rect model = bench.PlaceOfModel();
        // Measured from the model's rectangle, because the model lies elsewhere in each size of
        // window.
        bench.Place("emblems/shield", new(model.X + model.Width * 0.4f, model.Y + model.Height * 0.1f, 60, 60));
        Check("new_decal");
        game.Click(ElementId.ApplyProjection);
        bench.Rest();
        Check("decal");
        game.Click(ElementId.JobSlotsTab);
        Check("designs");
        game.Click(ElementId.CollapseWorkshop);
        Check("folded");
        game.Click(ElementId.ColourZonesTab);
        Check("again");

        void Check(string name)
        {
            game.TakePicture($"paint_{height}_{language}_{name}");
            // The panel and the rectangle editor are left out, so controls may lie on those two
            // without being reported.
            UiControl[] pressed = [.. game.Gui.Controls.Where(control => control.LayerId is LayerId.WorkshopPanel or LayerId.SceneHud && control.IsInteractive()
                && control.ElementId is not (ElementId.WorkshopPanel or ElementId.RectangleEditor))];
            // Without this an empty list would pass, as there would be nothing to compare.
            Assert.NotEmpty(pressed);
            foreach (UiControl one in pressed)
            {
                Assert.True(one.Rect.X >= 0 && one.Rect.Y >= 0 && one.Rect.Right <= width && one.Rect.Bottom <= height, $"{one.ElementId} leaves the screen in '{name}'.");
                // Two controls are apart if one ends where the other begins or before, across or
                // down. Touching is allowed: a right edge at 100 and a left edge at 100 don't
                // overlap.
                foreach (UiControl other in pressed)
                    Assert.True(one == other || one.Rect.Right <= other.Rect.X || other.Rect.Right <= one.Rect.X || one.Rect.Bottom <= other.Rect.Y || other.Rect.Bottom <= one.Rect.Y,
                        $"{one.ElementId} lies over {other.ElementId} in '{name}'.");
            }
        }
    }
}
