namespace Lockwork.Game.Foundation;

/// <summary>What the whole game agrees on: names, colours, sizes, thresholds, and numbers that the server tunes.</summary>
public static partial class GameDefs
{
    // Pointer travel in millimetres.
    /// <summary>A drag with one finger turns the camera from here on.</summary>
    public const float OrbitTravelMin = 1;
    /// <summary>The catalogue map moves from here on.</summary>
    public const float MapPanTravel = 1;
    /// <summary>The catalogue map zooms when the distance of two fingers has changed by more.</summary>
    public const float MapPinchStep = 10;
    /// <summary>Below it a release is a tap.</summary>
    public const float TapThreshold = 2.5f;
    /// <summary>The same for lists whose rows do something at a tap.</summary>
    public const float ListTapThreshold = 1.5f;
    /// <summary>How far a second tap may lie from the first.</summary>
    public const float DoubleTapDistance = 2.22f;

    // Seconds.
    public const double DoubleTapSeconds = 0.33;
    public const float KeyRepeatDelay = 0.2f;
    public const float KeyRepeatInterval = 0.05f;

    /// <summary>Bits of a part rule that say at which places of the variant selector it is skipped.</summary>
    public const uint RuleFlagMask = 1 | 4 | 8;
    /// <summary>Bit of a part rule that runs only while shots are shown slowly.</summary>
    public const uint RuleFlagTest = 32;

    // Who started a run of the model scene; compared by identity.
    /// <summary>Its runs go on when the next shot falls.</summary>
    public static readonly MessageSender FiringSender = new();
    public static readonly MessageSender CycleSender = new();

    /// <summary>Seconds a part's movement must last to count in the timing drill.</summary>
    public static float MinimumTimedPart => PartAnimationSpeed * TimedPartFactor;

    // Tuned by the server: the login answer replaces what it holds.
    /// <summary>Parts move at this times 25 times their own rate.</summary>
    public static float PartAnimationSpeed { get; private set; }
    public static float TimedPartFactor { get; private set; }
    public static int AchievementReward { get; private set; }
    public static int ShareReward { get; private set; }
    /// <summary>Every so many levels bring something extra; never 0.</summary>
    public static int LevelBonusStep { get; private set; }
    /// <summary>So many taps during moves, and a run is no longer calm.</summary>
    public static int TapWarningLimit { get; private set; }
    /// <summary>Percent.</summary>
    public static int TapRatioLimit { get; private set; }
    public static int SuggestionPrice { get; private set; }
    /// <summary>Players are asked to rate the game.</summary>
    public static bool RatingRequest { get; private set; }
    public static int PairReward { get; private set; }
    public static int WeekReward { get; private set; }

    /// <summary>Sets everything that can change back to what a fresh start has.</summary>
    public static void Reset()
    {
        Tune(new KeyValueArg());
        features = CreateFeatures();
        foreach (Dictionary<string, string> group in nameGroups) group.Clear();
    }

    /// <summary>Takes the numbers that a login answer holds; those that it lacks get their defaults.</summary>
    public static void Tune(KeyValueArg answer)
    {
        PartAnimationSpeed = answer.GetFloat(TuningKeys.PartAnimationSpeed, Tuning.PartAnimationSpeed);
        TimedPartFactor = answer.GetFloat(TuningKeys.TimedPartFactor, Tuning.TimedPartFactor);
        AchievementReward = answer.GetInt(TuningKeys.AchievementReward, Tuning.AchievementReward);
        ShareReward = answer.GetInt(TuningKeys.ShareReward, Tuning.ShareReward);
        LevelBonusStep = Math.Max(1, answer.GetInt(TuningKeys.LevelBonusStep, Tuning.LevelBonusStep));
        TapWarningLimit = answer.GetInt(TuningKeys.TapWarningLimit, Tuning.TapWarningLimit);
        TapRatioLimit = answer.GetInt(TuningKeys.TapRatioLimit, Tuning.TapRatioLimit);
        SuggestionPrice = answer.GetInt(TuningKeys.SuggestionPrice, Tuning.SuggestionPrice);
        RatingRequest = answer.GetInt(TuningKeys.RatingRequest, 0) != 0;
        PairReward = answer.GetInt(TuningKeys.PairReward, 0);
        WeekReward = answer.GetInt(TuningKeys.WeekReward, 0);
    }
}
