using System.Diagnostics;

namespace Lockwork.Game.Tests;

/// <summary>Runs an explicit test in a process of its own, which can be killed, or play beside another.</summary>
internal static class ChildTest
{
    public static Process Start(Type tests, string method, params ReadOnlySpan<(string Name, string Value)> environment)
    {
        string[] run = ["-explicit", "only", "-method", $"{tests.FullName}.{method}"];
        bool byDotnet = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        var start = new ProcessStartInfo(Environment.ProcessPath!, byDotnet ? [typeof(ChildTest).Assembly.Location, .. run] : run) { RedirectStandardOutput = true };
        foreach ((string name, string value) in environment) start.Environment[name] = value;
        return Process.Start(start)!;
    }
}
