namespace Lockwork.Game.Model;

/// <summary>Hears when its camera draws, and then shows a live picture behind the model, if there is one.</summary>
public class CameraRenderHook : Component
{
    /// <summary>Beside the hook, else the first one below it.</summary>
    public Camera? Camera { get; private set; }

    public CameraBackdrop? Backdrop { get; set; }

    protected override void OnStart()
    {
        Camera = Object.Find<Camera>();
        if (Camera == null || Camera.Object == Object) return;
        // Only components beside a camera are told.
        CameraRenderRelay relay = Camera.Object.Add<CameraRenderRelay>();
        relay.BeforeRender = BeforeRender;
        relay.AfterRender = AfterRender;
    }

    protected sealed override void OnBeforeRender(Camera camera) => BeforeRender();

    protected sealed override void OnAfterRender(Camera camera) => AfterRender();

    protected virtual void BeforeRender()
    {
        try
        {
            Backdrop?.FollowMainCamera();
        }
        catch (Exception e)
        {
            UiManager.Report(362, e);
        }
    }

    protected virtual void AfterRender()
    {
        try
        {
            Backdrop?.DrawBackdrop();
        }
        catch (Exception e)
        {
            UiManager.Report(352, e);
        }
    }
}
