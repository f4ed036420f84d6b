/*
 * Turns an item's price specs into button captions and stacks the buttons below each other.
 * PriceButtons asks ItemPriceText for each caption, and an empty one means that there is no such
 * button. Each button moves y down, and AddLinkButton closes the stack with its own result.
 */
namespace Lockwork.Game.Catalogue;

// What a firearm costs.
public sealed partial class ItemPage
{
    /// <summary>What the server makes of the price of items that lie far off.</summary>
    public float PriceFactor { get; set; } = 1;

    /// <summary>How much the first price shown is above the plain one.</summary>
    public int PriceDifference { get; private set; }

    private int PriceButtons(WeaponModel item, int x, int y, int width, int height, LayerId layer, out bool noted)
    {
        noted = item.IsBrowsableOrFree;
        // Price and trial buttons are half as high again as the link button: 45 against 30.
        int high = (int)(height * 1.5f);
        UiControl buy = AddPageButton(ElementId.Buy, UiManager.Finished(ItemPriceText("price", item, item.SpecA, variant: false, noted)), x, y, width, high, layer);
        if (item.PriceFactor > 1)
        {
            const int size = 23;
            UiManager.Instance.CreateTintedSpriteByName(ElementId.PriceFactor, (buy.Rect.Right - 30, y + (high - size) / 2, size, size), app.SharedAtlas,
                SharedSprites.PriceRaised, Palette.Amber, ControlFlags.Highlightable, layer);
        }
        y += high;
        // A trial takes the place of the second price, so an item shows one or the other.
        if (noted)
        {
            AddPageButton(ElementId.TryItem, "page_try", x, y, width, high, layer);
            y += high;
        }
        else if (ItemPriceText("price", item, item.SpecB, variant: true, waived: false) is { Length: > 0 } other)
        {
            AddPageButton(ElementId.BuyOtherPrice, UiManager.Finished(other), x, y, width, high, layer);
            y += high;
        }
        return AddLinkButton(item, x, y, width, height, layer);
    }

    /// <param name="waived">Neither points nor friends are asked for.</param>
    public string ItemPriceText(string prefix, WeaponModel item, IntTripleSpec? price, bool variant, bool waived)
    {
        UiManager gui = UiManager.Instance;
        // A missing second price gives an empty text and so no button, while a missing first one
        // is shown as unknown.
        if (variant && (waived || price == null)) return "";
        if (price == null) return gui.Translate(prefix + "_unknown");
        // A price of 100 with a factor of 1.25 shows 125 and leaves a difference of 25. The second
        // price doesn't touch PriceDifference.
        int coins = (int)MathF.Round(item.PriceFactor * price.First);
        if (!variant) PriceDifference = coins - price.First;
        string shown = Util.FormatPositive(coins);
        int points = waived ? 0 : price.Second, friends = waived ? 0 : price.Third;
        // Without coins the price is in points, even if those are waived. Otherwise points go
        // before friends: where both are asked for, the text names just the points.
        if (price.First <= 0) return Util.FormatText(gui.Translate(prefix + "_points"), price.Second);
        if (points > 0) return Util.FormatText(gui.Translate(prefix + "_coins_points"), shown, points);
        return friends > 0 ? Util.FormatText(gui.Translate(prefix + "_coins_friends"), shown, friends) : Util.FormatText(gui.Translate(prefix + "_coins"), shown, app.Profile.ThirdCounterText);
    }
}
