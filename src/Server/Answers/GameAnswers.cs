using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Server;

/// <summary>Answers the game's signed questions: packed bytes or their text go in, and the same comes out.</summary>
internal sealed class GameAnswers(Services services)
{
    /// <summary>Unpacked, in characters; paint jobs are the longest that the game sends.</summary>
    private const int LongestQuestion = 4 << 20;

    /// <summary>Packed and signed, or a rejection in plain text.</summary>
    public byte[] Answer(byte[] packed)
    {
        string question;
        try
        {
            question = Packing.Unpack(packed, LongestQuestion);
        }
        catch (Exception)
        {
            // Whatever a damaged or hostile text makes the unpacking throw.
            return Encoding.UTF8.GetBytes(AnswerCode.Rejection + "The question is damaged.");
        }
        string answer = Answer(question);
        return answer.StartsWith(AnswerCode.Rejection, StringComparison.Ordinal) ? Encoding.UTF8.GetBytes(answer) : Packing.Pack(answer);
    }

    public string Answer(string question)
    {
        if (SignedQuery.Read(question, services.Database.Keys.SigningText) is not { } asked)
            return AnswerCode.Rejection + "The question isn't signed.";
        var kind = (ServerRequestKind)asked.Int(Keys.Kind);
        string language = asked.Text(Keys.Language);
        try
        {
            AnswerRow row = AnswerTable.Find(kind);
            // Slow on purpose, so it comes before anything that others wait for.
            PasswordCheck? password = row.Check?.Invoke(services, asked);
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
        catch (Exception e) when (e is not NotKeptException)
        {
            Host.Log.Warning($"The answer to {kind} failed: {e}");
            return AnswerCode.Rejection + Sentence.Mistake.In(language);
        }
    }
}
