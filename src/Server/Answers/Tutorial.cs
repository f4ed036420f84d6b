namespace Lockwork.Server;

/// <summary>How far a new player was led, and beginning anew.</summary>
internal static class Tutorial
{
    /// <summary>A step never goes back.</summary>
    public static void Advance(Question question)
    {
        question.Player.Tutorial = Math.Max(question.Player.Tutorial, Math.Clamp(question.Asked.Int(Keys.Step), 0, Beginning.TutorialSteps));
        question.Done();
    }

    public static void Skip(Question question)
    {
        question.Player.Tutorial = Beginning.TutorialSkipped;
        question.Done();
    }

    public static void Restart(Question question)
    {
        question.Player.Tutorial = 0;
        question.Done();
        question.Answer.Put(Keys.Item, question.Player.CurrentItem);
        question.Answer.Put(Keys.Bits, ProfileAnswer.BitsOf(question, question.Progress, question.Player.CurrentItem));
    }

    /// <summary>Name, friends and designs stay. Who has done or skipped the tutorial isn't led once more.</summary>
    public static void ResetProfile(Question question)
    {
        Account player = question.Player;
        player.Score = player.Currency = player.Tokens = player.PlaySeconds = 0;
        player.Achievements = 0;
        player.Owned = [];
        player.Favourites = "";
        player.CurrentItem = Beginning.HomeItem;
        if (player.Tutorial < Beginning.TutorialSteps) player.Tutorial = question.Fresh.Tutorial;
        player.PairsDone = 0;
        question.Database.Do("DELETE FROM progress WHERE account = $1", player.Id);
        question.Database.Do("DELETE FROM run WHERE account = $1", player.Id);
        question.Progress.Clear();
        TellAll(question);
    }

    /// <summary>The first firearm of a player who begins anew is his to choose. He may ask for it again when the answer got lost.</summary>
    public static void TakeFirstItem(Question question)
    {
        if (question.Item is not { IsBrowsable: true } item || question.Player.Owned.Length > 0 && !question.Player.Owns(item.Id))
        {
            question.Refuse(Sentence.NoSuchItem);
            return;
        }
        question.Player.Give(item.Id);
        question.Player.CurrentItem = item.Id;
        TellAll(question);
    }

    private static void TellAll(Question question)
    {
        question.Done();
        ProfileAnswer.Write(question, question.Player);
        question.Answer[Keys.Prices] = Shop.Prices(question);
        question.Answer.Put(Keys.Tutorial, question.Player.Tutorial);
    }
}
