namespace Lockwork.Game.App;

// Escape, and dialogs that are about to close.
public partial class AppController
{
    /// <summary>Codes that aren't buttons: to leave a dialog that has none for it, and to choose a language before signing in.</summary>
    internal const int LeaveCode = 999, LanguageCode = 1001;

    /// <summary>Where the way back ends when nothing is left of it: the map, or the ways to sign in.</summary>
    protected override ScreenId HomeScreen =>
        SignIn.SessionState is SessionState.Start or SessionState.LoadingConfig or SessionState.ConfigLoaded ? ScreenId.None
        : Server.SessionId == 0 ? ScreenId.ChooseSignIn
        : Items.Catalogue != null ? ScreenId.Catalogue
        : ScreenId.None;

    private void EscapePressed()
    {
        if (ScreenRenderer.IsTransitionActive || CloseSmallMenu()) return;
        switch (CurrentScreen)
        {
            case ScreenId.Catalogue: PushScreen(ScreenId.ConfirmQuit); break;
            case ScreenId.Browser or ScreenId.Information: Click(ElementId.ClosePage); break;
            case ScreenId.Settings: SettingsModule.Close(); break;
            case ScreenId.Leaderboard: Click(ElementId.CloseLeaderboard); break;
            case ScreenId.Records: Click(ElementId.CloseRecords); break;
            case ScreenId.ItemPage: Click(Page.PanelsShown ? ElementId.CloseTextPanels : ElementId.BackToCatalogue); break;
            // Return doesn't: pressed twice, it would buy new questions.
            case ScreenId.Quiz: Quiz.GoOn(); break;
            case ScreenId.UsableItems: Batch.CancelBatch(); break;
            case ScreenId.DownloadingItemPage: Models.StopWaitingForPictures(); break;
            // Both buttons of the quiz's offer begin it.
            case ScreenId.ChooseSignIn or ScreenId.QuizOffer: LeaveWithoutButton(); break;
        }
    }

    private static void LeaveWithoutButton() => Gui.FinishDialog(null, animate: true, LeaveCode);

    internal void Click(ElementId element) => HandleControl(element, ActivationKind.Clicked);

    /// <summary>Some dialogs stay whatever is pressed; others leave the screen dark for the one that follows.</summary>
    private bool DialogMayClose(int button)
    {
        switch (CurrentScreen)
        {
            case ScreenId.PlatformSignIn or ScreenId.CatalogueFailed:
                return false;
            case ScreenId.Profile when button == 2:
            case ScreenId.KeepProfile when button == 0:
            case ScreenId.ProfileKept:
                ModalOverlay.Active = false;
                break;
            case ScreenId.KeepProfileReminder:
                ModalOverlay.Active = button == 2;
                break;
        }
        return true;
    }

    /// <summary>The second click of two quick ones on a menu's button comes while the menu still appears, and mustn't close it.</summary>
    private static void TappedBesideMenu()
    {
        if (Gui.FindControlOfLayer(Gui.CurrentLayer)?.IsAnimating() != true) CloseSmallMenu();
    }

    /// <summary>On the open page a tap beside its small menu, or Escape, closes that. False when there is none.</summary>
    private static bool CloseSmallMenu()
    {
        if (Gui.CurrentLayer is not (LayerId.GroupingMenu or LayerId.WatchDrills or LayerId.ExtraTopics)) return false;
        Gui.PopLayer();
        return true;
    }
}
