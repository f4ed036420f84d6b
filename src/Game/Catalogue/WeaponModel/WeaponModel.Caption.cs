using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// The name on the item's card.
public sealed partial class WeaponModel
{
    /// <summary>From this map level on a card has room for one line.</summary>
    private const int OneLineLevel = 3;

    /// <summary>By the map's level.</summary>
    private static readonly ControlFlags[] captionFonts =
    [
        ControlFlags.Large | ControlFlags.Small | ControlFlags.Bold, ControlFlags.Large | ControlFlags.Small | ControlFlags.Bold,
        ControlFlags.Tiny | ControlFlags.Small | ControlFlags.Bold, ControlFlags.Tiny,
    ];

    /// <summary>What stands on the card, and what it was found for.</summary>
    private (string? Of, ControlFlags Font, int Width, int Taken, string Shown) fittedCaption;

    private void DrawCaption(in Rect ground, int detail, CardDrawMode mode)
    {
        const ControlFlags place = ControlFlags.Shadow | ControlFlags.Bottom;
        detail = Math.Clamp(detail, 0, MostDetail);
        // Letters that reach below the line stay off a large card's edge.
        int inset = MostDetail - detail;
        // The smallest cards lend their names the gap that is beside them at least.
        int width = detail < OneLineLevel ? (int)ground.Width - 6 - inset : (int)(ground.Width * CardSize / GroundWidth) - 4;
        // Beside the last line lies the mark of a model on disk.
        int taken = detail < OneLineLevel && IsBundleCached ? (int)(StoredRoom * MarkScale()) : 0;
        ControlFlags flags = captionFonts[detail] | place;
        ref TextBlock? block = ref TextCache[(int)(mode == CardDrawMode.Card ? ItemText.CardCaption : ItemText.MapCaption)];
        UiManager.Instance.UpdateTextBlock(ref block, FittedCaption(flags, width, taken, detail < OneLineLevel), flags);
        UiManager.Instance.DrawTextBlockInRect(ground with { X = ground.X + 5 - detail + inset, Y = ground.Y - 2 * inset }, block, Color.White, flags);
    }

    private string FittedCaption(ControlFlags font, int width, int taken, bool twoLines)
    {
        if (fittedCaption.Font == font && fittedCaption.Width == width && fittedCaption.Taken == taken && ReferenceEquals(fittedCaption.Of, Caption))
            return fittedCaption.Shown;
        string shown = FitCaption(font, width - taken, twoLines);
        // No letter goes for the mark's sake.
        if (taken > 0 && shown.Length < Caption.Length) shown = FitCaption(font, width, twoLines);
        fittedCaption = (Caption, font, width, taken, shown);
        return shown;
    }

    /// <summary>The whole name, if need be in two lines; else its first words, as half a word would tell less.</summary>
    internal string FitCaption(ControlFlags font, int width, bool twoLines)
    {
        UiManager gui = UiManager.Instance;
        if (Fits(Caption)) return Caption;
        string first = "";
        for (int i = 1; i < Caption.Length - 1; i++)
        {
            if (Caption[i] is not (' ' or '-')) continue;
            string before = Caption[..(i + 1)].TrimEnd(), after = Caption[(i + 1)..];
            if (!Fits(before)) break;
            if (twoLines && Fits(after)) return before + "\n" + after;
            if (Caption[i] == ' ') first = before;
        }
        return first.Length > 0 ? first : gui.FitTextToWidth(font, Caption, width);

        bool Fits(string text) => gui.MeasureText(font, text).X <= width;
    }
}
