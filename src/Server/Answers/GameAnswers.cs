using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Server;

/// <summary>Answers the game's signed questions: packed bytes or their text go in, and the same comes out.</summary>
internal sealed class GameAnswers(Services services)
{
    /// <summary>Unpacked, in characters; paint jobs are the longest that the game sends.</summary>
    private const int LongestQuestion = 4 << 20;

    /// <summary>Few questions and answers are longer.</summary>
    private const int LongestQuick = 64 << 10;

    /// <summary>Packed and signed, or a rejection in plain text.</summary>
    /// <param name="address">Of who asks; empty when nobody tells it.</param>
    /// <param name="end">Who asks has gone.</param>
    public async Task<byte[]> Answer(byte[] packed, string address, CancellationToken end)
    {
        AskedPairs? asked;
        try
        {
            asked = Packing.TakesLong(packed, LongestQuick) ? await services.SlowWork.Run(Unpack, end) : Unpack();
        }
        catch (Exception)
        {
            // Whatever a damaged or hostile text makes the unpacking throw.
            return Encoding.UTF8.GetBytes(AnswerCode.Rejection + "The question is damaged.");
        }
        string answer = await Answer(asked, address, end);
        if (answer.StartsWith(AnswerCode.Rejection, StringComparison.Ordinal)) return Encoding.UTF8.GetBytes(answer);
        return answer.Length > LongestQuick ? await services.SlowWork.Run(() => Packing.Pack(answer), end) : Packing.Pack(answer);

        AskedPairs? Unpack() => Packing.Unpack(packed, LongestQuestion, Read);
    }

    public Task<string> Answer(string question) => Answer(Read(Encoding.UTF8.GetBytes(question)), "", default);

    /// <summary>Null when it isn't signed.</summary>
    private AskedPairs? Read(ReadOnlySpan<byte> question) => SignedQuery.Read(question, services.Database.Keys.SigningText);

    private async Task<string> Answer(AskedPairs? asked, string address, CancellationToken end)
    {
        if (asked == null) return AnswerCode.Rejection + "This server doesn't know your game. Ask whoever runs it for a new access file.";
        if (!TextLimits.AreKept(asked)) return AnswerCode.Rejection + Sentence.TooLong.In(asked.Text(Keys.Language));
        var kind = (ServerRequestKind)asked.Int(Keys.Kind);
        string language = asked.Text(Keys.Language);
        try
        {
            AnswerRow row = AnswerTable.Find(kind);
            // A guest costs nothing: who makes many waits for each.
            if (kind == ServerRequestKind.NewGuest && !services.Newcomers.MayTry(address)) await services.StrangersPasswords.Run(static () => PasswordHash.Of(""), end);
            // Slow on purpose, so it comes before anything that others wait for.
            PasswordCheck? password = row.Check == null ? null : await row.Check(services, asked, end);
            Question answered = services.Database.Run(database =>
            {
                var asking = new Question(services, kind, asked, database, password);
                Visitors.Answer(asking, row);
                return asking;
            });
            language = answered.Language;
            if (answered.Rejection is { } why) return AnswerCode.Rejection + why;
            Dictionary<string, string> answer = answered.Answer;
            answer[Keys.Kind] = asked.Text(Keys.Kind);
            answer[Keys.Time] = asked.Text(Keys.Time);
            return SignedAnswer.Write(answer, services.Database.Keys.PrivateKey);
        }
        catch (Exception e) when (e is not (NotKeptException or OperationCanceledException))
        {
            Host.Log.Warning($"The answer to {kind} failed: {e}");
            return AnswerCode.Rejection + Sentence.Mistake.In(language);
        }
    }
}
