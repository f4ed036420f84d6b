/*
 * Fills the answer with the pairs that describe one account, who may be the asker or somebody
 * else. Write puts in the plain fields and counts first, then hands over to WriteNumbers for what
 * can be spent and is owned, and to WriteProgress for items and rank. Everything goes into the one
 * dictionary of the question, so Refuse, which clears it, must not come after. WriteNumbers also
 * stands alone, as when a quiz has changed the currency.
 */
namespace Lockwork.Server;

/// <summary>A player, as every answer tells him.</summary>
internal static class ProfileAnswer
{
    private const char RowSeparator = '|';

    public static void Write(Question question, Account player)
    {
        Dictionary<string, string> answer = question.Answer;
        // The asker's own progress is the dictionary that Reach updates, so what was reached
        // during this request shows. Anybody else's is read from the database.
        Dictionary<int, uint> progress = player.Id == question.Player.Id ? question.Progress : question.ProgressOf(player);
        answer.Put(Keys.PlayerId, player.Id);
        answer.Put(Keys.Group, 0);
        answer[Keys.Name] = player.Name;
        // What one signs in with is nobody else's business.
        if (player.Id == question.Player.Id) answer[Keys.Account] = player.Login;
        answer.Put(Keys.OwnAccount, player.Letters.Contains(PlayerLetter.Guest) ? 0 : 1);
        answer[Keys.Letters] = LettersOf(player);
        answer.Put(Keys.PlaySeconds, player.PlaySeconds);
        answer.Put(Keys.Days, player.Days);
        answer.Put(Keys.Runs, question.Database.Number("SELECT count(*) FROM run WHERE account = $1 AND activity <> $2", player.Id, (int)SceneActivity.Challenge));
        answer.Put(Keys.Best, Rankings.FirstPlaces(question, player));
        answer.Put(Keys.Achievements, player.Achievements);
        answer.Put(Keys.CurrentItem, player.CurrentItem);
        answer.Put(Keys.QuizPrice, Quiz.Price);
        // Looks at the stored bits, without the views that BitsOf adds for all. The shift comes
        // before the mask, so this tests the single bit numbered Statistic.Complete.
        var mastered = progress.Where(static item => (item.Value >> Statistic.Complete & 1) != 0);
        answer[Keys.Mastered] = string.Join(RowSeparator, mastered.Select(static item => Pairs.Text(item.Key)));
        answer[Keys.Friends] = Friends.RowsOf(question, player);
        answer[Keys.Counters] = Wishes.VotesOf(question, player);
        WriteNumbers(question, player);
        WriteProgress(question, progress, player);
        Comparisons.Write(question, player);
    }

    /// <summary>What can be spent, and what was bought with it.</summary>
    public static void WriteNumbers(Question question, Account player)
    {
        question.Answer.Put(Keys.Score, player.Score);
        question.Answer.Put(Keys.Currency, player.Currency);
        question.Answer.Put(Keys.Tokens, player.Tokens);
        question.Answer[Keys.Owned] = Convert.ToHexStringLower(OwnedBy(question, player));
    }

    /// <summary>As the game reads it: until new players are led to their first purchase, all views of all items are open.</summary>
    public static uint BitsOf(Question question, Dictionary<int, uint> progress, int item) =>
        progress.GetValueOrDefault(item) | (question.Fresh.HasEverything ? FreshPlayer.AllViews : 0);

    public static IEnumerable<LevelProgress> AllProgress(Question question, Dictionary<int, uint> progress) =>
        question.Catalogue.Firearms.Select(item => item.Progress(BitsOf(question, progress, item.Id)));

    /// <summary>
    /// The last letters are worked out on each call and not stored: guests get no account letter,
    /// and any right above Player adds the tester's.
    /// </summary>
    public static string LettersOf(Account player) => player.Letters
        + (player.Letters.Contains(PlayerLetter.Guest) ? "" : PlayerLetter.Account) + (player.Right > Right.Player ? PlayerLetter.Tester : "");

    private static void WriteProgress(Question question, Dictionary<int, uint> progress, Account player)
    {
        // Goes by the firearms of the catalogue, so stored progress for any other item is left out
        // here.
        LevelProgress[] items = [.. AllProgress(question, progress)];
        question.Answer[Keys.Completion] = LevelProgress.Completion(items);
        foreach (LevelProgress item in items)
            if (item.Bits != 0) question.Answer.Put(Pairs.Key(Keys.Done, item.ItemId), item.Bits);
        int firearms = items.Count(static item => Ranks.Counts(item.Bits));
        question.Answer.Put(Keys.Firearms, firearms);
        Ranks.Of((int)player.Score, firearms).Write(question.Answer);
    }

    private static byte[] OwnedBy(Question question, Account player)
    {
        IEnumerable<int> gifts = question.Catalogue.Firearms.Where(item => question.Fresh.HasEverything || item.IsGift).Select(static item => item.Id);
        // Gifts are marked in a copy, and player.Owned stays as it is. The length leaves room for
        // ids below FirstSpecialItem even when little is stored; a gift's id past the end would
        // throw.
        byte[] owned = new byte[Math.Max(player.Owned.Length, LevelProgress.FirstSpecialItem / 8)];
        player.Owned.CopyTo(owned, 0);
        // One bit for each item, lowest first: id 10 sets bit 2 of byte 1, which is 4.
        foreach (int id in gifts) owned[id / 8] |= (byte)(1 << id % 8);
        return owned.AsSpan().TrimEnd((byte)0).ToArray();
    }
}
