namespace Lockwork.Game.Paint;

/// <summary>The screen on which a model is painted; there is none yet.</summary>
public sealed class PaintWorkshopScreen
{
    public ControlSkin? Skin => null;

    /// <summary>Its floating control stays when the others are made anew.</summary>
    public void KeepFloatingControl() { }
}
