namespace Lockwork.Game.Foundation;

/// <summary>What the player does with the model that is open.</summary>
public enum SceneActivity
{
    None = 0,
    FreeView = 1,
    TimedStripAndAssemble = 2,
    /// <summary>The scene performs another activity by itself, and the player watches.</summary>
    Challenge = 3,
    StripAndAssemble = 4,
    Operate = 5,
    Disassemble = 6,
    Assemble = 7,
    /// <summary>Parts move by themselves; the player stops each at its mark.</summary>
    TimingDrill = 8,
    SpeedDrill = 9,
    Paint = 10,
    Compare = 11,
}
