using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

public enum HighlightState
{
    Hidden = 1,
    FadingIn = 2,
    Shown = 3,
    FadingOut = 4,
}

/// <summary>A green shape that fades in where a part goes, and out again.</summary>
public sealed class PartHighlight : Component
{
    private const float FadeSeconds = 0.3f, FullAlpha = 0.85f;

    public ModelPart? Part { get; set; }

    public HighlightState State { get; private set; } = HighlightState.Hidden;

    /// <summary>0 to 1.</summary>
    public float Level { get; private set; }

    private ModelNode Node => field ??= Object.Get<ModelNode>()!;

    public void SetShown(bool on)
    {
        if (on)
        {
            // The drill is about timing alone.
            if (Node.Scene.Activity == SceneActivity.TimingDrill) return;
            State = HighlightState.FadingIn;
            Node.SetVisible(true);
            Level = 0;
            StepFade();
        }
        else if (State is HighlightState.FadingIn or HighlightState.Shown)
        {
            State = HighlightState.FadingOut;
            Level = 1;
        }
    }

    /// <summary>One sees the part itself where it will be, not the block that the model keeps its place with; unless nearly all of the part is what it carries.</summary>
    public void TakeShape()
    {
        if (Part is not { Renderer: { Mesh: { } mesh } } || Node.Renderer is not { Mesh: { } block, MainMaterial: { } glass }) return;
        if (mesh.Bounds.Size.Length() < block.Bounds.Size.Length() / 2) return;
        Node.Renderer.Mesh = mesh;
        Node.Renderer.SharedMaterials = [.. Enumerable.Repeat(glass, mesh.SubMeshCount)];
        Node.ShareEdges(Part);
    }

    protected override void OnStart() => UseHighlightShader();

    protected override void OnFrame() => StepFade();

    private void UseHighlightShader()
    {
        if (Shader.Find(ModelShaders.Highlight) is not { } shader) return;
        foreach (Material material in Node.Renderer.SharedMaterials) material.Shader = shader;
    }

    private void StepFade()
    {
        float step = Util.ClockDelta() / FadeSeconds;
        if (State == HighlightState.FadingIn)
        {
            Level += step;
            if (Level > 1) (Level, State) = (1, HighlightState.Shown);
        }
        else if (State == HighlightState.FadingOut)
        {
            Level -= step;
            if (Level < 0)
            {
                (Level, State) = (0, HighlightState.Hidden);
                Node.SetVisible(false);
            }
        }
        else return;

        Node.EdgeAlpha = Level;
        foreach (Material material in Node.Renderer.Materials) material.Color = new(0, 1, 0, Level * FullAlpha);
    }
}
