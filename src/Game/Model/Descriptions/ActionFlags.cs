namespace Lockwork.Game.Model;

[Flags]
public enum ActionFlags : uint
{
    None = 0,

    /// <summary>Nothing can be fired while it is on.</summary>
    BlocksFiring = 0x1,

    /// <summary>The hint node rests while it is on.</summary>
    HintRests = 0x2,
    NeedsRounds = 0x4,

    /// <summary>Nodes named as spare ones move by themselves from then on.</summary>
    FreesSpares = 0x8,

    /// <summary>Switching it off looks as switching it on.</summary>
    AlwaysForwards = 0x10,
    NeedsEmpty = 0x20,

    /// <summary>Can be had in several forms, each with a caption of its own; otherwise it is switched on and off.</summary>
    HasVariants = 0x40,

    /// <summary>Several forms may be on at a time.</summary>
    IndependentVariants = 0x80,

    /// <summary>An independent form plays its whole range, not half of it.</summary>
    WholeRange = 0x100,

    /// <summary>Plays, and nothing is switched.</summary>
    OnlyPlays = 0x200,

    /// <summary>Off unless a rule has set mode 1.</summary>
    OnlyInModeOne = 0x400,
    OffWhileHeld = 0x800,
    OnlyWhileHeld = 0x1000,

    /// <summary>Rounds stay visible while it is on.</summary>
    RoundsStay = 0x2000,

    /// <summary>Off while a rule has set a mode.</summary>
    OffInRuleMode = 0x4000,

    /// <summary>Never keeps another one from being switched.</summary>
    Shareable = 0x8000,
}
