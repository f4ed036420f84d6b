/*
 * Lists the work of making fonts as separate actions; nothing is rendered or written until a
 * caller runs one. There is one action for each style, face and density, and a last one that
 * copies the two letter files.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Fonts;

/// <summary>Writes every font that the game's table of font classes names, at both densities.</summary>
public static class FontMaker
{
    public static IEnumerable<Action> Jobs(OutputFolder folder) => Classes(folder).Append(() => WriteLetters(folder));

    private static IEnumerable<Action> Classes(OutputFolder folder) =>
        from style in FontClass.All
        from face in new[] { style.Small, style.Large }.Distinct()
        from density in new[] { 2, 1 }
        /// <summary>
        /// Distinct above keeps a style whose small and large face are equal from writing the same
        /// files twice.
        /// </summary>
        select (Action)(() => Write(folder, face, style.Style, density));

    private static void Write(OutputFolder folder, FontFace face, FontStyle style, int density)
    {
        (string description, byte[] page) = new BitmapFontWriter(face, style, density).Make();
        // Both files share this path because the description names its page by file name alone,
        // without a folder.
        string path = $"{(density == 2 ? AssetNames.DoublePrefix : "")}{AssetNames.FontFolder}/{face.Name}";
        folder.Write(path + ".txt", description);
        folder.Write(path + ".png", page);
    }

    /// <summary>The letters themselves, for texts of any size.</summary>
    private static void WriteLetters(OutputFolder folder)
    {
        folder.Write(GuiPass.RegularLetters + ".bytes", InterFamily.FileOf("Regular"));
        folder.Write(GuiPass.BoldLetters + ".bytes", InterFamily.FileOf("SemiBold"));
    }
}
