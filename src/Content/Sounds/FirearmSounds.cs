/*
 * Builds a table from sound names to a recipe and its peak, once, when the class is initialised.
 * Some entries chain their recipe on the spot; the others come from helpers, where weight, or
 * pitch and fade, turn one pattern into several sizes. Shot starts from Crack, which sets the
 * length and the blow, and adds two later, quieter hisses; QuietShot is a pattern of its own. Each
 * helper call starts a new Recipe, so no two entries share one. Entries are set by key, so a name
 * written twice raises no error: the later one replaces the earlier.
 */
namespace Lockwork.Content.Sounds;

/// <summary>How firearms sound at work: each calibre, and each kind of mechanism. The rules of their descriptions call these names.</summary>
public static class FirearmSounds
{
    /// <summary>Each with its loudest moment.</summary>
    public static readonly Dictionary<string, (float Peak, Recipe Recipe)> All = new()
    {
        ["shot_32"] = (0.6f, Shot(weight: 0)),
        ["shot_38"] = (0.7f, Shot(weight: 0.35f)),
        ["shot_9mm"] = (0.7f, Shot(weight: 0.28f)),
        ["shot_556"] = (0.85f, Shot(weight: 0.5f)),
        ["shot_762"] = (0.9f, Shot(weight: 0.72f)),
        ["shot_308"] = (0.95f, Shot(weight: 0.85f)),
        ["shot_12"] = (0.95f, Shot(weight: 1)),
        ["quiet_9mm"] = (0.3f, QuietShot(weight: 0.2f)),
        ["quiet_308"] = (0.45f, QuietShot(weight: 0.9f)),

        // Triggers, hammers and levers: small steel that gives way and comes to rest.
        ["trigger"] = (0.4f, new Recipe(0.12f).Clang(0, 2900, 0.006f, 0.8f).Hiss(0, 3000, 9000, 0.003f, 1)),
        ["hammer"] = (0.7f, new Recipe(0.2f).Clang(0, 1480, 0.014f, 1).Glide(0, 420, 240, 0.018f, 0.8f).Hiss(0, 900, 7000, 0.005f, 1.5f).Clang(0.01f, 3900, 0.02f, 0.3f)),
        ["cock"] = (0.55f, new Recipe(0.3f).Hiss(0, 1500, 5000, 0.03f, 0.25f, 0.05f).Clang(0.07f, 2500, 0.012f, 0.7f).Hiss(0.07f, 2500, 9000, 0.003f, 0.9f).Clang(0.13f, 1750, 0.02f, 1).Hiss(0.13f, 1500, 8000, 0.004f, 1)),
        ["small_safety"] = (0.42f, new Recipe(0.13f).Clang(0, 2900, 0.007f, 1).Hiss(0, 3000, 10000, 0.003f, 1.1f).Clang(0.027f, 2150, 0.01f, 0.7f).Hiss(0.027f, 1600, 7000, 0.005f, 0.7f)),
        ["safety"] = (0.5f, new Recipe(0.16f).Clang(0, 2350, 0.009f, 1).Hiss(0, 2500, 9000, 0.004f, 1.2f).Clang(0.034f, 1650, 0.014f, 0.7f).Hiss(0.034f, 1200, 6000, 0.006f, 0.8f)),
        ["selector"] = (0.5f, new Recipe(0.14f).Clang(0, 1900, 0.012f, 1).Hiss(0, 1800, 8000, 0.005f, 1.3f).Glide(0, 700, 500, 0.008f, 0.4f)),

        // A pistol's slide, drawn back and let go.
        ["slide_back"] = (0.55f, SlideBack()),
        ["slide_home"] = (0.78f, SlideHome()),
        ["small_slide_back"] = (0.46f, SlideBack(pitch: 1.32f, fade: 0.7f)),
        ["small_slide_home"] = (0.66f, SlideHome(pitch: 1.28f, fade: 0.75f)),
        ["magazine_out"] = (0.6f, MagazineOut()),
        ["magazine_in"] = (0.75f, MagazineIn()),

        ["small_magazine_out"] = (0.5f, MagazineOut(pitch: 1.25f, fade: 0.8f)),
        ["small_magazine_in"] = (0.62f, MagazineIn(pitch: 1.3f, fade: 0.75f)),

        // Long steel magazines, and the belt's box.
        ["box_out"] = (0.65f, BoxOut()),
        ["box_in"] = (0.8f, BoxIn()),
        ["short_box_out"] = (0.55f, BoxOut(pitch: 1.22f, fade: 0.8f)),
        ["short_box_in"] = (0.7f, BoxIn(pitch: 1.2f, fade: 0.85f)),
        ["straight_box_out"] = (0.6f, BoxOut(pitch: 1.1f, fade: 1.25f)),
        ["straight_box_in"] = (0.75f, BoxIn(pitch: 0.9f, fade: 0.75f)),
        ["belt_box_out"] = (0.7f, BoxOut(pitch: 0.72f, fade: 1.3f)),
        ["belt_box_in"] = (0.85f, BoxIn(pitch: 0.7f, fade: 1.35f)),

        // A revolver: clockwork.
        ["cylinder_turn"] = (0.42f, new Recipe(0.14f).Clang(0, 3300, 0.009f, 0.8f).Hiss(0, 3500, 10000, 0.003f, 0.9f).Clang(0.03f, 2400, 0.014f, 0.6f)),
        ["cylinder_out"] = (0.6f, new Recipe(0.35f).Clang(0, 2600, 0.01f, 0.9f).Hiss(0, 2200, 8000, 0.004f, 1).Hiss(0.03f, 900, 3600, 0.05f, 0.35f, 0.06f).Clang(0.14f, 900, 0.05f, 0.8f).Hiss(0.14f, 700, 5000, 0.008f, 0.9f)),
        ["cylinder_in"] = (0.72f, new Recipe(0.3f).Hiss(0, 900, 3600, 0.02f, 0.3f, 0.04f).Clang(0.05f, 1250, 0.05f, 1).Glide(0.05f, 300, 170, 0.02f, 0.8f).Hiss(0.05f, 700, 7000, 0.009f, 1.3f).Clang(0.07f, 3000, 0.012f, 0.5f)),
        ["cylinder_spin"] = (0.5f, Ratchet(clicks: 13, first: 0.035f, slower: 1.14f, pitch: 3100)),
        ["cases_out"] = (0.5f, new Recipe(0.55f).Hiss(0, 1500, 6000, 0.03f, 0.4f, 0.03f).Clang(0.07f, 3600, 0.05f, 0.6f).Clang(0.1f, 4300, 0.045f, 0.5f).Clang(0.135f, 3950, 0.05f, 0.5f).Clang(0.19f, 4700, 0.04f, 0.4f).Clang(0.26f, 4100, 0.05f, 0.3f)),
        ["round_in"] = (0.42f, new Recipe(0.16f).Hiss(0, 1300, 5000, 0.02f, 0.4f, 0.025f).Clang(0.03f, 2700, 0.02f, 0.7f).Hiss(0.03f, 1800, 8000, 0.004f, 0.9f)),

        // A bolt that is turned and drawn by hand.
        ["bolt_up"] = (0.5f, new Recipe(0.2f).Hiss(0, 1200, 4200, 0.025f, 0.35f, 0.04f).Clang(0.045f, 1350, 0.02f, 1).Hiss(0.045f, 1000, 6500, 0.007f, 1.1f)),
        ["bolt_back"] = (0.6f, new Recipe(0.34f).Hiss(0, 1400, 5200, 0.05f, 0.45f, 0.12f).Clang(0.14f, 960, 0.03f, 1).Hiss(0.14f, 700, 5600, 0.009f, 1.2f)),
        ["bolt_home"] = (0.62f, new Recipe(0.34f).Hiss(0, 1300, 5000, 0.05f, 0.4f, 0.11f).Clang(0.13f, 1120, 0.028f, 1).Glide(0.13f, 260, 160, 0.02f, 0.7f).Hiss(0.13f, 800, 6200, 0.009f, 1.2f)),
        ["bolt_down"] = (0.55f, new Recipe(0.2f).Hiss(0, 1200, 4200, 0.02f, 0.3f, 0.035f).Clang(0.04f, 1080, 0.024f, 1).Glide(0.04f, 240, 150, 0.02f, 0.8f).Hiss(0.04f, 700, 5600, 0.008f, 1.1f)),

        // A pump: wood and a long way of steel.
        ["pump_back"] = (0.8f, new Recipe(0.36f).Clang(0, 760, 0.02f, 0.6f).Hiss(0, 700, 4200, 0.05f, 0.7f, 0.1f).Clang(0.12f, 590, 0.045f, 1).Glide(0.12f, 220, 110, 0.04f, 1.1f).Hiss(0.12f, 400, 4600, 0.016f, 1.5f)),
        ["pump_home"] = (0.85f, new Recipe(0.38f).Hiss(0, 800, 4600, 0.05f, 0.7f, 0.1f).Clang(0.12f, 700, 0.05f, 1).Glide(0.12f, 190, 95, 0.045f, 1.3f).Hiss(0.12f, 400, 5200, 0.016f, 1.6f).Clang(0.145f, 1500, 0.02f, 0.5f)),
        ["shell_in"] = (0.55f, new Recipe(0.26f).Hiss(0, 700, 3000, 0.04f, 0.5f, 0.07f).Clang(0.09f, 1500, 0.014f, 0.9f).Hiss(0.09f, 1000, 6000, 0.005f, 1).Glide(0.09f, 330, 220, 0.02f, 0.6f)),

        // Heavy bolts that run by themselves: open bolt, gas piston, belt.
        ["carrier_back"] = (0.55f, new Recipe(0.2f).Clang(0, 640, 0.03f, 1).Hiss(0, 400, 4200, 0.012f, 1.2f).Clang(0.012f, 1500, 0.02f, 0.4f)),
        ["carrier_home"] = (0.8f, new Recipe(0.3f).Hiss(0, 900, 4600, 0.02f, 0.4f, 0.03f).Clang(0.035f, 780, 0.05f, 1).Glide(0.035f, 170, 85, 0.04f, 1.3f).Hiss(0.035f, 400, 6200, 0.014f, 1.5f)),
        ["open_bolt"] = (0.62f, new Recipe(0.24f).Hiss(0, 600, 2800, 0.02f, 0.5f, 0.03f).Clang(0.03f, 430, 0.03f, 1).Glide(0.03f, 150, 80, 0.03f, 1.2f).Hiss(0.03f, 300, 3600, 0.012f, 1.2f)),
        ["draw_bolt"] = (0.7f, new Recipe(0.42f).Hiss(0, 700, 3600, 0.06f, 0.6f, 0.14f).Clang(0.17f, 560, 0.045f, 1).Glide(0.17f, 200, 110, 0.035f, 1).Hiss(0.17f, 400, 4800, 0.014f, 1.3f).Clang(0.23f, 1900, 0.014f, 0.6f)),
        ["belt_step"] = (0.4f, new Recipe(0.14f).Clang(0, 2500, 0.02f, 0.7f).Clang(0.014f, 3300, 0.016f, 0.6f).Hiss(0, 2000, 8000, 0.006f, 0.8f)),
        ["belt_in"] = (0.6f, Ratchet(clicks: 9, first: 0.05f, slower: 1.02f, pitch: 2300)),
        ["cover_open"] = (0.65f, new Recipe(0.45f).Clang(0, 1300, 0.02f, 0.9f).Hiss(0, 1000, 6000, 0.006f, 1).Hiss(0.04f, 400, 1800, 0.09f, 0.4f, 0.1f).Clang(0.24f, 420, 0.07f, 0.7f).Hiss(0.24f, 300, 3000, 0.012f, 0.8f)),
        ["cover_close"] = (0.85f, new Recipe(0.4f).Clang(0, 520, 0.07f, 1).Glide(0, 170, 90, 0.045f, 1.3f).Hiss(0, 300, 4600, 0.018f, 1.5f).Clang(0.03f, 1700, 0.02f, 0.6f)),

        // What holds other parts: a drift taps a pin twice, and it slides out; a screw turns twice and is free.
        ["pin_out"] = (0.5f, new Recipe(0.3f).Clang(0, 2700, 0.014f, 1).Glide(0, 620, 480, 0.01f, 0.5f).Hiss(0, 2200, 9000, 0.003f, 0.9f)
            .Clang(0.11f, 2950, 0.018f, 0.8f).Hiss(0.11f, 2200, 9000, 0.003f, 0.7f).Hiss(0.13f, 3000, 8000, 0.03f, 0.12f, 0.03f)),
        ["screw_out"] = (0.38f, new Recipe(0.42f).Hiss(0, 1900, 6400, 0.035f, 0.5f, 0.06f).Hiss(0.13f, 2100, 6800, 0.035f, 0.5f, 0.06f).Clang(0.27f, 2300, 0.016f, 0.7f)),

        // What is put on, unfolded or switched.
        ["screw_on"] = (0.4f, new Recipe(0.6f).Hiss(0, 1800, 6000, 0.05f, 0.5f, 0.09f).Hiss(0.17f, 1800, 6000, 0.05f, 0.5f, 0.09f).Hiss(0.34f, 1800, 6000, 0.05f, 0.5f, 0.08f).Clang(0.45f, 1900, 0.02f, 0.6f)),
        ["snap_on"] = (0.6f, new Recipe(0.24f).Hiss(0, 1000, 4000, 0.02f, 0.4f, 0.03f).Clang(0.035f, 1150, 0.03f, 1).Hiss(0.035f, 900, 6500, 0.007f, 1.2f).Clang(0.06f, 2600, 0.012f, 0.5f)),
        ["fold"] = (0.6f, new Recipe(0.45f).Clang(0, 1700, 0.012f, 0.7f).Hiss(0.02f, 700, 2600, 0.09f, 0.4f, 0.1f).Clang(0.22f, 680, 0.05f, 1).Glide(0.22f, 240, 140, 0.03f, 0.8f).Hiss(0.22f, 500, 5000, 0.01f, 1.2f)),
        ["switch"] = (0.35f, new Recipe(0.09f).Ring(0, 2100, 0.005f, 1).Hiss(0, 2600, 8000, 0.002f, 1).Ring(0.012f, 1300, 0.006f, 0.5f)),
    };

    /// <summary>How every shot begins: a short hard crack, and the push of air behind it.</summary>
    /// <param name="weight">From a pocket pistol's 0 to a shotgun's 1: lower, longer, wider.</param>
    internal static Recipe Crack(float seconds, float weight) => new Recipe(seconds)
        .Hiss(0, 320 - 170 * weight, 6500 - 2500 * weight, 0.004f + 0.003f * weight, 5).Glide(0, 230 - 100 * weight, 62 - 24 * weight, 0.025f + 0.012f * weight, 0.35f + 0.45f * weight)
        .Hiss(0, 70 - 20 * weight, 2100 - 800 * weight, 0.022f + 0.008f * weight, 1.6f + 0.6f * weight).Squash(1);

    /// <summary>In the open, where few walls answer.</summary>
    private static Recipe Shot(float weight) => Crack(1.1f + weight * 0.6f, weight)
        .Hiss(0.03f, 140 - 50 * weight, 1700 - 500 * weight, 0.15f + 0.13f * weight, 0.34f + 0.12f * weight, 0.02f)
        .Hiss(0.11f, 100 - 30 * weight, 1000 - 250 * weight, 0.24f + 0.2f * weight, 0.19f + 0.11f * weight, 0.05f);

    /// <summary>Through a suppressor: a cough of air, and the bullet's own short hiss.</summary>
    private static Recipe QuietShot(float weight) => new Recipe(0.6f + weight * 0.3f)
        .Hiss(0, 260 - 90 * weight, 3800, 0.012f + 0.005f * weight, 3, 0.0015f).Glide(0, 150 - 40 * weight, 70, 0.02f + 0.01f * weight, 0.9f)
        .Hiss(0.01f, 900, 7000, 0.03f, 0.4f, 0.012f).Hiss(0.03f, 150, 1200, 0.08f + 0.06f * weight, 0.2f, 0.02f);

    // What most firearms have, each in its own size: higher and shorter is smaller.
    private static Recipe SlideBack(float pitch = 1, float fade = 1) => new Recipe(0.22f)
        .Hiss(0, 900 * pitch, 4200 * pitch, 0.03f * fade, 0.5f, 0.05f)
        .Clang(0.055f, 820 * pitch, 0.03f * fade, 0.8f).Hiss(0.055f, 400 * pitch, 5000 * pitch, 0.012f * fade, 1.2f);

    /// <summary>
    /// A short rub, then the blow: clang, glide and hiss all start at 0.035 to be heard as one, so
    /// their times have to move together. Pitch multiplies the frequencies and fade the decay,
    /// while starts, levels and the length stay. small_slide_home, with 1.28 and 0.75, thus has its
    /// clang at 1331 instead of 1040, fading over 0.034 instead of 0.045. That it is softer comes
    /// from its Peak in the table, 0.66 beside 0.78.
    /// </summary>
    private static Recipe SlideHome(float pitch = 1, float fade = 1) => new Recipe(0.26f)
        .Hiss(0, 1100 * pitch, 5200 * pitch, 0.02f * fade, 0.4f, 0.03f)
        .Clang(0.035f, 1040 * pitch, 0.045f * fade, 1).Glide(0.035f, 210 * pitch, 120 * pitch, 0.03f * fade, 0.9f).Hiss(0.035f, 500 * pitch, 7000 * pitch, 0.012f * fade, 1.4f);

    /// <summary>
    /// Three steps: the catch at 0, the way out from 0.03, and a faint low knock at 0.16. Fade
    /// leaves these starts alone, and also the last number of the long hiss, so a smaller magazine
    /// sounds higher and drier but not quicker. In small_magazine_out the knock goes from 480 to
    /// 600, and its decay from 0.05 to 0.04.
    /// </summary>
    private static Recipe MagazineOut(float pitch = 1, float fade = 1) => new Recipe(0.4f)
        .Clang(0, 2100 * pitch, 0.01f * fade, 0.9f).Hiss(0, 2000 * pitch, 8000 * pitch, 0.004f * fade, 0.9f)
        .Hiss(0.03f, 600 * pitch, 2600 * pitch, 0.07f * fade, 0.5f, 0.08f)
        .Clang(0.16f, 480 * pitch, 0.05f * fade, 0.25f);

    /// <summary>
    /// The steps of MagazineOut turned round: the way in, the seat at 0.035, where glide, clang and
    /// hiss start together, and a light click at 0.06. Pitch multiplies both ends of the glide, so
    /// its fall stays one octave: 260 to 130 as written, 338 to 169 at 1.3. Scaling one end alone
    /// would change the shape of the blow and not just its size.
    /// </summary>
    private static Recipe MagazineIn(float pitch = 1, float fade = 1) => new Recipe(0.26f)
        .Hiss(0, 700 * pitch, 3200 * pitch, 0.02f * fade, 0.4f, 0.03f)
        .Glide(0.035f, 260 * pitch, 130 * pitch, 0.035f * fade, 1.2f).Clang(0.035f, 610 * pitch, 0.022f * fade, 0.7f).Hiss(0.035f, 600 * pitch, 5200 * pitch, 0.01f * fade, 1.3f)
        .Clang(0.06f, 2500 * pitch, 0.012f * fade, 0.5f);

    /// <summary>
    /// Built like MagazineOut, but lower and with later steps. Pitch and fade need not go together:
    /// straight_box_out, with 1.1 and 1.25, is higher and yet rings longer, while belt_box_out,
    /// with 0.72 and 1.3, brings the knock from 360 down to 259. Four entries are made here, so a
    /// number changed in this chain changes them all; a single one is tuned through its arguments.
    /// </summary>
    private static Recipe BoxOut(float pitch = 1, float fade = 1) => new Recipe(0.45f)
        .Clang(0, 1500 * pitch, 0.016f * fade, 1).Hiss(0, 1500 * pitch, 7000 * pitch, 0.005f * fade, 1)
        .Hiss(0.05f, 500 * pitch, 2400 * pitch, 0.08f * fade, 0.5f, 0.09f)
        .Clang(0.2f, 360 * pitch, 0.06f * fade, 0.35f);

    /// <summary>
    /// Unlike MagazineIn it begins with a hard touch at 0, before the seat at 0.09 and the click at
    /// 0.115. The length is 0.34 whatever fade is, which leaves 0.225 after the click. With
    /// belt_box_in's 1.35 the glide decays over 0.054 instead of 0.04; a much larger fade would
    /// need a longer recipe.
    /// </summary>
    private static Recipe BoxIn(float pitch = 1, float fade = 1) => new Recipe(0.34f)
        .Clang(0, 540 * pitch, 0.03f * fade, 0.6f).Hiss(0, 600 * pitch, 3800 * pitch, 0.012f * fade, 0.9f)
        .Glide(0.09f, 230 * pitch, 110 * pitch, 0.04f * fade, 1.3f).Clang(0.09f, 470 * pitch, 0.03f * fade, 0.8f).Hiss(0.09f, 500 * pitch, 5200 * pitch, 0.01f * fade, 1.3f)
        .Clang(0.115f, 2100 * pitch, 0.014f * fade, 0.6f);

    /// <summary>A wheel that runs past its catch and comes to rest.</summary>
    private static Recipe Ratchet(int clicks, float first, float slower, float pitch)
    {
        // A tail on top of the pauses, so that the last click can die away. With no clicks both
        // loops are skipped, and a recipe of just this length comes back with nothing in it.
        float length = 0.15f;
        // Adds up the pauses beforehand, since the recipe is given its length when it is made. The
        // first pause is first itself, as any slower to the power 0 is 1; each later one is slower
        // times the one before. cylinder_spin, with 13 clicks, 0.035 and 1.14, comes to a length
        // of about 1.27; belt_in, with 9, 0.05 and 1.02, runs almost evenly and comes to 0.64.
        for (int i = 0; i < clicks; i++) length += first * MathF.Pow(slower, i);
        var recipe = new Recipe(length);
        float at = 0;
        for (int i = 0; i < clicks; i++)
        {
            // Falls from 1 towards a half without reaching it: the last of 13 clicks has about
            // 0.54. The product with 0.5f comes first and makes the division one of floats; i /
            // clicks in brackets would divide whole numbers and give 0 each time.
            float level = 1 - 0.5f * i / clicks;
            // What the chain returns is dropped, so the loop relies on Clang and Hiss adding to
            // this very recipe. The pitch goes round in threes, so that neighbours differ: 3100,
            // 3193, 3286, then 3100 again. The hiss keeps its band at any pitch.
            recipe.Clang(at, pitch * (1 + 0.03f * (i % 3)), 0.008f, level * 0.8f).Hiss(at, 3000, 9000, 0.003f, level);
            // Has to grow by the same term as the sum above, or the clicks would no longer fit the
            // length. It steps after the click, so the first sounds at 0 and a pause still follows
            // the last: in cylinder_spin that one falls at about 0.95.
            at += first * MathF.Pow(slower, i);
        }
        return recipe;
    }
}
