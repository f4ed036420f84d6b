using System.Globalization;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Game.Screens;

/// <summary>Measures how quickly the addresses answer that this game knows: for the console, and who looks for a fault.</summary>
internal sealed class ServerProbe(AppController app)
{
    /// <summary>In place of a number: a large file from each address.</summary>
    private const string SpeedWord = "speed";

    private readonly List<string> lines = [];

    /// <summary>Today the game has one.</summary>
    private string[] Addresses => [app.Server.GetServerBaseUrl()];

    /// <param name="word">A number probes one address, nothing all of them.</param>
    public void Run(string word)
    {
        int first = Util.RandomBelow(Addresses.Length);
        if (word == SpeedWord) app.StartTask(Measure(app.Pictures.CatalogueArchiveAddress, first, Addresses.Length));
        else if (Util.TryParseInt(word, out int index)) app.StartTask(Measure(ServerPaths.List, Math.Max(0, index - 1), 1));
        else app.StartTask(Measure(ServerPaths.List, first, Addresses.Length));
    }

    /// <summary>One after the other, or each would slow down the next.</summary>
    private IEnumerable<Wait> Measure(string path, int first, int count)
    {
        for (int i = 0; i < count; i++)
        {
            int number = (first + i) % Addresses.Length;
            string address = Util.WithScheme(Addresses[number], path);
            DevConsole.Log(string.Create(CultureInfo.InvariantCulture, $"Probe {number + 1} of {Addresses.Length}: {address}"));
            double begun = Host.Clock.RealTime;
            using WebJob job = Host.Web.Get(address);
            yield return Wait.Until(() => job.Done);
            double seconds = Host.Clock.RealTime - begun;
            lines.Add(job.Error != null ? $"{address}: {job.Error}" : string.Create(CultureInfo.InvariantCulture,
                $"{address}: {Math.Round(job.BytesReceived / Math.Max(seconds, 0.001) / 1024)} KB/s, {seconds:0.000} s"));
        }
        foreach (string line in lines.Order(StringComparer.Ordinal)) DevConsole.Log(line);
    }
}
