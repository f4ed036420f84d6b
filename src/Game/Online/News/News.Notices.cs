using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

// Reminders, numbers on buttons, and tips.
public sealed partial class News
{
    private const string TipPrefix = "tip_";

    /// <summary>Counts above it are only "more".</summary>
    private const int LargestCount = 10;

    // Seconds: since the last reminder, and of play in all.
    private const int RatingPause = 2700, RatingPlay = 3600, KeepPause = 3300, KeepPlay = 4200;

    /// <summary>For loading screens, in the player's language; null when there are none.</summary>
    public string[]? Tips { get; private set; }
    public int TipIndex { get; private set; }

    /// <summary>Never the same twice in a row; null when there are none.</summary>
    internal string? NextTip()
    {
        if (Tips is not { Length: > 0 } tips) return null;
        int step = tips.Length > 1 ? 1 + Util.RandomInt() % (tips.Length - 1) : 0;
        return tips[TipIndex = (TipIndex + step) % tips.Length];
    }

    /// <summary>After long play: a word about ratings, or about keeping the profile.</summary>
    public void ScheduleReminders()
    {
        if (app.OfflineMode || app.Tutorial.IsTutorialRunning) return;
        if (AppController.AlwaysRemindsVariable.GetBool() || Util.GetInt(ReminderKeys.RatingDone) == 0 && app.Profile.PlaySeconds > RatingPlay && SecondsSince(ReminderKeys.RatingTime) > RatingPause)
            Remind(MessageSubId.RatingReminder);
        if (Util.GetInt(ReminderKeys.KeepProfileRefused) == 0 && app.Profile.HasFlag('G') && app.Profile.PlaySeconds > KeepPlay && SecondsSince(ReminderKeys.KeepProfileTime) > KeepPause)
            Remind(MessageSubId.KeepProfileReminder);

        static double SecondsSince(string key) => Util.UnixTimeNow() - Util.GetInt(key);
        void Remind(MessageSubId reminder) => MessageQueue.Instance.Post(app.MainScreen, 1, reminder, group: MessageQueue.ControllerGroup);
    }

    /// <summary>Puts a number on a button; nothing for 0.</summary>
    /// <param name="vertical">Above 0 on the button's upper edge, below 0 beside its first line, 0 in its middle.</param>
    public void ShowCountToast(ElementId on, ElementId element, int count, int vertical, int offsetX)
    {
        UiManager gui = UiManager.Instance;
        if (count <= 0) gui.RemoveControlTree(element);
        else if (gui.FindControl(on) is { } button)
            app.News.AttachBadge(button, element, count > LargestCount ? SharedSprites.CountMore : Pairs.Key(SharedSprites.CountPrefix, count), vertical, offsetX, 1);
    }

    /// <summary>The related items at the foot of a page turn to the next ones, one after the other.</summary>
    private void StartCardBlink()
    {
        for (int i = 0; UiManager.Instance.FindControl(ElementId.FirstItemCard + i)?.Widget is BlinkingTitleWidget tile; i++) tile.TurnSoon(i);
    }

    public void LoadTips()
    {
        List<string> tips = [];
        for (int n = 1; UiManager.Instance.LookupString(Pairs.Key(TipPrefix, n), false, out bool found) is var tip && found; n++) tips.Add(tip);
        Tips = tips.Count > 0 ? [.. tips] : null;
        if (tips.Count > 0) TipIndex = (TipIndex + Util.RandomInt()) % tips.Count;
    }
}
