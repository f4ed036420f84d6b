namespace Lockwork.Game.Scene;

/// <summary>While it is held, one finger on the view does what otherwise takes two.</summary>
internal abstract class AssistButton(GestureAssistMode mode, string sprite) : UiWidget
{
    public override bool WantsPress() => true;

    public override bool OnPress()
    {
        ViewerCamera.GestureAssist = mode;
        ModelScene.Instance?.Hud.ShowGestureHint(mode);
        return true;
    }

    public override void OnRelease()
    {
        ViewerCamera.GestureAssist = GestureAssistMode.None;
        SceneHud.HideGestureHint();
    }

    public override void Draw() => AppController.Instance?.SharedAtlas?.DrawSpriteByName(OwnerControl.Rect, sprite,
        ViewerCamera.GestureAssist == mode ? Palette.White : Palette.White90);
}

internal sealed class PanAssistButton() : AssistButton(GestureAssistMode.Pan, SharedSprites.ViewMove);

internal sealed class ZoomAssistButton() : AssistButton(GestureAssistMode.Zoom, SharedSprites.ViewZoom);
