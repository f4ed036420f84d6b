namespace Lockwork.Game.Gui;

/// <summary>A language that the player can choose.</summary>
/// <param name="SecondCode">A region or a script, where one code isn't enough.</param>
public sealed record LanguageInfo(string DisplayName, string Code, string SecondCode, bool Flag)
{
    /// <summary>Always there.</summary>
    public const string Default = "en";

    private const char Separator = '-';

    public LanguageInfo(string displayName, string code, bool flag) : this(displayName, code, code, flag) { }

    /// <summary>The key that settings and language files are named by.</summary>
    public override string ToString() => Key(Code, SecondCode);

    internal static string Key(string code, string secondCode) =>
        secondCode.Length > 0 && secondCode != code && code.Length == 2 ? $"{code}{Separator}{secondCode}" : code;
}
