/*
 * Turns clicks and slider moves on the workshop's panel into calls on Workshop and into the tool
 * that the panel shows next. OnWorkshopControl drops clicks that end a double click, then takes
 * job slots itself or asks the panel, zone and gallery handlers in turn until one answers true.
 * Most cases change the workshop or the tool and end in a redraw; those that open a window go
 * through Open, which keeps a way back. Sliders come in by HandleSlider, apart from all this.
 */
using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Paint;

// What the buttons, sliders and toggles of the panel do.
public sealed partial class PaintWorkshopScreen
{
    /// <summary>
    /// The ends of the size slider, which runs from 0 to 100: at 50 the scale is 0.2 + 9.8 * 0.5 =
    /// 5.1.
    /// </summary>
    private const float LeastPatternScale = 0.2f, MostPatternScale = 10;

    private const double DoubleClickSeconds = 0.3;

    /// <summary>
    /// Not set for a click that was dropped, so in a quick series the time and place still count
    /// from the one before it.
    /// </summary>
    private (ElementId Element, Vector2 Place, double Time, int Frame) lastClick;

    public void OnWorkshopControl(ElementId element, ActivationKind kind)
    {
        // A second click is dropped only on another element, near the same place, and within 0.3
        // seconds or three frames. The same button may be clicked as fast as one likes, as for
        // several steps of undo.
        if (kind != ActivationKind.Clicked || IsEndOfDoubleClick(element)) return;
        if (element is >= ElementId.FirstJobSlot and <= ElementId.LastJobSlot)
        {
            // The ids of the slots follow one another, so the distance from the first is the
            // slot's index: the third button gives 2.
            Workshop.SelectSlot(element - ElementId.FirstJobSlot);
            RedrawWorkshop();
        }
        else if (HandlePanelControl(element) || HandleZoneControl(element) || HandleGalleryControl(element)) Gui.Sounds.PlayClickSound();
        // Painting may have taken its time.
        lastClick = (element, ScreenRenderer.PointerPosition, Host.Clock.RealTime, Host.Clock.Frame);
    }

    /// <summary>It was meant for the button that lay there before: 'Cancel' comes where 'New' was. While a frame is slow, it waits.</summary>
    private bool IsEndOfDoubleClick(ElementId element) =>
        element != lastClick.Element && Vector2.Distance(ScreenRenderer.PointerPosition, lastClick.Place) < ScreenRenderer.TapTolerance
        && (Host.Clock.RealTime - lastClick.Time < DoubleClickSeconds || Host.Clock.Frame <= lastClick.Frame + 3);

    /// <summary>
    /// True ends the search for a handler and plays the click sound. Cases that break also redraw
    /// the panel; those that return at once don't.
    /// </summary>
    private bool HandlePanelControl(ElementId element)
    {
        switch (element)
        {
            case >= ElementId.ColourZonesTab and <= ElementId.JobSlotsTab:
                SelectTab(element);
                return true;
            case ElementId.CollapseWorkshop:
                Workshop.ShowRectEditor(false);
                (tool, collapsed) = (WorkshopTool.Browse, true);
                BuildHud();
                return true;
            case ElementId.DecalImage:
                return Open(SceneScreen.ChooseDecal);
            case ElementId.PaintColour:
                return Open(SceneScreen.ChooseColour);
            case ElementId.RenameZone:
                return Open(SceneScreen.RenameZone);
            case ElementId.PaintLayer0 or ElementId.PaintLayer1 or ElementId.PaintLayer2:
                // The distance from PaintLayer0 is cast to the enum, so the ids of the buttons
                // must keep the order of its values.
                Workshop.SetPaintLayer((PaintLayer)(element - ElementId.PaintLayer0));
                break;
            case ElementId.CancelRepaint:
                Workshop.CancelPainting();
                return true;
            case ElementId.NewDesign:
                // This only asks. The present design stays until NewDesignConfirmed calls NewJob,
                // and cancelling just sets the tool back.
                tool = WorkshopTool.ConfirmNewDesign;
                break;
            case ElementId.NewDesignConfirmed:
                Workshop.NewJob();
                tool = WorkshopTool.Designs;
                break;
            case ElementId.NewDesignCancelled:
                tool = WorkshopTool.Designs;
                break;
            default:
                return false;
        }
        RedrawWorkshop();
        return true;
    }

    /// <summary>
    /// Answers as HandlePanelControl does. The redraw comes after the switch, so that it shows both
    /// the changed workshop and the new tool.
    /// </summary>
    private bool HandleZoneControl(ElementId element)
    {
        switch (element)
        {
            case ElementId.NewZone:
                LeaveInspecting();
                // Tested before the tool changes: when there is no room, the window opens over the
                // panel and no new zone is begun.
                if (Workshop.IsFull) return Open(SceneScreen.TooManyZones);
                tool = WorkshopTool.NewZone;
                Workshop.BeginNewZone(Kind);
                break;
            case ElementId.CancelZone:
                Workshop.ShowRectEditor(false);
                tool = WorkshopTool.Browse;
                break;
            case ElementId.ApplyProjection or ElementId.ApplyRectangle:
                // Each button has its own call, but both fail alike: on false the player is told,
                // and the rectangle editor and the tool stay as they are for another try.
                if (!(element == ElementId.ApplyProjection ? Workshop.AddProjectionZone() : Workshop.ApplyRectEdit()))
                {
                    PaintWorkshop.Tell("paint_nothing_below");
                    return true;
                }
                Workshop.ShowRectEditor(false);
                tool = WorkshopTool.EditZone;
                break;
            case ElementId.CancelRectangle:
                Workshop.ShowRectEditor(false);
                tool = WorkshopTool.EditZone;
                break;
            case ElementId.EditRectangle:
                Workshop.EditSelected();
                tool = WorkshopTool.EditRectangle;
                break;
            case ElementId.MirrorDecal or ElementId.TurnDecalOver:
                DecalPlacement placement = Workshop.Editor.Placement;
                // Each button turns over one bit and leaves the other: a Flip of 1 becomes 1 ^ 2 =
                // 3 with TurnDecalOver, and 1 again with the next click. The placement is written
                // back whole, since `with` makes a copy.
                Workshop.Editor.Placement = placement with { Flip = placement.Flip ^ (element == ElementId.MirrorDecal ? 1 : 2) };
                return true;
            case ElementId.ZoneToTop or ElementId.ZoneToBottom:
                if (element == ElementId.ZoneToTop) Workshop.MoveSelectedToTop();
                else Workshop.MoveSelectedToBottom();
                break;
            case ElementId.DeleteZone:
                tool = WorkshopTool.ConfirmDelete;
                break;
            case ElementId.DeleteConfirmed:
                Workshop.DeleteSelected();
                tool = WorkshopTool.Browse;
                break;
            case ElementId.DeleteCancelled:
                tool = WorkshopTool.EditZone;
                break;
            case ElementId.DeselectZone:
                Workshop.SelectZone(null);
                tool = WorkshopTool.Browse;
                Scene.Camera.FrameModel(FocusSeconds);
                break;
            case ElementId.EraseZones:
                LeaveInspecting();
                // Cleared on the way in, so that EraseUndo deals with this round of erasing and
                // not with earlier steps.
                Workshop.ClearUndo();
                tool = WorkshopTool.Erase;
                break;
            case ElementId.EraseDone:
                tool = WorkshopTool.Browse;
                break;
            case ElementId.EraseUndo:
                Workshop.Undo();
                break;
            default:
                return false;
        }
        RedrawWorkshop();
        return true;
    }

    /// <summary>The decal turns with its slider; the others paint when they are let go.</summary>
    private void HandleSlider(ElementId slider, float value, bool released)
    {
        // This one acts on each call, released or not. For the rest, the next line leaves until
        // the slider is let go.
        if (slider == ElementId.DecalRotation) Workshop.TurnDecal(Util.PercentToAngle(value));
        else if (!released) return;
        else if (slider == ElementId.DecalSize) Workshop.SetDecalScale(Util.Lerp(LeastPatternScale, MostPatternScale, value * 0.01f));
        else if (slider == ElementId.PaintAlpha)
        {
            // Only the alpha changes, from percent to 0 to 1; the colour at that palette index
            // keeps its other parts.
            Workshop.SetColor(Workshop.GetColor(PaletteIndex) with { A = value * 0.01f }, PaletteIndex);
            RedrawWorkshop();
        }
    }

    /// <summary>One of the workshop's windows, with a way back.</summary>
    private bool Open(SceneScreen screen)
    {
        // Pushed before the new window is shown, so that the present screen is the one to come
        // back to.
        Scene.PushScreen();
        return Scene.Windows.ShowScreen(screen);
    }
}
