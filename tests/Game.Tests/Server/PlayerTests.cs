/*
 * Tests what the server does for a player's account by asking questions through Desk and reading
 * the answers as dictionaries of keys and texts. xUnit makes a new instance for each test, so each
 * begins with a desk of its own and one guest, Guest 1. desk.Player and desk.Session decide who
 * asks. States that would take long to reach by play are written with desk.Change, and time passes
 * only as the tests advance desk.Clock. Tests that need an account with almost nothing open a
 * second Desk with hasEverything set to false.
 */
namespace Lockwork.Game.Tests.Server;

/// <summary>Friends, wishes, the quiz, comparisons, and beginning anew.</summary>
public sealed class PlayerTests : IDisposable
{
    private const int Day = 24 * 3600;

    private readonly Desk desk = new();

    public PlayerTests() => desk.EnterAsGuest();

    public void Dispose() => desk.Dispose();

    /// <summary>
    /// Asks and keeps only the result code. Zero is success in these tests; the other codes tell
    /// refusals apart.
    /// </summary>
    private string Code(ServerRequestKind kind, params (string, string)[] pairs) => desk.Ask(kind, pairs)[Keys.Result];

    /// <summary>Somebody else; the player stays who he is.</summary>
    private int AddGuest()
    {
        (int player, string session) = (desk.Player, desk.Session);
        // Entering replaces both Player and Session. They are put back together, or later
        // questions would come from the new guest.
        desk.EnterAsGuest();
        int guest = desk.Player;
        (desk.Player, desk.Session) = (player, session);
        return guest;
    }

    [Fact]
    public void Friends_are_found_by_name_visited_and_left()
    {
        int second = AddGuest();
        // An unknown name and the player's own name get the same code.
        Assert.Equal("1", Code(ServerRequestKind.AddFriend, (Keys.Name, "Nobody")));
        Assert.Equal("1", Code(ServerRequestKind.AddFriend, (Keys.Name, "Guest 1")));
        // Blanks around the name and its case don't matter, and the answer brings the name as the
        // account has it.
        Dictionary<string, string> added = desk.Ask(ServerRequestKind.AddFriend, (Keys.Name, " guest 2 "));
        // Earned is a set of bits in which an achievement's enum value is the position of its bit.
        Assert.Equal(Pairs.Text(1 << (int)AchievementKind.FirstFriend), added[Keys.Earned]);
        Assert.Equal((Pairs.Text(second), "Guest 2"), (added[Keys.Id], added[Keys.Name]));
        // A friend who is already on the list gets 2, so the game can tell this from the 1 for a
        // name that can't be added.
        Assert.Equal("2", Code(ServerRequestKind.AddFriend, (Keys.Name, "Guest 2")));
        Assert.StartsWith($"{second};Guest 2;", desk.Ask(ServerRequestKind.FriendList)[Keys.Friends]);

        Dictionary<string, string> visited = desk.Ask(ServerRequestKind.VisitPlayer, (Keys.Id, Pairs.Text(second)));
        Assert.Equal((Pairs.Text(second), "Guest 2", false), (visited[Keys.OtherId], visited[Keys.Name], visited.ContainsKey(Keys.Account)));
        // The visit changed nothing about who is asking: a profile without an id is still that of
        // Guest 1.
        Assert.Equal(("-1", "Guest 1"), (desk.Ask(ServerRequestKind.VisitPlayer, (Keys.Id, "-1"))[Keys.OtherId], desk.Ask(ServerRequestKind.Profile)[Keys.Name]));

        // The counters are those of the player who is shown.
        desk.Change($"UPDATE account SET days = 9 WHERE id = {second}");
        // The Id in the question decides whose number comes back: the 9 just written for the
        // second guest, or the asker's own 1.
        Assert.Equal(("9", "1"), (desk.Ask(ServerRequestKind.Profile, (Keys.Id, Pairs.Text(second)))[Keys.B], desk.Ask(ServerRequestKind.Profile)[Keys.B]));

        Assert.Equal("Guest 2", desk.Ask(ServerRequestKind.RemoveFriend, (Keys.Id, Pairs.Text(second)))[Keys.Name]);
        // The first removal took him off the list, so the second finds no friend to remove.
        Assert.Equal("1", Code(ServerRequestKind.RemoveFriend, (Keys.Id, Pairs.Text(second))));
    }

    [Fact]
    public void Players_are_listed_from_the_top_or_around_oneself()
    {
        // With the guest of the constructor that makes 31 accounts, and the last one entered is
        // the one who asks.
        for (int i = 0; i < 30; i++) desk.EnterAsGuest();
        // Distinct scores that fall with the id make the order certain: Guest 1 has 999 and leads,
        // the asker has 969 and stands at place 31.
        desk.Change("UPDATE account SET score = 1000 - id");
        string[] top = desk.Ask(ServerRequestKind.DatedRecords, (Keys.Scope, "alltime"), (Keys.Filter, "everybody"), (Keys.First, "1"))[Keys.Rows].Split('\n');
        string[] own = desk.Ask(ServerRequestKind.DatedRecords, (Keys.Scope, "alltime"), (Keys.Filter, "everybody"), (Keys.First, "0"))[Keys.Rows].Split('\n');
        Assert.Equal((31, "Guest 1|999|-|-|"), (top.Length, top[0][..16]));
        // First = 0 asks for the part around the asker. Its first line tells the place where it
        // begins, here 21, ten above his own 31.
        Assert.Equal("|place:|21", own[0]);
        // Empty fields are dropped before counting, so this is the number of fields that hold
        // something.
        Assert.Equal(9, own[^1].Split('|', StringSplitOptions.RemoveEmptyEntries).Length);
        Assert.False(desk.Ask(ServerRequestKind.DatedRecords, (Keys.Scope, "country"))!.ContainsKey(Keys.Rows));
    }

    /// <summary>Everybody waits while one is made.</summary>
    [Fact]
    public void A_list_that_takes_long_is_kept_for_longer()
    {
        // The list and the desk must share one clock, since the test moves that clock to pretend
        // that making a list takes time.
        var list = new Lockwork.Server.KeptList<int>(desk.Clock);
        // Making this one seems to take two seconds, so the next call still gets 1 instead of
        // making 2. After 200 seconds it is too old and 3 is made. That took no time at all, so it
        // isn't kept either, and 4 follows at once.
        Assert.Equal(1, Get(1, seconds: 2));
        Assert.Equal(1, Get(2));
        desk.Clock.Advance(200);
        Assert.Equal(3, Get(3));
        Assert.Equal(4, Get(4));

        // Returns the value that was handed in only if the list was really made anew, which shows
        // whether a kept one was used.
        int Get(int value, float seconds = 0) => list.Get(() =>
        {
            // The clock moves inside the callback, where the list measures how long the making
            // took.
            desk.Clock.Advance(seconds);
            return [value];
        })[0];
    }

    [Fact]
    public void A_wish_costs_and_gathers_votes()
    {
        // The guest can't pay for a wish yet.
        Assert.Equal("9", Code(ServerRequestKind.SuggestItem, (Keys.Text, "A musket")));
        // The wish takes 5000 and leaves 2000. By the end of both votes 1000 coins and 1 of the 11
        // tokens are left.
        desk.Change("UPDATE account SET currency = 7000, tokens = 11");
        for (int copy = 0; copy < 2; copy++)
        {
            // An answer got lost, and the player tries again: that costs nothing.
            Assert.Equal("2000", desk.Ask(ServerRequestKind.SuggestItem, (Keys.Text, "A musket\nwith a bayonet---"), (Keys.Once, "1"))[Keys.Currency]);
        }
        // Both copies carry the mark 2, so the count stays at 1 instead of rising to 2.
        for (int copy = 0; copy < 2; copy++) Assert.Equal("1", desk.Ask(ServerRequestKind.NewsQuery, (Keys.Row, "1001"), (Keys.Code, "1"), (Keys.Once, "2"))[Keys.Count]);
        // Without a mark this is a new question, and its 100 votes are added to the one before:
        // 101.
        Dictionary<string, string> more = desk.Ask(ServerRequestKind.NewsQuery, (Keys.Row, "1001"), (Keys.Code, "100"));
        Assert.Equal(("101", "1", "1000", "1001:101,"), (more[Keys.Count], more[Keys.Tokens], more[Keys.Currency], more[Keys.Counters]));
        // Neither this number of votes nor, in the next line, a wish that doesn't exist is
        // accepted.
        Assert.Equal("9", Code(ServerRequestKind.NewsQuery, (Keys.Row, "1001"), (Keys.Code, "500")));
        Assert.Equal("9", Code(ServerRequestKind.NewsQuery, (Keys.Row, "555"), (Keys.Code, "1")));
        string records = desk.Database.Run(Lockwork.Server.Wishes.Suggestions);
        // What a player wrote ends no record.
        Assert.DoesNotContain("---", records);
        // The last line break is cut off first, or Split would give an empty piece more than the
        // ten lines expected.
        string[] record = records.TrimEnd('\n').Split('\n');
        Assert.Equal((10, "1001", "A musket", "101"), (record.Length, record[0], record[4], record[3]));
        // Of the name, the game would make the address of a picture, and ask there.
        Assert.Equal(Keys.None, record[1]);
    }

    /// <summary>The owner may come upon an old letter, or the report of an old design, and delete once more.</summary>
    [Fact]
    public void Who_is_deleted_leaves_no_letter_and_nobody_gets_his_number()
    {
        desk.Change("UPDATE account SET currency = 7000");
        Code(ServerRequestKind.SuggestItem, (Keys.Text, "A musket"));
        Code(ServerRequestKind.Message, (Keys.Text, "Please delete my account"));
        int gone = desk.Player;
        // Only the account's row is deleted here. That the letter and the wish go with it is what
        // the test is about.
        desk.Change($"DELETE FROM account WHERE id = {gone}");
        desk.EnterAsGuest();
        // The deleted account had the highest number, which is just the case where counting on
        // from the highest left would hand it out again.
        Assert.Equal((gone + 1, 0, 0), (desk.Player, desk.Number("SELECT count(*) FROM letter"), desk.Number("SELECT count(*) FROM wish")));
    }

    [Fact]
    public void Letters_are_short_and_few()
    {
        // This refused letter uses up none of the day's twenty, all of which are accepted
        // afterwards.
        Assert.Equal("9", Code(ServerRequestKind.Message, (Keys.Text, new string('x', 2001))));
        for (int i = 0; i < 20; i++) Assert.Equal("0", Code(ServerRequestKind.Message, (Keys.Title, "Hello"), (Keys.Text, "there")));
        Assert.Equal("9", Code(ServerRequestKind.Message, (Keys.Text, "one more")));
        // One second more than a day, so that all twenty letters lie more than a day back.
        desk.Clock.Advance(Day + 1);
        Assert.Equal("0", Code(ServerRequestKind.Message, (Keys.Text, "one more")));
    }

    [Fact]
    public void A_quiz_counts_once_and_then_waits()
    {
        // The stamp ties a result to the quiz that was started, and QuizResult has to bring it
        // back.
        string stamp = desk.Ask(ServerRequestKind.StartQuiz)[Keys.Stamp];
        // A quiz is under way, so a second start is refused until the wait is over or paid for.
        Assert.Equal("9", Code(ServerRequestKind.StartQuiz));
        desk.Clock.Advance(3);
        (string, string)[] result = [(Keys.Stamp, stamp), (Keys.Right, "40")];
        // Forty right answers bring 30 coins here, and the second copy with the same stamp leaves
        // 30 instead of making it 60.
        Assert.Equal(("30", "30"), (desk.Ask(ServerRequestKind.QuizResult, result)[Keys.Currency], desk.Ask(ServerRequestKind.QuizResult, result)[Keys.Currency]));
        // A stamp that belongs to no quiz of this player gets 1 and pays nothing.
        Assert.Equal("1", Code(ServerRequestKind.QuizResult, (Keys.Stamp, "another"), (Keys.Right, "5")));
        // Skipping costs 50, as 150 becoming 100 shows below, and the player has only 30.
        Assert.Equal("9", Code(ServerRequestKind.SkipQuizWait));
        desk.Change("UPDATE account SET currency = 150");
        // The question comes again when its answer got lost.
        for (int i = 0; i < 2; i++) Assert.Equal("100", desk.Ask(ServerRequestKind.SkipQuizWait)[Keys.Currency]);
        Assert.Equal("0", Code(ServerRequestKind.StartQuiz));
        // After four hours the quiz opens by itself, with no payment.
        desk.Clock.Advance(4 * 3600);
        Assert.Equal("0", Code(ServerRequestKind.StartQuiz));
    }

    /// <summary>The game asks once more, with the same mark.</summary>
    [Fact]
    public void Who_never_heard_an_answer_gets_the_same_again()
    {
        int second = AddGuest();
        // The comparison is opened before the loop, because ComparisonResult at its end needs the
        // name of a quiz that exists.
        string stamp = "", pair = desk.Ask(ServerRequestKind.Comparison, (Keys.Slot, "0"))[Keys.Quiz];
        // The order matters: StartQuiz yields the stamp for QuizResult, and a friend must be added
        // before he can be removed.
        foreach ((ServerRequestKind kind, (string, string) fact) in ((ServerRequestKind, (string, string))[])
            [
                (ServerRequestKind.StartQuiz, (Keys.Flag, "")), (ServerRequestKind.QuizResult, (Keys.Right, "2")),
                (ServerRequestKind.AddFriend, (Keys.Name, "Guest 2")), (ServerRequestKind.RemoveFriend, (Keys.Id, Pairs.Text(second))),
                (ServerRequestKind.ComparisonResult, (Keys.Quiz, pair)),
            ])
        {
            // Each question goes out twice with the same mark, made from its kind so that no two
            // kinds share one. The other facts are sent along with all kinds.
            Dictionary<string, string>[] answers = [.. Enumerable.Range(0, 2).Select(_ => desk.Ask(kind, fact, (Keys.Stamp, stamp), (Keys.Finished, "1"), (Keys.Once, $"{kind}")))];
            // A key missing from both answers counts as equal, since both give null. One that is
            // missing from a single answer fails the test.
            foreach (string key in (ReadOnlySpan<string>)[Keys.Result, Keys.Stamp, Keys.Gained, Keys.Gain + "1", Keys.Currency, Keys.Name])
                Assert.Equal(answers[0].GetValueOrDefault(key), answers[1].GetValueOrDefault(key));
            Assert.Equal("0", answers[0][Keys.Result]);
            // Hands the stamp of StartQuiz to the next round. Answers without a stamp reset it to
            // an empty text.
            stamp = answers[0].GetValueOrDefault(Keys.Stamp, "");
            desk.Clock.Advance(3);
        }
        // A new mark makes this a new question. Only 15 seconds have passed since the quiz began,
        // so the wait still applies.
        Assert.Equal("9", Code(ServerRequestKind.StartQuiz, (Keys.Once, "another")));
    }

    [Fact]
    public void A_clock_that_was_set_back_keeps_nobody_from_the_quiz()
    {
        desk.Clock.Advance(365 * Day);
        Assert.Equal("0", Code(ServerRequestKind.StartQuiz));
        // The quiz just started now lies a year ahead. If the wait were simply counted from it,
        // the player would be shut out for that year.
        desk.Clock.Advance(-365 * Day);
        Assert.Equal("0", Code(ServerRequestKind.StartQuiz));
        // The start after the clock was set back counts from the new time, so the usual wait holds
        // again.
        Assert.Equal("9", Code(ServerRequestKind.StartQuiz));
    }

    [Fact]
    public void A_clock_that_was_set_back_ends_no_row_of_days()
    {
        // The days visited are 0, 1, 2, 1, 2 and 3. Counting from 1, the row reaches 3 before the
        // step back.
        foreach (int days in (int[])[1, 1, -1, 1, 1])
        {
            desk.Clock.Advance(days * Day);
            Code(ServerRequestKind.Profile);
        }
        // Four if the day seen twice counts once, five if it counts again. Both will do, as long
        // as the row doesn't start over.
        Assert.InRange(desk.Number("SELECT days_in_row FROM account"), 4, 5);
    }

    [Fact]
    public void Only_the_first_firearm_is_free()
    {
        // The usual desk gives the player everything, so a first item could not be chosen there.
        using var first = new Desk(hasEverything: false);
        first.EnterAsGuest();
        // The question comes again when its answer got lost.
        for (int i = 0; i < 2; i++) Assert.Equal("1", first.Ask(ServerRequestKind.TakeFirstItem, (Keys.Item, "1"))[Keys.CurrentItem]);
        // The choice is spent on item 1; the repeated question above passed only because it named
        // the same item.
        Assert.Equal("9", first.Ask(ServerRequestKind.TakeFirstItem, (Keys.Item, "2"))[Keys.Result]);
    }

    [Fact]
    public void Each_day_of_the_week_has_its_comparison()
    {
        // The first of June 2026 is a Monday.
        Dictionary<string, string> opened = desk.Ask(ServerRequestKind.Comparison, (Keys.Slot, "0"));
        Assert.All(["item1", "item2", "archive1", "seed2", "description_left", "part_rows_right", "label1"], key => Assert.True(opened.ContainsKey(key), key));
        string[] pairs = desk.Ask(ServerRequestKind.Profile)[Keys.Pairs].Split(' ');
        // A pair is two ids joined by a hyphen. Sorting them makes 3-7 and 7-3 equal, so the week
        // must have seven different pairs whichever side an item is on.
        Assert.Equal(7, pairs.Select(static pair => string.Join('-', pair.Split('-').Order())).Distinct().Count());
        // On Monday the pair of Tuesday can be looked at, but finishing it pays nothing. It still
        // pays its 20 on the day itself.
        Assert.Equal("0", Finish(Open(1)));
        // Each pair is finished on its own day for 20 coins, and a second time for nothing. The
        // seventh completes the week and brings 100 more.
        for (int day = 0; day < 7; day++)
        {
            string quiz = Open(day);
            Assert.Equal("1", desk.Ask(ServerRequestKind.Heartbeat)[Keys.PairsOpen]);
            // What was begun on the last evening may end after midnight.
            if (day == 6) desk.Clock.Advance(Day);
            Assert.Equal(day == 6 ? "120" : "20", Finish(quiz));
            Assert.Equal("0", Finish(quiz));
            // On the last round the clock has already moved on above, so the loop ends on the
            // following Monday and not on Tuesday.
            if (day < 6) desk.Clock.Advance(Day);
        }
        Dictionary<string, string> monday = desk.Ask(ServerRequestKind.Profile);
        // A new week has begun, so the seven pairs of the last one no longer count as done.
        Assert.Equal("0", monday[Keys.PairsDone]);

        // Soon after midnight the game still shows the week before, and what is seen there is compared.
        desk.Clock.Advance(7 * Day);
        string[] shown = monday[Keys.Pairs].Split(' ')[6].Split('-');
        // PairsDay names the Monday of the week shown, so adding 6 gives its Sunday, which was
        // yesterday. Without it, slot 6 would mean the Sunday of the week that has just begun.
        Dictionary<string, string> late = desk.Ask(ServerRequestKind.Comparison, (Keys.Slot, "6"), (Keys.PairsDay, Pairs.Text(monday.Int(Keys.PairsDay) + 6)));
        // The profile lists ids and the comparison gives keys, so the catalogue translates. The
        // order is compared too: left must stay left.
        Assert.Equal(shown, new[] { "item1", "item2" }.Select(key => Pairs.Text(desk.Services.Files.Catalogue.Find(late[key])!.Id)));
        // Only 20, since no other pair of that week was done.
        Assert.Equal("20", Finish(late[Keys.Quiz]));

        string Open(int day) => desk.Ask(ServerRequestKind.Comparison, (Keys.Slot, Pairs.Text(day)))[Keys.Quiz];
        string Finish(string quiz) => desk.Ask(ServerRequestKind.ComparisonResult, (Keys.Quiz, quiz), (Keys.Finished, "1"))[Keys.Gain + "1"];
    }

    [Fact]
    public void An_item_is_paid_once()
    {
        (string, string)[] purchase = [(Keys.Item, "pocket_pistol"), (Keys.Variant, Keys.FirstPrice), (Keys.Once, "7")];
        Assert.Equal("2", Code(ServerRequestKind.BuyVariant, (Keys.Item, "musket")));
        // The refusal bears the mark 7 as well, yet it isn't kept as the answer to that mark: the
        // same question succeeds once there is money.
        Assert.Equal("1", Code(ServerRequestKind.BuyVariant, purchase));
        // The price is 50, so 20 are left. Paying twice would need 100.
        desk.Change("UPDATE account SET currency = 70");
        // The question comes again when its answer got lost.
        for (int i = 0; i < 2; i++)
        {
            Dictionary<string, string> bought = desk.Ask(ServerRequestKind.BuyVariant, purchase);
            Assert.Equal(("0", "20", "pocket_pistol"), (bought[Keys.Result], bought[Keys.Currency], bought[Keys.Item]));
        }
        // Nor does it cost anything on a device that doesn't know of it yet.
        Assert.Equal("20", desk.Ask(ServerRequestKind.BuyVariant, (Keys.Item, "1"), (Keys.Once, "8"))[Keys.Currency]);
    }

    [Fact]
    public void Each_days_first_login_pays_and_the_terms_come_until_the_player_agrees()
    {
        using var first = new Desk(hasEverything: false);
        Dictionary<string, string> guest = first.Ask(ServerRequestKind.NewGuest, (Keys.New, "1"));
        (string, string)[] login = [(Keys.Name, guest[Keys.Name]), (Keys.PasswordHash, guest[Keys.PasswordHash])];
        int coins = 0;
        // The seven payments of a row of days, and on the eighth day the first one again.
        foreach (int paid in (int[])[5, 5, 10, 10, 15, 15, 30, 5])
        {
            Dictionary<string, string> answer = first.Enter(ServerRequestKind.StoredLogin, login);
            // The sum grows inside the tuple, so the coins must be 5, 10, 20, 30, 45, 60, 90 and
            // 95 in turn.
            Assert.Equal((paid, coins += paid, "5,5,10,10,15,15,30"), (answer.Int(Keys.WeekPaid), answer.Int(Keys.Currency), answer[Keys.WeekValues]));
            // A second login on the same day has no WeekPaid at all, not even a zero.
            Assert.False(first.Enter(ServerRequestKind.StoredLogin, login).ContainsKey(Keys.WeekPaid));
            // The day changes before the heartbeat, which must not use up the new day: the next
            // login in the loop still has to be paid.
            first.Clock.Advance(Day);
            // A game that is still open then asks now and then.
            first.Ask(ServerRequestKind.Heartbeat);
        }
        Assert.Equal("1", first.Enter(ServerRequestKind.StoredLogin, login)[Keys.Terms]);
        first.Ask(ServerRequestKind.TermsAccepted);
        Assert.False(first.Enter(ServerRequestKind.StoredLogin, login).ContainsKey(Keys.Terms));
        // Five days back is a day before the last paid one, and it must not be paid a second time.
        first.Clock.Advance(-5 * Day);
        Assert.False(first.Enter(ServerRequestKind.StoredLogin, login).ContainsKey(Keys.WeekPaid));
        // Now 65 days back in all. At such a distance the payments start again, or the player
        // would have to wait until the old date returns.
        first.Clock.Advance(-60 * Day);
        Assert.True(first.Enter(ServerRequestKind.StoredLogin, login).ContainsKey(Keys.WeekPaid));
    }

    [Fact]
    public void A_day_ends_at_midnight_where_the_player_is()
    {
        using var first = new Desk(hasEverything: false);
        first.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("west", TimeSpan.FromHours(-8), null, null);
        Dictionary<string, string> guest = first.Ask(ServerRequestKind.NewGuest, (Keys.New, "1"));
        // Monday evening, Tuesday morning, Wednesday evening: elsewhere that is Tuesday twice, and then Thursday.
        foreach ((int hours, int weekDay) in ((int, int)[])[(14, 1), (16, 2), (32, 3)])
        {
            // The hours add up to 14, 30 and 62 since the start. The zone is eight hours behind,
            // which is enough to move the first and the last login to the day before.
            first.Clock.Advance(hours * 60 * 60);
            Assert.Equal(weekDay, first.Enter(ServerRequestKind.StoredLogin, (Keys.Name, guest[Keys.Name]), (Keys.PasswordHash, guest[Keys.PasswordHash])).Int(Keys.WeekDay));
        }
    }

    [Theory]
    [InlineData(5, 0)]
    [InlineData(16, 16)]
    [InlineData(999, 999)]
    public void Who_begins_anew_is_led_once_more_only_from_the_middle_of_the_tutorial(int step, int after)
    {
        using var first = new Desk(hasEverything: false);
        first.EnterAsGuest();
        // Step 5 falls back to 0 when the profile is reset, while 16 and 999 stay as they are.
        first.Change($"UPDATE account SET tutorial = {step}");
        Assert.Equal(after, first.Ask(ServerRequestKind.ResetProfile).Int(Keys.Tutorial));
    }

    /// <summary>The way that the tutorial leads.</summary>
    [Fact]
    public void A_new_player_earns_his_first_purchase()
    {
        using var first = new Desk(hasEverything: false);
        Dictionary<string, string> fresh = first.EnterAsGuest();
        // A new account owns item 6 but not item 1, and has no record yet of anything done with
        // item 6.
        Assert.Equal(("0", "G0a", true, false, false), (fresh[Keys.Tutorial], fresh[Keys.Letters], Owns(fresh, 6), Owns(fresh, 1), fresh.ContainsKey("done6")));
        Assert.Equal("0", first.Ask(ServerRequestKind.OpenItem, (Keys.Item, "service_pistol"))[Keys.Result]);
        // No coins are written into the account here, so the purchase below has to be paid from
        // what the player was given by playing.
        foreach (string activity in (string[])["strip", "disassemble", "assemble", "operate"])
            first.Ask(ServerRequestKind.ActivityResult, (Keys.Item, "6"), (Keys.Activity, activity));
        Dictionary<string, string> bought = first.Ask(ServerRequestKind.BuyVariant, (Keys.Item, "1"), (Keys.Variant, Keys.FirstPrice));
        Assert.Equal(("35", true), (bought[Keys.Currency], Owns(bought, 1)));
        Assert.Equal("0", first.Ask(ServerRequestKind.OpenItem, (Keys.Item, "pocket_pistol"))[Keys.Result]);

        // Owned is a row of bits in hexadecimal, eight items to a byte with the lowest bit first:
        // item 6 is bit 6 of byte 0, item 9 would be bit 1 of byte 1.
        static bool Owns(Dictionary<string, string> answer, int item) => (Convert.FromHexString(answer[Keys.Owned])[item / 8] >> item % 8 & 1) != 0;
    }

    [Fact]
    public void Play_time_is_no_longer_than_time()
    {
        Code(ServerRequestKind.ModelOpened, (Keys.Item, "6"));
        desk.Clock.Advance(100);
        // The game claims 5000 seconds, but only 100 have passed since the model was opened, so
        // 100 are counted.
        Code(ServerRequestKind.SceneClosed, (Keys.Seconds, "5000"));
        // No time has passed since the last report, so this one adds nothing.
        Code(ServerRequestKind.SceneClosed, (Keys.Seconds, "5000"));
        Assert.Equal("100", desk.Ask(ServerRequestKind.Profile)[Keys.PlaySeconds]);
    }

    [Fact]
    public void A_profile_begins_anew()
    {
        // Gives the account a score and a run first, so that the zeros below prove something.
        Code(ServerRequestKind.ActivityResult, (Keys.Item, "6"), (Keys.Activity, "strip"));
        Dictionary<string, string> fresh = desk.Ask(ServerRequestKind.ResetProfile);
        Assert.Equal(("0", "0", "0%", "Guest 1"), (fresh[Keys.Score], fresh[Keys.Runs], fresh[Keys.Completion], fresh[Keys.Name]));
        Assert.True(fresh.ContainsKey(Keys.Prices));
    }

    /// <summary>They come with the quiet question that follows each result.</summary>
    [Fact]
    public void Achievements_are_told_once()
    {
        Code(ServerRequestKind.ActivityResult, (Keys.Item, "6"), (Keys.Activity, "strip"));
        // The bits are read as an unsigned 64-bit number. The comparison below is exact, so no
        // other achievement may come with the first.
        ulong earned = ulong.Parse(desk.Ask(ServerRequestKind.Refresh)[Keys.Earned], System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal(1ul << (int)AchievementKind.FirstModel, earned);
        Assert.False(desk.Ask(ServerRequestKind.Refresh).ContainsKey(Keys.Earned));
    }

    [Fact]
    public void A_comparison_without_a_lost_life_is_an_achievement()
    {
        // Losing a life first keeps the two achievements apart: this run can bring only
        // FirstComparison, which is then out of the way when the last run is checked.
        Assert.Equal(AchievementKind.FirstComparison, Compare(finished: "1", lost: "1"));
        // No life was lost, but an unfinished comparison earns nothing.
        Assert.Equal(AchievementKind.None, Compare(finished: "0", lost: "0"));
        Assert.Equal(AchievementKind.NoLifeLost, Compare(finished: "1", lost: "0"));

        AchievementKind Compare(string finished, string lost) =>
            Earned(ServerRequestKind.ComparisonResult, (Keys.Quiz, desk.Ask(ServerRequestKind.Comparison, (Keys.Slot, "0"))[Keys.Quiz]),
                (Keys.Finished, finished), (Keys.LivesLost, lost));
    }

    [Fact]
    public void Painting_is_an_achievement_and_so_is_what_others_make_of_it()
    {
        // One drawing without zones, one with a zone but marked as somebody else's, and one of the
        // player's own.
        const string bare = """{ "zones": [] }""", foreign = """{ "foreign": "1", "zones": [{}] }""", own = """{ "zones": [{}] }""";
        Assert.Equal(AchievementKind.None, Keep("x"));
        // With two dollar signs single braces stay as text and double ones insert a value. Neither
        // an empty drawing nor a foreign one is the player's work.
        Assert.Equal(AchievementKind.None, Keep(PackedText.Pack($$"""{ "slot": "1", "slot1": {{bare}}, "slot2": {{foreign}} }""")));
        // The own drawing is in slot 2 while slot 1 is the chosen one, so all slots are looked at
        // and not just the current one.
        Assert.Equal(AchievementKind.FirstDesign, Keep(PackedText.Pack($$"""{ "slot": "1", "slot1": {{foreign}}, "slot2": {{own}} }""")));
        desk.Change($"INSERT INTO design (account, item, name, zones, job, thumb, shot, at) VALUES ({desk.Player}, 6, 'Red', 1, x'', x'', x'', 0)");
        Assert.Equal(AchievementKind.PublishedDesign, Earned(ServerRequestKind.Refresh));
        // Before each vote the achievement must still be missing, so it is checked with 0 to 9
        // votes. The tenth brings it.
        for (int i = 0; i < 10; i++)
        {
            Assert.Equal(AchievementKind.None, Earned(ServerRequestKind.Refresh));
            // Each vote comes from a new guest. AddGuest restores the player, so Refresh goes on
            // asking for the painter.
            desk.Change($"INSERT INTO vote VALUES (1, {AddGuest()}, 1)");
        }
        Assert.Equal(AchievementKind.PopularDesign, Earned(ServerRequestKind.Refresh));

        AchievementKind Keep(string jobs) => Earned(ServerRequestKind.PaintJobs, (Keys.Item, "6"), (Keys.Jobs, jobs));
    }

    /// <summary>
    /// Turns the bits into one achievement, the highest if there are several: 8 gives the one with
    /// the value 3. Zero is sorted out first, because Log2 of 0 is also 0 and would pass for a real
    /// one.
    /// </summary>
    private AchievementKind Earned(ServerRequestKind kind, params (string, string)[] pairs) =>
        ulong.TryParse(desk.Ask(kind, pairs).Text(Keys.Earned), out ulong earned) && earned != 0
            ? (AchievementKind)System.Numerics.BitOperations.Log2(earned) : AchievementKind.None;
}
