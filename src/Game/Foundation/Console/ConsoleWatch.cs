namespace Lockwork.Game.Foundation;

/// <summary>A named value that other code keeps up to date on the screen.</summary>
internal sealed class ConsoleWatch
{
    /// <summary>Stands in a text for the number of updates since it was last drawn.</summary>
    private const string CountMark = "{0}";

    private (string Text, uint Count) shownOf = ("", 0);
    private string shown = "";

    private string Text { get; set; } = "";

    /// <summary>Seconds since the last update.</summary>
    public float Age { get; private set; }

    private uint UpdateCount { get; set; }

    /// <summary>The text as it is drawn.</summary>
    public string Shown
    {
        get
        {
            if (!Text.Contains(CountMark, StringComparison.Ordinal)) return Text;
            if (shownOf != (Text, UpdateCount))
            {
                shownOf = (Text, UpdateCount);
                shown = Util.FormatText(Text, UpdateCount);
            }
            return shown;
        }
    }

    public void Update(string text)
    {
        Text = text;
        Age = 0;
        UpdateCount++;
    }

    public void NoteDrawn(float seconds)
    {
        Age += seconds;
        UpdateCount = 0;
    }
}
