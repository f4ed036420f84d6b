using System.Text;
using Lockwork.Engine.Platform;
using Lockwork.Game.Online.Wire;

namespace Lockwork;

/// <summary>How to reach a server that runs alone, in three lines. Whoever has it can sign as the game.</summary>
internal static class AccessFile
{
    public const string Argument = "--server";

    public static void Write(string path, ServerAccess access) =>
        SafeFile.Write(path, Encoding.UTF8.GetBytes($"{access.Address}\n{access.SigningText}\n{access.Certificate}\n"), secret: true);

    /// <exception cref="InvalidDataException">It isn't there, or leads nowhere.</exception>
    public static ServerAccess Read(string path)
    {
        try
        {
            if (File.ReadAllLines(path) is [var address, var signingText, var certificate, ..] && IsAddress(address)) return new(address, signingText, certificate);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            throw new InvalidDataException($"Name the file that leads to a server: {Argument} access.txt. {e.Message}");
        }
        throw new InvalidDataException($"{path} doesn't tell how to reach a server.");
    }

    /// <summary>What signs players in goes to another machine only with TLS.</summary>
    public static bool IsAddress(string text) => Uri.TryCreate(text, UriKind.Absolute, out Uri? address)
        && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp && address.IsLoopback);
}
