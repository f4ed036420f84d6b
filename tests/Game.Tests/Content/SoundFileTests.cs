namespace Lockwork.Game.Tests.Content;

public class SoundFileTests
{
    private static readonly string[] Mechanical =
        [SoundNames.Click, SoundNames.Shot, SoundNames.Catch, SoundNames.Slide, SoundNames.MagazineIn, SoundNames.MagazineOut, SoundNames.DryClick];

    private static readonly string[] Names =
    [
        .. Mechanical, .. Mechanical.Select(name => name + SoundNames.SlowSuffix),
        SoundNames.Success, SoundNames.Failure, SoundNames.Hit, SoundNames.Miss, SoundNames.Reward,
        .. SoundNames.Presses, .. SoundNames.Taps, .. SoundNames.Parts, .. SoundNames.Places, .. SoundNames.Notices,
    ];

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
