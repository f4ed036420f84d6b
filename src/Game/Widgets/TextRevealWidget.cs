namespace Lockwork.Game.Widgets;

/// <summary>Types the texts of a long dialog out, letter by letter.</summary>
public sealed class TextRevealWidget : UiWidget
{
    private const float LettersPerSecond = 75;

    private readonly List<UiControl> labels = [];
    private float shown;

    /// <summary>Hides a label until its turn comes. They are read in the order in which they are added.</summary>
    public void Add(UiControl label)
    {
        label.VisibleLength = 0;
        labels.Add(label);
    }

    public override void Draw()
    {
        if (labels.Count == 0) return;
        shown += LettersPerSecond * Util.ClockDelta();
        int letters = (int)shown;
        foreach (UiControl label in labels)
        {
            if (label.Text.Length >= letters)
            {
                label.VisibleLength = letters;
                return;
            }
            label.VisibleLength = -1;
            letters -= label.Text.Length;
        }
        labels.Clear();
    }
}
