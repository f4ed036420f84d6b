namespace Lockwork.Game.Screens;

// The text buttons of the header, from left to right: pairs, the quiz, and what only some players see.
public sealed partial class ScreenBars
{
    private const int HeaderButtonPadding = -20, HeaderButtonHeight = 22;

    /// <summary>Blanks behind a caption, under the number.</summary>
    private const string RoomForCount = "     ";

    /// <summary>1: the header's text buttons may have a second row.</summary>
    private const string HeaderUnfoldedKey = "header_unfolded";

    private CounterButtonSkin? quizSkin;

    /// <summary>Every button of the header has them.</summary>
    private ControlFlags ControlFlags { get; set; }

    // Where the next button goes.
    private int FlowX { get; set; }
    private int FlowY { get; set; }

    /// <summary>Where each row begins.</summary>
    private int FlowRowStart { get; set; }

    /// <summary>Stays free at the right.</summary>
    private int FlowRightMargin { get; set; }

    /// <summary>The text buttons between the two ends. What needs a second row shows only while the player wants it.</summary>
    private void CreateHeaderParts(int left, int right, LayerId layer)
    {
        const int top = 2;
        int start = left + BarGap, before = Gui.Controls.Count;
        // Room for the button that unfolds them.
        (FlowX, FlowRowStart, FlowY, FlowRightMargin) = (start, start, top, ScreenRenderer.ScreenWidth - right + BarButtonSkin.IconSize + BarGap);
        BuildHeaderParts();
        UiControl[] hidden = [.. Gui.Controls.Skip(before).Where(control => control.LayerId == layer && control.Rect.Y >= top + HeaderButtonHeight)];
        if (hidden.Length == 0) return;
        bool unfolded = Util.GetInt(HeaderUnfoldedKey) == 1;
        if (!unfolded)
            foreach (UiControl control in hidden) Gui.RemoveControlAndChildren(control);
        BarButton(unfolded ? ElementId.FoldHeader : ElementId.UnfoldHeader, right - BarButtonSkin.IconSize, 0, MainDialogs.HeaderHeight - top,
            unfolded ? SharedSprites.FoldUp : SharedSprites.FoldDown, "", layer);
    }

    private void UnfoldHeader(bool unfold)
    {
        Util.SetInt(HeaderUnfoldedKey, unfold ? 1 : 0);
        BuildHeaderBar();
    }

    private void BuildHeaderParts()
    {
        if (app.CurrentScreen == ScreenId.LoginBanner) return;
        ControlFlags = ScreenRenderer.IsHandheld ? ControlFlags.NoSkinShadow : ControlFlags.None;
        bool own = app.VisitedPlayerId < 0;
        if (app.OfflineMode) AddHeaderButton(ElementId.OfflineNote, "header_offline", Gui.RedButtonSkin);
        if (own)
        {
            AddLevelButton();
            AddRefillButton();
            AddExtraButton();
            AddItemCountdownButton();
        }
        else if (PlatformServices.HasCapabilities(2)) AddHeaderButton(ElementId.VisitedPlayer, "header_visited", Gui.GreenButtonSkin);
        if (app.SignIn.NewestVersion.Length > 0 && AnnouncementEntry.CompareVersions(AppController.AppVersion, app.SignIn.NewestVersion) < 0) AddRoomButton();
        if (own) AddModeToggleButton();
    }

    /// <summary>Places a button in the header's row.</summary>
    private UiControl AddHeaderButton(ElementId element, string text, ControlSkin skin)
    {
        Gui.RemoveControlAndChildren(Gui.FindControl(element));
        UiControl button = Gui.CreateButton(element, (0, 0, HeaderButtonPadding, HeaderButtonHeight), text, ControlFlags, LayerId.Header);
        button.Skin = skin;
        FlowLayoutControl(button);
        return button;
    }

    private void FlowLayoutControl(UiControl control)
    {
        int width = (int)control.Rect.Width;
        if (FlowX + width > ScreenRenderer.ScreenWidth - FlowRightMargin)
        {
            FlowX = FlowRowStart;
            FlowY += (int)control.Rect.Height;
        }
        (control.Rect.X, control.Rect.Y) = (FlowX, FlowY);
        FlowX += width;
        Gui.Input.InvalidateLayout();
    }

    private void AddLevelButton()
    {
        int open = app.Profile.PairD;
        string caption = Gui.Translate("header_pairs");
        AddHeaderButton(ElementId.DailyPairs, UiManager.Finished(open > 0 ? caption + RoomForCount : caption), Gui.TranslucentAmberSkin);
        ShowCountToast(ElementId.DailyPairs, ElementId.DailyPairsBadge, open, vertical: 0, offsetX: -22);
    }

    /// <summary>The quiz, and how long until it has new questions.</summary>
    private void AddRefillButton()
    {
        if (app.Quiz.QuizCounterA == null) return;
        if (ScreenRenderer.SizeClass >= ScreenSizeClass.LargePhone)
        {
            string caption = Gui.Translate("header_quiz");
            quizSkin ??= new CounterButtonSkin();
            // Room for the time, which the skin writes behind the caption.
            AddHeaderButton(ElementId.Quiz, UiManager.Finished(HasNoPendingTimer() ? caption : caption + CounterButtonSkin.WidestTime), quizSkin).SetText(caption);
        }
        else AddHeaderButton(ElementId.Quiz, "header_quiz", HasNoPendingTimer() ? Gui.GreenButtonSkin : Gui.GreyGradientSkin);
    }

    private bool HasNoPendingTimer() => app.Quiz.SecondsUntilRefill() < 0;

    private void AddExtraButton()
    {
        if (PlatformServices.Instance?.HasExtraButton() == true)
            AddHeaderButton(ElementId.PlatformExtra, "header_extra", Gui.GreenButtonSkin);
    }

    private void AddRoomButton() => AddHeaderButton(ElementId.UpdateAvailable, "header_update", Gui.GreenButtonSkin);

    /// <summary>For those who may open everything, and want to see the map as others do.</summary>
    private void AddModeToggleButton()
    {
        if (app.AdministratorRight.Get() == 0 && !app.IsDeveloperSwitchOn) return;
        AddHeaderButton(ElementId.LockToggle, app.Profile.LacksFlagLowerA ? "header_all_items" : "header_own_items", Gui.GreyGradientSkin);
    }
}
