namespace Lockwork.Game.Foundation;

/// <summary>Something the player asked for that has to wait until the server has sent the own profile.</summary>
public abstract class AfterLoginAction
{
    public abstract void Run();
}

/// <param name="variant">Which of the item's two prices.</param>
public sealed class BuyItemAction(WeaponModel item, bool variant) : AfterLoginAction
{
    public override void Run() => AppController.Instance?.Buying.BuyItemForCurrency(item, variant);
}

public sealed class ShowCatalogueAction(int itemId) : AfterLoginAction
{
    public override void Run() => AppController.Instance?.Items.ShowCatalogue(itemId, false, true, true);
}
