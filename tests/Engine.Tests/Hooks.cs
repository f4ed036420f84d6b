/*
 * Passes the engine's calls to a component on to delegates, so a test can watch or act at a step
 * without a component class of its own. A delegate left null makes its step do nothing. The
 * properties can be set just in the initializer, so they are in place before the component is
 * added to an object.
 */
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests;

/// <summary>A component whose steps a test fills in.</summary>
internal sealed class Hooks : Component
{
    public Action? Created { get; init; }
    public Action? Start { get; init; }
    public Action? Frame { get; init; }
    public Action? FixedStep { get; init; }
    public Action? BeforeRender { get; init; }
    public Action? SolidDrawn { get; init; }
    public Action? AfterRender { get; init; }
    public Action<Camera>? WillBeDrawn { get; init; }
    public Action<bool>? Switched { get; init; }
    public Action? Gone { get; init; }
    public int Order { get; init; }

    /// <summary>
    /// Stays at 0 unless a test sets Order to place this component among others.
    /// </summary>
    public override int StepOrder => Order;

    protected internal override void OnCreated() => Created?.Invoke();
    protected internal override void OnStart() => Start?.Invoke();
    protected internal override void OnFrame() => Frame?.Invoke();
    protected internal override void OnFixedStep() => FixedStep?.Invoke();
    /// <summary>
    /// The camera is dropped here and in the next two. WillBeDrawn is the hook that hands it on.
    /// </summary>
    protected internal override void OnBeforeRender(Camera camera) => BeforeRender?.Invoke();
    protected internal override void OnSolidDrawn(Camera camera) => SolidDrawn?.Invoke();
    protected internal override void OnAfterRender(Camera camera) => AfterRender?.Invoke();
    protected internal override void OnWillBeDrawn(Camera camera) => WillBeDrawn?.Invoke(camera);
    /// <summary>
    /// Switched serves both directions: true for enabled, false for disabled.
    /// </summary>
    protected internal override void OnEnabled() => Switched?.Invoke(true);
    protected internal override void OnDisabled() => Switched?.Invoke(false);
    protected internal override void OnDestroyed() => Gone?.Invoke();
}
