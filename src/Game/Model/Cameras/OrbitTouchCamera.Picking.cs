using System.Numerics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

// A finger is thick and a firing pin is thin: taps look around the place they touch.
public sealed partial class OrbitTouchCamera
{
    private readonly PickMarkers markers = new();

    /// <summary>What the last tap could have meant.</summary>
    public List<TouchHit> Hits { get; } = [];

    /// <summary>How far around its place the last tap looked, in pixels.</summary>
    public float LastPickRadius { get; private set; }

    /// <summary>Casts rays at a place and on rings around it, and gives the best thing that they hit.</summary>
    /// <param name="pixel">From the bottom left.</param>
    /// <param name="rings">More of them on a dense display.</param>
    /// <param name="radius">Of the outermost ring, in GUI units.</param>
    /// <param name="filter">Says what may be picked, and what is best; without one it is what lies nearest to the place.</param>
    /// <param name="maxDistance">How far away a thing beside the place may be; 0 for any distance.</param>
    /// <param name="shining">These are hit whatever stands before them.</param>
    public TouchHit? PickAround(Vector2 pixel, int rings, float radius, RaycastHitFilter? filter, int layers, float maxDistance, Collider[] shining)
    {
        Hits.Clear();
        if (Host.Scene.MainCamera is not { } camera) return null;
        rings = (int)MathF.Round(rings * ScreenRenderer.UiScale);
        LastPickRadius = radius * ScreenRenderer.UiScale * SettingsModule.PickRadius;
        int tooFar = 0;
        for (int ring = 0; ring <= rings; ring++)
        {
            float ringRadius = ring == 0 ? 0 : LastPickRadius * ring / rings;
            int rays = Math.Max(1, Util.RoundHalfUp(MathF.Tau * ring));
            for (int i = 0; i < rays; i++)
            {
                (float sin, float cos) = MathF.SinCos(i * MathF.Tau / rays);
                var offset = new Vector2(sin, cos) * ringRadius;
                Ray ray = camera.RayThrough(pixel + offset);
                if (Host.Physics.Cast(ray, out RayHit hit, layers)) Take(hit, offset);
                foreach (Collider part in shining)
                    if (part.Hit(ray, float.PositiveInfinity, out hit)) Take(hit, offset);
            }
        }
        markers.End();
        if (tooFar > 0) DevConsole.Log($"{tooFar} rays beside the tap went too far");
        if (filter != null) Hits.Sort(new TouchHitComparer(filter));
        return Hits.Count > 0 ? Hits[0] : null;

        void Take(in RayHit hit, Vector2 offset)
        {
            if (ModelNode.WarnIfHidden(hit.Object)) return;
            if (offset != Vector2.Zero && maxDistance > 0 && hit.Distance > maxDistance) tooFar++;
            else AddHit(hit, offset, filter);
        }
    }

    private TouchHit? FindHit(SceneObject thing) => Hits.Find(hit => hit.Object == thing || hit.HitObject == thing);

    private void AddHit(in RayHit ray, Vector2 offset, RaycastHitFilter? filter)
    {
        SceneObject? thing = filter != null ? filter.MapHit(ray.Object) : ray.Object;
        TouchHit? hit = thing != null ? FindHit(thing) : null;
        if (hit != null) hit.Distance = MathF.Min(hit.Distance, ray.Distance);
        else if (thing != null)
        {
            float distance = ray.Distance;
            bool accepted = filter == null || filter.Accept(thing, ray.Object, ref distance);
            Hits.Add(hit = new TouchHit(ray, thing, offset, accepted) { Distance = distance });
        }
        if (SettingsModule.ShowsPickMarkers) markers.Show(ray.Point, filter != null && hit is { Accepted: true });
    }
}
