using Lockwork.Content.Sounds;

namespace Lockwork.Content.Levels;

/// <summary>What is heard on the range, beside the pistol itself. A shot's tail is the hall's, and hits stand out against it.</summary>
internal static class RangeSounds
{
    /// <summary>Seconds after a shot in which its hit is heard: at once it would drown in it.</summary>
    private const float Way = 0.08f;

    public static readonly Dictionary<string, (float Peak, Recipe Recipe)> All = new()
    {
        // The walls answer longer than the shot lasts.
        ["shot"] = (0.7f, FirearmSounds.Crack(1.5f, weight: 0.28f)
            .Hiss(0.03f, 140, 2400, 0.12f, 0.5f, 0.01f).Hiss(0.09f, 110, 1300, 0.25f, 0.34f, 0.04f).Hiss(0.2f, 90, 700, 0.4f, 0.2f, 0.1f)),
        ["rifle_shot"] = (0.85f, FirearmSounds.Crack(1.5f, weight: 0.5f)
            .Hiss(0.03f, 160, 2800, 0.13f, 0.6f, 0.01f).Hiss(0.09f, 110, 1500, 0.27f, 0.4f, 0.04f).Hiss(0.2f, 90, 800, 0.42f, 0.24f, 0.1f)),
        // What is hit stands far away.
        ["knock"] = (0.5f, new Recipe(0.3f).Clang(0, 640, 0.014f, 1).Glide(0, 340, 190, 0.025f, 1.4f).Hiss(0, 900, 5200, 0.006f, 1.6f).After(Way)),
        // Concrete, further away than any board.
        ["thud"] = (0.34f, new Recipe(0.45f).Glide(0, 190, 90, 0.035f, 1.2f).Hiss(0, 200, 2200, 0.02f, 1.3f).Hiss(0.01f, 700, 3600, 0.07f, 0.25f).After(Way)),
        ["board_falls"] = (0.5f, new Recipe(0.7f).Hiss(0, 300, 1800, 0.1f, 0.15f, 0.16f).Glide(0.21f, 170, 80, 0.05f, 1.4f).Hiss(0.21f, 200, 3600, 0.025f, 1.5f).Clang(0.21f, 410, 0.03f, 0.6f).Glide(0.3f, 150, 85, 0.03f, 0.5f).Hiss(0.3f, 200, 2600, 0.014f, 0.6f)),
        ["board_rises"] = (0.3f, new Recipe(0.7f).Hiss(0, 400, 2600, 0.16f, 0.4f, 0.2f).Clang(0.4f, 520, 0.025f, 1).Hiss(0.4f, 600, 4000, 0.008f, 1)),
        ["siren"] = (0.34f, new Recipe(1.3f).Ring(0, 740, 0.5f, 1).Ring(0, 1480, 0.35f, 0.4f).Ring(0, 2220, 0.25f, 0.2f).Ring(0.02f, 744, 0.5f, 0.7f)),
        // The fans of the hall, far away.
        ["hall"] = (0.1f, new Recipe(6.5f).Hiss(0, 60, 420, 60, 1, 0.01f).Loop(0.5f)),
    };
}
