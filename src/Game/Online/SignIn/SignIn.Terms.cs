/*
 * Builds the dialog in which a player accepts or refuses a long text, with the body clipped to a
 * dark panel and a footer below it.
 */
namespace Lockwork.Game.Online;

// What a new player agrees to.
public sealed partial class SignIn
{
    private const int PageWidth = 600;

    /// <summary>A long text that the player agrees to, or not.</summary>
    private static void ShowTextPage(string title, string bodyKey, string footerKey)
    {
        const LayerId layer = LayerId.Terms;
        UiManager gui = UiManager.Instance;
        int width = Math.Min(PageWidth, ScreenRenderer.ScreenWidth - 40);
        if (!gui.OpenDialogFrame(1, 0, title, ["text_page_refuse", "text_page_agree"], ControlFlags.FinishesDialog, layer, width)) return;
        // The 50 leave room for the footer, which begins 8 below the panel and is 36 high, so it
        // ends at height + 44.
        int height = Math.Min(250, gui.Dialog.MaxBodyHeight() - 50);
        gui.CreatePanel(ElementId.Automatic, (0, 0, width, height), Palette.Black50, layer: layer);
        gui.CreateRichText(ElementId.Automatic, (10, 6, width - 20, height - 12), gui.Translate(bodyKey), Palette.White80, null,
            ControlFlags.Shadow | ControlFlags.ClipRichText, layer, gui.IsShippedText(bodyKey));
        gui.CreateRichText(ElementId.Automatic, (4, height + 8, width - 8, 36), gui.Translate(footerKey), DialogFrame.BodyColor.WithAlphaScale(0.75f), null,
            ControlFlags.Shadow | ControlFlags.Centre, layer);
        // The numbers are places in the button list above: 1 agrees, 0 refuses. Reordering that
        // list means changing them too.
        gui.CloseDialogFrame(green: 1, red: 0);
    }
}
