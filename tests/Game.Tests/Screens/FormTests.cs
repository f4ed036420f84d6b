/*
 * Fills in forms with typed text and struck keys, and checks which screen comes next and what is
 * left in the fields. Forms are pushed directly or opened through the page of information, and
 * each step waits for the screen to settle before the next key, since a key struck too early would
 * go to the screen before. Small local functions hold the steps that repeat within a test.
 */
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Screens;

/// <summary>Who has no mouse at hand can fill in every form, and a mistake costs only the passwords.</summary>
public sealed class FormTests
{
    private static AppController App => AppController.Instance!;

    /// <summary>
    /// Goes through two forms: one that is left and opened again with its text, and one that is
    /// refused for its passwords.
    /// </summary>
    [Fact]
    public void Keys_are_enough_and_what_was_typed_stays()
    {
        using var map = new MapGame();
        TestGame game = map.Game;

        Show(ScreenId.SuggestItem);
        // Nothing has been typed yet, so Return must leave the form open.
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
        // Waits for whatever notice follows the sending, since it matters here only that Return
        // closes it.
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
        // The third and fourth fields differ, which has to be noticed before anything is sent.
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.PasswordsDiffer, App.CurrentScreen);
        game.Strike(Key.Return);
        game.Wait(0.5f);
        // Name and mail survive the refusal and the password is emptied. The name is read from the
        // account and the other two from their fields.
        Assert.Equal((ScreenId.KeepProfileForm, "Anna", "anna@example.org", ""),
            (App.CurrentScreen, App.Account.AccountFieldA, game.Gui.GetControlText(ElementId.AccountMail), game.Gui.GetControlText(ElementId.AccountPassword)));

        void Show(ScreenId form)
        {
            App.PushScreen(form);
            game.Wait(0.5f);
        }
    }

    /// <summary>With Tab one goes to a control; what one does then is meant for that one, not for its window.</summary>
    [Fact]
    public void What_is_marked_is_what_the_keys_press()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        Press(ScreenId.DailyPairs, "", Key.Space);
        Assert.Equal(ScreenId.ItemPair, App.CurrentScreen);
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        Press(ScreenId.SignInForm, "Remember password", Key.Space);
        // Space belongs to the tick box: it takes the tick away and must not send the form.
        Assert.Equal((ScreenId.SignInForm, false), (App.CurrentScreen, game.Gui.IsControlChecked(ElementId.SignInRemember)));
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        Press(ScreenId.SignInForm, "New account", Key.Space);
        Assert.Equal(ScreenId.AccountForm, App.CurrentScreen);
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        Press(ScreenId.ConfirmQuit, "Cancel", Key.Return);
        // Once more with a new window size between Tab and Return: the mark has to outlive the new
        // layout, or Return would fall to the window and quit.
        Press(ScreenId.ConfirmQuit, "Cancel", Key.Return, resizes: true);
        Assert.True(game.IsRunning);
        // The arrows go on to the list.
        Press(ScreenId.Browser, "Newest", Key.Space);
        game.Strike(Key.Down);
        game.Strike(Key.Return);
        game.Await(() => App.CurrentScreen == ScreenId.ItemPage);

        void Press(ScreenId screen, string caption, Key key, bool resizes = false)
        {
            App.PushScreen(screen);
            game.Wait(0.5f);
            // Tab goes on while nothing is marked, a text field is marked or the caption is
            // another, five times at most. An empty caption finds a control without text, as on
            // DailyPairs.
            for (int i = 0; i < 5 && (game.Gui.Input.FocusedControl is not { IsTextField: false } marked || marked.Text != caption); i++) game.Strike(Key.Tab);
            if (resizes) game.Resize(1000, 700);
            game.Strike(key);
            game.Wait(0.5f);
        }
    }

    /// <summary>
    /// The wish is refused at first for want of coins, and its text has to outlast both the refusal
    /// and the closed window.
    /// </summary>
    [Fact]
    public void A_wish_is_kept_until_it_can_be_paid_and_then_stands_in_the_list()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        InfoTopicsPage.ShowTopic(ElementId.SuggestionsTopic);
        map.Open(ElementId.Information, ScreenId.Information);
        // The text for an empty list is set only once the list has been asked for, so it tells
        // that the answer is there.
        game.Await(() => IsShown() && App.News.RecordListA.EmptyText.Length > 0);
        game.Click(ElementId.SuggestItem);
        game.Wait(0.5f);
        game.Type("A flare pistol");
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.CantAfford, App.CurrentScreen);
        game.Strike(Key.Return);
        game.Await(IsShown);

        // Both sides need the coins: the server's account and the profile held by the game, which
        // doesn't hear of a change made in the database. At 5,000 a wish, 19,000 pay for both and
        // leave 9,000.
        map.Server.Change("UPDATE account SET currency = 19000");
        App.Profile.Gain(19000, 0);
        game.Click(ElementId.SuggestItem);
        game.Wait(0.5f);
        Assert.Equal("A flare pistol", game.Gui.GetControlText(ElementId.SuggestionField));
        // The old text is still in the field, so Return alone sends it.
        Send(1);
        game.TakePicture("information_wish");
        // The list lies behind the notice while it is fetched anew.
        game.Click(ElementId.SuggestItem);
        game.Wait(0.5f);
        game.Type("A musket");
        Send(2);

        // Sends what the form holds, closes the thanks and waits until the list behind has the
        // expected number of wishes.
        void Send(int wishes)
        {
            game.Strike(Key.Return);
            game.Await(() => App.CurrentScreen == ScreenId.SuggestionTaken);
            game.Wait(0.5f);
            game.Strike(Key.Return);
            game.Await(() => IsShown() && App.News.RecordListA.Items.Count == wishes);
        }

        static bool IsShown() => App.CurrentScreen == ScreenId.Information && !ScreenRenderer.IsTransitionActive && WebRequestQueue.Instance.Requests.Count == 0;
    }

    /// <summary>
    /// Return means two things here: in the subject it leads on to the text, and in the text it
    /// breaks the line. That is why sending takes Control as well.
    /// </summary>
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
        // The text has the focus this time, so Return adds the line break that the next assertion
        // expects between the two sentences.
        game.Strike(Key.Return);
        game.Type("Where is it?");
        Assert.Equal(("Springs", "I miss one.\nWhere is it?"), (game.Gui.GetControlText(ElementId.MessageSubject), game.Gui.GetControlText(ElementId.MessageText)));
        game.Strike(Key.Return, Key.LeftControl);
        game.Await(() => App.CurrentScreen == ScreenId.MessageSent);
        game.Wait(0.5f);
        game.Strike(Key.Return);
        game.Wait(0.5f);
        // Only a letter that was sent empties its fields; the one left with Escape kept them.
        Assert.Equal((ScreenId.Information, "", ""), (App.CurrentScreen, game.Gui.GetControlText(ElementId.MessageSubject), game.Gui.GetControlText(ElementId.MessageText)));

        game.Gui.SetControlText(ElementId.MessageSubject, "Levers");
        // Set directly, as typing 3,000 letters would take long. The refusal must neither shorten
        // the text nor leave the page, so that the writer can cut it himself.
        game.Gui.SetControlText(ElementId.MessageText, new string('I', 3000));
        game.Strike(Key.Return, Key.LeftControl);
        game.Await(() => game.Gui.Toasts.Exists(static toast => toast.Text == "This text is too long."));
        game.Wait(0.5f);
        game.TakePicture("information_letter_refused");
        Assert.Equal(ScreenId.Information, App.CurrentScreen);
        Assert.Equal(3000, game.Gui.GetControlText(ElementId.MessageText).Length);

        void Open()
        {
            InfoTopicsPage.ShowTopic(ElementId.MessageTopic);
            map.Open(ElementId.Information, ScreenId.Information);
            game.Await(() => !ScreenRenderer.IsTransitionActive);
        }
    }
}
