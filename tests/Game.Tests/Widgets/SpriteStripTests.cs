/*
 * Checks where a sprite strip comes to rest, that it reports a tap, and how it is placed when its
 * sprites don't fill it.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Gui;

namespace Lockwork.Game.Tests.Widgets;

public class SpriteStripTests
{
    [Fact]
    public void A_strip_glides_to_a_sprite_and_tells_which_one_was_tapped()
    {
        using var game = new TestGame();
        Listener listener = Listener.On(game);
        var sprite = new SpriteRef(AppController.Instance!.BadgeAtlas!, 0, Color.White);
        SpriteRef[] sprites = [.. Enumerable.Repeat(sprite, 10)];
        UiControl control = game.Gui.CreateSpriteStrip(ElementId.Automatic, (100, 100, 3 * sprite.Width, 40), sprites);
        var strip = (SpriteStrip)control.Widget!;

        strip.ScrollToSprite(9);
        game.Wait(1.1f);
        // Three of the ten sprites fit, so the offset can't exceed 7 widths; the last sprite ends
        // at the right edge instead of moving to the left one.
        Assert.Equal(7 * sprite.Width, strip.Offset);
        game.Click(control);
        Assert.Contains(listener.Heard(), message => message.StartsWith("StripSpriteTapped"));
        strip.ScrollToSprite(0);
        game.Wait(1.1f);
        Assert.Equal(0, strip.Offset);

        UiControl narrow = game.Gui.CreateSpriteStrip(ElementId.Automatic, (100, 200, 5 * sprite.Width, 40), sprites[..2]);
        // Two sprites in room for five leave three widths over, and half of them, 1.5, goes to
        // each side.
        Assert.Equal(new Rect(100 + 1.5f * sprite.Width, 200, 2 * sprite.Width, 40), narrow.Rect);
    }
}
