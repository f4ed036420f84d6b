/*
 * Handlers that change the asking player's goods or progress, or only report or refuse. Each works
 * on one Question, which carries both the request and the answer. Those that need an item refuse
 * and return before they change anything. TellNumbers reads the player as he is at that moment, so
 * it has to come after the change it reports.
 */
namespace Lockwork.Server;

/// <summary>What developers type into the console to try things out.</summary>
internal static class Commands
{
    /// <summary>
    /// Added on each call, so repeats pile up: 500 currency becomes 10,500, then 20,500.
    /// </summary>
    private const int GrantedCurrency = 10_000, GrantedTokens = 100;

    public static void GrantAllItems(Question question)
    {
        foreach (Item item in question.Catalogue.Firearms) question.Player.Give(item.Id);
        TellNumbers(question);
    }

    public static void GrantItem(Question question)
    {
        if (question.Item is not { } item)
        {
            question.Refuse(Sentence.NoSuchItem);
            return;
        }
        question.Player.Give(item.Id);
        TellNumbers(question);
        // Echoes the item as the game wrote it, not the id that it was resolved to.
        question.Answer[Keys.Item] = question.Asked.Text(Keys.Item);
    }

    public static void GrantCurrency(Question question)
    {
        question.Player.Currency += GrantedCurrency;
        question.Player.Tokens += GrantedTokens;
        TellNumbers(question);
    }

    /// <summary>All that can be reached with an item.</summary>
    public static void FinishItem(Question question)
    {
        if (question.Item is not { } item)
        {
            question.Refuse(Sentence.NoSuchItem);
            return;
        }
        // The OR keeps what the player already has: 0101 held and 0110 reachable give 0111. The
        // same value is stored and sent, so the two agree.
        uint bits = ProfileAnswer.BitsOf(question, question.Progress, item.Id) | item.Progress(0).Reachable;
        question.Reach(item.Id, bits);
        question.Done();
        question.Answer[Keys.Item] = question.Asked.Text(Keys.Item);
        question.Answer[Keys.Partial] = Keys.Yes;
        question.Answer.Put(Pairs.Key(Keys.Done, item.Id), bits);
    }

    public static void TellRefillRate(Question question)
    {
        question.Done();
        question.Answer.Put(Keys.RefillRate, 1);
    }

    /// <summary>The player's letters and items once more.</summary>
    public static void TellRights(Question question)
    {
        TellNumbers(question);
        question.Answer.Put(Keys.Right, 1);
        question.Answer[Keys.Letters] = ProfileAnswer.LettersOf(question.Player);
    }

    /// <summary>The catalogue comes with the game, as do its versions.</summary>
    public static void RefuseToPublish(Question question) => question.Refuse(Sentence.ComesWithGame);

    private static void TellNumbers(Question question)
    {
        question.Done();
        ProfileAnswer.WriteNumbers(question, question.Player);
    }
}
