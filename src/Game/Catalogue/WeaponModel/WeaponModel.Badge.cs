using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// Signs on an item's card: how many parts it has and how far it shoots, the arrows of the tiles that lead to the other map, a developer's number.
public sealed partial class WeaponModel
{
    private const float PulseExponent = 2, PulseSpeed = 0.5f, PulseDivisor = 5, PulsePeak = 0.8f;

    /// <summary>By range class.</summary>
    private static readonly Color[] rangeColors = [new(0.6f, 0.6f, 0.6f), new(0.75f, 0, 0), new(0.75f, 0.75f, 0), new(0, 0.75f, 0), new(0.75f, 0.75f, 0.75f)];

    public void DrawRangeBadge(float x, float y, float alpha)
    {
        const ControlFlags numberFont = ControlFlags.Small | ControlFlags.Bold;
        // Right of the coloured bar.
        const int left = 12, width = 65, height = 37;
        if (!HasRangeBadge || AppController.Instance?.SharedAtlas is not { } atlas) return;
        UiManager gui = UiManager.Instance;
        int range = GetRangeClass();
        Color color = rangeColors[range];
        atlas.DrawSpriteAtByName(x, y, range == 0 ? SharedSprites.RangeBadgeFar : SharedSprites.RangeBadge, color with { A = 0.9f * alpha });
        ref TextBlock? number = ref TextCache[(int)ItemText.BadgeNumber];
        number ??= gui.CreateTextBlock(Util.FormatText(gui.Translate("badge_parts"), BadgeNumber), numberFont);
        Color numberColor = range == 0 ? Palette.White90.WithAlphaScale(alpha)
            : new(MathF.Min(1, 2 * color.R), MathF.Min(1, 2 * color.G), MathF.Min(1, 2 * color.B), 0.8f * alpha);
        gui.DrawTextBlockInRect((x + left, y + 1, width, height), number, numberColor, numberFont | ControlFlags.Shadow | ControlFlags.Centre);
        gui.DrawTextBlockInRect((x + left, y + 17, width, height), gui.GetCachedTextBlock(GetRangeText(), ControlFlags.None),
            (range == 0 ? Color.White : Palette.White75).WithAlphaScale(alpha), ControlFlags.Centre);
    }

    /// <summary>A column of one sprite, through which a light runs.</summary>
    /// <param name="phase">Where the light is, a round for each whole number.</param>
    private static void DrawPulseStrip(SpriteAtlas atlas, string sprite, bool reversed, float x, float y, float length, float scale, Color color, float phase)
    {
        int index = atlas.FindSprite(sprite);
        float step = atlas.GetSpriteHeight(index) * scale;
        int count = step > 0 ? (int)(length / step) : 0;
        for (int i = 0; i < count; i++)
        {
            float t = count == 1 ? 0 : i / (count - 1f);
            float light = MathF.Pow(PulseShape((reversed ? 1 - t : t) / PulseDivisor + phase, PulsePeak), PulseExponent);
            atlas.DrawSpriteAt(x, y + (length - step * count) / count + i * step, index, color.WithAlphaScale(light), scale);
        }
    }

    /// <summary>Rises softly up to the peak and falls after it, between 0 and 1.</summary>
    private static float PulseShape(float phase, float peak)
    {
        phase -= MathF.Floor(phase);
        float height = phase < peak ? phase / peak : 1 - (phase - peak) / (1 - peak);
        return MathF.Sin(height * MathF.PI / 2);
    }

    /// <summary>Beside the two tiles that lead from one map to the other.</summary>
    private void DrawWayToOtherMap(AppController app, in Rect square)
    {
        if (app.SharedAtlas is not { } atlas || Id is not (ToSecondMap or ToFirstMap)) return;
        bool back = Id == ToFirstMap;
        float scale = 3 * app.Map.MapScale(), phase = -PulseSpeed * (float)Util.SecondsSinceClockStart();
        DrawPulseStrip(atlas, back ? SharedSprites.PulseBack : SharedSprites.PulseOnward, back, square.Right + 4 * scale, square.Y + (back ? 17 * scale : 0),
            square.Height - (back ? 60 * scale : 0), scale, Palette.Green, phase);
    }

    /// <summary>The price, in thousands.</summary>
    private void DrawDeveloperNumber(AppController app, in Rect ground)
    {
        if (SpecA == null || app.SharedAtlas is not { } atlas) return;
        string digits = (SpecA.First / 1000).ToString(CultureInfo.InvariantCulture);
        float scale = 1.5f * app.Map.MapScale(), x = ground.X + 256 * scale - 50 * scale * digits.Length;
        foreach (char digit in digits)
        {
            atlas.DrawSpriteAtByName(x, ground.Y - 30 * scale, SharedSprites.DigitPrefix + digit, Color.White, 5 * scale);
            x += 50 * scale;
        }
    }
}
