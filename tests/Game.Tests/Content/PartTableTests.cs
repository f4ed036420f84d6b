/*
 * Holds PartTable.Write to the exact table it makes from a few rows, and to its message for each
 * kind of row it must refuse. Both tests vary the same valid frame, slide and pin through
 * with-copies, which leave the shared rows as they are.
 */
using Lockwork.Content.Modelling;
using Row = Lockwork.Content.Modelling.PartRow;

namespace Lockwork.Game.Tests.Content;

/// <summary>What a firearm's builder says about its parts.</summary>
public class PartTableTests
{
    private static readonly Row frame = new("frame") { Layer = Layer.Outer }, slide = new("slide") { Start = 400, End = 440, View = new(-70, 20) },
        pin = new("pin") { Path = "slide|pin", HeldBy = ["slide"], Start = 450, End = 490, View = new(110, 15, Distance.Near) };

    /// <summary>
    /// Rows count from 1 in the order given: Next = "pin" becomes 3 and Along = ["rail"] becomes 4,
    /// though the rail comes later. FormOf stays a name.
    /// </summary>
    [Fact]
    public void Names_become_numbers() => Assert.Equal(
        """
        frame - - g - - - - - - -
        slide 1 400;440 SfANn - 4 1 -70;20 - 3 -
        slide|pin 2 450;490 sy,$ 110;15 - 2 110;15 - - 2
        rail - - ^x - - - - - - -
        slide_long - - ^g - - - - slide - -

        """,
        PartTable.Write(frame, slide with { Strip = Strip.Field, IsWhole = true, InFullView = true, Along = ["rail"], Next = "pin" },
            pin with { Strip = Strip.Drill, Layer = Layer.Innermost }, new("rail") { Layer = Layer.Inner },
            new("slide_long") { Layer = Layer.Outer, FormOf = "slide" }));

    /// <summary>
    /// Each case departs from the shared rows in just what its message names; the last shows that a
    /// start equal to the holder's end, 440, is already too early.
    /// </summary>
    [Fact]
    public void What_cannot_be_is_refused()
    {
        (string Message, Row Slide, Row Pin)[] cases =
        [
            ("pin is held by sled, but nothing that comes off is called that.", slide, pin with { HeldBy = ["sled"] }),
            ("pin names spring, but no part is called that.", slide, pin with { Along = ["spring"] }),
            ("slide is held by pin, which doesn't come off before it.", slide with { HeldBy = ["pin"] }, pin),
            ("pin comes off in the strip 'Field', where slide stays on and holds it.", slide with { Strip = Strip.Drill }, pin with { Strip = Strip.Field }),
            ("pin begins to come off in frame 440, but slide moves until 440.", slide, pin with { Start = 440 }),
        ];
        Assert.All(cases, wrong => Assert.Equal(wrong.Message, Assert.Throws<InvalidDataException>(() => PartTable.Write(frame, wrong.Slide, wrong.Pin)).Message));
    }
}
