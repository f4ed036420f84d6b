namespace Lockwork.Game.Gui;

/// <summary>May change the look of each piece of a marked-up text while it is laid out; this one leaves all as it is.</summary>
public class EmptyHandler
{
    /// <param name="column">The table column, -1 outside tables.</param>
    public virtual void StyleRun(int argument, int column, ref ControlFlags flags, ref uint color) { }
}
