/*
 * Ties the server's answers about an opened item, a range and a comparison to the handlers of this
 * class.
 */
using static Lockwork.Game.Screens.AnswerRow;

namespace Lockwork.Game.Catalogue;

public sealed partial class ModelOpening
{
    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.OpenItem, ModelAnswered),
        BackThen(On(ServerRequestKind.OpenRange, RangeAnswered)),
        On(ServerRequestKind.Comparison, ComparisonAnswered),
    ];
}
