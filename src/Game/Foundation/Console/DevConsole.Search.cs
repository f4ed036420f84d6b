namespace Lockwork.Game.Foundation;

// Finding a text in the lines on screen.
public sealed partial class DevConsole
{
    private readonly List<int> foundLines = [];
    private string filterText = "";

    /// <summary>After a search the view stays where it is when commands are typed, until a search for nothing ends that.</summary>
    private bool stayOnFind;

    private void Find(string text)
    {
        filterText = text;
        foundLines.Clear();
        if (text.Length == 0)
        {
            stayOnFind = false;
            return;
        }
        for (int i = 0; i < lines.Count; i++)
        {
            // The command that searches holds the text, of course.
            if (lines[i] == echoedLine || !IsFound(lines[i])) continue;
            if (foundLines.Count == 0) ScrollTo(lines.Count - i - VisibleLineCount / 2);
            foundLines.Add(i);
        }
        if (foundLines.Count > 0) stayOnFind = true;
        else LogPlain($"\"{text}\" isn't on any line");
    }

    private bool IsFound(TextBlock line) => filterText.Length > 0 && line.Text.Contains(filterText, StringComparison.OrdinalIgnoreCase);
}
