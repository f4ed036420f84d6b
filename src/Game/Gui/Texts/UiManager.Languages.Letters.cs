using Lockwork.Engine.Assets;

namespace Lockwork.Game.Gui;

// Fetching the letters that some languages need and the shipped fonts lack.
public sealed partial class UiManager
{
    private const string FontArchiveLabel = "letters";

    /// <summary>Languages whose letters the shipped fonts lack.</summary>
    private static readonly string[] alternateLanguages = ["zh", "ja", "ko"];

    private string UiArchiveAddress { get; set; } = "";
    public bool IsUiRequestPending { get; private set; }

    /// <summary>Letters that the shipped fonts lack, once they were downloaded.</summary>
    private ArchiveIndex? AlternateFontArchive { get; set; }
    public bool AlternateFontsFailed { get; private set; }

    private bool UsesAlternateFonts(string language)
    {
        foreach (string other in alternateLanguages)
            if (language.StartsWith(other, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }

    /// <summary>The first word is the address; without one nothing changes.</summary>
    public void SetUiArchiveAddress(string text)
    {
        if (text.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries) is [string address, ..]) UiArchiveAddress = address;
    }

    /// <summary>Fetches the letters of a language, and changes to it when they are there.</summary>
    /// <returns>False when nothing was started.</returns>
    private bool SendUiRequest(string code, string secondCode, bool rebuild, uint flags)
    {
        if (UiArchiveAddress.Length == 0 || AppController.Instance is not { } controller) return false;
        bool started = controller.StartBundleDownload(UiArchiveAddress, FontArchiveLabel, OnAlternateFontsLoaded,
            new UiRequest(code, secondCode, rebuild, flags), ShowDownloadBanner) != null;
        IsUiRequestPending |= started;
        return started;
    }

    /// <summary>The end of the download that <see cref="SendUiRequest"/> began.</summary>
    public void OnAlternateFontsLoaded(string address, AssetArchive? archive, object? state, string? error)
    {
        CloseBanner();
        IsUiRequestPending = false;
        ArchiveIndex? letters = archive == null ? null : new(ArchiveNames.LetterFolder, archive);
        AlternateFontsFailed = letters == null || !HasAlternateFonts(letters);
        if (AlternateFontsFailed)
        {
            DevConsole.Log($"The letters didn't arrive: {error}");
            // Offline this comes while the settings that asked for them are still closing.
            CallLater(() => AppController.Instance?.PushScreen(ScreenId.FontsFailed), 0);
            return;
        }
        AlternateFontArchive = letters;
        BuildAlternateFontTable();
        DevConsole.Log("The letters have arrived");
        if (state is not UiRequest request) return;
        SetLanguage(request.Code, request.SecondCode, request.Rebuild, request.Flags);
        if ((request.Flags & 1) == 0) return;
        SettingsModule.ResetAndRebuild(true);
        SettingsModule.DeliverPendingResult();
    }
}
