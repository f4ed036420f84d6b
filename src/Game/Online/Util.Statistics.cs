using Lockwork.Game.Online;

namespace Lockwork.Game.Foundation;

// What the player uses, counted by number and sent in batches.
public static partial class Util
{
    private const int FullBatch = 20;

    private static readonly List<UsageStatId> StatQueue = [];

    // Which controls count as what.
    private static readonly Dictionary<int, int> ControlStatIds = new()
    {
        [87] = 37,
        [150] = 102, [151] = 103, [152] = 104, [153] = 105, [154] = 106, [155] = 107, [156] = 108, [157] = 109, [158] = 110,
        [169] = 96, [176] = 30, [180] = 97, [181] = 12, [182] = 39, [183] = 31, [184] = 33, [195] = 40, [200] = 5,
        [253] = 94, [259] = 11, [260] = 95, [263] = 91, [264] = 93, [277] = 92,
        [282] = 70, [283] = 71, [284] = 72, [285] = 73, [286] = 74, [287] = 75, [288] = 76, [289] = 77, [290] = 78,
        [291] = 113, [292] = 114, [293] = 79, [294] = 80, [300] = 81, [308] = 23, [310] = 32, [312] = 35,
        [450] = 98, [451] = 100, [452] = 101, [454] = 99, [455] = 28, [456] = 26, [457] = 27,
        [467] = 82, [468] = 83, [469] = 84, [470] = 86, [471] = 85, [472] = 87, [473] = 88, [474] = 89, [475] = 90,
        [483] = 53, [484] = 47, [486] = 48, [487] = 49, [488] = 50, [489] = 54, [490] = 56, [491] = 57, [492] = 58,
        [512] = 55, [514] = 115,
    };

    public static void QueueStat(UsageStatId id)
    {
        StatQueue.Add(id);
        if (StatQueue.Count >= FullBatch) FlushStats();
    }

    /// <summary>Most controls count as nothing.</summary>
    public static void QueueControlStat(ElementId control)
    {
        if (ControlStatIds.TryGetValue((int)control, out int stat)) QueueStat((UsageStatId)stat);
    }

    /// <summary>There is no server to send to yet: the batch is dropped, as it is offline.</summary>
    public static void FlushStats() => StatQueue.Clear();
}
