using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Server;

/// <summary>What game and server know each other by. Made at the first start, and kept as long as the database.</summary>
internal sealed class ServerKeys(string signingText, byte[] privateKey, byte[] certificate)
{
    private const int KeyBits = 2048;
    private const int SigningBytes = 16;

    /// <summary>Of the certificate; the game only reads the key in it.</summary>
    private const int Years = 100;

    private readonly ThreadLocal<RSA> keys = new(() =>
    {
        var key = RSA.Create();
        key.ImportPkcs8PrivateKey(privateKey, out _);
        return key;
    });

    /// <summary>Both sides sign with it.</summary>
    public string SigningText => signingText;

    public string Certificate { get; } = Convert.ToBase64String(certificate);

    /// <summary>Signs answers; one for each thread.</summary>
    public RSA PrivateKey => keys.Value!;

    /// <summary>Those of the database. An empty one gets those that are known already, else new ones.</summary>
    public static ServerKeys Load(Query database, DateTimeOffset now, Func<ServerKeys?> known)
    {
        // Another server may begin at the same time: whoever comes first decides for both.
        if (database.Number("SELECT count(*) FROM secret") == 0)
        {
            (string Name, byte[] Value)[] secrets = (known() ?? Make(now)).Values();
            foreach ((string name, byte[] value) in secrets) database.Do("INSERT OR IGNORE INTO secret VALUES ($1, $2)", name, value);
        }
        var stored = database.Rows("SELECT name, value FROM secret", static row => (Name: row.GetString(0), Value: row.GetFieldValue<byte[]>(1)))
            .ToDictionary(static secret => secret.Name, static secret => secret.Value);
        return new(Encoding.ASCII.GetString(stored["signing"]), stored["key"], stored["certificate"]);
    }

    /// <summary>A file beside the database outlives its damage: whoever has access keeps it. Null when there is none that serves.</summary>
    public static ServerKeys? ReadCopy(string path)
    {
        try
        {
            if (File.ReadAllLines(path) is not [var signingText, var key, var certificate]) return null;
            var keys = new ServerKeys(signingText, Convert.FromBase64String(key), Convert.FromBase64String(certificate));
            using X509Certificate2 known = X509CertificateLoader.LoadCertificate(Convert.FromBase64String(certificate));
            using RSA? publicKey = known.GetRSAPublicKey();
            return signingText.Length > 0 && publicKey!.ExportRSAPublicKey().AsSpan().SequenceEqual(keys.PrivateKey.ExportRSAPublicKey()) ? keys : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException or CryptographicException)
        {
            return null;
        }
    }

    /// <summary>Nothing when it lies there already.</summary>
    public void WriteCopy(string path)
    {
        string text = $"{signingText}\n{Convert.ToBase64String(privateKey)}\n{Certificate}\n";
        if (!File.Exists(path) || File.ReadAllText(path) != text) SafeFile.Write(path, Encoding.ASCII.GetBytes(text), secret: true);
    }

    private (string Name, byte[] Value)[] Values() =>
        [("signing", Encoding.ASCII.GetBytes(signingText)), ("key", privateKey), ("certificate", certificate)];

    private static ServerKeys Make(DateTimeOffset now)
    {
        using var key = RSA.Create(KeyBits);
        var request = new CertificateRequest("CN=Lockwork", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        using X509Certificate2 certificate = request.CreateSelfSigned(now, now.AddYears(Years));
        return new(Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(SigningBytes)), key.ExportPkcs8PrivateKey(), certificate.RawData);
    }
}
