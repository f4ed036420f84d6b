namespace Lockwork.Game.ShootingRange;

/// <summary>What the exercises ask for, in English, and twenty entries later in Russian.</summary>
public sealed class TargertInfo : Component
{
    public const int RussianFrom = 20;

    /// <summary>Most are empty.</summary>
    public static readonly string[] buttonInfo = Make();

    private static string[] Make()
    {
        string[] texts = new string[50];
        Array.Fill(texts, "");
        texts[4] = " Hit every target 10 times. You have to get \n maximum hitpoints. Fire type: Semi ";
        texts[5] = " Hit every target 1 time. You have to get \n maximum hitpoints. Fire type: Semi ";
        texts[6] = " Hit every target for any time. You have to get \n maximum hitpoints.Fire type: Semi ";
        texts[7] = " Hit every target 1 time. You have to do \n it as fast as possible. Fire type: Semi ";
        texts[8] = " Hit every target 7 times. You have to get \n maximum hitpoints.Fire type: Semi ";
        texts[9] = " Hit every target. You have to hit \n maximum targets. Fire type: Semi ";
        texts[10] = " Hit every target 5 time. You have to hit \n maximum targets Fire type: Semi ";
        texts[11] = " Hit every target 5 time. You have to do \n it as fast as possible. Fire type: Auto ";
        texts[12] = " Hit every target for any time.\n You have to do it as fast as possible.\n Fire type: Semi ";
        texts[13] = " In the February of 2013 a secret military \n laboratory has been destroyed by a fragments \n of the meteorite. \n The experimental machine has been broken  \n and it caused changes in the time and space. \n During a disaster, all laboratory staff and security \n units disappeared. \n A few years later, missing people began to return. \n \n You are in the anomalous zone near the laboratory,\n which was destroyed by the meteorite. \n Time in the area is limited. You may extend the time \n by exploding blue barrels with a special substance. \n Survive in the area for the maximum time. \n Kill as much zombies as possible. ";
        texts[24] = " Пoразитe каждую цель 10 раз. Получите\n лучший   результат. Тип огня:Одиночный ";
        texts[25] = " Пoразитe каждую цель 1 раз. Получите\n лучший  результат. Тип огня:Одиночный ";
        texts[26] = " Пoразитe каждую цель  Получите лучший \n результат. Тип огня: Одиночный ";
        texts[27] = " Пoразитe каждую цель 1 раз . Сделайте это\n за минимальное  время. Тип огня:Одиночный ";
        texts[28] = " Пoразитe каждую цель 7 раз. Получите \n лучший результат. Тип огня:Одиночный ";
        texts[29] = " Пoразитe каждую цель . Поразите все\n  цели на площадке.Тип огня:Одиночный  ";
        texts[30] = " Пoразитe каждую цель 5 раз .Поразите все\n цели на площадке. Тип огня:Одиночный ";
        texts[31] = " Пoразитe каждую цель 5 раз .Сделайте это\n за минимальное время. Тип огня:Автоматический  ";
        texts[32] = " Пoразитe каждую цель  . Сделайте это\n за минимальное время. Тип огня:Одиночный ";
        texts[33] = " В феврале 2013 года  осколки метеорита,\n разрушили секретную военную лабораторию.\n Поврежденная, экспериментальная установка, \n вызвала  изменение свойств пространства и\n времени.\n Во время катастрофы, весь персонал лаборатории и \n спасательные подразделения исчезли.\n Через несколько лет,  пропавшие люди начали\n возвращаться.\n \n Вы находитесь в аномальной зоне, \n рядом, с разрушенной метеоритом, лабораторией.\n Время нахождения в зоне ограничено.\n Продлить время , можно взрывая синие бочки,\n со специальным веществом.\n Продержитесь в зоне максимальное время.\n Уничтожьте, как можно больше,\n нападающих на вас зомби.";
        return texts;
    }
}
