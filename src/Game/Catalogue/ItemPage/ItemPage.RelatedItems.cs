/*
 * Scores the catalogue's items by their likeness to the selected one and keeps the best in
 * RelatedItems. RankRelatedItems walks the catalogue, lets RelatedWeights.Compare add up points
 * for shared traits, then weakens items that can be used already or were seen lately, and at the
 * end sorts and cuts the list. Beside each score goes a short text with its reasons. The
 * PageShownTime read here is stamped by ShowItemPage.
 */
using System.Globalization;
using System.Text;

namespace Lockwork.Game.Catalogue;

// Items that resemble the current one, for the strip of pictures on its page.
public sealed partial class ItemPage
{
    private const int MostRelatedItems = 30;

    /// <summary>Two firearms of the same time.</summary>
    private const int YearsApart = 20;

    // What was shown just now comes back four times weaker, and is as strong as ever after five minutes.
    private const float JustShown = 4, ForgottenAfter = 300;

    /// <summary>At most 30, the most alike first.</summary>
    public List<ItemSortEntry> RelatedItems { get; } = [];

    /// <summary>Looks for items like the current one.</summary>
    public void RankRelatedItems()
    {
        // Cleared before the checks, so without a selected item or a catalogue the list stays
        // empty.
        RelatedItems.Clear();
        if (app.Items.GetSelectedItem() is not { } current || app.Items.Catalogue is not { } catalogue) return;
        var weights = new RelatedWeights();
        foreach (WeaponModel item in catalogue.Values)
        {
            if (item == current || item.Id >= WeaponModel.FirstSpecialId || item.IsUnavailable || item.IsAltCatalogue != current.IsAltCatalogue) continue;
            var reason = new StringBuilder();
            int score = weights.Compare(item, current, reason);
            if (app.Items.CanUseItem(ownProfileOnly: false, item.Id, allowUnlockSwitch: false, force: false))
            {
                // Whole-number division: 45 becomes 22, and a 1 would become 0 and drop out below.
                score /= 2;
                reason.Append("open ");
            }
            if (item.PageShownTime > 0)
            {
                float age = (float)(Util.SecondsSinceClockStart() - item.PageShownTime);
                // Shown 150 seconds ago is half the way from 4 to 1, so the divisor is 2.5 and a
                // score of 22 becomes 9.
                float divisor = Util.Lerp(JustShown, 1, Math.Min(age / ForgottenAfter, 1));
                score = (int)Math.Round(score / (double)divisor);
                reason.Append(CultureInfo.InvariantCulture, $"{age:0}s/{divisor:0.0} ");
            }
            if (score > 0) RelatedItems.Add(new(item, score, reason.ToString().TrimEnd()));
        }
        // Sorted before the cut, so that the weakest go. List.Sort isn't stable: equal scores may
        // stand in either order.
        RelatedItems.Sort(static (a, b) => b.Score.CompareTo(a.Score));
        if (RelatedItems.Count > MostRelatedItems) RelatedItems.RemoveRange(MostRelatedItems, RelatedItems.Count - MostRelatedItems);
    }

    /// <summary>How much each likeness counts; developers can try others.</summary>
    private sealed class RelatedWeights
    {
        /// <summary>
        /// Read anew for each ranking, as RankRelatedItems makes a new instance.
        /// </summary>
        private readonly int firstSection = Weight("related_group", "20"), furtherSection = Weight("related_groups", "5"),
            picture = Weight("related_kind", "10"), calibre = Weight("related_calibre", "10"), period = Weight("related_period", "5");

        public int Compare(WeaponModel item, WeaponModel current, StringBuilder reason)
        {
            int score = 0;
            // The larger weight is for the compared item's own first section; its others earn the
            // smaller one each.
            for (int i = 0; i < item.Sections.Length; i++)
                if (current.InSection(item.Sections[i])) Add(i == 0 ? firstSection : furtherSection, i == 0 ? "group " : "groups ");
            if (item.PictureName == current.PictureName) Add(picture, "kind ");
            if (item.Calibres is [var first, ..] && current.Calibres is [var same, ..] && first == same) Add(calibre, "calibre ");
            // 1950 and 1969 share a period, 1950 and 1970 don't.
            if (Math.Abs(item.Year - current.Year) < YearsApart) Add(period, "period ");
            return score;

            void Add(int weight, string likeness)
            {
                score += weight;
                reason.Append(likeness);
            }
        }

        private static int Weight(string name, string missing) => DevConsole.RegisterVariable(name, ConsoleVariableType.Int, missing).GetInt();
    }
}
