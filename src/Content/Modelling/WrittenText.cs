using System.Text.RegularExpressions;

namespace Lockwork.Content.Modelling;

/// <summary>A text that somebody writes by hand. What is wrong in it is told all at once, each fault with its line, as compilers do.</summary>
/// <param name="path">Of the file.</param>
public sealed partial class WrittenText(string path, string text)
{
    /// <summary>Between a place and what is wrong there: builds look for it.</summary>
    public const string Error = ": error : ";

    private readonly List<string> faults = [];

    /// <summary>With their numbers; without comments and empty lines.</summary>
    public IEnumerable<(int Number, string Line)> Lines =>
        from line in text.Split('\n').Index()
        let told = line.Item.Trim()
        where told.Length > 0 && !told.StartsWith("//", StringComparison.Ordinal)
        select (line.Index + 1, told);

    public void Refuse(int line, string fault) => faults.Add($"{path}({line}){Error}{fault}");

    /// <summary>Call it when all lines were looked at.</summary>
    public void Check()
    {
        if (faults.Count > 0) throw new InvalidDataException(string.Join('\n', faults));
    }

    /// <summary>How texts write a name of the code: service_pistol for ServicePistol.</summary>
    public static string WordOf(string name) => Capital().Replace(name, letter => (letter.Index > 0 ? "_" : "") + char.ToLowerInvariant(letter.Value[0]));

    [GeneratedRegex("[A-Z]")]
    private static partial Regex Capital();
}
