using System.Globalization;

namespace Lockwork.Game.Catalogue;

// What the server tells of items: stars, statistics and texts, kept for play without it.
public sealed partial class ItemStore
{
    /// <summary>Behind an item's id and a ':', in the store of texts.</summary>
    private const string StoredStats = "stats", StoredTexts = "texts";

    /// <summary>Between texts that are stored together.</summary>
    private const char StoredSeparator = '|';

    internal AnswerRow[] Answers => [AnswerRow.OnSuccess(ServerRequestKind.Favourites, answer => WeaponModel.NoteFlaggedIdsSent(answer))];

    /// <summary>Which items have the player's star: the server's list, else the one kept here. Stars are given by that one, so it follows.</summary>
    public void ApplyFlaggedItems(KeyValueArg answer)
    {
        if (Catalogue == null) return;
        // Without a server the answer is an old one.
        if (!app.OfflineMode) WeaponModel.TakeFlaggedIds(answer.GetString(Keys.Favourites));
        var ids = new HashSet<string>(WeaponModel.GetFlaggedIds());
        foreach (WeaponModel item in Catalogue.Values) item.Flagged = ids.Contains(item.Id.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Takes an item's statistics and texts, and keeps them for offline use.</summary>
    public void ApplyItemStats(KeyValueArg answer)
    {
        if (FindAnsweredItem(answer) is not { } item) return;
        string?[] stats = item.StatTexts ??= new string?[GameDefs.Statistics.Length];
        for (int i = 0; i < stats.Length; i++)
            stats[i] = answer.GetString(GameDefs.Statistics[i].Key, stats[i] ?? "");
        for (int i = 0; i < item.ServerTexts.Length; i++) item.ServerTexts[i] = answer.GetString(Pairs.Key(Keys.Target, i + 1), item.ServerTexts[i]);
        TakeBestScores(answer);
        if (app.OfflineMode || ServerTalk.LocalStore is not { } store) return;
        store.SetString($"{item.Id}:{StoredStats}", string.Join(StoredSeparator, stats));
        store.SetString($"{item.Id}:{StoredTexts}", string.Join(StoredSeparator, item.ServerTexts));
        store.Write();
    }

    /// <summary>The player's own with an item. Those that an answer lacks stay.</summary>
    internal void TakeBestScores(KeyValueArg answer)
    {
        if (FindAnsweredItem(answer) is not { } item) return;
        for (int i = 0; i < item.AnswerTexts.Length; i++) item.AnswerTexts[i] = answer.GetString(Pairs.Key(Keys.Note, i + 1), item.AnswerTexts[i]);
    }

    /// <summary>The next player may have none, nor has who begins anew.</summary>
    internal void ForgetBestScores()
    {
        foreach (WeaponModel item in AllItems)
        {
            Array.Fill(item.AnswerTexts, "");
            // The day's best may have been his.
            Array.Clear(item.Entries);
        }
    }

    /// <summary>Without a server: what was stored of the items' statistics.</summary>
    public void RestoreItemTexts()
    {
        if (ServerTalk.LocalStore == null) return;
        foreach ((string key, string value) in ServerTalk.LocalStore.Values)
        {
            if (key.Split(':') is not [var id, var kind] || !Util.TryParseInt(id, out int number) || GetItem(number) is not { } item) continue;
            string[] texts = value.Split(StoredSeparator);
            if (kind == StoredStats) Array.Copy(texts, item.StatTexts = new string?[GameDefs.Statistics.Length], Math.Min(texts.Length, GameDefs.Statistics.Length));
            else if (kind == StoredTexts) Array.Copy(texts, item.ServerTexts, Math.Min(texts.Length, item.ServerTexts.Length));
        }
    }
}
