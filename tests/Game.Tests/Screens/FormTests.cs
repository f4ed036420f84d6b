using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Screens;

/// <summary>Who has no mouse at hand can fill in every form, and a mistake costs only the passwords.</summary>
public sealed class FormTests
{
    private static AppController App => AppController.Instance!;

    [Fact]
    public void Keys_are_enough_and_what_was_typed_stays()
    {
        using var map = new MapGame();
        TestGame game = map.Game;

        Show(ScreenId.SuggestItem);
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.SuggestItem, App.CurrentScreen);
        game.Type("A flare pistol");
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.Catalogue, App.CurrentScreen);
        Show(ScreenId.SuggestItem);
        Assert.Equal("A flare pistol", game.Gui.GetControlText(ElementId.SuggestionField));
        game.Strike(Key.Return);
        game.Await(() => App.CurrentScreen is not (ScreenId.SuggestItem or ScreenId.SendingSuggestion));
        game.Strike(Key.Return);
        game.Wait(0.5f);

        Show(ScreenId.KeepProfileForm);
        game.Type("Anna");
        game.Strike(Key.Tab);
        game.Type("anna@example.org");
        game.Strike(Key.Tab);
        game.Type("right one");
        game.Strike(Key.Tab);
        game.Type("wrong one");
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.PasswordsDiffer, App.CurrentScreen);
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Equal((ScreenId.KeepProfileForm, "Anna", "anna@example.org", ""),
            (App.CurrentScreen, App.Account.AccountFieldA, game.Gui.GetControlText(ElementId.AccountMail), game.Gui.GetControlText(ElementId.AccountPassword)));

        void Show(ScreenId form)
        {
            App.PushScreen(form);
            game.Wait(0.5f);
        }
    }

    [Fact]
    public void A_letter_is_written_and_sent_by_keys()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        Open();
        game.Type("Springs");
        game.Strike(Key.Return);
        game.Type("I miss one.");
        game.Strike(Key.Escape);
        game.Await(() => App.CurrentScreen == ScreenId.Catalogue && !ScreenRenderer.IsTransitionActive);

        // It is all still there.
        Open();
        game.Strike(Key.Return);
        game.Type("Where is it?");
        Assert.Equal(("Springs", "I miss one.\nWhere is it?"), (game.Gui.GetControlText(ElementId.MessageSubject), game.Gui.GetControlText(ElementId.MessageText)));
        game.Strike(Key.Return, Key.LeftControl);
        game.Await(() => App.CurrentScreen == ScreenId.MessageSent);
        game.Wait(0.5f);
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Equal((ScreenId.Information, "", ""), (App.CurrentScreen, game.Gui.GetControlText(ElementId.MessageSubject), game.Gui.GetControlText(ElementId.MessageText)));

        void Open()
        {
            InfoTopicsPage.ShowTopic(ElementId.MessageTopic);
            map.Open(ElementId.Information, ScreenId.Information);
            game.Await(() => !ScreenRenderer.IsTransitionActive);
        }
    }
}
