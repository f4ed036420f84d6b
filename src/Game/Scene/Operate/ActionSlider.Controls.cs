using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// What the slider looks like, and how it is handled.
public partial class ActionSlider
{
    private const int SliderThickness = 8;

    /// <summary>Null while it isn't there.</summary>
    public UiControl? ActionProgress { get; private set; }

    /// <summary>Puts the slider and its button on the screen, while there is an action.</summary>
    public void BuildActionProgress()
    {
        UiManager gui = UiManager.Instance;
        ActionProgress = gui.FindControl(ElementId.ActionSlider);
        if (ActionProgress != null || scene.Operation.ActionRun is not { } run || run.Last - run.First <= 1) return;
        int width = ScreenRenderer.ScreenWidth / 2, y = (int)(ScreenRenderer.ScreenHeight - 37.5f);
        // Between the buttons of both sides, where they leave it no room in the middle.
        int x = Math.Max((ScreenRenderer.ScreenWidth - width) / 2, (int)FirearmFeatures.ButtonsCorner().X + 45);
        if (gui.FindControl(ElementId.Trigger) is { Rect: var trigger }) width = Math.Min(width, (int)trigger.X - x - 10);
        gui.CreateWidgetControl(ElementId.ActionPanel, (x - 41, y - 5, width + 46, 40), new SceneButtonWidget(scene.ButtonSkin), layer: LayerId.SceneHud);
        ActionProgress = gui.CreateSlider(ElementId.ActionSlider, (x, y + 4, width, 25), SliderThickness, SliderThickness, run.Percent,
            Palette.White60, Palette.White75, Palette.Amber, layer: LayerId.SceneHud);
        gui.CreateSpriteButtonByName(ElementId.ActionPause, (x - 36, y, 32, 32), AppController.Instance?.SharedAtlas, SharedSprites.ActionPause,
            Palette.White90, Palette.White, Palette.Amber, ControlFlags.Highlightable, LayerId.SceneHud);
        RefreshPauseButton();
    }

    public void RemoveActionControls()
    {
        foreach (ElementId element in (ReadOnlySpan<ElementId>)[ElementId.ActionSlider, ElementId.ActionPause, ElementId.ActionPanel])
            UiManager.Instance.RemoveControlTree(element);
        ActionProgress = null;
    }

    internal void Handle(MessageId id, float percent)
    {
        if (scene.Operation.ActionRun is not { } run) return;
        if (id == MessageId.SliderMoved) ScrubActionRun(percent);
        // Let go of, the moment stays.
        else HoldAction(run, id == MessageId.SliderPressed ? 2 : 1);
    }

    internal void TogglePause()
    {
        if (scene.Operation.ActionRun is { } run) HoldAction(run, run.Hold > 0 ? 0 : 1);
    }

    private void HoldAction(MessageTimer run, int hold)
    {
        run.Hold = hold;
        SyncActionHold();
        RefreshPauseButton();
    }

    /// <summary>It shows what a press does.</summary>
    private void RefreshPauseButton()
    {
        if (UiManager.Instance.FindControl(ElementId.ActionPause) is { Atlas: { } atlas } button)
            button.SpriteIndex = atlas.FindSprite(scene.Operation.ActionRun is { Hold: > 0 } ? SharedSprites.ActionPlay : SharedSprites.ActionPause);
    }
}
