namespace Lockwork.Game.Gui;

// Draws the controls, once a frame, over everything else.
public sealed partial class UiManager
{
    /// <summary>Off leaves only the console.</summary>
    public bool DrawGui { get; set; } = true;

    /// <summary>One bit for each kind of control that is drawn.</summary>
    public uint KindMask { get; set; } = uint.MaxValue;

    public void RenderControls() => throw new NotImplementedException();
}
