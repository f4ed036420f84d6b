using Lockwork.Engine.Audio;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>Clicks and other short sounds, by name, and the music.</summary>
public sealed partial class GuiSounds(UiManager gui)
{
    private const double ClickPause = 0.75;

    /// <summary>Marks the names of clips that came with an archive and go with it.</summary>
    private const char ArchiveMark = '~';

    /// <summary>Null for a sound that doesn't exist: it is looked for only once.</summary>
    private readonly Dictionary<string, AudioClip?> clips = [];

    private double lastClick = double.NegativeInfinity;

    private AudioSource? SoundSource => field ??= Host.Scene.Find(BootScene.SoundHolder)?.FindUp<AudioSource>();

    /// <param name="force">Also while the sound is off.</param>
    /// <param name="varied">No two times quite the same: for what steel does, not for signals.</param>
    public void PlayUiSound(string name, bool force = false, bool varied = false)
    {
        if (!force && !SettingsModule.IsSoundOn() || SoundSource == null) return;
        AudioClip? clip = UiManager.CurrentModule?.PrefersSoundVariant() == true ? FindClip(name + SoundNames.SlowSuffix, quiet: true) : null;
        Play(clip ?? GetAudioClip(name), varied);
    }

    /// <param name="throttled">Not within 0.75 s of the last one.</param>
    public void PlayClickSound(bool throttled = true)
    {
        double now = Host.Clock.RealTime;
        if (throttled && now - lastClick < ClickPause) return;
        lastClick = now;
        PlayOneOf(SoundNames.Presses);
    }

    public void PlayTapSound() => PlayOneOf(SoundNames.Taps);

    /// <summary>A part was picked up.</summary>
    public void PlayPartSound() => PlayOneOf(SoundNames.Parts);

    /// <summary>A part was put in its place.</summary>
    public void PlaySoundA() => PlayOneOf(SoundNames.Places);

    /// <summary>There is news.</summary>
    public void PlaySoundB() => PlayOneOf(SoundNames.Notices);

    public void PlayClip(AudioClip clip)
    {
        if (SettingsModule.IsSoundOn()) Play(clip);
    }

    /// <summary>Null when there is no such sound, which is told once.</summary>
    public AudioClip? GetAudioClip(string name) => FindClip(name, quiet: false);

    /// <summary>Lets go of the sounds that came from archives, and looks for missing ones again: the next archive may have them.</summary>
    public void PurgeBundleClips()
    {
        foreach ((string name, AudioClip? clip) in clips)
        {
            if (clip != null && !clip.Name.StartsWith(ArchiveMark)) continue;
            clips.Remove(name);
            if (clip != null) DevConsole.LogPlain("Let go of the sound " + name);
        }
    }

    private void PlayOneOf(string[] names) => PlayUiSound(names[Util.RandomBelow(names.Length)]);

    private void Play(AudioClip? clip, bool varied = false)
    {
        if (clip != null) SoundSource?.PlayOnce(clip, SettingsModule.GetSoundVolume(), varied);
    }

    private AudioClip? FindClip(string name, bool quiet)
    {
        if (clips.TryGetValue(name, out AudioClip? clip)) return clip;
        clip = LoadClip(name);
        if (clip == null && !quiet) DevConsole.LogPlain("There is no sound " + name);
        clips.Add(name, clip);
        return clip;
    }

    /// <summary>The game's own sounds come first.</summary>
    private static AudioClip? LoadClip(string name)
    {
        if (Host.Resources.Clip(SoundNames.Folder + name) is { } own) return own;
        AudioClip? clip = AppController.Instance?.LoadAudioClipFromArchives(name);
        clip?.Name = ArchiveMark + clip.Name;
        return clip;
    }
}
