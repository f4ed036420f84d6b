using System.Globalization;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Lockwork.Engine.Platform;
using Lockwork.Server;

namespace Lockwork.Game.Tests.Server;

/// <summary>The server without its network: a signed question goes in, and the checked pairs of its answer come out.</summary>
internal sealed class Desk : IDisposable
{
    /// <summary>Players may call their folders whatever they like.</summary>
    private const string OddName = "lockwork's \"server\"; Mode=Memory";

    /// <summary>A database with its keys, which take longer to make than most tests do.</summary>
    private static readonly Lazy<byte[]> empty = new(static () =>
    {
        string folder = Directory.CreateTempSubdirectory("lockwork-server").FullName;
        new Database(folder, TimeProvider.System).Dispose();
        byte[] bytes = File.ReadAllBytes(folder + "/server.db");
        Directory.Delete(folder, recursive: true);
        return bytes;
    });

    private readonly GameAnswers answers;
    private readonly RSA key;

    /// <param name="folder">That of an earlier desk, to go on with.</param>
    /// <param name="sent">What the server sends; null are the shipped files.</param>
    /// <param name="hasEverything">New players may open all items.</param>
    /// <param name="isLone">As a server that runs without a game.</param>
    public Desk(string? folder = null, string? sent = null, bool hasEverything = true, bool isLone = false)
    {
        Folder = folder ?? Directory.CreateTempSubdirectory(OddName).FullName;
        if (folder == null) File.WriteAllBytes(Folder + "/server.db", empty.Value);
        Database = new Database(Folder, Clock, isLone);
        Files = new SentFiles(sent ?? AppContext.BaseDirectory + "resources/server/", Database.Keys);
        Services = new Services(Database, Files, Clock) { Address = "http://127.0.0.1:1", Fresh = new(hasEverything) };
        answers = new GameAnswers(Services);
        key = X509CertificateLoader.LoadCertificate(Convert.FromBase64String(Database.Keys.Certificate)).GetRSAPublicKey()!;
    }

    public ManualClock Clock { get; } = new(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
    public string Folder { get; }
    public Database Database { get; }
    public SentFiles Files { get; }
    public Services Services { get; }

    public int Player { get; set; }
    public string Session { get; set; } = "0";
    public string Device { get; set; } = "test";

    /// <summary>Signs in, as the game does at its very first start.</summary>
    public Dictionary<string, string> EnterAsGuest()
    {
        Dictionary<string, string> guest = Ask(ServerRequestKind.NewGuest, (Keys.New, "1"));
        return Enter(ServerRequestKind.StoredLogin, (Keys.Name, guest[Keys.Name]), (Keys.PasswordHash, guest[Keys.PasswordHash]));
    }

    public Dictionary<string, string> Enter(ServerRequestKind kind, params ReadOnlySpan<(string, string)> pairs)
    {
        Dictionary<string, string> answer = Ask(kind, pairs);
        Assert.Equal("0", answer[Keys.Result]);
        (Player, Session) = (answer.Int(Keys.PlayerId), answer[Keys.Session]);
        return answer;
    }

    public Dictionary<string, string> Ask(ServerRequestKind kind, params ReadOnlySpan<(string Key, string Value)> pairs) => Read(SendAsked(kind, pairs));

    /// <summary>The answer as it comes: signed pairs, or a rejection.</summary>
    public string SendAsked(ServerRequestKind kind, params ReadOnlySpan<(string Key, string Value)> pairs) => Send(Sign(kind, pairs));

    public string Sign(ServerRequestKind kind, params ReadOnlySpan<(string Key, string Value)> pairs)
    {
        var query = new StringBuilder();
        SignedQuery.Add(query, Keys.Kind, Pairs.Text((int)kind));
        foreach ((string name, string value) in pairs) SignedQuery.Add(query, name, value);
        SignedQuery.Add(query, Keys.Device, Device);
        SignedQuery.Add(query, Keys.Session, Session);
        SignedQuery.Add(query, Keys.Player, Pairs.Text(Player));
        SignedQuery.Add(query, Keys.Time, Pairs.Text(Clock.GetUtcNow().ToUnixTimeSeconds()));
        return SignedQuery.Sign(query, Database.Keys.SigningText);
    }

    public string Send(string question) => answers.Answer(question).GetAwaiter().GetResult();

    public void Change(string sql) => Database.Run(database => database.Do(sql));

    public long Number(string sql) => Database.Run(database => database.Number(sql));

    /// <summary>Keeps the folder for the next one.</summary>
    public void Close()
    {
        Database.Dispose();
        key.Dispose();
    }

    public void Dispose()
    {
        Close();
        if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
    }

    private Dictionary<string, string> Read(string answer)
    {
        Assert.DoesNotContain(AnswerCode.Rejection, answer);
        int length = int.Parse(answer.AsSpan(0, SignedAnswer.LengthDigits), NumberStyles.AllowLeadingWhite, CultureInfo.InvariantCulture);
        string signed = answer.Substring(SignedAnswer.LengthDigits, length), signature = answer[(SignedAnswer.LengthDigits + length)..].Split('=', 2)[1];
        Assert.True(SignedAnswer.IsSigned(signed, signature, key));
        return signed.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('='))
            .ToDictionary(pair => pair[0], pair => Uri.UnescapeDataString(pair[1]));
    }
}
