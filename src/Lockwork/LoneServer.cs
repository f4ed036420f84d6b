/*
 * Runs the server from the command line in a host without a window. Run checks the port and the
 * optional public address, starts the server, writes the access file that a game needs to join,
 * and then stays in the host's loop until that ends. It returns 1 for bad arguments or a failed
 * start, otherwise 0.
 */
using System.Globalization;
using Lockwork.Engine.Platform;
using Lockwork.Game.Online.Wire;
using Lockwork.Server;

namespace Lockwork;

/// <summary>The game's server without the game: <c>./play server 8080</c>, and behind it the address at which others reach it.</summary>
internal static class LoneServer
{
    public const string Command = "server", Title = "Lockwork";

    /// <summary>It only looks for the signal that ends it, so many times a second.</summary>
    private const int Frames = 5;

    public static int Run(string[] args)
    {
        // NumberStyles.None takes digits only, and ushort ends at 65535: "+80" and "70000" are
        // both refused.
        if (args is not [var number, ..] || !ushort.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out ushort port))
        {
            Console.Error.WriteLine($"Name a port: {Command} 8080 [https://...]");
            return 1;
        }
        string? address = args.ElementAtOrDefault(1)?.TrimEnd('/');
        if (address != null && !AccessFile.IsAddress(address))
        {
            Console.Error.WriteLine($"Nobody could play at {address}: others reach a server at an address that begins with https://");
            return 1;
        }
        // Declared before the host, so it is disposed after it.
        using var server = new GameServer { IsLone = true };
        using var host = new Host(new HostOptions { Title = Title, Window = false });
        Host.Display.TargetFrameRate = Frames;
        try
        {
            // The folders come from Host.Device, so this follows the host's construction.
            ServerAccess access = server.Start(Host.Device.DataFolder, Host.Device.ResourcesFolder, port, address);
            string file = Host.Device.DataFolder + GameServer.Folder + "/access.txt";
            AccessFile.Write(file, access);
            Console.WriteLine($"The server answers at {access.Address}. Play there with {AccessFile.Argument} {file}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
        host.Run();
        return 0;
    }
}
