namespace Lockwork.Game.Gui;

/// <summary>A language that the player can choose.</summary>
public sealed record LanguageInfo(string DisplayName, string Code, string SecondCode, bool Flag)
{
    public LanguageInfo(string displayName, string code, bool flag) : this(displayName, code, code, flag) { }

    /// <summary>The key that settings and language files are named by.</summary>
    public override string ToString() => throw new NotImplementedException();
}
