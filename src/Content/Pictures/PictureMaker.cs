using Lockwork.Game.Foundation;

namespace Lockwork.Content.Pictures;

/// <summary>Every picture that the game ships with.</summary>
public static class PictureMaker
{
    public static IEnumerable<Action> Jobs(OutputFolder folder) =>
    [
        .. PageMaker.Sprites(folder, SpritePage.Boot, BootPictures.Draw),
        .. PageMaker.Sprites(folder, SpritePage.Interface, (canvas, name, place) => InterfacePictures.ByName[name].Draw(canvas, place)),
        .. Textures.Jobs(folder),
    ];
}
