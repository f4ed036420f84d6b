using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Graphics;

/// <summary>Does what a test wants when its object is told something.</summary>
internal sealed class Hooks : Component
{
    public Action? Frame { get; init; }

    /// <summary>The camera beside this has rendered.</summary>
    public Action? AfterRender { get; init; }

    /// <summary>A camera is about to draw the object.</summary>
    public Action<Camera>? WillBeDrawn { get; init; }

    protected internal override void OnFrame() => Frame?.Invoke();

    protected internal override void OnAfterRender(Camera camera) => AfterRender?.Invoke();

    protected internal override void OnWillBeDrawn(Camera camera) => WillBeDrawn?.Invoke(camera);
}
