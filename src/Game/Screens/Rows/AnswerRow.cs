namespace Lockwork.Game.Screens;

/// <summary>What the server's answer to one kind of request does.</summary>
internal sealed record AnswerRow(ServerRequestKind Kind, Action<AppController, KeyValueArg> Apply);
