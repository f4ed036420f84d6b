using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Gui;

public sealed class SmallWidgetTests : PlayedTests
{
    [Fact]
    public void A_slider_follows_the_pointer_and_is_caught_by_its_middle()
    {
        const int left = 100, width = 200, thumb = 10;
        UiControl slider = game.Gui.CreateSlider((ElementId)1, (left, 100, width, 20), thumb, 4, 20, Color.White, Color.White, Color.White,
            ControlFlags.SnapToMiddle);
        Assert.Equal(0, DragTo(left));
        Assert.Equal(100, DragTo(left + width));
        Assert.Equal(100, DragTo(left + 2 * width));
        Assert.Equal(47, DragTo(ThumbAt(47)), 0.1f);
        Assert.Equal(50, DragTo(ThumbAt(48)));
        Assert.Equal(50, DragTo(ThumbAt(52.9f)));
        slider.ThumbWidth = width;
        Assert.True(float.IsFinite(DragTo(left)));

        float ThumbAt(float value) => left + thumb / 2 + value * (width - thumb) / 100;

        float DragTo(float x)
        {
            game.Drag(new(150, 110), new(x, 110), frames: 1);
            string[] heard = listener.Heard();
            Assert.Equal(("SliderPressed 1", "SliderMoved 1", "SliderReleased 1"), (heard[0], heard[1], heard[^1]));
            return slider.Value;
        }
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

    [Fact]
    public void A_blinking_caption_may_make_up_for_lost_time()
    {
        BlinkTimer late = new(2, 0.5f, catchUp: false), punctual = new(2, 0.5f, catchUp: true);
        // 2.8 seconds in one frame.
        Util.SetTimeScale(2.8f * 60);
        game.Step();
        Assert.True(late.Step() && punctual.Step());
        Assert.Equal((BlinkPhase.FadeOut, BlinkPhase.FadeIn), (late.Phase, punctual.Phase));
        Assert.Equal(0.5f, late.Remaining, 0.01f);
        Assert.Equal(0.2f, punctual.Remaining, 0.01f);
        late.SetRunning(false);
        Assert.Equal((1, false), (late.Alpha, late.Step()));
    }

    [Fact]
    public void A_counter_tells_its_number_once()
    {
        var counter = new UiCountdown(2);
        Assert.Equal([false, true, false], new[] { counter.Tick(), counter.Tick(), counter.Tick() });
    }
}
