using Lockwork;
using Lockwork.Engine.Platform;
using Lockwork.Game.Gui;
using Lockwork.Server;

try
{
    if (args is [LoneServer.Command, .. var rest]) return LoneServer.Run(rest);

    // Made first, so that it ends last.
    using var server = new GameServer();
    using var host = new Host(new HostOptions { Title = LoneServer.Title, Arguments = args });
    int other = Array.IndexOf(args, AccessFile.Argument) + 1;
    BootScene.Start(other > 0 && other < args.Length
        ? () => AccessFile.Read(args[other])
        : () => server.Start(Host.Device.DataFolder, Host.Device.ResourcesFolder));
    host.Run();
    return 0;
}
catch (NoDisplayException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
