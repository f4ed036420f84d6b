using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Lockwork.Game.Online.Wire;

/// <summary>
/// An answer of the server: the length of its pairs in eight characters, the pairs, and a signature over them that
/// only the server can make. What stands behind the pairs is covered by nothing and counts for nothing.
/// </summary>
public static class SignedAnswer
{
    public const int LengthDigits = 8;

    /// <summary>A pair without a value is left out.</summary>
    public static string Write(IEnumerable<KeyValuePair<string, string>> answer, RSA key)
    {
        var pairs = new StringBuilder();
        foreach ((string name, string value) in answer)
            if (value.Length > 0) SignedQuery.Add(pairs, name, value);
        string signed = pairs.ToString();
        byte[] signature = key.SignData(Encoding.ASCII.GetBytes(signed), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        string length = signed.Length.ToString(CultureInfo.InvariantCulture).PadLeft(LengthDigits);
        return $"{length}{signed}{Keys.Signature}={Convert.ToBase64String(signature)}";
    }

    /// <param name="signed">With its last '&amp;'.</param>
    /// <param name="signature">Base64; the padding at its end may be missing.</param>
    public static bool IsSigned(string signed, string signature, RSA key)
    {
        byte[] bytes = new byte[signature.Length];
        string padded = signature.PadRight((signature.Length + 3) / 4 * 4, '=');
        return Convert.TryFromBase64String(padded, bytes, out int length)
            && key.VerifyData(Encoding.UTF8.GetBytes(signed), bytes.AsSpan(0, length), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
    }
}
