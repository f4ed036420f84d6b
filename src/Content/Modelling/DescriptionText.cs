/*
 * Checks a written description line by line and gives back the text for the game. Translate builds
 * an object that first gathers the keys, variants and extra actions of the whole text, so that a
 * line can refer to a later one. Read then spreads repeated lines out and passes each to the
 * private Translate, which picks the check by key. Features, option words and rules are rewritten;
 * other lines come back as they were. Mistakes go to Refuse with the line number and reading goes
 * on; Check of the text is called after the last line.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Lockwork.Game.Foundation;
using Lockwork.Game.Model;

namespace Lockwork.Content.Modelling;

/// <summary>
/// Puts a firearm's description into the form that the game reads: bits for words, frames for parts that come off, a line
/// for each round. What the firearm doesn't have, and what no word means, is refused.
/// </summary>
public sealed partial class DescriptionText
{
    private const string FeaturesKey = "features", VariantKey = "variant", LeftOut = "?not=";

    /// <summary>
    /// Keys and endings grouped by the check that their values get. An ending counts only after the
    /// key of an action that is told in the text; those in textsOfActions let their value through
    /// unread.
    /// </summary>
    private static readonly string[]
        numbers =
        [
            "scale", "frame_offset", "length", "model_offset", "offsets", "axis_factor1", "axis_factor2", "capacity", "rate", "burst", "cycle",
            "setting_a", "setting_b", "setting_c", "setting_d", "setting_e", "setting_f", "setting_g", "setting_h", "setting_i", "setting_j",
            "ejection0", "ejection1", "ejection_velocity0", "ejection_velocity1", "ejection_axis0", "ejection_axis1", "casing_spin", "casing_speed", "casing_duration",
            "camera_distance", "camera_range", "view_angles",
        ],
        actionKeys =
        [
            .. ActionKeys.OfEveryModel.Concat(ActionKeys.WithChambers).Concat(ActionKeys.WithoutChambers).Select(action => action.Key),
            .. Words.Features.Select(word => ActionKeys.SlotPrefix + word),
        ],
        numbersOfActions = ["_stop", "_weight", "_variants", "_frames", "_values", "_list"], textsOfActions = ["_text", "_captions"],
        tags =
        [
            .. Words.Features, PartTags.Trigger, PartTags.Reload, PartTags.Unload, PartTags.Cycle, PartTags.Selector, PartTags.Cock, PartTags.Spin, PartTags.Hold, PartTags.Release,
        ],
        cycles = [RuleWords.FullCycle, RuleWords.PartialCycle, RuleWords.ShotCycle, RuleWords.OtherCycle];

    /// <summary>
    /// Static fields are filled from top to bottom, so these have to stand above wordsOfActions,
    /// which takes them over. ToDictionary throws when two entries share a word.
    /// </summary>
    private static readonly Dictionary<string, uint>
        features = BitsOf<ModelFeatures>(), moreFeatures = BitsOf<ModelFeatures2>(), actionFlags = BitsOf<ActionFlags>(),
        switches = Words.FeatureBits.Where(feature => feature.IsOn != 0).ToDictionary(feature => feature.Word, feature => feature.IsOn);

    /// <summary>What can be told of an option in words: the ending of its key here and for the game.</summary>
    private static readonly (string Ending, string InGame, Dictionary<string, uint> Words)[] wordsOfActions =
        [("_flags", "_flags", actionFlags), ("_not_with", "_flags2", switches), ("_needs", "_flags3", switches)];

    private readonly WrittenText text;
    /// <summary>
    /// A frame above 0 is where the part begins to come off. Rule adds it to frames written
    /// relative to that part.
    /// </summary>
    private readonly IReadOnlyDictionary<string, int> parts;
    private readonly IReadOnlyCollection<string> sounds;
    /// <summary>
    /// The order of variants matters: Rule turns a name's place in this array into a bit.
    /// </summary>
    private readonly string[] variants, extraActions;
    /// <summary>
    /// What the whole text has, known before reading begins, against what has been read so far. The
    /// second only serves to find keys told twice.
    /// </summary>
    private readonly HashSet<string> keys, told = [];

    /// <summary>The line that is being read.</summary>
    private int number;

    private DescriptionText(WrittenText text, IReadOnlyDictionary<string, int> parts, IReadOnlyCollection<string> sounds)
    {
        (this.text, this.parts, this.sounds) = (text, parts, sounds);
        (string Key, string Value)[] values = [.. text.Lines.Select(line => Divide(line.Line))];
        // The prefix is enough, so a key with anything after it counts as well; the name is the
        // first word of the value.
        variants = [.. values.Where(line => line.Key.StartsWith(VariantKey, StringComparison.Ordinal)).Select(line => line.Value.Split(' ')[0])];
        extraActions = [.. values.Where(line => line.Key == "extra_actions").SelectMany(line => line.Value.Split(','))];
        // A line that opens a block doesn't bring its action into being: the action needs a line
        // of its own, or Translate refuses the block.
        keys = [.. values.Where(line => !line.Value.StartsWith('{')).Select(line => line.Key)];
    }

    /// <param name="parts">The names of the firearm's nodes, with the frame in which each begins to come off; 0 for what stays.</param>
    /// <param name="sounds">Names of what rules can play.</param>
    public static string Translate(WrittenText text, IReadOnlyDictionary<string, int> parts, IReadOnlyCollection<string> sounds)
    {
        var description = new DescriptionText(text, parts, sounds);
        // SelectMany uses up one line's results before it reads the next, so number is right even
        // though Read may answer lazily. The array makes all reading end before Check.
        string[] lines = [.. text.Lines.SelectMany(line => description.Read(line.Number, line.Line))];
        text.Check();
        return string.Concat(lines.Select(line => line + "\n"));
    }

    private IEnumerable<string> Read(int lineNumber, string line)
    {
        number = lineNumber;
        if (RepeatedLine().Match(line) is not { Success: true } repeated) return [Translate(line)];
        int from = int.Parse(repeated.Groups["from"].ValueSpan, CultureInfo.InvariantCulture), to = int.Parse(repeated.Groups["to"].ValueSpan, CultureInfo.InvariantCulture);
        // Both ends count: "a* = b* 2..4" becomes "a2 = b2", "a3 = b3" and "a4 = b4", each checked
        // as a line by itself.
        return Enumerable.Range(from, to - from + 1).Select(i => Translate(repeated.Groups["text"].Value.Replace("*", i.ToString(CultureInfo.InvariantCulture))));
    }

    private string Translate(string line)
    {
        (string key, string value) = Divide(line);
        // Rules, closing braces and opened blocks are dealt with before the test for repeated
        // keys, since several rules can share a frame and a block repeats its action's key.
        if (key.StartsWith('#')) return Rule(key, value.Split(' '));
        if (key == "}") return line;
        if (value == "{")
        {
            Action(key);
            return line;
        }
        if (!told.Add(key)) text.Refuse(number, $"{key} was told before.");
        // The first branch that fits wins. Features returns its own text, while the checks after
        // it only refuse and let the line through; OfAction comes last because it goes by the
        // ending of a key.
        if (key == FeaturesKey) return Features(value.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        else if (key.StartsWith(VariantKey, StringComparison.Ordinal)) Variant(value.Split(' '));
        else if (key is "main_node" or "hint_node") Node(value);
        else if (key is "extra_actions" or "action_a" or "action_b" or "action_c") Each(value.Split(','), Action);
        else if (numbers.Contains(key)) Numbers(value);
        else if (actionKeys.Contains(key) || extraActions.Contains(key)) Frames(value.Split(' '));
        else return OfAction(line, key, value);
        return line;
    }

    /// <summary>What can be switched, and in how many forms it can be had, follows from other lines.</summary>
    private string Features(string[] words)
    {
        // Words of the second set are taken out and the rest goes to the first, so an unknown word
        // is refused once and not twice.
        uint has = Bits([.. words.Where(word => !moreFeatures.ContainsKey(word))], features), more = Bits([.. words.Where(moreFeatures.ContainsKey)], moreFeatures);
        // A line for a feature's slot is enough to set its bit, even when the features line
        // doesn't name it.
        foreach ((string word, uint bit, _) in Words.FeatureBits)
            if (keys.Contains(ActionKeys.SlotPrefix + word)) has |= bit;
        // One variant sets nothing. Three set HasVariants together with ThreeVariants, and more
        // than four count as five.
        if (variants.Length > 1) has |= (uint)(ModelFeatures.HasVariants | variants.Length switch
        {
            2 => ModelFeatures.TwoVariants, 3 => ModelFeatures.ThreeVariants, 4 => ModelFeatures.FourVariants, _ => ModelFeatures.FiveVariants,
        });
        // One line becomes two, both in hexadecimal: bits 2, 8 and 16 together are written 1A.
        return $"{FeaturesKey} {has:X}\n{FeaturesKey}2 {more:X}";
    }

    /// <summary>First and last frame, frames a second, and what moves.</summary>
    private void Frames(string[] columns)
    {
        // The limit keeps a short line from failing in the slice, so its numbers are checked even
        // when the count is then refused. "0 40 30 a,b" has three numbers and the parts a and b.
        Each(columns[..Math.Min(3, columns.Length)], Number);
        if (columns.Length != 4) text.Refuse(number, "An action has two frames, frames a second, and the parts that move.");
        else Each(columns[3].Split(','), Node);
    }

    /// <summary>Name, what brings the rounds up and its spring, how many rounds, the number in its caption, and flags.</summary>
    private void Variant(string[] columns)
    {
        // The slices below need all six columns, so a line of another length is refused without a
        // look at them. The name in the first column isn't checked.
        if (columns.Length != 6) text.Refuse(number, "A variant has a name, two parts and three numbers.");
        else
        {
            Each(columns[1..3], Node);
            Each(columns[3..], Number);
        }
    }

    /// <summary>A line that adds something to an action.</summary>
    private string OfAction(string line, string key, string value)
    {
        // These lines are rewritten: for an action x, "x_not_with" and its words become "x_flags2"
        // and their bits in hexadecimal.
        foreach ((string ending, string inGame, Dictionary<string, uint> words) in wordsOfActions)
            if (IsOfAction(ending)) return $"{key[..^ending.Length]}{inGame} {Bits(value.Split(' '), words):X}";
        if (Array.Exists(numbersOfActions, IsOfAction)) Numbers(value);
        else if (!Array.Exists(textsOfActions, IsOfAction)) text.Refuse(number, $"Nothing is told by {key}.");
        return line;

        // The ending alone isn't enough: what stands before it has to be a key of this text, so a
        // misspelt action is refused here.
        bool IsOfAction(string ending) => key.EndsWith(ending, StringComparison.Ordinal) && keys.Contains(key[..^ending.Length]);
    }

    /// <summary>A frame, what happens in it, to what; then perhaps the only action in which it does, and the forms in which it doesn't.</summary>
    private string Rule(string key, string[] words)
    {
        string frame = key[1..];
        // Takes what follows the plus, or the whole when there is none. After a failure at is 0
        // and the rest of the rule is still checked.
        if (!int.TryParse(frame.Split('+')[^1], out int at)) text.Refuse(number, $"{frame} is no frame.");
        // A frame counted from where a part comes off: with 40 for the part mag, "#mag+5" becomes
        // "#45".
        if (frame.Split('+') is [var part, _])
        {
            // An unknown part yields 0, the same as one that stays on, so one test refuses both.
            if (parts.GetValueOrDefault(part) is > 0 and var start) at += start;
            else text.Refuse(number, $"No part {part} comes off.");
        }
        if (words[^1].StartsWith(LeftOut, StringComparison.Ordinal))
        {
            uint mask = 0;
            foreach (string variant in words[^1][LeftOut.Length..].Split(','))
            {
                // The place among the variants is the bit: leaving out the first and third gives 1
                // | 4, written "?mask=5". Places 0, 2 and 3 can be used.
                int place = Array.IndexOf(variants, variant);
                // The game keeps no bit for the second one.
                if (place is < 0 or 1 or > 3) text.Refuse(number, $"A rule can't leave out {variant}.");
                else mask |= 1u << place;
            }
            // The variants' word is kept out of the check, which would otherwise take it for a
            // target or an action.
            Check(words[0], words[1..^1]);
            words[^1] = $"?mask={mask:X}";
        }
        else Check(words[0], words[1..]);
        return string.Create(CultureInfo.InvariantCulture, $"#{at} = {string.Join(' ', words)}");
    }

    private void Check(string word, string[] rest)
    {
        // IndexOf gives -1 for an unknown word and 0 for the first in the list, and both are
        // refused.
        if (Array.IndexOf(Words.RuleActions, word) <= 0) text.Refuse(number, $"No rule can {word}.");
        // The second word after the verb, if there is one, names the only action in which the rule
        // holds.
        if (rest.Length > 1) Action(rest[1]);
        // A missing target becomes an empty text, so a verb that needs one has it refused by the
        // checks below.
        string target = rest.Length > 0 ? rest[0] : "";
        string[] pieces = target.Split(RuleWords.Separator);
        switch (word)
        {
            case "sound" or "soundfwd" or "soundback" or "shot" or "shotquiet" or "clickfwd" or "clickback":
                Known(target, sounds, "sound");
                break;
            case "cycle" or "poseslide":
                Known(target, cycles, "cycle");
                break;
            case "mode" or "xray" or "spin" or "turn" or "scrollstrip":
                // The hyphen parts numbers here, so "3-7" is two of them, and "-5" is refused for
                // the empty piece before it.
                Each(target.Split('-', RuleWords.Separator), Number);
                break;
            case "link":
                // At most two actions are looked at, and either can be the word for nothing.
                Each([.. pieces.Take(2).Where(piece => piece != RuleWords.Nothing)], Action);
                break;
            case "tag" or "tagfwd" or "tagback":
                // The part comes first and the tag last. A target without a separator is both at
                // once and has to pass both checks.
                Node(pieces[0]);
                Known(pieces[^1], tags, "tag");
                break;
            case "roundsmin" or "roundsmax":
                Node(target.Split('/')[0]);
                Number(target.Split('/')[^1]);
                break;
            // What these words point at isn't checked.
            case "keyword" or "showmarkers" or "hidemarkers" or "randomsound" or "nextset" or "nextset2" or "texture" or "colour" or "set"
                or "console" or "consolefwd" or "consoleback" or "cyclefwd" or "cycleback":
                break;
            default:
                // For the remaining verbs the target begins with a part; further pieces aren't
                // looked at.
                Node(pieces[0]);
                break;
        }
    }

    private void Node(string name) => Known(name, parts.Keys, "part");

    private void Action(string name)
    {
        // An action may be named in full or without the slot prefix, and one of the two forms has
        // to be a key of this text.
        if (!keys.Contains(name) && !keys.Contains(ActionKeys.SlotPrefix + name)) text.Refuse(number, $"There is no action {name}.");
    }

    /// <summary>
    /// Empty pieces aren't dropped, so "1, 2" is refused for the gap between comma and blank, while
    /// "1,2" passes.
    /// </summary>
    private void Numbers(string value) => Each(value.Split(' ', ';', ','), Number);

    private void Number(string word)
    {
        // The invariant culture makes the point the decimal sign whatever the machine's language.
        if (!float.TryParse(word, CultureInfo.InvariantCulture, out _)) text.Refuse(number, $"{word} is no number.");
    }

    private void Known(string word, IEnumerable<string> words, string kind)
    {
        if (!words.Contains(word)) text.Refuse(number, $"There is no {kind} {word}.");
    }

    private uint Bits(string[] words, Dictionary<string, uint> known)
    {
        Each(words, word => Known(word, known.Keys, "word"));
        // An unknown word has been refused above and adds 0 here, so the other bits still come
        // out.
        return words.Aggregate(0u, (bits, word) => bits | known.GetValueOrDefault(word));
    }

    private static void Each(string[] words, Action<string> check) => Array.ForEach(words, check);

    /// <summary>
    /// The key is the member's name as WordOf writes it. Two members of equal value would yield one
    /// name twice and make ToDictionary throw.
    /// </summary>
    private static Dictionary<string, uint> BitsOf<T>() where T : struct, Enum =>
        Enum.GetValues<T>().ToDictionary(value => WrittenText.WordOf(value.ToString()), value => Convert.ToUInt32(value, CultureInfo.InvariantCulture));

    /// <summary>As the game does: a key ends at the first blank or equals sign.</summary>
    private static (string Key, string Value) Divide(string line)
    {
        // "a b", "a=b" and "a = b" all divide into a and b, since the whole run of blanks and
        // equals signs is dropped. A line without any, such as "}", is all key with an empty
        // value.
        int end = line.AsSpan().IndexOfAny(" =\t");
        return end < 0 ? (line, "") : (line[..end], line[end..].TrimStart(' ', '=', '\t'));
    }

    /// <summary>Ends in "2..7": stands for one with each of these numbers in place of its stars.</summary>
    [GeneratedRegex(@"^(?<text>.*) (?<from>\d+)\.\.(?<to>\d+)$")]
    private static partial Regex RepeatedLine();
}
