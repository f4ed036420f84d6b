namespace Lockwork.Game.Widgets;

/// <summary>A gradient button that asks to be pressed: it swells between its own and double brightness.</summary>
public class PulseGradientSkin : GradientThemeSkin
{
    protected PulseGradientSkin(StateColors colors) : base(colors) { }

    protected override float GetBrightness() => 1 + (MathF.Sin((float)(8 * Util.SecondsSinceClockStart() % MathF.Tau)) + 1) / 2;
}
