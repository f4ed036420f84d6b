namespace Lockwork.Game.Catalogue;

/// <summary>One of the best runs with a firearm, as its page shows it.</summary>
public sealed class ConfigEntry
{
    public string Title { get; init; } = "";

    /// <summary>The title, cut to fit beside the picture.</summary>
    public string ShortTitle { get; init; } = "";

    /// <summary>In the image store.</summary>
    public string PictureKey { get; init; } = "";
    public int Number { get; init; } = -1;

    /// <summary>Lower case.</summary>
    public string Kind { get; init; } = "";

    /// <summary>The day of the run.</summary>
    public string Text1 { get; init; } = "";

    /// <summary>How long it took.</summary>
    public string Text2 { get; init; } = "";

    /// <summary>What else the server says of it.</summary>
    public string Text3 { get; init; } = "";
}
