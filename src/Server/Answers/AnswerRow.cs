namespace Lockwork.Server;

/// <summary>How one kind of question is answered.</summary>
/// <param name="Check">For those that bring a password.</param>
internal sealed record AnswerRow(
    Action<Question> Answer, Right Right = Right.Player, Func<Services, AskedPairs, CancellationToken, Task<PasswordCheck>>? Check = null);

/// <summary>Who may ask; each may do what those before may.</summary>
internal enum Right { Nobody, Player, Tester, Administrator }
