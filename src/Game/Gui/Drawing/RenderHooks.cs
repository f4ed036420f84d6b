namespace Lockwork.Game.Gui;

public delegate void RenderHook();

/// <summary>Tells others when the camera beside it draws.</summary>
public sealed class CameraRenderRelay : Component
{
    public RenderHook? BeforeRender { get; set; }
    public RenderHook? AfterRender { get; set; }

    protected override void OnBeforeRender(Camera camera) => BeforeRender?.Invoke();

    protected override void OnAfterRender(Camera camera) => AfterRender?.Invoke();
}

/// <summary>Tells others when a camera is about to draw the object beside it.</summary>
public sealed class WillRenderRelay : Component
{
    public RenderHook? WillRender { get; set; }

    protected override void OnWillBeDrawn(Camera camera) => WillRender?.Invoke();
}
