namespace Lockwork.Game.App;

// Numbers that nothing opens. They are here so that whatever comes shows something.
public static partial class ScreenTable
{
    private static ScreenRow[] UnusedRows =>
    [
        .. new[] { 79, 112, 121, 122, 123, 141, 218, 219 }.Select(number => OneMoment((ScreenId)number)),
        .. new[] { 40, 43, 60, 91, 117, 118, 119, 120, 127, 133, 135, 180, 193, 221, 243, 244 }
            .Select(number => Dialog((ScreenId)number) with { TextsOf = ScreenId.AnswerRejected }),
    ];
}
