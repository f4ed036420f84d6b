namespace Lockwork.Server;

/// <summary>What came of a password, worked out before the database is held.</summary>
/// <param name="New">For those who sign up.</param>
internal sealed record PasswordCheck(bool IsRight = false, bool IsTooEarly = false, PasswordHash? New = null)
{
    /// <summary>A player who signs in with what he typed.</summary>
    public static PasswordCheck OfAccount(Services services, AskedPairs asked) => Check(services, asked.Text(Keys.Name), asked.Text(Keys.Password));

    /// <summary>A player whom the game remembers.</summary>
    public static PasswordCheck OfStoredLogin(Services services, AskedPairs asked) => Check(services, asked.Text(Keys.Name), asked.Text(Keys.PasswordHash));

    public static PasswordCheck OfNewAccount(Services services, AskedPairs asked) => new(New: PasswordHash.Of(asked.Text(Keys.Password)));

    private static PasswordCheck Check(Services services, string name, string password)
    {
        // Nobody is called so, and the names that are tried are remembered for a while.
        if (name.Length > SignIn.LongestName) return new();
        string login = name.ToLowerInvariant();
        if (!services.SignInLimit.MayTry(login)) return new(IsTooEarly: true);
        // Unknown names take as long as known ones.
        PasswordHash known = services.Database.Run(database => Account.Find(database, login))?.Password ?? nobody.Value;
        bool isRight = known.Matches(password);
        if (isRight) services.SignInLimit.NoteRight(login);
        return new(isRight);
    }

    private static readonly Lazy<PasswordHash> nobody = new(static () => PasswordHash.Of(Guid.NewGuid().ToString()));
}
