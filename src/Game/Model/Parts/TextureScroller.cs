/*
 * Runs as a frame task: each step turns the scene time passed since construction into a texture
 * offset on the scene's strip. Outside its time span the strip is hidden, and the task ends once
 * the operation's animation is idle.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

/// <summary>Shows a strip of the model for a while, such as a running belt, and moves its picture along.</summary>
public sealed class TextureScroller : FrameTask
{
    public const string TaskName = "scroll_strip";

    private readonly ModelScene scene;
    private readonly float distance, duration;
    private readonly double startTime;
    private bool hidden = true;

    /// <param name="distance">Widths and heights of the picture.</param>
    /// <param name="duration">Seconds.</param>
    public TextureScroller(ModelScene scene, float distance, float duration) : base(TaskName)
    {
        (this.scene, this.distance, this.duration, startTime) = (scene, distance, duration, scene.SceneTime);
        SetOffset(0);
    }

    public override bool Step()
    {
        if (scene.ScrollRenderer is not { } strip) return true;
        float passed = (float)(scene.SceneTime - startTime);
        if (passed >= 0 && passed <= duration)
        {
            if (hidden) strip.Object.Active = true;
            hidden = false;
            // With distance 2 and duration 4, one second in gives 0.5. A duration of zero takes
            // the full distance, which avoids dividing by zero.
            SetOffset(duration > 0 ? passed / duration * distance : distance);
            return false;
        }
        SetOffset(0);
        strip.Object.Active = false;
        hidden = true;
        // Until this is true the task stays, so scene time that goes back into the span shows the
        // strip again.
        return scene.Operation.IsAnimationIdle();
    }

    private void SetOffset(float offset)
    {
        if (scene.ScrollRenderer is { SharedMaterials: [var material, ..] }) material.TextureOffset = new Vector2(offset);
    }
}
