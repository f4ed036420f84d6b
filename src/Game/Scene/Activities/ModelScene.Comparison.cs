namespace Lockwork.Game.Scene;

// Two firearms side by side.
public partial class ModelScene
{
    private void StartComparison() { }

    private void BuildComparisonHud() { }
}
