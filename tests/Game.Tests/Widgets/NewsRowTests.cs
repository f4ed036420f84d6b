/*
 * Checks how news and gallery rows are read from text, and how a list of news reacts to taps. The
 * list tests put NewsItem rows into an ObjectList of natural row heights, then drag and click at
 * places worked out from the list's own measures. PlayedTests supplies the game and its Gui.
 */
using System.Numerics;
using Lockwork.Game.Tests.Gui;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>Rows that tell what may come one day, and what others have painted.</summary>
public sealed class NewsRowTests : PlayedTests
{
    /// <summary>
    /// The text has three lines, where the rows that the other tests read have nine. Read answers
    /// with null instead of throwing.
    /// </summary>
    [Fact]
    public void A_row_that_is_too_short_is_none() => Assert.Null(NewsItem.Read("1\nname\n0"));

    [Fact]
    public void A_design_that_is_published_again_has_a_new_picture()
    {
        // The key must be the same for the same text, or the next assertion would prove nothing.
        // Only the tenth field differs there.
        Assert.Equal(PictureOf("100"), PictureOf("100"));
        Assert.NotEqual(PictureOf("100"), PictureOf("101"));

        static string PictureOf(string published) => GalleryEntry.Parse($"1|0|0|Red|Anna|2026-01-01||1|1|{published}|pistol|6|1|0|0")!.PictureKey;
    }

    [Fact]
    public void A_tap_that_stops_the_list_opens_nothing()
    {
        var list = new ObjectList();
        for (int i = 0; i < 60; i++) list.Items.Add(NewsItem.Read($"{i}\nrow{i}\n1\n0\nTitle {i}\nA text of some words.\n-\n-\n2")!);
        Gui.CreateListControl((ElementId)1, (100, 100, 700, 500), list, ControlFlags.NaturalRows);
        list.Refresh();
        var place = new Vector2(list.ContentRect().Right - 70, 350);
        int onButton = 0;
        for (int i = 0; i < 12; i++)
        {
            // A quick drag leaves the list gliding. Step(i) then lets 0 to 11 more frames pass, so
            // that the taps meet the rows at different heights.
            game.Drag(new(300, 500), new(300, 400), frames: 4);
            game.StepDrawn();
            game.Step(i);
            game.Click(place);
            // Closed rows are 68 high, and their button lies between 42 and 56 from the top. A tap
            // 320 below the start of the content is at 320 % 68 = 48, on a button.
            if ((list.Offset + place.Y - list.ContentRect().Y) % 68 is > 42 and < 56) onButton++;
            Assert.DoesNotContain(list.Items, item => item.Expanded);
        }
        // Without a tap that met a button, the loop would pass for the wrong reason.
        Assert.True(onButton > 0 && list.Selected > 0);
    }

    [Fact]
    public void Only_one_row_shows_its_further_pictures()
    {
        var list = new ObjectList();
        for (int i = 0; i < 3; i++) list.Items.Add(NewsItem.Read($"{i}\nrow{i}\n1\n0\nTitle {i}\nA text of some words.\n-\n-\n2")!);
        Gui.CreateListControl((ElementId)1, (100, 100, 700, 500), list, ControlFlags.NaturalRows);
        list.Refresh();
        game.StepDrawn();
        int closed = list.ContentSize();
        Open(0);
        Assert.Equal([true, false, false], list.Items.Select(item => item.Expanded));
        // The further pictures make an open row 66 higher.
        Assert.Equal(closed + 66, list.ContentSize());
        Open(2);
        Assert.Equal([false, false, true], list.Items.Select(item => item.Expanded));
        Open(2);
        Assert.Equal(closed, list.ContentSize());

        void Open(int row)
        {
            // HeightOfRows(row) gives the top of the row, counting an open one above it at its
            // larger height. The 50 below that meets the button.
            game.Click(list.ContentRect().Right - 70, list.ContentRect().Y + list.HeightOfRows(row) + 50);
            game.Wait(0.5f);
            game.StepDrawn();
        }
    }
}
