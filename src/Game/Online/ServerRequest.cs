namespace Lockwork.Game.Online;

/// <summary>A request to the game's server that waits for its answer.</summary>
public sealed class ServerRequest;
