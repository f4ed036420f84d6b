/*
 * Plays whole journeys through the game's screens against a test server: a design is painted,
 * kept, published and loaded by a second player, or painted while the server or the session is
 * gone. Enter starts a new player and Return brings the last one back; both end on the item page,
 * from where OpenWorkshop leads into the scene and Leave comes back. Start replaces the game and
 * road fields, so a test disposes the running game before it starts the next. The server lives as
 * long as the test, and what it holds links one game to the next.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Paint;

/// <summary>Painting against the real server, through the real screens: what one player makes is there again, and others find it.</summary>
public sealed class PaintRoadTests : IDisposable
{
    private readonly TestServer server = new();
    private TestGame game = null!;
    private Road road = null!;
    /// <summary>
    /// Enter makes a new store, Return plays on with the same one. That is what makes the second
    /// game belong to the same player.
    /// </summary>
    private SettingsStore settings = null!;

    /// <summary>
    /// Looked up anew at each use, because leaving and opening the workshop may bring another
    /// scene. It can be used only while a scene with a workshop is open.
    /// </summary>
    private PaintWorkshop Shop => ModelScene.Instance!.Workshop!;

    /// <summary>
    /// Closes the last game that was started, while its server is still there; the tests close the
    /// earlier ones themselves.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_design_is_painted_kept_published_and_loaded_by_another()
    {
        Enter("painter");
        OpenWorkshop(first: true);
        game.Click(ElementId.NewZone);
        Shop.SetColor(new Color(0.75f, 0.2f, 0.15f), 0);
        road.Tap(road.PlaceOf(ModelScene.Instance!.Parts.First(part => part.Object.Name == "slide")));
        Assert.Equal(1, Shop.ZoneCount);
        SetDecal();
        road.Look("painted");
        Leave();
        // Leave has waited until the queue of requests was empty, so the row can be counted
        // without further waiting.
        Assert.Equal(1, server.Count("SELECT count(*) FROM paint"));

        OpenWorkshop(first: false);
        Assert.Equal(["Colour 1", "Decal 2"], Shop.Zones.Select(zone => zone.Name));
        road.Look("there_again");
        Publish();
        Leave();

        // It is painted whatever one does with it.
        road.Tap(ElementId.ViewOperate);
        game.Await(() => road.Screen == ScreenId.Scene && ModelScene.Instance is { IsStarted: true });
        road.Press("begin");
        // Once it is painted; its picture may come late.
        game.Await(() => Shop.Zones.Count == 0);
        // A pixel of 0 is bare. No zone is listed in this view, so the paint is proved by the
        // pixels of the textures themselves.
        Assert.Contains(ModelScene.Instance!.Looks.GetTextureSet(0)!.Values, texture => texture.Pixels.ContainsAnyExcept(0u));
        game.Wait(1);
        game.Click(ElementId.PaintVariants);
        road.Look("operated");
        Assert.Equal("Design 1", game.Find(ElementId.FirstPaintVariant + 1).Text);
        // The first entry is the bare firearm and the designs follow it, which is why 'Design 1'
        // was found one further. Choosing it must leave no painted pixel in the set.
        game.Click(ElementId.FirstPaintVariant);
        game.Await(() => !Shop.IsPainting);
        Assert.DoesNotContain(ModelScene.Instance.Looks.GetTextureSet(0)!.Values, texture => texture.Pixels.ContainsAnyExcept(0u));
        Leave();
        game.Dispose();

        // New settings make this a different player, who knows of the design only through the
        // server.
        Enter("visitor");
        OpenWorkshop(first: true);
        game.Click(ElementId.JobSlotsTab);
        game.Click(ElementId.OpenGallery);
        game.Await(() => ModelScene.Instance!.CurrentScreen == SceneScreen.Gallery);
        road.Look("gallery");
        road.Press("gallery_details");
        game.Await(() => ModelScene.Instance!.CurrentScreen == SceneScreen.DesignDetails);
        road.Look("details");
        Assert.Equal("Shield in red", ModelScene.Instance!.PaintScreen!.SelectedEntry?.Name);
        // A vote that doesn't arrive can be given again.
        ServerAccess access = ServerLink.Instance!.Access!;
        // The access was read beforehand and is given back to StartAgain, so that the game that is
        // still running finds the server again without a new start.
        server.Stop();
        game.Click(ElementId.VoteUp);
        game.Await(() => ModelScene.Instance!.CurrentScreen == SceneScreen.GalleryError);
        server.StartAgain(access);
        // The error leads back to the details and not to the gallery, so the same entry is still
        // chosen for the second vote.
        road.Press("ok");
        Assert.Equal(SceneScreen.DesignDetails, ModelScene.Instance!.CurrentScreen);
        game.Click(ElementId.VoteUp);
        game.Await(() => ModelScene.Instance!.PaintScreen!.SelectedEntry is { VotedFor: true });
        road.Look("voted");
        road.Press("close");
        road.Press("gallery_load");
        game.Await(() => Shop.ZoneCount == 2 && !Shop.IsPainting);
        Assert.True(Shop.IsForeign);
        road.Look("loaded");

        // It can't be changed; the next one is the visitor's own.
        game.Click(ElementId.ColourZonesTab);
        road.Look("foreign");
        Assert.Null(game.Gui.FindControl(ElementId.NewZone));
        game.Click(ElementId.JobSlotsTab);
        game.Click(ElementId.FirstJobSlot + 2);
        game.Await(() => !Shop.IsPainting);
        game.Click(ElementId.ColourZonesTab);
        game.Click(ElementId.NewZone);
        road.Tap(road.PlaceOf(ModelScene.Instance!.Parts.First(part => part.Object.Name == "frame")));
        Assert.False(Shop.IsForeign);
        // The visitor's own design has its one zone, and the loaded one in slot 1 still has both
        // of its zones. Painting went into the new slot and left the foreign design alone.
        Assert.Equal((1, 2), (Shop.ZoneCount, Shop.SlotZoneCount(1)));
    }

    [Fact]
    public void What_is_painted_while_the_server_is_gone_comes_to_it_later()
    {
        Enter("lonely");
        OpenWorkshop(first: true);
        Colour("slide");
        // The server goes between two zones: the slide is painted with it, the frame and the decal
        // without it. All three must be there in the end.
        server.Stop();
        Colour("frame");
        // Its pictures can't be had now: the player hears of it, and the zone waits.
        game.Click(ElementId.DeselectZone);
        game.Wait(1);
        game.Click(ElementId.MeshDecalsTab);
        game.Click(ElementId.NewZone);
        road.Tap(road.PlaceOf(ModelScene.Instance!.Parts.First(part => part.Object.Name == "frame")));
        game.Await(() => game.Gui.Toasts.Exists(toast => toast.Text == game.Gui.Translate("paint_pictures_missing")) && !Shop.IsPainting);
        road.Look("no_server");
        // The zone whose pictures are missing counts as well, it just can't be shown yet.
        Assert.Equal(3, Shop.ZoneCount);
        game.Click(ElementId.JobSlotsTab);
        game.Click(ElementId.OpenGallery);
        road.Press("gallery_open");
        game.Await(() => ModelScene.Instance!.CurrentScreen == SceneScreen.GalleryError);
        game.Resize(1000, 700);
        game.Wait(1);
        // A control may hold just the beginning of the message, so the translation has to start
        // with its text. The length is asked for because any message starts with an empty text.
        Assert.Contains(game.Gui.Controls, control => control.Text.Length > 5 && game.Gui.Translate("gallery_no_answer").StartsWith(control.Text, StringComparison.Ordinal));
        _ = game.Errors;
        game.Dispose();

        Return("lonely_again");
        OpenWorkshop(first: false);
        // The pictures that couldn't be had before are fetched now. Only when no archive is
        // outstanding and the painting is done is the design complete.
        game.Await(() => ImageStore.Instance!.RequestedArchives.Count == 0 && !Shop.IsPainting);
        Assert.Equal(3, Shop.ZoneCount);
        game.Await(() => server.Count("SELECT count(*) FROM paint") == 1);
        road.Look("with_server");
    }

    /// <summary>The server can't know whose design it is then, and doesn't say that it has it.</summary>
    [Fact]
    public void What_is_painted_after_the_end_of_a_session_is_there_in_the_next_one()
    {
        Enter("ended");
        OpenWorkshop(first: true);
        // The game isn't told: it paints and leaves as if its session still held. The zone must
        // then come back from what this computer kept.
        server.Change("DELETE FROM session");
        Colour("slide");
        Leave();
        game.Dispose();

        Return("ended_again");
        OpenWorkshop(first: false);
        Assert.Equal(1, Shop.ZoneCount);
    }

    /// <summary>
    /// The tab comes first, since the kind of a new zone follows the tab that is open. The test
    /// before may have left another one showing.
    /// </summary>
    private void Colour(string part)
    {
        game.Click(ElementId.ColourZonesTab);
        game.Click(ElementId.NewZone);
        road.Tap(road.PlaceOf(ModelScene.Instance!.Parts.First(one => one.Object.Name == part)));
    }

    /// <summary>
    /// Goes through the first run as a guest. Return has no such step, because it starts with
    /// settings that have been through it.
    /// </summary>
    private void Enter(string name)
    {
        settings = new SettingsStore();
        Start(name);
        game.Await(() => road.Screen == ScreenId.FirstRun);
        road.Press("continue");
        road.Press("sign_in_guest");
        OpenPage();
    }

    /// <summary>Who was there last.</summary>
    private void Return(string name)
    {
        Start(name);
        OpenPage();
    }

    /// <summary>
    /// Needs the settings that Enter has made. The name goes into the names of the pictures, so the
    /// games of one test don't overwrite each other's.
    /// </summary>
    private void Start(string name)
    {
        game = server.Play(settings);
        road = new Road(game, "paint_" + name);
    }

    /// <summary>
    /// A game may start in the catalogue or on the page of an item. The tile is tapped only in the
    /// catalogue, so both beginnings end on the item page.
    /// </summary>
    private void OpenPage()
    {
        game.Await(() => road.Screen is ScreenId.Catalogue or ScreenId.ItemPage);
        // The map comes in first.
        game.Wait(1);
        if (road.Screen == ScreenId.Catalogue) road.Tap(road.Tile("service_pistol"));
        game.Await(() => road.Screen == ScreenId.ItemPage);
        game.Wait(0.5f);
    }

    /// <summary>
    /// Pass true when this player opens the paint view for the first time: 'begin' has to be
    /// pressed then, and isn't asked for later. It returns when stored zones have been painted, so
    /// the caller can count them at once.
    /// </summary>
    private void OpenWorkshop(bool first)
    {
        road.Tap(ElementId.ViewPaint);
        game.Await(() => road.Screen == ScreenId.Scene && ModelScene.Instance is { IsStarted: true });
        if (first) road.Press("begin");
        game.Await(() => !Shop.IsPainting);
        game.Wait(0.5f);
    }

    private void SetDecal()
    {
        game.Wait(1);
        game.Click(ElementId.ProjectedDecalsTab);
        game.Click(ElementId.NewZone);
        game.Click(ElementId.DecalImage);
        road.Look("chooser");
        road.Press("paint_take");
        // The decal's pictures must have arrived before the projection is applied. The zone count
        // at the end expects exactly one zone from before.
        game.Await(() => ImageStore.Instance!.RequestedArchives.Count == 0);
        game.Click(ElementId.ApplyProjection);
        game.Await(() => !Shop.IsPainting);
        Assert.Equal(2, Shop.ZoneCount);
    }

    private void Publish()
    {
        game.Click(ElementId.JobSlotsTab);
        road.Look("designs");
        // The menu that is opened while the picture is taken stays alone.
        game.Click(ElementId.PublishDesign);
        game.Strike(Key.Escape);
        // Sixty drawn frames give the picture that was begun time to finish. If it then opened the
        // preview, that would replace the menu and the assert would fail.
        for (int i = 0; i < 60; i++) game.StepDrawn();
        Assert.Equal(SceneScreen.StartMenu, ModelScene.Instance!.CurrentScreen);
        road.Press("continue");
        game.Click(ElementId.PublishDesign);
        // Counts drawn frames instead of waiting without end, so a picture that never comes fails
        // with a message after 400 of them.
        for (int i = 0; ModelScene.Instance!.CurrentScreen != SceneScreen.PublishPreview; i++)
        {
            Assert.True(i < 400, "No picture was taken.");
            game.StepDrawn();
        }
        road.Look("preview");
        game.Type("Shield in red");
        road.Press("paint_publish");
        game.Await(() => ModelScene.Instance!.CurrentScreen == SceneScreen.Published);
        road.Look("published");
        // The server is new for each test, so the first design published there has the number 1.
        Assert.Equal(1ul, Shop.GalleryId);
        road.Press("ok");
    }

    /// <summary>
    /// Returns when the item page is open, no request is under way and no achievement waits to be
    /// shown. Callers rely on this when they count rows on the server or close the game straight
    /// after.
    /// </summary>
    private void Leave()
    {
        road.Tap(ElementId.MenuButton);
        road.Press("leave");
        // The question doesn't come up each time, so it is answered only if it is there.
        if (road.Asks("leave")) road.Press("leave");
        game.Await(() => road.Screen == ScreenId.ItemPage);
        game.Wait(0.5f);
        game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        // What was earned is told before one goes on.
        while (road.App.Results.PendingAchievements != 0)
        {
            game.Await(() => road.Screen == ScreenId.Achievement);
            road.Press("ok");
        }
    }
}
