using Lockwork.Content.Sounds;

namespace Lockwork.Content.Levels;

/// <summary>What is heard on the range, beside the pistol itself. A shot's tail is the hall's, and hits stand out against it.</summary>
internal static class RangeSounds
{
    public static readonly Dictionary<string, (float Peak, Recipe Recipe)> All = new()
    {
        // A crack that ends at once, and the walls that answer.
        ["shot"] = (0.62f, new Recipe(1.5f).Hiss(0, 250, 15000, 0.02f, 9).Glide(0, 180, 52, 0.06f, 1.3f).Hiss(0.003f, 70, 2000, 0.06f, 6).Squash(1.3f)
            .Hiss(0.034f, 140, 2400, 0.12f, 0.7f, 0.01f).Hiss(0.09f, 110, 1300, 0.25f, 0.4f, 0.04f).Hiss(0.2f, 90, 700, 0.4f, 0.16f, 0.1f)),
        ["rifle_shot"] = (0.66f, new Recipe(1.5f).Hiss(0, 500, 16000, 0.016f, 10).Glide(0, 150, 46, 0.07f, 1.5f).Hiss(0.002f, 70, 2600, 0.07f, 7).Squash(1.5f)
            .Hiss(0.03f, 160, 2800, 0.13f, 0.8f, 0.01f).Hiss(0.09f, 110, 1500, 0.27f, 0.45f, 0.04f).Hiss(0.2f, 90, 800, 0.42f, 0.18f, 0.1f)),
        ["knock"] = (0.5f, new Recipe(0.22f).Clang(0, 640, 0.014f, 1).Glide(0, 340, 190, 0.025f, 1.4f).Hiss(0, 900, 5200, 0.006f, 1.6f)),
        // Concrete, further away than any board.
        ["thud"] = (0.34f, new Recipe(0.35f).Glide(0, 190, 90, 0.035f, 1.2f).Hiss(0, 200, 2200, 0.02f, 1.3f).Hiss(0.01f, 700, 3600, 0.07f, 0.25f)),
        ["board_falls"] = (0.5f, new Recipe(0.7f).Hiss(0, 300, 1800, 0.1f, 0.15f, 0.16f).Glide(0.21f, 170, 80, 0.05f, 1.4f).Hiss(0.21f, 200, 3600, 0.025f, 1.5f).Clang(0.21f, 410, 0.03f, 0.6f).Glide(0.3f, 150, 85, 0.03f, 0.5f).Hiss(0.3f, 200, 2600, 0.014f, 0.6f)),
        ["board_rises"] = (0.3f, new Recipe(0.7f).Hiss(0, 400, 2600, 0.16f, 0.4f, 0.2f).Clang(0.4f, 520, 0.025f, 1).Hiss(0.4f, 600, 4000, 0.008f, 1)),
        ["siren"] = (0.34f, new Recipe(1.3f).Ring(0, 740, 0.5f, 1).Ring(0, 1480, 0.35f, 0.4f).Ring(0, 2220, 0.25f, 0.2f).Ring(0.02f, 744, 0.5f, 0.7f)),
        // The fans of the hall, far away.
        ["hall"] = (0.1f, new Recipe(6).Hiss(0, 60, 420, 60, 1, 0.01f)),
    };
}
