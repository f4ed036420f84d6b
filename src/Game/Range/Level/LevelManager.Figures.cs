/*
 * Draws the figures of a running exercise on each pass in which the menu isn't shown. ShowFigures
 * lays the strips first and the numbers over them, then calls ShowBonus while the target manager
 * counts its bonus, and ShowMode for a weapon with weaponK 1. ShowMode also takes the press that
 * changes the fire mode. Place works with pH, width and height, so PrepareStyles has to run
 * before.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

// What is seen of the exercise above the hall: score, last hit, rounds, shots, time.
public sealed partial class LevelManager
{
    private void ShowFigures(GuiPass gui)
    {
        float middle = width / 2;
        Strip(middle - 80, 12, iconTexture1, 0.695f);
        Strip(middle - 252, 12, iconTexture1, 0.046f);
        Strip(middle + 92, 12, iconTexture1, 0.375f);
        Strip(12, height - 60, iconTexture2, 0);
        Strip(width - 172, height - 60, iconTexture2, 0.326f);

        gui.Label(Place(middle + 96, 12, 160, 48), caseCount, tabloGameInfo);
        gui.Label(Place(middle - 248, 12, 160, 48), Score, tabloGameInfo);
        gui.Label(Place(middle - 80, 12, 160, 48), hitPoint, tabloGameInfo);
        gui.Label(Place(94, height - 54, 58, 39), ShotsLeft, tabloGameInfo);
        // Digit holds each value to 0..9, so a 12 is shown as 9 and not as the character two
        // places after '9'.
        Span<char> time = [Digit(min_10), Digit(min_1), ':', Digit(sec_10), Digit(sec_1)];
        gui.Label(Place(width - 108, height - 60, 88, 48), time, tabloGameInfo);

        if (T_SET_MANAGER.actionCounter == SetState.CountingBonus) ShowBonus(gui);
        if (weaponK == 1) ShowMode(gui);

        void Strip(float x, float y, Texture? sheet, float from) => gui.Picture(Place(x, y, 160, 48), sheet, new Rect(0, from, 1, 0.3f));
        static char Digit(int value) => (char)('0' + Math.Clamp(value, 0, 9));
    }

    private void ShowBonus(GuiPass gui)
    {
        // The caption takes 12 of the 32 characters and leaves 20 for the number; a longer text
        // makes TryWrite give length 0, and empty labels are drawn.
        Span<char> text = stackalloc char[32];
        text.TryWrite(CultureInfo.InvariantCulture, $"TIME BONUS: {MathF.Round(T_SET_MANAGER.timeItog)}", out int length);
        gui.Label(Place(width / 2 - 140, 256, 180, 50), text[..length], menuInfo2);
        gui.Label(Place(width / 2 - 139, 255, 180, 50), text[..length], menuInfo1);
    }

    private void ShowMode(GuiPass gui)
    {
        // The delay is tested first, so the button isn't read, or its press cleared, until more
        // than 0.05 has been gathered since the last change.
        if (buttonDelley > 0.05f && Mlook.get_btn_state_ex(Mlook.BTN.MODE, clear: true) == TOUCH_BTN_STATE.PRESS)
        {
            // Swaps the two modes: 3 - 1 = 2 and 3 - 2 = 1.
            fireTip = 3 - fireTip;
            buttonDelley = 0;
        }
        gui.Picture(Place(width - 240, height - 60, 48, 48), fireTip == 1 ? semiTexture : autoTexture);
    }
}
