namespace Lockwork.Game.Foundation;

/// <summary>
/// How the server writes news. What an entry does is a line such as "type=item:service_pistol id=7 title=A_new_pistol";
/// a row of the news' list is an id, a date and a text.
/// </summary>
public static class NewsWords
{
    public const string Type = "type", Id = "id", Title = "title", Text = "text";

    /// <summary>What an entry can do, in the order of the game's enumeration; some numbers mean nothing.</summary>
    public static readonly string?[] Types = [null, "item", null, "link", "milestones", "account", "update", "suggestions"];

    /// <summary>Between the parts of a row.</summary>
    public const string RowSeparator = "||";

    /// <summary>Stands, with an item's name behind it, in place of a row's text.</summary>
    public const string ItemRow = "new_item";
}
