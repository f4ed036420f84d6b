namespace Lockwork.Game.App;

// The pictures that designs are painted with: a painted model needs them before it shows.
public partial class AppController
{
    private static bool HasPaintPictures => true;

    private static bool NeedsPaintPictures(KeyValueArg answer) => answer.GetString(Keys.Paint).Length > 0 && !HasPaintPictures;

    /// <param name="answer">The model that waits for them; null when the paint view does.</param>
    private void FetchPaintPictures(KeyValueArg? answer) { }
}
