/*
 * Renders sounds from code to WAV files, so that no recordings are needed. The table pairs a name
 * with a peak level and a Recipe, whose chained calls have already mixed their samples by the time
 * the table stands. Write then walks the firearm sounds and this table, has each recipe turned
 * into bytes by ToWav and hands them to the output folder under a path made from the name. A slow
 * copy goes beside the normal one for firearm sounds and for the names in the slowed list.
 */
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Sounds;

/// <summary>Makes every sound that the game ships with.</summary>
public static class SoundFiles
{
    /// <summary>Each sound with its loudest moment: an interface is quieter than a shot.</summary>
    private static readonly Dictionary<string, (float Peak, Recipe Recipe)> sounds = new()
    {
        // A small sear that gives way, and what it held coming to rest.
        [SoundNames.Click] = (0.6f, new Recipe(0.16f).Clang(0, 2350, 0.009f, 1).Hiss(0, 2500, 9000, 0.004f, 1.2f).Clang(0.034f, 1650, 0.014f, 0.7f).Hiss(0.034f, 1200, 6000, 0.006f, 0.8f)),
        [SoundNames.DryClick] = (0.78f, new Recipe(0.22f).Clang(0, 1480, 0.016f, 1).Glide(0, 420, 240, 0.018f, 0.8f).Hiss(0, 900, 7000, 0.005f, 1.5f).Clang(0.012f, 3900, 0.03f, 0.3f)),

        // The shot, the slide at work, and the answer of the walls.
        [SoundNames.Shot] = (0.85f, FirearmSounds.Crack(1.3f, weight: 0.4f).Clang(0.062f, 900, 0.03f, 0.06f).Clang(0.115f, 1150, 0.04f, 0.06f)
            .Hiss(0.03f, 120, 1500, 0.19f, 0.4f, 0.02f).Hiss(0.11f, 90, 900, 0.3f, 0.24f, 0.05f)),

        [SoundNames.Success] = (0.27f, new Recipe(0.9f).Ring(0, 523, 0.16f, 0.8f).Ring(0.09f, 659, 0.18f, 0.8f).Ring(0.18f, 784, 0.25f, 1).Ring(0.18f, 1568, 0.12f, 0.25f)),
        [SoundNames.Failure] = (0.5f, new Recipe(0.7f).Glide(0, 294, 277, 0.14f, 1).Ring(0, 588, 0.05f, 0.3f).Glide(0.16f, 220, 196, 0.2f, 1).Ring(0.16f, 440, 0.06f, 0.3f)),
        [SoundNames.Hit] = (0.32f, new Recipe(0.5f).Ring(0, 1319, 0.12f, 1).Ring(0, 2637, 0.06f, 0.4f).Hiss(0, 2500, 9000, 0.003f, 0.7f)),
        [SoundNames.Miss] = (0.6f, new Recipe(0.35f).Glide(0, 240, 120, 0.07f, 1).Hiss(0, 250, 1600, 0.035f, 1.6f)),
        [SoundNames.Reward] = (0.28f, new Recipe(1.4f).Ring(0, 784, 0.2f, 0.7f).Ring(0.08f, 988, 0.2f, 0.7f).Ring(0.16f, 1175, 0.2f, 0.7f).Ring(0.24f, 1568, 0.4f, 1).Ring(0.24f, 3136, 0.15f, 0.2f).Ring(0.3f, 2349, 0.3f, 0.25f)),

        [SoundNames.Presses[0]] = (0.3f, new Recipe(0.09f).Ring(0, 1250, 0.007f, 1).Hiss(0, 1800, 6000, 0.003f, 0.9f).Ring(0.002f, 420, 0.012f, 0.6f)),
        [SoundNames.Presses[1]] = (0.3f, new Recipe(0.09f).Ring(0, 1120, 0.008f, 1).Hiss(0, 1600, 5400, 0.003f, 0.9f).Ring(0.002f, 380, 0.012f, 0.6f)),
        [SoundNames.Taps[0]] = (0.22f, new Recipe(0.08f).Ring(0, 640, 0.01f, 1).Hiss(0, 700, 2600, 0.003f, 0.8f)),
        [SoundNames.Taps[1]] = (0.22f, new Recipe(0.08f).Ring(0, 720, 0.01f, 1).Hiss(0, 700, 2600, 0.003f, 0.8f)),
        [SoundNames.Taps[2]] = (0.22f, new Recipe(0.08f).Ring(0, 570, 0.011f, 1).Hiss(0, 600, 2400, 0.003f, 0.8f)),
        [SoundNames.Parts[0]] = (0.32f, new Recipe(0.3f).Clang(0, 1420, 0.05f, 1).Hiss(0, 2000, 8000, 0.003f, 0.8f)),
        [SoundNames.Parts[1]] = (0.32f, new Recipe(0.3f).Clang(0, 1780, 0.045f, 1).Hiss(0, 2000, 8000, 0.003f, 0.8f)),
        [SoundNames.Parts[2]] = (0.32f, new Recipe(0.32f).Clang(0, 1130, 0.055f, 1).Hiss(0, 1700, 7000, 0.003f, 0.8f)),
        [SoundNames.Places[0]] = (0.7f, new Recipe(0.25f).Glide(0, 300, 170, 0.025f, 1).Clang(0, 1250, 0.02f, 0.8f).Hiss(0, 900, 6000, 0.005f, 1.2f)),
        [SoundNames.Places[1]] = (0.7f, new Recipe(0.25f).Glide(0, 260, 150, 0.028f, 1).Clang(0, 1080, 0.022f, 0.8f).Hiss(0, 800, 5500, 0.005f, 1.2f)),
        [SoundNames.Notices[0]] = (0.23f, new Recipe(0.7f).Ring(0, 880, 0.12f, 0.8f).Ring(0.11f, 1175, 0.2f, 1).Ring(0.11f, 2350, 0.07f, 0.2f)),
        [SoundNames.Notices[1]] = (0.2f, new Recipe(0.6f).Ring(0, 988, 0.2f, 1).Ring(0, 1976, 0.08f, 0.25f)),
    };

    /// <summary>What sounds while a firearm works, and so is heard in slow motion too.</summary>
    private static readonly string[] slowed = [SoundNames.Click, SoundNames.Shot, SoundNames.DryClick];

    /// <summary>
    /// ToWav only reads a recipe's samples, so one recipe can serve for both speeds, in either
    /// order, and a repeated call gives the same bytes.
    /// </summary>
    public static void Write(OutputFolder folder)
    {
        // These get a slow copy without being named in the slowed list.
        foreach (var (name, (peak, recipe)) in FirearmSounds.All)
        {
            folder.Write($"{SoundNames.Folder}{name}.wav", recipe.ToWav(peak, slow: false));
            // The slow file holds the same samples, but its header gives 22050 a second instead of
            // 44100: it lasts twice as long and sounds an octave lower.
            folder.Write($"{SoundNames.Folder}{name}{SoundNames.SlowSuffix}.wav", recipe.ToWav(peak, slow: true));
        }
        // A name that is also among the firearm sounds would be handed to the folder a second time
        // under the same path.
        foreach (var (name, (peak, recipe)) in sounds)
        {
            folder.Write($"{SoundNames.Folder}{name}.wav", recipe.ToWav(peak, slow: false));
            // Click, for example, has 0.16 s or 7056 samples; its slow copy runs 0.32 s, and its
            // 2350 hertz clang is heard at 1175. A new sound that must follow slow motion has to
            // be added to the slowed list, or it gets only the normal file.
            if (slowed.Contains(name)) folder.Write($"{SoundNames.Folder}{name}{SoundNames.SlowSuffix}.wav", recipe.ToWav(peak, slow: true));
        }
    }
}
