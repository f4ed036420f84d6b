using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Lockwork.Game.Online;

/// <summary>Receives what the server answers, makes sure that it comes from there, and hands it to whoever asked.</summary>
public sealed class ServerResponseVerifier : CommandModule
{
    private const int ExcerptLength = 64;

    /// <summary>Bytes. Nobody reads more of a message, or of a page that came in an answer's place.</summary>
    private const int LongestMessage = 4096;

    // A clock that is years off makes every certificate invalid.
    private const string CertificateProblem = "SSL", ClockHint = " Is this computer's clock right?";

    private readonly Dictionary<ServerRequestKind, int> failureCounts = [];
    private string certificateText = "";
    private RSA? publicKey;

    public static ServerResponseVerifier Instance { get; private set; } = new();

    /// <summary>Bad answers since the last good one; the next request of the kind tells the server.</summary>
    public int FailureCount(ServerRequestKind kind) => failureCounts.GetValueOrDefault(kind);

    public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
    {
        if (id != MessageId.WebRequestFinished || subId != MessageSubId.ServerRequest || arg is not WebReplyArg { Context: { } request } reply) return 0;
        var answer = new KeyValueArg { Request = request, ServerPath = Util.PathSegment(reply.Request.Url) };
        MessageId result = Read(reply.Request, answer);
        if (result == MessageId.AnswerAccepted) failureCounts.Remove(request.Kind);
        else CountFailure(request.Kind, answer);
        request.Handler?.HandleMessage(result, MessageSubId.None, null, 0, answer);
        return 0;
    }

    /// <summary>Fills the payload with what the server has signed, or with the reason why it holds nothing.</summary>
    /// <param name="strict">The answer must repeat when it was asked for; a stored one can't.</param>
    public MessageId VerifySignedResponse(KeyValueArg answer, bool strict, byte[] body)
    {
        try
        {
            return Verify(answer, strict, body);
        }
        catch (Exception error) when (error is InvalidDataException or IOException or ArgumentException or FormatException or CryptographicException)
        {
            return Fail(answer, error.Message);
        }
    }

    internal static void Reset() => Instance = new();

    private MessageId Read(WebRequest web, KeyValueArg answer)
    {
        ServerRequest request = answer.Request!;
        if (web.Error is { } error)
        {
            if (request.Kind is not (ServerRequestKind.AccountLogin or ServerRequestKind.GameServicesLogin))
                AppController.Instance?.DescribeRequest(web.Job, GameDefs.RequestKindText(request.Kind));
            answer.ErrorText = error.Contains(CertificateProblem) ? error + ClockHint : error;
            return MessageId.TransportFailed;
        }
        if (BeginningOf(web.Bytes) is var message && message.StartsWith(AnswerCode.Rejection, StringComparison.Ordinal))
        {
            answer.ErrorText = message[AnswerCode.Rejection.Length..];
            return MessageId.AnswerRejected;
        }
        MessageId result = VerifySignedResponse(answer, strict: true, web.Bytes);
        // A refusal mustn't take the place of what was good before, as after a password that was mistyped.
        if (result == MessageId.AnswerAccepted && answer.GetInt(Keys.Result) == AnswerCode.Done) ServerTalk.StoreAnswer(request, web.Bytes);
        return result;
    }

    private MessageId Verify(KeyValueArg answer, bool strict, byte[] body)
    {
        if (Unpack(body) is not { } text || text.Length <= SignedAnswer.LengthDigits
            || !Util.TryParseInt(text.AsSpan(0, SignedAnswer.LengthDigits), out int length))
        {
            answer.ErrorText = Excerpt(body);
            // The player reads it, so it must be words: damaged answers are none.
            return answer.ErrorText.Any(static letter => letter is '\uFFFD' || char.IsControl(letter) && !char.IsWhiteSpace(letter))
                ? Fail(answer, "It can't be read") : MessageId.AnswerRejected;
        }
        ReadOnlySpan<char> rest = text.AsSpan(SignedAnswer.LengthDigits);
        if (length < 0 || length > rest.Length) return Fail(answer, $"{rest.Length} characters instead of {length}");

        // What stands behind the last '&' is covered by no signature: there only the signature itself is looked for.
        int end = rest[..length].LastIndexOf('&') + 1;
        string signature = FindSignature(rest[end..]);
        if (end == 0 || signature.Length == 0) return Fail(answer, "It isn't signed");
        string signed = rest[..end].ToString();
        if (LoadPublicKey() is not { } key || !SignedAnswer.IsSigned(signed, signature, key)) return Fail(answer, "It isn't the server's");

        ParseAnswerPairs(answer.Pairs, signed, answer.Request!.Kind);
        string kind = answer.GetString(Keys.Kind);
        int time = answer.GetInt(Keys.Time);
        if (kind == GameDefs.RequestKindText(answer.Request.Kind) && (!strict || time == answer.Request.RequestTime)) return MessageId.AnswerAccepted;
        answer.Pairs.Clear();
        return Fail(answer, $"It answers {kind} of {time}");
    }

    /// <summary>Adds the pairs to a table. A key that the table has already gets a number behind it.</summary>
    private static void ParseAnswerPairs(Dictionary<string, string> table, string text, ServerRequestKind kind)
    {
        foreach (string piece in text.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = piece.Split('=', StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length < 2) continue;
            string key = parts[0].Trim(), value = Uri.UnescapeDataString(parts[1].Trim());
            if (table.TryAdd(key, value)) continue;
            DevConsole.LogPlain($"The answer to {GameDefs.RequestKindText(kind)} has {key} twice");
            int number = 1;
            while (!table.TryAdd(Pairs.Key(key + Keys.Repeated, number), value)) number++;
        }
    }

    /// <summary>Null for what was never packed, as a page of another server.</summary>
    private static string? Unpack(byte[] body)
    {
        try
        {
            return Packing.Unpack(body, Packing.LongestAnswer);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            return null;
        }
    }

    private static string FindSignature(ReadOnlySpan<char> text)
    {
        const string start = Keys.Signature + "=";
        foreach (Range piece in text.Split('&'))
            if (text[piece].StartsWith(start, StringComparison.Ordinal)) return text[piece][start.Length..].ToString();
        return "";
    }

    private static string BeginningOf(byte[] body) => Encoding.UTF8.GetString(body.AsSpan(0, Math.Min(body.Length, LongestMessage)));

    /// <summary>The title of a page that came instead of an answer, or else how it begins.</summary>
    private static string Excerpt(byte[] body)
    {
        string text = BeginningOf(body), title = Util.TaggedRaw(text, "title");
        return title.Length > 0 ? title : text[..Math.Min(text.Length, ExcerptLength)];
    }

    private static MessageId Fail(KeyValueArg answer, string reason)
    {
        answer.ErrorText = reason;
        return MessageId.AnswerChecksFailed;
    }

    /// <summary>Null without a certificate that can be used.</summary>
    private RSA? LoadPublicKey()
    {
        string text = ServerLink.Instance?.Access?.Certificate ?? "";
        if (text == certificateText) return publicKey;
        (certificateText, publicKey) = (text, null);
        using X509Certificate2 certificate = X509CertificateLoader.LoadCertificate(Convert.FromBase64String(text));
        publicKey = certificate.GetRSAPublicKey();
        if (publicKey == null) AppLog.LogError("The server's certificate has no key that the game can use");
        return publicKey;
    }

    private void CountFailure(ServerRequestKind kind, KeyValueArg answer)
    {
        int count = failureCounts[kind] = FailureCount(kind) + 1;
        DevConsole.LogPlain($"Request {GameDefs.RequestKindText(kind)} has failed {count} times: {answer.ErrorText}");
    }
}
