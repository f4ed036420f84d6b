/*
 * Holds the server's messages as ready-made pairs of an English and a Russian text. Answering code
 * hands one of them to question.Refuse or sets it as question.Trouble, and In picks the language
 * when the text is needed, as Visitors.Answer does for a rejection. Being a record, a sentence
 * equals another when both texts are equal. SignIn.NameGuest relies on that to tell why IsFree
 * turned a name down.
 */
namespace Lockwork.Server;

/// <summary>Something that the server says to the player, in the languages of the game.</summary>
internal sealed record Sentence(string English, string Russian)
{
    /// <summary>
    /// Rules named in these texts are written out by hand, so a change in the code has to be
    /// repeated here in both languages: BadName's 3 to 24 characters and its list of signs mirror
    /// ShortestName, LongestName and the test in SignIn.IsFree. NameTaken has to differ in text
    /// from the other reasons that IsFree gives, since NameGuest compares by value and answers that
    /// one with a code of its own.
    /// </summary>
    public static readonly Sentence
        Mistake = new("The server made a mistake.", "Ошибка на сервере."),
        CantWrite = new(
            "Your progress can't be kept: the disk is full or can't be written. Make room before you close the game, or it is lost.",
            "Успехи не сохраняются: диск переполнен или недоступен для записи. Освободите место, пока игра открыта, иначе всё пропадёт."),
        Damaged = new(
            "The file with your progress was damaged. It was put aside, and a new one begins.",
            "Файл с вашими успехами был повреждён. Он отложен, начат новый."),
        AccountAway = new(
            "The server's database is damaged, and your account with it. It comes back once that is mended.",
            "База данных сервера повреждена, и с ней ваш аккаунт. Он вернётся, когда её восстановят."),
        NoNames = new(
            "The server's database is damaged. Nobody can take a name until that is mended.",
            "База данных сервера повреждена. Пока её не восстановят, занять имя нельзя."),
        NewsTitle = new("Your progress", "Ваши успехи"),
        NoPlatform = new("There is no game service here.", "Здесь нет игрового сервиса."),
        NotAllowed = new("Only developers may do this.", "Это могут только разработчики."),
        NothingGivenAway = new("Nothing is given away at the moment.", "Сейчас ничего не раздаётся."),
        Unknown = new("The server doesn't know what this means.", "Сервер не понимает этот запрос."),
        NoSuchItem = new("There is no such firearm.", "Такого оружия нет."),
        BadName = new(
            "A name has 3 to 24 letters, digits, blanks, dots, hyphens or underscores.",
            "Имя: от 3 до 24 букв, цифр, пробелов, точек, дефисов или подчёркиваний."),
        NameTaken = new("This name is taken.", "Это имя занято."),
        OwnAccount = new("This profile has an account already.", "У этого профиля уже есть аккаунт."),
        TooLong = new("This text is too long.", "Текст слишком длинный."),
        TooMany = new("That's enough for today. Try again tomorrow.", "На сегодня хватит. Попробуйте завтра."),
        TooDear = new("You can't afford this.", "Не хватает средств."),
        QuizWaits = new("The next quiz isn't ready yet.", "Следующая викторина ещё не готова."),
        NoSuchPlayer = new("There is no such player.", "Такого игрока нет."),
        KnownFriend = new("This player is a friend of yours already.", "Этот игрок уже у вас в друзьях."),
        ComesWithGame = new("The catalogue comes with the game and can't be changed here.", "Каталог поставляется с игрой, здесь его не изменить."),
        NotSignedIn = new("Sign in again to use the gallery.", "Войдите снова, чтобы пользоваться галереей."),
        NoRoom = new("The server has no room for more designs.", "На сервере нет места для новых раскрасок."),
        NoSuchDesign = new("There is no such design.", "Такой раскраски нет."),
        BadDesign = new("This design can't be published.", "Эту раскраску нельзя опубликовать."),
        OldQuiz = new("This quiz is over: another one has begun since.", "Эта викторина закончилась: с тех пор началась другая."),
        NoComparison = new("There is nothing to compare yet.", "Пока нечего сравнивать.");

    /// <summary>
    /// The match is exact: only "ru" gives Russian, while an empty text, "RU" or a language with a
    /// region such as "ru-RU" gives English.
    /// </summary>
    public string In(string language) => language == "ru" ? Russian : English;
}
