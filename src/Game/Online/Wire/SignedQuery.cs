using System.Security.Cryptography;
using System.Text;

namespace Lockwork.Game.Online.Wire;

/// <summary>A question to the server: pairs, and a signature that only those can make who know the signing text.</summary>
public static class SignedQuery
{
    private static readonly byte[] last = Encoding.ASCII.GetBytes(Keys.Signature + "=");

    /// <summary>Its '&amp;' behind it; '=' between key and value.</summary>
    public static StringBuilder Add(StringBuilder query, string key, string value) =>
        query.Append(key).Append('=').Append(Uri.EscapeDataString(value)).Append('&');

    /// <summary>Ends a query. Nothing may be added after it.</summary>
    public static string Sign(StringBuilder query, string signingText)
    {
        string pairs = query.ToString();
        return $"{pairs}{Keys.Signature}={Util.Md5Hex(pairs + signingText)}";
    }

    /// <summary>Null when the signature doesn't cover all of it. Of a key that comes twice the first value holds.</summary>
    /// <param name="query">Its characters, one byte each: long ones that aren't signed make no text.</param>
    public static Dictionary<string, string>? Read(ReadOnlySpan<byte> query, string signingText)
    {
        int end = query.LastIndexOf((byte)'&') + 1;
        if (!query[end..].StartsWith(last)) return null;
        using var digest = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        digest.AppendData(query[..end]);
        digest.AppendData(Encoding.UTF8.GetBytes(signingText));
        byte[] right = Encoding.ASCII.GetBytes(Convert.ToHexStringLower(digest.GetHashAndReset()));
        return CryptographicOperations.FixedTimeEquals(query[(end + last.Length)..], right) ? Split(Encoding.ASCII.GetString(query[..end])) : null;
    }

    /// <summary>Of what stands in an address between '?' and the signature.</summary>
    public static string SignatureOf(string addressQuery, string signingText) => Util.Md5Hex(signingText + addressQuery + signingText);

    /// <summary>In a time that doesn't tell how much of it is right.</summary>
    public static bool AreSame(ReadOnlySpan<char> given, ReadOnlySpan<char> right) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(given.ToArray()), Encoding.UTF8.GetBytes(right.ToArray()));

    private static Dictionary<string, string> Split(string pairs)
    {
        var values = new Dictionary<string, string>();
        foreach (Range piece in pairs.AsSpan().Split('&'))
        {
            ReadOnlySpan<char> pair = pairs.AsSpan(piece);
            int at = pair.IndexOf('=');
            if (at > 0) values.TryAdd(pair[..at].ToString(), Uri.UnescapeDataString(pair[(at + 1)..].ToString()));
        }
        return values;
    }
}
