/*
 * Builds the sound tab: two volume sliders on the left, and on the right the list of music tracks
 * with buttons for the previous and next one. Volumes take effect while a slider moves, through
 * SliderMoved, whereas a track picked from the list waits for Apply. The list's row number doubles
 * as the music number, so the order of the names must follow that of the archives.
 */
namespace Lockwork.Game.Screens;

/// <summary>How loud sounds and music are, and what is played.</summary>
internal sealed class SoundPage : SettingsPage
{
    private const int SliderWidth = 200, ButtonHeight = 22, MostArchives = 11;
    private const string MusicNames = "music_";

    private TextList music = null!;

    public override void Build(int width, int height)
    {
        Heading(Left, 0, "settings_sounds");
        // The slider's id matters here: SliderMoved tells the two volumes apart by it.
        Slider(ElementId.SoundVolume, SliderBelow, SliderWidth, 100 * SettingsModule.GetSoundVolume());
        Heading(Left, SliderStep, "settings_music");
        Slider(ElementId.MusicVolume, SliderStep + SliderBelow, SliderWidth, 100 * SettingsModule.GetMusicVolume());

        // With a width of 560, x is 340, room 220 and half 109, so two buttons and the gap of 2
        // fill the column exactly.
        int x = Left + SliderWidth + 20, room = width - x, half = room / 2 - 1;
        Heading(x, 0, "settings_tracks");
        List<string> names = [.. Enumerable.Range(0, Math.Min(ArchiveNames.MusicArchives, MostArchives)).Select(i => Gui.Translate(Pairs.Key(MusicNames, i)))];
        UiControl list = Gui.CreateTextList(ElementId.MusicTracks, (x, 22, room, height - ButtonHeight - 26), 6, names, ControlFlags.ListRows | ControlFlags.Shadow, Layer);
        (list.Color, list.HighlightColor) = (Palette.White75, Palette.White90);
        music = (TextList)list.Widget!;
        music.BackgroundAlpha = 0.5f;
        // The stored number may lie beyond the rows shown, so it is capped at the last one; an
        // empty list gives -1, which Apply treats as no choice.
        music.Select(Math.Min(Util.GetInt(GuiSounds.MusicNumberKey), names.Count - 1));
        foreach ((ElementId id, int place, string sprite) in (ReadOnlySpan<(ElementId, int, string)>)
            [(ElementId.PreviousTrack, x, SpriteNames.Previous), (ElementId.NextTrack, x + half + 2, SpriteNames.Next)])
        {
            // The button has no caption; the arrow is a separate sprite laid over its middle.
            Gui.CreateButton(id, (place, height - ButtonHeight, half, ButtonHeight), "", layer: Layer).Skin = Gui.GreyGradientSkin;
            Gui.CreateTintedSpriteByName(ElementId.Automatic, (place + half / 2 - 10, height - ButtonHeight + 1, 0, 0), AppController.Instance!.InterfaceAtlas, sprite,
                Palette.Amber90, layer: Layer);
        }
    }

    public override SettingsChange SliderMoved(ElementId slider, float value)
    {
        switch (slider)
        {
            case ElementId.SoundVolume:
                SettingsModule.SetSoundVolume(value);
                return SettingsChange.Sound;
            case ElementId.MusicVolume:
                SettingsModule.SetMusicVolume(value);
                return SettingsChange.Music;
            default:
                return SettingsChange.None;
        }
    }

    public override SettingsChange Apply()
    {
        // Past this line the stored number differs from the selection. The check after the unload
        // reads it again, so a match there means that it has changed in between.
        if (music.Selected < 0 || music.Selected == Util.GetInt(GuiSounds.MusicNumberKey)) return SettingsChange.None;
        Gui.Sounds.UnloadMusicBundle(music.Selected);
        // Offline another one may be on its way by now, and the player was told.
        if (Gui.Sounds.MusicRequested && Util.GetInt(GuiSounds.MusicNumberKey) == music.Selected) AppController.ShowNotice(GuiSounds.MusicToast, Gui.Translate("music_changes"));
        // A new track isn't reported; on this page the Music flag stands for the volume alone.
        return SettingsChange.None;
    }
}
