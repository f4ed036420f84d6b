namespace Lockwork.Game.Tests.Foundation;

public sealed class MessageTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Listener listener = new();
    private readonly MessageQueue queue = new();

    public void Dispose() => game.Dispose();

    /// <summary>Notes what it hears, and can do something about it.</summary>
    private sealed class Listener : CommandModule
    {
        public List<(MessageId Id, int SubId, int Value)> Heard { get; } = [];
        public Func<int, int>? Answer { get; set; }

        public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
        {
            Heard.Add((id, (int)subId, arg?.Value ?? 0));
            return Answer?.Invoke((int)subId) ?? 0;
        }
    }

    private uint Post(int subId, float delay = 1, int repeat = 1, float extra = 0, uint group = MessageQueue.SceneGroup) =>
        queue.Post(listener, delay, (MessageSubId)subId, repeatCount: repeat, extraDelay: extra, group: group);

    private int[] Left => [.. listener.Heard.Select(h => h.Value)];
    private int[] Order => [.. listener.Heard.Select(h => h.SubId)];

    [Fact]
    public void The_extra_delay_counts_once()
    {
        Post(1, delay: 1, repeat: 2, extra: 0.5f);
        for (int i = 0; i < 5; i++) queue.Tick(0.5f, 0);
        Assert.Equal([1, 0], Left);
    }

    [Fact]
    public void A_long_step_delivers_once_and_the_value_says_how_often_still()
    {
        uint id = Post(1, delay: 2, repeat: 3);
        queue.Tick(5, 0);
        Assert.Equal([2], Left);
        for (int i = 0; i < 6; i++) queue.Tick(1, 0);
        Assert.Equal([2, 1, 0], Left);
        Assert.Null(queue.Find(id));
    }

    [Fact]
    public void An_endless_entry_runs_until_its_handler_ends_it()
    {
        Post(1, repeat: 0);
        listener.Answer = _ => listener.Heard.Count == 3 ? MessageQueue.EndEntry : 0;
        for (int i = 0; i < 9; i++) queue.Tick(1, 0);
        Assert.Equal([0, 0, 0], Left);
    }

    [Fact]
    public void Groups_are_ticked_and_paused_apart()
    {
        Post(1, group: MessageQueue.SceneGroup);
        uint other = Post(2, delay: 2, group: MessageQueue.ControllerGroup);
        queue.Tick(1, MessageQueue.SceneGroup);
        Assert.Equal([1], Order);

        queue.Tick(1, MessageQueue.ControllerGroup);
        queue.PauseGroups(MessageQueue.ControllerGroup, true);
        queue.Tick(9, MessageQueue.ControllerGroup);
        Assert.Equal([1], Order);
        queue.PauseGroups(MessageQueue.ControllerGroup, false);
        queue.Tick(0.5f, MessageQueue.ControllerGroup);
        Assert.Equal([1], Order);

        // Paused entries are still to come, cancelled ones are not, and any tick clears them away.
        queue.Pause(other);
        Assert.Equal(other, queue.FindPending((MessageSubId)2, 0));
        queue.Cancel(other);
        Assert.Equal(0u, queue.FindPending((MessageSubId)2, 0));
        queue.Tick(0, MessageQueue.SceneGroup);
        Assert.Null(queue.Find(other));
    }

    [Fact]
    public void A_handler_may_post_again_and_cancel_others()
    {
        Post(1);
        uint second = Post(2);
        listener.Answer = subId =>
        {
            if (subId == 1)
            {
                Assert.Equal(0u, queue.FindPending((MessageSubId)1, 0));
                Post(1, delay: 0);
                queue.Cancel(second);
            }
            return 0;
        };
        queue.Tick(1, 0);
        Assert.Equal([1], Order);
        queue.Tick(0, 0);
        Assert.Equal([1, 1], Order);
    }

    [Fact]
    public void Emptying_the_queue_from_a_handler_ends_the_tick()
    {
        for (int i = 0; i < 5; i++) Post(i, delay: 0);
        listener.Answer = subId =>
        {
            if (subId != 1) return 0;
            queue.Clear();
            for (int i = 10; i < 15; i++) Post(i, delay: 0);
            return 0;
        };
        queue.Tick(1, 0);
        Assert.Equal([0, 1], Order);
        queue.Tick(1, 0);
        Assert.Equal([0, 1, 10, 11, 12, 13, 14], Order);
    }

    [Fact]
    public void A_handler_may_tick_the_queue_itself()
    {
        for (int i = 0; i < 3; i++) Post(i);
        listener.Answer = subId =>
        {
            if (subId == 0) queue.Tick(1, 0);
            return 0;
        };
        queue.Tick(1, 0);
        Assert.Equal([0, 1, 2], Order);
        Assert.Equal(0u, queue.FindPending((MessageSubId)2, 0));
    }

    [Fact]
    public void A_handler_that_throws_leaves_a_sound_queue()
    {
        uint id = Post(1);
        listener.Answer = _ => throw new InvalidOperationException();
        Assert.Throws<InvalidOperationException>(() => queue.Tick(1, 0));
        Assert.Null(queue.Find(id));
        queue.CancelCurrent();
        Assert.Contains(game.Lines, line => line.Text.StartsWith("Failed: "));
    }

    [Fact]
    public void A_full_queue_makes_no_garbage()
    {
        var quiet = new Quiet();
        for (int i = 0; i < 1000; i++) queue.Post(quiet, 1, MessageSubId.None, repeatCount: 0);
        queue.Tick(1, 0);
        long before = GC.GetAllocatedBytesForCurrentThread();
        queue.Tick(1, 0);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(2000, quiet.Count);
    }

    private sealed class Quiet : CommandModule
    {
        public int Count { get; private set; }
        public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg) => Count++ * 0;
    }

    [Fact]
    public void A_timer_stops_at_the_end_of_its_last_pass_and_fires_once()
    {
        var timer = new MessageTimer(listener);
        timer.SetMessage((MessageSubId)7, null, MessageId.TimerFired);
        timer.Play(0, 10, triggerFrame: -1, loops: 2, speed: 5);
        float[] positions = [.. Enumerable.Range(0, 7).Select(_ =>
        {
            timer.Advance(1, fireAtEnd: true);
            return timer.Position;
        })];
        Assert.Equal([5, 10, 0, 5, 10, 10, 10], positions);
        Assert.True(timer.Stopped);
        Assert.Equal([(MessageId.TimerFired, 7, 0)], listener.Heard);
    }

    [Theory]
    [InlineData(4, 5, 5)]
    [InlineData(4, -5, 0)]
    [InlineData(0, -5, 0)]
    public void Passing_the_trigger_frame_tells_and_freezes(int trigger, float speed, float end)
    {
        var timer = new MessageTimer(listener);
        timer.Play(0, 10, trigger, loops: 0, speed);
        for (int i = 0; i < 20; i++) timer.Advance(1, fireAtEnd: true);
        Assert.Equal(end, timer.Position);
        Assert.Equal([(MessageId.TriggerFrameCrossed, -1, 0)], listener.Heard);
    }

    [Fact]
    public void A_timer_without_end_wraps_backwards_too()
    {
        var timer = new MessageTimer(null);
        timer.Play(0, 10, -1, loops: -1, speed: -4);
        Assert.Equal(10, timer.Position);
        for (int i = 0; i < 3; i++) timer.Advance(1, false);
        Assert.Equal(10, timer.Position);
        timer.Percent = 25;
        Assert.Equal((7.5f, 25), (timer.Position, timer.Percent));
    }

    [Fact]
    public void A_table_gives_the_frames_to_show()
    {
        var timer = new MessageTimer(null);
        timer.PlayTable([30, 10, 20], loops: 1, speed: 1);
        Assert.Equal(30, timer.CurrentFrame);
        timer.Advance(1.5f, false);
        Assert.Equal(10, timer.CurrentFrame);
        timer.Advance(5, false);
        Assert.Equal(20, timer.CurrentFrame);
    }
}
