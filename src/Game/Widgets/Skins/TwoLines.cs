namespace Lockwork.Game.Widgets;

/// <summary>Captions of two lines: a bar stands between them.</summary>
internal static class TwoLines
{
    /// <summary>False for a caption of one line. What follows another bar is left out.</summary>
    public static bool Split(ReadOnlySpan<char> caption, out ReadOnlySpan<char> first, out ReadOnlySpan<char> second)
    {
        int bar = caption.IndexOf('|');
        first = bar < 0 ? caption : caption[..bar];
        second = bar < 0 ? [] : caption[(bar + 1)..];
        int next = second.IndexOf('|');
        if (next >= 0) second = second[..next];
        return bar >= 0;
    }
}
