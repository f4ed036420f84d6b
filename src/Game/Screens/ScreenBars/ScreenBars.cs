using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

/// <summary>The bars and panels along the edges.</summary>
public sealed partial class ScreenBars(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    private const int HeaderButtonPadding = -20, HeaderButtonHeight = 22;

    /// <summary>Blanks behind a caption, under the number.</summary>
    private const string RoomForCount = "     ";

    private CounterButtonSkin? quizSkin;

    /// <summary>Every button of the header has them.</summary>
    public ControlFlags ControlFlags { get; private set; }

    /// <summary>How many items there are, and what they hold.</summary>
    private string CatalogueTotalText { get; set; } = "";
    private int CatalogueTotalWidth { get; set; }

    /// <param name="alpha">0 to 255.</param>
    private void BuildHeaderParts(int alpha)
    {
        if (app.CurrentScreen == ScreenId.LoginBanner) return;
        ControlFlags = ScreenRenderer.IsHandheld ? ControlFlags.NoSkinShadow : ControlFlags.None;
        UiManager gui = UiManager.Instance;
        bool own = app.VisitedPlayerId < 0;
        if (app.OfflineMode) AddHeaderButton(ElementId.OfflineNote, "header_offline", gui.RedButtonSkin);
        if (own)
        {
            AddLevelButton();
            AddRefillButton();
            AddExtraButton();
            AddItemCountdownButton();
        }
        else if (PlatformServices.HasCapabilities(2)) AddHeaderButton(ElementId.VisitedPlayer, "header_visited", gui.GreenButtonSkin);
        if (app.SignIn.NewestVersion.Length > 0 && AnnouncementEntry.CompareVersions(AppController.AppVersion, app.SignIn.NewestVersion) < 0) AddRoomButton();
        if (own) AddModeToggleButton();
    }

    /// <summary>Places a button in the header's row.</summary>
    private UiControl AddHeaderButton(ElementId element, string text, ControlSkin skin)
    {
        UiManager gui = UiManager.Instance;
        gui.RemoveControlAndChildren(gui.FindControl(element));
        UiControl button = gui.CreateButton(element, (0, 0, HeaderButtonPadding, HeaderButtonHeight), text, ControlFlags, LayerId.Header);
        button.Skin = skin;
        FlowLayoutControl(button);
        return button;
    }

    /// <summary>Over all items that a player can unlock.</summary>
    private void UpdateCatalogueTotalText()
    {
        int count = 0;
        double sum = 0;
        foreach (WeaponModel item in app.Items.AllItems)
        {
            if (item.IsHidden || item.RequiresOwnership || item.HasInfoFlag40 || item.IsFree) continue;
            count++;
            sum += item.BadgeNumber;
        }
        UiManager gui = UiManager.Instance;
        string total = (Math.Round(sum / 100) * 100).ToString("N0", CultureInfo.InvariantCulture);
        CatalogueTotalText = Util.FormatText(gui.Translate("catalogue_total"), count, total);
        CatalogueTotalWidth = (int)gui.MeasureText(ControlFlags.None, CatalogueTotalText).X;
    }

    private void AddLevelButton()
    {
        int open = app.Profile.Pairs.Length - BitOperations.PopCount(app.Profile.PairsValue);
        string caption = UiManager.Instance.Translate("header_pairs");
        AddHeaderButton(ElementId.DailyPairs, UiManager.Finished(open > 0 ? caption + RoomForCount : caption), UiManager.Instance.TranslucentAmberSkin);
        app.News.ShowCountToast(ElementId.DailyPairs, ElementId.DailyPairsBadge, open, vertical: 0, offsetX: -22);
    }

    /// <summary>The quiz, and how long until it has new questions.</summary>
    private void AddRefillButton()
    {
        if (app.Quiz.QuizCounterA == null) return;
        UiManager gui = UiManager.Instance;
        if (ScreenRenderer.SizeClass >= ScreenSizeClass.LargePhone)
        {
            string caption = gui.Translate("header_quiz");
            quizSkin ??= new CounterButtonSkin();
            // Room for the time, which the skin writes behind the caption.
            AddHeaderButton(ElementId.Quiz, UiManager.Finished(HasNoPendingTimer() ? caption : caption + CounterButtonSkin.WidestTime), quizSkin).SetText(caption);
        }
        else AddHeaderButton(ElementId.Quiz, "header_quiz", HasNoPendingTimer() ? gui.GreenButtonSkin : gui.GreyGradientSkin);
    }

    private bool HasNoPendingTimer() => app.Quiz.SecondsUntilRefill() < 0;

    private void AddExtraButton()
    {
        if (PlatformServices.Instance?.HasExtraButton() == true)
            AddHeaderButton(ElementId.PlatformExtra, "header_extra", UiManager.Instance.GreenButtonSkin);
    }

    private const int CaptionGap = 10, RankBarWidth = 60, RankBarHeight = 4;

    /// <summary>Puts the parts of the player's line in the header side by side: name, rank, how far the next one is, and points.</summary>
    public void DrawSplitCaption()
    {
        UiManager gui = UiManager.Instance;
        gui.RemoveChildren(ElementId.PlayerCaption);
        if (gui.FindControl(ElementId.PlayerCaption) is not { } caption || caption.Text.Split('|') is not [var name, var rank, var points, ..]) return;
        caption.SetText(name.Trim());
        // The parts go where the caption is, and hide with it: another page may be open.
        int first = gui.Controls.Count, place = gui.Controls.IndexOf(caption) + 1;
        float x = caption.Rect.Right + CaptionGap, middle = caption.Rect.Y + caption.Rect.Height / 2;
        if (rank.Length > 0) x = AddPart(ElementId.PlayerCaptionStart, rank, Palette.White50);
        if (DrawRankProgress(app.GetProfile(), (x, middle - RankBarHeight / 2, RankBarWidth, RankBarHeight), caption.LayerId)) x += RankBarWidth + CaptionGap;
        AddPart(ElementId.PlayerCaptionEnd, points, Palette.White75);
        foreach (UiControl part in gui.Controls[first..])
        {
            part.CopyVisibility(caption);
            if (place < first) gui.MoveControlBefore(part, gui.Controls[place++]);
        }

        float AddPart(ElementId element, string text, Color color)
        {
            UiControl part = gui.CreateLabel(element, x, caption.Rect.Y, text.Trim(), color, ControlFlags.Shadow | ControlFlags.Untranslated, caption.LayerId);
            part.ParentElement = ElementId.PlayerCaption;
            return part.Rect.Right + CaptionGap;
        }
    }

    /// <summary>A bar for the way from one rank to the next. False when there is none.</summary>
    internal static bool DrawRankProgress(UserProfile profile, Rect place, LayerId layer)
    {
        int done = profile.Points - profile.RankStartPoints, span = done + profile.PointsToNextRank;
        if (profile.RankStartPoints < 0 || span <= 0) return false;
        float filled = Math.Clamp((float)done / span, 0, 1) * place.Width;
        AddPanel(place with { Width = filled }, Palette.Amber);
        AddPanel(place with { X = place.X + filled, Width = place.Width - filled }, Palette.White20);
        return true;

        void AddPanel(Rect part, Color color)
        {
            if (part.Width > 0) UiManager.Instance.CreatePanel(ElementId.Automatic, part, color, layer: layer).ParentElement = ElementId.PlayerCaption;
        }
    }

    internal ScreenRow[] Screens => [ScreenRow.Dialog(ScreenId.ItemCountdown, ShowItemCountdown) with { Icon = DialogIcon.Countdown, Buttons = ["ok", "quit"], Values = CountdownParts }];

    /// <summary>Until an announced item comes; then the game has to start again to show it.</summary>
    private void ShowItemCountdown(ScreenRow row)
    {
        bool waits = ItemCountdownEnd > Host.Clock.Time;
        UiManager.Instance.ShowSpriteDialog(waits ? 0 : 1, 0, row.TitleKey, waits ? row.TextFor(default) : "item_countdown_over",
            app.IconGridAtlas, (int)row.Icon!, waits ? ["ok"] : ["ok", "quit"], green: waits ? 0 : 1);
    }

    /// <summary>Days, hours, minutes and seconds.</summary>
    private object?[] CountdownParts()
    {
        Util.SplitSeconds(Math.Max(0, ItemCountdownEnd - Host.Clock.Time), out int days, out int hours, out int minutes, out int seconds, out _);
        return [days, hours, minutes, seconds];
    }
}
