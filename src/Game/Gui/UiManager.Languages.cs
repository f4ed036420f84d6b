using Lockwork.Engine.Assets;

namespace Lockwork.Game.Gui;

// The texts of the current language, by their keys.
public sealed partial class UiManager
{
    public string LanguageCode { get; private set; } = "";
    public string PreviousLanguage { get; private set; } = "";

    /// <summary>Looks for a shorter text on small screens first.</summary>
    public bool UseWidthVariants { get; set; } = true;

    /// <summary>Letters that the shipped fonts lack, once they were downloaded.</summary>
    public ArchiveIndex? AlternateFontArchive { get; private set; }
    public bool AlternateFontsFailed { get; private set; }

    public void LoadLanguage() { }

    /// <summary>True when the language's letters must be downloaded first.</summary>
    public bool SetLanguage(string code, string secondCode = "", bool rebuild = true, uint flags = 0) => throw new NotImplementedException();
    public bool RestorePreviousLanguage() => throw new NotImplementedException();
    public bool UsesAlternateFonts(string language) => throw new NotImplementedException();

    /// <summary>A key without a text becomes a caption itself.</summary>
    public string Translate(string key, bool forceCaption = false) => throw new NotImplementedException();
    public string LookupString(string? key, bool forceCaption, out bool found) => throw new NotImplementedException();

    public void OnAlternateFontsLoaded(string address, AssetArchive? archive, object? state, string? error) => throw new NotImplementedException();
}
