namespace Lockwork.Game.Foundation;

/// <summary>The fonts of languages that the shipped ones can't write. They come in an archive of their own.</summary>
public static class AlternateFonts
{
    public static readonly FontFace
        Tiny = new("alternate_tiny", 12, 14),
        Text = new("alternate_text", 14, 18),
        Medium = new("alternate_medium", 15, 19),
        Title = new("alternate_title", 20, 25),
        Huge = new("alternate_huge", 26, 33);

    public static readonly FontFace[] All = [Tiny, Text, Medium, Title, Huge];
}
