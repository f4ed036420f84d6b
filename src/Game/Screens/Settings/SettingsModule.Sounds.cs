/*
 * Turns the two volume settings, held as 0 to 100, into on/off answers and factors from 0 to 1,
 * and stores new volumes before the current module is told, so a listener already reads the new
 * value.
 */
using System.Globalization;

namespace Lockwork.Game.Screens;

// How loud it is.
public sealed partial class SettingsModule
{
    public static bool IsSoundOn() => SoundVolume.GetFloat() > 1;
    public static bool IsMusicOn() => MusicVolume.GetFloat() > 1;
    public static float GetSoundVolume() => SoundVolume.GetFloat() / 100;
    public static float GetMusicVolume() => MusicVolume.GetFloat() / 100;

    /// <param name="volume">0 to 100.</param>
    public static void SetSoundVolume(float volume)
    {
        SoundVolume.SetFromText(volume.ToString(CultureInfo.InvariantCulture), store: true);
        UiManager.CurrentModule?.HandleMessage(MessageId.SoundVolumeChanged, MessageSubId.None, null, 0, null);
    }

    /// <inheritdoc cref="SetSoundVolume"/>
    public static void SetMusicVolume(float volume)
    {
        // Taken before the store overwrites it: going from 0 to 75 sends 0 while IsMusicOn already
        // answers true.
        bool before = IsMusicOn();
        MusicVolume.SetFromText(volume.ToString(CultureInfo.InvariantCulture), store: true);
        UiManager.CurrentModule?.HandleMessage(MessageId.MusicSwitched, MessageSubId.None, null, before ? 1 : 0, null);
    }
}
