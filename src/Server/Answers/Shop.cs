/*
 * Sells items, and all views of an item, for what the player has earned. Both purchases go the
 * same way: find the item, skip payment if the request has counted or the goods are there already,
 * otherwise check, pay, hand over and note the request through Results.NoteCounted. A refusal
 * isn't noted, so the same request can be tried again. Neither method saves the changed account
 * itself; Visitors.Answer does so after the answers that it runs.
 */
namespace Lockwork.Server;

/// <summary>Buying items and views with what was earned.</summary>
internal static class Shop
{
    private const char ItemSeparator = '|', PriceSeparator = '-';

    /// <summary>
    /// Each item gives its id, a hyphen and its price text, and a bar stands between items: 7-…|8-…
    /// for the ids 7 and 8.
    /// </summary>
    public static string Prices(Question question) => string.Join(ItemSeparator,
        question.Catalogue.Firearms.Select(static item => Pairs.Text(item.Id) + PriceSeparator + item.PriceText));

    public static void BuyItem(Question question)
    {
        Account player = question.Player;
        if (question.Item is not { } item)
        {
            question.Refuse(Sentence.NoSuchItem, code: 2);
            return;
        }
        // What was bought on another device costs nothing again.
        if (!Results.HasCounted(question) && !player.Owns(item.Id))
        {
            // The second price needs both the asked variant and an item that has one; anything
            // else falls back to the first, so Prices must not be empty.
            Price price = item.Prices[question.Asked.Text(Keys.Variant) == Keys.SecondPrice && item.Prices.Length > 1 ? 1 : 0];
            if (!CanPay(question, item, price))
            {
                question.Refuse(Sentence.TooDear, code: 1);
                ProfileAnswer.WriteNumbers(question, player);
                return;
            }
            // Currency is due even where tokens and friends are waived. CanPay has compared the
            // same amounts, so neither balance drops below zero.
            player.Currency -= price.Currency;
            // Tokens and friends are waived for what can be browsed anyway.
            if (!IsWaived(item)) player.Tokens -= price.Tokens;
            player.Give(item.Id);
            Results.NoteCounted(question);
        }
        question.Done();
        ProfileAnswer.WriteNumbers(question, player);
        question.Answer[Keys.Item] = question.Asked.Text(Keys.Item);
    }

    /// <summary>Opens all views of an item at once.</summary>
    public static void BuyViews(Question question)
    {
        if (question.Item is not { } item)
        {
            question.Refuse(Sentence.NoSuchItem);
            return;
        }
        uint bits = ProfileAnswer.BitsOf(question, question.Progress, item.Id);
        // One bit of AllViews that is set already is enough to skip the payment.
        if (!Results.HasCounted(question) && (bits & FreshPlayer.AllViews) == 0)
        {
            if (question.Player.Currency < Tuning.AllViewsPrice)
            {
                question.Refuse(Sentence.TooDear);
                ProfileAnswer.WriteNumbers(question, question.Player);
                return;
            }
            question.Player.Currency -= Tuning.AllViewsPrice;
            // The assignment inside the call also updates the local bits, which the answer reports
            // below.
            question.Reach(item.Id, bits |= FreshPlayer.AllViews);
            Results.NoteCounted(question);
        }
        question.Done();
        question.Answer[Keys.Item] = question.Asked.Text(Keys.Item);
        question.Answer.Put(Keys.Bits, bits);
        question.Answer.Put(Keys.Currency, question.Player.Currency);
    }

    /// <summary>
    /// Friends are only counted, not spent, and the query runs only if the item isn't waived and
    /// the tokens suffice.
    /// </summary>
    private static bool CanPay(Question question, Item item, Price price) =>
        question.Player.Currency >= price.Currency
        && (IsWaived(item) || question.Player.Tokens >= price.Tokens
            && question.Database.Number("SELECT count(*) FROM friend WHERE account = $1", question.Player.Id) >= price.Friends);

    /// <summary>
    /// CanPay and BuyItem must both go by this rule, or tokens could be taken that were never
    /// checked.
    /// </summary>
    private static bool IsWaived(Item item) => item.IsBrowsable || item.Facts.IsFree;
}
