namespace Lockwork.Game.Gui;

/// <summary>A part of the program that owns controls on screen: it hears of what the player does and chooses how they look.</summary>
public abstract class CommandModule
{
    protected static UiManager Gui => UiManager.Instance;

    /// <summary>All open screens are being built anew; only then may a page build a layer that exists.</summary>
    public static bool IsRebuilding { get; protected set; }

    /// <summary>Interface sounds are tried in their other version first.</summary>
    public virtual bool PrefersSoundVariant() => false;

    /// <summary>A non-zero answer objects, where the sender asks for objections.</summary>
    public virtual int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg) => 0;

    /// <summary>Asked before the developer console acts on Ctrl+F.</summary>
    public virtual bool AllowsFindShortcut() => false;

    public virtual void ControlActivated(ElementId element, ActivationKind kind) { }

    /// <summary>Asked for after a change of language or screen size.</summary>
    public virtual void RebuildScreens(bool reset) { }

    /// <summary>While the current module says no, no control is drawn.</summary>
    public virtual bool DrawsControls() => true;

    /// <summary>Null takes the GUI's plain skin.</summary>
    public virtual ControlSkin? GetSkin(ElementId element) => null;

    /// <summary>Drawn over the controls, every frame.</summary>
    public virtual void DrawOverlay() { }

    /// <summary>A console command that this module registered; the first argument is the command's own word.</summary>
    public virtual void ExecuteCommand(ConsoleCommand command, string[] arguments) { }
}
