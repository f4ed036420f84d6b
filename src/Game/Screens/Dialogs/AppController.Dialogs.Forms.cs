namespace Lockwork.Game.App;

// The form for a new account, which also serves a guest who keeps the profile.
public partial class AppController
{
    private static DialogRow[] formDialogs =>
    [
        new(ScreenId.AccountForm, (1, [SendForm(ServerRequestKind.CreateAccount, ScreenId.CreatingAccount)])),
        new(ScreenId.KeepProfileForm,
            (1, [SendForm(ServerRequestKind.KeepProfile, ScreenId.KeepingProfile)]),
            (DialogRow.Any, [Way.Back, Way.Push(ScreenId.KeepProfile)])),
        Always(ScreenId.AccountRefused, Way.Pop, Way.Push(ScreenId.AccountForm)),
        Always(ScreenId.AccountCreated, Way.Back, SignOut(ScreenId.SignInForm)),
    ];

    /// <summary>A form with a mistake stays on the way back: the notice leads to it again.</summary>
    private static Way SendForm(ServerRequestKind kind, ScreenId banner) => Way.Do(app =>
    {
        if (!app.ValidateAccountForm()) return;
        app.PopScreen();
        app.PushScreen(banner);
        app.PostServerRequest(kind, [Keys.Name, Keys.Email, Keys.Password, Keys.Consent],
            [app.AccountFieldA, app.AccountFieldB, Util.Md5Hex(app.AccountPassword), YesIf(app.AccountConsent)]);
    });
}
