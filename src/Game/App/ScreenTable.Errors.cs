namespace Lockwork.Game.App;

// What went wrong, and what the player can do about it.
public static partial class ScreenTable
{
    private static ScreenRow[] ErrorRows =>
    [
        TryAgain(ScreenId.TransportFailed),
        TryAgain(ScreenId.AnswerRejected),
        TryAgain(ScreenId.AnswerChecksFailed),
        Dialog(ScreenId.ModelFailed, DialogIcon.Warning) with { Buttons = ["close"], Red = 0 },
        Dialog(ScreenId.CatalogueFailed, DialogIcon.DownloadFailed) with { Buttons = ["open_page"], Red = 0 },
        Dialog(ScreenId.StoredLoginFailed, DialogIcon.Warning) with { Values = app => [app.LoginErrorText] },
        Dialog(ScreenId.PlatformMissing, DialogIcon.Warning),
    ];

    /// <summary>The first argument is the request's name, which tells a player nothing.</summary>
    private static ScreenRow TryAgain(ScreenId screen) =>
        new(screen, (app, row, texts) => ShowDialog(app, row with { Values = _ => [texts.Second] }, texts))
        {
            Icon = DialogIcon.Warning,
            Buttons = ["try_again", "quit"],
            Escape = 1,
            Green = 0,
            Red = 1,
        };
}
