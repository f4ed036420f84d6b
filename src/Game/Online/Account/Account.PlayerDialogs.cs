using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// Dialogs about the player, friends and the profile.
public sealed partial class Account
{

    /// <summary>The ways in which a guest can keep the profile.</summary>
    private void ShowKeepChoice()
    {
        app.SignIn.SignInOptions = [SignInOption.None, SignInOption.Account, SignInOption.GameService];
        UiManager gui = UiManager.Instance;
        string size = GamePictures.LargePictures ? SignInSprites.LargeSuffix : "";
        gui.ShowNamedImageDialog(-1, 0, "keep_profile_title", "keep_profile_text", app.IconGridAtlas, GridPage.DialogIcons.Cells[(int)DialogIcon.Card],
            ["cancel", "sign_in_account", "sign_in_game_service"], app.Pictures.SignInAtlas, ["", SignInSprites.Account + size, SignInSprites.GameService + size],
            Color.White, red: 0, touchMargin: 4, extraHeight: GamePictures.LargePictures ? 6 : 2);
    }

    private void ShowProfileKept(ScreenRow row)
    {
        AppLog.RecordCheckpoint(3509);
        string method = SignInMethods.Stored == SignInMethods.GameService ? SignInSprites.GameService : SignInSprites.Account;
        UiManager.Instance.ShowNamedSpriteDialog(row.Return, row.Escape, row.TitleKey, row.TextFor(default), app.Pictures.SignInAtlas,
            method + SignInSprites.LargeSuffix, row.Buttons, row.Green, row.Red);
    }

    /// <summary>Before profiles are merged: who has no account yet needs one first.</summary>
    private void ShowAccountTierDialog()
    {
        bool full = app.Profile.HasFullAccount;
        UiManager.Instance.ShowSpriteDialog(0, 1, "merge_profiles_title", full ? "merge_profiles_text" : "merge_profiles_link_text", app.IconGridAtlas,
            (int)(full ? DialogIcon.Search : DialogIcon.Account), [full ? "search_profiles" : "link_account", "cancel"], green: 0);
    }
}
