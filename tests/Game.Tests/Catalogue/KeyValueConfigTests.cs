/*
 * Checks how KeyValueConfig splits text into lines of key and value, and how its typed readers
 * treat odd values. The TryGet readers return whether the key was found and usable, and write into
 * a ref variable, so a test first fills that variable with a value it can recognise. The headless
 * game is there for its log, in which failed conversions are looked up.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Catalogue;

public sealed class KeyValueConfigTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The marker keeps a missing key apart from one whose value is empty.
    /// </summary>
    private static string Text(KeyValueConfig config, string key) => config.TryGetString(key, out string value) ? value : "(none)";

    [Fact]
    public void Keys_end_at_the_first_blank_or_equals_sign()
    {
        var config = new KeyValueConfig("""
              // not a line
            name = "Long pistol"
            name = second
            tab	==  two = parts // not a comment
            alone
            open =
            quotes = ""
            /
            gone = -
            """);
        // The comment line isn't counted, but the repeated name and the lone slash are.
        Assert.Equal(8, config.Lines.Count);
        // Of two equal keys the first wins; the second can still be reached by its index, as
        // GetLine(1) shows.
        Assert.Equal("Long pistol", Text(config, "NAME"));
        Assert.Equal("two = parts // not a comment", Text(config, "tab"));
        Assert.All(["alone", "open", "quotes", "/"], key => Assert.Equal("", Text(config, key)));
        Assert.Equal("(none)", Text(config, "gone"));
        // The raw reader returns the line's index, counted from 0. A dash hides the value from
        // TryGetString, but the line stays.
        Assert.Equal(7, config.TryGetRawString("gone", out _));
        Assert.True(config.GetLine(1, out string repeated, out string second));
        Assert.Equal(("name", "second"), (repeated, second));
        Assert.False(config.GetLine(8, out _, out _));
    }

    [Fact]
    public void Whatever_was_read_before_a_key_is_found_in_any_case()
    {
        // Read only so that the key is already known in another spelling, which must not change
        // how the later line is printed.
        _ = new KeyValueConfig("CALIBRE = 1");
        var config = new KeyValueConfig("Calibre = 9");
        Assert.Equal("9", Text(config, "calibre"));
        Assert.Equal("Calibre = 9", config.Lines[0].ToString());
    }

    [Fact]
    public void Sections_prefix_their_keys()
    {
        var config = new KeyValueConfig("a = 1\nbolt {\na = 2\n}\nb = 3", sections: true);
        Assert.Equal(["1", "2", "3"], new[] { "a", "bolt.a", "b" }.Select(key => Text(config, key)));
    }

    [Fact]
    public void Numbers_and_lists_leave_what_they_lack()
    {
        _ = game.Errors;
        var config = new KeyValueConfig("""
            byte = 300
            bad = x
            hex = 0xFF
            point = 1, 2
            time = 1 0 5
            long = 1 2 3 4
            color = 255 0 51
            """);
        byte low = 1;
        Assert.True(config.TryGetByte("byte", ref low));
        // Only the low eight bits remain: 300 - 256 = 44. The reader still returns true, and the
        // log tells of the failure.
        Assert.Equal(44, low);
        Assert.Contains(game.Lines, line => line.Text.StartsWith("Failed: "));

        int number = 5;
        Assert.False(config.TryGetInt("missing", ref number));
        Assert.Equal(5, number);
        // A key that is there counts as found even if its value is no number; the variable then
        // becomes 0, while a missing key leaves it alone.
        Assert.True(config.TryGetInt("bad", ref number));
        Assert.Equal(0, number);

        ulong wide = 1;
        Assert.True(config.TryGetULong("hex", ref wide));
        Assert.Equal(255ul, wide);

        Vector3 point = new(7);
        Assert.True(config.TryGetVector3("point", ref point));
        // The text has two numbers, so the third component keeps its 7.
        Assert.Equal(new Vector3(1, 2, 7), point);

        float seconds = 0;
        Assert.True(config.TryGetDuration("time", ref seconds));
        // Hours, minutes and seconds: 1 * 3600 + 0 * 60 + 5. Four parts are refused.
        Assert.Equal(3605, seconds);
        Assert.False(config.TryGetDuration("long", ref seconds));

        float[] two = new float[2];
        // Returns how many numbers the line has, not how many fitted into the array.
        Assert.Equal(4, config.TryGetFloats("long", two));
        Assert.Equal([1, 2], two);

        Color color = default;
        Assert.True(config.TryGetColor("color", ref color));
        // Each channel is divided by 255: 51 / 255 = 0.2.
        Assert.Equal(new Color(1, 0, 0.2f), color);
    }
}
