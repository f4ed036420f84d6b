using Lockwork.Engine.Platform;
using Lockwork.Game.Gui;
using Lockwork.Server;

try
{
    // Made first, so that it ends last.
    using var server = new GameServer();
    using var host = new Host(new HostOptions { Title = "Lockwork", Arguments = args });
    BootScene.Start(() => server.Start(Host.Device.DataFolder, Host.Device.ResourcesFolder));
    host.Run();
    return 0;
}
catch (NoDisplayException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
