/*
 * Drives a running map with the developer switch on and checks that the second mouse button moves,
 * links and swaps items. The constructor starts a MapGame for the test and Dispose ends it. The
 * tests read places in cells (MapX, MapY), let Drop make the gesture in window units and compare
 * the cells afterwards. Press is a Drop of no length with a key held down.
 */
using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>A developer arranges the map with the second mouse button.</summary>
public sealed class MapEditingTests : IDisposable
{
    private const int Second = 1;

    private readonly MapGame map = new();
    private readonly TestGame game;

    public MapEditingTests()
    {
        game = map.Game;
        App.DeveloperSwitch.Set(1);
    }

    private static AppController App => AppController.Instance!;

    public void Dispose() => map.Dispose();

    [Fact]
    public void An_item_goes_where_it_is_dropped_unless_another_lies_there()
    {
        WeaponModel pistol = App.Items.GetItem(1)!, home = App.Items.GetItem(6)!, unseen = App.Items.GetItem(3)!;
        Vector2 unseenPlace = new(unseen.MapX, unseen.MapY);
        // The flag has to be set before the map is built anew. This item's place is compared at
        // the end, because moving others must not lose it.
        unseen.AccessFlags |= ItemAccess.Owners;
        ShowMapAnew();
        Vector2 place = new(pistol.MapX, pistol.MapY), cell = new(App.Map.ZoomedLength(512), App.Map.ZoomedLength(412));
        // A way of -2 zoomed cell heights must lower MapY by exactly 2.
        Drop(pistol, new Vector2(0, -2) * cell);
        Assert.Equal(place + new Vector2(0, -2), new(pistol.MapX, pistol.MapY));
        Assert.Contains($"\n1 {pistol.MapX:0.##} {pistol.MapY:0.##} ", "\n" + File.ReadAllText(Host.Device.DataFolder + "/map.txt"));

        // The way between the two corners would put this card exactly on the pistol's, so it must
        // stay at (0, 0).
        Drop(home, (pistol.MapTile!.Rect.Position - home.MapTile!.Rect.Position));
        Assert.Equal((0, 0), (home.MapX, home.MapY));
        // The next map is the same.
        ShowMapAnew();
        Assert.Equal(place + new Vector2(0, -2), new(pistol.MapX, pistol.MapY));
        Assert.Equal(unseenPlace, new(unseen.MapX, unseen.MapY));
    }

    [Fact]
    public void Keys_join_two_items_and_change_their_places()
    {
        WeaponModel one = App.Items.GetItem(1)!, two = App.Items.GetItem(2)!;
        Vector2 first = new(one.MapX, one.MapY), second = new(two.MapX, two.MapY);
        App.Items.SelectedItemId = 1;
        // The key toggles: one press adds the selected item 1 to the links of item 2, the next
        // takes it out.
        Press(two, Key.LeftShift);
        Assert.Contains(1, two.MapLinks);
        Press(two, Key.LeftShift);
        Assert.DoesNotContain(1, two.MapLinks);

        Press(two, Key.S);
        Assert.Equal((second, first), (new(one.MapX, one.MapY), new Vector2(two.MapX, two.MapY)));
    }

    [Fact]
    public void Players_cannot_edit_the_map()
    {
        App.DeveloperSwitch.Set(0);
        WeaponModel pistol = App.Items.GetItem(1)!;
        float place = pistol.MapY;
        Drop(pistol, new(0, -200));
        Assert.Equal(place, pistol.MapY);
    }

    private void ShowMapAnew()
    {
        game.Gui.ClearAllControls();
        App.ShowScreen(ScreenId.Catalogue, force: true);
        game.Step();
    }

    private void Drop(WeaponModel item, Vector2 way)
    {
        Vector2 from = item.MapTile!.Rect.Centre;
        game.PointAt(from);
        game.Press(Second);
        // The tenth step lands exactly on from + way.
        for (int i = 1; i <= 10; i++) game.PointAt(from + way * i / 10);
        game.Release(Second);
    }

    private void Press(WeaponModel item, Key key)
    {
        Host.Input.PressKey(key);
        game.Step();
        Drop(item, Vector2.Zero);
        Host.Input.ReleaseKey(key);
        game.Step();
    }
}
