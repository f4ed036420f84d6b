namespace Lockwork.Game.Foundation;

/// <summary>Which results the list of dated records shows.</summary>
public enum ListRequestScope
{
}
