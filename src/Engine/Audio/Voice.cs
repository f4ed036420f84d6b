using SDL;
using static SDL.SDL3;

namespace Lockwork.Engine.Audio;

/// <summary>One clip that sounds right now.</summary>
internal sealed unsafe class Voice : IDisposable
{
    /// <summary>Seconds in which a sound that is stopped fades. Cut off at once, it would tick.</summary>
    private const float FadeOut = 0.03f;

    /// <summary>Seconds of sound handed over in advance, so that a slow frame leaves no gap. What repeats may be told to end.</summary>
    private const float Ahead = 2, AheadInLoop = 0.4f;

    private readonly SDL_AudioDeviceID device;
    private readonly AudioClip clip;
    private readonly float ownVolume, ownPitch;
    private SDL_AudioStream* stream;
    private int next;
    private bool paused;
    private bool complete;

    public Voice(SDL_AudioDeviceID device, AudioClip clip, float volume, float pitch, bool loop, float ownVolume, float ownPitch)
    {
        this.device = device;
        this.clip = clip;
        (this.ownVolume, this.ownPitch) = (ownVolume, ownPitch);
        Loop = loop;
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = clip.Channels, freq = clip.Rate };
        stream = SDL_CreateAudioStream(&spec, null);
        // Before the device hears of it, or the sound would begin at full volume.
        Adjust(volume, pitch);
        SDL_BindAudioStream(device, stream);
        Feed();
    }

    public bool Loop { get; set; }

    /// <summary>Played to its end, or stopped.</summary>
    public bool Finished => stream == null || complete && SDL_GetAudioStreamAvailable(stream) == 0;

    public bool Playing => !paused && !Finished;

    public void Adjust(float volume, float pitch)
    {
        if (stream == null) return;
        SDL_SetAudioStreamGain(stream, Math.Clamp(volume * ownVolume, 0, 1));
        SDL_SetAudioStreamFrequencyRatio(stream, Math.Clamp(pitch * ownPitch, 0.01f, 100));
    }

    public void SetPaused(bool on)
    {
        if (paused == on || stream == null) return;
        paused = on;
        if (on) SDL_UnbindAudioStream(stream);
        else SDL_BindAudioStream(device, stream);
    }

    /// <summary>Hands over the next piece of the clip when it's time.</summary>
    public void Feed()
    {
        if (stream == null || complete) return;
        int wanted = (int)((Loop ? AheadInLoop : Ahead) * clip.Rate) * clip.Channels;
        int missing = wanted - SDL_GetAudioStreamQueued(stream) / sizeof(float);
        while (missing > 0 && !complete)
        {
            int count = Math.Min(missing, clip.Samples.Length - next);
            fixed (float* from = &clip.Samples[next]) SDL_PutAudioStreamData(stream, (nint)from, count * sizeof(float));
            missing -= count;
            next += count;
            if (next < clip.Samples.Length) continue;
            next = 0;
            if (Loop) continue;
            complete = true;
            SDL_FlushAudioStream(stream);
        }
    }

    /// <summary>Ends soon, by itself.</summary>
    public void Stop()
    {
        if (stream == null || complete && Finished) return;
        if (paused)
        {
            Dispose();
            return;
        }
        int length = clip.Samples.Length, tail = Math.Min((int)(FadeOut * clip.Rate) * clip.Channels, length);
        float[] samples = new float[tail];
        SDL_LockAudioStream(stream);
        int heard = complete ? length : next, at = heard - SDL_GetAudioStreamQueued(stream) / sizeof(float) % length;
        if (at < 0) at += length;
        for (int i = 0; i < tail && (Loop || at + i < length); i++) samples[i] = clip.Samples[(at + i) % length] * (1 - (float)i / tail);
        SDL_ClearAudioStream(stream);
        fixed (float* from = samples) SDL_PutAudioStreamData(stream, (nint)from, tail * sizeof(float));
        SDL_FlushAudioStream(stream);
        SDL_UnlockAudioStream(stream);
        complete = true;
    }

    public void Dispose()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
    }
}
