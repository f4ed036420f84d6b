using System.Diagnostics;

namespace Lockwork.Game.Tests.Server;

/// <summary>What was answered is kept, whatever ends the game.</summary>
public sealed class KilledTests
{
    private const string FolderOfChild = "LOCKWORK_SERVER_FOLDER", Told = "/told.txt";

    /// <summary>What a run brings that reaches nothing new.</summary>
    private const int Reward = 2;

    [Fact]
    public void A_game_that_is_killed_keeps_what_the_last_answer_told()
    {
        string folder = Directory.CreateTempSubdirectory("lockwork-server").FullName;
        for (int i = 0; i < 5; i++)
        {
            File.Delete(folder + Told);
            using Process child = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ChildArguments)
            {
                RedirectStandardOutput = true,
                Environment = { [FolderOfChild] = folder },
            })!;
            Assert.True(SpinWait.SpinUntil(() => LastTold(folder) > 0, 30_000), "The child played nothing.");
            Thread.Sleep(7 * i);
            child.Kill();
            child.WaitForExit();

            var desk = new Desk(folder);
            Assert.InRange(desk.Number("SELECT max(score) FROM account"), LastTold(folder), LastTold(folder) + Reward);
            desk.Close();
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact(Explicit = true)]
    public void Plays_until_it_is_killed()
    {
        string folder = Environment.GetEnvironmentVariable(FolderOfChild)!;
        var desk = new Desk(folder);
        desk.EnterAsGuest();
        // The newest player leads.
        desk.Change($"UPDATE account SET score = (SELECT max(score) FROM account) WHERE id = {desk.Player}");
        using var told = new FileStream(folder + Told, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        while (true)
        {
            string score = desk.Ask(ServerRequestKind.ActivityResult, (Keys.Item, "6"), (Keys.Activity, "strip"))[Keys.Score];
            told.Write(System.Text.Encoding.ASCII.GetBytes(score + "\n"));
        }
    }

    private static string[] ChildArguments
    {
        get
        {
            string[] run = ["-explicit", "only", "-method", $"{typeof(KilledTests).FullName}.{nameof(Plays_until_it_is_killed)}"];
            bool byDotnet = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
            return byDotnet ? [typeof(KilledTests).Assembly.Location, .. run] : run;
        }
    }

    /// <summary>The last whole line; 0 before the first.</summary>
    private static int LastTold(string folder)
    {
        if (!File.Exists(folder + Told)) return 0;
        using var file = new StreamReader(new FileStream(folder + Told, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        string[] lines = file.ReadToEnd().Split('\n');
        return lines.Length > 1 && Util.TryParseInt(lines[^2], out int score) ? score : 0;
    }
}
