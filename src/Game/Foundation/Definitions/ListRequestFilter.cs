namespace Lockwork.Game.Foundation;

/// <summary>Whose results the list of dated records shows.</summary>
public enum ListRequestFilter
{
    Everybody = 0,
    Friends = 1,
}
