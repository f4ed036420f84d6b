/*
 * Keeps the descriptions of the exercises in one table, made once for the type. ShowRow in the
 * menu reads it with a number from info_index, and adds RussianFrom when the language is Russian.
 * Entries 4 to 13 hold the English texts and 24 to 33 the Russian ones in the same order, so a
 * text added in one language needs its partner twenty places away.
 */
namespace Lockwork.Game.ShootingRange;

/// <summary>What the exercises ask for, in English, and twenty entries later in Russian.</summary>
public sealed class TargertInfo : Component
{
    /// <summary>
    /// Added to an English index to get the Russian one: 13 + 20 = 33. Changing it means moving all
    /// Russian entries in Make.
    /// </summary>
    public const int RussianFrom = 20;

    /// <summary>Most are empty. An exercise names the one that tells of it.</summary>
    public static readonly string[] buttonInfo = Make();

    private static string[] Make()
    {
        // With 50 places, an English index may go up to 29, since 29 + 20 = 49 is the last one.
        string[] texts = new string[50];
        // A new string array holds nulls. Filling it gives the label an empty text for an index
        // without a description, such as the default 0 to 3 of info_index.
        Array.Fill(texts, "");
        // The line break is set by hand, to keep each description to two lines in the menu's
        // label, which is 400 units wide and 70 high.
        texts[4] = " Hit each of the three boards 10 times, as near \n to the middle as you can. Single shots. ";
        texts[5] = " Hit each board once, as near to the middle \n as you can. Single shots. ";
        texts[6] = " Boards come up one at a time, for a moment. \n Hit each as often as you can. Single shots. ";
        texts[7] = " All boards come up at once. Hit each once, \n as fast as you can. Single shots. ";
        texts[8] = " Hit each board 7 times, as near to the middle \n as you can. Single shots. ";
        texts[9] = " Boards come up five at a time. Hit as many \n as you can before they fall. Single shots. ";
        texts[10] = " Hit each board 5 times, and as many boards \n as you can. Single shots. ";
        texts[11] = " Boards come up one at a time. Hit each 5 times, \n as fast as you can. Automatic fire. ";
        texts[12] = " Hit all boards, each as often as you like, \n as fast as you can. Single shots. ";
        texts[13] = " Hold out as long as you can, and bring down \n all who attack. Blue barrels give you time. ";
        texts[24] = " Поразите каждую из трёх мишеней 10 раз,\n поближе к центру. Одиночный огонь. ";
        texts[25] = " Поразите каждую мишень один раз, поближе\n к центру. Одиночный огонь. ";
        texts[26] = " Мишени встают по одной и ненадолго.\n Попадайте почаще. Одиночный огонь. ";
        texts[27] = " Все мишени встают сразу. Поразите каждую\n один раз и побыстрее. Одиночный огонь. ";
        texts[28] = " Поразите каждую мишень 7 раз, поближе\n к центру. Одиночный огонь. ";
        texts[29] = " Мишени встают по пять. Поразите побольше,\n пока они не упали. Одиночный огонь. ";
        texts[30] = " Поразите каждую мишень 5 раз, и как можно\n больше мишеней. Одиночный огонь. ";
        texts[31] = " Мишени встают по одной. Поразите каждую\n 5 раз и побыстрее. Автоматический огонь. ";
        texts[32] = " Поразите все мишени, каждую сколько угодно\n раз, и побыстрее. Одиночный огонь. ";
        texts[33] = " Продержитесь как можно дольше и поразите всех,\n кто нападает. Синие бочки дают вам время. ";
        return texts;
    }
}
