using System.Numerics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// Which part the player points at.
public partial class SceneTaps
{
    /// <summary>How far around the pointer a part may lie: rings of rays, and the radius of the outermost in GUI units.</summary>
    private const int PickRings = 6;

    /// <inheritdoc cref="PickRings"/>
    private const float PickRadius = 10.5f;

    // Where the last pick met something.
    public static Vector3 PickPoint { get; private set; }
    public static RayHit LastPickHit { get; internal set; }

    /// <param name="resolve">Gives what a tap there selects, else the very thing that was hit.</param>
    /// <param name="direct">Only what lies exactly under the pointer.</param>
    /// <param name="layers">One bit each.</param>
    public SceneObject? PickPartAtPointer(bool resolve, bool direct, int layers)
    {
        layers &= ~(1 << ModelLayers.Untouched);
        SceneObject? picked = direct ? PickDirectly(resolve, layers) : PickTolerantly(resolve, layers);
        if (scene.PickDebugSwitch?.GetBool() == true) DevConsole.Log($"Picked {picked?.Name ?? "nothing"}");
        return picked;
    }

    private static SceneObject? PickDirectly(bool resolve, int layers)
    {
        if (Host.Scene.MainCamera?.RayThrough(Host.Input.Pointer) is not { } ray) return null;
        if (!Host.Physics.Cast(ray, out RayHit hit, layers) || ModelNode.WarnIfHidden(hit.Object)) return null;
        (PickPoint, LastPickHit) = (hit.Point, hit);
        return resolve ? ModelPart.ResolvePickTarget(hit.Object) : hit.Object;
    }

    /// <summary>Looks around the pointer, unless what lies under it can move or be worked: small parts have large neighbours. Who is led means what is marked.</summary>
    private SceneObject? PickTolerantly(bool resolve, int layers)
    {
        float distance = 0;
        if (resolve && !scene.HasViewFlag(ViewFlags.GuidesOn) && PickDirectly(resolve, layers) is { } exact
            && PartHitFilter.Instance.Accept(exact, LastPickHit.Object, ref distance)) return exact;
        TouchHit? best = ViewerCamera.Instance?.Orbit.PickAround(Host.Input.Pointer, PickRings, PickRadius,
            resolve ? PartHitFilter.Instance : null, layers, maxDistance: 4 * (scene.Camera.TakenApartBounds?.Radius ?? 0), resolve ? FindShining() : []);
        if (best == null) return null;
        (PickPoint, LastPickHit) = (best.Hit.Point, best.Hit);
        return best.Object;
    }

    /// <summary>What is marked shows through all that stands before it: where it can move, a tap there means it.</summary>
    private Collider[] FindShining() => [.. scene.Looks.OutlinedNodes.Where(node => ModelPart.CanDetach(ModelPart.ResolvePickTarget(node.Object)))
        .Select(node => node.Object.Get<Collider>()).OfType<Collider>()];
}
