namespace Lockwork.Server;

/// <summary>The database's file can't be used now, and nothing has changed. Games go on alone, and ask again later.</summary>
internal sealed class NotKeptException(string file, string why) : IOException($"The server can't use {file}: {why}");
