using Lockwork.Engine.Assets;
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.App;

// After signing in: texts, catalogue and pictures, one archive after the other.
public sealed partial class GamePictures
{
    internal ScreenRow[] Screens =>
    [
        Dialog(ScreenId.CatalogueFailed, DialogIcon.DownloadFailed) with { Buttons = ["try_again"], Escape = -1, Green = 0 },
        Dialog(ScreenId.NoRoomForCatalogue, DialogIcon.StorageFull) with { Buttons = ["quit"], Red = 0 },
    ];

    internal DialogRow[] Dialogs =>
    [
        // It stays until the catalogue is there.
        new(ScreenId.CatalogueFailed, (0, [Way.Do(TryCatalogueAgain)])),
        DialogRow.Always(ScreenId.NoRoomForCatalogue, Way.Quit),
    ];

    // Where the archives lie, as the login answer says.
    public string LanguageArchiveAddress { get; set; } = "";
    public string CatalogueArchiveAddress { get; set; } = "";
    private string AtlasArchiveAddress { get; set; } = "";
    private string MusicArchiveAddress { get; set; } = "";

    /// <summary>Of the pictures that designs are painted with.</summary>
    public string ImageArchiveAddress { get; set; } = "";

    /// <summary>Of the pictures and texts of items' pages, without the number that each has at its end.</summary>
    internal string PageArchiveAddress { get; set; } = "";

    internal void TakeAddresses(KeyValueArg answer)
    {
        LanguageArchiveAddress = answer.GetString(Keys.LanguageArchive);
        CatalogueArchiveAddress = answer.GetString(Keys.CatalogueArchive);
        AtlasArchiveAddress = answer.GetString(Keys.AtlasArchive);
        MusicArchiveAddress = answer.GetString(Keys.MusicArchive);
        ImageArchiveAddress = answer.GetString(Keys.ImageArchive);
        PageArchiveAddress = answer.GetString(Keys.PageArchive);
    }

    public ArchiveIndex? CatalogueArchive { get; private set; }
    public string CatalogueArchiveAddressUsed { get; private set; } = "";

    /// <summary>The items' large pictures at double density.</summary>
    public ArchiveIndex? AtlasArchive { get; private set; }

    /// <summary>Begins with the archive of texts; the catalogue follows, and then the map.</summary>
    public void StartContentDownloads() =>
        app.StartBundleDownload(LanguageArchiveAddress, "The archive of texts", OnLanguageBundleLoaded);

    /// <summary>From the message that it couldn't be opened.</summary>
    private void TryCatalogueAgain()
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
        app.ShowScreen(ScreenId.LoadingCatalogue, status == BundleCacheStatus.Cached ? "" : "catalogue_fetching");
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
        app.Items.TakeCatalogue(archive);
        // The login's answer leads on to the map, unless it has done so before.
        if (app.CurrentScreen == ScreenId.LoadingCatalogue) app.ShowScreen(ScreenId.Catalogue);
        AppLog.RecordCheckpoint(2518);
        if (MusicArchiveAddress.Length > 0) gui.Sounds.RequestMusicBundle(MusicArchiveAddress);
        if (ScreenRenderer.UiScale > 1 && AtlasArchiveAddress.Length > 0)
            app.StartBundleDownload(AtlasArchiveAddress, "The large pictures", app.PagePictures.OnCatalogueAtlasLoaded, verbose: true);
        AppLog.RecordCheckpoint(2536);
    }

    /// <summary>For an archive that is only tried: lists what it holds, and drops it.</summary>
    internal static void UnloadArchiveCallback(string address, AssetArchive? archive, object? state, string? error)
    {
        DevConsole.Log(archive == null ? $"{address}: {error}" : $"{address} holds {string.Join(", ", archive.AssetNames)}");
        archive?.Unload();
    }

    /// <summary>What map and pages are drawn with. The items are read from it next.</summary>
    internal void OpenCatalogue(AssetArchive archive)
    {
        if (CategoryAtlas == null) LoadCataloguePictures();
        CatalogueArchive?.Archive.Unload();
        CatalogueArchive = new ArchiveIndex(ArchiveNames.CatalogueFolder, archive);
        ScreenRenderer.LoadFrom(CatalogueArchive, () =>
        {
            app.PagePictures.OpenCatalogue();
            cardPages = new SpriteAtlas(CatalogueNames.Cards, PagePictures.ItemPictureSize, PagePictures.ItemPictureSize, lazy: true);
            return app.CatalogueAtlas = new SpriteAtlas(CatalogueNames.Small, -1, -1, lazy: false);
        });
    }

    internal ArchiveIndex TakeAtlases(AssetArchive archive) => AtlasArchive = new ArchiveIndex(ArchiveNames.AtlasFolder, archive);
}
