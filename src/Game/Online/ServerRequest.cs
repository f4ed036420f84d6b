namespace Lockwork.Game.Online;

/// <summary>A question to the game's server that waits for its answer.</summary>
/// <param name="Handler">Gets the answer.</param>
/// <param name="RequestTime">Unix seconds; the server repeats it.</param>
/// <param name="Keys">As many as there are values.</param>
public sealed record ServerRequest(CommandModule? Handler, ServerRequestKind Kind, int RequestTime, MessageSubId Tag, string Address,
    string[] Keys, string[] Values)
{
    /// <summary>The player went on when it was asked: a banner that shows by now waits for something else.</summary>
    public bool InBackground { get; init; }

    /// <summary>Empty when the caller sent nothing under the key.</summary>
    public string GetValue(string key)
    {
        int index = Array.IndexOf(Keys, key);
        return index < 0 ? "" : Values[index];
    }

    /// <summary>Where the answer is kept for times without a server; null for one that isn't.</summary>
    public string? GetCacheKey()
    {
        if (GetValue(Wire.Keys.Logged).Length > 0) return null;
        string? part = Kind switch
        {
            ServerRequestKind.AccountLogin or ServerRequestKind.GameServicesLogin or ServerRequestKind.StoredLogin => "login",
            ServerRequestKind.OpenItem or ServerRequestKind.ItemGuide or ServerRequestKind.OpenRange => GetValue(Wire.Keys.Item),
            _ => null,
        };
        string? account = PlatformServices.Instance is null ? AppController.Instance?.Server.AccountKey
            : PlatformServices.PlatformCode + PlatformServices.PlayerId;
        return part is null ? null : CacheKey(Kind, part, account);
    }

    /// <param name="part">What was asked for, such as an item's key.</param>
    internal static string CacheKey(ServerRequestKind kind, string part, string? account) =>
        Util.Md5Hex(Util.DeviceKey() + account + GameDefs.RequestKindText(kind) + part);
}
