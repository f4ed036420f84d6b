/*
 * Sends the answers to sign-in requests to their handlers: the three kinds of login share
 * ApplyLoginResponse, and a new guest's account goes to ApplyAccountResponse, which signs in with
 * it.
 */
using static Lockwork.Game.Screens.AnswerRow;

namespace Lockwork.Game.Online;

public sealed partial class SignIn
{
    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.AccountLogin, ApplyLoginResponse),
        On(ServerRequestKind.GameServicesLogin, ApplyLoginResponse),
        On(ServerRequestKind.StoredLogin, ApplyLoginResponse),
        On(ServerRequestKind.NewGuest, ApplyAccountResponse),
    ];
}
