namespace Lockwork.Game.Online;

// The player's profile and the platform where the game is played.
public sealed partial class ServerTalk
{
    /// <summary>Asks the platform who plays, and keeps the guest's profile with that player.</summary>
    internal void KeepWithPlatform()
    {
        app.PushScreen(ScreenId.Waiting);
        SocialPlatformServices.SignIn(OnSocialSignIn);
    }

    private void OnSocialSignIn(bool success)
    {
        if (success && PlatformServices.Instance is { } services)
        {
            PostServerRequest(ServerRequestKind.KeepProfileWithPlatform, [Keys.Id, Keys.Name], [services.PlatformPlayerId, services.PlatformPlayerName]);
            return;
        }
        UiManager.Instance.CloseBanner();
        app.ShowScreen(ScreenId.KeepPlatformMissing);
    }

    /// <summary>The same for a platform that knows players by a name and a text that proves it.</summary>
    public void OnNamedSignIn(bool success, string name, string proof)
    {
        if (success)
        {
            PostServerRequest(ServerRequestKind.KeepProfileWithName, [Keys.Name, Keys.Text], [name, proof]);
            return;
        }
        UiManager.Instance.CloseBanner();
        app.ShowScreen(ScreenId.KeepProfile);
    }
}
