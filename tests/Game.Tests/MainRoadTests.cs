using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests;

/// <summary>The game from its start to its end, as somebody plays it for the first time, and how it starts the next time.</summary>
public sealed class MainRoadTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly SettingsStore settings = new();
    private bool finger;
    private (int Width, int Height, int Density) window = (1280, 720, 1);
    private string pictures = "road";
    private TestGame game = null!;
    private Road road = null!;

    /// <summary>Once with the mouse; and once with a finger, and keys for the dialogs.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_player_finds_the_way_from_the_logo_to_the_firearm_and_back(bool finger)
    {
        this.finger = finger;
        if (finger) pictures = "touch";
        WalkTheRoad();
    }

    /// <summary>For a person to look at.</summary>
    [Theory(Explicit = true)]
    [InlineData(2560, 1440, 2, false)]
    [InlineData(800, 600, 1, false)]
    [InlineData(800, 600, 1, true)]
    public void The_same_in_other_windows(int width, int height, int density, bool russian)
    {
        window = (width, height, density);
        pictures = $"road_{width}{(russian ? "_ru" : "")}";
        WalkTheRoad(russian);
    }

    private void WalkTheRoad(bool russian = false)
    {
        Start(russian);
        SignIn();
        FindThePistol();

        OpenModel(ElementId.ViewStripAndAssemble);
        TakeMagazineOffAndPutItBack();
        LeaveModel();

        OpenModel(ElementId.ViewOperate);
        FireUntilEmptyAndReload();
        LeaveModel();

        Quit();
        StartAgain();
    }

    [Fact]
    public void A_whole_run_counts()
    {
        Start();
        SignIn();
        FindThePistol();
        OpenModel(ElementId.ViewStripAndAssemble);
        ModelScene scene = ModelScene.Instance!;
        MoveAllParts(() => scene.Run.PartsAttached.Get() == 0);
        game.Wait(4);
        road.Look("taken_apart");
        road.Press("put_together");
        MoveAllParts(() => scene.Run.PartsAttached.Get() == scene.Run.PartTotal.Get());
        game.Wait(4);
        road.Look("well_done");
        road.Press("ok");
        game.Await(() => road.Screen == ScreenId.ItemPage || road.Screen == ScreenId.ActivityRewards);
        road.Look("result");
        Assert.Equal(1, server.Count("SELECT count(*) FROM run"));
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    private void Open()
    {
        game = new TestGame(window.Width, window.Height, window.Density, settings, server.Start, server.Clock, server.Folder);
        road = new Road(game, pictures, finger);
    }

    private void Start(bool russian = false)
    {
        Open();
        road.Look("logo");
        game.Await(() => road.Screen == ScreenId.FirstRun);
        if (russian) road.Tap(game.Gui.Controls.Find(control => control.Widget is IconTextList)!.Rect.Centre + new Vector2(0, 12));
        road.Look("languages");
    }

    private void SignIn()
    {
        road.Press("continue");
        Assert.Equal(ScreenId.ChooseSignIn, road.Screen);
        road.Look("ways_to_sign_in");
        road.Press("sign_in_guest");
        game.Await(() => road.Screen == ScreenId.Catalogue);
        Assert.Equal(SessionState.SignedIn, road.App.SignIn.SessionState);
        Assert.Equal((LayerId.Screen, ScreenId.None), (game.Gui.CurrentLayer, road.App.PeekScreen()));
    }

    private void FindThePistol()
    {
        road.Look("map");
        road.MapIsClear();
        UiControl tile = road.Tile("service_pistol");
        game.Drag(tile.Rect.Centre, tile.Rect.Centre + new Vector2(60, 40));
        game.Wait(1);
        Assert.Equal(ScreenId.Catalogue, road.Screen);
        road.Look("map_dragged");

        road.Tap(tile);
        game.Await(() => road.Screen == ScreenId.ItemPage);
        road.Look("item_page");
        for (ElementId view = ElementId.ViewStripAndAssemble; view <= ElementId.ViewPaint; view++)
            Assert.Same(game.Find(view), road.UnderPointer(game.Find(view)));
    }

    private void OpenModel(ElementId view)
    {
        road.Tap(view);
        road.Look("loading");
        game.Await(() => road.Screen == ScreenId.Scene && ModelScene.Instance is { IsStarted: true });
        road.Look("help");
        road.Press("begin");
        road.Look("model");
        Assert.True(road.ModelWidth() > ScreenRenderer.ScreenWidth / 3f);
    }

    private void TakeMagazineOffAndPutItBack()
    {
        ModelScene scene = ModelScene.Instance!;
        int parts = scene.Run.PartTotal.Get();
        Assert.Equal(parts, scene.Run.PartsAttached.Get());
        ModelPart magazine = scene.Parts.First(part => part.Object.Name.EndsWith("magazine"));
        road.Tap(road.PlaceOf(magazine));
        Assert.Same(magazine, scene.Selection.GetCurrentPart());
        game.Wait(1);
        road.Look("part_chosen");

        road.Tap(road.PlaceOf(magazine));
        game.WaitUntil(() => scene.Run.PartsAttached.Get() == parts - 1 && scene.Moves.MovingParts.Count == 0);
        road.Look("part_off");

        road.Tap(ElementId.Undo);
        game.WaitUntil(() => scene.Run.PartsAttached.Get() == parts && scene.Moves.MovingParts.Count == 0);
        road.Look("part_back");
    }

    private void MoveAllParts(Func<bool> done)
    {
        while (!done())
        {
            road.Tap(ElementId.Hint);
            game.Wait(0.7f);
            road.Tap(ElementId.MovePart);
            game.WaitUntil(() => ModelScene.Instance!.Moves.MovingParts.Count == 0);
        }
    }

    private void FireUntilEmptyAndReload()
    {
        ModelScene scene = ModelScene.Instance!;
        int full = scene.Operation.Rounds;
        for (int left = full - 1; left >= 0; left--)
        {
            Fire();
            Assert.Equal(left, scene.Operation.Rounds);
        }
        road.Look("empty");
        Fire();
        Assert.Equal(0, scene.Operation.Rounds);

        road.Tap(ElementId.Reload);
        game.WaitUntil(() => scene.Runs.Count == 0);
        Assert.Equal(full, scene.Operation.Rounds);
        Fire();
        Assert.Equal(full - 1, scene.Operation.Rounds);
        road.Look("fired_again");

        void Fire()
        {
            road.Tap(ElementId.Trigger);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
    }

    /// <summary>The item's page is as it was, and nothing of the model is left.</summary>
    private void LeaveModel()
    {
        road.Tap(ElementId.MenuButton);
        road.Look("menu");
        road.Press("leave");
        if (road.Asks("leave")) road.Press("leave");
        game.Await(() => road.Screen == ScreenId.ItemPage);
        road.Look("item_page_again");
        Assert.Null(ModelScene.Instance);
        Assert.Empty(road.App.LoadedArchives);
    }

    private void Quit()
    {
        road.Press("page_to_map");
        Assert.Equal(ScreenId.Catalogue, road.Screen);
        game.Strike(Key.Escape);
        road.Look("quit");
        road.Press("quit");
        Assert.False(game.IsRunning);
        game.Dispose();
        server.Stop();
    }

    /// <summary>Nothing is asked, nothing is fetched: there is the map.</summary>
    private void StartAgain()
    {
        Open();
        game.Await(() => road.Screen == ScreenId.Catalogue);
        road.Look("second_start");
        Assert.Equal(SessionState.SignedIn, road.App.SignIn.SessionState);
        Assert.DoesNotContain(game.Lines, line => line.Text.StartsWith("Downloading"));
    }
}
