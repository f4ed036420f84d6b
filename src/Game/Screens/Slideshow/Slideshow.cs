using System.Globalization;
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Screens;

/// <summary>Shows one firearm after the other by itself.</summary>
public sealed class Slideshow(AppController app)
{
    /// <summary>Set in the slide show's dialog: each item comes with another background.</summary>
    private const string SlideshowBackgroundsKey = "slideshow_backgrounds";

    private static UiManager Gui => UiManager.Instance;

    internal ScreenRow[] Screens => [Dialog(ScreenId.SpinningDrill, ShowSlideshowDialog) with { Icon = DialogIcon.Apart, Buttons = ["start"], Green = 0 }];
    internal DialogRow[] Dialogs => [Always(ScreenId.SpinningDrill, Way.Back, Do(StartSlideshow))];

    public TemporaryMode TemporaryMode { get; private set; }

    /// <summary>Of the slide show: pages shown so far.</summary>
    public int SlideshowCount { get; private set; }

    /// <summary>In the order of the show; null until it starts.</summary>
    public List<int>? SimilarItemIds { get; set; }

    /// <summary>The background from before the slide show.</summary>
    private int SavedSettingA { get; set; }

    /// <summary>Whether its lights were down.</summary>
    private int SavedSettingB { get; set; }

    private OptionToggleRow? backgroundOption;

    private void ShowSlideshowDialog(ScreenRow row)
    {
        backgroundOption = new OptionToggleRow(app.IconGridAtlas, (DialogIcon)row.Icon!, "slideshow_other_backgrounds", Util.GetInt(SlideshowBackgroundsKey) == 1);
        Gui.ShowWidgetDialog(row.Return, row.Escape, row.TitleKey, row.TextKey, backgroundOption, row.Buttons, row.Green, row.Red);
    }

    /// <summary>Opens one similar firearm after the other, until the player presses something.</summary>
    private void StartSlideshow()
    {
        Util.SetInt(SlideshowBackgroundsKey, backgroundOption?.IsOn == true ? 1 : 0);
        (SavedSettingA, SavedSettingB) = (SettingsModule.BackgroundMode.GetInt(), SettingsModule.SkyboxVariant.GetInt());
        (TemporaryMode, SlideshowCount) = (TemporaryMode.Opening, 0);
        ListSimilarItems();
        app.Models.DownloadItemVariant(ElementId.WatchSpinningDrill);
    }

    /// <summary>The next step of the slide show of item pages.</summary>
    internal void AdvanceSlideshow()
    {
        bool pageIsThere = app.CurrentScreen == ScreenId.ItemPage && !ScreenRenderer.IsTransitionActive;
        switch (TemporaryMode)
        {
            case TemporaryMode.Closed when pageIsThere:
                TemporaryMode = TemporaryMode.PageShown;
                ShowNextSimilarItem();
                ScheduleCheckTimer(0.5f);
                break;
            case TemporaryMode.Closed:
                ScheduleCheckTimer(0.1f);
                break;
            case TemporaryMode.PageShown when pageIsThere:
                SlideshowCount++;
                AppController.ShowNotice(LayerId.GestureHint, Util.FormatText(Gui.Translate("slideshow_count"), SlideshowCount, SimilarItemIds?.Count ?? 0));
                TemporaryMode = TemporaryMode.NextModel;
                ScheduleCheckTimer(3);
                break;
            case TemporaryMode.PageShown:
                ScheduleCheckTimer(0.5f);
                break;
            // Something may have come between, such as an achievement.
            case TemporaryMode.NextModel when !pageIsThere || Gui.CurrentLayer != 0:
                ScheduleCheckTimer(0.5f);
                break;
            case TemporaryMode.NextModel:
                if (Util.GetInt(SlideshowBackgroundsKey) == 1) ChangeBackgroundAtRandom();
                TemporaryMode = TemporaryMode.Opening;
                app.Models.DownloadItemVariant(ElementId.WatchSpinningDrill);
                break;
        }
    }

    /// <summary>The next firearm follows from the page.</summary>
    internal void ModelClosed()
    {
        if (TemporaryMode == TemporaryMode.None) return;
        TemporaryMode = TemporaryMode.Closed;
        ScheduleCheckTimer(1);
    }

    /// <summary>Only for the show: what is stored stays the player's own, also when the game ends meanwhile.</summary>
    private static void ChangeBackgroundAtRandom()
    {
        int next = (SettingsModule.BackgroundMode.GetInt() + Util.RandomBelow(4) + 1) % GridPage.Backgrounds.Cells.Length;
        SettingsModule.BackgroundMode.SetFromText(next.ToString(CultureInfo.InvariantCulture), store: false);
        SettingsModule.SkyboxVariant.SetFromText(Util.RandomBelow(100) <= 50 ? ConsoleVariable.Off : ConsoleVariable.On, store: false);
    }

    public void EndTemporaryMode()
    {
        if (TemporaryMode == TemporaryMode.None || app.CurrentScreen == ScreenId.LoadingModel) return;
        Gui.ShowToast(Gui.Translate("slideshow_ended"), HorizontalAnchor.Centre, -1, 10, ScreenRenderer.ScreenWidth / 2, ControlFlags.Shadow,
            seconds: 10, LayerId.GestureHint, marginX: 20, marginY: 10, ToastMode.Replace);
        Forget();
    }

    /// <summary>The show is over, for the next player too.</summary>
    internal void Forget()
    {
        if (TemporaryMode == TemporaryMode.None) return;
        TemporaryMode = TemporaryMode.None;
        ModelScene.SpinningChallenge = false;
        SimilarItemIds = null;
        Restore(SettingsModule.BackgroundMode, SavedSettingA);
        Restore(SettingsModule.SkyboxVariant, SavedSettingB);

        // Or to what the player has chosen during the show: nothing else was stored.
        static void Restore(ConsoleVariable setting, int value) =>
            setting.SetFromText(Util.GetString(setting.Key, value.ToString(CultureInfo.InvariantCulture)), store: false);
    }

    private void ListSimilarItems()
    {
        if (app.Items.Catalogue == null) return;
        List<int> found = [];
        bool browsable = app.Items.GetSelectedItem()?.IsBrowsable ?? true;
        foreach (WeaponModel item in app.Items.Catalogue.Values)
        {
            if (!item.IsHidden && !item.RequiresOwnership && item.IsBrowsable == browsable && !item.HasInfoFlag40
                && app.Items.CanUseItem(ownProfileOnly: true, item.Id, allowUnlockSwitch: true, force: true)) found.Add(item.Id);
        }
        SimilarItemIds = [];
        while (found.Count > 0)
        {
            int next = Util.RandomBelow(found.Count);
            SimilarItemIds.Add(found[next]);
            found.RemoveAt(next);
        }
        for (int i = 0; i < SimilarItemIds.Count; i++) DevConsole.Log($"{i}: {app.Items.GetItem(SimilarItemIds[i])?.Key}");
    }

    /// <summary>The next page of the slide show. Nothing when none of its items can be shown.</summary>
    public void ShowNextSimilarItem()
    {
        if (SimilarItemIds is not { Count: > 0 } ids) return;
        int at = ids.IndexOf(app.Items.SelectedItemId);
        for (int i = 1; i <= ids.Count; i++)
        {
            int id = ids[(at + i) % ids.Count];
            if (app.Items.GetItem(id) is { IsBrowsable: true })
            {
                ScreenRenderer.StartTransition(new ControllerAction(id));
                return;
            }
            DevConsole.LogPlain($"The slide show leaves out {id}");
        }
    }

    /// <summary>The slide show of items goes on after so many seconds.</summary>
    private void ScheduleCheckTimer(float delay) =>
        MessageQueue.Instance.Post(app.MainScreen, delay, MessageSubId.Slideshow, group: MessageQueue.ControllerGroup);
}
