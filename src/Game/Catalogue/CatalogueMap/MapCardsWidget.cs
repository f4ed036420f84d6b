using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

/// <summary>Draws the cards of all tiles that are in sight: first every ground, then every firearm, and so on. Lies above the tiles.</summary>
public sealed class MapCardsWidget : UiWidget
{
    private const int Many = 500;

    private static readonly CardParts[] layers = [CardParts.Ground, CardParts.Picture, CardParts.Caption, CardParts.Progress, CardParts.Signs];
    private static readonly List<WeaponModel> cards = [];

    /// <summary>They take long enough to prepare that the graphics card needn't wait for the last one.</summary>
    public static bool ShowsMany { get; private set; }

    /// <summary>For this frame.</summary>
    public static void Add(WeaponModel item) => cards.Add(item);

    public override void Draw()
    {
        AppController controller = AppController.Instance!;
        int level = controller.Map.MapZoomLevel;
        ShowsMany = cards.Count >= Many;
        foreach (CardParts parts in layers)
        {
            // There are most of them where they have least to show.
            bool few = level > WeaponModel.MostDetail && parts is not (CardParts.Ground or CardParts.Picture);
            if (few && parts != CardParts.Signs) continue;
            if (!few && ShowsMany) Host.Draw.Hurry();
            foreach (WeaponModel item in cards)
            {
                if (few && !item.HasFarSigns) continue;
                item.DrawCard(item.Id == controller.Items.SelectedItemId, item.MapTile!.Rect, level, CardDrawMode.MapTile, parts: parts);
            }
        }
        cards.Clear();
    }

    /// <summary>A new game in the same process.</summary>
    internal static void Reset()
    {
        cards.Clear();
        ShowsMany = false;
    }
}
