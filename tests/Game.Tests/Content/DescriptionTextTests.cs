/*
 * Feeds small firearm descriptions to DescriptionText.Translate and compares what comes out. One
 * test translates a whole description and expects the numeric form in full; the other adds one
 * wrong line at a time and expects an InvalidDataException that names the file, the line and each
 * fault. Both go through the private Translate, so they share the same known parts and the same
 * single sound.
 */
using Lockwork.Content.Modelling;

namespace Lockwork.Game.Tests.Content;

/// <summary>What a firearm's author writes, and what the game reads.</summary>
public class DescriptionTextTests
{
    /// <summary>
    /// The number is the frame that a rule counts from when it names a part: #slide+7 becomes #407,
    /// because slide has 400. A part with 0 doesn't come off, so #frame+3 is refused.
    /// </summary>
    private static readonly Dictionary<string, int> parts = new() { ["slide"] = 400, ["frame"] = 0, ["round2"] = 0, ["round3"] = 0, ["scope"] = 0 };

    /// <summary>
    /// Variants give their bits in the order of their lines, so long is 1 and heavy is 4, and
    /// ?not=long,heavy turns into mask=5. The star with 2..3 writes the rule once for round2 and
    /// once for round3.
    /// </summary>
    [Fact]
    public void Words_become_bits_and_frames() => Assert.Equal(
        """
        features 1000234
        features2 10
        variant1 long slide frame 30 30 0
        variant2 short slide frame 20 20 0
        variant3 heavy slide frame 45 45 0
        fire = 2 14 60 slide,frame
        option_sights = 20 30 20 frame
        option_sights_flags3 2000000
        option_scope = 30 40 20 scope
        option_scope_flags 11
        #5 = show round2 ?mask=5
        #5 = show round3 ?mask=5
        #407 = soundfwd slide_back fire

        """,
        Translate(
        """
        // The number of forms, and what can be switched, follow from the lines for them.
        features tops_up always_automatic
        variant1 long slide frame 30 30 0
        variant2 short slide frame 20 20 0
        variant3 heavy slide frame 45 45 0

        fire = 2 14 60 slide,frame
        option_sights = 20 30 20 frame
        option_sights_needs scope
        option_scope = 30 40 20 scope
        option_scope_flags blocks_firing always_forwards
        #5 = show round* ?not=long,heavy 2..3
        #slide+7 = soundfwd slide_back fire
        """));

    [Theory]
    [InlineData("features tops_down", "There is no word tops_down.")]
    [InlineData("capasity 7", "Nothing is told by capasity.")]
    [InlineData("capacity seven", "seven is no number.")]
    [InlineData("main_node receiver", "There is no part receiver.")]
    [InlineData("reload = 2 14 60 slide,bolt", "There is no part bolt.")]
    [InlineData("reload = 2 14 slide", "slide is no number.", "An action has two frames, frames a second, and the parts that move.")]
    [InlineData("fire = 2 14 60 slide", "fire was told before.")]
    [InlineData("reload_text again", "Nothing is told by reload_text.")]
    [InlineData("#3 = shwo slide", "No rule can shwo.")]
    [InlineData("#3 = show bolt", "There is no part bolt.")]
    [InlineData("#3 = sound slide", "There is no sound slide.")]
    [InlineData("#3 = tag slide|pull", "There is no tag pull.")]
    [InlineData("#3 = link fire|reload", "There is no action reload.")]
    [InlineData("#3 = show slide reload", "There is no action reload.")]
    [InlineData("#3 = show slide ?not=heavy", "A rule can't leave out heavy.")]
    [InlineData("#frame+3 = show slide", "No part frame comes off.")]
    [InlineData("reload {", "There is no action reload.")]
    public void What_nobody_knows_is_refused_with_its_line(string line, params string[] faults)
    {
        // The first line makes fire a known action, so a second fire is a repeat while reload
        // stays unknown. With the blank line after it the tested line is the third, hence the (3).
        // One line may have several faults, which must come in this order, one to a row.
        var refused = Assert.Throws<InvalidDataException>(() => Translate("fire = 2 14 60 slide\n\n" + line));
        Assert.Equal(faults.Select(fault => $"pistol.txt(3): error : {fault}"), refused.Message.Split('\n'));
    }

    private static string Translate(string text) => DescriptionText.Translate(new("pistol.txt", text), parts, ["slide_back"]);
}
