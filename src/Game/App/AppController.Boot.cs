namespace Lockwork.Game.App;

// What is made once, when the server's configuration has arrived.
public partial class AppController
{
    /// <summary>1 to 3 are for the captions of the map's cards, from the largest to the smallest.</summary>
    public BitmapFont?[] Fonts { get; } = new BitmapFont?[5];
}
