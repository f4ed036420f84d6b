using Lockwork;
using Lockwork.Engine.Platform;
using Lockwork.Game.Gui;
using Lockwork.Game.Online.Wire;
using Lockwork.Server;

try
{
    if (args is [LoneServer.Command, .. var rest]) return LoneServer.Run(rest);

    // Before the window opens, so that nobody overlooks what is wrong with it.
    int other = Array.IndexOf(args, AccessFile.Argument) + 1;
    ServerAccess? elsewhere = other > 0 ? AccessFile.Read(args.ElementAtOrDefault(other) ?? "") : null;

    OwnConsole.Close();
    // Made first, so that it ends last.
    using var server = new GameServer();
    using var host = new Host(new HostOptions { Title = LoneServer.Title, Arguments = args });
    BootScene.Start(() => elsewhere ?? server.Start(Host.Device.DataFolder, Host.Device.ResourcesFolder));
    host.Run();
    return 0;
}
catch (Exception e) when (e is NoDisplayException or InvalidDataException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
