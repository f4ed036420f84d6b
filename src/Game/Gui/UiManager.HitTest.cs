using System.Numerics;

namespace Lockwork.Game.Gui;

// Which controls lie under the pointer.
public sealed partial class UiManager
{
    /// <summary>The best one to press.</summary>
    public UiControl? TopCandidate { get; private set; }

    /// <summary>After a change of what is where: the next input step looks again.</summary>
    public void InvalidateLayout() => throw new NotImplementedException();

    /// <summary>Finds the controls under the pointer, unless nothing moved.</summary>
    public void UpdateHitCandidates() => throw new NotImplementedException();
}
