namespace Lockwork.Game.Catalogue;

/// <summary>Finds the items of one map by where they lie, however many there are.</summary>
internal sealed class MapCells
{
    private readonly Dictionary<(int X, int Y), List<WeaponModel>> cells = [];

    /// <summary>Rings around the middle that were full when the last free cell was found.</summary>
    private int fullRings;

    public void Clear()
    {
        cells.Clear();
        fullRings = 0;
    }

    /// <summary>Where it lies now.</summary>
    public void Add(WeaponModel item)
    {
        (int, int) cell = CellOf(item.MapX, item.MapY);
        if (!cells.TryGetValue(cell, out List<WeaponModel>? items)) cells[cell] = items = [];
        items.Add(item);
    }

    /// <summary>Needed before an item moves.</summary>
    public void Remove(WeaponModel item)
    {
        if (cells.GetValueOrDefault(CellOf(item.MapX, item.MapY))?.Remove(item) == true) fullRings = 0;
    }

    /// <summary>The first of the catalogue that lies no farther away, along each axis, than the reach.</summary>
    public WeaponModel? Find(float x, float y, float reach, WeaponModel? except = null)
    {
        WeaponModel? found = null;
        (int left, int top) = CellOf(x - reach, y - reach);
        (int right, int bottom) = CellOf(x + reach, y + reach);
        for (int column = left; column <= right; column++)
            for (int row = top; row <= bottom; row++)
            {
                if (!cells.TryGetValue((column, row), out List<WeaponModel>? items)) continue;
                foreach (WeaponModel item in items)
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
        if (fullRings == 0 && IsFree(0, 0)) return (0, 0);
        for (int r = Math.Max(1, fullRings); ; r++)
        {
            fullRings = r;
            for (int x = -r; x < r; x++) if (IsFree(x, r)) return (x, r);
            for (int y = r; y > -r; y--) if (IsFree(r, y)) return (r, y);
            for (int x = r; x > -r; x--) if (IsFree(x, -r)) return (x, -r);
            for (int y = -r; y < r; y++) if (IsFree(-r, y)) return (-r, y);
        }
    }

    /// <summary>Items of the layout lie on quarters of cells.</summary>
    private bool IsFree(int x, int y) => Find(x, y, 0.99f) == null;

    private static (int, int) CellOf(float x, float y) => ((int)MathF.Floor(x), (int)MathF.Floor(y));
}
