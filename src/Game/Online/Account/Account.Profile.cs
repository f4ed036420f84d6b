namespace Lockwork.Game.Online;

// New accounts, links with those elsewhere, and the profile as a whole.
public sealed partial class Account
{
    /// <summary>A new account was made, or refused, or has to be made at another address of the server.</summary>
    private void ApplyRelocationAnswer(KeyValueArg answer)
    {
        app.PopScreen();
        switch (answer.GetInt(Keys.Result))
        {
            case AnswerCode.Done:
                AccountPassword = "";
                Gui.RememberLogin(AccountFieldA, "");
                app.PushScreen(ScreenId.AccountCreated);
                break;
            case AnswerCode.OtherServer when app.Server.SetServerBaseUrl(answer.GetString(Keys.Address)):
                ServerRequest asked = answer.Request!;
                app.PushScreen(ScreenId.CreatingAccount);
                app.Server.PostServerRequest(ServerRequestKind.CreateAccount, asked.Keys, asked.Values);
                break;
            default:
                app.PushScreen(ScreenId.AccountRefused);
                break;
        }
    }

    private void CheckAccount()
    {
        app.PushScreen(ScreenId.CheckingAccount);
        app.Server.PostServerRequest(ServerRequestKind.CheckAccount, (Keys.Check, Keys.Yes));
    }

    private void AccountChecked(KeyValueArg answer)
    {
        app.PopScreen();
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        app.Players.TakeNames(answer);
        bool full = app.Profile.HasFullAccount;
        app.PushScreen(answer.GetString(Keys.AccountMode) switch
        {
            Linked => full ? ScreenId.AccountLinked : ScreenId.AccountUnconfirmed,
            Kept => full ? ScreenId.ProfileKept : ScreenId.ProfileKeptUnconfirmed,
            _ => full ? ScreenId.AccountLinked : ScreenId.AccountChoice,
        });
    }

    private void LinkAccount()
    {
        (string name, string password) = TakeLinkForm();
        if (name.Length == 0 || password.Length == 0)
        {
            app.ShowScreen(ScreenId.LinkFormIncomplete);
            return;
        }
        app.ShowScreen(ScreenId.LinkingAccount);
        app.Server.PostServerRequest(ServerRequestKind.LinkAccount, (Keys.Name, name), (Keys.Password, Util.Md5Hex(password)));
    }

    private void AccountLinked(KeyValueArg answer)
    {
        app.PopScreen();
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        app.Players.TakeNames(answer);
        app.Profile.TakeCounters(answer);
        app.RebuildMainScreens();
        if (!app.Profile.HasFullAccount) app.PushScreen(ScreenId.AccountUnconfirmed);
    }

    /// <summary>Before profiles are merged: who has no account yet needs one first.</summary>
    private void ShowAccountTierDialog()
    {
        bool full = app.Profile.HasFullAccount;
        UiManager.Instance.ShowSpriteDialog(0, 1, "merge_profiles_title", full ? "merge_profiles_text" : "merge_profiles_link_text", app.IconGridAtlas,
            (int)(full ? DialogIcon.Search : DialogIcon.Account), [full ? "search_profiles" : "link_account", "cancel"], green: 0);
    }

    private void ProfilesSearched(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.Result) != AnswerCode.Done)
        {
            Util.QueueStat(UsageStatId.ProfilesNotSearched);
            app.ShowScreen(ScreenId.ProfilesNotSearched);
            return;
        }
        RewardText = answer.GetString(Keys.Text);
        if (RewardText.Length == 0) Util.QueueStat(UsageStatId.NoOtherProfiles);
        app.ShowScreen(RewardText.Length > 0 ? ScreenId.ProfilesFound : ScreenId.NoOtherProfiles);
    }

    /// <summary>What another profile would bring into this one.</summary>
    private void ShowRewardGrid()
    {
        UiManager gui = UiManager.Instance;
        var sprites = new List<int>();
        var kinds = new List<string>();
        foreach (string line in RewardText.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.Split('|', StringSplitOptions.RemoveEmptyEntries) is not [var count, var kind, _, ..])
            {
                AppLog.LogWarning("A reward without its fields: " + line);
                continue;
            }
            int sprite = app.Pictures.SignInAtlas?.FindSprite(kind + SignInSprites.LargeSuffix) ?? -1;
            if (sprite >= 0) sprites.Add(sprite);
            string key = "found_" + kind, name = gui.LookupString(key, false, out bool known);
            kinds.Add(known ? Util.FormatText(name, Util.ParseInt(count)) : $"{count} {kind}");
        }
        string text = Util.FormatText(gui.Translate("profiles_found_text"), UiManager.EscapeRichText(string.Join(", ", kinds)));
        gui.ShowWidgetDialog(0, 1, "profiles_found_title", UiManager.Finished(text), new SpriteGridPanel(app.Pictures.SignInAtlas, sprites), ["merge", "cancel"], green: 0);
    }

    private void ProfilesMerged(KeyValueArg answer)
    {
        bool done = answer.GetInt(Keys.Result) == AnswerCode.Done;
        Util.QueueStat(done ? UsageStatId.ProfilesMerged : UsageStatId.ProfilesNotMerged);
        app.ShowScreen(done ? ScreenId.ProfilesMerged : ScreenId.ProfilesNotMerged);
    }

    /// <summary>Whoever begins anew chooses his first firearm. If the game ends before he has, it asks again.</summary>
    private static string ChoosingKey => "first_item_to_choose" + ServerLink.Mark;

    internal bool HasFirstItemToChoose => !app.OfflineMode && app.Profile.CurrentItemId == Beginning.HomeItem
        && app.Profile.PlayerId > 0 && Util.GetInt(ChoosingKey) == app.Profile.PlayerId;

    private void ProfileWasReset(KeyValueArg answer)
    {
        app.Items.ForgetBestScores();
        TakeNewCollection(answer);
        Util.SetInt(ChoosingKey, app.Profile.PlayerId);
        app.Tutorial.TakeStep(answer);
        app.RebuildMainScreens();
        app.PushScreen(ScreenId.ChooseFirstItem);
    }

    private void FirstItemTaken(KeyValueArg answer)
    {
        Util.DeleteKey(ChoosingKey);
        TakeNewCollection(answer);
        app.RebuildMainScreens();
        app.Items.ShowProfileItem();
    }

    private void TakeNewCollection(KeyValueArg answer)
    {
        app.Profile.Load(answer);
        app.Items.ApplyItemFlags(answer, verbose: false);
        if (answer.Contains(Keys.Prices)) app.Buying.ApplyItemSpecList(answer.GetString(Keys.Prices));
        app.Server.RefreshProfile();
    }

    private void TakeRightsAnswer(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.Right) == 0) return;
        bool changed = app.Profile.SetRights(answer.GetString(Keys.Letters, app.Profile.Flags.Get()));
        app.Profile.TakeOwnedItems(answer);
        app.Items.LogUsableItems();
        if (!changed) return;
        if (app.CurrentScreen == ScreenId.Catalogue) app.Map.RefreshCatalogueStates(refreshWidgets: true);
        else if (ModelScene.Instance == null) app.RebuildMainScreens();
    }

    private void FindOtherProfiles()
    {
        app.Back();
        if (!app.Profile.HasFullAccount)
        {
            AskForAccount();
            return;
        }
        app.PushScreen(ScreenId.FindingProfiles);
        app.Server.PostServerRequest(ServerRequestKind.FindOtherProfiles);
    }
}
