/*
 * Draws the range's menu and acts on it in the same pass. ShowMenuPage lays the background, lets
 * ShowRow draw each exercise, then adds the titles, the best scores and the sliders. A press on
 * START leads to Begin with the row's index, and one on the way out to UnloadRange. ShowSliders
 * changes the static sensitivities and stores them at once. Later pictures cover earlier ones, so
 * the order of the calls matters.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

// The menu: four exercises, what was reached, how a finger turns the view, and the way out.
public sealed partial class LevelManager
{
    /// <summary>So often a row can be begun in one visit.</summary>
    private const int MostStarts = 3;

    // From the top, for each row.
    private static readonly float[] frames = [72, 184, 296, 408], medals = [103, 215, 328, 440], descriptions = [84, 196, 308, 420], points = [139, 251, 363, 475], starts = [127, 240, 351, 464];

    private void ShowMenuPage(GuiPass gui)
    {
        float w = width;
        gui.Picture(Place(0, 0, w, height), menuTexture5);
        gui.Picture(Place(0, 0, w, 50), menuTexture6);
        gui.Picture(Place(0, height - 50, w, 50), menuTexture6);
        gui.Picture(Place(w - 256, 0, 256, 256), menuTexture2);
        gui.Picture(Place(w - 256, 256, 256, height - 256), menuTexture4);
        for (int row = 0; row < RowCount; row++) ShowRow(gui, row);

        Title(gui, 60, height - 49, IsRussian ? "ВЫЙТИ ИЗ ТИРА" : "LEAVE THE RANGE", menuInfo4, menuInfo3);
        Title(gui, 10, 0, weaponTitle, menuInfo2, menuInfo1);
        gui.Label(Place(w - 258, 54, 260, 25), $"TOTAL: {Total()}", tabloGameInfo2);
        gui.Label(Place(w - 215, 6, 90, 23), rows[0].Best, menuInfo5);
        gui.Label(Place(w - 96, 6, 90, 23), rows[1].Best, menuInfo5);
        gui.Label(Place(w - 215, 28, 90, 23), rows[2].Best, menuInfo5);
        gui.Label(Place(w - 96, 28, 90, 23), rows[3].Best, menuInfo5);
        ShowSliders(gui);
        // The title drawn above takes no press itself; these two buttons with blank captions lie
        // over the icon's place and the text, and either one leaves.
        if (gui.Button(Place(3, height - 47, 46, 46), " ", ButtonText2) || gui.Button(Place(49, height - 47, 340, 46), " ", menuInfo4)) UnloadRange();
    }

    private void ShowRow(GuiPass gui, int index)
    {
        ExerciseRow row = rows[index];
        float y = frames[index];
        // Texts would run over the bright windows of the hall.
        gui.Picture(Place(38, y, width - 327, 97), menuTexture4);
        // The frame is made of three pieces: this stretched middle first, then the two ends over
        // its edges. At a width of 860 the middle runs from 200 to 482, the left end reaches to
        // 294 and the right one begins at 315.
        gui.Picture(Place(200, y, width - 578, 98), menuTexture1, new Rect(0.003f, 0.007f, 0.5f, 0.382f));
        gui.Picture(Place(38, y, 256, 98), menuTexture1, new Rect(0.003f, 0.6091f, 0.992f, 0.382f));
        gui.Picture(Place(width - 545, y, 256, 98), menuTexture1, new Rect(0.003f, 0.007f, 0.992f, 0.382f));
        if (row.achivFlag == 1) gui.Picture(Place(74, medals[index], 32, 32), menuTexture7);

        // In a narrow window long texts begin beside the medal, and end above the button.
        bool isNarrow = width < NarrowWidth, isOpen = row.Starts < MostStarts;
        float x = isNarrow ? 114 : 140, description = descriptions[index] - (isNarrow ? 5 : 0);
        // The Russian text lies a fixed distance behind the English one: an info_index of 4 reads
        // entry 4, or 4 + 20 = 24.
        if (Target.Count > 0 && isOpen)
            gui.Label(Place(x, description, 400, 70), TargertInfo.buttonInfo[info_index[index] + (IsRussian ? TargertInfo.RussianFrom : 0)], menuInfo5);
        // A row needs an exercise of its own to offer START. With two entries in Target, rows 0
        // and 1 can be begun, while rows 2 and 3 fall through to the best score.
        if (Target.Count > index && isOpen)
        {
            gui.Label(Place(x, points[index], 400, 20), IsRussian ? $" Достижение: {achivPoint[index]} очков" : $" Achievement: {achivPoint[index]} points", menuInfo5);
            if (gui.Button(Place(width - 384, starts[index], 92, 40), "START", ButtonText1)) Begin(index);
            return;
        }
        string caption = IsRussian ? index is 0 or 2 ? " Лучший результат: " : " Лучший результат:" : " Best Score: ";
        gui.Label(Place(x, points[index], 400, 20), caption + row.Best, tabloGameInfo2);
    }

    private void ShowSliders(GuiPass gui)
    {
        if (IsRussian)
        {
            gui.Label(Place(width - 208, 275, 160, 50), "ЧУВСТВИТЕЛЬНОСТЬ\n     МЫШИ", tabloGameInfo2);
            gui.Label(Place(width - 208, 366, 160, 75), "ЧУВСТВИТЕЛЬНОСТЬ\n    МЫШИ ПРИ\n  ПРИЦЕЛИВАНИИ", tabloGameInfo2);
        }
        else
        {
            gui.Label(Place(width - 258, 285, 260, 25), "MOUSE SENSITIVITY", tabloGameInfo2);
            gui.Label(Place(width - 258, 378, 260, 50), "MOUSE SENSITIVITY\nDURING AIMING", tabloGameInfo2);
        }
        // Held at 1 or more, because OnCreated takes a stored 0 for a missing setting and would
        // put 5 in its place. The aimed value has no such floor.
        float normal = MathF.Max(gui.Slider(Place(width - 220, 340, 186, 24), mouseSens, 10, sliderTrack, sliderThumb), LeastSensitivity);
        float aimed = gui.Slider(Place(width - 220, 455, 186, 24), mouseSens2, 6, sliderTrack, sliderThumb);
        // Leaves when neither value has changed, so the settings aren't written on every pass.
        if (normal == mouseSens && aimed == mouseSens2) return;
        (mouseSens, mouseSens2) = (normal, aimed);
        StoreSensitivity();
    }

    private static void StoreSensitivity()
    {
        Host.Settings.Set(RangeKeys.Sensitivity, mouseSens);
        Host.Settings.Set(RangeKeys.AimedSensitivity, mouseSens2);
    }

    /// <summary>
    /// Adds up the best scores of all rows anew on each call, so it needs no update when a result
    /// changes.
    /// </summary>
    private int Total()
    {
        int total = 0;
        foreach (ExerciseRow row in rows) total += row.Best;
        return total;
    }
}
