using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Scenes;

/// <summary>Lights the models from far away, along z of its object. The first two that are on count.</summary>
public sealed class Light : Component
{
    [SceneData] public Color Color { get; set; } = Color.White;

    [SceneData] public float Intensity { get; set; } = 1;
}
