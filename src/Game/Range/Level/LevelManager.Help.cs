/*
 * Opens and closes the help page, and holds the range still while it is open. ShowHelp runs on
 * each pass outside the menu: it reads the input, lets Toggle change the state, hands that state
 * to the clock and to Mlook, and then draws the page. Toggle also notes the time and the frame of
 * the change, which the next decision in ShowHelp depends on.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

// What each button does. The range stands still meanwhile.
public sealed partial class LevelManager
{
    /// <summary>Seconds of the wall clock between two changes.</summary>
    private const double LeastPause = 0.25;

    /// <summary>
    /// Picture is both the name of the texture under "mobile/" and the name that ShowKey gets; Y
    /// and TextY are in design units, from the top.
    /// </summary>
    private static readonly (string Picture, float Y, float TextY, string Russian, string Other)[] help =
    [
        ("breath_btn", 70, 86, "Задержать дыхание", "Hold breath"),
        ("fire_btn", 132, 148, "Огонь", "Fire"),
        ("menu_btn", 194, 210, "Возврат в главное меню", "Return to main menu"),
        ("mode_btn", 256, 272, "Одиночный/автоматический огонь", "Semi/Auto fire"),
        ("reload_btn", 318, 334, "Перезарядка", "Reload"),
        ("zoom_btn", 380, 396, "Прицеливание", "Aiming mode"),
        ("pause", 442, 458, "Информация", "Help"),
        ("pad_icon", 510, 528, "Тачпад", "Touch Pad"),
    ];

    /// <summary>
    /// Filled by ShowHelpPage, with the same index as the help table.
    /// </summary>
    private readonly Texture?[] helpPictures = new Texture?[help.Length];
    private bool pause;
    private double g_pause_time;
    private int pauseFrame;

    private void ShowHelp(GuiPass gui)
    {
        // The button is read before IsResting is tested, so a press made while the range is
        // covered is taken and dropped, not kept for later.
        bool isPressed = Mlook.get_btn_state_ex(Mlook.BTN.PAUSE, clear: true) == TOUCH_BTN_STATE.PRESS && !gui.IsResting;
        // Measured in real time, because the clock's scale is 0 during the pause. After a change
        // at 10.0, a press at 10.2 does nothing here and one at 10.3 toggles.
        if (isPressed && Host.Clock.RealTime - g_pause_time > LeastPause) Toggle();
        // The press that opened it is still there in this frame.
        else if (pause && pauseFrame != Host.Clock.Frame && (Host.Input.WentDown(0) || Host.Input.WentDown(Key.Escape)) && !gui.IsResting) Toggle();
        // Written on each pass, not just on a change, so another scale set during an exercise
        // lasts only until the next pass. OnDestroyed sets it to 1 again.
        Host.Clock.Scale = pause ? 0 : 1;
        Mlook.paus = pause;
        if (pause) ShowHelpPage(gui);
    }

    private void Toggle()
    {
        pause = !pause;
        g_pause_time = Host.Clock.RealTime;
        pauseFrame = Host.Clock.Frame;
    }

    private void ShowHelpPage(GuiPass gui)
    {
        float middle = width / 2;
        gui.Picture(Place(0, 0, width, height), menuTexture4);
        gui.Picture(Place(middle - 257, 0, 514, height), menuTexture4);
        // Without the round ends, which would be drawn out.
        gui.Picture(Place(middle - 257, 0, 514, 64), menuTexture9, new Rect(0.2f, 0, 0.6f, 1));
        gui.Label(Place(middle - 72, 16, 400, 58), IsRussian ? "УПРАВЛЕНИЕ" : "CONTROLS", menuInfo5);
        for (int i = 0; i < help.Length; i++)
        {
            var (picture, y, textY, russian, other) = help[i];
            // Loaded when the page is first shown and kept afterwards; an entry that is still null
            // is asked for again on the next pass.
            helpPictures[i] ??= Host.Resources.Texture("mobile/" + picture, mipmaps: true);
            Rect place = Place(middle - 214, y, 58, 58);
            gui.Picture(place, helpPictures[i]);
            Mlook.ShowKey(gui, picture, place);
            gui.Label(Place(middle - 140, textY, 400, 58), IsRussian ? russian : other, menuInfo5);
        }
    }
}
