namespace Lockwork.Game.Foundation;

/// <summary>Messages that come later, once or again and again. Each is counted down by whoever ticks its group.</summary>
public sealed class MessageQueue
{
    /// <summary>A handler's answer that ends its entry.</summary>
    public const int EndEntry = -1000;

    /// <summary>Groups that are ticked: by the model scene, by the same while a dialog lies over it, by the controller.</summary>
    public const uint SceneGroup = 0x10000, SceneDialogGroup = 0x20000, ControllerGroup = 0x40000;

    private QueuedMessage[] entries = new QueuedMessage[64];
    private int count;
    private uint nextId = 1;
    private uint pausedGroups;
    private uint currentId;
    private bool anyFinished;

    // Rises when the queue is emptied, which ends the pass that is under way.
    private int clears;

    public static MessageQueue Instance { get; private set; } = new();

    /// <summary>Adds an entry and gives its id, which is never 0.</summary>
    /// <param name="delay">Seconds between two deliveries, and before the first.</param>
    /// <param name="secondInt">Kept with the entry, not delivered.</param>
    /// <param name="repeatCount">How often it is delivered; for ever when 0 or less.</param>
    /// <param name="extraDelay">Only before the first delivery.</param>
    public uint Post(
        CommandModule target, float delay, MessageSubId subId, int intValue = 0, int secondInt = 0, uint group = 0,
        MessageSender? sender = null, int repeatCount = 1, float extraDelay = 0, MessageId messageId = MessageId.QueuedTimer)
    {
        if (count == entries.Length) Array.Resize(ref entries, count * 2);
        var entry = new QueuedMessage
        {
            Id = nextId++, Target = target, SubId = subId, MessageId = messageId, Group = group, Sender = sender,
            IntValue = intValue, SecondInt = secondInt, RepeatsLeft = repeatCount, Interval = delay, Countdown = delay + extraDelay,
        };
        entries[count++] = entry;
        return entry.Id;
    }

    /// <summary>Counts the entries of a group down (0: of every group) and delivers what is due, each entry once at most.</summary>
    public void Tick(float seconds, uint group)
    {
        int present = count, clearsBefore = clears;
        uint outerId = currentId;
        try
        {
            for (int i = 0; i < present; i++)
            {
                QueuedMessage entry = entries[i];
                if (group != 0 && entry.Group != group || entry.State != 0 || (entry.Group & pausedGroups) != 0) continue;
                entry.Countdown -= seconds;
                if (entry.Countdown > 0) continue;

                entry.Countdown = entry.Interval;
                // Finished before the last delivery, so that its handler may post the same again.
                if (entry.RepeatsLeft > 0 && --entry.RepeatsLeft == 0) Finish(entry);
                currentId = entry.Id;
                if (Deliver(entry) == EndEntry) Finish(entry);
                if (clears != clearsBefore) return;
            }
        }
        finally
        {
            currentId = outerId;
            // A handler may tick in turn: then the entries keep their places for the pass that is under way.
            if (anyFinished && outerId == 0) RemoveFinished();
        }
    }

    /// <summary>Gives the handler's answer.</summary>
    private int Deliver(QueuedMessage entry) =>
        entry.Target.HandleMessage(MessageId.QueuedTimer, entry.SubId, entry.Sender, entry.IntValue, entry);

    /// <summary>At once and besides its countdown.</summary>
    public void DeliverNow(uint id)
    {
        if (Find(id) is { } entry) Deliver(entry);
    }

    /// <summary>Finished entries are found until the end of the next tick.</summary>
    public QueuedMessage? Find(uint id)
    {
        foreach (QueuedMessage entry in Present)
            if (entry.Id == id) return entry;
        return null;
    }

    /// <summary>The first entry that is still to be delivered, paused or not; 0 when there is none.</summary>
    /// <param name="group">0 for any.</param>
    public uint FindPending(MessageSubId subId, uint group)
    {
        foreach (QueuedMessage entry in Present)
            if (!entry.Finished && entry.SubId == subId && (group == 0 || entry.Group == group)) return entry.Id;
        return 0;
    }

    public void Pause(uint id)
    {
        if (Find(id) is { } entry) entry.State |= QueuedMessage.PausedBit;
    }

    public void Resume(uint id)
    {
        if (Find(id) is { } entry) entry.State &= ~QueuedMessage.PausedBit;
    }

    /// <summary>Stops or goes on with all entries that have a bit in common with the mask, those to come included.</summary>
    public void PauseGroups(uint mask, bool on) => Util.SetBits(ref pausedGroups, mask, on);

    public void Cancel(uint id)
    {
        if (Find(id) is { } entry) Finish(entry);
    }

    /// <summary>Cancels the entry whose handler calls this.</summary>
    public void CancelCurrent()
    {
        Util.Assert(currentId != 0);
        Cancel(currentId);
    }

    /// <summary>Cancels what has a bit in common with the mask.</summary>
    public void CancelGroups(uint mask)
    {
        foreach (QueuedMessage entry in Present)
            if ((entry.Group & mask) != 0) Finish(entry);
    }

    public void CancelBySubId(MessageSubId subId)
    {
        foreach (QueuedMessage entry in Present)
            if (entry.SubId == subId) Finish(entry);
    }

    public void CancelBySubIdAndSender(MessageSubId subId, MessageSender? sender)
    {
        foreach (QueuedMessage entry in Present)
            if (entry.SubId == subId && ReferenceEquals(entry.Sender, sender)) Finish(entry);
    }

    /// <summary>Empties the queue. Called by a handler, it also ends the tick: what is posted from then on waits for the next.</summary>
    public void Clear()
    {
        Array.Clear(entries, 0, count);
        count = 0;
        clears++;
    }

    internal static void Reset() => Instance = new();

    private ReadOnlySpan<QueuedMessage> Present => entries.AsSpan(0, count);

    private void Finish(QueuedMessage entry)
    {
        entry.State |= QueuedMessage.FinishedBit;
        anyFinished = true;
    }

    private void RemoveFinished()
    {
        int kept = 0;
        foreach (QueuedMessage entry in Present)
            if (!entry.Finished) entries[kept++] = entry;
        Array.Clear(entries, kept, count - kept);
        count = kept;
        anyFinished = false;
    }
}
