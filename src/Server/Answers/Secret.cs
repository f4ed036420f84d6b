/*
 * Draws values from the system's cryptographic random generator: hex texts for passwords, guest
 * logins and session secrets, and numbers for session ids.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Lockwork.Server;

/// <summary>Texts and numbers that nobody can guess.</summary>
internal static class Secret
{
    /// <summary>
    /// Makes 32 hex digits, the length that SignIn.IsDigest demands.
    /// </summary>
    private const int Bytes = 16;

    public static string Draw() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(Bytes));

    /// <summary>Never 0.</summary>
    public static uint DrawNumber()
    {
        Span<byte> bytes = stackalloc byte[sizeof(uint)];
        RandomNumberGenerator.Fill(bytes);
        return Math.Max(1, BinaryPrimitives.ReadUInt32LittleEndian(bytes));
    }
}
