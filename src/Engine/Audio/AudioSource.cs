using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Audio;

/// <summary>Plays one clip at a time, and short sounds over it.</summary>
public sealed class AudioSource : Component
{
    private Voice? voice;
    private List<Voice> shortOnes = [];

    /// <summary>What <see cref="Play"/> starts; a change doesn't touch what is playing.</summary>
    [SceneData]
    public AudioClip? Clip { get; set; }

    /// <summary>0 to 1; counts at once, for what is playing too.</summary>
    [SceneData]
    public float Volume
    {
        get;
        set
        {
            field = value;
            Adjust();
        }
    } = 1;

    /// <summary>2 is an octave higher, and twice as fast.</summary>
    public float Pitch
    {
        get;
        set
        {
            field = value;
            Adjust();
        }
    } = 1;

    [SceneData]
    public bool Loop
    {
        get;
        set
        {
            field = value;
            voice?.Loop = value;
        }
    }

    /// <summary>Plays as soon as it is there, and from the beginning whenever its object is switched on again.</summary>
    [SceneData]
    public bool PlaysByItself { get; set; }

    /// <summary>False while paused.</summary>
    public bool IsPlaying => voice is { Playing: true };

    /// <summary>From the beginning.</summary>
    public void Play()
    {
        voice?.Stop();
        voice = Clip != null && ActiveInScene ? Host.Speakers.Play(Clip, Volume, Pitch, Loop) : null;
    }

    public void Pause() => SetPaused(true);
    public void Resume() => SetPaused(false);

    public void Stop()
    {
        voice?.Stop();
        voice = null;
        foreach (Voice shot in shortOnes) shot.Stop();
        shortOnes.Clear();
    }

    /// <summary>Plays over whatever sounds already; several may overlap.</summary>
    /// <param name="varied">A little higher or lower and a little softer each time, as things sound that happen again.</param>
    public void PlayOnce(AudioClip clip, float volume = 1, bool varied = false)
    {
        const float mostPitch = 0.03f, mostSofter = 1.5f;
        shortOnes.RemoveAll(static v => v.Finished);
        float pitch = 1;
        if (varied)
        {
            pitch += mostPitch * (Random.Shared.NextSingle() * 2 - 1);
            volume *= MathF.Pow(10, -mostSofter * Random.Shared.NextSingle() / 20);
        }
        if (ActiveInScene && Host.Speakers.Play(clip, Volume, Pitch, loop: false, volume, pitch) is { } shot) shortOnes.Add(shot);
    }

    protected internal override void OnStart() => PlayByItself();

    protected internal override void OnEnabled()
    {
        // Else its start step, which is still to come, would begin anew.
        if (Started) PlayByItself();
    }

    protected internal override void OnDisabled() => Stop();

    protected internal override void OnCopied(CopyMap map)
    {
        voice = null;
        shortOnes = [];
    }

    private void PlayByItself()
    {
        if (PlaysByItself) Play();
    }

    private void SetPaused(bool paused)
    {
        voice?.SetPaused(paused);
        foreach (Voice shot in shortOnes) shot.SetPaused(paused);
    }

    private void Adjust()
    {
        voice?.Adjust(Volume, Pitch);
        foreach (Voice shot in shortOnes) shot.Adjust(Volume, Pitch);
    }
}
