namespace Lockwork.Game.Scene;

// The firearm as it is given into the player's hand: whole, loaded and cocked.
public partial class FirearmOperation
{
    /// <summary>Of what can be switched, these are set before anything else.</summary>
    private static readonly int[] posedSlots =
        [GameDefs.FeatureIndex("safety"), GameDefs.FeatureIndex("topcover"), GameDefs.FeatureIndex("mode"), GameDefs.FeatureIndex("stock"), GameDefs.FeatureIndex("scope")];

    internal void Prepare()
    {
        if (scene.Activity == SceneActivity.Operate)
        {
            scene.Description.ResetStates();
            scene.Rules.RuleVariables.Clear();
            foreach (ModelPart part in scene.Parts)
                if ((part.Flags & PartFlags.OwnBranch) != 0) part.SetStateFlag(NodeFlags.OwnBranch, true);
        }
        scene.Looks.MakeSolid();
        FillMagazine();
        ResetVariants();
        PoseFirearm();
        scene.Cylinder.Reset();
        scene.Features.StartManual();
        scene.Checklist.Prepare();
        scene.Looks.ShowHintParts(moves: null);
    }

    /// <summary>Everything stands as in the first frame of a shot.</summary>
    private void PoseFirearm()
    {
        if (scene.Description.GroupOne[1] is { } fire)
        {
            PoseActionNodes(fire);
            scene.RunPartRules(fire.StartFrame, fire.Name, forced: true, amount: fire.Rate, log: false);
        }
        // An open bolt is drawn back only for the first shot.
        PoseActionNodes(scene.Description.ActionThree);
        foreach (int slot in posedSlots)
        {
            bool isMode = Words.Features[slot] == PartTags.Mode && (scene.Description.FeatureFlags & ModelFeatures.FiresBursts) != 0;
            PoseActionNodes(scene.Description.Slots[isMode ? GameDefs.FeatureIndex("burst") : slot]);
        }
    }

    /// <summary>At the beginning of an action, or at its end.</summary>
    private void PoseActionNodes(ModelAction? action, bool atEnd = false)
    {
        if (action is not { Disabled: false, Nodes.Length: > 0 }) return;
        scene.ApplyAnimationFrame(atEnd ? action.EndFrame : action.StartFrame, action.Nodes, null, action.Name);
    }
}
