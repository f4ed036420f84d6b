namespace Lockwork.Game.Scene;

// The buttons that work the firearm.
public partial class ModelScene
{
    /// <summary>False for a control that has nothing to do with it.</summary>
    /// <param name="openSlot">The slot whose forms were offered when it was pressed; -1 for none.</param>
    private bool HandleOperateControl(ElementId element, ActivationKind kind, int openSlot) => false;
}
