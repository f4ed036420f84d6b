using System.Globalization;
using System.Text;

namespace Lockwork.Game.Model;

/// <summary>A line of the checklist that the description adds: a heading, or something to try.</summary>
public readonly record struct StateLine(string Caption, bool Done, bool IsHeading);

// What there is to try with the firearm, for the player's checklist.
public sealed partial class ModelDescription
{
    /// <summary>Variants of reloading count only where there are several.</summary>
    private IEnumerable<ModelAction> ActionsToTry =>
        Actions.Where(action => action.States != null && (action != ActionOne || GetVariantCount() > 1));

    public int CountOpenStates() => ActionsToTry.Sum(action => action.States!.Count(state => state == 0));

    /// <summary>Nothing was tried yet, but for what counts as known.</summary>
    public void ResetStates()
    {
        foreach (ModelAction action in Actions)
        {
            action.StateCounter = 0;
            foreach (ref int state in action.States.AsSpan())
                if (state < ModelAction.Preset) state = 0;
        }
    }

    public IEnumerable<StateLine> DescribeStates()
    {
        foreach (ModelAction action in ActionsToTry)
        {
            if (action.Captions != null) yield return new(UiManager.Instance.Translate(action.Text ?? action.Name), false, IsHeading: true);
            for (int i = 0; i < action.States!.Length; i++)
                yield return new(CaptionOfState(action, i), action.States[i] != 0, IsHeading: false);
        }
    }

    public void LogStates()
    {
        foreach (ModelAction action in Actions)
            if (action.States != null) DevConsole.LogPlain($"{action.Name}: {string.Concat(action.States.Select(state => state == 0 ? '-' : '+'))}");
    }

    /// <summary>Appends an action as the description's author would write it. Copies and actions without frames are left out.</summary>
    public static void WriteDescription(StringBuilder text, string key, ModelAction? action)
    {
        if (action is not { IsCopy: false, HasFrameRange: true }) return;
        text.Append(CultureInfo.InvariantCulture, $"{key} = {action.StartFrame} {action.EndFrame} {action.Rate}");
        if (action.Nodes is { Length: > 0 } nodes) text.Append(' ').AppendJoin(',', nodes.Select(node => Util.FirstWord(node.Name)));
        text.Append('\n');
        if (action.HasVariantA)
        {
            AppendList(VariantsSuffix, action.VariantIds);
            AppendList(ValuesSuffix, action.VariantValues);
            AppendList(ListSuffix, action.VariantList);
        }
        if (action.HasVariantB) AppendList(PairSuffix, action.Pair);

        void AppendList(string suffix, int[] numbers) => text.Append(key).Append(suffix).Append(" = ").Append(Util.IntsToText(numbers)).Append('\n');
    }

    private void ConfigureVariantStates(ModelAction action)
    {
        bool hasVariants = (action.Flags & ActionFlags.HasVariants) != 0;
        if (config.GetIntList(action.Name + PairSuffix) is [var start, var end, ..]) (action.SubStart, action.SubEnd) = (start, end);

        // Numbered sets that rules step through: the first is there already.
        if (!hasVariants && (action.Role == optic && HasRuleAction(RuleAction.NextInSecondSet) || action.Role == barrel && HasRuleAction(RuleAction.NextInSet)))
        {
            action.States = new int[Math.Max(action.CountVariants(), 2)];
            action.States[0] = ModelAction.Preset;
        }
        if (action.States != null) return;

        if (hasVariants)
        {
            if (action.CountVariants() is not (> 0 and var count)) return;
            action.States = new int[count];
            action.States[0] = ModelAction.Preset;
            if ((action.Flags & ActionFlags.IndependentVariants) == 0) action.States[^1] = ModelAction.Preset;
        }
        else if (CanBeTried(action.Role))
        {
            action.States = [action.Role == fireMode && (FeatureFlags2 & ModelFeatures2.FireModeKnown) != 0 ? ModelAction.Preset : 0];
        }
    }

    /// <summary>There is a button for it, and it isn't on from the start.</summary>
    private bool CanBeTried(int role) =>
        role >= 0 && role < GameDefs.Features.Length && GameDefs.Features[role].CaptionId != 0
        && !(role == manual && (FeatureFlags2 & ModelFeatures2.StartsManual) != 0);

    private string CaptionOfState(ModelAction action, int state)
    {
        // Reloading itself stands on the list already.
        if (action == ActionOne)
            return state > 0 && state <= Variants.Length ? $"{UiManager.Instance.Translate("magazine")} {Util.FormatInt(Variants[state - 1].Value)}" : "";
        if (action.GetVariantCaption(state) is { } own) return own;
        string caption = UiManager.Instance.Translate(action.Text ?? action.Name);
        return action.Role == barrel && HasRuleAction(RuleAction.NextInSet) ? $"{caption} {state + 1}" : caption;
    }
}
