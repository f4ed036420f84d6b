using Lockwork.Engine.Scenes;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

/// <summary>
/// The whole GUI: a list of controls that is drawn from its first to its last and pressed from its last to its first.
/// Screens are built by the factories and thrown away when they change.
/// </summary>
public sealed partial class UiManager : Component
{
    /// <summary>The GUI once it has started, for those who may come earlier.</summary>
    public static UiManager? Running { get; private set; }

    public static UiManager Instance => Running ?? throw new InvalidOperationException("The GUI hasn't started yet.");

    /// <summary>Owns the controls that are made from now on, and hears what no control takes.</summary>
    public static CommandModule? CurrentModule { get; set; }

    public override int StepOrder => StepOrders.Gui;

    protected override void OnStart() => throw new NotImplementedException();

    protected override void OnDestroyed()
    {
        if (Running != this) return;
        Running = null;
        CurrentModule = null;
    }
}
