/*
 * Fills three tables of console commands: for the player, for testers and for administrators.
 * HandleConsoleCommand checks the screen and the right, takes off the command's own word and runs
 * the row with the rest. Some rows only post a server request; others change what is in memory
 * here, such as preferences, switches, the open scene or the catalogue. Short rows are built by
 * helpers that deal with missing words, longer ones call the methods below.
 */
namespace Lockwork.Game.App;

// Commands about the player, and those that testers and the game's owners may use; the server asks for their rights again.
public partial class AppController
{
    /// <summary>
    /// RefillRate sends Keys.Yes when no word is given, whereas rows made by WithText refuse to run
    /// without one.
    /// </summary>
    private static CommandRow[] playerCommands =>
    [
        new(CommandId.SignOut, (app, _) =>
        {
            DevConsole.Deactivate();
            app.ResetSession(ScreenId.SignInForm, forget: false);
        }),
        WithText(CommandId.RedeemCode, (app, code) =>
        {
            app.PushScreen(ScreenId.RedeemingCode);
            app.PostServerRequest(ServerRequestKind.RedeemCode, [Keys.Code], [code]);
        }),
        WithText(CommandId.RedeemBonus, (app, code) => app.PostServerRequest(ServerRequestKind.RedeemBonus, [Keys.Code], [code])),
        Ask(CommandId.RefillTime, ServerRequestKind.SecondsUntilRefill),
        new(CommandId.RefillRate, (app, words) => app.PostServerRequest(ServerRequestKind.RefillRate, [Keys.Text], [words.FirstOrDefault(Keys.Yes)])),
        new(CommandId.Leaderboard, (app, _) => app.OpenLeaderboard(0)),
        new(CommandId.AddFriend, (app, _) => app.PushScreen(ScreenId.AddFriend), Anywhere: true),
        new(CommandId.RestartTutorial, (app, _) => app.AskForTutorial(), Anywhere: true),
        WithText(CommandId.DebugText, (_, text) =>
        {
            Util.SetString("debug_text", text);
            DevConsole.Log(text);
        }),
    ];

    /// <summary>
    /// The number preferences parse first and store behind the &amp;&amp;, so a word that is no
    /// number leaves the old value alone and makes the row report it. Text takes whatever word is
    /// given.
    /// </summary>
    private static CommandRow[] testerCommands =>
    [
        new(CommandId.ShowHidden, (app, _) => app.TurnSwitch(app.DeveloperSwitch), CommandRight.Tester),
        new(CommandId.ShowLocked, (app, _) => app.TurnSwitch(app.UnlockAllSwitch), CommandRight.Tester),
        new(CommandId.OpenItem, (app, words) => app.OpenItemForTests(words), CommandRight.Tester),
        Ask(CommandId.GrantPoints, ServerRequestKind.GrantPoints, CommandRight.Tester),
        Ask(CommandId.GrantCurrency, ServerRequestKind.GrantCurrency, CommandRight.Tester),
        AskAboutItem(CommandId.FinishItem, ServerRequestKind.FinishItem, CommandRight.Tester),
        new(CommandId.FinishActivity, (app, words) => app.FinishForTests(words), CommandRight.Tester, Anywhere: true),
        WithText(CommandId.SwitchAccount, (app, name) => app.PostServerRequest(ServerRequestKind.SwitchAccount, [Keys.Name], [name]), CommandRight.Tester),
        Preference(CommandId.IntPreference, (key, value) => Util.TryParseInt(value, out int number) && Stored(() => Util.SetInt(key, number)), key => Pairs.Text(Util.GetInt(key))),
        Preference(CommandId.FloatPreference, (key, value) => Util.TryParseFloat(value, out float number) && Stored(() => Util.SetFloat(key, number)),
            key => Util.GetFloat(key).ToString(System.Globalization.CultureInfo.InvariantCulture)),
        Preference(CommandId.TextPreference, (key, value) => Stored(() => Util.SetString(key, value)), key => Util.GetString(key)),
    ];

    /// <summary>
    /// AdminValues numbers its keys to match the words: three words go with Keys.Text, then
    /// Keys.Text numbered 1 and 2. Without words a single empty value goes with the single key, so
    /// both lists stay equally long.
    /// </summary>
    private static CommandRow[] administratorCommands =>
    [
        new(CommandId.AdminValues, (app, words) => app.PostServerRequest(ServerRequestKind.AdminValues,
            [Keys.Text, .. words.Skip(1).Select((_, i) => Pairs.Key(Keys.Text, i + 1))], words.Length > 0 ? words : [""]), CommandRight.Administrator, Anywhere: true),
        AskAboutItem(CommandId.ShowItem, ServerRequestKind.ShowItem, CommandRight.Administrator),
        AskAboutItem(CommandId.HideItem, ServerRequestKind.HideItem, CommandRight.Administrator),
        Ask(CommandId.PublishVersion, ServerRequestKind.PublishVersion, CommandRight.Administrator),
        new(CommandId.TestItem, (app, words) => app.AddTestItem(words), CommandRight.Administrator),
    ];

    /// <summary>
    /// One word reads a preference; two store it and then read it back, so the log shows what was
    /// kept and not what was typed. Further words are ignored.
    /// </summary>
    private static CommandRow Preference(CommandId id, Func<string, string, bool> store, Func<string, string> read) => new(id, (_, words) =>
    {
        if (words is not [var key, ..]) DevConsole.Log("Give a preference's name, and a value to set it");
        else if (words.Length > 1 && !store(key, words[1])) DevConsole.Log("That isn't such a value");
        else DevConsole.Log($"{key}: {read(key)}");
    }, CommandRight.Tester);

    /// <summary>
    /// Lets a setter without a result stand as the last part of a condition in the preference rows.
    /// </summary>
    private static bool Stored(Action store)
    {
        store();
        return true;
    }

    private void TurnSwitch(ProtectedInt value)
    {
        // The switch knows only 0 and 1 afterwards: from 5 it goes to 0, and the next time to 1.
        value.Set(value.IsNonZero() ? 0 : 1);
        DevConsole.Log(value.IsNonZero() ? "On" : "Off");
        RefreshCatalogueStates(refreshWidgets: true);
    }

    private void OpenItemForTests(string[] words)
    {
        if (NamedItem(words) is not { } item) return;
        // Changed on the item in memory before the download is asked for; this method posts
        // nothing to the server about it.
        item.State = ItemState.Usable;
        DevConsole.Log($"{item.Id} {item.Key}");
        DownloadItem(ElementId.None, item.Key, SceneActivity.StripAndAssemble);
    }

    /// <summary>As if the run had ended: seconds, hints, parts tapped that couldn't move.</summary>
    private void FinishForTests(string[] words)
    {
        if (ModelScene.Instance is not { } scene)
        {
            DevConsole.Log("No firearm is open");
            return;
        }
        // This activity is settled by granting the item: the words are ignored and FinishActivity
        // isn't called.
        if (scene.Activity == SceneActivity.Operate)
        {
            GrantCurrentItem();
            DevConsole.Deactivate();
            return;
        }
        // A missing or unreadable time becomes 123, and the rest of the words still count.
        if (words is not [var time, ..] || !Util.TryParseDouble(time, out double seconds)) seconds = 123;
        // Each word falls back on its own: "60 x 2" gives 60 seconds, 4 hints because x is no
        // number, and 2 blocked parts.
        int hints = NumberAt(1, 4), blocked = NumberAt(2, 5);
        DevConsole.Log($"{seconds:0.##} s, {hints} hints, {blocked} parts that couldn't move");
        FinishActivity(scene.Activity, seconds, hints, blocked);

        int NumberAt(int word, int missing) => word < words.Length && Util.TryParseInt(words[word], out int number) ? number : missing;
    }

    private void AskForTutorial()
    {
        // If the menu of drills is on top, it and the screen under it are closed first, so that
        // the loading screen doesn't come to lie over them.
        if (Gui.CurrentLayer == LayerId.WatchDrills)
        {
            Gui.PopLayer();
            PopScreen();
        }
        PushScreen(ScreenId.ReloadingProfile);
        PostServerRequest(ServerRequestKind.RestartTutorial);
    }

    private void AddTestItem(string[] words)
    {
        if (words is not [var number, var name, ..] || !Util.TryParseInt(number, out int id) || Catalogue == null)
        {
            DevConsole.Log("Give a number and a name");
            return;
        }
        // A taken number or a taken name is enough to refuse. The number is looked up first, so
        // its item is the one reported when the two belong to different items.
        if ((GetItem(id) ?? FindItemByName(name)) is { } known)
        {
            DevConsole.Log($"There is {known.Id} {known.Key} already");
            return;
        }
        Catalogue.Add(name, new WeaponModel(name) { Id = id, DisplayName = "Test " + name.ToUpperInvariant(), Caption = name });
        // The screens are rebuilt between adding and showing, so that the map already knows the
        // new item when it is centred on it.
        RebuildMainScreens();
        ShowCatalogue(id, pan: false, centre: true, flag: false);
    }
}
