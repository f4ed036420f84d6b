/*
 * Puts the level's own sky, ambient colour, reflections and rim in place of those it finds, and
 * restores them at the end. OnStart calls TakeLight and OnDestroyed calls GiveLightBack; the field
 * before carries the old values between them.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

// Sky and light of the level, for the time of the visit.
public sealed partial class LevelManager
{
    private (Material? Sky, Color Ambient, Vector4 Reflections, Vector4 Rim)? before;

    [SceneData] public Material? localSkybox { get; set; }
    [SceneData] public Color ambient { get; set; } = new(0.3f, 0.33f, 0.38f);
    [SceneData] public float reflections { get; set; } = 1;
    [SceneData] public float rim { get; set; } = 1;

    private void TakeLight()
    {
        Renderer graphics = Host.Graphics;
        // Has to come before the assignments below. A second call without GiveLightBack between
        // would keep the level's own values as the old ones.
        before = (Host.Scene.Sky, graphics.Ambient, graphics.GetGlobal(ModelShaders.Reflections), graphics.GetGlobal(ModelShaders.Rim));
        Host.Scene.Sky = localSkybox;
        graphics.NeverRests = true;
        graphics.Ambient = ambient;
        graphics.SetGlobal(ModelShaders.Reflections, reflections);
        graphics.SetGlobal(ModelShaders.Rim, rim);
    }

    private void GiveLightBack()
    {
        // Does nothing if no light was taken; clearing the field makes a repeated call harmless.
        if (before is not { } kept) return;
        before = null;
        Host.Scene.Sky = kept.Sky;
        // Not among the kept values: it is set to false whatever it was before.
        Host.Graphics.NeverRests = false;
        Host.Graphics.Ambient = kept.Ambient;
        Host.Graphics.SetGlobal(ModelShaders.Reflections, kept.Reflections);
        Host.Graphics.SetGlobal(ModelShaders.Rim, kept.Rim);
    }
}
