namespace Lockwork.Server;

/// <summary>What came of a password, worked out before the database is held.</summary>
/// <param name="New">For those who sign up.</param>
internal sealed record PasswordCheck(bool IsRight = false, bool IsTooEarly = false, PasswordHash? New = null)
{
    private static readonly Lazy<PasswordHash> nobody = new(static () => PasswordHash.Of(Guid.NewGuid().ToString()));

    /// <summary>A player who signs in with what he typed.</summary>
    public static Task<PasswordCheck> OfAccount(Services services, AskedPairs asked, CancellationToken end) => Check(services, asked, asked.Text(Keys.Password), end);

    /// <summary>A player whom the game remembers.</summary>
    public static Task<PasswordCheck> OfStoredLogin(Services services, AskedPairs asked, CancellationToken end) => Check(services, asked, asked.Text(Keys.PasswordHash), end);

    public static Task<PasswordCheck> OfNewAccount(Services services, AskedPairs asked, CancellationToken end) =>
        services.StrangersPasswords.Run(() => new PasswordCheck(New: PasswordHash.Of(asked.Text(Keys.Password))), end);

    /// <summary>A guest who takes a name, or has taken it and never heard so.</summary>
    public static Task<PasswordCheck> OfNamedGuest(Services services, AskedPairs asked, CancellationToken end)
    {
        Account? player = services.Database.Run(database => Account.Find(database, asked.Int(Keys.Player)));
        if (player == null || player.Login != SignIn.LoginOf(asked)) return OfNewAccount(services, asked, end);
        return services.StrangersPasswords.Run(() => new PasswordCheck(IsRight: player.Password.Matches(asked.Text(Keys.Password))), end);
    }

    private static async Task<PasswordCheck> Check(Services services, AskedPairs asked, string password, CancellationToken end)
    {
        string name = asked.Text(Keys.Name), device = asked.Text(Keys.Device);
        // Nobody is called so, and the names that are tried are remembered for a while.
        if (name.Length > SignIn.LongestName) return new();
        string login = name.ToLowerInvariant();
        (PasswordHash? known, bool hasPlayedHere) = services.Database.Run(database =>
        {
            Account? account = Account.Find(database, login);
            return (account?.Password, account != null && Visitors.HasPlayedOn(database, account, device));
        });
        // A name is known to all, a device to nobody else: who guesses elsewhere keeps nobody out at home.
        string tried = hasPlayedHere ? $"{login}\n{device}" : login;
        if (!services.SignInLimit.MayTry(tried)) return new(IsTooEarly: true);
        // Unknown names take as long as known ones.
        bool isRight = known?.Rounds == PasswordHash.QuickRounds ? known.Matches(password)
            : await (hasPlayedHere ? services.PlayersPasswords : services.StrangersPasswords).Run(() => (known ?? nobody.Value).Matches(password), end);
        if (isRight) services.SignInLimit.NoteRight(tried);
        return new(isRight);
    }
}
