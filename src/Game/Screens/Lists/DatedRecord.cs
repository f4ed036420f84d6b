namespace Lockwork.Game.Screens;

/// <summary>A row of the list of the best players.</summary>
public sealed class DatedRecord
{
}
