/*
 * Ties two windows to the methods that build them, and gives a banner the texts of
 * ScreenId.Waiting.
 */
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Catalogue;

public sealed partial class Tutorial
{
    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.TutorialHint, () => app.Buying.PostTutorialHint()),
        Window(ScreenId.ChooseFirstItem, MainDialogs.ShowItemRowWindow),
        Banner(ScreenId.TakingFirstItem) with { TextsOf = ScreenId.Waiting },
    ];
}
