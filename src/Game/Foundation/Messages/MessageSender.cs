namespace Lockwork.Game.Foundation;

/// <summary>Whoever posts a message; handlers compare it by identity.</summary>
public class MessageSender;
