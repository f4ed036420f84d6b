/*
 * Opens models from their pages, leaves them, and breaks the way between at different points: full
 * disk, no server, broken download, cancelled wait, sign-out, failed setup. A test usually chooses
 * an item, clicks a view and waits for the screen that must follow; afterwards ModelScene.Instance
 * and App.LoadedArchives show whether something was left behind. A TestServer or MapGame supplies
 * the game. A FileServer stands in where a download must be held by its gate or cut off, and
 * OpenAndLeave supplies a real answer that a test can alter and apply again.
 */
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Screens;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>From a tile on the map to the open model and back, against the real server.</summary>
public class ModelRoadTests
{
    private static AppController App => AppController.Instance!;

    [Fact]
    public void A_view_opens_the_model_and_leaving_it_gives_everything_back()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        CatalogueGame.SignIn(game);
        game.Click(CatalogueGame.Tile(6));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        // The page shows before its entries have come. They are awaited here so that objects made
        // for them aren't counted as left over from the model.
        game.Await(() => App.Items.GetSelectedItem()!.Entries[0] != null);
        game.Wait(1);
        game.TakePicture("road_page");
        int objects = Lockwork.Engine.Platform.Host.Scene.Objects.Count();

        game.Click(ElementId.ViewStripAndAssemble);
        // Checked without a frame in between: the click itself must change the screen, so that a
        // slow server doesn't look like a dead button.
        Assert.Equal(ScreenId.OpeningItem, App.CurrentScreen);
        game.Await(() => App.CurrentScreen == ScreenId.LoadingModel);
        game.Wait(0.3f);
        game.TakePicture("road_loading");
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        game.Wait(1);
        game.TakePicture("road_model");
        Assert.Single(App.LoadedArchives);

        App.Models.LeaveModelView(endTemporaryMode: false);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        Assert.Null(ModelScene.Instance);
        Assert.Empty(App.LoadedArchives);
        // As many objects as before the model was opened, so nothing of it stays in the scene.
        Assert.Equal(objects, Lockwork.Engine.Platform.Host.Scene.Objects.Count());
        game.TakePicture("road_page_again");
    }

    [Fact]
    public void A_full_disk_keeps_nothing_but_everything_opens()
    {
        using var server = new TestServer();
        // A file lies where the folder of downloads would be made.
        string inTheWay = Directory.CreateDirectory(server.Folder + "/cache").FullName + "/downloads";
        // No folder can be made where a file has the same name, so storing downloads fails as it
        // would on a full disk.
        File.WriteAllText(inTheWay, "full");
        using TestGame game = server.Play();
        CatalogueGame.SignIn(game);
        game.Click(CatalogueGame.Tile(6));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        App.HandleLinkCommand("panels");
        game.Await(() => App.PagePictures.ItemPageLoaded);
        game.Click(ElementId.ViewStripAndAssemble);
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        game.Wait(1);
        // The game must not have made room for itself by removing or overwriting the file.
        Assert.Equal("full", File.ReadAllText(inTheWay));
    }

    [Fact]
    public void Without_a_server_a_model_that_was_never_opened_says_so_and_leads_back_to_its_page()
    {
        // Both games share these settings, the folder and the clock, so the second starts as the
        // same player with what the first one stored.
        var settings = new SettingsStore();
        using var server = new TestServer();
        using (TestGame first = server.Play(settings)) CatalogueGame.SignIn(first);
        server.Stop();

        using TestGame game = new(settings: settings, server: () => throw new IOException("No server"), clock: server.Clock, folder: server.Folder);
        Online.Player.AwaitMap(game);
        // Item 2 was not opened in the first game, so its model is not on the disk.
        game.Click(CatalogueGame.Tile(2));
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        game.Click(ElementId.ViewDisassemble);
        game.Await(() => game.Gui.CurrentLayer != 0);
        game.Wait(1);
        game.TakePicture("road_not_on_disk");
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(1);
        // Both parts are needed: the screen was the page's all along if the message is only a
        // layer above it.
        Assert.Equal((ScreenId.ItemPage, LayerId.Screen), (App.CurrentScreen, game.Gui.CurrentLayer));
    }

    [Fact]
    public void A_server_that_dies_in_the_middle_of_a_model_ends_the_wait()
    {
        // The server breaks off in the middle of this file, so the download begins well and never
        // becomes complete.
        using var files = new FileServer { CutOff = "half.zip" };
        files.Put("half.zip", new string('x', 100_000));
        using var map = new MapGame();
        TestGame game = map.Game;
        Choose(game, 6);
        // An answer made by hand in place of the server's, so that the archive's address can lead
        // to the file that is cut off.
        var answer = new KeyValueArg { Request = new ServerRequest(App.MainScreen, ServerRequestKind.OpenItem, 0, MessageSubId.None, "", [], []) };
        answer.Set(Keys.Archive, files.Address + "half.zip");
        App.Models.ApplyOpenItemResponse(answer);
        game.Await(() => App.CurrentScreen == ScreenId.ModelFailed);
        game.Wait(1);
        game.TakePicture("road_broken_off");
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        Assert.Empty(App.LoadedArchives);
    }

    [Fact]
    public void Waiting_for_the_pictures_to_paint_with_can_be_left_and_then_opens_nothing()
    {
        using var files = new FileServer();
        using var map = new MapGame();
        TestGame game = map.Game;
        Choose(game, 6);
        HoldPaintPictures(files);
        game.Click(ElementId.ViewPaint);
        // Half a second with the gate shut, in which the window that waits must stay open.
        game.Wait(0.5f);
        game.TakePicture("paint_waits");
        game.Click(ElementId.CancelBatch);
        Assert.Equal((ScreenId.ItemPage, LayerId.Screen), (App.CurrentScreen, game.Gui.CurrentLayer));

        // What comes now must not open a model over the window.
        map.Open(ElementId.ItemHistory, ScreenId.ItemHistory);
        files.Gate.Set();
        // Makes sure that the pictures have really arrived. Without it the check below could pass
        // just because nothing had come yet.
        game.Await(() => ImageStore.Instance!.HasManifestBundle);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.ItemHistory, App.CurrentScreen);

        game.Strike(Key.Escape);
        game.Wait(0.5f);
        game.Click(ElementId.ViewPaint);
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        // The pictures are there now, so the same button leads to painting without another wait.
        Assert.Equal(SceneActivity.Paint, ModelScene.Instance!.StartActivity);
    }

    /// <summary>A painted firearm needs the same pictures as the view that paints.</summary>
    [Fact]
    public void While_pictures_for_painting_come_the_last_wish_counts()
    {
        using var files = new FileServer();
        using var map = new MapGame();
        TestGame game = map.Game;
        // Gives item 6 paint work, so that even the view that doesn't paint has to wait for the
        // pictures.
        App.Server.PostServerRequest(ServerRequestKind.PaintJobs, (Keys.Item, "6"), (Keys.Jobs, "{}"));
        // The server must have the work before the model is asked for.
        game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        Choose(game, 6);
        HoldPaintPictures(files);
        game.Click(ElementId.ViewPaint);
        game.Wait(0.2f);
        game.Click(ElementId.CancelBatch);
        // Both wishes wait for the same download. The first was cancelled, so its end may open
        // only the second.
        game.Click(ElementId.ViewStripAndAssemble);
        game.Await(() => App.CurrentScreen == ScreenId.LoadingModel);
        game.Wait(0.5f);
        files.Gate.Set();
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        Assert.Equal(SceneActivity.StripAndAssemble, ModelScene.Instance!.StartActivity);
    }

    [Fact]
    public void The_first_time_painting_opens_once_its_pictures_are_there()
    {
        using var map = new MapGame();
        Choose(map.Game, 6);
        // Guards the test itself: with the pictures already there, the first time would not be
        // tested.
        Assert.False(ImageStore.Instance!.HasManifestBundle);
        map.Game.Click(ElementId.ViewPaint);
        map.Game.Await(() => App.CurrentScreen == ScreenId.Scene);
        // The screen that waited must not be left behind the model either.
        Assert.Equal((SceneActivity.Paint, ScreenId.None), (ModelScene.Instance!.StartActivity, App.PeekScreen()));
    }

    [Fact]
    public void Without_a_server_painting_says_which_pictures_are_missing()
    {
        using var map = new MapGame();
        // The connection goes before the view is chosen, so the pictures, which were not fetched
        // yet, can't come.
        map.LoseServer();
        Choose(map.Game, 6);
        map.Game.Click(ElementId.ViewPaint);
        map.Game.Wait(0.5f);
        map.Game.TakePicture("paint_offline");
        Assert.Equal(ScreenId.OnlineOnly, App.CurrentScreen);
        map.Game.Strike(Key.Return);
        map.Game.Wait(0.5f);
        Assert.Equal((ScreenId.ItemPage, LayerId.Screen), (App.CurrentScreen, map.Game.Gui.CurrentLayer));
    }

    [Fact]
    public void Who_cannot_pay_for_a_firearm_can_try_it()
    {
        using var server = new TestServer(hasEverything: false);
        using TestGame game = server.Play();
        // A player who doesn't own everything is led into a model at first and not to the map, so
        // that has to be left before an item can be chosen.
        CatalogueGame.SignIn(game, mapShows: false);
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        App.Tutorial.SkipTutorial();
        App.Models.LeaveModelView(endTemporaryMode: true);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        Choose(game, 4);
        game.Click(ElementId.Buy);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ConfirmTryItem);
        game.Wait(1);
        // Control 1 of this window accepts the trial.
        game.Click(game.Gui.ControlOfCurrentLayer(1)!);
        game.WaitUntil(() => game.Gui.FindControl(ElementId.ViewStripAndAssemble) != null);
        game.Wait(1);
        game.Click(ElementId.ViewStripAndAssemble);
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        // Trying opens the model but must not mark the item as owned.
        Assert.False(App.Profile.HasBlobBit(4));

        // Back on the page he still tries it; the next time it has its price again.
        App.Models.LeaveModelView(endTemporaryMode: false);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        game.Find(ElementId.ViewStripAndAssemble);
        // The list of best runs knows that he has some.
        App.Items.GetSelectedItem()!.Counter.Set(2);
        game.Click(ElementId.BackToCatalogue);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.Catalogue);
        game.Wait(1);

        // The game still counts coins that were spent on another device.
        App.Profile.Gain(5000, 0);
        Choose(game, 4);
        Assert.Equal("Unlock for 150 coins|You have 5,005", game.Find(ElementId.Buy).Text);
        game.Click(ElementId.Buy);
        // By the game's count 5,005 is enough for 150, so it asks the server, and the refusal must
        // reach the player as this message.
        game.Await(() => game.Gui.Toasts.Exists(static toast => toast.Text == "You can't afford this."));
        Assert.Equal((ScreenId.ItemPage, false), (App.CurrentScreen, App.Profile.HasBlobBit(4)));
        // The refusal also sets the count right: 5,005 falls back to the server's 5.
        Assert.Equal("Unlock for 150 coins|You have 5", game.Find(ElementId.Buy).Text);
    }

    /// <summary>The one that was on its way still arrives.</summary>
    [Fact]
    public void Fetching_all_firearms_can_be_ended()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        map.Open(ElementId.BrowseOrReturn, ScreenId.Browser);
        // Kept to check at the end that closing the message leads back to this very layer.
        LayerId list = game.Gui.CurrentLayer;
        game.Click(ElementId.CountUsableItems);
        game.WaitUntil(() => game.Gui.FindControl(ElementId.CancelBatch) != null);
        game.Click(ElementId.CancelBatch);
        // Waits for the item that was being fetched when the batch ended: its download must be
        // over and its bundle on the disk.
        game.Await(() => App.Items.Catalogue!.Values.First(App.Batch.IsForBatch) is var item && !App.IsDownloadActive(item.Key + ArchiveNames.Extension) && IsStored(item));
        game.Wait(1);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(1);
        Assert.Equal((ScreenId.Browser, list), (App.CurrentScreen, game.Gui.CurrentLayer));

        static bool IsStored(WeaponModel item)
        {
            // The condition is asked again and again, so what the item remembers of its bundle is
            // dropped first.
            item.ForgetBundle();
            return item.IsBundleCached;
        }
    }

    [Fact]
    public void Who_is_signed_out_while_a_model_comes_never_sees_it()
    {
        using var files = new FileServer();
        using var map = new MapGame();
        TestGame game = map.Game;
        KeyValueArg answer = OpenAndLeave(game);
        // Fetches the real archive, so that the one held back below could be opened if the game
        // still wanted it. A broken one would prove nothing.
        using (WebJob archive = Host.Web.Get(answer.GetString(Keys.Archive)))
        {
            game.Await(() => archive.Done);
            files.Files["late.zip"] = archive.Body;
        }
        answer.Set(Keys.Archive, files.Address + "late.zip");
        files.Gate.Reset();
        App.Models.ApplyOpenItemResponse(answer);
        // The request has to be under way before the sign-out; otherwise there would be no late
        // answer to ignore.
        game.Await(() => files.Asked().Length > 0);
        App.SignIn.ResetSession(ScreenId.ChooseSignIn, forget: false);
        // Now the archive arrives for a session that is over.
        files.Gate.Set();
        game.Wait(0.5f);
        Online.Player.Press(game, "As a guest");
        Online.Player.AwaitMap(game);
        Assert.Null(ModelScene.Instance);

        // Only the next one is there then.
        Choose(game, 2);
        game.Click(ElementId.ViewStripAndAssemble);
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        Assert.Equal(2, ModelScene.Instance!.ItemId);
        // The late archive would be a second one here, beside that of item 2.
        Assert.Single(App.LoadedArchives);
    }

    /// <summary>Its archive would be the first of the next model's, and sounds are looked for in that.</summary>
    [Fact]
    public void A_model_that_cannot_be_set_up_leaves_nothing_behind()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        Choose(game, 6);
        game.Click(ElementId.ViewStripAndAssemble);
        // Stops as soon as the scene exists, which is before it is set up. A later moment would be
        // too late to disturb it.
        game.Await(() => ModelScene.Instance != null);
        // An object that isn't active gets no further with its setup, so the wait for the scene
        // must end in the failure screen.
        ModelScene.Instance!.Object.Active = false;
        game.Await(() => App.CurrentScreen == ScreenId.ModelFailed);
        Assert.Null(ModelScene.Instance);
        Assert.Empty(App.LoadedArchives);
    }

    [Fact]
    public void A_model_that_cannot_be_read_costs_one_message()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        KeyValueArg answer = OpenAndLeave(game);
        // The archive is the same and arrives whole, but it can't be read with another seed.
        answer.Set(Keys.Seed, "another");
        App.Models.ApplyOpenItemResponse(answer);
        game.Await(() => App.CurrentScreen == ScreenId.ModelFailed);
        game.Wait(0.5f);
        Assert.Empty(App.LoadedArchives);
        Assert.NotEmpty(game.Errors);
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);

        // Asks the server anew and so gets the right seed; the failure must not keep the item from
        // opening.
        game.Click(ElementId.ViewStripAndAssemble);
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
    }

    /// <summary>They come once the gate opens.</summary>
    private static void HoldPaintPictures(FileServer files)
    {
        const string path = "archives/image.zip";
        files.Files[path] = File.ReadAllBytes($"{AppContext.BaseDirectory}resources/server/archives/{ArchiveNames.Image}.zip");
        // Leads the game to the gated server. This and the closed gate must come before a view is
        // clicked, or the pictures would be fetched from the usual address.
        App.Pictures.ImageArchiveAddress = files.Address + path;
        files.Gate.Reset();
    }

    /// <summary>
    /// Selects directly instead of clicking a tile, so it works wherever the item lies on the map.
    /// The second that follows lets the page finish opening, so that its buttons can be clicked.
    /// </summary>
    private static void Choose(TestGame game, int item)
    {
        App.Items.SelectItem(item, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        game.Wait(1);
    }

    /// <summary>Returns what the server said of the model.</summary>
    private static KeyValueArg OpenAndLeave(TestGame game)
    {
        Choose(game, 6);
        App.Models.DownloadItem(ElementId.None, "service_pistol", SceneActivity.StripAndAssemble);
        // Waits for the answer as well as the scene, since the answer is what the caller needs.
        game.Await(() => App.Models.OpenItemAnswer != null && App.CurrentScreen == ScreenId.Scene);
        // The model has to be closed again, so that applying the answer later starts from the page
        // with no archive loaded.
        App.Models.LeaveModelView(endTemporaryMode: false);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        return App.Models.OpenItemAnswer!;
    }
}
