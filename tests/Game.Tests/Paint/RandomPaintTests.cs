/*
 * Presses random controls and places on the model, then checks that the stored design paints the
 * same pixels again. A first bench takes the presses and gives its JSON and its textures; a second
 * one starts with that JSON as its store and is compared with them texture by texture. The seed
 * settles the choices, and the recorded steps go into the message of a failure.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Paint;

/// <summary>Somebody tries whatever the panel offers.</summary>
public sealed class RandomPaintTests
{
    /// <summary>They lead out of the workshop.</summary>
    private static readonly ElementId[] left = [ElementId.PublishDesign, ElementId.OpenGallery, ElementId.CollapseWorkshop, ElementId.WorkshopPanel];

    /// <summary>Pressed as often as the others, they would leave little time to paint.</summary>
    private static readonly ElementId[] rare =
    [
        ElementId.ColourZonesTab, ElementId.MeshDecalsTab, ElementId.ProjectedDecalsTab, ElementId.JobSlotsTab, ElementId.EraseZones, ElementId.DeleteZone, ElementId.NewDesign,
    ];

    /// <summary>LOCKWORK_PRESSES=3000 paints longer.</summary>
    private static int Presses => int.TryParse(Environment.GetEnvironmentVariable("LOCKWORK_PRESSES"), out int presses) ? presses : 300;

    [Theory]
    [InlineData(9)]
    [InlineData(16)]
    public void What_shows_in_the_end_is_what_is_kept(int seed)
    {
        var random = new Random(seed);
        var steps = new List<string>();
        string job;
        Dictionary<string, uint[]> shown;
        using (var bench = new PaintBench())
        {
            for (int i = 0; i < Presses; i++)
            {
                steps.Add(PressSomething(bench, random));
                // One to four frames, so that some presses come while the one before is still
                // being worked on.
                bench.Game.Step(1 + random.Next(4));
                if (bench.Game.Errors is [var error, ..]) Assert.Fail($"{error}\nafter\n{string.Join('\n', steps.TakeLast(12))}");
            }
            bench.Rest();
            job = bench.Shop.BuildJobJson().ToJsonString();
            // Copies of the pixels, taken after Rest, because the bench is closed before the
            // second one opens.
            shown = FindPaint(bench.Scene);
        }
        using var again = new PaintBench(store: $$"""{ "slot": "1", "slot1": {{job}} }""");
        Dictionary<string, uint[]> kept = FindPaint(again.Scene);
        // Names from both sides are compared. A texture that is painted on one side only meets an
        // empty array and fails.
        foreach (string name in shown.Keys.Union(kept.Keys))
            Assert.True(shown.GetValueOrDefault(name, []).AsSpan().SequenceEqual(kept.GetValueOrDefault(name, [])), $"{name} differs after\n{string.Join('\n', steps)}");
    }

    /// <summary>Something of the panel or of the open window, or a place on the model.</summary>
    private static string PressSomething(PaintBench bench, Random random)
    {
        TestGame game = bench.Game;
        // An open window goes before the panel. One press in eight may also choose a rare control.
        bool isWindow = game.Gui.CurrentLayer != 0, anything = random.Next(8) == 0;
        LayerId layer = isWindow ? game.Gui.CurrentLayer : LayerId.WorkshopPanel;
        UiControl[] controls = [.. game.Gui.Controls.Where(control => control.LayerId == layer && control.IsVisible() && control.IsEnabled() && control.IsInteractive()
            && control.Rect.Width > 0 && !left.Contains(control.ElementId) && (anything || !rare.Contains(control.ElementId)))];
        // The last four choices mean the model: with ten controls 10 to 13 do, so 4 presses in 14.
        // An open window takes them away, but if it offers no control, Next(0) gives 0 and the
        // model is chosen after all.
        int choice = random.Next(controls.Length + (isWindow ? 0 : 4));
        bool isModel = choice >= controls.Length;
        Rect place = isModel ? bench.PlaceOfModel() : controls[choice].Rect;
        (float x, float y) = (place.X + place.Width * (0.1f + 0.8f * random.NextSingle()), place.Y + place.Height * (0.1f + 0.8f * random.NextSingle()));
        // A place on the model that is covered by a control isn't clicked, since that could press
        // one of the controls left out above. The step is recorded all the same.
        if (!isModel || !game.Gui.IsPointOverGui(x, y)) game.Click(x, y);
        return isModel ? $"{x:0}, {y:0}" : $"{controls[choice].ElementId} {controls[choice].Text}";
    }

    /// <summary>By the way of painting and the picture below.</summary>
    private static Dictionary<string, uint[]> FindPaint(ModelScene scene)
    {
        Dictionary<string, uint[]> found = [];
        for (int layer = 0; layer < 3; layer++)
            foreach ((string name, Texture texture) in scene.Looks.GetTextureSet(layer)!)
                if (texture.Pixels.ContainsAnyExcept(0u)) found.Add($"{layer} {name}", texture.Pixels.ToArray());
        return found;
    }
}
