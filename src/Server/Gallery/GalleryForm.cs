namespace Lockwork.Server;

/// <summary>What the game asks of the gallery, and who does.</summary>
/// <param name="fields">In the order in which they came.</param>
internal sealed class GalleryForm(IReadOnlyList<KeyValuePair<string, string>> fields)
{
    /// <summary>Every command has them; the others are its own.</summary>
    private static readonly string[] common =
        [GalleryWords.CommandField, GalleryWords.Platform, GalleryWords.Player, GalleryWords.Client, GalleryWords.Signature];

    public int Player => Int(GalleryWords.Player);

    /// <summary>Of a design; 0 for one that isn't here yet.</summary>
    public long Id => Util.TryParseLong(this[GalleryWords.Id], out long id) ? id : 0;

    /// <summary>Empty when there is none.</summary>
    public string this[string name] => fields.FirstOrDefault(field => field.Key == name).Value ?? "";

    public int Int(string name) => Util.TryParseInt(this[name], out int number) ? number : 0;

    /// <summary>The player's language; null when he hasn't signed the form.</summary>
    public string? LanguageOfSigner(Query database)
    {
        bool isCommand = this[GalleryWords.CommandField].Length > 0;
        string player = this[GalleryWords.Player], signature = this[GalleryWords.Signature];
        // With any of his sessions: a second game may run.
        return database.Rows("SELECT secret, language FROM session WHERE account = $1", static row => (Secret: row.GetString(0), Language: row.GetString(1)), Player)
            .Where(session => SignedQuery.AreSame(signature, Sign(session.Secret))).Select(static session => session.Language).FirstOrDefault();

        string Sign(string secret) => isCommand
            ? GalleryWords.SignCommand(this[GalleryWords.Platform], player, fields.Where(static field => !common.Contains(field.Key)), secret)
            : GalleryWords.SignDesign(player, this[GalleryWords.Id], secret);
    }
}
