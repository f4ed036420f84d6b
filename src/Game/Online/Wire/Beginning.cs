namespace Lockwork.Game.Online.Wire;

/// <summary>What game and server both know of a new player's first steps.</summary>
public static class Beginning
{
    /// <summary>In the middle of the map. A player's own first item takes its place.</summary>
    public const int HomeItem = 6;

    /// <summary>The firearm that a new player buys first. It has no timing drill.</summary>
    public const int FirstPurchase = 1;

    /// <summary>Who is at this number has done them all.</summary>
    public const int TutorialSteps = 16;

    /// <summary>In place of a step.</summary>
    public const int TutorialSkipped = 999;
}
