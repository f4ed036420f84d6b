using Lockwork.Engine.Graphics;

namespace Lockwork.Game.ShootingRange;

/// <summary>Shows a flowing noise on its object.</summary>
public sealed class NoiseTest : Component
{
    /// <summary>On the shader that makes the noise.</summary>
    [SceneData] public Material? noise { get; set; }

    /// <summary>Parts of that shader to switch on.</summary>
    [SceneData] public List<string> keywords { get; set; } = [];

    [SceneData] public float uvScale { get; set; } = 1;
    [SceneData] public float flow { get; set; }

    protected override void OnStart()
    {
        if (noise == null || Object.Get<MeshRenderer>() is not { } renderer) return;
        Material own = noise.Copy(noise.Name);
        foreach (string keyword in keywords) own.SetKeyword(keyword, true);
        own.SetFloat("_UVWScale", uvScale);
        own.SetFloat("_Flow", flow);
        renderer.Materials = [own];
    }
}
