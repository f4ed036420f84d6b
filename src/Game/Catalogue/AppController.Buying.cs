namespace Lockwork.Game.App;

// Buying firearms with what the player has earned. Without a server it happens here, and the server hears of it later.
public partial class AppController
{
    /// <summary>The item lies so far off that its price was raised.</summary>
    private const string FarOff = "far";

    /// <summary>How many friends are missing for what the player wanted to buy.</summary>
    public int MissingFriends { get; private set; }

    /// <param name="variant">For the second of the two prices.</param>
    public void BuyItemForCurrency(WeaponModel? item, bool variant)
    {
        if (item == null) return;
        DevConsole.LogPlain($"Buying {item.Key}");
        if (VisitedPlayerId > 0)
        {
            while (UiManager.Instance.CurrentLayer != 0)
            {
                UiManager.Instance.PopLayer();
                PopScreen();
            }
            ReturnToOwnProfile(new BuyItemAction(item, variant));
            return;
        }
        if ((variant ? item.SpecB : item.SpecA) is not { } price)
        {
            DevConsole.PrintForced($"{item.Key} has no such price");
            return;
        }
        // A second click, before the page is there anew.
        if (Profile.HasBlobBit(item.Id)) return;
        int coins = (int)(item.PriceFactor * price.First), friends = Profile.CountActiveFriends;
        bool waived = item.IsBrowsableOrFree;
        DevConsole.LogPlain($"It costs {coins} of {Profile.ThirdCounter}, {price.Second} of {Profile.SecondCounter}, {price.Third} friends of {friends}");
        if (!waived && friends < price.Third)
        {
            MissingFriends = price.Third - friends;
            PushScreen(ScreenId.FriendsMissing);
        }
        else if (Profile.ThirdCounter < coins || !waived && Profile.SecondCounter < price.Second)
            PushScreen(waived ? ScreenId.ConfirmTryItem : ScreenId.TooLittleCurrency);
        else SendPurchase(item, variant, coins, waived ? 0 : price.Second);
    }

    private void SendPurchase(WeaponModel item, bool variant, int coins, int points)
    {
        string[] keys = [Keys.Item, Keys.Platform, Keys.State, Keys.Variant, Keys.Once];
        string[] values =
        [
            Pairs.Text(item.Id), PlatformServices.Instance == null ? "" : PlatformServices.PlatformCode, item.IsAccessible ? "" : FarOff,
            variant ? Keys.SecondPrice : Keys.FirstPrice, NewOnce(),
        ];
        if (!OfflineMode)
        {
            PushScreen(ScreenId.BuyingVariant);
            PostServerRequest(ServerRequestKind.BuyVariant, keys, values);
            return;
        }
        LogOfflineRequest(ServerRequestKind.BuyVariant, keys, values);
        Profile.ThirdCounter -= coins;
        Profile.SecondCounter -= points;
        Profile.GiveItem(item.Id);
        RefreshProfileCaption();
        RefreshProfile();
        QueueOpenItem(item.Id, share: false, "");
    }
}
