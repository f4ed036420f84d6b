/*
 * Compares the time of one question at a quiet server with the time beside 64 busy connections.
 * The constructor starts a real server in a temporary folder and signs the question with the text
 * that the server hands out. Run then lets TimeAmongStrangers and Time take turns, both with the
 * same server and client.
 */
using System.Text;
using Lockwork.Server;

namespace Lockwork.Bench;

/// <summary>Players wait for no stranger who keeps the server busy.</summary>
internal sealed class CrowdMeasure : IDisposable
{
    private const int Strangers = 64, Rounds = 15, Questions = 20;

    private readonly string folder = Directory.CreateTempSubdirectory("lockwork-bench").FullName;
    private readonly GameServer server = new() { IsLone = true };
    private readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false });
    private readonly ServerAccess access;
    private readonly byte[] question;

    /// <summary>Some fifty bytes that unpack to millions.</summary>
    private readonly byte[] bomb = Packing.Pack(new string('x', 4_000_000));

    private CrowdMeasure()
    {
        access = server.Start(folder, AppContext.BaseDirectory + "resources");
        // Refused once it is read, which takes all that any question takes but the player's own.
        question = Sign((Keys.Kind, Pairs.Text((int)ServerRequestKind.Profile)), (Keys.Session, "1"), (Keys.Player, "1"));
    }

    public static Measure Run()
    {
        using var crowd = new CrowdMeasure();
        return Measure.InTurns($"a question beside {Strangers} hostile connections", Rounds, crowd.TimeAmongStrangers, crowd.Time, 5);
    }

    /// <summary>
    /// The folder goes last, when the server no longer uses it.
    /// </summary>
    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private double Time() => Measure.Time(1, Questions, () => Ask(question).Wait());

    private double TimeAmongStrangers()
    {
        using var end = new CancellationTokenSource();
        Task[] strangers = [.. Enumerable.Range(0, Strangers).Select(i => Task.Run(() => Disturb(i, end.Token)))];
        // All of them have asked by then.
        Thread.Sleep(200);
        double time = Time();
        // This only ends the loops: a request under way is still finished. Waiting for all of them
        // keeps their load out of the next quiet turn.
        end.Cancel();
        Task.WaitAll(strangers);
        return time;
    }

    /// <summary>Half of them guess passwords.</summary>
    private async Task Disturb(int number, CancellationToken end)
    {
        // Even numbers send the bomb, odd ones a login. The count makes each name new, as in "n3
        // 0" and "n3 1".
        for (int i = 0; !end.IsCancellationRequested; i++)
            await Ask(number % 2 == 0 ? bomb : Sign((Keys.Kind, Pairs.Text((int)ServerRequestKind.AccountLogin)), (Keys.Name, $"n{number} {i}"), (Keys.Password, "x")));
    }

    private async Task Ask(byte[] packed)
    {
        using HttpResponseMessage answer = await client.PutAsync(access.Address + ServerPaths.Game, new ByteArrayContent(packed));
        // A refusal must come with a successful status too, or the measurement ends with an
        // exception.
        answer.EnsureSuccessStatusCode();
    }

    private byte[] Sign(params ReadOnlySpan<(string Key, string Value)> pairs)
    {
        var query = new StringBuilder();
        foreach ((string key, string value) in pairs) SignedQuery.Add(query, key, value);
        return Packing.Pack(SignedQuery.Sign(query, access.SigningText));
    }
}
