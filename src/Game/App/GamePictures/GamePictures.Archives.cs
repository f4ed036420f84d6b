using Lockwork.Engine.Assets;

namespace Lockwork.Game.App;

// After signing in: texts, catalogue and pictures, one archive after the other.
public sealed partial class GamePictures
{
    // Where the archives lie, as the login answer says.
    public string LanguageArchiveAddress { get; set; } = "";
    public string CatalogueArchiveAddress { get; set; } = "";
    public string AtlasArchiveAddress { get; set; } = "";
    public string MusicArchiveAddress { get; set; } = "";

    /// <summary>Of the pictures that designs are painted with.</summary>
    public string ImageArchiveAddress { get; set; } = "";

    public ArchiveIndex? CatalogueArchive { get; private set; }
    public string CatalogueArchiveAddressUsed { get; private set; } = "";

    /// <summary>The items' large pictures at double density.</summary>
    public ArchiveIndex? AtlasArchive { get; internal set; }

    /// <summary>Begins with the archive of texts; the catalogue follows, and then the map.</summary>
    public void StartContentDownloads() =>
        app.StartBundleDownload(LanguageArchiveAddress, "The archive of texts", OnLanguageBundleLoaded);

    /// <summary>From the message that it couldn't be opened.</summary>
    internal void TryCatalogueAgain()
    {
        UiManager.Instance.ClearAllControls();
        StartContentDownloads();
    }

    /// <summary>Without newer texts the shipped ones do.</summary>
    private void OnLanguageBundleLoaded(string address, AssetArchive? archive, object? state, string? error)
    {
        if (archive != null) TakeTexts(archive);
        // The next sign-in begins anew.
        if (app.SignIn.SessionState == SessionState.SignedOut) return;
        app.StartBundleDownload(CatalogueArchiveAddress, "The catalogue", OnCatalogueBundleLoaded, query: OnCatalogueDownloadStatus, verbose: true);
    }

    private void TakeTexts(AssetArchive archive)
    {
        app.LanguageArchive = new ArchiveIndex(ArchiveNames.LanguageFolder, archive);
        if (app.LanguageArchive.LoadTextAsset(AssetNames.LanguageVersion) is { } version) app.LanguageVersion = Util.ParseInt(version);
        UiManager gui = UiManager.Instance;
        DevConsole.LogPlain($"Texts: {gui.LanguageVersion} came with the game, {app.LanguageVersion} from the server");
        if (gui.LanguageVersion >= app.LanguageVersion) return;
        string language = SettingsModule.UiLanguage.GetString();
        // The GUI leaves a language alone that it has already.
        SettingsModule.UiLanguage.SetFromText("", store: true);
        gui.SetLanguage(language);
        app.RebuildTexts();
    }

    private bool OnCatalogueDownloadStatus(string address, BundleCacheStatus status, object? state)
    {
        app.ShowScreen(ScreenId.LoadingCatalogue);
        return true;
    }

    internal void OnCatalogueBundleLoaded(string address, AssetArchive? archive, object? state, string? error)
    {
        AppLog.RecordCheckpoint(2491);
        CatalogueArchiveAddressUsed = address;
        UiManager gui = UiManager.Instance;
        gui.CloseBanner();
        gui.ClosePopup(force: false);
        if (archive == null)
        {
            if (Util.IsDiskFull(error ?? "")) app.ShowScreen(ScreenId.NoRoomForCatalogue);
            else app.ShowScreen(ScreenId.CatalogueFailed, error ?? "", address);
            return;
        }
        TakeCatalogue(archive);
        // The login's answer leads on to the map, unless it has done so before.
        if (app.CurrentScreen == ScreenId.LoadingCatalogue) app.ShowScreen(ScreenId.Catalogue);
        AppLog.RecordCheckpoint(2518);
        if (MusicArchiveAddress.Length > 0) gui.Sounds.RequestMusicBundle(MusicArchiveAddress);
        if (ScreenRenderer.UiScale > 1 && AtlasArchiveAddress.Length > 0)
            app.StartBundleDownload(AtlasArchiveAddress, "The large pictures", app.Page.OnCatalogueAtlasLoaded, verbose: true);
        AppLog.RecordCheckpoint(2536);
    }

    /// <summary>For an archive that is only tried: lists what it holds, and drops it.</summary>
    internal static void UnloadArchiveCallback(string address, AssetArchive? archive, object? state, string? error)
    {
        DevConsole.Log(archive == null ? $"{address}: {error}" : $"{address} holds {string.Join(", ", archive.AssetNames)}");
        archive?.Unload();
    }

    /// <summary>Reads every item of the archive.</summary>
    internal void TakeCatalogue(AssetArchive archive)
    {
        AppLog.RecordCheckpoint(1738);
        if (CategoryAtlas == null) LoadCataloguePictures();
        CatalogueArchive?.Archive.Unload();
        CatalogueArchive = new ArchiveIndex(ArchiveNames.CatalogueFolder, archive);
        ForgetCatalogue();
        ScreenRenderer.LoadFrom(CatalogueArchive, ReadCatalogue);
        app.News.LoadTips();
        app.SignIn.ApplyLoginContent();
    }

    /// <summary>Signing in again begins anew.</summary>
    private void ForgetCatalogue()
    {
        app.Items.itemsById.Clear();
        app.Items.ItemGroups.Clear();
        app.Map.Forget();
    }

    private bool ReadCatalogue()
    {
        app.Page.CatalogueSprites = new SpriteAtlas(CatalogueNames.Newest, -1, -1, lazy: false);
        app.Page.ItemSprites = new SpriteAtlas(CatalogueNames.Items, ItemPage.ItemPictureSize, ItemPage.ItemPictureSize, lazy: true);
        app.Page.BadgeSprites = new SpriteAtlas(CatalogueNames.Icons, -1, -1, lazy: false);
        app.CatalogueAtlas = new SpriteAtlas(CatalogueNames.Small, -1, -1, lazy: false);
        cardPages = new SpriteAtlas(CatalogueNames.Cards, ItemPage.ItemPictureSize, ItemPage.ItemPictureSize, lazy: true);
        app.Items.Catalogue = [];
        foreach (string name in CatalogueArchive!.TextNames)
        {
            if (!name.Contains(CatalogueNames.InfoPrefix)) continue;
            var item = new WeaponModel(name[(name.LastIndexOf('/') + 1)..]);
            try
            {
                item.LoadInfo();
            }
            catch (Exception e)
            {
                // One bad text costs one item.
                DevConsole.PrintForced($"The text of {item.Key} can't be read: {e.Message}");
                continue;
            }
            item.Order = app.Items.Catalogue.Count;
            if (app.Items.Catalogue.TryAdd(item.Key, item)) app.Items.itemsById.TryAdd(item.Id, item);
            else DevConsole.PrintForced($"{item.Key} is in the catalogue twice");
        }
        return true;
    }
}
