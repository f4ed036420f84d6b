using System.Globalization;

namespace Lockwork.Game.Catalogue;

// The stars that the player gives. The device keeps them for each player, and the server as well.
public sealed partial class WeaponModel
{
    private static string FlaggedListKey =>
        AppController.Instance!.Profile.PlayerId.ToString(CultureInfo.InvariantCulture) + "_favourites" + ServerLink.Mark;

    /// <summary>1 while the server hasn't heard of the last change.</summary>
    private static string FlaggedUnsentKey => FlaggedListKey + "_unsent";

    /// <summary>As decimal numbers.</summary>
    public static List<string> GetFlaggedIds() => [.. Util.GetString(FlaggedListKey).Split(' ')];

    /// <summary>What the server has kept, unless stars were given without it: then it gets those.</summary>
    internal static void TakeFlaggedIds(string sent)
    {
        if (Util.GetInt(FlaggedUnsentKey) == 1) SendFlaggedIds();
        else if (sent.Length > 0) Util.SetString(FlaggedListKey, sent);
    }

    /// <summary>The server has the list. Stars were given since then? On a bad line it may have heard of them before, and goes by this one now.</summary>
    internal static void NoteFlaggedIdsSent(KeyValueArg answer)
    {
        if (answer.Request?.GetValue(Keys.Items) == Util.GetString(FlaggedListKey)) Util.DeleteKey(FlaggedUnsentKey);
        else SendFlaggedIds();
    }

    public void ToggleFlagged()
    {
        Flagged = !Flagged;
        List<string> ids = GetFlaggedIds();
        string id = Id.ToString(CultureInfo.InvariantCulture);
        ids.RemoveAll(other => other.Length == 0 || other == id);
        if (Flagged) ids.Add(id);
        Util.SetString(FlaggedListKey, string.Join(' ', ids));
        Util.SetInt(FlaggedUnsentKey, 1);
        SendFlaggedIds();
    }

    private static void SendFlaggedIds() =>
        AppController.Instance!.Server.PostServerRequest(ServerRequestKind.Favourites, (Keys.Items, Util.GetString(FlaggedListKey)));
}
