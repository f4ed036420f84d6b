using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

// What the player sees before the map.
public sealed partial class SignIn
{
    private static readonly Color logoGround = new(0.06f, 0.068f, 0.08f);

    /// <summary>From the form to sign in, the way back leads to the choice.</summary>
    private bool SignInBack { get; set; }

    /// <summary>In the middle of the window; with a server above it, so that a banner fits below.</summary>
    private void ShowLogo()
    {
        UiManager gui = UiManager.Instance;
        SpriteAtlas atlas = TOV.BootAtlas;
        if (gui.Controls.Exists(control => control.Atlas == atlas)) return;
        // Nearly as dark as the picture that follows.
        Host.Scene.MainCamera?.Background = logoGround;
        atlas.GetSpriteSizeByName(SpriteNames.Logo, out int width, out int height);
        int x = (ScreenRenderer.ScreenWidth - width) / 2, y = (ScreenRenderer.ScreenHeight - height) / 2;
        if (ServerLink.Instance != null) y = Math.Max(0, y - height / 2 - 40);
        gui.CreateSpriteByName(ElementId.Automatic, x, y, atlas, SpriteNames.Logo);
        gui.CreateSpriteByName(ElementId.Automatic, x, y + height, atlas, SpriteNames.LogoStrip);
    }

    private void ShowSignInChoice(ScreenRow row)
    {
        UiManager.Instance.Dialog.TitlePainter = LanguageLabelPainter.Paint;
        OfferWays(row, [SignInOption.Guest, SignInOption.Account, SignInOption.GameService]);
    }

    /// <summary>A button with a picture for each way to sign in; one that is none has no picture.</summary>
    internal void OfferWays(ScreenRow row, SignInOption[] options)
    {
        SignInOptions = options;
        string size = GamePictures.LargePictures ? SignInSprites.LargeSuffix : "";
        string[] pictures = [.. options.Select(option => option == SignInOption.None ? "" : SignInMethods.NameOf(option) + size)];
        UiManager.Instance.ShowNamedImageDialog(row.Return, row.Escape, row.TitleKey, row.TextKey, app.IconGridAtlas, GridPage.DialogIcons.Cells[(int)row.Icon!],
            row.Buttons, app.Pictures.SignInAtlas, pictures, Color.White, red: row.Red, touchMargin: 4, extraHeight: GamePictures.LargePictures ? 6 : 2);
    }

    private void ShowSignInForm()
    {
        SignInBack = ScreenRenderer.IsHandheld || app.PeekScreen() == ScreenId.ChooseSignIn;
        UiManager.Instance.ShowSignInDialog(0, ScreenRenderer.IsHandheld ? 2 : -1, "sign_in_form_title",
            ["sign_in", "new_account", SignInBack ? "cancel" : "quit"]);
    }

    /// <summary>After another language was chosen: signs in, unless its letters are still on their way.</summary>
    private void ResumeUnlessWaiting()
    {
        if (!UiManager.Instance.IsUiRequestPending) ResumeStoredSignIn();
    }
}
