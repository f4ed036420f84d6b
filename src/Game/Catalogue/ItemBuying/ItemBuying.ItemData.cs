namespace Lockwork.Game.Catalogue;

// What the server says about items: statistics, prices, archives, pictures.
public sealed partial class ItemBuying
{
    private const int AnswersToSave = 20;
    private const int ListedIds = 1000;

    /// <summary>Between texts that are stored together.</summary>
    private const char StoredSeparator = '|';

    private int answeredItems;

    /// <summary>Takes an item's statistics and texts, and keeps them for offline use.</summary>
    public void ApplyItemStats(KeyValueArg answer)
    {
        if (app.Items.FindAnsweredItem(answer) is not { } item) return;
        string?[] stats = item.StatTexts ??= new string?[GameDefs.Statistics.Length];
        for (int i = 0; i < stats.Length; i++)
            stats[i] = answer.GetString(GameDefs.Statistics[i].Key, stats[i] ?? "");
        for (int i = 0; i < item.ServerTexts.Length; i++)
        {
            item.ServerTexts[i] = answer.GetString(Pairs.Key(Keys.Target, i + 1), item.ServerTexts[i]);
            item.AnswerTexts[i] = answer.GetString(Pairs.Key(Keys.Note, i + 1), item.AnswerTexts[i]);
        }
        if (app.OfflineMode || ServerTalk.LocalStore is not { } store) return;
        store.SetString($"{item.Id}:{ItemStore.StoredStats}", string.Join(StoredSeparator, stats));
        store.SetString($"{item.Id}:{ItemStore.StoredTexts}", string.Join(StoredSeparator, item.ServerTexts));
        store.Write();
    }

    /// <summary>Takes the prices of all items: "id-price;other price", with the id 0 for all that aren't named.</summary>
    public void ApplyItemSpecList(string text)
    {
        if (app.Items.Catalogue is not { } catalogue) return;
        foreach (WeaponModel item in catalogue.Values) item.ClearSpecs();
        IntTripleSpec? usual = null;
        foreach (string entry in text.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = entry.Split('-', ';');
            if (parts.Length < 2) continue;
            int id = Util.ParseInt(parts[0]);
            if (id == 0) usual = new(parts[1]);
            else if (app.Items.GetItem(id) is { } item) (item.SpecA, item.SpecB) = (new(parts[1]), parts.Length > 2 ? new(parts[2]) : null);
        }
        foreach (WeaponModel item in catalogue.Values) item.SpecA ??= usual;
    }

    /// <summary>The model is fetched, to be there without a server.</summary>
    public void ApplyItemBundleAnswer(KeyValueArg answer)
    {
        DevConsole.LogPlain("Fetching " + answer.GetString(Keys.Item));
        if (app.Items.FindAnsweredItem(answer) is { } item && answer.Contains(Keys.ItemTotal)) item.Counter.Set(answer.GetInt(Keys.ItemTotal));
        if (answer.GetInt(Keys.Statistics) == 1) ApplyItemStats(answer);
        if (app.StartBundleDownload(answer.GetString(Keys.Archive), "model", app.Batch.OnStoredModelLoaded, answer) == null) app.Batch.ContinueBatch();
        if (++answeredItems % AnswersToSave == 0) ServerTalk.ResponseCache?.Save();
    }

    /// <summary>Registers a picture; one without a scheme lies on the game's server.</summary>
    public void OpenInImageStore(string address) => ImageStore.RegisterImageUrl(PictureAddress(address), highResolution: false);

    /// <summary>Of a picture that is named without its place: it lies on the game's server.</summary>
    public string PictureAddress(string name) =>
        Util.UrlSchemeOf(name) == UrlSchemeKind.None ? app.Server.GetServerBaseUrl() + ServerPaths.Pictures + Uri.EscapeDataString(name) : name;

    public void LogUsableItems()
    {
        DevConsole.LogPlain("Items that can be used:");
        for (int id = 0; id < ListedIds; id++)
            if (app.Items.CanUseItem(ownProfileOnly: true, id, allowUnlockSwitch: true, force: false)) DevConsole.LogPlain($"{id} {app.Items.GetItem(id)?.Key ?? "?"}");
    }
}
