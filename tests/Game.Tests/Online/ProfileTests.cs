/*
 * Feeds UserProfile and LeaderboardRow with texts as a server might send them, broken ones among
 * them, and checks what is kept, dropped or refused. Answer packs keys and values into the form
 * that Load and LoadRank take. One test sends a profile through a KeyValueStore and back, and
 * another reads the protected letters. xUnit makes a new instance for each test and each row of
 * data, so no profile carries anything over to the next.
 */
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Online;

/// <summary>What a profile and a ranking make of the server's texts.</summary>
public sealed class ProfileTests : IDisposable
{
    private readonly HeadlessGame game = HeadlessGame.Boot();
    private readonly UserProfile profile = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Lists_are_read_as_far_as_they_make_sense()
    {
        // Each list holds something broken. Of the counters, "alone" has no value and "5:1:2" has
        // one too many, and for 3 the later 8 wins over 7. The pairs end at the lone 5, so 6-7 is
        // lost as well. Among the friends, x is no number and Ben's row is too short.
        profile.Load(Answer((Keys.PlayerId, "5"), (Keys.Counters, "3:7,alone,3:8,5:1:2,"), (Keys.Pairs, "1-2 3-4 5 6-7"), (Keys.Owned, "0201"), (Keys.Letters, "Gs"),
            (Keys.Friends, "7;Anna;;5;3;0;medal|x;Nobody;;1;1;0;|8;Ben;;9|9;Carl Friedrich von Anhalt;;9;?;0;Crown;2;key")));
        Assert.Equal((8, 0), (profile.GetCounter(3), profile.GetCounter(5)));
        Assert.Equal([new(1, 2), new(3, 4)], profile.Pairs);
        // The text is hexadecimal, lowest bit first within each byte: 02 sets bit 1, and 01 in the
        // second byte sets bit 8. Number 116 is there without being in the text. The range starts
        // at -1 and runs past the end, where the answer is just no.
        Assert.Equal([1, 8, 116], Enumerable.Range(-1, 200).Where(profile.HasBlobBit));
        // Carl with 9 stands before Anna with 5, although his row comes later. Long names are
        // shortened to initials before the last word.
        Assert.Equal(["C. F. v. Anhalt player 9 key", "Anna rank_3 5 "], profile.Players.Select(p => $"{p.Name} {p.Sign} {p.ScoreText} {p.Key}"));
        Assert.Equal((true, 0), (profile.HasFlagG, profile.AccountTier));
        profile.AddFlag('S');
        Assert.Equal(2, profile.AccountTier);
        profile.ToggleMarker();
        Assert.False(profile.LacksFlagLowerA);
        profile.ToggleMarker();
        Assert.Equal("GsS", profile.Flags.Get());
    }

    [Fact]
    public void What_an_answer_lacks_stays_where_it_must()
    {
        profile.Load(Answer((Keys.PlayerId, "5"), (Keys.Rank, "2"), (Keys.RankStart, "300"), (Keys.CurrentItem, "6"), (Keys.Owned, "40"), (Keys.QuizPrice, "100"), (Keys.Score, "350")));
        Assert.False(profile.LoadRank(Answer((Keys.Score, "1"))));
        Assert.False(profile.LoadRank(Answer((Keys.Rank, "2"))));
        // Neither an answer without a rank nor one with the same rank counts as a change. The rank
        // stays 2, but the start points are -1 and no longer 300.
        Assert.Equal((2, -1), (profile.Rank, profile.RankStartPoints));
        Assert.True(profile.LoadRank(Answer((Keys.Rank, "3"))));
        profile.Load(Answer((Keys.PlayerId, "5")));
        // The second answer names only the player. Item, price and owned firearms stay, while the
        // points fall to 0.
        Assert.Equal((6, 100, 0, true), (profile.CurrentItemId, profile.ExtraC, profile.Points, profile.HasBlobBit(6)));
    }

    [Fact]
    public void A_profile_comes_back_from_its_file_with_its_rank()
    {
        // The achievements are 2 to the power of 63 plus 1, which fits only an unsigned 64-bit
        // number. The owned 42 is hexadecimal and sets bits 1 and 6.
        profile.Load(Answer((Keys.PlayerId, "5"), (Keys.Score, "700"), (Keys.Currency, "30"), (Keys.Achievements, "9223372036854775809"), (Keys.Owned, "42"), (Keys.Completion, "12%")));
        var store = new KeyValueStore();
        profile.WriteTo(store);
        var again = new UserProfile();
        again.ReadFrom(store);
        again.SetRank(firearms: 2);
        // With 700 points there are 300 to go, so the next rank begins at 1000.
        Assert.Equal((700, 30, "12%", 3, 300), (again.Points, again.ThirdCounter, again.CompletionText, again.Rank, again.PointsToNextRank));
        Assert.True(again.HasAchievement((AchievementKind)63) && again.HasBlobBit(6) && !again.HasBlobBit(5));
    }

    [Fact]
    public void The_letters_of_a_profile_read_back_and_were_never_set_at_first()
    {
        Assert.Equal("", new ProtectedString().Get());
        var text = new ProtectedString("a ß 枪");
        Assert.Equal(("a ß 枪", true, false), (text.Get(), text.Contains('枪'), text.Contains('b')));
    }

    [Theory]
    [InlineData("Anna|1767225600|12500|61.5|-|3|Crown|1|-1|0|-1|3", 0, "2. Anna; 12,500; 2026-01-01; Time 01:01.50")]
    [InlineData("Anna|1767225600|120|61.5|tired|0||0|0|5|9", 0, "2. Anna; 120; 2026-01-01; Time 01:01.50 (tired)  10  2%")]
    [InlineData("Anna|1767225600|120|61.5|-|3", 1, "")]
    [InlineData("Anna|1767225600|12.5|61.5|-|3|", 2, "")]
    [InlineData("Anna|soon|120|61.5|-|3|", 3, "")]
    [InlineData("Anna|1767225600|120|long|-|3|", 6, "")]
    public void A_row_of_a_ranking_is_shown_or_refused(string line, int code, string shown)
    {
        var row = new LeaderboardRow();
        // The index counts from 0, so 1 is shown as place 2. A refused row gives a code that tells
        // the reason: 1 for too few fields, 2 for the score 12.5, 3 for the time "soon" and 6 for
        // the duration "long".
        Assert.Equal(code, row.Parse(line, 1, 100));
        if (code == 0) Assert.Equal(shown, $"{row.RankAndName}; {row.ScoreText}; {row.WhenText}; {row.DetailText}");
    }

    private static KeyValueArg Answer(params (string Key, string Value)[] pairs) =>
        new([.. pairs.Select(pair => pair.Key)], [.. pairs.Select(pair => pair.Value)]);
}
