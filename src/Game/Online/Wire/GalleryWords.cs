using System.Text;

namespace Lockwork.Game.Online.Wire;

/// <summary>How the game asks the gallery of paint designs. Every question is a form; each signature ends with the session's secret.</summary>
public static class GalleryWords
{
    // Behind the server's address.
    public const string Publish = ServerPaths.Gallery + "publish", Design = ServerPaths.Gallery + "design", Command = ServerPaths.Gallery + "command";
    /// <summary>With a folder, '/', a design's id and <see cref="PictureSuffix"/> behind them.</summary>
    public const string Thumbs = ServerPaths.Gallery + "thumbs/", Shots = ServerPaths.Gallery + "shots/";
    public const string Folder = "own", PictureSuffix = ".jpg";

    // Commands. Behind a vote, the suffix asks for the list in place of the details.
    public const string List = "list", One = "one", Up = "up", Down = "down", Report = "report", ListSuffix = "ls";

    // Fields of the forms.
    public const string CommandField = "command", Platform = "platform", Client = "client", Signature = "signature";
    /// <summary>The number that every signed question names too.</summary>
    public const string Player = "player";
    /// <summary>An item's id, and its key.</summary>
    public const string Model = "model", ItemKey = "item";
    public const string Page = "page", Sort = "sort", Filter = "filter", Id = "id", Name = "name";
    /// <summary>Files of a published design: two pictures, and the packed job.</summary>
    public const string Thumb = "thumb", Shot = "shot", Job = "job";

    public const int ThumbSize = 128, ShotWidth = 512, ShotHeight = 256, PageSize = 50;

    /// <summary>Letters of a design's name.</summary>
    public const int LongestName = 40;

    /// <summary>Of a design that isn't in the gallery yet.</summary>
    public const string NoId = "0";

    // Answers. Neither marker of an error can turn up in a packed design.
    public const string Published = "ok", ErrorMarker = "!", PageMarker = "<html";

    // What the player who asks has said of a design, in its row.
    public const int VotedFor = 1, VotedAgainst = 2, Reported = 4;

    /// <param name="pairs">The command's own fields, in their order.</param>
    public static string SignCommand(string platform, string player, IEnumerable<KeyValuePair<string, string>> pairs, string secret)
    {
        var text = new StringBuilder($"gallery {platform} of {player};");
        foreach ((string key, string value) in pairs) text.Append(key).Append('=').Append(value).Append(';');
        return Util.Md5Hex(text + secret);
    }

    public static string SignDesign(string player, string id, string secret) => Util.Md5Hex($"{player} publishes {player}/{id}{secret}");
}
