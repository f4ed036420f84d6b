using Lockwork.Engine.Input;

namespace Lockwork.Game.Tests.Online;

/// <summary>What a player does on the way to the map.</summary>
internal static class Player
{
    public const int ServicePistol = 6;

    private static AppController App => AppController.Instance!;

    /// <summary>As somebody does who plays for the first time: the language, then as a guest.</summary>
    public static void SignIn(TestGame game)
    {
        ChooseHow(game);
        Press(game, "As a guest");
        AwaitMap(game);
    }

    /// <summary>Up to the ways to sign in.</summary>
    public static void ChooseHow(TestGame game)
    {
        game.Await(() => App.CurrentScreen == ScreenId.FirstRun);
        game.Wait(0.5f);
        game.Strike(Key.Return);
        game.Await(() => App.CurrentScreen == ScreenId.ChooseSignIn);
        game.Wait(0.5f);
    }

    /// <summary>To the terms of use, which a new player meets first, and to what is stored.</summary>
    public static void Agree(TestGame game)
    {
        foreach (ScreenId screen in (ReadOnlySpan<ScreenId>)[ScreenId.Terms, ScreenId.TermsOfData])
        {
            game.Await(() => App.CurrentScreen == screen);
            game.Wait(0.5f);
            game.Strike(Key.Return);
        }
    }

    public static void AwaitMap(TestGame game)
    {
        game.Await(() => App.Items.Catalogue != null && (App.IsScreenInHistory(ScreenId.Catalogue) || App.IsScreenInHistory(ScreenId.ItemPage)));
        game.Wait(1.5f);
        // Notices lie over it, or the page that was open last.
        for (int i = 0; App.CurrentScreen != ScreenId.Catalogue; i++)
        {
            Assert.True(i < 5, $"Screen {App.CurrentScreen} doesn't close.");
            game.Await(() => App.CurrentScreen != ScreenId.SendingStoredResults);
            if (App.CurrentScreen == ScreenId.Catalogue) break;
            game.Strike(App.CurrentScreen == ScreenId.ItemPage ? Key.Escape : Key.Return);
            game.Wait(1);
        }
    }

    /// <summary>From the map to the pistol in the 3D view.</summary>
    public static void OpenModel(TestGame game)
    {
        game.Click(App.Items.GetItem(ServicePistol)!.MapTile!);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        game.Click(ElementId.ViewDisassemble);
        game.Await(() => App.CurrentScreen == ScreenId.Scene);
        game.Wait(1);
    }

    public static void LeaveModel(TestGame game)
    {
        App.Models.LeaveModelView(endTemporaryMode: false);
        game.WaitUntil(() => App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
    }

    /// <summary>The button with this caption.</summary>
    public static void Press(TestGame game, string caption)
    {
        UiControl? button = game.Gui.Controls.FindLast(control => control.Kind == ControlKind.Button && control.Text == caption);
        Assert.True(button != null, $"There is no button '{caption}' on screen {App.CurrentScreen}.");
        game.Click(button);
    }
}
