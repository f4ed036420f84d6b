/*
 * Creates guests and named accounts, turns the one into the other, and signs players in. MakeGuest
 * hands out a drawn login and password, with which the game can then come to Enter; that opens a
 * session through Visitors.SignIn and fills the answer through Tell. MakeAccount and NameGuest let
 * IsFree judge the asked name before they change anything. A named account keeps the name as
 * typed, without outer blanks, and its login is the same name in lower case, by which it is found
 * and compared.
 */
namespace Lockwork.Server;

/// <summary>Guests, accounts with a name, and what the game is told when a player signs in.</summary>
internal static class SignIn
{
    public const int LongestName = 24;

    private const int ShortestName = 3, LongestAddress = 254;

    /// <summary>
    /// A guest's login is the prefix and 12 hex digits, 18 characters in all. That would also pass
    /// as a chosen name, so IsFree turns this pattern away.
    /// </summary>
    private const string GuestName = "Guest ", GuestLogin = "guest-";

    /// <summary>Behind it.</summary>
    private const int GuestDigits = 12;

    /// <summary>How the range's touch pad is set.</summary>
    private static readonly string[] pad = ["1", "50", "0.3", "0.25"];

    /// <summary>
    /// The password goes out once as drawn, while the account keeps only a hash of it, so it can't
    /// be told again later. No session begins here.
    /// </summary>
    public static void MakeGuest(Question question)
    {
        string password = Secret.Draw();
        Account guest = AddGuest(question, GuestLogin + Secret.Draw()[..GuestDigits], password);
        question.Done();
        question.Answer[Keys.Name] = guest.Login;
        question.Answer[Keys.PasswordHash] = password;
    }

    /// <summary>Of a name and a password, whether the player typed them or the game remembered them.</summary>
    public static void Enter(Question question)
    {
        string name = question.Asked.Text(Keys.Name), password = question.Asked.Text(Keys.PasswordHash);
        // The account is looked up only if the password is right, so null stands for a wrong
        // password as well as for an unknown login.
        Account? player = question.Password.IsRight ? Account.Find(question.Database, name) : null;
        // Or the game would forget the login, which may be good again tomorrow.
        if (player == null && question.Services.Database.IsStandIn && Account.Find(question.Database, name) == null)
        {
            // Others have a name that anybody may try.
            if (!IsGuestLogin(name) || !IsDigest(password))
            {
                // A guest gets past this: his account is made anew under the login and password
                // that the game remembers, so both stay valid, but the progress starts afresh.
                question.Refuse(Sentence.AccountAway);
                return;
            }
            player = AddGuest(question, name, password);
            question.Trouble = Sentence.Damaged;
        }
        if (player == null)
        {
            question.Answer.Put(Keys.Result, question.Password.IsTooEarly ? AnswerCode.TooManyTries : AnswerCode.UnknownLogin);
            return;
        }
        // The order matters: Visitors.SignIn ties the session to question.Player and updates the
        // player's days, so the player is set before it and saved after it.
        question.Player = player;
        question.Done();
        Visitors.SignIn(question);
        Tell(question);
        player.Save(question.Database);
    }

    public static void MakeAccount(Question question)
    {
        if (!IsFree(question, out Sentence? why))
        {
            question.Refuse(why);
            return;
        }
        string name = question.Asked.Text(Keys.Name).Trim();
        // " Anna " gives the name "Anna" and the login "anna". The empty letters leave out the
        // guest's letter, by which NameGuest tells guests from others.
        Account account = NewAccount(question, name.ToLowerInvariant(), question.Password.New!, name, "");
        account.Add(question.Database);
        account.Email = Email(question);
        account.Save(question.Database);
        question.Done();
    }

    /// <summary>The guest becomes an account with a name, and keeps all that he has.</summary>
    public static void NameGuest(Question question)
    {
        Account player = question.Player;
        // A named account gets the usual answer only if it asks for the login it already has and
        // the password is right; any other name is refused.
        if (!player.Letters.Contains(PlayerLetter.Guest))
        {
            // The answer got lost, and the game asks once more.
            if (player.Login == LoginOf(question.Asked) && question.Password.IsRight) TellName(question);
            else question.Refuse(Sentence.OwnAccount);
            return;
        }
        if (!IsFree(question, out Sentence? why))
        {
            // Only a taken name gets the code UnknownLogin; all other reasons get Refused.
            question.Refuse(why, why == Sentence.NameTaken ? AnswerCode.UnknownLogin : AnswerCode.Refused);
            return;
        }
        // The account's id stays the same, so the progress, runs and friends stored under it need
        // no move. Without the guest letter, a second request takes the branch above.
        player.Name = question.Asked.Text(Keys.Name).Trim();
        player.Login = LoginOf(question.Asked);
        player.Password = question.Password.New!;
        player.Email = Email(question);
        player.Letters = player.Letters.Replace(PlayerLetter.Guest, "");
        TellName(question);
    }

    /// <summary>Of who takes a name.</summary>
    public static string LoginOf(AskedPairs asked) => asked.Text(Keys.Name).Trim().ToLowerInvariant();

    /// <summary>
    /// The first answer and a repeated one both come from here, so the game can't tell them apart.
    /// </summary>
    private static void TellName(Question question)
    {
        Account player = question.Player;
        question.Done();
        question.Answer[Keys.Name] = player.Name;
        question.Answer[Keys.Account] = player.Login;
        question.Answer[Keys.Letters] = ProfileAnswer.LettersOf(player);
    }

    public static void CheckAccount(Question question)
    {
        question.Done();
        question.Answer[Keys.Name] = question.Player.Name;
        question.Answer[Keys.Title] = question.Player.Login;
    }

    private static void Tell(Question question)
    {
        Dictionary<string, string> answer = question.Answer;
        Account player = question.Player;
        answer[Keys.Offline] = Keys.Yes;
        answer[Keys.Newest] = Lockwork.Game.Gui.AppControllerBase.AppVersion;
        Greeting.Tell(question);
        answer.Put(Keys.Tutorial, player.Tutorial);
        answer.Put(Keys.Tester, player.IsTester ? 1 : 0);
        answer.Put(Keys.Administrator, player.IsAdministrator ? 1 : 0);
        answer.Put(Keys.Diagnostics, player.Right > Right.Player ? 1 : 0);
        Tuning.Write(answer);
        // Keys count from 1: pad[0], "1", goes out under number 1 and pad[3], "0.25", under number
        // 4.
        for (int i = 0; i < pad.Length; i++) answer[Pairs.Key(Keys.Pad, i + 1)] = pad[i];
        answer.Put(Keys.PriceFactor, 1);
        answer[Keys.Prices] = Shop.Prices(question);
        answer[Keys.Favourites] = player.Favourites;
        TellArchives(question);
        News.TellFeed(question);
        News.TellUnseen(question);
        News.TellNextItem(question);
        Quiz.Tell(question);
        ProfileAnswer.Write(question, player);
    }

    private static void TellArchives(Question question)
    {
        ReadOnlySpan<(string Key, string Name)> archives =
        [
            (Keys.LanguageArchive, ArchiveNames.Language), (Keys.CatalogueArchive, ArchiveNames.Catalogue), (Keys.AtlasArchive, ArchiveNames.Atlas),
            (Keys.MusicArchive, ArchiveNames.Music), (Keys.ImageArchive, ArchiveNames.Image),
        ];
        // The game would miss an archive that it was promised.
        foreach ((string key, string name) in archives)
            if (question.Files.HasArchive(name)) question.Answer[key] = question.Services.ArchiveAddress(name);
        // This is only the beginning of an address, without a page or an extension, so there is no
        // single archive to look for first.
        question.Answer[Keys.PageArchive] = question.Services.Address + ArchiveNames.Folder + ArchiveNames.PagePrefix;
    }

    /// <summary>The server has drawn it, and nobody else knows it.</summary>
    private static bool IsGuestLogin(string login) => login.Length == GuestLogin.Length + GuestDigits
        && login.StartsWith(GuestLogin, StringComparison.Ordinal) && login[GuestLogin.Length..].All(char.IsAsciiHexDigitLower);

    private static Account AddGuest(Question question, string login, string password)
    {
        // The name is the bare prefix at first, because it needs the id, which is read only after
        // Add. An id of 57 then gives "Guest 57", and Save stores it.
        Account guest = NewAccount(question, login, PasswordHash.Of(password, PasswordHash.QuickRounds), GuestName, PlayerLetter.Guest);
        guest.Add(question.Database);
        guest.Name = GuestName + Pairs.Text(guest.Id);
        guest.Save(question.Database);
        return guest;
    }

    /// <summary>
    /// Letters of the fresh player's settings are added to those of the caller. Created is also the
    /// earliest time that Results accepts for a run played without a server.
    /// </summary>
    private static Account NewAccount(Question question, string login, PasswordHash password, string name, string letters) => new()
    {
        Login = login,
        Password = password,
        Name = name,
        Letters = letters + question.Fresh.Letters,
        Tutorial = question.Fresh.Tutorial,
        CurrentItem = Beginning.HomeItem,
        Created = question.Now,
        Seen = question.Now,
        HasAgreed = question.Fresh.HasEverything,
        PaidAt = question.Fresh.HasEverything ? question.Now : 0,
    };

    /// <summary>
    /// When it returns false, why holds the reason, and the attribute lets callers use it without a
    /// null check.
    /// </summary>
    private static bool IsFree(Question question, [System.Diagnostics.CodeAnalysis.NotNullWhen(false)] out Sentence? why)
    {
        string name = question.Asked.Text(Keys.Name).Trim();
        // Length is counted after trimming, and letters and digits of any script are allowed: "Al"
        // is too short, "Анна 2" is fine.
        bool isName = name.Length is >= ShortestName and <= LongestName && name.All(static c => char.IsLetterOrDigit(c) || c is ' ' or '-' or '.' or '_');
        // The first reason that applies wins, so the database is asked last and only about
        // well-formed names. It compares logins and shown names alike, so nobody can take the
        // shown name of a guest, such as "Guest 57", either.
        why = !IsDigest(question.Asked.Text(Keys.Password)) ? Sentence.Unknown
            : !question.Services.Database.CanGiveNames ? Sentence.NoNames
            : !isName ? Sentence.BadName
            : IsGuestLogin(name.ToLowerInvariant()) ? Sentence.NameTaken
            : question.Database.Number("SELECT count(*) FROM account WHERE login = $1 OR lower(name) = $1", name.ToLowerInvariant()) > 0 ? Sentence.NameTaken
            : null;
        return why == null;
    }

    /// <summary>Passwords never come as they were typed.</summary>
    private static bool IsDigest(string password) => password.Length == 32 && password.All(char.IsAsciiHexDigit);

    /// <summary>
    /// An address of more than 254 characters is dropped and kept as an empty text; the account is
    /// made or named all the same.
    /// </summary>
    private static string Email(Question question) => question.Asked.Text(Keys.Email) is { Length: <= LongestAddress } email ? email : "";
}
