namespace Lockwork.Game.Scene;

/// <summary>What there is to try with an open firearm. The checklist ticks each once.</summary>
public enum SceneTask
{
    Fire = 0,
    FireAutomatic = 1,
    FireBurst = 2,
    TakeRoundOut = 3,
    CycleByHand = 4,
    Reload = 5,
    SpinCylinder = 6,
    CockHammer = 7,
    FireLastRound = 8,
    Hold = 9,
    Release = 10,
    StepXray = 11,
    Cutaway = 12,
    FireSlowly = 13,
}
