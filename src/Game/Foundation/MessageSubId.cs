namespace Lockwork.Game.Foundation;

/// <summary>Which timer, part action, control animation or web request a message is about.</summary>
public enum MessageSubId
{
    None = -1,
}
