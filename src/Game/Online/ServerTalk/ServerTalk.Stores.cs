using Lockwork.Engine.Platform;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// What the game keeps of a player on this device, for times without a server. Null until somebody has signed in.
public sealed partial class ServerTalk
{
    // What each file is called, besides the way to sign in and the player.
    private const string CacheName = " answers ", ItemsName = " items ", ProfileName = " profile ", LogName = " log ";

    private const string TestFile = "/write_test.txt";

    /// <summary>Whose files and stored answers are used.</summary>
    public string AccountKey { get; private set; } = "";

    /// <summary>Answers that serve again without a server.</summary>
    public static SecureBlobFile? ResponseCache { get; private set; }

    /// <summary>Texts of items.</summary>
    public static KeyValueStore? LocalStore { get; private set; }

    /// <summary>The player's counters and progress, called as the server calls them.</summary>
    public static KeyValueStore? ProfileStore { get; private set; }

    /// <summary>Requests that the server hasn't had yet.</summary>
    public static StringListSaveFile? RequestLog { get; private set; }

    /// <summary>The player's files can be written.</summary>
    public bool DataFolderWritable { get; private set; }

    /// <param name="method">How the player signs in.</param>
    /// <param name="identity">Also the secret of the files.</param>
    public void OpenLocalStores(string method, string identity)
    {
        AccountKey = identity;
        ClearLocalStores();
        DataFolderWritable = DevConsole.CheckFileWrite(Host.Device.DataFolder + TestFile, verbose: false);
        if (!DataFolderWritable)
        {
            DevConsole.LogPlain("The player's folder can't be written: nothing is kept for times without a server");
            return;
        }
        (ResponseCache, LocalStore, ProfileStore, RequestLog) = (new(), new(), new(), new());
        ResponseCache.Load(method + CacheName + identity, identity);
        LocalStore.Read(method + ItemsName + identity, identity);
        RequestLog.Read(method + LogName + identity, identity);
        ProfileStore.Read(method + ProfileName + identity, identity);
    }

    /// <summary>Moves the files to a player's new name: a guest has become an account, and signs in with that from now on.</summary>
    public void StoreAccountName(string method, string identity)
    {
        RefreshProfile();
        RenameStoredItems(identity);
        ResponseCache?.SaveAs(method + CacheName + identity, identity);
        LocalStore?.SaveAs(method + ItemsName + identity, identity);
        RequestLog?.SaveAs(method + LogName + identity, identity);
        ProfileStore?.SaveAs(method + ProfileName + identity, identity);
        AccountKey = identity;
        SignIn.ForgetStoredLogin();
        Host.Settings.Save();
    }

    /// <summary>What was opened under the old name opens without a server under the new one too.</summary>
    private void RenameStoredItems(string identity)
    {
        if (ResponseCache is not { } cache) return;
        foreach (WeaponModel item in app.Items.AllItems)
            foreach (ServerRequestKind kind in (ReadOnlySpan<ServerRequestKind>)[ServerRequestKind.OpenItem, ServerRequestKind.OpenRange])
                if (cache.Get(ServerRequest.CacheKey(kind, item.Key, AccountKey)) is { } answer) cache.Put(ServerRequest.CacheKey(kind, item.Key, identity), answer);
    }

    /// <summary>Writes the player's counters and progress.</summary>
    public void RefreshProfile()
    {
        if (ProfileStore is not { } store) return;
        AppLog.RecordCheckpoint(6596);
        // During a visit the items show what the other player has reached: the own progress stays as it was written last.
        bool isOwn = app.Items.Catalogue != null && app.VisitedProfile == null;
        if (isOwn) store.Clear();
        app.Profile.WriteTo(store);
        AppLog.RecordCheckpoint(6607);
        if (isOwn)
            foreach (WeaponModel item in app.Items.AllItems)
                if (item.ProgressBits != 0) store.SetUInt(Pairs.Key(Keys.Done, item.Id), item.ProgressBits);
        AppLog.RecordCheckpoint(6624);
        store.Write();
        AppLog.RecordCheckpoint(6626);
    }

    /// <summary>Without a server: what <see cref="RefreshProfile"/> wrote last.</summary>
    public void RestoreProfileFromStore()
    {
        if (ProfileStore is not { Values.Count: > 0 } store) return;
        app.Profile.ReadFrom(store);
        // Newer than the stored login: what isn't named has reached nothing.
        foreach (WeaponModel item in app.Items.AllItems) item.ProgressBits = store.GetUInt(Pairs.Key(Keys.Done, item.Id));
        app.Profile.SetRank(app.Items.AllItems.Count(item => Ranks.Counts(item.ProgressBits)));
    }

    /// <summary>Forgets them; the files stay.</summary>
    private void ClearLocalStores() => ResetStores();

    internal static void ResetStores() => (ResponseCache, LocalStore, ProfileStore, RequestLog) = (null, null, null, null);
}
