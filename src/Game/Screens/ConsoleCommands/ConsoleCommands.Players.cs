/*
 * Covers signing out, codes, refills and the tutorial, and the tools of testers and
 * administrators. Rows carry the right they need, and HandleConsoleCommand tests it before a row
 * runs, so the methods here don't test it again. Many commands only post a request, and its effect
 * comes later through the handlers in Answers. Others act at once on the running game: they flip
 * switches, open or add an item, or end a run.
 */
using static Lockwork.Game.Screens.CommandRow;

namespace Lockwork.Game.Screens;

// Commands about the player, and those that testers and the game's owners may use; the server asks for their rights again.
public sealed partial class ConsoleCommands
{
    /// <summary>
    /// RefillRate sends Keys.Yes when no word is given. RedeemCode puts up a waiting screen before
    /// it posts, whereas RedeemBonus stays where it is.
    /// </summary>
    private CommandRow[] playerCommands =>
    [
        new(CommandId.SignOut, _ =>
        {
            DevConsole.Deactivate();
            app.SignIn.ResetSession(ScreenId.SignInForm, forget: false);
        }),
        WithText(CommandId.RedeemCode, code =>
        {
            app.PushScreen(ScreenId.RedeemingCode);
            app.Server.PostServerRequest(ServerRequestKind.RedeemCode, (Keys.Code, code));
        }),
        WithText(CommandId.RedeemBonus, code => app.Server.PostServerRequest(ServerRequestKind.RedeemBonus, (Keys.Code, code))),
        Ask(CommandId.RefillTime, ServerRequestKind.SecondsUntilRefill),
        new(CommandId.RefillRate, words => app.Server.PostServerRequest(ServerRequestKind.RefillRate, (Keys.Text, words.FirstOrDefault(Keys.Yes)))),
        new(CommandId.Leaderboard, _ => app.Lists.OpenLeaderboard(0)),
        new(CommandId.AddFriend, _ => app.PushScreen(ScreenId.AddFriend), Anywhere: true),
        new(CommandId.RestartTutorial, _ => AskForTutorial(), Anywhere: true),
        WithText(CommandId.DebugText, text =>
        {
            Util.SetString("debug_text", text);
            DevConsole.Log(text);
        }),
    ];

    /// <summary>
    /// ShowHidden and ShowLocked flip a switch of the running game; the grants and FinishItem are
    /// requests to the server.
    /// </summary>
    private CommandRow[] testerCommands =>
    [
        new(CommandId.ShowHidden, _ => TurnSwitch(app.Map.ShowAllTilesSwitch), CommandRight.Tester),
        new(CommandId.ShowLocked, _ => TurnSwitch(app.Items.UnlockAllSwitch), CommandRight.Tester),
        new(CommandId.OpenItem, OpenItemForTests, CommandRight.Tester),
        Ask(CommandId.GrantPoints, ServerRequestKind.GrantPoints, CommandRight.Tester),
        Ask(CommandId.GrantCurrency, ServerRequestKind.GrantCurrency, CommandRight.Tester),
        AskAboutItem(CommandId.FinishItem, ServerRequestKind.FinishItem, CommandRight.Tester),
        new(CommandId.FinishActivity, FinishForTests, CommandRight.Tester, Anywhere: true),
        WithText(CommandId.SwitchAccount, name => app.Server.PostServerRequest(ServerRequestKind.SwitchAccount, (Keys.Name, name)), CommandRight.Tester),
        Preference(CommandId.IntPreference,
            (key, value) => Util.TryParseInt(value, out int number) && Stored(() => Util.SetInt(key, number)), key => Pairs.Text(Util.GetInt(key))),
        Preference(CommandId.FloatPreference, (key, value) => Util.TryParseFloat(value, out float number) && Stored(() => Util.SetFloat(key, number)),
            key => Util.GetFloat(key).ToString(System.Globalization.CultureInfo.InvariantCulture)),
        Preference(CommandId.TextPreference, (key, value) => Stored(() => Util.SetString(key, value)), key => Util.GetString(key)),
    ];

    /// <summary>
    /// AdminValues needs as many keys as values. Three words go under Keys.Text and its numbered
    /// forms 1 and 2; no words at all send one empty text, to match the one key that is always
    /// there.
    /// </summary>
    private CommandRow[] administratorCommands =>
    [
        new(CommandId.AdminValues, words => app.Server.PostServerRequest(ServerRequestKind.AdminValues,
            [Keys.Text, .. words.Skip(1).Select((_, i) => Pairs.Key(Keys.Text, i + 1))], words.Length > 0 ? words : [""]), CommandRight.Administrator, Anywhere: true),
        AskAboutItem(CommandId.ShowItem, ServerRequestKind.ShowItem, CommandRight.Administrator),
        AskAboutItem(CommandId.HideItem, ServerRequestKind.HideItem, CommandRight.Administrator),
        Ask(CommandId.PublishVersion, ServerRequestKind.PublishVersion, CommandRight.Administrator),
        new(CommandId.TestItem, AddTestItem, CommandRight.Administrator),
    ];

    /// <summary>
    /// One word reads a preference, and two store it and then read it back, so the log shows what
    /// was really kept. For IntPreference "volume 7" stores 7, while "volume loud" is refused and
    /// leaves the old value. Further words are ignored.
    /// </summary>
    private static CommandRow Preference(CommandId id, Func<string, string, bool> store, Func<string, string> read) => new(id, words =>
    {
        if (words is not [var key, ..]) DevConsole.Log("Give a preference's name, and a value to set it");
        else if (words.Length > 1 && !store(key, words[1])) DevConsole.Log("That isn't such a value");
        else DevConsole.Log($"{key}: {read(key)}");
    }, CommandRight.Tester);

    /// <summary>
    /// Turns a store without a result into true, so that it can follow a parse test after
    /// &amp;&amp; and run only if that succeeded.
    /// </summary>
    private static bool Stored(Action store)
    {
        store();
        return true;
    }

    private void TurnSwitch(ProtectedInt value)
    {
        // Zero becomes 1, and anything else becomes 0. The message below reads the switch again
        // and so tells the new state.
        value.Set(value.IsNonZero() ? 0 : 1);
        DevConsole.Log(value.IsNonZero() ? "On" : "Off");
        // Both switches bear on which tiles show and which are locked, so the map is brought up to
        // date at once.
        app.Map.RefreshCatalogueStates(refreshWidgets: true);
    }

    private void OpenItemForTests(string[] words)
    {
        if (NamedItem(words) is not { } item) return;
        // Changes the item in memory only; no request is sent from here.
        item.State = ItemState.Usable;
        DevConsole.Log($"{item.Id} {item.Key}");
        app.Models.DownloadItem(ElementId.None, item.Key, SceneActivity.StripAndAssemble);
    }

    /// <summary>As if the run had ended: seconds, hints, parts tapped that couldn't move.</summary>
    private void FinishForTests(string[] words)
    {
        if (ModelScene.Instance is not { } scene)
        {
            DevConsole.Log("No firearm is open");
            return;
        }
        // Operating a firearm has no time or hints to report, so the item is granted directly and
        // the words are ignored.
        if (scene.Activity == SceneActivity.Operate)
        {
            app.Results.GrantCurrentItem();
            DevConsole.Deactivate();
            return;
        }
        // A missing or unreadable time becomes 123 seconds.
        if (words is not [var time, ..] || !Util.TryParseDouble(time, out double seconds)) seconds = 123;
        // "30 2" gives 30 s, 2 hints and 5 blocked parts; no words give 123, 4 and 5.
        int hints = NumberAt(1, 4), blocked = NumberAt(2, 5);
        DevConsole.Log($"{seconds:0.##} s, {hints} hints, {blocked} parts that couldn't move");
        app.Results.FinishActivity(scene.Activity, seconds, hints, blocked);

        // Counts words from zero, with the time at 0. An unreadable number is replaced like a
        // missing one.
        int NumberAt(int word, int missing) => word < words.Length && Util.TryParseInt(words[word], out int number) ? number : missing;
    }

    private void AskForTutorial()
    {
        // The drills have a layer and a screen of their own; both are taken away first, or the
        // tutorial would start on top of them.
        if (Gui.CurrentLayer == LayerId.WatchDrills)
        {
            Gui.PopLayer();
            app.PopScreen();
        }
        app.PushScreen(ScreenId.ReloadingProfile);
        app.Server.PostServerRequest(ServerRequestKind.RestartTutorial);
    }

    private void AddTestItem(string[] words)
    {
        // The catalogue must be loaded as well; without it the same hint is logged.
        if (words is not [var number, var name, ..] || !Util.TryParseInt(number, out int id) || app.Items.Catalogue == null)
        {
            DevConsole.Log("Give a number and a name");
            return;
        }
        // Number and name must both be free, because NamedItem finds items by either.
        if ((app.Items.GetItem(id) ?? app.Items.FindItemByName(name)) is { } known)
        {
            DevConsole.Log($"There is {known.Id} {known.Key} already");
            return;
        }
        app.Items.Catalogue.Add(name, new WeaponModel(name) { Id = id, DisplayName = "Test " + name.ToUpperInvariant(), Caption = name });
        // Rebuilt before the catalogue turns to the new item, so that the screens already have a
        // place for it.
        app.RebuildMainScreens();
        app.Items.ShowCatalogue(id, atOnce: false, centre: true, remember: false);
    }
}
