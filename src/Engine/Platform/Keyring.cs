using System.ComponentModel;
using System.Diagnostics;

namespace Lockwork.Engine.Platform;

/// <summary>
/// The desktop's own store of secrets, by its command <c>secret-tool</c>. That takes a secret from its input, where
/// no other process can read it.
/// </summary>
internal static class Keyring
{
    /// <summary>Whether the desktop has a store at all: without one the command complains, or isn't there.</summary>
    public static bool Exists()
    {
        try
        {
            using var process = Process.Start(new ProcessStartInfo("secret-tool", ["lookup", "application", "", "name", ""])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            string complaint = process.StandardError.ReadToEnd();
            process.WaitForExit();
            return complaint.Length == 0;
        }
        catch (Exception e) when (e is Win32Exception or IOException)
        {
            return false;
        }
    }

    /// <summary>False when there is no store, or the player keeps it locked.</summary>
    public static bool Put(string application, string name, string secret) =>
        Run(secret, "store", "--label", $"{application}: {name}", "application", application, "name", name) != null;

    /// <summary>Null when nothing is kept under this name.</summary>
    public static string? Get(string application, string name) => Run("", "lookup", "application", application, "name", name);

    public static bool Remove(string application, string name) => Run("", "clear", "application", application, "name", name) != null;

    private static string? Run(string input, params string[] arguments)
    {
        try
        {
            using var process = Process.Start(new ProcessStartInfo("secret-tool", arguments)
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
            })!;
            process.StandardInput.Write(input);
            process.StandardInput.Close();
            string answer = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            return process.ExitCode == 0 ? answer : null;
        }
        catch (Exception e) when (e is Win32Exception or IOException)
        {
            return null;
        }
    }
}
