/*
 * Checks the life of a host: starting and ending several in a row, its clock and fixed steps,
 * quitting, opening addresses and logging across threads. Tests drive it frame by frame with Step,
 * or let Run loop until Host.Quit is called. Counter is the component that counts the calls it
 * gets and can ask to quit.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Platform;

public class HostTests
{
    [Fact]
    public void Hosts_can_follow_each_other_and_draw_into_pictures_larger_than_the_first_window()
    {
        // Sizes 100, 500 and 900, each larger than the one before, so nothing sized for the first
        // window may be kept.
        for (int size = 100; size <= 900; size += 400)
        {
            using var host = new Host(TestHost.Options with { Width = size + 1, Height = size });
            new SceneObject("eye").Add<Camera>().Background = new Color(1, 0, 0);
            host.Step(TestHost.Frame);
            // The width asked for was odd: 101 comes out as 100.
            Assert.Equal((size, size), (Host.Display.Width, Host.Display.Height));
            Assert.Equal(1, Host.Clock.Frame);
            // The host before this one left it false, so a new host has to start with its own
            // value.
            Assert.True(Host.RunInBackground);
            Host.RunInBackground = false;

            Assert.True(Host.Display.SetResolution(size + 200, size + 100, fullScreen: false));
            host.Step(TestHost.Frame);
            // The farthest corner of the enlarged picture. Opaque red there shows that the
            // background reaches all of it.
            Assert.Equal(0xFF0000FF, Host.Graphics.Capture(new Rect(size + 199, size + 99, 1, 1)).GetPixel(0, 0));
        }
        Assert.False(Host.Exists);
    }

    [Fact]
    public void A_step_moves_the_clock_and_runs_one_frame_with_its_fixed_steps()
    {
        using Host host = TestHost.WithoutWindow();
        var counter = new SceneObject("counter").Add<Counter>();
        for (int i = 0; i < 60; i++) host.Step(TestHost.Frame);
        // 60 frames make one second, which holds 50 fixed steps of 0.02 s.
        Assert.Equal((60, 50), (counter.Frames, counter.FixedSteps));
        Assert.Equal(1, Host.Clock.RealTime, 3);
        Assert.Equal(new DateTime(2026, 1, 1, 0, 0, 1), Host.Clock.UtcNow, TimeSpan.FromMilliseconds(1));

        // After a long stop the game doesn't rush.
        host.Step(60);
        // A full minute would be 3,000 fixed steps. At most 20 are made up for, and at least one.
        Assert.InRange(counter.FixedSteps, 51, 70);

        // At scale 0 game time stands still, so a second of real time brings no fixed steps.
        Host.Clock.Scale = 0;
        int before = counter.FixedSteps;
        host.Step(1);
        Assert.Equal(before, counter.FixedSteps);
    }

    [Fact]
    public void Quitting_ends_the_loop_after_the_frame_and_tells_the_components()
    {
        // Without the test's clock the loop keeps real time, which the check on its duration
        // needs. There is no using, as the test looks at the counter between Run and Dispose.
        var host = new Host(TestHost.Options with { Clock = null });
        var counter = new SceneObject("counter").Add<Counter>();
        counter.QuitsAfter = 10;
        long start = Environment.TickCount64;
        host.Run();
        // 60 frames a second: ten of them take a while.
        Assert.True(Environment.TickCount64 - start >= 100);
        // Quit lets the tenth frame finish and no eleventh begins. Components hear of it at
        // Dispose, not when Run returns.
        Assert.Equal((10, false), (counter.Frames, counter.WasToldToQuit));
        host.Dispose();
        Assert.True(counter.WasToldToQuit);
    }

    [Theory]
    [InlineData("https://example.org/a?b=c d", "https://example.org/a?b=c%20d")]
    [InlineData("http://example.org", "http://example.org/")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("example.org; rm -rf", null)]
    [InlineData("", null)]
    public void Only_web_addresses_are_opened(string address, string? expected)
    {
        string? opened = null;
        // Stands in for the system's browser: it notes the address and reports success.
        using var host = new Host(TestHost.Options with { Window = false, Open = a => (opened = a) != null });
        Assert.Equal(expected != null, Host.OpenAddress(address));
        // A refused address must not reach Open at all, so opened stays null. An accepted one
        // arrives in its escaped form.
        Assert.Equal(expected, opened);
    }

    [Fact]
    public void Lines_from_other_threads_reach_the_listeners_at_the_next_frame()
    {
        using Host host = TestHost.WithoutWindow();
        var heard = new List<string>();
        // Keeps the first line of a message and drops whatever follows it.
        Host.Log.Written += (level, text, _) => heard.Add($"{level} {text.Split('\n')[0].Trim()}");
        Host.Log.Info("here");
        var other = new Thread(() => Host.Log.Error("elsewhere"));
        other.Start();
        // The thread has ended, so its line is written by now. That it isn't heard yet shows that
        // it waits for the frame, which keeps listeners on the host's thread.
        other.Join();
        Assert.Equal(["Info here"], heard);
        host.Step(TestHost.Frame);
        Assert.Equal(["Info here", "Error elsewhere"], heard);
        // The stack starts with the caller, not with the log's own methods.
        Assert.StartsWith("at " + typeof(HostTests).FullName, Log.Stack.Trim());
    }

    private sealed class Counter : Component
    {
        public int Frames { get; private set; }
        public int FixedSteps { get; private set; }
        public int QuitsAfter { get; set; }
        public bool WasToldToQuit { get; private set; }

        protected internal override void OnFrame()
        {
            // Counted before comparing, so 10 quits in the tenth frame. The default of 0 never
            // matches, as the count is at least 1 here.
            if (++Frames == QuitsAfter) Host.Quit();
        }

        protected internal override void OnFixedStep() => FixedSteps++;
        protected internal override void OnQuit() => WasToldToQuit = true;
    }
}
