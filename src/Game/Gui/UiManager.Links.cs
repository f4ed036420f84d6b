using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Signing in, following links, and fetching the letters that other languages need.
public sealed partial class UiManager
{
    public string UiArchiveAddress { get; private set; } = "";
    public bool IsUiRequestPending { get; private set; }

    /// <summary>Signs in at once when the password was remembered.</summary>
    public void ShowSignInDialog(int returnButton, int escapeButton, string title, string[] captions) => throw new NotImplementedException();

    /// <inheritdoc cref="FinishDialog"/>
    public void FinishSignInForm(UiControl? control, bool animate, int index = -1) => throw new NotImplementedException();
    public void ForgetStoredPassword() => throw new NotImplementedException();

    public void SetUiArchiveAddress(string text) => throw new NotImplementedException();
    public bool SendUiRequest(string code, string secondCode, bool rebuild, uint flags) => throw new NotImplementedException();

    /// <param name="trusted">The text ships with the game, so the link may run a console command.</param>
    public void OpenLink(ElementId element, string link, bool trusted = false) => throw new NotImplementedException();
}
