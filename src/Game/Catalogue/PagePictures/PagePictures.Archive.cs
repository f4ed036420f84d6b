using System.Globalization;
using Lockwork.Engine.Assets;

namespace Lockwork.Game.Catalogue;

// All pictures and texts of a page, in an archive that is fetched when somebody wants to see or read more.
public sealed partial class PagePictures
{
    private static UiManager Gui => UiManager.Instance;

    private const int ItemsInPageArchive = 10;

    private static readonly char[] lineEnds = ['\n', '\r'], blanks = [' ', '\t'];

    /// <summary>The archive with all pictures and texts of the open page.</summary>
    private AssetArchive? ItemPageArchive { get; set; }

    private string ItemPageArchiveAddress { get; set; } = "";

    /// <summary>It is there.</summary>
    public bool ItemPageLoaded { get; private set; }

    /// <summary>Why the archive didn't come, until the player has heard of it.</summary>
    private string? failure;

    /// <summary>The archive with pictures and texts of the current item's page; empty while there is none.</summary>
    public string BuildItemArchiveAddress()
    {
        if (app.Pictures.PageArchiveAddress.Length == 0 || app.Items.GetSelectedItem() is not { } item) return "";
        string address = string.Create(CultureInfo.InvariantCulture, $"{app.Pictures.PageArchiveAddress}{item.Id / ItemsInPageArchive + 1:000}{ArchiveNames.Extension}");
        app.RewriteUrl(ref address);
        return address;
    }

    /// <summary>Fetches the archive of the page that is open, behind a screen that says so.</summary>
    public void StartItemPageDownload()
    {
        app.PushScreen(ScreenId.DownloadingItemPage);
        FetchItemPage(fromPage: false);
    }

    /// <param name="fromPage">The page stays open meanwhile.</param>
    internal void FetchItemPage(bool fromPage) =>
        app.StartBundleDownload(BuildItemArchiveAddress(), "The pictures and texts of the page", OnItemPageBundleLoaded, state: fromPage, verbose: true, queued: true);

    private void OnItemPageBundleLoaded(string address, AssetArchive? archive, object? state, string? error)
    {
        bool fromPage = state is true;
        if (!fromPage && app.CurrentScreen == ScreenId.DownloadingItemPage)
        {
            Gui.ClosePopup(force: true);
            app.PopScreen();
        }
        if (archive == null)
        {
            // Where the long text was to come, the short one has to do.
            if (Gui.FindControl(ElementId.FirstPanelText)?.Widget is RichTextWidget text) text.SetText(app.Items.GetSelectedItem()?.SecondDescription ?? "");
            failure = error ?? "";
            TellFailure();
            return;
        }
        if (archive != ItemPageArchive) ItemPageArchive?.Unload();
        (ItemPageArchive, ItemPageArchiveAddress) = (archive, address);
        // Another page may be open by now.
        pagePictures = default;
        LoadItemAssets(app.Items.GetSelectedItem(), forced: false);
        if (!app.Page.PanelsShown || Gui.FindControlOfLayer(LayerId.PagePanels) == null) return;
        app.Page.ShowDescriptionOrPanels();
        if (Gui.CurrentLayer != 0) Gui.MoveLayerBehind(LayerId.PagePanels, Gui.CurrentLayer);
    }

    /// <summary>On the page; over a model nobody wants to know.</summary>
    internal void TellFailure()
    {
        if (failure is not { } error || app.CurrentScreen != ScreenId.ItemPage || ScreenRenderer.IsTransitionActive) return;
        failure = null;
        app.PushScreen(ScreenId.ItemPageFailed, error);
    }

    /// <summary>The first long text of an item: how it works. Empty without one.</summary>
    public string LoadItemText(string key) => PageText(key, CatalogueNames.FirstTextSuffix) ?? "";

    /// <summary>The second: how it comes apart.</summary>
    public string LoadItemSecondText(string key) => PageText(key, CatalogueNames.SecondTextSuffix) ?? Gui.Translate("page_no_text");

    private string? PageText(string key, string suffix)
    {
        string name = CatalogueNames.PageTextPrefix + key + suffix;
        return ItemPageArchive?.Text($"{name}.{Gui.LanguageCode}.txt") ?? ItemPageArchive?.Text(name + ".txt");
    }

    /// <summary>The pictures that come with the texts.</summary>
    private void LoadItemPageTextures()
    {
        if (ItemPageArchive is not { } archive || ItemPageAtlas is not { } atlas || app.Items.GetSelectedItem() is not { } item) return;
        var index = new ArchiveIndex("", archive);
        AddPicture(item.Key + CatalogueNames.PagePicturesSuffix, PageWidth, PageHeight);
        foreach (string line in archive.Text(item.Key + CatalogueNames.PictureListSuffix)?.Split(lineEnds) ?? [])
        {
            if (line.Split(blanks, StringSplitOptions.RemoveEmptyEntries) is not [var name, var width, var height, ..]) continue;
            if (Util.ParseInt(width) is > 0 and var cellWidth && Util.ParseInt(height) is > 0 and var cellHeight)
                AddPicture(item.Key + "_" + name[(name.IndexOf('_') + 1)..], cellWidth, cellHeight);
        }

        void AddPicture(string name, int width, int height)
        {
            if (ScreenRenderer.HasTexture(name, index) && ScreenRenderer.LoadTextureFrom(index, name) is { } picture) atlas.AddPageTexture(picture, width, height);
        }
    }
}
