using System.Globalization;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// The music: numbered tracks of an archive that is downloaded once the game runs. The player chooses among several archives.
public sealed partial class GuiSounds
{
    /// <summary>Says that the music is being loaded.</summary>
    public const LayerId MusicToast = LayerId.Music;

    /// <summary>The preference that holds the number of the music archive.</summary>
    public const string MusicNumberKey = "music_number";

    private const string MusicLabel = "music";

    /// <summary>Seconds of silence between two tracks.</summary>
    private const float MusicGap = 4;

    private AssetArchive? musicArchive;
    private string musicAddress = "";

    /// <summary>The archive is on its way, or there.</summary>
    public bool MusicRequested { get; private set; }

    /// <summary>The last archive that has arrived, in case that another one doesn't.</summary>
    private int musicThatWorks;
    private Routine? musicDownload;
    private Routine? trackLoading;

    /// <summary>No track begins by itself, not even one that is still being unpacked.</summary>
    private bool musicPaused;
    private float musicGapLeft;

    public AudioSource? MusicSource { get; private set; }

    /// <summary>While the music is off, only the address is remembered.</summary>
    public void RequestMusicBundle(string address)
    {
        if (MusicRequested) return;
        musicAddress = address;
        if (!SettingsModule.IsMusicOn())
        {
            DevConsole.LogPlain("No music is loaded while it is off");
            return;
        }
        if (address.Length == 0 || AppController.Instance is not { } controller) return;
        MusicRequested = true;
        musicDownload = null;
        // Offline a missing archive is told within the call, and the one that played before is on its way then.
        musicDownload = controller.StartBundleDownload(AddressOfMusic(address, Util.GetInt(MusicNumberKey)), MusicLabel, OnMusicBundleLoaded) ?? musicDownload;
        if (musicDownload == null) MusicRequested = false;
    }

    private void OnMusicBundleLoaded(string address, AssetArchive? archive, object? state, string? error)
    {
        musicArchive = archive;
        if (archive == null)
        {
            // It may be asked for again.
            MusicRequested = false;
            DevConsole.LogPlain($"The music didn't arrive: {error}");
            if (Util.GetInt(MusicNumberKey) != musicThatWorks)
            {
                UnloadMusicBundle(musicThatWorks);
                AppController.ShowNotice(MusicToast, gui.Translate("music_missing"), 5);
                return;
            }
        }
        else
        {
            DevConsole.LogPlain("The music has arrived: " + address);
            MusicSource ??= Host.Scene.Find(BootScene.ModelView)?.Add<AudioSource>();
            MusicSource?.Volume = SettingsModule.GetMusicVolume();
            if (SettingsModule.IsMusicOn()) PlayTrack(ArchiveNames.FirstTrack, ArchiveNames.FirstTrack);
            int number = Util.GetInt(MusicNumberKey);
            // When it plays again in place of one that is missing, the player still reads why.
            if (number == musicThatWorks) return;
            musicThatWorks = number;
        }
        gui.CloseToast(MusicToast);
    }

    /// <summary>Changes to another archive of music.</summary>
    public void UnloadMusicBundle(int number)
    {
        DevConsole.LogPlain($"Changing to music {number}");
        musicDownload?.Stop();
        trackLoading?.Stop();
        MusicSource?.Stop();
        MusicSource?.Clip = null;
        musicArchive?.Unload();
        musicArchive = null;
        MusicRequested = musicPaused = false;
        Util.SetInt(MusicNumberKey, number);
        RequestMusicBundle(musicAddress);
    }

    /// <summary>Before the first track comes the last.</summary>
    public void PlayPreviousTrack() => PlayNeighbour(-1, musicArchive?.AssetNames.LastOrDefault());

    /// <summary>After the last track comes the first.</summary>
    public void PlayNextMusicTrack() => PlayNeighbour(1, ArchiveNames.FirstTrack);

    /// <param name="previous">Above 0 when the music was on before the change.</param>
    public void SetMusicEnabled(int previous)
    {
        bool on = SettingsModule.IsMusicOn();
        if (previous > 0 != on)
        {
            if (on) ResumeMusic();
            else MusicSource?.Stop();
        }
        MusicSource?.Volume = SettingsModule.GetMusicVolume();
    }

    public void PauseMusic()
    {
        musicPaused = true;
        MusicSource?.Pause();
    }

    public void ResumeMusic()
    {
        musicPaused = false;
        if (!SettingsModule.IsMusicOn()) return;
        if (MusicSource == null || musicArchive == null) RequestMusicBundle(musicAddress);
        else if (MusicSource.Clip == null) PlayNextMusicTrack();
        else
        {
            MusicSource.Resume();
            // It was stopped, not paused.
            if (!MusicSource.IsPlaying) MusicSource.Play();
        }
    }

    public void StopMusicIfOff()
    {
        if (!SettingsModule.IsMusicOn()) MusicSource?.Stop();
    }

    public bool IsMusicPlaying() => MusicSource?.IsPlaying == true;

    /// <summary>The number stands at the end of the file's name; 0 is the usual archive and has none.</summary>
    private static string AddressOfMusic(string address, int number)
    {
        string tag = Util.GetSeparator(), ending = tag.Length > 0 ? $"_{tag}{ArchiveNames.Extension}" : ArchiveNames.Extension;
        int at = address.IndexOf(ending, StringComparison.Ordinal);
        return number > 0 && at >= 0 ? address.Insert(at, number.ToString(CultureInfo.InvariantCulture)) : address;
    }

    /// <param name="otherwise">Where there is no such number.</param>
    private void PlayNeighbour(int step, string? otherwise)
    {
        if (MusicSource == null || musicArchive == null || otherwise == null) return;
        musicPaused = false;
        string track = MusicSource.Clip is { } clip
            ? (Util.ParseInt(clip.Name) + step).ToString(CultureInfo.InvariantCulture)
            : ArchiveNames.FirstTrack;
        PlayTrack(track, otherwise);
    }

    private void PlayTrack(string name, string otherwise)
    {
        trackLoading?.Stop();
        trackLoading = gui.StartTask(LoadTrack(musicArchive!, name, otherwise));
    }

    /// <summary>A track takes longer to unpack than a frame may last.</summary>
    private IEnumerable<Wait> LoadTrack(AssetArchive archive, string name, string otherwise)
    {
        Task<AudioClip?> loading = Task.Run(() => archive.Clip(name) ?? archive.Clip(otherwise));
        yield return Wait.Until(() => loading.IsCompleted);
        if (loading.Result is not { } clip || MusicSource == null) yield break;
        DevConsole.LogPlain("Playing track " + clip.Name);
        MusicSource.Stop();
        MusicSource.Clip = clip;
        if (SettingsModule.IsMusicOn() && !musicPaused) MusicSource.Play();
    }

    /// <summary>Some seconds after a track has ended, the next one begins.</summary>
    internal void StepMusicGap()
    {
        bool ended = MusicSource is { Clip: not null, IsPlaying: false } && !musicPaused && trackLoading is not { Running: true }
            && SettingsModule.IsMusicOn() && AppController.Instance?.CurrentScreen != ScreenId.Range;
        musicGapLeft = ended ? musicGapLeft - Util.ClockDelta() : MusicGap;
        if (musicGapLeft < 0) PlayNextMusicTrack();
    }
}
