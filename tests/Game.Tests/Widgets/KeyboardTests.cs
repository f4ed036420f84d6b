/*
 * Tests two widgets by clicking them: a keyboard made of buttons, whose controls are found by
 * fixed ids, and a bar of icons, whose places follow from the widths of its sprites. The keyboard
 * types into whatever field has the focus, so the focus is set before any key is pressed.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Gui;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>The keyboard of buttons, and the bars of icons.</summary>
public sealed class KeyboardTests : PlayedTests
{
    [Theory, InlineData(300, 29, 299), InlineData(310, 31, 319)]
    public void It_is_about_as_wide_as_asked_for(int width, int key, int total)
    {
        var keyboard = new OnScreenKeyboard(new Rect(100, 100, width, 150), ControlFlags.None, LayerId.Screen);
        // The total is ten keys and nine gaps of one unit: 10 * 29 + 9 = 299 and 10 * 31 + 9 =
        // 319.
        Assert.Equal((key, total), (keyboard.UnitWidth, keyboard.TotalWidth));
        // The space bar covers the gaps between five keys.
        Assert.Equal(5 * key + 4, game.Find((ElementId)632).Rect.Width);
        keyboard.Hide();
        Assert.Empty(game.Gui.Controls);
    }

    [Fact]
    public void It_types_into_the_focused_field_with_one_capital_after_shift()
    {
        UiControl field = Gui.CreateTextField((ElementId)1, (100, 50, 300, 20), "", Color.White);
        Gui.Input.SetFocus(field);
        _ = new OnScreenKeyboard(new Rect(100, 100, 500, 200), ControlFlags.None, LayerId.Screen);
        game.Wait(1);
        // Shift, 621, holds for one letter: 601 then gives "Q", while 602 gives a small "w" and
        // 632 the space.
        foreach (int key in (ReadOnlySpan<int>)[621, 601, 602, 632, 611, 601, 629, 611, 591]) game.Click((ElementId)key);
        Assert.Equal("Qw 1", field.Text);
    }

    [Fact]
    public void A_tap_on_an_icon_chooses_it_and_one_beside_it_nothing()
    {
        SpriteAtlas icons = AppController.Instance!.BadgeAtlas!;
        Gui.CreateIconTabBar((ElementId)1, (100, 100, 300, 200), out IconBarList list, icons);
        Assert.Equal(2, list.Count);
        game.StepDrawn();
        // The icons begin 6 units inside the bar and stand 4 apart, so 2 units before this edge is
        // the gap and 2 after it the second icon.
        float second = 106 + icons.GetSpriteWidth(0) + 4;
        game.Click(second - 2, 112);
        Assert.Equal(-1, list.CurrentIndex);
        game.Click(second + 2, 112);
        Assert.Equal(1, list.CurrentIndex);
    }
}
