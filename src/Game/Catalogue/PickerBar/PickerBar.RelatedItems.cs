using System.Globalization;
using System.Text;

namespace Lockwork.Game.Catalogue;

// Items that resemble the current one, as a strip of pictures.
public sealed partial class PickerBar
{
    private const int MostRelatedItems = 30;

    /// <summary>Two firearms of the same time.</summary>
    private const int YearsApart = 20;

    // What was shown just now comes back four times weaker, and is as strong as ever after five minutes.
    private const float JustShown = 4, ForgottenAfter = 300;

    /// <summary>At most 30, the most alike first.</summary>
    public List<ItemSortEntry> RelatedItems { get; } = [];

    /// <summary>Has their pictures: the large ones, unless some of them have none there.</summary>
    public SpriteAtlas? RelatedAtlas { get; private set; }

    /// <summary>Of the similar firearms: how many show at once, and how many there are in all.</summary>
    public int RelatedColumns { get; private set; }

    public int RelatedCount { get; private set; }

    /// <summary>Pictures of similar firearms, which take turns when there are more than fit.</summary>
    private void LayoutRelatedItems(int left, int width, int top, int height)
    {
        const int scrollRoom = 24, mostColumns = 10, mostRowsOnSmallScreens = 5, scrollWidth = 20;
        RankRelatedItems();
        int columns = Math.Min(Math.Min((width - scrollRoom) / (2 * height), mostColumns), RelatedItems.Count);
        if (columns <= 0) return;
        int rows = RelatedItems.Count / columns;
        if (app.IsSmallScreen) rows = Math.Min(rows, mostRowsOnSmallScreens);
        (RelatedColumns, RelatedCount) = (columns, rows * columns);
        RelatedAtlas = RelatedItems.TrueForAll(related => app.PagePictures.CatalogueSprites?.FindSprite(related.Item.Key) >= 0) ? app.PagePictures.CatalogueSprites : app.CatalogueAtlas;
        int picture = 2 * height, gap = (width - scrollRoom - columns * picture) / (columns + 1);
        for (int i = 0; i < columns; i++)
            Gui.CreateWidgetControl(ElementId.FirstItemCard + i, (left + gap + i * (picture + gap), top + 1, picture, height - 1), new MainItemListWidget(i),
                ControlFlags.Highlightable, LayerId.Picker);
        if (rows > 1)
            Gui.CreateWidgetControl(ElementId.Automatic, (left + width - 22, top + 2, scrollWidth, height - 4), new RowPickerWidget(), ControlFlags.TakesPress, LayerId.Picker);
    }

    /// <summary>They turn to the next ones, one after the other.</summary>
    internal static void StartCardBlink()
    {
        for (int i = 0; Gui.FindControl(ElementId.FirstItemCard + i)?.Widget is BlinkingTitleWidget tile; i++) tile.TurnSoon(i);
    }

    /// <summary>Looks for items like the current one.</summary>
    public void RankRelatedItems()
    {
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
                score /= 2;
                reason.Append("open ");
            }
            if (item.PageShownTime > 0)
            {
                float age = (float)(Util.SecondsSinceClockStart() - item.PageShownTime);
                float divisor = Util.Lerp(JustShown, 1, Math.Min(age / ForgottenAfter, 1));
                score = (int)Math.Round(score / (double)divisor);
                reason.Append(CultureInfo.InvariantCulture, $"{age:0}s/{divisor:0.0} ");
            }
            if (score > 0) RelatedItems.Add(new(item, score, reason.ToString().TrimEnd()));
        }
        RelatedItems.Sort(static (a, b) => b.Score.CompareTo(a.Score));
        if (RelatedItems.Count > MostRelatedItems) RelatedItems.RemoveRange(MostRelatedItems, RelatedItems.Count - MostRelatedItems);
    }

    /// <summary>How much each likeness counts; developers can try others.</summary>
    private sealed class RelatedWeights
    {
        private readonly int firstSection = Weight("related_group", "20"), furtherSection = Weight("related_groups", "5"),
            picture = Weight("related_kind", "10"), calibre = Weight("related_calibre", "10"), period = Weight("related_period", "5");

        public int Compare(WeaponModel item, WeaponModel current, StringBuilder reason)
        {
            int score = 0;
            for (int i = 0; i < item.Sections.Length; i++)
                if (current.InSection(item.Sections[i])) Add(i == 0 ? firstSection : furtherSection, i == 0 ? "group " : "groups ");
            if (item.PictureName == current.PictureName) Add(picture, "kind ");
            if (item.Calibres is [var first, ..] && current.Calibres is [var same, ..] && first == same) Add(calibre, "calibre ");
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
