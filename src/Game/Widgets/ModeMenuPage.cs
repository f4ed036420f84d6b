namespace Lockwork.Game.Widgets;

/// <summary>A page over the whole screen with a column of buttons, one of which says what it shows.</summary>
public abstract class ModeMenuPage
{
    /// <summary>False when there was nothing to build.</summary>
    public virtual bool Build() => false;

    public virtual void SelectMode(ElementId mode, bool clickSound = true) { }

    public virtual bool HasMode(ElementId mode) => false;

    /// <summary>A small menu beside a button.</summary>
    public static void CreateModeButtonsNextTo(ElementId button, int columns, ElementId[] ids, string[] captions, LayerId layer) { }
}
