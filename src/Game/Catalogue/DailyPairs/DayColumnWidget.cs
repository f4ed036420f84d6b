using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>A day of the week and its two firearms, one above the other: to be compared, or with the mark that they were.</summary>
public sealed class DayColumnWidget : UiWidget
{
    /// <summary>Above the first card; between the two.</summary>
    private const int CaptionHeight = 16, RowGap = 10;

    /// <summary>What the window tells when its first day was chosen; the others follow.</summary>
    public const int FirstDayResult = 2;

    private const float StampSeconds = 0.75f, WaitSeconds = 0.5f;

    private const string DayNames = "day_";

    private static readonly Color doneColor = new(0, 0.8f, 0, 0.9f);

    private readonly float scale;
    private readonly WeaponModel? first, second;
    private readonly DateTime day;
    private readonly bool today, done, ahead;
    private TextBlock? caption;

    /// <summary>Until the stamp lies on the cards; at first it waits.</summary>
    private float stampLeft;

    /// <param name="ahead">The day is still to come.</param>
    /// <param name="new">The day's pair was compared just now: its mark is stamped onto the cards.</param>
    public DayColumnWidget(float scale, ProfilePair pair, DateTime day, bool today, bool ahead, bool done, bool @new)
    {
        AppController app = AppController.Instance!;
        (this.scale, this.day, this.today, this.ahead, this.done) = (scale, day, today, ahead, done);
        (first, second) = (app.Items.GetItem(pair.First), app.Items.GetItem(pair.Second));
        if (@new) stampLeft = StampSeconds + WaitSeconds;
    }

    /// <summary>Of the whole column.</summary>
    public static int HeightFor(float scale) => CaptionHeight + 2 * ItemGroup.RowHeightForScale(scale) + RowGap;

    public override bool ClickActivates()
    {
        Gui.FinishDialog(OwnerControl, animate: true, FirstDayResult + (OwnerControl.ElementId - ElementId.FirstDay));
        return false;
    }

    public override bool WantsHighlight() => true;

    public override void OnRegistered() =>
        caption = Gui.CreateTextBlock($"{Gui.Translate(Pairs.Key(DayNames, (int)day.DayOfWeek))} {day.Day.ToString(CultureInfo.InvariantCulture)}",
            today ? ControlFlags.Bold : ControlFlags.None);

    public override void Draw()
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        float alpha = OwnerControl.GetColor().A, cards = ahead ? 0.4f * alpha : done ? 0.8f * alpha : alpha;
        int y = (int)rect.Y + CaptionHeight;
        ControlFlags font = scale < 1 ? ControlFlags.Small : ControlFlags.None;
        // Grey would say that it can't be chosen; but a pair may be compared before its firearms are the player's.
        if (first != null) ItemGroup.DrawItemCell(first, (int)rect.X, y, font, grey: false, alpha: cards, scale: scale, progress: false);
        if (second != null) ItemGroup.DrawItemCell(second, (int)rect.X, y + ItemGroup.RowHeightForScale(scale) + RowGap, font, grey: false, alpha: cards, scale: scale, progress: false);
        Gui.DrawTextBlockInRect(rect with { Y = rect.Y - 4 }, caption, (today ? Palette.Green90 : Palette.White75).WithAlphaScale(alpha), ControlFlags.Centre);
        if (OwnerControl.IsUnderPointer())
            Gui.DrawOutline(new(rect.X - 2, y - 2, rect.Width + 4, rect.Height - CaptionHeight + 4), 1, Palette.White50.WithAlphaScale(alpha));
        DrawMark(alpha);
    }

    private void DrawMark(float alpha)
    {
        if (ahead || AppController.Instance is not { InterfaceAtlas: { } signs } app) return;
        float size = 4 / 3f * scale;
        if (stampLeft > 0)
        {
            bool waited = stampLeft < StampSeconds;
            stampLeft -= Util.ClockDelta();
            if (!waited && stampLeft < StampSeconds) Gui.Sounds.PlayUiSound(SoundNames.Reward);
            if (stampLeft <= 0) app.DailyPairs.ShowPendingGains();
            if (stampLeft >= StampSeconds) return;
            size *= 1 + 2 * Util.EaseInOut(MathF.Max(0, stampLeft / StampSeconds));
        }
        string name = done ? SpriteNames.DayDone : SpriteNames.DayOpen;
        if (!done) size = scale;
        int sprite = signs.FindSprite(name);
        float width = size * signs.GetSpriteWidth(sprite), height = size * signs.GetSpriteHeight(sprite);
        Rect place = OwnerControl.Rect with { Y = OwnerControl.Rect.Y + CaptionHeight, Height = OwnerControl.Rect.Height - CaptionHeight };
        signs.DrawSpriteAt(place.Centre.X - width / 2, place.Centre.Y - height / 2, sprite, (done ? doneColor : Palette.Yellow75).WithAlphaScale(alpha), size);
    }
}
