/*
 * Runs the engine's sound code on small clips: decoding bytes, an AudioSource moved on by host
 * steps, and Speakers opened directly. Wave builds PCM input and Tone loads an embedded Ogg file.
 * Tests of what can be heard go through Mix, which has SDL write the output to a disk file and
 * returns it as levels. Timing is real, so clip lengths and sleeps must keep their proportions.
 * SDL hints hold for the whole process, so the driver is chosen just before Speakers is made.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using static SDL.SDL3;

namespace Lockwork.Engine.Tests.Audio;

public sealed class AudioTests : IDisposable
{
    private readonly Host host = TestHost.WithoutWindow();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_wave_file_is_read_and_a_damaged_one_gives_nothing()
    {
        byte[] file = Wave(seconds: 0.5f);
        AudioClip clip = AudioClip.Decode(file, "click")!;
        Assert.Equal(("click", 0.5f), (clip.Name, clip.Length));
        Assert.Equal(0.5f, clip.Samples[0], 3);

        // Wave's header takes 44 bytes, so 30 end inside the format chunk, before any sample.
        Assert.Null(AudioClip.Decode(file[..30], "half"));
        Assert.Null(AudioClip.Decode([.. "OggS"u8, .. new byte[200]], "empty music"));
        Assert.Null(AudioClip.Decode("a text"u8, "text"));
        Assert.Null(AudioClip.Decode([], "nothing"));
    }

    /// <summary>A quarter of a second, half as loud as can be.</summary>
    [Fact]
    public void Music_is_read_as_far_as_it_is_whole()
    {
        byte[] bytes = Tone();
        AudioClip tone = AudioClip.Decode(bytes, "tone")!;
        Assert.Equal((0.25f, 1, 8000), (tone.Length, tone.Channels, tone.Rate));
        Assert.Equal(0.5f, tone.Samples.Max(), 0.05f);

        // The last page says how long it all is: here, some centuries.
        int last = bytes.AsSpan().LastIndexOf("OggS"u8);
        // An Ogg page header holds a 64-bit little-endian position from byte 6 on, so byte 12 adds
        // 2^48 to it. The page's checksum no longer fits either; a decoder may refuse the file or
        // keep what came before, and both pass.
        bytes[last + 12] = 1;
        AudioClip? endless = AudioClip.Decode(bytes, "endless");
        Assert.True(endless == null || endless.Length < 1);
        Assert.Null(AudioClip.Decode(bytes[..100], "begun"));
    }

    [Fact]
    public void Sounds_run_in_real_time_overlap_pause_and_repeat()
    {
        AudioSource source = new SceneObject("sound").Add<AudioSource>();
        AudioClip clip = AudioClip.Decode(Wave(0.2f), "click")!;
        source.Clip = clip;
        source.Play();
        source.PlayOnce(clip);
        source.PlayOnce(clip, 0.5f);
        Assert.True(source.IsPlaying);
        Assert.True(host.StepUntil(() => !source.IsPlaying));

        source.Play();
        source.Pause();
        Assert.False(source.IsPlaying);
        // Twice the clip's 0.2 s: had time run on during the pause, nothing would be left to
        // resume.
        Thread.Sleep(400);
        source.Resume();
        Assert.True(source.IsPlaying);

        source.Loop = true;
        source.Play();
        // At least 600 ms pass here, three times the clip, so only repeating can keep it playing.
        for (int i = 0; i < 30; i++)
        {
            host.Step(TestHost.Frame);
            Thread.Sleep(20);
        }
        Assert.True(source.IsPlaying);
        source.Object.Active = false;
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void What_plays_by_itself_begins_once_and_anew_when_it_is_switched_on_again()
    {
        AudioSource music = new SceneObject("music") { Active = false }.Add<AudioSource>();
        (music.Clip, music.PlaysByItself) = (AudioClip.Decode(Wave(5), "tune"), true);
        host.Step(TestHost.Frame);
        music.Object.Active = true;
        // The first time, switching on is not enough and the next step starts it. Later, switching
        // off and on starts it at once, with no step between.
        Assert.False(music.IsPlaying);
        host.Step(TestHost.Frame);
        Assert.True(music.IsPlaying);
        music.Object.Active = false;
        music.Object.Active = true;
        Assert.True(music.IsPlaying);
    }

    [Fact]
    public void Without_a_sound_device_everything_goes_on_silently()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "no such driver"u8);
        using var speakers = new Speakers(silent: false);
        Voice? voice = speakers.Play(AudioClip.Decode(Wave(0.1f), "click")!, 1, 1, loop: false);
        Assert.True(voice is { Playing: true });
        // With no device to take samples, the voice must still run out by itself.
        Assert.True(RealTime.Until(() => voice.Finished));
    }

    [Fact]
    public void What_comes_out_has_its_volume_and_needs_a_listener()
    {
        // The wave is half as loud as can be; changing its rate makes its edges a little higher.
        Assert.InRange(LoudestAtHalfVolume(listened: true), 0.24f, 0.3f);
        Assert.Equal(0, LoudestAtHalfVolume(listened: false));
    }

    /// <summary>Six at once would be three times as loud as can be, and cut off.</summary>
    [Fact]
    public void Many_sounds_at_once_are_pressed_together()
    {
        float[] mix = Mix(speakers =>
        {
            Voice[] voices = [.. Enumerable.Range(0, 6).Select(_ => speakers.Play(AudioClip.Decode(Wave(0.3f), "click")!, 1, 1, loop: false)!)];
            Assert.True(RealTime.Until(() => voices.All(voice => voice.Finished)));
        });
        // A hard cut would peak at 32767 / 32768, about 0.99997, and fail the upper bound.
        Assert.InRange(mix.Max(), 0.9f, 0.9999f);
    }

    [Fact]
    public void What_is_stopped_fades_and_does_not_tick()
    {
        float[] mix = Mix(speakers =>
        {
            Voice voice = speakers.Play(AudioClip.Decode(Wave(3), "tune")!, 1, 1, loop: true)!;
            Thread.Sleep(300);
            voice.Stop();
            Assert.True(RealTime.Until(() => voice.Finished));
            // Keeps the device running a little longer, so that the end of the fade reaches the
            // file.
            Thread.Sleep(100);
        });
        // The last audible value marks the end of the fade. 400 values earlier the level must be
        // on its way down; after a sudden stop it would still be near the steady 0.5.
        int last = Array.FindLastIndex(mix, sample => sample > 0.01f);
        // The device's own rate and channels are unknown here, but not that a cut would go down in a few samples.
        Assert.InRange(mix[last - 400], 0.02f, 0.4f);
    }

    /// <summary>
    /// A sample of 0.5 at volume 0.5 comes out near 0.25. The voice must finish without a listener
    /// too, or the wait fails.
    /// </summary>
    private static float LoudestAtHalfVolume(bool listened) => Mix(speakers =>
    {
        Voice voice = speakers.Play(AudioClip.Decode(Wave(0.3f), "click")!, 0.5f, 1, loop: false)!;
        Assert.True(RealTime.Until(() => voice.Finished));
    }, listened).Max();

    /// <summary>What the device was given.</summary>
    private static float[] Mix(Action<Speakers> play, bool listened = true)
    {
        string mix = Path.Combine(TestHost.Folder, "mix.raw");
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, mix);
        using (var speakers = new Speakers(silent: false))
        {
            if (listened) speakers.Listeners.Add(new SceneObject("ears").Add<AudioListener>());
            play(speakers);
        }
        // Read only after the using block has disposed of Speakers, as the file may lack its end
        // before. The bytes are taken as 16-bit samples with the channels interleaved; dividing by
        // 32768 gives -1 to just under 1.
        ReadOnlySpan<short> samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(mix));
        float[] levels = new float[samples.Length];
        for (int i = 0; i < levels.Length; i++) levels[i] = samples[i] / 32768f;
        File.Delete(mix);
        return levels;
    }

    /// <summary>
    /// The resource must be embedded under exactly this name, or the stream is null and this
    /// throws.
    /// </summary>
    internal static byte[] Tone()
    {
        using Stream file = typeof(AudioTests).Assembly.GetManifestResourceStream("tone.ogg")!;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>One channel at 8000 samples a second, each half as loud as can be.</summary>
    internal static byte[] Wave(float seconds)
    {
        int count = (int)(seconds * 8000);
        byte[] file = new byte[44 + count * 2];
        "RIFF    WAVEfmt "u8.CopyTo(file);
        "data"u8.CopyTo(file.AsSpan(36));
        Write(4, file.Length - 8);
        Write(16, 16);
        // One 32-bit write fills two 16-bit fields: format 1, plain PCM, in the low half and one
        // channel in the high half. At 32 it is 2 bytes per frame and 16 bits per sample.
        Write(20, 1 | 1 << 16);
        Write(24, 8000);
        Write(28, 16000);
        Write(32, 2 | 16 << 16);
        Write(40, count * 2);
        for (int i = 0; i < count; i++) BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(44 + i * 2), 16384);
        return file;

        void Write(int at, int value) => BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
    }
}
