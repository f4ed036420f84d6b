using System.Globalization;
using System.Numerics;

namespace Lockwork.Game.Scene;

// What flies out of the firearm.
public partial class FirearmOperation
{
    /// <summary>Beginning of the names of all that flies.</summary>
    private const string FlyingPrefix = "flying";

    /// <summary>Units of the description's velocities.</summary>
    private const float FlightSpeed = 40, FlightTime = 1.25f, FlightGravity = 80;

    /// <summary>Percent by which one flight differs from the next.</summary>
    private const float FlightVariety = 10;

    /// <summary>Throws an empty case out, or a whole round. A chamber gives what lies in it, from there.</summary>
    /// <param name="frame">Of the rule: with the shot it tells one case from the next.</param>
    /// <param name="side">0 or 1.</param>
    /// <param name="steady">Not at the speed that the description sets.</param>
    internal void EjectCasing(int frame, string part, int side, bool steady)
    {
        if (scene.FindNodeRenderer(part) is not { Mesh: not null } casing)
        {
            DevConsole.LogPlain($"The model has no {part} to throw out");
            return;
        }
        bool inChamber = part.StartsWith(ModelNames.ChamberCase, StringComparison.Ordinal) || part.StartsWith(ModelNames.ChamberRound, StringComparison.Ordinal);
        if (inChamber && !casing.Object.ActiveInScene) return;
        string name = string.Create(CultureInfo.InvariantCulture, $"{FlyingPrefix} {part} {ShotCount} {frame}");
        Vector3 start = inChamber ? casing.Bounds.Centre : scene.Description.EjectionPoints[side] * new Vector3(-1, 1, 1);
        if (MeshGhostRegistry.Instance.Find(name) is { } known)
        {
            (known.StartPoint, known.StartTime) = (start, scene.SceneTime);
            return;
        }
        MeshGhostRegistry.Instance.Add(new MeshGhost(name, casing.Object)
        {
            StartTime = scene.SceneTime,
            StartPoint = start,
            Velocity = scene.Description.EjectionVelocities[side] * (Util.RandomFactor(FlightVariety) * FlightSpeed * (steady ? 1 : scene.Description.CasingSpeed)),
            Axis = scene.Description.EjectionSpinAxes[side],
            Duration = scene.Description.CasingDuration * FlightTime,
            SpinRate = Util.RandomFactor(FlightVariety) * scene.Description.CasingSpinRate,
            Gravity = FlightGravity,
        });
    }
}
