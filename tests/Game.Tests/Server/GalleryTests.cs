/*
 * Publishes, lists, votes for and replaces designs in the gallery with signed forms, and reads the
 * text that it answers. The constructor enters two guests on one Desk; Publish and Command build
 * and sign the forms for either of them, and List cuts a listing into rows. xUnit makes a new
 * instance for each test, so each starts with an empty gallery whose first design gets id 1.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Server;

namespace Lockwork.Game.Tests.Server;

public sealed class GalleryTests : IDisposable
{
    /// <summary>
    /// Loading must give this text back character for character, so its spaces count too. One zone
    /// has no rectangle, which is allowed; the other gives it as four numbers in one string.
    /// </summary>
    private const string Job = """{ "version": "1", "zones": [ { "name": "a", "type": "colour" }, { "name": "b", "rectangle": "0 0 100 50" } ] }""";

    private readonly Desk desk = new();
    private readonly Gallery gallery;
    /// <summary>
    /// The secret signs the forms of its player. One player's number with the other's secret makes
    /// a signature that does not fit, which the tests use on purpose.
    /// </summary>
    private readonly (int Player, string Secret) anna, boris;

    public GalleryTests()
    {
        gallery = new Gallery(desk.Services);
        // Anna enters first, and the listing test relies on that: it expects her as Guest 1.
        anna = Enter();
        boris = Enter();
    }

    public void Dispose() => desk.Dispose();

    private (int, string) Enter()
    {
        string secret = desk.EnterAsGuest()[Keys.Secret];
        // The desk knows only the player who entered last, so the number is taken before the next
        // guest enters.
        return (desk.Player, secret);
    }

    private string Publish((int Player, string Secret) who, string id = GalleryWords.NoId, string job = Job, int side = GalleryWords.ThumbSize)
    {
        string player = Pairs.Text(who.Player);
        // The signature covers the player, the id and the secret, so all three must be the ones
        // used in the form. The name holds a vertical bar on purpose, because that is also the
        // separator in the rows of a listing.
        var form = new GalleryForm(
        [
            new(GalleryWords.Player, player), new(GalleryWords.Id, id), new(GalleryWords.Model, "6"), new(GalleryWords.Name, "Red | green"),
            new(GalleryWords.Signature, GalleryWords.SignDesign(player, id, who.Secret)),
        ]);
        // The uploads are handed over by a function that the gallery calls itself. GetResult on
        // the awaiter throws the exception itself rather than an AggregateException around it.
        return gallery.Publish(form, _ => Task.FromResult(new Dictionary<string, byte[]>
        {
            [GalleryWords.Thumb] = Picture(side, side),
            [GalleryWords.Shot] = Picture(GalleryWords.ShotWidth, GalleryWords.ShotHeight),
            [GalleryWords.Job] = Packing.Pack(job),
        }), default).GetAwaiter().GetResult();

        static byte[] Picture(int width, int height)
        {
            using var picture = new Texture(width, height);
            return picture.EncodeJpeg(90);
        }
    }

    private string Command((int Player, string Secret) who, string command, params (string Key, string Value)[] pairs)
    {
        // The same array is sent and signed, so the two can't differ in content or order.
        var own = pairs.Select(pair => KeyValuePair.Create(pair.Key, pair.Value)).ToArray();
        string player = Pairs.Text(who.Player);
        return gallery.Answer(new(
        [
            new(GalleryWords.CommandField, command), new(GalleryWords.Platform, "own"), new(GalleryWords.Player, player), .. own,
            new(GalleryWords.Signature, GalleryWords.SignCommand("own", player, own, who.Secret)),
        ]));
    }

    private string[] List((int, string) who, string sort = "designs_newest", string filter = "designs_all") =>
        Command(who, GalleryWords.List, (GalleryWords.Model, "6"), (GalleryWords.Page, "1"), (GalleryWords.Sort, sort), (GalleryWords.Filter, filter)).Split('\n', StringSplitOptions.RemoveEmptyEntries)[1..];

    [Fact]
    public void A_design_is_published_seen_voted_for_and_loaded()
    {
        Assert.Equal("ok\nid=1", Publish(anna));
        string[] row = List(boris).Single().Split('|');
        // The bar in the name comes back as a space, so "Red | green" has three spaces in a row
        // and the row keeps its 15 fields. Model 6 is listed by its name.
        Assert.Equal((15, "1", "Red   green", "Guest 1", "service_pistol"), (row.Length, row[0], row[3], row[4], row[10]));
        Assert.Equal(Job, Packing.Unpack(Convert.FromBase64String(gallery.Load(new([new(GalleryWords.Id, "1")]))), 1000));
        Assert.NotNull(gallery.Thumb("1.jpg"));

        // Fields 1 and 2 go from 1 0 to 0 1: the second up adds nothing, and the down takes the up
        // back. The report leaves both as they are and only turns field 13 from 2 to 6.
        Vote("up", "1 0 1");
        Vote("up", "1 0 1");
        Vote("downls", "0 1 2");
        Vote("report", "0 1 6");
        // Nobody votes for himself.
        Assert.StartsWith("up\n1\n1|0|1|", Command(anna, "up", (GalleryWords.Id, "1")));
        // A vote does not make the design one of Boris's own.
        Assert.Empty(List(boris, filter: "designs_own"));

        void Vote(string command, string expected)
        {
            string[] lines = Command(boris, command, (GalleryWords.Id, "1")).Split('\n'), fields = lines[2].Split('|');
            Assert.Equal((command, "1", expected), (lines[0], lines[1], $"{fields[1]} {fields[2]} {fields[13]}"));
        }
    }

    [Fact]
    public void Only_the_author_replaces_a_design()
    {
        Publish(anna);
        string published = List(boris).Single();
        // The replacement must bear a later time than the first publication, as field 9 is
        // expected to change.
        desk.Clock.Advance(1);
        Assert.Equal("ok\nid=1", Publish(anna, "1"));
        // By this the game knows that there is a new picture.
        Assert.NotEqual(published.Split('|')[9], List(boris).Single().Split('|')[9]);
        // An id that belongs to somebody else is neither overwritten nor refused: Boris gets a new
        // design of his own.
        Assert.Equal("ok\nid=2", Publish(boris, "1"));
        Assert.StartsWith("Sign in", Publish((anna.Player, boris.Secret)));
        Assert.StartsWith(GalleryWords.ErrorMarker, Command((anna.Player, boris.Secret), GalleryWords.One, (GalleryWords.Id, "1")));
    }

    [Fact]
    public void Harmful_designs_stay_out()
    {
        string zones = string.Join(',', Enumerable.Repeat("{}", 33));
        // In order: no JSON, broken JSON, a wrong root, no zones, zones of a wrong type, too many,
        // none, then rectangles that are huge, beyond the range of a float (1e39) or no number,
        // and last a nesting 500 deep.
        string[] bad =
        [
            "", "{", "[]", "{}", """{ "zones": 1 }""", """{ "zones": [ 1 ] }""", $"{{ \"zones\": [ {zones} ] }}", """{ "zones": [] }""",
            """{ "zones": [ { "rectangle": "0 0 90000 90000" } ] }""", """{ "zones": [ { "rectangle": "0 0 1e39 1" } ] }""", """{ "zones": [ { "rectangle": "0 0 x 1" } ] }""",
            new string('[', 500),
        ];
        Assert.All(bad, job => Assert.DoesNotContain(GalleryWords.Published, Publish(anna, job: job)));
        // Here the job is good, so only the size of the thumbnail can be the reason for the
        // refusal.
        Assert.DoesNotContain(GalleryWords.Published, Publish(anna, side: 129));
        // No refusal above may have left a part of a design behind.
        Assert.Empty(List(anna));
    }
}
