using System.Numerics;

namespace Lockwork.Content.Levels;

/// <summary>How the shooter holds a firearm. Places are metres from the eye: right, up, ahead; turns are degrees.</summary>
/// <param name="Hip">Where it is while he looks around.</param>
/// <param name="Aim">Where its sights are before his eye: the tip of the front one is the middle of the picture.</param>
/// <param name="Reload">Up and turned, so that one sees the magazine go.</param>
/// <param name="Kick">Degrees up and metres back in the frame of a shot from the hip.</param>
/// <param name="AimedKick">The same while aimed.</param>
/// <param name="Seconds">That reloading takes, with a round in the chamber and without.</param>
/// <param name="Home">When the action of an empty one closes.</param>
/// <param name="TopRound">The one that shows in the magazine.</param>
/// <param name="Action">Parts that move with each shot.</param>
internal sealed record Hold(
    string Firearm, (Vector3 Place, Vector3 Turn) Hip, (Vector3 Place, Vector3 Turn) Aim, (Vector3 Place, Vector3 Turn) Reload,
    (float Up, float Back) Kick, (float Up, float Back) AimedKick, (float Loaded, float Empty) Seconds, float Home, string TopRound, string[] Action)
{
    public static readonly Hold Pistol = new("service_pistol",
        (new(0.095f, -0.135f, 0.36f), new(-1.5f, -4.5f, 0)), (new(0, -0.0677f, 0.36f), default), (new(0.05f, -0.075f, 0.37f), new(-16, -14, -32)),
        (6, 0.025f), (3, 0.015f), (1.4f, 1.8f), 1.5f, "round8", ["slide", "hammer", "barrel", "recoil_coil", "recoil_spring"]);

    /// <summary>The notch on its handle is higher than the front sight: aimed, the muzzle points up a little.</summary>
    public static readonly Hold Rifle = new("assault_rifle",
        (new(0.1f, -0.19f, 0.3f), new(-2, -3.5f, 0)), (new(0, -0.1216f, 0.205f), new(-2.63f, 0, 0)), (new(0.08f, -0.1f, 0.36f), new(-12, -16, -42)),
        (2.4f, 0.028f), (0.8f, 0.016f), (1.6f, 2.5f), 2, "round31", ["bolt_carrier", "bolt", "hammer", "recoil_coil", "gas_piston"]);
}
