/*
 * Builds the rows for failures, from a lost request to full storage. TryAgain offers a retry
 * beside quitting, Failure a single red button, and the other rows are put together from Dialog
 * directly.
 */
namespace Lockwork.Game.App;

// What went wrong, and what the player can do about it.
public static partial class ScreenTable
{
    /// <summary>
    /// CatalogueFailed sets Escape to -1, a position that no button has. ArchiveFailed borrows the
    /// texts of ModelFailed.
    /// </summary>
    private static ScreenRow[] ErrorRows =>
    [
        TryAgain(ScreenId.TransportFailed),
        TryAgain(ScreenId.AnswerRejected),
        TryAgain(ScreenId.AnswerChecksFailed),
        Failure(ScreenId.FatalError, "quit"),
        Failure(ScreenId.ErrorAndQuit, "quit") with { Values = app => [app.LastAnswerText] },
        Dialog(ScreenId.CatalogueFailed, DialogIcon.DownloadFailed) with { Buttons = ["try_again"], Escape = -1, Green = 0 },

        Failure(ScreenId.ModelFailed, "close"),
        Failure(ScreenId.ArchiveFailed, "close") with { TextsOf = ScreenId.ModelFailed },
        Failure(ScreenId.ItemPageFailed, "close"),
        Failure(ScreenId.RangeFailed, "close"),
        Dialog(ScreenId.NoRoomForModel, DialogIcon.StorageFull) with { Buttons = ["close"], Red = 0 },
        Dialog(ScreenId.NoRoomForCatalogue, DialogIcon.StorageFull) with { Buttons = ["quit"], Red = 0 },
        Dialog(ScreenId.RangeRefused) with { Buttons = ["close"] },
        Dialog(ScreenId.QuizRefused, DialogIcon.Quiz) with { Red = 0 },
    ];

    /// <summary>
    /// The only button stands at position 0, so Red must be 0 whatever its key is.
    /// </summary>
    private static ScreenRow Failure(ScreenId screen, string button) => Dialog(screen, DialogIcon.Warning) with { Buttons = [button], Red = 0 };

    /// <summary>The first text is the request's name, which tells a player nothing.</summary>
    private static ScreenRow TryAgain(ScreenId screen) => new(screen, static (app, row, texts) => ShowDialog(app, row, new(texts.Second, "")))
    {
        // Escape and Red both point at quit, position 1, and Green at try_again, position 0.
        Icon = DialogIcon.Warning,
        Buttons = ["try_again", "quit"],
        Escape = 1,
        Green = 0,
        Red = 1,
    };
}
