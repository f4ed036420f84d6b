namespace Lockwork.Game.Catalogue;

/// <summary>What a firearm costs, what the player gets for it, and what the server says of both.</summary>
public sealed partial class ItemBuying(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    /// <summary>The item lies so far off that its price was raised.</summary>
    private const string FarOff = "far";

    /// <summary>How many friends are missing for what the player wanted to buy.</summary>
    public int MissingFriends { get; private set; }

    /// <param name="variant">For the second of the two prices.</param>
    public void BuyItemForCurrency(WeaponModel? item, bool variant)
    {
        if (item == null) return;
        DevConsole.LogPlain($"Buying {item.Key}");
        if (app.VisitedPlayerId > 0)
        {
            while (UiManager.Instance.CurrentLayer != 0)
            {
                UiManager.Instance.PopLayer();
                app.PopScreen();
            }
            app.Items.ReturnToOwnProfile(new BuyItemAction(item, variant));
            return;
        }
        if ((variant ? item.SpecB : item.SpecA) is not { } price)
        {
            DevConsole.PrintForced($"{item.Key} has no such price");
            return;
        }
        // A second click, before the page is there anew.
        if (app.Profile.HasBlobBit(item.Id)) return;
        int coins = (int)(item.PriceFactor * price.First), friends = app.Profile.CountActiveFriends;
        bool waived = item.IsBrowsableOrFree;
        DevConsole.LogPlain($"It costs {coins} of {app.Profile.ThirdCounter}, {price.Second} of {app.Profile.SecondCounter}, {price.Third} friends of {friends}");
        if (!waived && friends < price.Third)
        {
            MissingFriends = price.Third - friends;
            app.PushScreen(ScreenId.FriendsMissing);
        }
        else if (app.Profile.ThirdCounter < coins || !waived && app.Profile.SecondCounter < price.Second)
            app.PushScreen(waived ? ScreenId.ConfirmTryItem : ScreenId.TooLittleCurrency);
        else SendPurchase(item, variant, coins, waived ? 0 : price.Second);
    }

    private void SendPurchase(WeaponModel item, bool variant, int coins, int points)
    {
        string[] keys = [Keys.Item, Keys.Platform, Keys.State, Keys.Variant, Keys.Once];
        string[] values =
        [
            Pairs.Text(item.Id), PlatformServices.Instance == null ? "" : PlatformServices.PlatformCode, item.IsAccessible ? "" : FarOff,
            variant ? Keys.SecondPrice : Keys.FirstPrice, Results.NewOnce(),
        ];
        if (!app.OfflineMode)
        {
            app.PushScreen(ScreenId.BuyingVariant);
            app.Server.PostServerRequest(ServerRequestKind.BuyVariant, keys, values);
            return;
        }
        app.Server.LogOfflineRequest(ServerRequestKind.BuyVariant, keys, values);
        app.Profile.ThirdCounter -= coins;
        app.Profile.SecondCounter -= points;
        app.Profile.GiveItem(item.Id);
        app.Bars.RefreshProfileCaption();
        app.Server.RefreshProfile();
        app.Items.QueueOpenItem(item.Id, share: false, "");
    }
}
