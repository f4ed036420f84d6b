namespace Lockwork.Game.Tests.Content;

public class SoundFileTests
{
    private static readonly string[] Names =
    [
        .. Directory.GetFiles(Path.Combine(Shipped.Folder, SoundNames.Folder)).Select(file => Path.GetFileNameWithoutExtension(file)!),
        SoundNames.Click, SoundNames.Shot, SoundNames.DryClick, SoundNames.Success, SoundNames.Failure, SoundNames.Hit, SoundNames.Miss, SoundNames.Reward,
        .. SoundNames.Presses, .. SoundNames.Taps, .. SoundNames.Parts, .. SoundNames.Places, .. SoundNames.Notices,
    ];

    private static readonly string[] Sounding = ["sound", "soundfwd", "soundback", "shot", "shotquiet", "clickfwd", "clickback"];

    /// <summary>What the firearms' rules play, and its twin for slow motion.</summary>
    [Fact]
    public void Firearms_call_only_sounds_that_are_there()
    {
        string[] called = [.. ShippedModel.Names.SelectMany(firearm => Shipped.Lines(ModelNames.Folder + firearm + ModelNames.DescriptionSuffix))
            .Select(line => line.Split(' ')).Where(words => words.Length > 3 && words[0].StartsWith('#') && Sounding.Contains(words[2]))
            .Select(words => words[3]).Distinct()];
        Assert.NotEmpty(called);
        Assert.Empty(called.SelectMany(name => new[] { name, name + SoundNames.SlowSuffix }).Except(Names));
    }

    [Fact]
    public void Every_sound_is_heard_at_once_and_fades_before_its_end()
    {
        foreach (string name in Names)
        {
            byte[] file = File.ReadAllBytes(Path.Combine(Shipped.Folder, SoundNames.Folder, name + ".wav"));
            Assert.Equal(file.Length - 44, BitConverter.ToInt32(file, 40));
            short[] samples = [.. Enumerable.Range(22, file.Length / 2 - 22).Select(i => BitConverter.ToInt16(file, i * 2))];
            int peak = samples.Max(s => Math.Abs((int)s));
            Assert.InRange(peak, 5000, 32000);
            Assert.True(samples.Take(44100 / 20).Any(s => Math.Abs((int)s) > 100), $"{name} begins with silence");
            // The last hundredth of a second; ended while loud, it would click.
            Assert.True(samples[^441..].All(s => Math.Abs((int)s) < peak / 100), $"{name} breaks off");
        }
    }
}
