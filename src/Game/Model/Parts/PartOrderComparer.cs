namespace Lockwork.Game.Model;

/// <summary>Sorts parts as they come off while the scene takes the model apart, and the other way round while it puts it together.</summary>
public sealed class PartOrderComparer(bool disassembly) : IComparer<ModelPart>
{
    public int Compare(ModelPart? a, ModelPart? b)
    {
        int order = (a?.Order ?? 0).CompareTo(b?.Order ?? 0);
        return disassembly ? order : -order;
    }
}
