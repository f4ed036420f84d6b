using System.Globalization;
using System.Text;
using Lockwork.Content.Studio;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Archives;

/// <summary>What the modellers hand in for one firearm: the model, its ink lines, the nodes that change their length, its part rows and its description.</summary>
internal sealed record FirearmFiles(byte[] Model, byte[] Edges, string Stretched, string Rows, string Description)
{
    private const string HiddenAtFirst = "#0 = switch ";

    public static FirearmFiles Read(OutputFolder made, string key)
    {
        string path = ModelNames.Folder + key;
        return new FirearmFiles(made.Read(path + ".glb"), made.Read($"{path}{ModelNames.EdgesSuffix}.bytes"),
            Text(ModelNames.StretchedSuffix), Text(ModelNames.RowsSuffix), Text(ModelNames.DescriptionSuffix));

        string Text(string suffix) => Encoding.UTF8.GetString(made.Read($"{path}{suffix}.txt"));
    }

    /// <summary>Nodes that turn to glass first when the player looks inside.</summary>
    public HashSet<string> OuterNodes => [.. Rows.Split('\n')
        .Select(row => row.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        .Where(row => row.Length > 3 && row[3].Contains('g')).Select(row => row[0])];

    /// <summary>Parts that a run against the clock takes off: all that have frames of their own, or those that the firearm names for it.</summary>
    public int DrillParts => Parts.Any(static letters => letters.Contains('s')) ? Parts.Count(static letters => letters.Contains('s') || letters.Contains('f')) : PartCount;

    /// <summary>All that come off, down to the last pin.</summary>
    public int PartCount => Parts.Count();

    /// <summary>The letters of each part that comes off.</summary>
    private IEnumerable<string> Parts => Rows.Split('\n').Select(row => row.Split(' ', StringSplitOptions.RemoveEmptyEntries)).Where(row => row.Length > 3 && row[2] != "-").Select(row => row[3]);

    /// <summary>Names of nodes that are hidden until a rule switches them on: another barrel, an empty case.</summary>
    public HashSet<string> HiddenNodes => [.. Description.Split('\n')
        .Where(line => line.StartsWith(HiddenAtFirst, StringComparison.Ordinal)).Select(line => line[HiddenAtFirst.Length..].Trim())];

    /// <summary>A frame in which a magazine that is empty at rest is full; 0 where the rounds lie there from the first.</summary>
    public int LoadedFrame => HiddenNodes.Any(name => name.StartsWith(Subject.Round, StringComparison.Ordinal)) ? NumbersOf("cycle ")![2] : 0;

    /// <summary>A frame in which the firearm stands open: cylinder out, bolt back or slide back.</summary>
    public int OpenFrame
    {
        get
        {
            (string action, float part) = NumbersOf("chamber1 = ") != null ? ("reload", 0.16f) : NumbersOf("cycle_by_hand = ") != null ? ("cycle_by_hand", 0.45f) : ("fire", 0.45f);
            int[] frames = NumbersOf(action + " = ") ?? throw new InvalidDataException($"A description has no {action}.");
            return (int)(frames[0] + (frames[1] - frames[0]) * part);
        }
    }

    /// <summary>The whole numbers with which a line goes on.</summary>
    private int[]? NumbersOf(string beginning) => Description.Split('\n').FirstOrDefault(line => line.StartsWith(beginning, StringComparison.Ordinal)) is { } line
        ? [.. line[beginning.Length..].Split(' ').TakeWhile(word => int.TryParse(word, out _)).Select(word => int.Parse(word, CultureInfo.InvariantCulture))] : null;
}
