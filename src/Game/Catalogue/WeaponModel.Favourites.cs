using System.Globalization;

namespace Lockwork.Game.Catalogue;

// The stars that the player gives. The device keeps them for each player, and the server as well.
public sealed partial class WeaponModel
{
    private static string FlaggedListKey =>
        AppController.Instance!.Profile.PlayerId.ToString(CultureInfo.InvariantCulture) + "_favourites";

    /// <summary>As decimal numbers.</summary>
    public static List<string> GetFlaggedIds() => [.. Util.GetString(FlaggedListKey).Split(' ')];

    internal static void KeepFlaggedIds(string ids) => Util.SetString(FlaggedListKey, ids);

    public void ToggleFlagged()
    {
        Flagged = !Flagged;
        List<string> ids = GetFlaggedIds();
        string id = Id.ToString(CultureInfo.InvariantCulture);
        ids.RemoveAll(other => other.Length == 0 || other == id);
        if (Flagged) ids.Add(id);
        string list = string.Join(' ', ids);
        KeepFlaggedIds(list);
        AppController.Instance!.PostServerRequest(ServerRequestKind.Favourites, [Keys.Items], [list]);
    }
}
