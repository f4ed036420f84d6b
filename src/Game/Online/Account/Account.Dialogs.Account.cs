using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// Keeping a guest's profile, and linking it with an account elsewhere.
public sealed partial class Account
{
    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.KeepProfile, (0, [Way.Back]), (1, [Way.Back, Way.Push(ScreenId.KeepProfileForm)]), (2, [Way.Back, Do(app => app.Account.KeepWithPlatform())])),
        Always(ScreenId.ProfileKeptByOther, Way.Show(ScreenId.KeepProfile)),
        Always(ScreenId.ProfileNotKept, Way.Show(ScreenId.KeepProfile)),
        Always(ScreenId.KeepPlatformMissing, Way.Show(ScreenId.KeepProfile)),
        Always(ScreenId.KeepPlatformUnavailable, Way.Show(ScreenId.KeepProfile)),
        new(ScreenId.ProfileKeptUnconfirmed, (0, [Way.Back, Way.Push(ScreenId.KeepProfile)]), (1, [Way.Back, Do(app => app.Account.CheckAccount())])),

        new(ScreenId.AccountChoice, (1, [Way.Back, Way.Push(ScreenId.LinkAccount)]), (2, [Way.Back, Do(app => app.Account.CheckAccount())])),
        new(ScreenId.ConfirmLeaveAccount, (0, [Way.Back, Way.Push(ScreenId.LeavingAccount), Ask(ServerRequestKind.LeaveAccount)])),
        new(ScreenId.AccountUnconfirmed, (1, [Way.Pop, Do(app => app.Account.CheckAccount())])),
        Always(ScreenId.LinkFormIncomplete, Way.Back, Way.Push(ScreenId.LinkAccount)),
        new(ScreenId.LinkAccount, (1, [Do(LinkAccount)])),
        Always(ScreenId.FirstNotice, Way.Back, Ask(ServerRequestKind.FirstNoticeSeen)),
    ];

    /// <summary>A guest makes one; who came through a platform links the one that he has.</summary>
    internal void AskForAccount() => app.PushScreen(app.Profile.HasFlagG ? ScreenId.KeepProfile : ScreenId.LinkAccount);

    private void LinkAccount()
    {
        (string name, string password) = MainDialogs.TakeLinkForm();
        if (name.Length == 0 || password.Length == 0)
        {
            app.ShowScreen(ScreenId.LinkFormIncomplete);
            return;
        }
        app.ShowScreen(ScreenId.LinkingAccount);
        app.Server.PostServerRequest(ServerRequestKind.LinkAccount, [Keys.Name, Keys.Password], [name, Util.Md5Hex(password)]);
    }
}
