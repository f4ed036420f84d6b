/*
 * Builds the controls of two dialogs: the week with one column a day, and a day's two firearms
 * side by side. The first copies the profile's pairs into week and weekDay, and the second reads
 * only that copy, so it shows nothing until the week has been shown. The week's window also
 * compares the profile's day bits with seenDays, so a column gets its stamp once and then a plain
 * mark.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

// The week, and the two firearms of a day.
public sealed partial class DailyPairs
{
    /// <summary>
    /// SideRoom is width kept free beside the columns; the gap between columns stays within
    /// LeastGap and MostGap.
    /// </summary>
    private const int DaysOfWeek = 7, LeastGap = 1, MostGap = 10, SideRoom = 120;

    /// <summary>Days whose mark the player has seen; at first all, so that only new ones are stamped.</summary>
    private uint seenDays = 255;

    /// <summary>The week, a column a day.</summary>
    public void ShowDayColumns()
    {
        const LayerId layer = LayerId.DailyPairs;
        UserProfile profile = app.Profile;
        (week, weekDay) = (profile.Pairs, profile.PairE);
        // The copy above is taken even when no frame opens; controls are made only inside an open
        // frame, which CloseDialogFrame ends.
        if (!Gui.OpenDialogFrame(1, 1, "daily_pairs_title", ["daily_pairs_explain", "close"], ControlFlags.FinishesDialog, layer, 400)) return;
        (float scale, int gap) = FitColumns();
        int width = ItemGroup.IconWidthForScale(scale), height = DayColumnWidget.HeightFor(scale), top = MainDialogs.IsCompactScreen() ? 4 : 10;
        // A server elsewhere may be a day ahead or behind.
        DateTime today = profile.PairE is > 0 and < 100_000 ? DateTime.UnixEpoch.AddDays(profile.PairE) : Util.Now().Date;
        // DayOfWeek counts from Sunday as 0, so adding 6 modulo 7 gives the days since Monday:
        // Monday 1 gives 0, Wednesday 3 gives 2, Sunday 0 gives 6.
        DateTime monday = today.AddDays(-(((int)today.DayOfWeek + 6) % DaysOfWeek));
        for (int i = 0; i < DaysOfWeek; i++)
        {
            // A done day missing from seenDays is new, and only then does the widget stamp its
            // mark. Days to come are disabled, and a day without a pair in the profile gets items
            // 1 and 1.
            bool done = DayBit(profile.PairsValue, i);
            ProfilePair pair = i < profile.Pairs.Length ? profile.Pairs[i] : new(1, 1);
            DateTime day = monday.AddDays(i);
            Gui.CreateWidgetControl(ElementId.FirstDay + i, (i * (width + gap), top, width, height),
                new DayColumnWidget(scale, pair, day, day == today, day > today, done, done && !DayBit(seenDays, i)),
                ControlFlags.Highlightable | ControlFlags.TakesPress | ControlFlags.FinishesDialog, layer).SetDisabled(day > today);
        }
        // Must follow the loop: set earlier, it would equal the profile's bits and no column would
        // count as new.
        seenDays = profile.PairsValue;
        // The last column has no gap after it, hence one gap is taken off; the gains then end
        // flush with Sunday's column.
        AddGains(profile, DaysOfWeek * (width + gap) - gap, top + height + 12, layer);
        Gui.CloseDialogFrame();
    }

    /// <summary>The two firearms of a day, and the button that compares them.</summary>
    public void ShowItemPairWindow(int day)
    {
        const LayerId layer = LayerId.ItemPair;
        // Before the week was shown, week is empty and every index ends here.
        if (day < 0 || day >= week.Length) return;
        WeaponModel?[] items = [app.Items.GetItem(week[day].First), app.Items.GetItem(week[day].Second)];
        // Both firearms must be found before the frame is opened, so no half-filled window
        // appears; this also makes the null-forgiving read in the loop hold.
        if (items is not [{ }, { }] || !Gui.OpenDialogFrame(1, 0, "item_pair_title", ["back", "item_pair_compare"], ControlFlags.FinishesDialog, layer)) return;
        // Pictures are twice as wide as high: 192 by 96 on screens narrower than 600, otherwise
        // 256 by 128.
        int width = ScreenRenderer.ScreenWidth < 600 ? 192 : 256, height = width / 2;
        for (int i = 0; i < items.Length; i++)
        {
            WeaponModel item = items[i]!;
            int x = i * (width + 34);
            Gui.CreateLabel(ElementId.Automatic, (x, 0, width, 18), UiManager.Finished(item.DisplayName), Palette.White90, ControlFlags.Centre | ControlFlags.Bold | ControlFlags.Shadow, layer);
            Gui.CreatePanel(ElementId.Automatic, (x, 22, width, height), Palette.Black50, layer: layer);
            (SpriteAtlas? atlas, int sprite) = app.PagePictures.PictureOf(item.Key);
            Gui.CreateSizedSprite(ElementId.Automatic, (x, 22, width, height), atlas, sprite, layer: layer);
            Gui.CreateFrame(ElementId.Automatic, (x, 22, width, height), 1, Palette.White15, layer: layer);
            // The ids run on from FirstOfPair, and PairChosen tells the two firearms apart by
            // them.
            Gui.CreateButton(ElementId.FirstOfPair + i, (x, height + 30, width, 26), "item_pair_open", ControlFlags.FinishesDialog, layer).Skin = Gui.GreyGradientSkin;
        }
        // The pictures stand 34 apart, so a sign of 32 leaves 1 on each side. With a height of 128
        // its top is 22 + 64 - 16 = 70, the middle of the pictures.
        Gui.CreateTintedSpriteByName(ElementId.Automatic, (width + 1, 22 + height / 2 - 16, 32, 32), app.SharedAtlas, SharedSprites.Versus, Palette.Amber, layer: layer);
        Gui.CloseDialogFrame(green: 1);
    }

    /// <summary>
    /// The first day is the highest of seven bits: day 0 reads bit 6, day 6 reads bit 0. A value of
    /// 64 thus marks Monday alone.
    /// </summary>
    private static bool DayBit(uint days, int day) => (days >> (DaysOfWeek - 1 - day) & 1) != 0;

    /// <summary>The largest columns that the screen has room for.</summary>
    private static (float Scale, int Gap) FitColumns()
    {
        // Scale matters more than gap: each scale is tried with gaps from 10 down to 1 before the
        // next smaller one. With icons 100 wide and a gap of 10, the screen must be wider than 700
        // + 60 + 120 = 880.
        for (float scale = 1; scale > 0.3f; scale -= 0.05f)
            for (int gap = MostGap; gap >= LeastGap; gap--)
                if (DaysOfWeek * ItemGroup.IconWidthForScale(scale) + gap * (DaysOfWeek - 1) + SideRoom < ScreenRenderer.ScreenWidth) return (scale, gap);
        // Used when nothing fitted, whether or not the columns have room at this size.
        return (0.3f, LeastGap);
    }

    /// <summary>What the comparisons have brought so far, and what they are.</summary>
    private static void AddGains(UserProfile profile, int width, int y, LayerId layer)
    {
        const int box = 60, caption = 170, row = 22;
        (string Text, int Value)[] gains = [("pairs_gained", profile.PairA), ("pairs_each", profile.PairB), ("pairs_week", profile.PairC)];
        for (int i = 0; i < gains.Length; i++)
        {
            int top = y + i * row;
            Gui.CreateLabel(ElementId.Automatic, (width - box - caption - 6, top + 1, caption, 18), gains[i].Text, Palette.White65, ControlFlags.Right | ControlFlags.Shadow, layer);
            Gui.CreatePanel(ElementId.Automatic, (width - box, top, box, 20), Palette.Black50, layer: layer);
            Gui.CreateLabel(ElementId.Automatic, (width - box, top + 1, box - 4, 18), UiManager.Finished(Util.FormatInt(gains[i].Value)), Palette.White90,
                ControlFlags.Right | ControlFlags.Shadow, layer);
        }
        // The help fills the left side, as high as the three rows (66), and stops 24 short of
        // their captions.
        Gui.CreateRichText(ElementId.Automatic, (0, y, width - box - caption - 30, gains.Length * row), Gui.Translate("daily_pairs_help"), Palette.White75, null, ControlFlags.Shadow, layer);
    }
}
