namespace Lockwork.Game.ShootingRange;

/// <summary>What a host of the touch pad may want to change. The game itself changes nothing.</summary>
public class bridge_t
{
    public virtual void echo(string text) { }

    public virtual void override_dpi(ref float xdpi, ref float ydpi) { }
}
