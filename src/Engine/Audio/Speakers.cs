using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Lockwork.Engine.Platform;
using SDL;
using static SDL.SDL3;

namespace Lockwork.Engine.Audio;

/// <summary>The sound device, opened for the first sound. Without one, sounds run on silently in real time.</summary>
/// <param name="silent">Makes no noise even where there is a device.</param>
internal sealed unsafe class Speakers(bool silent) : IDisposable
{
    private readonly List<Voice> voices = [];
    private SDL_AudioDeviceID device;
    private bool opened;

    public List<AudioListener> Listeners { get; } = [];

    /// <summary>Null when not even the silent device works.</summary>
    /// <param name="ownVolume">Of this one sound, beside its source's; so is the pitch.</param>
    public Voice? Play(AudioClip clip, float volume, float pitch, bool loop, float ownVolume = 1, float ownPitch = 1)
    {
        if (!opened) Open();
        if (device == 0) return null;
        Listen();
        var voice = new Voice(device, clip, volume, pitch, loop, ownVolume, ownPitch);
        voices.Add(voice);
        return voice;
    }

    public void BeginFrame()
    {
        if (device == 0) return;
        Listen();
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            voices[i].Feed();
            if (!voices[i].Finished) continue;
            voices[i].Dispose();
            voices.RemoveAt(i);
        }
    }

    public void Dispose()
    {
        foreach (Voice voice in voices) voice.Dispose();
        if (device != 0) SDL_CloseAudioDevice(device);
        if (opened) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
    }

    private void Listen() => SDL_SetAudioDeviceGain(device, IsHeard() ? 1 : 0);

    private bool IsHeard()
    {
        foreach (AudioListener listener in Listeners)
            if (listener.ActiveInScene) return true;
        return false;
    }

    private void Open()
    {
        opened = true;
        device = silent ? default : OpenDefault();
        if (device != 0) return;
        if (!silent)
        {
            Host.Log.Info($"No sound device: {SDL_GetError()}");
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "dummy"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        device = OpenDefault();
    }

    private static SDL_AudioDeviceID OpenDefault()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return default;
        SDL_AudioDeviceID opened = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (opened != 0) SDL_SetAudioPostmixCallback(opened, &Limit, 0);
        return opened;
    }

    /// <summary>
    /// Many sounds at once add up to more than a device can play. What is above the knee is pressed together, where the
    /// device would cut it off. Runs on the device's own thread.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Limit(nint data, SDL_AudioSpec* format, float* samples, int bytes)
    {
        const float knee = 0.7f, room = 1 - knee;
        foreach (ref float sample in new Span<float>(samples, bytes / sizeof(float)))
        {
            float level = MathF.Abs(sample);
            if (level > knee) sample = MathF.CopySign(knee + room * MathF.Tanh((level - knee) / room), sample);
        }
    }
}
