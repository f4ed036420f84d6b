namespace Lockwork.Game.Foundation;

/// <summary>What a rule of a model description does when its frame is reached.</summary>
public enum RuleAction
{
    None = 0,
    Show = 1,
    Sound = 49,
    SoundForward = 50,
    Shot = 52,
    Flash = 56,
    Eject = 60,
    Tag = 84,
}
