using Lockwork.Engine.Scenes;

namespace Lockwork.Game.Gui;

/// <summary>Reminds the player from outside the game.</summary>
public sealed class NotificationService : Component;
