/*
 * Checks how ImageStore turns an address into a texture. RegisterUrl only hands out a key; the
 * first GetTexture with that key starts the request and returns null, and later calls return the
 * texture once it has arrived. A local FileServer serves the answers and records what was asked
 * for, which lets the tests count requests. The manifest test hands its archive over directly and
 * needs no download.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Catalogue;

/// <summary>Pictures from the web.</summary>
public sealed class ImageStoreTests : IDisposable
{
    private readonly FileServer server = new();
    private readonly TestGame game = new();

    private static ImageStore Store => ImageStore.Instance!;

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_picture_is_fetched_once_when_it_is_first_drawn()
    {
        server.Files["a.png"] = Archives.Picture(4, 2, Color.White);
        string key = Store.RegisterUrl(server.Address + "a.png");
        // The same address gives the same key, so two users of a picture share one request.
        Assert.Equal(key, Store.RegisterUrl(server.Address + "a.png"));
        game.Step(3);
        Assert.Empty(server.Asked());

        // This call counts as the first drawing; Await repeats it on each poll, and still the
        // server is asked only once.
        Assert.Null(Store.GetTexture(key));
        game.Await(() => Store.GetTexture(key) != null);
        Assert.Equal((4, 2, ImageStatus.Ready), (Store.GetTexture(key)!.Width, Store.GetTexture(key)!.Height, Store.LastStatus));
        Assert.Equal(["a.png"], server.Asked());
    }

    [Theory]
    [InlineData("rubbish")]
    [InlineData("{\"url\": \"ftp://elsewhere/a.png\"}")]
    [InlineData("{\"url\": \"HERE/round.png\"}")]
    [InlineData("{\"data\": []}")]
    public void What_is_no_picture_is_given_up(string answer)
    {
        // Attribute arguments must be constants, so the server's address is put in for HERE only
        // now.
        server.Put("a.png", answer.Replace("HERE/", server.Address));
        // With the third answer a.png and round.png name each other, a circle that would never end
        // without a limit.
        server.Put("round.png", $"{{\"data\": {{\"url\": \"{server.Address}a.png\"}}}}");
        string key = Store.RegisterUrl(server.Address + "a.png");
        game.Await(() => Store.GetTexture(key) == null && Store.LastStatus == ImageStatus.Failed);
        // Asked hands over the requests since its last call, so the check at the end sees only
        // those made after giving up.
        int asked = server.Asked().Length;
        Assert.InRange(asked, 1, 6);
        Store.GetTexture(key);
        game.Wait(0.5f);
        Assert.Empty(server.Asked());
    }

    [Fact]
    public void An_answer_can_name_the_picture_instead()
    {
        server.Put("face", $"{{\"data\": {{\"url\": \"{server.Address}face.png\"}}}}");
        server.Files["face.png"] = Archives.Picture(4, 4, Color.White);
        string key = Store.RegisterUrl(server.Address + "face");
        game.Await(() => Store.GetTexture(key) != null);
    }

    [Fact]
    public void The_list_of_paint_pictures_tells_where_the_others_lie()
    {
        Assert.True(Store.SetManifestBundle(Archives.Of(
            ("manifest.txt", Archives.Text("""{ "signs": { "assets": { "arrows": { "version": 3 } } } }""")),
            ("signs_arrows.png", Archives.Picture(2, 2, Color.White)))));
        Store.ManifestBase = "http://here/";
        Assert.True(Store.ResolveBundleAsset("signs/arrows", out string address, out int version));
        // The slash becomes an underscore and .zip is added: signs/arrows is looked for as
        // signs_arrows.zip below ManifestBase.
        Assert.Equal(("http://here/signs_arrows.zip", 3), (address, version));
        Assert.NotNull(Store.LoadBundleImage("signs", "arrows"));
        // What the list doesn't know is never asked for again.
        Assert.False(Store.ResolveBundleAsset("signs/none", out _, out _));
        Store.RequestBundle("signs/none");
        Assert.Empty(Store.RequestedArchives);
        // JSON that breaks off is refused with false, not with an exception.
        Assert.False(Store.SetManifestBundle(Archives.Of(("manifest.txt", Archives.Text("{ half")))));
    }
}
