using Lockwork.Engine.Assets;
using Lockwork.Engine.Audio;

namespace Lockwork.Game.Gui;

// Clicks and other short sounds by name, and the music.
public sealed partial class UiManager
{
    /// <summary>The preference that holds the number of the music archive.</summary>
    public const string MusicNumberKey = "music_number";

    public AudioSource? MusicSource { get; private set; }

    /// <param name="force">Also while the sound is off.</param>
    public void PlayUiSound(string name, bool force = false) => throw new NotImplementedException();

    /// <param name="throttled">Not within 0.75 s of the last one.</param>
    public void PlayClickSound(bool throttled = true) { }
    public void PlayTapSound() => throw new NotImplementedException();
    public void PlayPartSound() => throw new NotImplementedException();
    public void PlaySoundA() => throw new NotImplementedException();
    public void PlaySoundB() => throw new NotImplementedException();
    public void PlayClip(AudioClip clip) => throw new NotImplementedException();
    public AudioClip? GetAudioClip(string name) => throw new NotImplementedException();

    /// <summary>Lets go of the sounds that came from archives.</summary>
    public void PurgeBundleClips() => throw new NotImplementedException();

    public void RequestMusicBundle(string address) => throw new NotImplementedException();
    public void OnMusicBundleLoaded(string address, AssetArchive? archive, object? state, string? error) => throw new NotImplementedException();
    public void UnloadMusicBundle(int number) => throw new NotImplementedException();
    public void PlayPreviousTrack() => throw new NotImplementedException();
    public void PlayNextMusicTrack() => throw new NotImplementedException();

    /// <param name="previous">The volume before the change.</param>
    public void SetMusicEnabled(int previous) => throw new NotImplementedException();
    public void PauseMusic() => throw new NotImplementedException();
    public void ResumeMusic() => throw new NotImplementedException();
    public void StopMusicIfOff() => throw new NotImplementedException();
    public bool IsMusicPlaying() => throw new NotImplementedException();

    /// <summary>Some seconds after a track has ended, the next one begins.</summary>
    private void StepMusicGap() { }
}
