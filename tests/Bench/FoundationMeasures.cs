/*
 * Sets the cost of the configuration reader, the text packer and the message queue against small
 * hand-written peers. Each measure prepares its texts, queue or timers first and hands two actions
 * to the local InTurns, so that preparing isn't timed. MessageGarbage has no peer: it counts the
 * bytes that one tick allocates.
 */
using System.Text;
using ICSharpCode.SharpZipLib.BZip2;

namespace Lockwork.Bench;

/// <summary>Services that run often or on large texts, each against the plainest program that does the same.</summary>
internal static class FoundationMeasures
{
    private const int Lines = 5000, Characters = 1 << 20, Messages = 10_000, Rounds = 30;
    /// <summary>
    /// A frame is longer than the interval, so everything is due in each tick: 0.01 - 0.02 is below
    /// zero.
    /// </summary>
    private const float Interval = 0.01f, FrameTime = 0.02f;

    /// <summary>A model's description, when the model is opened once more.</summary>
    public static Measure ReadTextAgain()
    {
        string text = string.Join('\n', Enumerable.Range(0, Lines).Select(i => $"key_{i} = value {i * 7919 % 1000}"));
        // Read once before the clock runs, so that the timed readings all meet a text that was
        // seen before.
        _ = new KeyValueConfig(text);
        return InTurns($"{Lines:N0} lines read a second time", 10, () => _ = new KeyValueConfig(text), Peer, 1);

        void Peer()
        {
            Dictionary<string, string> pairs = [];
            foreach (string line in text.Split('\n'))
            {
                int equals = line.IndexOf('=');
                // Nothing is trimmed: "key_3 = value 757" gives the key "key_3 " and the value "
                // value 757".
                pairs[line[..equals]] = line[(equals + 1)..];
            }
        }
    }

    public static Measure PackText()
    {
        var random = new Random(1);
        var text = new StringBuilder();
        while (text.Length < Characters) text.Append("row ").Append(random.Next(1000)).Append('\n');
        // The last row may run past the end, so the text is cut to exactly 1,048,576 characters.
        string whole = text.ToString(0, Characters);
        byte[] bytes = Encoding.ASCII.GetBytes(whole);
        return InTurns("1 MB of text packed and unpacked", 1, Ours, Peer, 1.1);

        void Ours() => PackedText.Decompress(PackedText.Compress(whole)!);

        void Peer()
        {
            var packed = new MemoryStream();
            // Closing the packing stream writes its last block, and IsStreamOwner = false keeps
            // the memory below it open for reading back.
            using (var stream = new BZip2OutputStream(packed, 1) { IsStreamOwner = false }) stream.Write(bytes);
            packed.Position = 0;
            using var back = new BZip2InputStream(packed);
            back.ReadExactly(new byte[bytes.Length]);
        }
    }

    public static Measure DeliverMessages()
    {
        MessageQueue queue = FullQueue();
        int calls = 0;
        Timer[] timers = [.. Enumerable.Range(0, Messages).Select(_ => new Timer { Left = Interval, Call = () => calls++ })];
        return InTurns($"{Messages:N0} messages due in one tick", 10, () => queue.Tick(FrameTime, 0), Peer, 2.5);

        void Peer()
        {
            foreach (Timer timer in timers)
            {
                timer.Left -= FrameTime;
                if (timer.Left > 0) continue;
                timer.Left = Interval;
                timer.Call();
            }
        }
    }

    public static Measure MessageGarbage()
    {
        MessageQueue queue = FullQueue();
        // The first tick takes what is allocated only once, so that the second shows the lasting
        // cost.
        queue.Tick(FrameTime, 0);
        long before = GC.GetAllocatedBytesForCurrentThread();
        queue.Tick(FrameTime, 0);
        return new("allocated in that tick", GC.GetAllocatedBytesForCurrentThread() - before, null, 0, "bytes");
    }

    /// <summary>
    /// A round is one batch of calls, and its time is divided by their number, so results are per
    /// call.
    /// </summary>
    private static Measure InTurns(string name, int calls, Action ours, Action peer, double wanted) =>
        Measure.InTurns(name, Rounds, () => Measure.Time(1, calls, ours), () => Measure.Time(1, calls, peer), wanted);

    private static MessageQueue FullQueue()
    {
        var queue = new MessageQueue();
        var counter = new Counter();
        // DeliverMessages ticks one queue 300 times without filling it again, so the messages must
        // outlive their delivery.
        for (int i = 0; i < Messages; i++) queue.Post(counter, Interval, MessageSubId.Default, repeatCount: 0);
        return queue;
    }

    private sealed class Timer
    {
        public required float Left { get; set; }
        public required Action Call { get; init; }
    }

    private sealed class Counter : CommandModule
    {
        private int calls;

        public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
        {
            calls++;
            return 0;
        }
    }
}
