namespace Lockwork.Game.App;

/// <summary>Every screen that the main application shows, a row each.</summary>
public static class ScreenTable
{
    private static readonly Dictionary<ScreenId, ScreenRow> Rows = [];

    public static IReadOnlyCollection<ScreenRow> All => Rows.Values;

    /// <summary>Null for a screen that shows nothing.</summary>
    public static ScreenRow? Find(ScreenId screen) => Rows.GetValueOrDefault(screen);
}
