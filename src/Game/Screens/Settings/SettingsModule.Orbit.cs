using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

// How the model follows the hand.
public sealed partial class SettingsModule
{
    /// <summary>On denser displays a finger's way has more pixels.</summary>
    private const float UsualDpi = 220, DenseFrom = 200;

    public static float GetMarkerScale() => MarkerSize.MapPercent(0.3f, 1, 3);
    public static float GetOverlayOpacity() => OverlayOpacity.MapPercent(0.25f, 1, 2);

    /// <summary>How fast the model turns. One finger may begin more slowly.</summary>
    /// <param name="touchDownTime">Unix seconds.</param>
    public static float GetOrbitSpeed(double touchDownTime)
    {
        float speed = OrbitSensitivity.MapPercent(0.1f, 1, 4);
        if (Host.Input.Touches.Count != 1) return speed;
        float dpi = ScreenRenderer.EffectiveDpi;
        if (dpi > DenseFrom) speed *= UsualDpi / dpi;
        float ramp = OrbitRampTime.GetFloat();
        float way = ramp <= 0 ? 1 : Util.EaseInOut((float)((Util.UnixTimeNow() - touchDownTime) / ramp));
        return speed * float.Lerp(OrbitRampStart.GetFloat(), 1, way);
    }
}
