using System.Numerics;

namespace Lockwork.Game.Catalogue;

// Lines between items on the map, and what the player reaches along them.
public sealed partial class WeaponModel
{
    /// <summary>What lies beside a usable item can be seen, and what lies beside that at least guessed.</summary>
    /// <param name="raised">Takes those that came up by this: they may raise others.</param>
    public void PropagateState(Queue<WeaponModel> raised)
    {
        if (State == ItemState.Unknown || LinkedItems == null) return;
        foreach (WeaponModel item in LinkedItems)
        {
            if (item.State >= LinkedState) continue;
            item.State = LinkedState;
            raised.Enqueue(item);
        }
    }

    public void SwapMapLinks(int a, int b)
    {
        for (int i = 0; i < MapLinks.Count; i++)
        {
            if (MapLinks[i] == a) MapLinks[i] = b;
            else if (MapLinks[i] == b) MapLinks[i] = a;
        }
    }

    /// <summary>On the edge of the item's card, where lines begin: column and row 0 to 4.</summary>
    public Vector2 MapCellPosition(int column, int row)
    {
        CatalogueMap map = AppController.Instance!.Map;
        float scale = map.MapScale();
        Engine.Graphics.Rect tile = map.MapCellRect(MapX, MapY);
        return new(tile.X + (column * 108 + 64) * scale, tile.Y + (row * 79.5f + 48) * scale);
    }
}
