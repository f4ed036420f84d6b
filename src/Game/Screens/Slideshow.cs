/*
 * Runs an unattended tour of item pages. The dialog offers a choice about backgrounds,
 * StartSlideshow saves the two background settings, draws a random order of items and asks for a
 * model, and ShowNextSimilarItem moves on to the following page. TemporaryMode tells whether a
 * show is running, and SimilarItemIds holds its order. EndTemporaryMode puts the saved settings
 * back, so they mean something only between start and end.
 */
using System.Globalization;

namespace Lockwork.Game.Screens;

/// <summary>Shows one firearm after the other by itself.</summary>
public sealed partial class Slideshow(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    public TemporaryMode TemporaryMode { get; set; }

    /// <summary>In the order of the show; null until it starts.</summary>
    public List<int>? SimilarItemIds { get; set; }

    // The background from before the slide show, and whether its lights were down.
    private int SavedSettingA { get; set; }
    private int SavedSettingB { get; set; }

    /// <summary>
    /// Kept from the dialog so that StartSlideshow can read the choice; null counts as off.
    /// </summary>
    private OptionToggleRow? backgroundOption;

    private void ShowSlideshowDialog(ScreenRow row)
    {
        backgroundOption = new OptionToggleRow(app.IconGridAtlas, (DialogIcon)row.Icon!, "slideshow_other_backgrounds", Util.GetInt(SlideshowBackgroundsKey) == 1);
        UiManager.Instance.ShowWidgetDialog(row.Return, row.Escape, row.TitleKey, row.TextKey, backgroundOption, row.Buttons, row.Green, row.Red);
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

    public void EndTemporaryMode()
    {
        // A second call does nothing, so the settings are restored once per show. While a model
        // loads the call is ignored too, and the show goes on.
        if (TemporaryMode == TemporaryMode.None || app.CurrentScreen == ScreenId.LoadingModel) return;
        UiManager gui = UiManager.Instance;
        gui.ShowToast(gui.Translate("slideshow_ended"), HorizontalAnchor.Centre, -1, 10, ScreenRenderer.ScreenWidth / 2, ControlFlags.Shadow,
            seconds: 10, LayerId.GestureHint, marginX: 20, marginY: 10, ToastMode.Replace);
        TemporaryMode = TemporaryMode.None;
        ModelScene.SpinningChallenge = false;
        SimilarItemIds = null;
        Restore(SettingsModule.BackgroundMode, SavedSettingA);
        Restore(SettingsModule.SkyboxVariant, SavedSettingB);

        static void Restore(ConsoleVariable setting, int value) =>
            setting.SetFromText(value.ToString(CultureInfo.InvariantCulture), store: false);
    }

    private void ListSimilarItems()
    {
        // Without a catalogue the list stays as it was; if that is null, ShowNextSimilarItem does
        // nothing.
        if (app.Items.Catalogue == null) return;
        List<int> found = [];
        // Items must match the selected one in this; with none selected, browsable ones are taken.
        bool browsable = app.Items.GetSelectedItem()?.IsBrowsable ?? true;
        foreach (WeaponModel item in app.Items.Catalogue.Values)
        {
            if (!item.IsHidden && !item.RequiresOwnership && item.IsBrowsable == browsable && !item.HasInfoFlag40
                && app.Items.CanUseItem(ownProfileOnly: true, item.Id, allowUnlockSwitch: true, force: true)) found.Add(item.Id);
        }
        SimilarItemIds = [];
        // Draws without putting back, so each id found comes once. From 7, 8, 9 a draw of index 1
        // puts 8 first and leaves 7 and 9.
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
        // Gives -1 when the selected item isn't in the list; the search below then begins at index
        // 0.
        int at = ids.IndexOf(app.Items.SelectedItemId);
        // Goes round the list once and tries the current item last. With three ids and at = 2 the
        // indices are 0, 1, 2.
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
    public void ScheduleCheckTimer(float delay) =>
        MessageQueue.Instance.Post(app.MainScreen, delay, MessageSubId.Slideshow, group: MessageQueue.ControllerGroup);
}
