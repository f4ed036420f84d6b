namespace Lockwork.Game.App;

// What the buttons of dialogs do.
public partial class AppController
{
    /// <summary>Every dialog whose buttons do more than lead back.</summary>
    internal Dictionary<ScreenId, DialogRow> Dialogs => field ??=
        new DialogRow[][]
        {
            SignIn.Dialogs, Account.Dialogs, Server.Dialogs, Pictures.Dialogs, Results.Dialogs, Players.Dialogs, News.Dialogs, Quiz.Dialogs, Slides.Dialogs,
            Lists.Dialogs, Tutorial.Dialogs, Models.Dialogs, Page.Dialogs, Buying.Dialogs, Items.Dialogs, DailyPairs.Dialogs, Bars.Dialogs,
        }.SelectMany(rows => rows).ToDictionary(row => row.Screen);

    /// <param name="button">From 0 on; some dialogs have codes above 100.</param>
    private void HandleDialogResult(int button)
    {
        AppLog.RecordCheckpoint(13418);
        AppLog.RecordCheckpoint((int)CurrentScreen);
        PressedButton = button;
        foreach (Way way in WaysOf(CurrentScreen, button)) way.Go(this);
    }

    /// <summary>Of the dialog that has just closed, for ways that serve several buttons.</summary>
    internal int PressedButton { get; private set; }

    /// <summary>A button without a row leads back.</summary>
    private Way[] WaysOf(ScreenId screen, int button)
    {
        if (!Dialogs.TryGetValue(screen, out DialogRow? row)) return [Way.Back];
        foreach ((int named, Way[] ways) in row.Buttons)
            if (named == button) return ways;
        foreach ((int named, Way[] ways) in row.Buttons)
            if (named == DialogRow.Any) return ways;
        return [Way.Back];
    }
}
