using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

/// <summary>When something reaches a frame, an action is done to a target.</summary>
/// <param name="id">Rules are numbered in the order of the text.</param>
public sealed class PartRule(int id)
{
    private string[]? pieces;

    public int Id => id;

    public RuleAction Action { get; init; }

    /// <summary>A node, a text or an expression.</summary>
    public string Target
    {
        get;
        set => (field, pieces) = (value, null);
    } = "";

    /// <summary>Whose frames count: the key of an action, or empty for those of all.</summary>
    public string Key { get; set; } = "";

    /// <summary>The frame, or the number of another event.</summary>
    public int Value { get; init; }

    /// <summary>Places of the variant selector at which the rule is skipped.</summary>
    public uint Mask { get; private set; }

    /// <summary>Conditions; see <see cref="GameDefs.RuleFlagTest"/>.</summary>
    public uint Mask2 { get; init; }

    /// <summary>What the target names, loaded beforehand.</summary>
    public Texture?[]? Textures { get; set; }

    /// <summary>The engine's frame in which it was done last.</summary>
    public int LastFrame { get; set; } = -1;

    /// <summary>None for a text that isn't hexadecimal.</summary>
    public void SetMask(string text) => Mask = Util.TryParseHex(text, out uint mask) ? mask & GameDefs.RuleFlagMask : 0;

    /// <summary>Those of the target. Each action has one separator.</summary>
    public string[] Pieces(char separator = RuleWords.Separator) => pieces ??= Target.Split(separator);

    public override string ToString() => $"{Key} #{Value} = {GameDefs.RuleActionKey(Action)} {Target}";
}
