/*
 * Checks that settings survive restarts, damage, a killed program and other games that write to
 * the same file. A further SettingsStore opened on the same path plays the part of a restart or of
 * another game, and shows what has really reached the file. The path lies in a random folder of
 * the test's own, which Dispose deletes. For the kill, the test program starts itself again with
 * the explicit test Saves_until_it_is_killed and hands over the path in an environment variable.
 */
using System.Diagnostics;
using System.Globalization;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Tests.Platform;

public sealed class SettingsStoreTests : IDisposable
{
    /// <summary>Where a test that is killed writes its settings.</summary>
    private const string FileOfChild = "LOCKWORK_SETTINGS_FILE";

    /// <summary>
    /// Just a name: nothing makes the folder here, so tests that write a file by hand create it
    /// first, and Dispose asks whether it exists.
    /// </summary>
    private readonly string folder = Path.Combine(TestHost.Folder, Path.GetRandomFileName());

    private string Settings => Path.Combine(folder, "settings.txt");

    public void Dispose()
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void What_was_set_is_there_after_a_restart()
    {
        SettingsStore store = SettingsStore.Open(Settings);
        // The file keeps one setting a line, with tabs between its parts, so tabs and line breaks
        // in a key or value must be escaped. The backslash followed by a plain t or n checks that
        // such text isn't taken for an escape on the way back.
        store.Set("a key\twith = all\\t", "first\nsecond\\n\t\r\"ä\"");
        store.Set("count", int.MinValue);
        store.Set("speed", 0.1f);
        store.Set("never", float.NaN);
        store.Set("gone", 1);
        store.Delete("gone");
        store.Save();
        // A guest's login lies among them.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Settings));

        SettingsStore again = SettingsStore.Open(Settings);
        Assert.Equal("first\nsecond\\n\t\r\"ä\"", again.GetText("a key\twith = all\\t"));
        // Tuples compare with Equals, for which NaN equals NaN; with == this could not hold.
        Assert.Equal((int.MinValue, 0.1f, float.NaN), (again.GetInt("count"), again.GetFloat("speed"), again.GetFloat("never")));
        Assert.False(again.Has("gone"));
        // Another kind of value counts as missing.
        Assert.Equal(("none", 7), (again.GetText("count", "none"), again.GetInt("speed", 7)));
    }

    [Fact]
    public void Changes_reach_the_file_by_themselves()
    {
        SettingsStore store = SettingsStore.Open(Settings);
        store.Set("lang", "de");
        // There is no call of Save here, so the file can come only from the store's own delayed
        // writing.
        Assert.True(RealTime.Until(() => File.Exists(Settings)));
        Assert.Equal("de", SettingsStore.Open(Settings).GetText("lang"));
        File.Delete(Settings);
        // Nor does one that never rests put it off.
        int turns = 0;
        // The counter gives each Set a new value, so there is a fresh change to write every time.
        Assert.True(RealTime.Until(() => File.Exists(Settings), () => store.Set("slider", turns++)));
    }

    [Fact]
    public void Two_games_at_once_keep_each_others_changes()
    {
        SettingsStore first = SettingsStore.Open(Settings);
        first.Set("sound", 1);
        first.Set("old", 1);
        first.Save();
        SettingsStore second = SettingsStore.Open(Settings);
        second.Set("sound", 0);
        second.Delete("old");
        second.Save();
        // The first store still holds sound = 1 and old = 1 from before the other's save. Its
        // second save may bring in just its own change, lang, or it would undo what the other did.
        first.Set("lang", "de");
        first.Save();

        SettingsStore next = SettingsStore.Open(Settings);
        Assert.Equal((0, "de", false), (next.GetInt("sound"), next.GetText("lang"), next.Has("old")));
    }

    [Fact]
    public void Two_games_that_begin_at_once_agree()
    {
        // Both open before there is a file, so neither knows of the other's values.
        SettingsStore first = SettingsStore.Open(Settings), second = SettingsStore.Open(Settings);
        first.Agree(("name", "a"), ("hash", "of a"));
        // The pair of the first is in the file by now, without a Save, so the second takes over
        // both values and drops its own. Taking one of them alone would join a name to the wrong
        // hash.
        second.Agree(("name", "b"), ("hash", "of b"));
        Assert.Equal(("a", "of a"), (second.GetText("name"), second.GetText("hash")));
        second.Save();
        // One that isn't as it should be gives way.
        SettingsStore next = SettingsStore.Open(Settings), memory = new();
        Assert.Equal("a", next.GetText("name"));
        // This store already knew "a" when it was opened, so here the new value wins and is in the
        // file at once.
        next.Agree(("name", "c"));
        Assert.Equal(("c", "c"), (next.GetText("name"), SettingsStore.Open(Settings).GetText("name")));
        memory.Agree(("name", "d"));
        Assert.Equal("d", memory.GetText("name"));
    }

    [Fact]
    public void Games_that_save_in_the_same_moment_lose_nothing()
    {
        const int games = 4, changes = 15;
        // Four stores write 15 keys each, such as "2 7", and save after every one. A save that
        // wrote its own view without taking in the others' would lose some of the 60.
        Parallel.For(0, games, new ParallelOptions { MaxDegreeOfParallelism = games }, game =>
        {
            SettingsStore store = SettingsStore.Open(Settings);
            for (int i = 0; i < changes; i++)
            {
                store.Set($"{game} {i}", i);
                store.Save();
            }
        });
        SettingsStore all = SettingsStore.Open(Settings);
        Assert.Equal(games * changes, Enumerable.Range(0, games).Sum(game => Enumerable.Range(0, changes).Count(i => all.Has($"{game} {i}"))));
    }

    /// <summary>Where no file can be made there is nobody to wait for.</summary>
    [Fact]
    public void Only_another_game_is_waited_for()
    {
        // A folder stands where the turn's file would be made, so making it fails though no other
        // game holds it. TakeTurn must then give null at once.
        Directory.CreateDirectory(Settings + ".turn");
        var watch = Stopwatch.StartNew();
        Assert.Null(SafeFile.TakeTurn(Settings));
        // Waiting would take 5 seconds.
        Assert.InRange(watch.ElapsedMilliseconds, 0, 4000);
    }

    [Fact]
    public void A_damaged_file_costs_only_its_damaged_lines()
    {
        Directory.CreateDirectory(folder);
        // The lines are a good one, one of garbage, a number that can't be read, a good one, and
        // one cut off at the end.
        File.WriteAllText(Settings, "text\tlang\tde\n\0\0\0garbage\nint\tcount\tmany\nint\tscore\t12\nte");
        SettingsStore store = SettingsStore.Open(Settings);
        Assert.Equal(("de", 12, false), (store.GetText("lang"), store.GetInt("score"), store.Has("count")));
    }

    [Theory]
    [InlineData("")]
    [InlineData("\0\0\0\0")]
    [InlineData("text\tlang\tru\ntext\tlog")]
    public void What_damage_has_taken_comes_back_from_the_start_before(string damaged)
    {
        // Each round opens the store anew, as a start would. The second finds "de" and saves "fr",
        // and the copy of what it found, "de", stays in the file ending in .before.
        foreach (string language in (string[])["de", "fr"])
        {
            SettingsStore store = SettingsStore.Open(Settings);
            store.Set("login", "guest");
            store.Set("lang", language);
            store.Save();
        }
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Settings + ".before"));
        File.WriteAllText(Settings, damaged);
        SettingsStore.Open(Settings).Save();
        SettingsStore next = SettingsStore.Open(Settings);
        // In the third case the line with "ru" is whole and counts, while the login was cut off
        // and comes from the copy. The other two cases have no whole line, so both values come
        // from the copy.
        Assert.Equal(("guest", damaged.Contains("ru") ? "ru" : "de"), (next.GetText("login"), next.GetText("lang")));
    }

    [Fact]
    public void A_file_that_cannot_be_read_is_left_alone_and_the_player_can_be_told()
    {
        Directory.CreateDirectory(folder);
        File.WriteAllText(Settings, "text\tlang\tde\n");
        SettingsStore store;
        // The stream is closed again as soon as Open returns, so the later Save could write. It
        // must not, as it would replace settings the store has not read.
        using (new FileStream(Settings, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) store = SettingsStore.Open(Settings);
        store.Set("lang", "ru");
        store.Save();
        Assert.False(store.IsKept);
        Assert.Equal("de", SettingsStore.Open(Settings).GetText("lang"));
    }

    [Fact]
    public void A_program_that_is_killed_while_it_saves_leaves_the_old_settings_or_the_new_ones()
    {
        for (int i = 0; i < 4; i++)
        {
            using Process child = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ChildArguments)
            {
                RedirectStandardOutput = true,
                Environment = { [FileOfChild] = Settings },
            })!;
            Assert.True(RealTime.Until(() => File.Exists(Settings)), "The child wrote nothing.");
            // The waits are 20, 27, 34 and 41 ms, so that the kill meets the child at different
            // points of its saving.
            Thread.Sleep(20 + 7 * i);
            child.Kill();
            child.WaitForExit();

            SettingsStore store = SettingsStore.Open(Settings);
            int round = store.GetInt("round");
            Assert.True(round > 0);
            // The filling names its round, so a file cut short or mixed from two saves would not
            // match.
            Assert.Equal(Filling(round), store.GetText("filling"));
            // The next child's file must be the one that the wait above sees.
            File.Delete(Settings);
        }
    }

    /// <summary>
    /// Has no end, so it must stay explicit to keep out of a normal run. The parent has to set the
    /// environment variable first.
    /// </summary>
    [Fact(Explicit = true)]
    public void Saves_until_it_is_killed()
    {
        SettingsStore store = SettingsStore.Open(Environment.GetEnvironmentVariable(FileOfChild)!);
        for (int round = 1; ; round++)
        {
            store.Set("round", round);
            store.Set("filling", Filling(round));
            store.Save();
        }
    }

    private static string[] ChildArguments
    {
        get
        {
            string[] run = ["-explicit", "only", "-method", $"{typeof(SettingsStoreTests).FullName}.{nameof(Saves_until_it_is_killed)}"];
            // Under dotnet the process is the runtime's host, which needs the path of the test
            // assembly before the arguments. The test's own executable takes them directly.
            bool byDotnet = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
            return byDotnet ? [typeof(SettingsStoreTests).Assembly.Location, .. run] : run;
        }
    }

    /// <summary>
    /// Round 12 gives "12 " 100,000 times, 300,000 characters, so that a save takes long enough to
    /// be hit.
    /// </summary>
    private static string Filling(int round) => string.Concat(Enumerable.Repeat(round.ToString(CultureInfo.InvariantCulture) + " ", 100_000));

    /// <summary>Each game tidies up when it starts, while it saves already.</summary>
    [Fact]
    public void Tidying_up_takes_no_file_that_is_being_written()
    {
        bool saved = false;
        Parallel.Invoke(Save, () =>
        {
            while (!Volatile.Read(ref saved)) SafeFile.CleanUp(folder);
        });

        void Save()
        {
            try
            {
                for (int i = 0; i < 300; i++) SafeFile.Write(Settings, [1, 2, 3]);
            }
            finally
            {
                // Set even when a write throws, or the loop that cleans up would go on for ever
                // and hide the failure.
                Volatile.Write(ref saved, true);
            }
        }
    }
}
