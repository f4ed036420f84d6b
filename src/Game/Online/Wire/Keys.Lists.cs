namespace Lockwork.Game.Online.Wire;

// Rankings, other players, news, letters, the quiz.
public static partial class Keys
{
    public const string Topic = "topic", Choice = "choice", Scope = "scope", Filter = "filter";
    /// <summary>Fields between '|', a line for each row.</summary>
    public const string Rows = "rows";
    public const string Total = "total", ItemTotal = "item_total";

    /// <summary>Two counters of the shown profile: first places, days.</summary>
    public const string A = "a", B = "b";
    public const string OtherId = "other_id", SecondId = "second_id";
    public const string Line = "line", Index = "index";
    /// <summary>1: no screen waits for the list of friends.</summary>
    public const string Stay = "stay";

    /// <summary>With a number from 0 on.</summary>
    public const string NewsRow = "news_", Record = "record_";
    public const string News = "news", Count = "count";
    /// <summary>With the id of the news behind them.</summary>
    public const string TitleOf = "title_", TextOf = "text_", ActionOf = "action_";
    public const string Row = "row", Code = "code", Text = "text", Flag = "flag", Payload = "payload";

    public const string Right = "right", Step = "step", Of = "of", On = "on";
}
