using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Game.Foundation;
using Lockwork.Game.Gui;

namespace Lockwork.Game.Tests.Gui;

public sealed class SmallWidgetTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly Listener listener;

    public SmallWidgetTests() => listener = Listener.On(game);

    public void Dispose() => game.Dispose();

    // Where the pointer is let go on a slider 200 wide with a thumb of 10, and the value there.
    [Theory]
    [InlineData(0, 0)]
    [InlineData(200, 100)]
    [InlineData(500, 100)]
    [InlineData(5 + 48 * 1.9f, 50)]
    [InlineData(5 + 52.9f * 1.9f, 50)]
    [InlineData(5 + 47 * 1.9f, 47)]
    public void A_slider_follows_the_pointer_and_is_caught_by_its_middle(float x, float value)
    {
        UiControl slider = game.Gui.CreateSlider((ElementId)1, 100, 100, 200, 20, 20, Color.White, Color.White, Color.White, 10, 4,
            ControlFlags.SnapToMiddle);
        game.Drag(new(150, 110), new(100 + x, 110), frames: 1);
        Assert.Equal(value, slider.Value, 0.1f);
        string[] heard = listener.Heard();
        Assert.Equal(("SliderPressed 1", "SliderMoved 1", "SliderReleased 1"), (heard[0], heard[1], heard[^1]));
    }

    [Fact]
    public void A_drags_speed_is_the_mean_of_its_last_movements()
    {
        var filter = new PointerVelocityFilter(3);
        Assert.Equal([3, 4.5f, 6, 9], new[] { 3, 6, 9, 12 }.Select(x => filter.AddSample(new Vector2(x, 0)).X));
        game.Wait(0.6f);
        Assert.Equal(1, filter.AddSample(new Vector2(1, 0)).X);
        Assert.Equal(5, filter.SampleTotal);
    }

    // 2.8 seconds at once, with 2 to hold and 0.5 for each fade.
    [Theory]
    [InlineData(false, BlinkPhase.FadeOut, 0.5f)]
    [InlineData(true, BlinkPhase.FadeIn, 0.2f)]
    public void A_blinking_caption_may_make_up_for_lost_time(bool catchUp, BlinkPhase phase, float remaining)
    {
        var timer = new BlinkTimer(2, 0.5f, catchUp);
        Util.SetTimeScale(2.8f * 60);
        game.Step();
        Assert.True(timer.Step());
        Assert.Equal(phase, timer.Phase);
        Assert.Equal(remaining, timer.Remaining, 0.01f);
        timer.SetRunning(false);
        Assert.Equal((1, false), (timer.Alpha, timer.Step()));
    }

    [Fact]
    public void A_counter_tells_its_number_once()
    {
        var counter = new UiCountdown(2);
        Assert.Equal([false, true, false], new[] { counter.Tick(), counter.Tick(), counter.Tick() });
    }
}
