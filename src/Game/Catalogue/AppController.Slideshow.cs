namespace Lockwork.Game.App;

// The slide show goes from page to page, through all items like the one it began with.
public partial class AppController
{
    /// <summary>In the order of the show; null until it starts.</summary>
    public List<int>? SimilarItemIds { get; set; }

    public void ListSimilarItems()
    {
        if (Catalogue == null) return;
        List<int> found = [];
        bool browsable = GetSelectedItem()?.IsBrowsable ?? true;
        foreach (WeaponModel item in Catalogue.Values)
        {
            if (!item.IsHidden && !item.RequiresOwnership && item.IsBrowsable == browsable && !item.HasInfoFlag40
                && CanUseItem(ownProfileOnly: true, item.Id, allowUnlockSwitch: true, force: true)) found.Add(item.Id);
        }
        SimilarItemIds = [];
        while (found.Count > 0)
        {
            int next = Util.RandomBelow(found.Count);
            SimilarItemIds.Add(found[next]);
            found.RemoveAt(next);
        }
        for (int i = 0; i < SimilarItemIds.Count; i++) DevConsole.Log($"{i}: {GetItem(SimilarItemIds[i])?.Key}");
    }

    /// <summary>The next page of the slide show. Nothing when none of its items can be shown.</summary>
    public void ShowNextSimilarItem()
    {
        if (SimilarItemIds is not { Count: > 0 } ids) return;
        int at = ids.IndexOf(SelectedItemId);
        for (int i = 1; i <= ids.Count; i++)
        {
            int id = ids[(at + i) % ids.Count];
            if (GetItem(id) is { IsBrowsable: true })
            {
                ScreenRenderer.StartTransition(new ControllerAction(id));
                return;
            }
            DevConsole.LogPlain($"The slide show leaves out {id}");
        }
    }
}
