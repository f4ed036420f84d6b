/*
 * Routes what the main screens hear, from timers and dialogs to text fields, links and server
 * answers, to the module that acts on it. HandleMessage wraps Answer, which picks one case by the
 * id and, where a case has a condition, by the element in value or the current screen. Both value
 * and arg change their meaning with the id, so a sender must pass what that case casts to. The
 * methods after Answer carry out the longer reactions: due timers, changed settings, a new
 * language and a new volume.
 */
using Lockwork.Engine.Audio;

namespace Lockwork.Game.App;

// What the main screens hear.
public partial class AppController
{
    /// <summary>Owns the main screens, their commands, and the answers to their requests.</summary>
    public MainScreenMode MainScreen { get; } = new();

    private static UiManager Gui => UiManager.Instance;

    /// <summary>Non-zero claims the message, and keeps a dialog open that asks whether it may close.</summary>
    public int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
    {
        try
        {
            return Answer(id, subId, value, arg);
        }
        catch (Exception e)
        {
            ReportError(8622, $"{id} {subId} {value}: {e}");
            // A handler that threw leaves its message unclaimed; for DialogClosing this lets the
            // dialog close.
            return 0;
        }
        finally
        {
            AppLog.RecordCheckpoint(8625);
        }
    }

    /// <summary>
    /// An arg of the wrong type throws at its cast, which HandleMessage catches and reports.
    /// </summary>
    private int Answer(MessageId id, MessageSubId subId, int value, MessageArg? arg)
    {
        switch (id)
        {
            case MessageId.QueuedTimer: TimerFired(subId); break;
            case MessageId.ListItemChosen or MessageId.DialogClosed: HandleDialogResult(value); break;
            case MessageId.TextEntered: Players.FriendNameEntered(value, ((TextArg)arg!).Text); break;
            case MessageId.SignInEntered: return SignIn.SignInEntered(value, (TwoStringArg)arg!);
            case MessageId.EmptySpaceReleased: Map.Tapped(); break;
            case MessageId.ModalEmptySpaceReleased: TappedBesideMenu(); break;
            // Turns the answer round: true, the dialog may close, becomes 0, and false becomes 1,
            // which keeps it open.
            case MessageId.DialogClosing: return DialogMayClose(value) ? 0 : 1;

            case MessageId.WebRequestFinished: News.DownloadArrived(((WebReplyArg)arg!).Request); break;
            case MessageId.AnswerAccepted: AnswerAccepted((KeyValueArg)arg!); break;
            // Three kinds of failure share this case, so the id goes along to tell them apart.
            case MessageId.AnswerRejected or MessageId.TransportFailed or MessageId.AnswerChecksFailed: Server.AnswerFailed(id, (KeyValueArg)arg!); break;

            // The condition applies to both ids; TouchKeyboardDone from another field is tried
            // against the two cases below.
            case MessageId.SearchTextEntered or MessageId.TouchKeyboardDone when (ElementId)value == ElementId.SearchField: SearchPage.RunSearch(ElementId.SearchField); break;
            case MessageId.TouchKeyboardDone when (ElementId)value == ElementId.MessageSubject: Gui.Input.FocusNextTextField(); break;
            // Finishing the message text acts like a press of the send button.
            case MessageId.TouchKeyboardDone when (ElementId)value == ElementId.MessageText: Click(ElementId.SendMessage); break;
            case MessageId.TextTyped when (ElementId)value == ElementId.SearchField: SearchPage.HandleArrowKeys(((TextArg)arg!).Text); break;
            case MessageId.RowDoubleClicked: RowPicked((ElementId)value, arg); break;
            case MessageId.TextsChanged: RebuildTexts(); break;
            case MessageId.EscapeUnclaimed: EscapePressed(); break;
            case MessageId.ReturnUnclaimed when CurrentScreen == ScreenId.Browser: SearchPage.List?.OpenSelected(); break;
            // The picker of ways to sign in has no button to leave by.
            case MessageId.EscapeOffered when CurrentScreen == ScreenId.ChooseSignIn:
                LeaveWithoutButton();
                return 1;
            // Claims the key without doing anything, so Return has no effect on this screen.
            case MessageId.ReturnOffered when CurrentScreen == ScreenId.ChooseSignIn: return 1;
            // Whoever searches wants to find something.
            case MessageId.ReturnOffered when CurrentScreen == ScreenId.Search && SearchPage.FoundItem == null: return 1;

            case MessageId.LinkClicked: LinkClicked((ElementId)value, ((TextArg)arg!).Text); break;
            // Cuts the prefix off by its length alone, so the text must begin with it; a shorter
            // one throws.
            case MessageId.CommandLinkClicked: HandleLinkCommand(((TextArg)arg!).Text[UiManager.CommandLink.Length..]); break;
            case MessageId.MusicSwitched: Gui.Sounds.SetMusicEnabled(value); break;
            case MessageId.SoundVolumeChanged: SetSceneVolume(); break;
            case MessageId.SettingsChanged: SettingsChanged((SettingsChange)value); break;
            case MessageId.BackRequested: Back(); break;
            case MessageId.RebuildRequested: RebuildMainScreens(); break;
        }
        // Reached after each case that breaks, and for ids without a case. Only sign-in entries,
        // closing dialogs and offered keys can return something else.
        return 0;
    }

    private void TimerFired(MessageSubId timer)
    {
        AppLog.RecordCheckpoint(7159);
        switch (timer)
        {
            case MessageSubId.Introduction: Tutorial.ShowTutorialDialog(); break;
            case MessageSubId.RevealAnswer: Quiz.RevealCorrectChoice(); break;
            case MessageSubId.Slideshow: Slides.AdvanceSlideshow(); break;
            case MessageSubId.RatingReminder: News.Remind(ReminderKeys.RatingTime, ScreenId.Rating); break;
            case MessageSubId.KeepProfileReminder: News.Remind(ReminderKeys.KeepProfileTime, ScreenId.KeepProfileReminder); break;
        }
    }

    /// <summary>
    /// The changes are flags and can come together: Language with NeedsRestart rebuilds the page,
    /// then the main screens, and pushes the restart screen last.
    /// </summary>
    private void SettingsChanged(SettingsChange changes)
    {
        Page.BuildAnew();
        if ((changes & SettingsChange.Language) != 0) RebuildMainScreens();
        if ((changes & SettingsChange.NeedsRestart) != 0) PushScreen(ScreenId.RestartNeeded);
    }

    /// <summary>The language has changed: translates anew what is kept.</summary>
    public void RebuildTexts()
    {
        DevConsole.LogPlain("The language is now " + SettingsModule.UiLanguage.GetString());
        Page.ForgetCachedTexts();
        // Without a catalogue the loop runs over nothing, so a language change is possible before
        // there are items.
        foreach (WeaponModel item in Items.Catalogue?.Values ?? Enumerable.Empty<WeaponModel>()) item.LoadTexts();
        // The numbers differ between the steps and so show how far the rebuild came; an exception
        // in one step skips the rest.
        AppLog.RecordCheckpoint(10093);
        foreach (ItemSection section in Items.ItemGroups) section.UpdateCaption();
        SearchPage.ForgetTexts();
        AppLog.RecordCheckpoint(10099);
        Page.LoadTips();
        // Skipped while no model scene exists.
        ModelScene.Instance?.RefreshPartNames();
        AppLog.RecordCheckpoint(10108);
        News.ForgetTexts();
        MainScreen.ResetHeader();
        AppLog.RecordCheckpoint(10120);
    }

    /// <summary>Of what is heard in the 3D view. The music has a source of its own on the same object, which came later.</summary>
    private static void SetSceneVolume() => ViewerCamera.Instance?.Object.Get<AudioSource>()?.Volume = SettingsModule.GetSoundVolume();
}
