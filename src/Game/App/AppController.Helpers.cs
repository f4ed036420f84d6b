namespace Lockwork.Game.App;

// Small things that screens and widgets ask for.
public partial class AppController
{
    public TemporaryMode TemporaryMode { get; set; }

    // The background from before the slide show.
    public int SavedSettingA { get; set; }
    public int SavedSettingB { get; set; }

    /// <summary>Set as soon as an archive was tried.</summary>
    public bool ArchiveChecked { get; private set; }

    /// <summary>False while the control has to ask first.</summary>
    public bool CheckControlAllowed(ElementId element) => UiManager.Instance.FindControl(element) != null;

    public void DrawGuideArrowLeft(float x, float y) { }

    public void EndTemporaryMode() { }

    /// <summary>No further item is fetched for play without a server.</summary>
    public void CancelBatch() { }
    public void PlayClickSound() { }
    public bool HasNoPendingTimer() => SecondsUntilRefill() < 0;

    /// <summary>Where the n-th cell of the map lies at the smallest zoom.</summary>
    public float ZoomedCellOffset(int n) => 0;

    /// <summary>Shows the screen as soon as an open model is closed.</summary>
    public void ShowScreenWhenFree(ScreenId screen) => PushScreen(screen);

    /// <param name="text">With commas between.</param>
    public void SetShareTexts(string text) { }
    public string BuildShareText(string link) => link;
    public void ShareItem(int itemId, string text) { }
    public string GetPlayerName() => "";
    public string FormatTranslated(string key) => UiManager.Instance.Translate(key);

    /// <summary>The pictures of the configuration archive, in a column.</summary>
    public void DrawNamedTextures(int width, int x, int bottomMargin) { }

    /// <summary>The player comes back to the game's window.</summary>
    private void SessionTimer() { }

    /// <summary>The n-th item of the catalogue, from 0 on.</summary>
    public WeaponModel? ItemAtPosition(int n) => null;

    public void ShowBatchProgress(int variant) { }
}
