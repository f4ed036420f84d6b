/*
 * Writes one sample line in each font face, read back from the finished font files, and saves a
 * sheet for each density.
 */
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Sheets;

/// <summary>A few lines of text in every font, one sheet a density.</summary>
public static class FontSheets
{
    /// <summary>
    /// SampleText leaves out letters that a font lacks, so they show as missing from this line.
    /// </summary>
    private const string Sample = "Hand-made AVA To. Type 9×19, 1 240 m/s — “Safety” №7 / Быстрая разборка, Ёж, Γειά σου, Łódź, čaj, ½ €";

    public static void Save(string made, string sheets)
    {
        foreach (int density in new[] { 1, 2 })
        {
            var sheet = new ContactSheet(1100 * density);
            // A style whose small and large face are equal gets one line, not two.
            foreach (FontClass style in FontClass.All)
            foreach (FontFace face in new[] { style.Small, style.Large }.Distinct())
            {
                string folder = Path.Combine(made, density == 2 ? AssetNames.DoublePrefix : "", AssetNames.FontFolder);
                var font = new SampleText(Path.Combine(folder, face.Name));
                sheet.Add(font.LineHeight + 6, canvas => font.Draw(canvas, $"{style.Key:X} {face.Name}: {Sample}", 8, 4, ContactSheet.Ink));
            }
            sheet.Save(Path.Combine(sheets, density == 2 ? "fonts_2x.png" : "fonts.png"));
        }
    }
}
