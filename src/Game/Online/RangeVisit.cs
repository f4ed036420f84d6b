using System.Globalization;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Online;

/// <summary>Hands the screen over to a level of the shooting range, and takes it back with what was reached there.</summary>
public sealed class RangeVisit(AppController app)
{
    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.Range, () => UiManager.Instance.ClearAllControls()),
        Banner(ScreenId.OpeningRange),
        Failure(ScreenId.RangeFailed, "close"),
        Dialog(ScreenId.RangeRefused) with { Buttons = ["close"] },
        Notice(ScreenId.RangeNotOffline, DialogIcon.NoConnection),
        Banner(ScreenId.SendingRangeResult) with { Still = true },
    ];

    /// <summary>Fair light for whatever a level shows before it has set its own.</summary>
    private static readonly Color levelAmbient = new(0.9f, 0.9f, 0.9f);

    private static readonly string[] levelResultKeys = [Keys.Item, Keys.Results, Keys.Stamp, Keys.Score, Keys.Seconds];

    private Level? level;

    public string LevelSceneName { get; private set; } = "";

    /// <summary>In Unix seconds.</summary>
    private double LevelStartTime { get; set; }

    /// <summary>Ambient light of the model's view, while a level has its own.</summary>
    private Color SavedAmbientColor { get; set; }

    /// <summary>The archive of a level has arrived, or hasn't.</summary>
    public void OnSceneBundleLoaded(string address, AssetArchive? archive, object? state, string? error)
    {
        UiManager gui = UiManager.Instance;
        gui.ClosePopup(force: true);
        if (app.SignIn.SessionState == SessionState.SignedOut)
        {
            archive?.Unload();
            return;
        }
        if (archive == null)
        {
            if (app.OfflineMode) app.ShowScreen(ScreenId.RangeNotOffline, app.Items.GetSelectedItem()?.DisplayName ?? "");
            else app.ShowScreen(ScreenId.RangeFailed, error ?? "");
            return;
        }
        string name = SceneNameOf(address);
        DevConsole.LogPlain("Level: " + name);
        HandOverSettings(gui);
        level = archive.ScenePaths.Any(path => Path.GetFileNameWithoutExtension(path) == name) ? Host.Scene.Load(archive, name) : null;
        if (level != null && !Host.Scene.Objects.Any(thing => thing.Get<LevelManager>() != null))
        {
            // Nobody would find out again.
            Host.Log.Error($"{name}.scene, line {archive.SceneText(name)!.AsSpan().TrimEnd().Count('\n') + 1}: it has no LevelManager");
            level.Unload();
            level = null;
        }
        if (level == null)
        {
            archive.Unload();
            app.ShowScreen(ScreenId.RangeFailed, "");
            return;
        }
        app.LoadedArchives.Add(archive);
        LevelSceneName = name;
        gui.ClosePopup(force: false);
        LevelStartTime = Util.UnixTimeNow();
        app.ShowScreen(ScreenId.Range);
        HideMainViewForLevel();
    }

    /// <summary>Between the last slash and the last line below: what follows that is the level's version.</summary>
    private static string SceneNameOf(string address)
    {
        string file = Path.GetFileNameWithoutExtension(address[(address.LastIndexOf('/') + 1)..].Split('?')[0]);
        return file.LastIndexOf('_') is var end and > 0 ? file[..end] : file;
    }

    private static void HandOverSettings(UiManager gui)
    {
        // A game that was killed on the range has left its own.
        Host.Settings.Set(RangeKeys.Score, 0);
        Host.Settings.Set(RangeKeys.Ended, 0);
        Host.Settings.Set(RangeKeys.Results, "");
        Host.Settings.Set(RangeKeys.Language, gui.LanguageCode);
        Host.Settings.Set(RangeKeys.Sound, SettingsModule.GetSoundVolume());
        Host.Settings.Set(RangeKeys.Music, SettingsModule.GetMusicVolume());
        Host.Settings.Set(RangeKeys.Version, AppController.AppVersion);
    }

    /// <summary>Camera and lights of the model's view are off until the level is left.</summary>
    private void HideMainViewForLevel()
    {
        SwitchMainView(false);
        SavedAmbientColor = Host.Graphics.Ambient;
        Host.Graphics.Ambient = levelAmbient;
    }

    private static void SwitchMainView(bool on)
    {
        Host.Scene.MainCamera?.Object.Active = on;
        foreach (string light in (ReadOnlySpan<string>)[BootScene.MainLight, BootScene.SecondLight]) Host.Scene.Find(light)?.Active = on;
    }

    /// <summary>Leaves the range and tells the server what was reached there.</summary>
    public void SubmitLevelResult()
    {
        LeaveLevelScene();
        if (TakeLevelResult() is { } values) app.Results.SendResult(ServerRequestKind.RangeResult, levelResultKeys, values);
        UiManager.Instance.ClearToasts();
    }

    /// <summary>The session ends while somebody is on the range: the exercises that he has finished count all the same.</summary>
    internal void KeepLevelResult()
    {
        if (LevelSceneName.Length > 0 && TakeLevelResult() is { } values) app.Results.KeepResult(ServerRequestKind.RangeResult, levelResultKeys, values);
    }

    /// <summary>What the range has left in the settings, once; null when nothing was reached.</summary>
    private string[]? TakeLevelResult()
    {
        int score = Host.Settings.GetInt(RangeKeys.Score);
        string results = Host.Settings.GetText(RangeKeys.Results);
        Host.Settings.Set(RangeKeys.Score, 0);
        Host.Settings.Set(RangeKeys.Ended, 0);
        Host.Settings.Set(RangeKeys.Results, "");
        LevelSceneName = "";
        if (score <= 0 && results is "" or Keys.NoResults) return null;
        double seconds = Util.UnixTimeNow() - LevelStartTime;
        return [Pairs.Text(app.Items.SelectedItemId), results, app.Models.OpenItemStamp.Get(), Pairs.Text(score), seconds.ToString("0.00", CultureInfo.InvariantCulture)];
    }

    public void LeaveLevelScene()
    {
        RestoreSceneLights();
        app.PopScreen();
        app.Models.ReleaseSceneResources(SceneActivity.None);
        app.Items.LevelLeft();
    }

    /// <summary>After a level: it goes, and the model's view is as it was.</summary>
    private void RestoreSceneLights()
    {
        if (level == null) return;
        // First: it gives back the light that it found.
        level.Unload();
        level = null;
        Host.Graphics.Ambient = SavedAmbientColor;
        SwitchMainView(true);
    }
}
