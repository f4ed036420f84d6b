using System.Runtime.InteropServices;

namespace Lockwork.Game.Catalogue;

/// <summary>Finds the items of one map by where they lie, however many there are.</summary>
internal sealed class MapCells
{
    /// <summary>One item of each cell; it knows the next one there.</summary>
    private readonly Dictionary<int, WeaponModel> cells = [];

    // The last free cell; all before it were full.
    private int ring, step;

    /// <summary>Those found so far, in their order. The same layout leaves the same ones free.</summary>
    private readonly List<(int X, int Y)> free = [];
    private int given;

    /// <summary>To be filled anew, by the same layout.</summary>
    public void Clear()
    {
        cells.Clear();
        given = 0;
    }

    /// <summary>Another layout comes.</summary>
    public void Forget()
    {
        Clear();
        free.Clear();
        ring = step = 0;
    }

    /// <summary>Where it lies now.</summary>
    public void Add(WeaponModel item)
    {
        ref WeaponModel? first = ref CollectionsMarshal.GetValueRefOrAddDefault(cells, CellOf(item.MapX, item.MapY), out _);
        item.NextInCell = first;
        first = item;
    }

    /// <summary>Needed before an item moves.</summary>
    public void Remove(WeaponModel item)
    {
        if (!cells.Remove(CellOf(item.MapX, item.MapY), out WeaponModel? first)) return;
        free.Clear();
        ring = step = given = 0;
        for (WeaponModel? other = first, next; other != null; other = next)
        {
            next = other.NextInCell;
            if (other != item) Add(other);
        }
    }

    /// <summary>The first of the catalogue that lies no farther away, along each axis, than the reach.</summary>
    public WeaponModel? Find(float x, float y, float reach, WeaponModel? except = null)
    {
        WeaponModel? found = null;
        for (int column = (int)MathF.Floor(x - reach); column <= x + reach; column++)
            for (int row = (int)MathF.Floor(y - reach); row <= y + reach; row++)
            {
                for (WeaponModel? item = cells.GetValueOrDefault(KeyOf(column, row)); item != null; item = item.NextInCell)
                {
                    if (item == except || MathF.Abs(item.MapX - x) > reach || MathF.Abs(item.MapY - y) > reach) continue;
                    if (found == null || item.Order < found.Order) found = item;
                }
            }
        return found;
    }

    /// <summary>The nearest whole cell in which a card covers no other: ring by ring around the middle, each from its lower left on.</summary>
    public (int X, int Y) FindFree()
    {
        if (given < free.Count) return free[given++];
        while (true)
        {
            (int x, int y) = CellOnRing(ring, step);
            if (IsFree(x, y))
            {
                free.Add((x, y));
                given++;
                return (x, y);
            }
            if (++step >= 8 * ring) (ring, step) = (ring + 1, 0);
        }
    }

    /// <summary>Along the lower edge, up at the right, back along the upper edge and down at the left.</summary>
    private static (int X, int Y) CellOnRing(int ring, int step)
    {
        if (ring == 0) return (0, 0);
        (int side, int along) = Math.DivRem(step, 2 * ring);
        return side switch
        {
            0 => (along - ring, ring),
            1 => (ring, ring - along),
            2 => (ring - along, -ring),
            _ => (-ring, along - ring),
        };
    }

    /// <summary>Items of the layout lie on quarters of cells.</summary>
    private bool IsFree(int x, int y)
    {
        for (int column = x - 1; column <= x; column++)
            for (int row = y - 1; row <= y; row++)
                for (WeaponModel? item = cells.GetValueOrDefault(KeyOf(column, row)); item != null; item = item.NextInCell)
                    if (MathF.Abs(item.MapX - x) < 1 && MathF.Abs(item.MapY - y) < 1) return false;
        return true;
    }

    private static int CellOf(float x, float y) => KeyOf((int)MathF.Floor(x), (int)MathF.Floor(y));

    /// <summary>No map is so high that two columns would meet.</summary>
    private static int KeyOf(int column, int row) => column * 4096 + row;
}
