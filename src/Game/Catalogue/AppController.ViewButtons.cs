namespace Lockwork.Game.App;

// The column of an item's page: its views, or its price.
public partial class AppController
{
    /// <summary>The last button of the column, which has a line beneath it.</summary>
    public UiControl? LastPageButton { get; private set; }
    public UiControl? SeparatedControl => LastPageButton;

    /// <summary>What the server makes of the price of items that lie far off.</summary>
    public float PriceFactor { get; set; } = 1;

    /// <summary>How much the shown price is above the plain one.</summary>
    public int PriceDifference { get; private set; }

    /// <summary>Returns where the column ends.</summary>
    /// <param name="noted">The page says below the column that the item can also be tried.</param>
    public int ItemPageButtons(int x, int y, int width, int height, int bottom, LayerId layer, out bool noted)
    {
        noted = false;
        return y;
    }

    /// <param name="waived">Neither points nor friends are asked for.</param>
    public string ItemPriceText(string prefix, WeaponModel item, IntTripleSpec? price, bool variant, bool waived) => "";

    /// <summary>How many friends are missing for what the player wanted to buy.</summary>
    public int MissingFriends { get; private set; }

    public void BuyItemForCurrency(WeaponModel item, bool variant) { }
}
