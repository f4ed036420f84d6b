using Lockwork.Engine.Graphics;
using Lockwork.Engine.Scenes;

namespace Lockwork.Game.Model;

/// <summary>The camera that the player turns about a model, with the two lights that go along.</summary>
public sealed class ViewerCamera : Component
{
    public static ViewerCamera? Instance { get; private set; }

    /// <summary>Placed and aimed from the camera every frame.</summary>
    public Light? MainLight { get; set; }

    public Light? SecondLight { get; set; }

    /// <summary>Draws the ink lines around parts.</summary>
    public static Material? OutlineMaterial { get; set; }

    public override int StepOrder => StepOrders.ViewCamera;

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
