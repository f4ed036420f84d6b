namespace Lockwork.Game.Gui;

/// <summary>What a screen change does while the screen is covered, and once it is visible again.</summary>
public abstract class DeferredAction
{
    /// <summary>While the screen is covered.</summary>
    public virtual void RunAction() { }

    /// <summary>After the fade-in.</summary>
    public virtual void FinishAction() { }
}
