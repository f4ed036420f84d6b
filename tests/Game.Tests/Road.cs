using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests;

/// <summary>The steps of somebody who plays the game through, and the pictures taken on the way.</summary>
/// <param name="finger">Taps, and presses Return and Escape where they stand for a dialog's button. Else all is clicked.</param>
internal sealed class Road(TestGame game, string name = "road", bool finger = false)
{
    private int pictures;

    public AppController App => AppController.Instance!;
    public ScreenId Screen => App.CurrentScreen;

    /// <summary>Takes a picture when all that moves has come to rest.</summary>
    public void Look(string what)
    {
        game.Wait(0.5f);
        game.TakePicture($"{name}_{++pictures:00}_{what}");
    }

    public void Tap(ElementId element) => Tap(game.Find(element));
    public void Tap(UiControl control) => Tap(control.Rect.Centre);

    public void Tap(Vector2 place)
    {
        if (!finger)
        {
            game.Click(place);
            return;
        }
        Host.Input.PressTouch(0, Pixel(place));
        game.Step(2);
        Host.Input.ReleaseTouch(0);
        game.Step(2);
    }

    /// <summary>Clicks the open dialog's button with this caption, and waits until the dialog has gone.</summary>
    public void Press(string key)
    {
        // It may slide in still.
        game.Wait(0.3f);
        UiControl? button = Find(key);
        Assert.True(button != null, $"There is no button '{key}' on {Screen}.");
        if (finger && button.Has(ControlFlags.ReturnButton)) game.Strike(Key.Return);
        else if (finger && button.Has(ControlFlags.EscapeButton)) game.Strike(Key.Escape);
        else Tap(button);
        game.Wait(0.5f);
    }

    /// <summary>There is a button with this caption.</summary>
    public bool Asks(string key) => Find(key) != null;

    private UiControl? Find(string key)
    {
        string caption = game.Gui.Translate(key);
        return game.Gui.Controls.FindLast(control => control.Kind == ControlKind.Button && control.Text == caption);
    }

    public UiControl Tile(string item)
    {
        UiControl? tile = App.Items.FindItemByName(item)?.MapTile;
        Assert.True(tile != null, $"{item} isn't on the map.");
        return tile;
    }

    /// <summary>Every item has a tile that can be clicked.</summary>
    public void MapIsClear()
    {
        foreach (WeaponModel item in App.Items.Catalogue!.Values)
        {
            UiControl tile = Tile(item.Key);
            Assert.Same(tile, UnderPointer(tile));
        }
    }

    /// <summary>What a click into the middle of the control would reach.</summary>
    public UiControl? UnderPointer(UiControl control)
    {
        game.PointAt(control);
        return game.Gui.Input.TopCandidate;
    }

    /// <summary>The middle of what is seen of a part.</summary>
    public Vector2 PlaceOf(ModelPart part)
    {
        List<Vector2> places = Places(part);
        Assert.True(places.Count > 0, $"{part.Object.Name} can't be seen.");
        Vector2 middle = places.Aggregate(Vector2.Add) / places.Count;
        return places.MinBy(place => Vector2.Distance(place, middle));
    }

    /// <summary>From the first to the last place where a part can be tapped, GUI units.</summary>
    public float ModelWidth()
    {
        List<Vector2> places = Places(null);
        return places.Max(place => place.X) - places.Min(place => place.X);
    }

    /// <summary>Where a tap reaches the part; null is any.</summary>
    private static List<Vector2> Places(ModelPart? part)
    {
        const int gap = 8;
        List<Vector2> places = [];
        for (int y = gap; y < ScreenRenderer.ScreenHeight; y += gap)
        {
            for (int x = gap; x < ScreenRenderer.ScreenWidth; x += gap)
            {
                if (Host.Scene.MainCamera!.RayThrough(Pixel(new(x, y))) is var ray && Host.Physics.Cast(ray, out RayHit hit, ~(1 << ModelLayers.Untouched))
                    && ModelPart.ResolvePickTarget(hit.Object)?.Get<ModelPart>() is { } found && (part == null || part == found)) places.Add(new Vector2(x, y));
            }
        }
        return places;
    }

    private static Vector2 Pixel(Vector2 place) => new(place.X * ScreenRenderer.UiScale, ScreenRenderer.EvenHeight - place.Y * ScreenRenderer.UiScale);
}
