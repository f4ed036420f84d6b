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

    /// <summary>Throws when it leads nowhere, or to another machine without TLS.</summary>
    public static ServerAccess Read(string path)
    {
        if (File.ReadAllLines(path) is not [var address, var signingText, var certificate, ..] || !Uri.TryCreate(address, UriKind.Absolute, out Uri? uri))
            throw new InvalidDataException($"{path} doesn't tell how to reach a server.");
        if (uri.Scheme != Uri.UriSchemeHttps && !uri.IsLoopback) throw new InvalidDataException($"{address} can't be reached safely: it has no TLS.");
        return new(address, signingText, certificate);
    }
}
