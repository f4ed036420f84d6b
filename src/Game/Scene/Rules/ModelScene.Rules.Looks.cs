namespace Lockwork.Game.Scene;

// Rules that change how nodes look: their pictures, colours, materials and meshes.
public partial class ModelScene
{
    /// <summary>False for a rule that does something else.</summary>
    private bool ApplyLook(PartRule rule, float amount) => false;
}
