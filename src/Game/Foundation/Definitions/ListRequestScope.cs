namespace Lockwork.Game.Foundation;

/// <summary>Which players' results the list of dated records ranks.</summary>
public enum ListRequestScope
{
    AllTime = 0,
    Month = 1,
    /// <summary>Players of the same game service.</summary>
    Platform = 2,
    /// <summary>One row a country.</summary>
    Countries = 3,
    OwnCountry = 4,
}
