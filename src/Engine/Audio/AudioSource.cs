using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Audio;

/// <summary>Plays one clip at a time, and short sounds over it.</summary>
public sealed class AudioSource : Component
{
    public AudioClip? Clip { get; set; }

    /// <summary>0 to 1; counts at once, for what is playing too.</summary>
    public float Volume { get; set; } = 1;

    public float Pitch { get; set; } = 1;
    public bool Loop { get; set; }

    /// <summary>False while paused.</summary>
    public bool IsPlaying => throw new NotImplementedException();

    public void Play() => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
    public void Resume() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();

    /// <summary>Plays over whatever sounds already; several may overlap.</summary>
    public void PlayOnce(AudioClip clip, float volume = 1) => throw new NotImplementedException();
}
