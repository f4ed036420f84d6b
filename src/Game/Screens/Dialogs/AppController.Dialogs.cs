namespace Lockwork.Game.App;

// What the buttons of dialogs do.
public partial class AppController
{
    /// <summary>Every dialog whose buttons do more than lead back.</summary>
    internal static readonly Dictionary<ScreenId, DialogRow> Dialogs =
        new DialogRow[][] { startDialogs, failureDialogs, itemDialogs, playerDialogs, accountDialogs, formDialogs, quizDialogs, newsDialogs, reminderDialogs }
            .SelectMany(rows => rows).ToDictionary(row => row.Screen);

    /// <summary>Ends the game.</summary>
    private static Way Quit => Way.Do(_ => Util.QuitApp());

    /// <param name="button">From 0 on; some dialogs have codes above 100.</param>
    public void HandleDialogResult(int button)
    {
        AppLog.RecordCheckpoint(13418);
        AppLog.RecordCheckpoint((int)CurrentScreen);
        pressedButton = button;
        foreach (Way way in WaysOf(CurrentScreen, button)) way.Go(this);
    }

    /// <summary>Of the dialog that has just closed, for ways that serve several buttons.</summary>
    private int pressedButton;

    /// <summary>A button without a row leads back.</summary>
    internal static Way[] WaysOf(ScreenId screen, int button)
    {
        if (!Dialogs.TryGetValue(screen, out DialogRow? row)) return [Way.Back];
        foreach ((int named, Way[] ways) in row.Buttons)
            if (named == button) return ways;
        foreach ((int named, Way[] ways) in row.Buttons)
            if (named == DialogRow.Any) return ways;
        return [Way.Back];
    }

    private static Way Do(Action<AppController> act) => Way.Do(act);

    private static Way Send(ServerRequestKind kind) => Way.Do(app => app.PostServerRequest(kind));

    private static Way Count(UsageStatId stat) => Way.Do(_ => Util.QueueStat(stat));

    private static DialogRow Always(ScreenId screen, params Way[] ways) => new(screen, (DialogRow.Any, ways));
}
