namespace Lockwork.Game.Foundation;

/// <summary>Words that the rules and scripts of a model's description are written with, besides those for what a rule does.</summary>
public static class RuleWords
{
    /// <summary>Stands where a rule wants a node or an action, and means none.</summary>
    public const string Nothing = "-";

    /// <summary>Between the pieces of a target.</summary>
    public const char Separator = '|';

    // Which cycle runs. A key that holds the last word takes the cycle in its other form.
    public const string FullCycle = "full", PartialCycle = "partial", ShotCycle = "cycle", OtherCycle = "alt";

    /// <summary>What a keyword rule does. The last two throw something out, and may be followed by <see cref="SecondSide"/> and <see cref="Steady"/>.</summary>
    public const string Pose = "pose", Fill = "fill", ThrowCase = "case", ThrowRound = "round";

    /// <summary>To the second side; at the fixed speed.</summary>
    public const string SecondSide = "2", Steady = "steady";

    /// <summary>What expressions can ask the scene for. Names of a rule's own variables begin with a dollar.</summary>
    public const string Rounds = "rounds", Burst = "burst", Mode = "mode", IsSemi = "semi", IsAuto = "auto", IsBurst = "burst_mode";

    // Scripts: a line names a node, one of Words.NodeFlags or the first of these, and 0 or 1; or it begins with the second.
    public const string Outline = "OUTLINE", ShowNode = "show", Comment = "//";
}
