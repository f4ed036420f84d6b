using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>Draws the cards of all tiles that are in sight: first every ground, then every firearm, and so on. Lies above the tiles.</summary>
public sealed class MapCardsWidget : UiWidget
{
    private static readonly CardParts[] layers = [CardParts.Ground, CardParts.Picture, CardParts.Caption, CardParts.Progress, CardParts.Signs];
    private static readonly List<WeaponModel> cards = [];

    /// <summary>For this frame.</summary>
    public static void Add(WeaponModel item) => cards.Add(item);

    public override void Draw()
    {
        AppController controller = AppController.Instance!;
        int level = controller.MapZoomLevel;
        foreach (CardParts parts in layers)
        {
            // There are most of them where they have least to show.
            bool few = level > WeaponModel.MostDetail && parts is not (CardParts.Ground or CardParts.Picture);
            if (few && parts != CardParts.Signs) continue;
            foreach (WeaponModel item in cards)
            {
                if (few && !item.HasFarSigns) continue;
                item.DrawCard(item.Id == controller.SelectedItemId, item.MapTile!.Rect, level, CardDrawMode.MapTile, parts: parts);
            }
        }
        cards.Clear();
    }

    /// <summary>A new game in the same process.</summary>
    internal static void Reset() => cards.Clear();
}
