namespace Lockwork.Game.Online;

// Kept on this device for times without a server, called as the server calls it.
public sealed partial class UserProfile
{
    public void WriteTo(KeyValueStore store)
    {
        store.SetInt(Keys.Score, Points);
        store.SetInt(Keys.Currency, ThirdCounter);
        store.SetInt(Keys.Tokens, SecondCounter);
        store.SetInt(Keys.Runs, StatA);
        store.SetInt(Keys.Firearms, RankMeasure);
        store.SetString(Keys.Completion, CompletionText);
        store.SetULong(Keys.Achievements, Achievements);
        if (UnlockedItems is { } owned) store.SetBytes(Keys.Owned, owned);
    }

    /// <summary>What the store lacks stays.</summary>
    public void ReadFrom(KeyValueStore store)
    {
        Points = store.GetInt(Keys.Score, Points);
        ThirdCounter = store.GetInt(Keys.Currency, ThirdCounter);
        SecondCounter = store.GetInt(Keys.Tokens, SecondCounter);
        StatA = store.GetInt(Keys.Runs, StatA);
        RankMeasure = store.GetInt(Keys.Firearms, RankMeasure);
        CompletionText = store.GetString(Keys.Completion, CompletionText);
        Achievements = store.GetULong(Keys.Achievements, Achievements);
        UnlockedItems = store.GetBytes(Keys.Owned) ?? UnlockedItems;
    }

    /// <summary>Without a server the game works it out, by the same rules.</summary>
    /// <param name="firearms">That count for it.</param>
    public void SetRank(int firearms)
    {
        RankMeasure = firearms;
        (Rank, RankStartPoints, PointsToNextRank, MeasureToNextRank) = Ranks.Of(Points, firearms);
    }
}
