/*
 * Checks that changes already answered survive the sudden end of the process. The parent test
 * starts a child that plays on a folder and writes a number to a file after each round of answers,
 * kills it, opens the folder itself and compares. Only one Desk is at work on the folder at a
 * time: each is closed, or its process has ended, before the next opens. The same guest plays on
 * in each round, so his runs keep growing.
 */
using System.Diagnostics;
using System.Globalization;

namespace Lockwork.Game.Tests.Server;

/// <summary>What was answered is kept, whatever ends the game.</summary>
public sealed class KilledTests
{
    private const string FolderOfChild = "LOCKWORK_SERVER_FOLDER", LoginOfChild = "LOCKWORK_SERVER_LOGIN", Told = "/told.txt";

    /// <summary>How often the game is killed, where that is worth more time.</summary>
    private const string Kills = "LOCKWORK_KILLS";

    /// <summary>What the first run brings, and each that reaches nothing new.</summary>
    private const int FirstReward = 20, LaterReward = 2;

    [Fact]
    public void A_game_that_is_killed_keeps_what_the_last_answer_told()
    {
        var first = new Desk();
        string folder = first.Folder;
        Dictionary<string, string> guest = first.Ask(ServerRequestKind.NewGuest);
        first.Close();
        // If the variable is missing or no number, there are 5 rounds.
        int kills = Util.TryParseInt(Environment.GetEnvironmentVariable(Kills) ?? "", out int wanted) ? wanted : 5;
        for (int i = 0; i < kills; i++)
        {
            // The file of the last round must go, or the wait below would end before the new child
            // has played.
            File.Delete(folder + Told);
            using Process child = ChildTest.Start(typeof(KilledTests), nameof(Plays_until_it_is_killed),
                (FolderOfChild, folder), (LoginOfChild, $"{guest[Keys.Name]} {guest[Keys.PasswordHash]}"));
            Assert.True(RealTime.Until(() => LastTold(folder) > 0), "The child played nothing.");
            // Waits 0, 8, 16, 24, 32 and then 5 milliseconds, so that the kills hit different
            // points of the child's work.
            Thread.Sleep(7 * (i % 5) + i);
            child.Kill();
            child.WaitForExit();

            var desk = new Desk(folder);
            Dictionary<string, string> player = desk.Enter(ServerRequestKind.StoredLogin, (Keys.Name, guest[Keys.Name]), (Keys.PasswordHash, guest[Keys.PasswordHash]));
            string paint = desk.Ask(ServerRequestKind.OpenItem, (Keys.Item, "6"))[Keys.Paint];
            // Run, favourites and paint are changed one after the other, and the number is written
            // last. If 7 was told, the run may already be 8 while the other two are still 7.
            int told = LastTold(folder), runs = player.Int(Keys.Runs);
            // The answer to the last change may have been on its way.
            Assert.All([runs, player.Int(Keys.Favourites), int.Parse(paint, CultureInfo.InvariantCulture)], kept => Assert.InRange(kept, told, told + 1));
            // Score and runs must fit together, so a run is never kept without its reward: 3 runs
            // make 20 + 2 * 2 = 24.
            Assert.Equal(FirstReward + LaterReward * (runs - 1), player.Int(Keys.Score));
            desk.Close();
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Explicit keeps this out of ordinary runs: it needs the variables set by the parent and has
    /// no end of its own.
    /// </summary>
    [Fact(Explicit = true)]
    public void Plays_until_it_is_killed()
    {
        string folder = Environment.GetEnvironmentVariable(FolderOfChild)!;
        string[] login = Environment.GetEnvironmentVariable(LoginOfChild)!.Split(' ');
        var desk = new Desk(folder);
        int runs = desk.Enter(ServerRequestKind.StoredLogin, (Keys.Name, login[0]), (Keys.PasswordHash, login[1])).Int(Keys.Runs);
        // Without a buffer each number leaves the process at once and outlives it. The sharing
        // lets the parent read meanwhile.
        using var told = new FileStream(folder + Told, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        while (true)
        {
            // Counts on from the runs already stored, so the number always equals the run that is
            // about to be played.
            string number = Pairs.Text(++runs);
            desk.Ask(ServerRequestKind.ActivityResult, (Keys.Item, "6"), (Keys.Activity, "strip"));
            desk.Ask(ServerRequestKind.Favourites, (Keys.Items, number));
            desk.Ask(ServerRequestKind.PaintJobs, (Keys.Item, "6"), (Keys.Jobs, number));
            told.Write(System.Text.Encoding.ASCII.GetBytes(number + "\n"));
        }
    }

    /// <summary>The last whole line; 0 before the first.</summary>
    private static int LastTold(string folder)
    {
        if (!File.Exists(folder + Told)) return 0;
        using var file = new StreamReader(new FileStream(folder + Told, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        string[] lines = file.ReadToEnd().Split('\n');
        // A text that ends with a line break splits into a last empty piece, so the last but one
        // is the last whole line: "1\n2\n" gives 2, while "1\n2" gives 1, as the 2 may be cut.
        return lines.Length > 1 && Util.TryParseInt(lines[^2], out int number) ? number : 0;
    }
}
