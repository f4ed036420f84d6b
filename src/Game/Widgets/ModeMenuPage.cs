namespace Lockwork.Game.Widgets;

/// <summary>A page over the whole screen with a column of buttons, one of which says what it shows.</summary>
public abstract class ModeMenuPage
{
    /// <summary>False when there was nothing to build.</summary>
    public virtual bool Build() => false;

    /// <summary>The modes in a dialog, where there is no room for their column.</summary>
    public void OpenModePopup() { }

    public virtual void SelectMode(ElementId mode, bool clickSound = true) { }

    public virtual bool HasMode(ElementId mode) => false;

    /// <summary>A small menu beside a button.</summary>
    public static void CreateModeButtonsNextTo(ElementId button, int columns, ElementId[] ids, string[] captions, LayerId layer) { }

    /// <summary>Also shows again what the layer had covered.</summary>
    public static void CloseCurrentLayer() => UiManager.Instance.PopLayer();

    /// <summary>How high each of so many buttons is in a column: as a finger likes it, less where there is no room.</summary>
    public static int FitButtonWidth(int count, int available)
    {
        float millimetres = GameDefs.SizeClassValueD();
        int wanted = ScreenRenderer.MillimetresToUnits(millimetres);
        if (count <= 0)
        {
            AppLog.LogError("A column without buttons");
            return wanted;
        }
        if (count * wanted <= available && ScreenRenderer.SizeClass >= ScreenSizeClass.LargePhone) return wanted;
        return Math.Min(available / count, ScreenRenderer.MillimetresToUnits(MathF.Truncate(1.5f * millimetres)));
    }
}
