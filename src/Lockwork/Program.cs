using Lockwork.Engine.Platform;

try
{
    using var host = new Host(new HostOptions { Title = "Lockwork", Arguments = args });
    host.Run();
    return 0;
}
catch (NoDisplayException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
