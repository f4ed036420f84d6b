namespace Lockwork.Game.Scene;

// What the scene hears: from its own clock, from runs and sliders, from dialogs, the camera and the settings.
public partial class ModelScene
{
    public virtual int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
    {
        try
        {
            Hear(id, subId, value, arg);
        }
        catch (Exception e)
        {
            UiManager.Report(9851, e, $"{GameDefs.MessageIdText(id)} {value}");
            return 0;
        }
        return PaintScreen?.HandleMessage(id, subId, sender, value, arg) ?? 0;
    }

    private void Hear(MessageId id, MessageSubId subId, int value, MessageArg? arg)
    {
        switch (id)
        {
            case MessageId.CameraMoveDone:
                if (Moves.AutoNext && Selection.IsProposed && !IsPaused()) Moves.DetachCurrentPart(instant: false);
                break;
            case MessageId.QueuedTimer:
                HandleTimer(subId, value);
                break;
            case MessageId.ListItemChosen when CurrentScreen == SceneScreen.StartMenu:
                Windows.ChooseFromMenu(value);
                break;
            case MessageId.ListItemChosen when CurrentScreen == SceneScreen.ActivityChooser:
                Windows.ChooseActivity(value);
                break;
            case MessageId.DialogClosed:
                Windows.HandleDialogResult(value);
                break;
            case MessageId.EscapeUnclaimed:
                HandleEscape();
                break;
            case MessageId.LinkClicked:
                if (arg is TextArg link) Util.OpenUrl(link.Text);
                break;
            case MessageId.MusicSwitched:
                UiManager.Instance.Sounds.SetMusicEnabled(value);
                break;
            case MessageId.SoundVolumeChanged:
                if (ViewerCamera.Instance?.Object.Get<Engine.Audio.AudioSource>() is { } source) source.Volume = SettingsModule.GetSoundVolume();
                break;
            case MessageId.SettingsChanged:
                AppController.Instance?.HandleMessage(id, subId, null, value, arg);
                FollowSettings((SettingsChange)value);
                break;
            case MessageId.BackRequested:
                PopScreens(1);
                break;
            case MessageId.RebuildRequested:
                Windows.BuildScreen(CurrentScreen);
                break;
            case MessageId.PictureSaved:
                if (arg is TextArg path) Looks.ShowPictureSaved(path.Text);
                break;
            case MessageId.AnswerAccepted when arg is KeyValueArg answer:
                Comparison?.ApplySkipList(answer);
                break;
            case MessageId.SliderMoved when StudioPanel.MoveLight((ElementId)value):
                break;
            default:
                Operation.HandleRunMessage(id, subId, value, arg);
                break;
        }
    }

    private void HandleTimer(MessageSubId subId, int value)
    {
        switch (subId)
        {
            case MessageSubId.ActivityStart:
                PlayOpeningAction();
                break;
            case MessageSubId.Undo:
                Moves.FinishUndo();
                break;
            case MessageSubId.TakenApart when Activity == SceneActivity.Challenge && SceneWindows.IsNoRangeLoaded():
                // Nobody is asked: the player only watches.
                Windows.TurnToAssembly();
                break;
            case MessageSubId.TakenApart:
                PushScreen();
                Windows.ShowScreen(SceneScreen.ActivityFinished);
                break;
            case MessageSubId.Assembled when Activity == SceneActivity.Challenge && SpinningChallenge:
                // The show goes on to the next firearm.
                Windows.FinishRun();
                break;
            case MessageSubId.Assembled:
                PushScreen();
                Windows.ShowScreen(SceneScreen.Results);
                break;
            case MessageSubId.Introduction:
                Windows.ShowIntroduction();
                break;
            case MessageSubId.PressCutaway:
                Hud.PressFromModel(ElementId.Cutaway, ActivationKind.Clicked);
                break;
            case MessageSubId.PressFoldOutMenu:
                Hud.PressFromModel(ElementId.FoldOutMenu, ActivationKind.Clicked);
                break;
            case MessageSubId.PlacementSettled or MessageSubId.OffsetSettled or MessageSubId.TurnSettled:
                Backdrop.ReportPlacement(subId);
                break;
            default:
                Operation.HandleTimer(subId, value);
                break;
        }
    }

    /// <summary>A firearm may have something to show before it is taken apart.</summary>
    private void PlayOpeningAction()
    {
        Rules.SetMarkerNodes(show: true);
        if (Operation.PlayAction(Description.NamedAction, MessageSubId.OpeningAction) != null) SetViewFlag(ViewFlags.Blocked, true);
        else FinishOpening();
    }

    /// <summary>Now parts can be moved.</summary>
    internal void FinishOpening()
    {
        SetViewFlag(ViewFlags.Blocked, false);
        Rules.SetMarkerNodes(show: false);
        if (HasViewFlag(ViewFlags.GuidesOn)) Selection.GiveHint();
        if (HasViewFlag(ViewFlags.ShowsRemovable)) Selection.RefreshOutlines();
    }

    /// <summary>With a part pointed out, its key lets go of it first, where it has one.</summary>
    private void HandleEscape()
    {
        if (CurrentScreen == SceneScreen.StartMenu) Windows.ResumeFromMenu();
        else if (IsInActivityView() && !UiManager.Instance.IsControlVisible(ElementId.ClearSelection))
            Hud.HandleControl(ElementId.MenuButton, ActivationKind.Clicked);
    }

    private void FollowSettings(SettingsChange changes)
    {
        if (Has(SettingsChange.CameraFollow)) SceneHud.SetControlBadge(ElementId.CameraFollow, SettingsModule.SceneToggleA.GetBool());
        if (Has(SettingsChange.FastMotion)) SceneHud.SetControlBadge(ElementId.FastMotion, SettingsModule.SceneToggleB.GetBool());
        if (Has(SettingsChange.Language))
        {
            UiManager.Instance.CloseLayer(LayerId.SceneHud);
            RefreshPartNames();
        }
        if (Has(SettingsChange.PartRules)) Rules.FollowPartRuleOption();
        if (Has(SettingsChange.Reflection)) Looks.PlaceMirrorFloor();
        if (Has(SettingsChange.DrillGauge)) TimingDrill.BuildDrillGauge();

        bool Has(SettingsChange change) => (changes & change) != 0;
    }
}
