// Not named like the folder: that name would hide System.Range in all of the game.
namespace Lockwork.Game.ShootingRange;

/// <summary>Turns the shooter's view on the range; its tuning can be tried from the console.</summary>
public sealed class touch_pad_t
{
    /// <summary>Null while no range is open.</summary>
    public static touch_pad_t? me => null;

    public float min_velocity { get; private set; }
    public float accel_horiz { get; private set; }
    public float accel_factor { get; private set; }
    public float slow_delay { get; private set; }

    public void set_params(float minVelocity, float accelHoriz, float accelFactor, float slowDelay) =>
        (min_velocity, accel_horiz, accel_factor, slow_delay) = (minVelocity, accelHoriz, accelFactor, slowDelay);
}
