namespace Lockwork.Game.Online.Wire;

/// <summary>Where the server answers, behind its address. Archives lie in <see cref="ArchiveNames.Folder"/>.</summary>
public static class ServerPaths
{
    /// <summary>The start-up text; the client and the version stand behind it.</summary>
    public const string Start = "/start";
    public const string StartClient = "?client=", AndVersion = "&version=";

    /// <summary>Signed questions.</summary>
    public const string Game = "/game";

    /// <summary>Item keys, the most opened first, a line each.</summary>
    public const string List = "/list";

    /// <summary>What the makers plan, and what players wish for.</summary>
    public const string Milestones = "/milestones", Suggestions = "/suggestions";

    /// <summary>With a picture's name behind it.</summary>
    public const string Pictures = "/pictures/";

    public const string Errors = "/errors";
    public const string AndCode = "&code=", AndSteps = "&steps=", AndPlayer = "&player=";
    /// <summary>The form's only field.</summary>
    public const string ErrorReport = "report";

    public const string Usage = "/usage";
    public const string UsageIds = "?ids=", AndPlatform = "&platform=";

    public const string Gallery = "/gallery/";

    /// <summary>The last of an address, with <see cref="SignedQuery.SignatureOf"/> of all between it and the '?'.</summary>
    public const string AndSignature = "&signature=";
}
