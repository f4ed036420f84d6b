namespace Lockwork.Game.Tests.Content;

/// <summary>What a shot has that a noise hasn't.</summary>
public class ShotSoundTests
{
    /// <summary>From the lightest to the heaviest.</summary>
    private static readonly string[] Shots = ["shot_32", "shot_38", "shot_9mm", "shot_556", "shot_762", "shot_308", "shot_12"];

    [Fact]
    public void A_shot_cracks_at_once_and_falls_fast()
    {
        Assert.All(Shots, name => Cracks(Recording.Of(name)));
        Cracks(Recording.Of(SoundNames.Shot));
        Cracks(Recording.OfRange("shot"));
        Cracks(Recording.OfRange("rifle_shot"));

        static void Cracks(Recording shot)
        {
            Assert.InRange(shot.Attack, 0, 0.001f);
            double crack = shot.Loudness(0);
            Assert.InRange(crack - shot.Loudness(0.03f), 8, 20);
            Assert.InRange(crack - shot.Loudness(0.1f), 14, 30);
            Assert.InRange(shot.ShareAbove(4000), 0, 0.3);
        }
    }

    [Fact]
    public void Heavier_calibres_are_louder_and_a_suppressor_is_heard()
    {
        double[] loudness = [.. Shots.Select(name => Recording.Of(name).Loudness(0, 0.2f))];
        Assert.Equal(loudness.Order(), loudness);
        Assert.InRange(loudness[^1] - loudness[0], 5, 12);
        foreach ((string open, string quiet) in new[] { ("shot_9mm", "quiet_9mm"), ("shot_308", "quiet_308") })
            Assert.InRange(Recording.Of(open).Loudness(0, 0.2f) - Recording.Of(quiet).Loudness(0, 0.2f), 13, 18);
    }

    [Fact]
    public void In_the_hall_walls_answer_hits_come_later_and_the_fans_go_round()
    {
        Recording shot = Recording.OfRange("shot"), hall = Recording.OfRange("hall");
        Assert.InRange(shot.Loudness(0) - shot.Loudness(0.4f, 0.05f), 18, 26);
        foreach (string hit in new[] { "knock", "thud" }) Assert.InRange(Recording.OfRange(hit).Attack, 0.08f, 0.1f);
        Assert.InRange(hall.Seam(), 0, 5);
        Assert.Equal(hall.Loudness(0, 0.3f), hall.Loudness(5.7f, 0.3f), 2.0);
    }
}
