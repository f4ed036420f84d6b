using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// The form for a new account, which also serves a guest who keeps the profile.
public sealed partial class Account
{
    internal DialogRow[] FormDialogs =>
    [
        new(ScreenId.AccountForm, (1, [SendForm(ServerRequestKind.CreateAccount, ScreenId.CreatingAccount)])),
        new(ScreenId.KeepProfileForm,
            (1, [SendForm(ServerRequestKind.KeepProfile, ScreenId.KeepingProfile)]),
            (DialogRow.Any, [Way.Back, Way.Push(ScreenId.KeepProfile)])),
        Always(ScreenId.AccountRefused, Way.Pop, Way.Push(ScreenId.AccountForm)),
    ];

    /// <summary>A form with a mistake stays on the way back: the notice leads to it again.</summary>
    private Way SendForm(ServerRequestKind kind, ScreenId banner) => Way.Do(app =>
    {
        if (!ValidateAccountForm()) return;
        app.PopScreen();
        app.PushScreen(banner);
        app.Server.PostServerRequest(kind, [Keys.Name, Keys.Email, Keys.Password, Keys.Consent],
            [AccountFieldA, AccountFieldB, Util.Md5Hex(AccountPassword), AppController.YesIf(Consent)]);
    });
}
