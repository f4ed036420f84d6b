/*
 * Lists the statistics of the selected item with icon, name and reward, and opens the screen of
 * the one that is tapped. OnRegistered reads the item's layout once and prepares the texts;
 * DrawItem asks the item again at each drawing, so the colour follows its progress. The three
 * arrays belong together: the same index means the same row in each.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>What can be reached with the selected item, green where the player has. A tap explains a row.</summary>
public sealed class WeaponStatsList : ListBox
{
    private const float IconSize = 35;
    private const ControlFlags CaptionFont = ControlFlags.Large | ControlFlags.Bold;

    private int[] statistics = [];
    private TextBlock?[] captions = [], rewards = [];
    private int firstIcon;

    private static AppController App => AppController.Instance!;

    public override void OnRegistered()
    {
        base.OnRegistered();
        // Without an item the arrays are left as they are and no count is set.
        if (App.Items.GetSelectedItem() is not { } item) return;
        firstIcon = App.Pictures.PickAtlasForSize(IconSize, out _);
        statistics = [.. item.GetProgressLayout()];
        rewards = [.. statistics.Select(statistic => Gui.CreateTextBlock(item.GetStatReward(statistic).TrimStart(), ControlFlags.None))];
        // Rewards must be laid out first, as each name gets the room its reward leaves: with a
        // control 400 wide and a reward of 60, that is 400 - 80 - 60 = 260.
        captions = [.. statistics.Select((statistic, i) => LayOut(item.GetStatName(statistic), (int)OwnerControl.Rect.Width - 80 - (rewards[i]?.Width ?? 0)))];
        Count = statistics.Length;
    }

    /// <summary>Long ones are smaller before they are cut.</summary>
    private static TextBlock? LayOut(string caption, int room)
    {
        // Each step measures with the font chosen so far. With a room of 260, a caption of 300 in
        // the large font falls back to the normal one; if that still needs 270, it becomes small.
        // One that fits keeps its font through both steps, and what is too long even when small is
        // limited by the room given at the end.
        ControlFlags font = CaptionFont;
        foreach (ControlFlags smaller in (ReadOnlySpan<ControlFlags>)[ControlFlags.None, ControlFlags.Small])
            if (Gui.MeasureText(font, caption).X > room) font = smaller;
        return Gui.CreateTextBlock(caption, font, room);
    }

    public override int ItemHeight(int row) => (int)IconSize + 4;

    public override void DrawItem(int row, in Rect rect)
    {
        if (App.Items.GetSelectedItem() is not { } item || App.Pictures.ButtonAtlas is not { } plates) return;
        StatDefinition statistic = GameDefs.Statistics[statistics[row]];
        Color color = OwnerControl.WithControlAlpha(item.HasProgressBit(statistic.Index) ? Palette.Green : Palette.White90);
        // The icon is firstIcon, the start for the chosen size, plus a column that depends on the
        // kind of item; the statistic's Flag selects the atlas.
        int column = item.IsBrowsable ? statistic.Column : statistic.AltColumn;
        AchievementList.DrawPlate(plates, new(rect.X + IconSize + 4, rect.Y, rect.Width - IconSize - 14, 0), 0.55f, color.WithAlphaScale(0.35f));
        App.Pictures.IconAtlases[statistic.Flag]?.DrawSprite(new(rect.X, rect.Y, IconSize, IconSize), firstIcon + column, color);
        if (captions[row] is { } caption)
            Gui.DrawTextBlockAt(rect.X + IconSize + 14, rect.Y + (IconSize - caption.Height) / 2, caption, color, ControlFlags.None);
        if (rewards[row] is { } reward)
            Gui.DrawTextBlockAt(rect.Right - 20 - reward.Width, rect.Y + (IconSize - reward.Height) / 2, reward, color, ControlFlags.None);
    }

    public override void OnSelect()
    {
        // Selecting a row is not enough to open it; other selections end here.
        if (!IsOpeningTap) return;
        // The choice is made before the screen is pushed, so that it is already in place when the
        // screen comes up.
        App.Page.ChooseStatistic(statistics[Selected]);
        App.PushScreen(ScreenId.Statistic);
    }
}
