namespace Lockwork.Game.Foundation;

/// <summary>
/// A cursor that runs over frames, once, several times or for ever, and tells a module when it passes
/// a certain frame and when it is done. Its owner steps it and shows what belongs to the current frame.
/// </summary>
public sealed class MessageTimer : MessageArg
{
    public MessageTimer(CommandModule? target) => Target = target;

    private CommandModule? Target { get; set; }

    /// <summary>Runs of one owner are told apart by it.</summary>
    public string Name { get; set; } = "";

    /// <summary>Frames a second; negative runs backwards.</summary>
    public float Speed { get; private set; }

    public int First { get; private set; }
    public int Last { get; private set; }

    /// <summary>Passes still to run; 0 or less never ends.</summary>
    private int Loops { get; set; }

    /// <summary>Frames in the order in which they are shown; the cursor then runs over their places.</summary>
    private int[]? Table { get; set; }

    /// <summary>Passing it sends a message and stops the timer for good; -1 for none.</summary>
    private int TriggerFrame { get; set; }

    public bool TriggerFired { get; set; }
    public bool Stopped { get; private set; } = true;

    /// <summary>The timer waits while this is above 0.</summary>
    public int Hold { get; set; }

    public float Position { get; set; }
    public float PreviousPosition { get; private set; }

    // What the timer says when it fires. Without a sub-id it says nothing.
    public MessageSubId SubId { get; private set; } = MessageSubId.None;
    public MessageSender? Sender { get; private set; }
    private MessageId FireMessage { get; set; } = MessageId.TimerFired;

    // The owner's own.
    public SceneObject[]? Objects { get; set; }
    public MessageTimer? Next { get; set; }
    public uint Flags { get; set; }

    /// <summary>Seconds of the first step that had passed when the timer was started.</summary>
    public float Late { get; set; }

    /// <summary>The frame to show now.</summary>
    public float CurrentFrame => Table is { Length: > 0 } table
        ? table[Math.Clamp((int)Position, 0, table.Length - 1)]
        : Position;

    /// <summary>How much of the pass is done, 0 to 100, in the sense in which it runs. A pass of one frame is done.</summary>
    public float Percent
    {
        get
        {
            if (First == Last) return 100;
            float percent = (Position - First) * 100 / (Last - First);
            return Speed < 0 ? 100 - percent : percent;
        }
        set => Position = (Speed < 0 ? 100 - value : value) * (Last - First) * 0.01f + First;
    }

    /// <summary>Seconds of one pass.</summary>
    public float PassDuration => (Last - First) / Speed;

    /// <summary>Seconds from the first frame to here.</summary>
    public float Elapsed => (Position - First) / Speed;

    /// <summary>Everything but the target and the trigger frame as in a new timer.</summary>
    public void Reset()
    {
        Name = "";
        Speed = Position = PreviousPosition = Late = 0;
        First = Last = Loops = Hold = 0;
        Table = null;
        Objects = null;
        Flags = 0;
        TriggerFired = false;
        Stopped = true;
        SetMessage(MessageSubId.None, null, MessageId.TimerFired);
    }

    /// <summary>Starts at the end from which the speed leads away. A trigger that has fired stays so until <see cref="Reset"/>.</summary>
    public void Play(int first, int last, int triggerFrame, int loops, float speed)
    {
        TriggerFrame = triggerFrame;
        Start(null, first, last, loops, speed);
    }

    public void PlayTable(int[] table, int loops, float speed) => Start([.. table], 0, table.Length - 1, loops, speed);

    private void Start(int[]? table, int first, int last, int loops, float speed)
    {
        (Table, First, Last, Loops, Speed) = (table, first, last, loops, speed);
        Stopped = speed == 0;
        Position = PreviousPosition = speed >= 0 ? first : last;
    }

    public void SetMessage(MessageSubId subId, MessageSender? sender, MessageId message) =>
        (SubId, Sender, FireMessage) = (subId, sender, message);

    /// <summary>Moves the cursor on.</summary>
    /// <param name="fireAtEnd">Fires when the last pass ends; otherwise the owner sees to it.</param>
    public void Advance(float seconds, bool fireAtEnd)
    {
        PreviousPosition = Position;
        if (Stopped || Hold > 0 || TriggerFired) return;
        bool forward = Speed > 0;
        Position += Speed * seconds;
        if (forward ? Position > Last : Position < First) EndPass(forward, fireAtEnd);

        // After a wrap the cursor stands at the start again, so a frame passed in that same step isn't seen.
        bool passed = forward
            ? PreviousPosition < TriggerFrame && TriggerFrame <= Position
            : PreviousPosition > TriggerFrame && TriggerFrame >= Position;
        if (!passed) return;
        TriggerFired = true;
        Target?.HandleMessage(MessageId.TriggerFrameCrossed, MessageSubId.None, Sender, 0, new TimerArg(this));
    }

    private void EndPass(bool forward, bool fireAtEnd)
    {
        Position = forward ? First : Last;
        if (Loops < 0 || --Loops != 0) return;
        Position = forward ? Last : First;
        Stopped = true;
        if (fireAtEnd) Fire();
    }

    /// <summary>Says what <see cref="SetMessage"/> set.</summary>
    public void Fire()
    {
        if (SubId != MessageSubId.None) Target?.HandleMessage(FireMessage, SubId, Sender, 0, new TimerArg(this));
    }

    /// <summary>Anywhere in the pass.</summary>
    public void RandomPosition()
    {
        Position = First + (First == Last ? 0 : Util.RandomBelow(Last - First));
        PreviousPosition = Position - 1;
    }

    /// <summary>A copy to be fired later, as the timer stands now. It has no trigger frame and no next timer.</summary>
    public MessageTimer Clone()
    {
        var copy = (MessageTimer)MemberwiseClone();
        copy.TriggerFrame = 0;
        copy.Next = null;
        return copy;
    }
}
