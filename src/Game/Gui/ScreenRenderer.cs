using Lockwork.Engine.Scenes;

namespace Lockwork.Game.Gui;

/// <summary>Makes the camera beside it the one that shows the GUI over everything else, and draws for the GUI.</summary>
public sealed partial class ScreenRenderer : Component
{
    /// <summary>Null before the boot made it.</summary>
    public static ScreenRenderer? Instance { get; private set; }

    /// <summary>Owns the renderer's console commands.</summary>
    public static CommandModule Module => throw new NotImplementedException();

    public static Camera? GuiCamera => throw new NotImplementedException();

    protected override void OnCreated() => throw new NotImplementedException();

    protected override void OnBeforeRender(Camera camera) => throw new NotImplementedException();

    protected override void OnAfterRender(Camera camera) => throw new NotImplementedException();
}
