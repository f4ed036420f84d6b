using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Online;

/// <summary>With and without a platform that has friends and achievements of its own.</summary>
public sealed class PlatformTests
{
    [Fact]
    public void Without_a_platform_all_answers_are_neutral()
    {
        using HeadlessGame game = HeadlessGame.Boot();
        Assert.Null(PlatformServices.Instance);
        // The code reads "own", yet IsPlatform("own") is false, and so is a question for no
        // capabilities at all: without a platform nothing matches.
        Assert.Equal(("own", false, false, false), (PlatformServices.PlatformCode, PlatformServices.HasCapabilities(0), PlatformServices.IsPlatform("own"), PlatformServices.QueryB));
        Assert.Equal(AppController.Instance!.Profile.DisplayId, PlatformServices.PlayerId);
        bool? signedIn = null;
        SocialPlatformServices.SignIn(success => signedIn = success);
        // The variable starts as null, which would fail here too, so this also proves that the
        // callback was called before SignIn returned.
        Assert.False(signedIn);
        Assert.Equal(400, Util.StoreCode());
    }

    [Fact]
    public void A_platform_hears_of_achievements_and_of_each_score_until_it_has_it()
    {
        var platform = new SmallPlatform();
        using HeadlessGame game = HeadlessGame.Boot(platform);
        // Assert.True is itself the callback, so a refused sign-in fails the test on the spot.
        SocialPlatformServices.SignIn(Assert.True);
        PlatformServices services = PlatformServices.Instance!;
        // 0x401 is 0x400 and 0x1 together. One of the two bits is missing, and that is enough for
        // a no.
        Assert.Equal(("7", true, false), (PlatformServices.PlayerId, PlatformServices.HasCapabilities(0x400), PlatformServices.HasCapabilities(0x401)));

        Assert.True(services.ReportAchievement(AchievementKind.Stripped));
        services.ReportScore(0);
        platform.Works = false;
        services.ReportScore(50);
        platform.Works = true;
        services.ReportScore(50);
        services.ReportScore(50);
        // A score of 0 is not passed on. The first 50 is refused and so comes again, the second is
        // accepted, and the third is held back because the platform has it.
        Assert.Equal(["achievement_stripped 100", "points 50", "points 50"], platform.Heard);

        PlatformServices.AddFriendRows([new("k", "Ben", ""), new("k", "Ben again", "")]);
        // Both rows have the key k, so one player remains, with the name from the first row.
        Assert.Equal(["Ben -1"], AppController.Instance!.Profile.Players.Select(player => $"{player.Name} {player.Score}"));

        services.Shutdown();
        Assert.Equal("own", PlatformServices.PlatformCode);
    }

    [Fact]
    public void What_was_begun_outside_the_game_counts_when_the_player_stayed_there()
    {
        using HeadlessGame game = HeadlessGame.Boot(new SmallPlatform());
        SocialPlatformServices.SignIn(Assert.True);
        var services = (PlatformServicesCommon)PlatformServices.Instance!;
        Util.GameClockTick();
        foreach ((int seconds, string progress) in new[] { (4, "0 / 5"), (6, "1 / 5") })
        {
            // Marked anew in each round, so the seconds don't add up. Four seconds away are too
            // short to count, six are enough for one of the five tasks.
            PlatformServicesCommon.MarkStarted(PlatformServicesCommon.RateKey);
            game.Clock.Advance(seconds);
            services.CountVisits();
            Assert.Equal(progress, services.TaskProgressText(full: false));
        }
    }

    private sealed class SmallPlatform : SocialPlatform
    {
        public bool Works { get; set; } = true;
        public List<string> Heard { get; } = [];

        public override SocialUser LocalUser { get; } = new("7", "Anna");
        public override IReadOnlyList<SocialUser> Friends { get; } = [new("8", "Ben")];

        public override void SignIn(Action<bool> done) => done(Works);
        public override void LoadFriends(Action<bool> done) => done(Works);
        public override void LoadAchievements(Action<IReadOnlyDictionary<string, bool>?> done) => done(null);
        public override void ReportProgress(string achievement, double percent, Action<bool> done) => Hear($"{achievement} {percent}", done);
        public override void ReportScore(long score, string board, Action<bool> done) => Hear($"{board} {score}", done);
        public override void ShowAchievements() { }
        public override void ShowBoard() { }

        private void Hear(string what, Action<bool> done)
        {
            // Written down before the answer, so refused reports are in the list as well.
            Heard.Add(what);
            done(Works);
        }
    }
}
