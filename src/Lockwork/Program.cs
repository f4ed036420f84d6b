using Lockwork.Engine.Platform;
using Lockwork.Game.Gui;

try
{
    using var host = new Host(new HostOptions { Title = "Lockwork", Arguments = args });
    BootScene.Start();
    host.Run();
    return 0;
}
catch (NoDisplayException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
