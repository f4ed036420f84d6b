using System.Globalization;

namespace Lockwork.Game.Paint;

/// <summary>A paint design that a player has published, as a row of the gallery's list tells of it.</summary>
public sealed class GalleryEntry
{
    private const int FieldCount = 15, NameWidth = 128, MostStars = 5;
    private const ControlFlags Font = ControlFlags.Small;

    /// <param name="published">Another text after each time: then the picture is another one, too.</param>
    private GalleryEntry(ulong id, string name, string published)
    {
        UiManager gui = UiManager.Instance;
        (Id, Name) = (id, name);
        NameBlock = gui.CreateTextBlock(name, Font, NameWidth);
        PictureKey = ImageStore.RegisterImageUrl(string.Create(CultureInfo.InvariantCulture,
            $"{AppController.Instance?.Server.GetServerBaseUrl()}{GalleryWords.Thumbs}{GalleryWords.Folder}/{id}{GalleryWords.PictureSuffix}#{published}"), highResolution: false);
    }

    public ulong Id { get; }
    public string Name { get; }

    /// <summary>As much of the name as fits below a picture.</summary>
    public TextBlock? NameBlock { get; }

    /// <summary>As the store of pictures knows it.</summary>
    public string PictureKey { get; }

    public int UpVotes { get; private init; }
    public int DownVotes { get; private init; }
    public int VoteCount => UpVotes + DownVotes;

    /// <summary>The votes for it, of all; 0 without any.</summary>
    private float Rating => VoteCount > 0 ? (float)UpVotes / VoteCount : 0;

    /// <summary>0 to 5.</summary>
    public int Stars => Math.Clamp((int)MathF.Round(6 * Rating), 0, MostStars);
    public TextBlock? CountBlock { get; private init; }

    public string Author { get; private init; } = "";
    public string AuthorId { get; private init; } = "";
    public int AuthorRank { get; private init; }
    public string Date { get; private init; } = "";
    public int ZoneCount { get; private init; }

    /// <summary>What was painted.</summary>
    public string ItemKey { get; private init; } = "";
    public int ItemId { get; private init; }

    /// <summary>How often it was taken over.</summary>
    public int Loads { get; private init; }

    // What this player has said of it.
    public bool VotedFor => (votes & GalleryWords.VotedFor) != 0;
    public bool VotedAgainst => (votes & GalleryWords.VotedAgainst) != 0;
    public bool Reported => (votes & GalleryWords.Reported) != 0;

    private int votes;

    /// <summary>Null for a row that is too short or has no numbers where they must be.</summary>
    public static GalleryEntry? Parse(string row)
    {
        string[] fields = row.Split('|');
        if (fields.Length < FieldCount || !Util.TryParseULong(fields[0], out ulong id)
            || !Util.TryParseInt(fields[1], out int up) || !Util.TryParseInt(fields[2], out int down)) return null;
        return new(id, fields[3], fields[9])
        {
            UpVotes = up,
            DownVotes = down,
            CountBlock = UiManager.Instance.CreateTextBlock(Util.FormatInt(up + down), Font),
            Author = fields[4],
            Date = fields[5],
            AuthorRank = Util.ParseInt(fields[7]),
            ZoneCount = Util.ParseInt(fields[8]),
            ItemKey = fields[10].ToLowerInvariant(),
            ItemId = Util.ParseInt(fields[11]),
            AuthorId = fields[12],
            votes = Util.ParseInt(fields[13]),
            Loads = Util.ParseInt(fields[14]),
        };
    }
}
