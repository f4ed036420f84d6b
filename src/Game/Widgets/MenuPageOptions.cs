namespace Lockwork.Game.Widgets;

/// <summary>What a page with modes has.</summary>
[Flags]
public enum MenuPageOptions
{
    None = 0,

    /// <summary>A button for the search at the foot of its column.</summary>
    Search = 1,

    /// <summary>Its column also stands on the smallest screens.</summary>
    NeverCompact = 2,

    /// <summary>Some modes share a button.</summary>
    SharesButtons = 4,

    /// <summary>A button that switches what its list looks like.</summary>
    FirstToggle = 8,

    /// <summary>Room for one more, which some modes have.</summary>
    SecondToggle = 16,
}
