namespace Lockwork.Game.App;

// What the game keeps of a player on this device, for times without a server. Null until somebody has signed in.
public partial class AppController
{
    /// <summary>Answers that serve again without a server.</summary>
    public static SecureBlobFile? ResponseCache { get; private set; }

    /// <summary>Texts of items.</summary>
    public static KeyValueStore? LocalStore { get; private set; }

    /// <summary>The player's counters and progress.</summary>
    public static KeyValueStore? ProfileStore { get; private set; }

    /// <summary>Requests that the server hasn't had yet.</summary>
    public static StringListSaveFile? RequestLog { get; private set; }

    /// <summary>The player's files can be written.</summary>
    public bool DataFolderWritable { get; private set; }

    /// <param name="method">How the player signs in.</param>
    /// <param name="identity">Also the secret of the files.</param>
    public void OpenLocalStores(string method, string identity) { }

    /// <summary>Moves the files to a player's new name.</summary>
    public void StoreAccountName(string name, string method, string identity) { }

    /// <summary>Forgets them; the files stay.</summary>
    public void ClearLocalStores() => ResetStores();

    internal static void ResetStores() => (ResponseCache, LocalStore, ProfileStore, RequestLog) = (null, null, null, null);

    /// <summary>Writes the player's counters and progress.</summary>
    public void RefreshProfile() { }
}
