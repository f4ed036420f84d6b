using static Lockwork.Game.Screens.AnswerRow;

namespace Lockwork.Game.Online;

public sealed partial class SignIn
{
    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.AccountLogin, LoginAnswered),
        On(ServerRequestKind.GameServicesLogin, LoginAnswered),
        On(ServerRequestKind.StoredLogin, LoginAnswered),
        On(ServerRequestKind.NewGuest, ApplyAccountResponse),
    ];
}
