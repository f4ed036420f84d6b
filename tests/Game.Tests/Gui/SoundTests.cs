using Lockwork.Engine.Assets;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Gui;

public sealed class SoundTests : IDisposable
{
    private readonly HeadlessGame game = HeadlessGame.Boot();

    private static UiManager Gui => UiManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_named_sound_ships_and_a_missing_one_is_told_once()
    {
        foreach (string name in (string[])[.. SoundNames.Presses, .. SoundNames.Taps, .. SoundNames.Parts, .. SoundNames.Places, .. SoundNames.Notices])
            Assert.NotNull(Gui.Sounds.GetAudioClip(name));
        Gui.Sounds.PlayUiSound("no such sound");
        Gui.Sounds.PlayUiSound("no such sound");
        Assert.Single(game.Lines, line => line.Text.Contains("no such sound"));
    }

    [Fact]
    public void Quick_clicks_sound_once_unless_each_is_wanted()
    {
        var module = new Counter();
        UiManager.CurrentModule = module;
        Gui.Sounds.PlayClickSound();
        game.Step(0.5f);
        Gui.Sounds.PlayClickSound();
        Assert.Equal(1, module.Sounds);
        Gui.Sounds.PlayClickSound(throttled: false);
        game.Step(0.5f);
        Gui.Sounds.PlayClickSound();
        Assert.Equal(2, module.Sounds);
        game.Step(0.3f);
        Gui.Sounds.PlayClickSound();
        Assert.Equal(3, module.Sounds);
    }

    [Fact]
    public void Sounds_of_an_archive_go_with_it()
    {
        AssetArchive archive = Archives.Of(("a/creak.wav", Wav(0.1f)));
        Assert.Null(Gui.Sounds.GetAudioClip("creak"));
        AppController.Instance!.LoadedArchives.Add(archive);
        Assert.Null(Gui.Sounds.GetAudioClip("creak"));

        // The next model's archive may have what the last one lacked.
        Gui.Sounds.PurgeBundleClips();
        Assert.Equal("~creak", Gui.Sounds.GetAudioClip("creak")?.Name);
        AppController.Instance.LoadedArchives.Clear();
        Gui.Sounds.PurgeBundleClips();
        Assert.Null(Gui.Sounds.GetAudioClip("creak"));
    }

    [Fact]
    public void Music_goes_from_track_to_track_and_around()
    {
        using var server = new FileServer();
        server.Files["archives/music.zip"] = Archives.Zip(("1.wav", Wav(0.05f)), ("2.wav", Wav(30)), ("3.wav", Wav(30)));
        Gui.Sounds.RequestMusicBundle(server.Address + "archives/music.zip");
        Expect("1");
        // After a short silence the next one begins by itself.
        Expect("2");
        Gui.Sounds.PlayPreviousTrack();
        Expect("1");
        Gui.Sounds.PlayPreviousTrack();
        Expect("3");
        Gui.Sounds.PlayNextMusicTrack();
        Expect("1");

        Gui.Sounds.PlayNextMusicTrack();
        Expect("2");
        Gui.Sounds.PauseMusic();
        for (int second = 0; second < 6; second++)
        {
            game.Step(1);
            Util.GameClockTick();
        }
        Assert.False(Gui.Sounds.IsMusicPlaying());
        Gui.Sounds.ResumeMusic();
        Assert.True(Gui.Sounds.IsMusicPlaying());

        // Also when the next one is still being unpacked.
        Gui.Sounds.PlayNextMusicTrack();
        Gui.Sounds.PauseMusic();
        Expect("3");
        Assert.False(Gui.Sounds.IsMusicPlaying());
        Gui.Sounds.ResumeMusic();
        Assert.True(Gui.Sounds.IsMusicPlaying());
    }

    [Fact]
    public void Another_archive_of_music_has_its_number_in_the_name_and_a_missing_one_leaves_what_played_before()
    {
        using var server = new FileServer();
        Gui.Sounds.RequestMusicBundle(server.Address + "archives/music.zip");
        game.WaitUntil(() => game.Lines.Any(line => line.Text.StartsWith("The music didn't arrive")));
        server.Asked();

        server.Files["archives/music2.zip"] = Archives.Zip(("1.wav", Wav(30)));
        server.Put("archives/music2.zip.version", new string('1', 32));
        Gui.Sounds.UnloadMusicBundle(2);
        Expect("1");
        Assert.Equal(["archives/music2.zip.version", "archives/music2.zip"], server.Asked());

        foreach (bool offline in (bool[])[false, true])
        {
            AppController.Instance!.OfflineMode = offline;
            Gui.Sounds.UnloadMusicBundle(3);
            Assert.False(Gui.Sounds.IsMusicPlaying());
            game.WaitUntil(Gui.Sounds.IsMusicPlaying);
            Assert.Equal(offline, !server.Asked().Contains("archives/music3.zip"));
            Assert.Equal((2, true), (Util.GetInt(GuiSounds.MusicNumberKey), Gui.Sounds.MusicRequested));
            // The player has the time to read why.
            Assert.Equal(UiToastState.Shown, Assert.Single(Gui.Toasts).State);
        }
    }

    private void Expect(string track) => game.WaitUntil(() => Gui.Sounds.MusicSource is { Clip: { } clip } && clip.Name == track);

    /// <summary>Silence.</summary>
    private static byte[] Wav(float seconds)
    {
        const int rate = 8000;
        int size = (int)(seconds * rate);
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write("RIFF"u8);
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(rate);
        writer.Write(rate);
        writer.Write((short)1);
        writer.Write((short)8);
        writer.Write("data"u8);
        writer.Write(size);
        for (int i = 0; i < size; i++) writer.Write((byte)128);
        writer.Flush();
        return bytes.ToArray();
    }

    /// <summary>Is asked at each sound how it likes it.</summary>
    private sealed class Counter : CommandModule
    {
        public int Sounds { get; private set; }

        public override bool PrefersSoundVariant() => ++Sounds < 0;
    }
}
