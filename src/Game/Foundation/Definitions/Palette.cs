/*
 * Gives the game's drawing code one fixed set of colours, reached either by field name or by a
 * number. The named fields are built first, and a private table then lists them in an order of its
 * own, which ByNumber reads after taking 1 off the number. GameDefs passes its theme numbers
 * through here and takes its accent and shadow colours from the fields. Static fields are
 * initialised from top to bottom, so the table must stay below the colours it lists; above them it
 * would pick up unset values. Nothing changes after that.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Foundation;

/// <summary>The colours of the theme, named by look: the number is the alpha in percent, none is opaque.</summary>
public static class Palette
{
    /// <summary>
    /// Alpha 0 hides it, but red, green and blue stay 1, so it holds other components than Green00
    /// or Orange00.
    /// </summary>
    public static readonly Color White00 = new(1, 1, 1, 0);
    public static readonly Color White02 = new(1, 1, 1, 0.02f);
    public static readonly Color White05 = new(1, 1, 1, 0.05f);
    public static readonly Color White10 = new(1, 1, 1, 0.1f);
    public static readonly Color White15 = new(1, 1, 1, 0.15f);
    public static readonly Color White20 = new(1, 1, 1, 0.2f);
    public static readonly Color White25 = new(1, 1, 1, 0.25f);
    public static readonly Color White30 = new(1, 1, 1, 0.3f);
    public static readonly Color White35 = new(1, 1, 1, 0.35f);
    public static readonly Color White40 = new(1, 1, 1, 0.4f);
    /// <summary>
    /// GameDefs.AccentColor returns this field and the table holds it as number 39, so a new value
    /// here changes both uses.
    /// </summary>
    public static readonly Color White50 = new(1, 1, 1, 0.5f);
    public static readonly Color White60 = new(1, 1, 1, 0.6f);
    public static readonly Color White65 = new(1, 1, 1, 0.65f);
    public static readonly Color White70 = new(1, 1, 1, 0.7f);
    /// <summary>
    /// Stands in the table twice, as numbers 15 and 49. Both places must stay, because removing one
    /// would move each later colour down by one number.
    /// </summary>
    public static readonly Color White75 = new(1, 1, 1, 0.75f);
    public static readonly Color White80 = new(1, 1, 1, 0.8f);
    public static readonly Color White85 = new(1, 1, 1, 0.85f);
    public static readonly Color White90 = new(1, 1, 1, 0.9f);
    /// <summary>
    /// Also listed twice, as numbers 37 and 41, so a number can't be told from the colour alone.
    /// </summary>
    public static readonly Color White = new(1, 1, 1);

    /// <summary>
    /// The alpha steps are uneven: there is no Black20, for example. A new step gets a number only
    /// when it is also put in the table, and only at the end does it leave the existing numbers as
    /// they are.
    /// </summary>
    public static readonly Color Black10 = new(0, 0, 0, 0.1f);
    public static readonly Color Black15 = new(0, 0, 0, 0.15f);
    public static readonly Color Black25 = new(0, 0, 0, 0.25f);
    public static readonly Color Black30 = new(0, 0, 0, 0.3f);
    /// <summary>
    /// GameDefs.ShadowColor returns it, and it is number 13 as well.
    /// </summary>
    public static readonly Color Black40 = new(0, 0, 0, 0.4f);
    public static readonly Color Black50 = new(0, 0, 0, 0.5f);
    public static readonly Color Black60 = new(0, 0, 0, 0.6f);
    public static readonly Color Black70 = new(0, 0, 0, 0.7f);
    public static readonly Color Black75 = new(0, 0, 0, 0.75f);
    public static readonly Color Black80 = new(0, 0, 0, 0.8f);
    public static readonly Color Black85 = new(0, 0, 0, 0.85f);
    public static readonly Color Black90 = new(0, 0, 0, 0.9f);

    public static readonly Color Green00 = new(0, 1, 0, 0);
    public static readonly Color Green10 = new(0, 1, 0, 0.1f);
    public static readonly Color Green15 = new(0, 1, 0, 0.15f);
    public static readonly Color Green20 = new(0, 1, 0, 0.2f);
    public static readonly Color Green25 = new(0, 1, 0, 0.25f);
    public static readonly Color Green30 = new(0, 1, 0, 0.3f);
    public static readonly Color Green40 = new(0, 1, 0, 0.4f);
    public static readonly Color Green50 = new(0, 1, 0, 0.5f);
    public static readonly Color Green60 = new(0, 1, 0, 0.6f);
    public static readonly Color Green65 = new(0, 1, 0, 0.65f);
    public static readonly Color Green75 = new(0, 1, 0, 0.75f);
    public static readonly Color Green80 = new(0, 1, 0, 0.8f);
    public static readonly Color Green90 = new(0, 1, 0, 0.9f);
    public static readonly Color Green = new(0, 1, 0);
    /// <summary>
    /// Dark means half the green component; the digits still give only the alpha, here 0.
    /// </summary>
    public static readonly Color DarkGreen00 = new(0, 0.5f, 0, 0);

    public static readonly Color Yellow10 = new(1, 1, 0, 0.1f);
    public static readonly Color Yellow15 = new(1, 1, 0, 0.15f);
    public static readonly Color Yellow20 = new(1, 1, 0, 0.2f);
    public static readonly Color Yellow25 = new(1, 1, 0, 0.25f);
    public static readonly Color Yellow30 = new(1, 1, 0, 0.3f);
    public static readonly Color Yellow40 = new(1, 1, 0, 0.4f);
    public static readonly Color Yellow50 = new(1, 1, 0, 0.5f);
    public static readonly Color Yellow60 = new(1, 1, 0, 0.6f);
    public static readonly Color Yellow70 = new(1, 1, 0, 0.7f);
    public static readonly Color Yellow75 = new(1, 1, 0, 0.75f);
    public static readonly Color Yellow80 = new(1, 1, 0, 0.8f);
    public static readonly Color Yellow90 = new(1, 1, 0, 0.9f);
    public static readonly Color Yellow = new(1, 1, 0);
    /// <summary>
    /// Amber differs from Yellow only in its green component, 0.8 instead of 1.
    /// </summary>
    public static readonly Color Amber10 = new(1, 0.8f, 0, 0.1f);
    public static readonly Color Amber20 = new(1, 0.8f, 0, 0.2f);
    public static readonly Color Amber30 = new(1, 0.8f, 0, 0.3f);
    public static readonly Color Amber50 = new(1, 0.8f, 0, 0.5f);
    public static readonly Color Amber60 = new(1, 0.8f, 0, 0.6f);
    public static readonly Color Amber75 = new(1, 0.8f, 0, 0.75f);
    public static readonly Color Amber80 = new(1, 0.8f, 0, 0.8f);
    public static readonly Color Amber90 = new(1, 0.8f, 0, 0.9f);
    public static readonly Color Amber95 = new(1, 0.8f, 0, 0.95f);
    public static readonly Color Amber = new(1, 0.8f, 0);
    public static readonly Color Honey = new(1, 0.75f, 0.25f);
    public static readonly Color Orange00 = new(1, 0.5f, 0.1f, 0);

    public static readonly Color Red25 = new(1, 0, 0, 0.25f);
    public static readonly Color Red50 = new(1, 0, 0, 0.5f);
    public static readonly Color Red60 = new(1, 0, 0, 0.6f);
    public static readonly Color Red70 = new(1, 0, 0, 0.7f);
    public static readonly Color Red75 = new(1, 0, 0, 0.75f);
    public static readonly Color Red80 = new(1, 0, 0, 0.8f);
    public static readonly Color Red = new(1, 0, 0);
    /// <summary>
    /// The same alpha as Red25 with half the red, so the two differ in colour and not in opacity.
    /// </summary>
    public static readonly Color DarkRed25 = new(0.5f, 0, 0, 0.25f);
    public static readonly Color DarkRed50 = new(0.5f, 0, 0, 0.5f);
    public static readonly Color DarkRed60 = new(0.5f, 0, 0, 0.6f);
    public static readonly Color DarkRed75 = new(0.5f, 0, 0, 0.75f);
    public static readonly Color DarkRed80 = new(0.5f, 0, 0, 0.8f);
    public static readonly Color DarkRed90 = new(0.5f, 0, 0, 0.9f);
    public static readonly Color DarkRed = new(0.5f, 0, 0);

    public static readonly Color Azure = new(0.4118f, 0.6784f, 1);
    /// <summary>
    /// Azure times 1.25, with blue held at 1: 0.4118 becomes 0.5147 and 0.6784 becomes 0.848.
    /// </summary>
    public static readonly Color Sky = new(0.5147f, 0.848f, 1);
    public static readonly Color Ice = new(0.6157f, 1, 1);
    /// <summary>
    /// Ice brightened by the same factor: 0.6157 times 1.25 is about 0.7696, while green and blue
    /// are already at 1.
    /// </summary>
    public static readonly Color PaleIce = new(0.7696f, 1, 1);

    // The order counts: some skins and lists of the screens know a colour by its place, counted from 1.
    private static readonly Color[] byNumber =
    [
        DarkRed75, Black75, Yellow75, Sky, Green90, DarkRed80, DarkRed, White00, Black80, White65,
        Yellow25, Green25, Black40, White20, White75, Green30, White02, White85, Amber10, Honey,
        Red70, Yellow30, DarkRed90, Amber50, Yellow90, Green20, Black10, Green50, Yellow80, White10,
        White35, Amber75, Yellow, Green10, Red75, Red60, White, White90, White50, White80,
        White, Ice, White40, Black15, Amber80, Red, White70, Black25, White75, Red50,
        Yellow50, Orange00, DarkRed60, Green15, Amber20, Black90, Green65, White05, Green75, Yellow40,
        DarkRed50, Red25, DarkRed25, Yellow60, PaleIce, White15, Yellow10, Amber, Black85, Red80,
        Yellow15, DarkGreen00, Black60, Black70, Green40, Green80, Yellow20, Azure, Amber90, Amber95,
        Green, Green60, Black30, Amber60, White30, Yellow70, White60, White25, Black50, Green00,
        Amber30,
    ];

    /// <summary>
    /// Also the highest number that ByNumber takes, so a loop over the colours runs from 1 up to
    /// and including Count. It is 91 for 89 different fields, since two are listed twice. Number 0
    /// or 92 falls outside the array and throws IndexOutOfRangeException.
    /// </summary>
    public static int Count => byNumber.Length;

    /// <summary>From 1 on.</summary>
    public static Color ByNumber(int number) => byNumber[number - 1];
}
