namespace Lockwork.Game.Screens;

/// <summary>What the server's answer to one kind of request does.</summary>
internal sealed record AnswerRow(ServerRequestKind Kind, Action<AppController, KeyValueArg> Apply)
{
    public static AnswerRow On(ServerRequestKind kind, Action<AppController, KeyValueArg> apply) => new(kind, apply);

    public static AnswerRow On(ServerRequestKind kind, Action<KeyValueArg> apply) => new(kind, (_, answer) => apply(answer));

    /// <summary>Anything but success changes nothing.</summary>
    public static AnswerRow OnSuccess(ServerRequestKind kind, Action<KeyValueArg> apply) =>
        new(kind, (app, answer) =>
        {
            if (answer.GetInt(Keys.Result) == AnswerCode.Done) apply(answer);
            else if (!ServerTalk.IsQuietRequestKind(kind)) app.TellRefusal();
        });

    /// <summary>Leaves the banner's screen first, whatever the answer is.</summary>
    public static AnswerRow BackThen(AnswerRow row) => row with
    {
        Apply = (app, answer) =>
        {
            UiManager.Instance.CloseBanner();
            app.Back();
            row.Apply(app, answer);
        },
    };

    public static AnswerRow Nothing(ServerRequestKind kind) => new(kind, (_, _) => { });
}
