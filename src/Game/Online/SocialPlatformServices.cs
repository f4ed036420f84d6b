using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>Friends, achievements and scores on the platform where the game is played.</summary>
public class SocialPlatformServices : PlatformServicesCommon
{
    private const uint Social = 0x400;
    private const int PictureQuality = 95;

    // The last score that the platform has taken, and the last that it was sent.
    private long confirmedScore = -1, pendingScore = -1;

    public SocialPlatformServices()
    {
        Capabilities |= Social;
        Code = SignInMethods.GameService;
    }

    /// <summary>The ranking that gets the player's points.</summary>
    private string LeaderboardId { get; init; } = "points";

    private static SocialPlatform Platform => Host.Social!;

    /// <summary>Asks the platform who plays. On success the game has its services from then on.</summary>
    public static void SignIn(Action<bool> done)
    {
        if (Host.Social is not { } platform)
        {
            done(false);
            return;
        }
        platform.SignIn(success =>
        {
            if (success && Instance == null && AppController.Instance is { } controller)
                controller.Object.Add(new SocialPlatformServices()).Begin(platform.LocalUser);
            done(success);
        });
    }

    private void Begin(SocialUser player)
    {
        AppLog.RecordCheckpoint(118);
        (PlatformPlayerId, PlatformPlayerName) = (player.Id, player.Name);
        new GameServicesModule(this).RegisterCommands();
        StartTask(KeepPicture(player));
        AppLog.RecordCheckpoint(138);
    }

    public override void LoadFriends()
    {
        DevConsole.LogPlain("Asking the platform for friends");
        Platform.LoadFriends(success =>
        {
            if (!success) return;
            DevConsole.LogPlain($"The platform knows {Platform.Friends.Count} friends");
            AppController.Instance!.Profile.SendFriendsUpdate([.. Platform.Friends.Select(friend => new FriendEntry(friend.Id, friend.Name))]);
            foreach (SocialUser friend in Platform.Friends) StartTask(KeepPicture(friend));
        });
    }

    /// <summary>Sends the player's picture to the game's server.</summary>
    public override void UploadAvatar()
    {
        if (Platform.LocalUser.Picture is not { } picture)
        {
            DevConsole.LogPlain("The platform has no picture of the player");
            return;
        }
        WebRequestQueue.Instance.EnqueuePostForm(AppController.Instance!.MainScreen, AppController.Instance.Server.GetServerBaseUrl() + ServerPaths.Pictures,
            MessageSubId.PlayerPictureSent,
            [FormPart.Text(Keys.Platform, PlatformCode), FormPart.Text(Keys.Player, PlayerId), new(Keys.Picture, picture.EncodeJpeg(PictureQuality), "player.jpg", "image/jpeg")]);
    }

    public override void ShowAchievementsUI() => Platform.ShowAchievements();

    public override void ShowLeaderboardUI() => Platform.ShowBoard();

    public override bool ReportAchievement(AchievementKind kind)
    {
        string id = AchievementId(kind);
        DevConsole.LogPlain("Reporting the achievement " + id);
        Platform.ReportProgress(id, 100, success => DevConsole.LogPlain(success ? "The platform has it" : "The platform doesn't take it"));
        return true;
    }

    /// <summary>Each score once, until the platform has taken it.</summary>
    public override void ReportScore(long score)
    {
        if (score == 0 || score == confirmedScore) return;
        pendingScore = score;
        Platform.ReportScore(score, LeaderboardId, success =>
        {
            if (success) confirmedScore = pendingScore;
            else DevConsole.PrintForced($"The platform doesn't take the score {pendingScore}");
        });
    }

    protected virtual string AchievementId(AchievementKind kind) => "achievement_" + GameDefs.AchievementName(kind);

    /// <summary>Pictures come when they come. Those of one colour are stand-ins.</summary>
    private static IEnumerable<Wait> KeepPicture(SocialUser user)
    {
        yield return Wait.Until(() => user.Picture != null);
        ImageStore.AddTexture(user.Id, user.Picture!, rejectPlain: true);
    }
}
