using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Lockwork.Game.Online.Wire;

/// <summary>What is kept of a password: enough to know it again, and of no use to whoever steals it.</summary>
public sealed record PasswordHash(byte[] Salt, byte[] Hash, int Rounds)
{
    /// <summary>Takes 0.16 s, for those who try as for those who guess.</summary>
    private const int SlowRounds = 600_000;

    /// <summary>For passwords that are long and random.</summary>
    public const int QuickRounds = 1;

    private const int SaltSize = 16, HashSize = 32;

    public static PasswordHash Of(string password, int rounds = SlowRounds)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(SaltSize);
        return new(salt, Derive(password, salt, rounds), rounds);
    }

    public bool Matches(string password) => CryptographicOperations.FixedTimeEquals(Derive(password, Salt, Rounds), Hash);

    /// <summary>For files. Null when it isn't what <see cref="ToString"/> gives.</summary>
    public static PasswordHash? Parse(string text)
    {
        string[] parts = text.Split(':');
        return parts.Length == 3 && Util.TryParseInt(parts[0], out int rounds) && rounds is >= QuickRounds and <= SlowRounds
            && IsHex(parts[1], SaltSize) && IsHex(parts[2], HashSize)
            ? new(Convert.FromHexString(parts[1]), Convert.FromHexString(parts[2]), rounds)
            : null;
    }

    public override string ToString() =>
        $"{Rounds.ToString(CultureInfo.InvariantCulture)}:{Convert.ToHexStringLower(Salt)}:{Convert.ToHexStringLower(Hash)}";

    private static bool IsHex(string text, int bytes) => text.Length == 2 * bytes && text.All(char.IsAsciiHexDigit);

    private static byte[] Derive(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, rounds, HashAlgorithmName.SHA256, HashSize);
}
