using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Paint;

/// <summary>The paint workshop as the player sees it: a panel in the corner, its windows, and what taps on the model do.</summary>
public sealed partial class PaintWorkshopScreen : Component
{
    private const float FocusSeconds = 0.5f;

    private ElementId tab = ElementId.ColourZonesTab;
    private WorkshopTool tool;

    /// <summary>Only the tabs are there; the model has the screen.</summary>
    private bool collapsed;

    public ModelScene Scene { get; internal set; } = null!;

    /// <summary>It paints: the model and the clocks stand still.</summary>
    public bool IsBusy => Workshop.IsPainting;

    /// <summary>There are designs to choose from.</summary>
    public bool HasJobs => Workshop.HasJobs;

    /// <summary>What the designs are called.</summary>
    public string[] VariantNames => Workshop.SlotCaptions(out _);

    public int CurrentVariant
    {
        get
        {
            Workshop.SlotCaptions(out int current);
            return current;
        }
    }

    private PaintWorkshop Workshop => Scene.Workshop!;

    private static UiManager Gui => UiManager.Instance;

    /// <summary>What the open tab makes.</summary>
    private ZoneKind Kind => tab switch { ElementId.ColourZonesTab => ZoneKind.Colour, ElementId.MeshDecalsTab => ZoneKind.Pattern, _ => ZoneKind.Decal };

    private int PaletteIndex => (int)Kind - 1;

    /// <summary>The pictures that the open tab paints with.</summary>
    private string ListName => Kind == ZoneKind.Pattern ? PaintNames.Patterns : PaintNames.Decals;

    public void ChooseVariant(int index) => Workshop.SelectSlotByListIndex(index);

    /// <summary>What was painted on this model before shows again.</summary>
    public void ApplyStoredJob() => Workshop.ReloadZoneTextures();

    /// <summary>A tap on the model.</summary>
    public void PickOnModel()
    {
        if (!SceneTaps.IsTapStill() || Gui.IsPointOverGui(ScreenRenderer.PointerPosition.X, ScreenRenderer.PointerPosition.Y)
            || Host.Scene.MainCamera is not { } camera) return;
        if (!Host.Physics.Cast(camera.RayThrough(Host.Input.Pointer), out RayHit hit, 1 << ModelLayers.Solid)) LeaveZone();
        else if (Scene.HasViewFlag(ViewFlags.Inspect))
        {
            if (hit.Object.Get<ModelNode>() is { } node) Scene.Looks.PushInspectedPart(node);
        }
        else if (!Workshop.IsForeign && !(tab == ElementId.ProjectedDecalsTab && tool is WorkshopTool.NewZone or WorkshopTool.EditRectangle)) Tap(hit);
    }

    private void SelectTab(ElementId wanted)
    {
        if (collapsed)
        {
            collapsed = false;
            (tab, tool) = (wanted, wanted == ElementId.JobSlotsTab ? WorkshopTool.Designs : WorkshopTool.Browse);
            BuildHud();
            return;
        }
        Workshop.ShowRectEditor(false);
        LeaveInspecting();
        if (wanted != ElementId.ZoneListTab) Workshop.SelectZone(null);
        (tab, tool) = (wanted, wanted == ElementId.JobSlotsTab ? WorkshopTool.Designs : WorkshopTool.Browse);
        RedrawWorkshop();
    }

    private void Tap(in RayHit hit)
    {
        switch (tool)
        {
            case WorkshopTool.NewZone when tab == ElementId.MeshDecalsTab:
                if (!Workshop.PaintDecalAt(hit)) return;
                break;
            case WorkshopTool.NewZone:
                if (tab != ElementId.ColourZonesTab || !Workshop.PaintColorAt(hit)) return;
                break;
            case WorkshopTool.Erase:
                // Each tab takes off its own: else a click on the camouflage would do nothing, and nobody knew why.
                if (!Workshop.EraseAt(hit, Kind) && Workshop.FindZoneAt(hit) is { } other)
                    PaintWorkshop.Tell(UiManager.Finished(Util.FormatText(Gui.Translate("paint_erase_other"), Gui.Translate(tabs[other.PaletteIndex].Title))));
                Gui.SetControlEnabled(ElementId.EraseUndo, Workshop.CanUndo);
                return;
            default:
                if (Workshop.FindZoneAt(hit) is not { } zone)
                {
                    LeaveZone();
                    return;
                }
                OpenZone(zone);
                break;
        }
        tool = WorkshopTool.EditZone;
        RedrawWorkshop();
    }

    private void OpenZone(ColorZone zone)
    {
        SelectTab(ElementId.ColourZonesTab + (int)zone.Kind - 1);
        zone.FocusCamera();
        Workshop.SelectZone(zone);
        tool = WorkshopTool.EditZone;
    }

    /// <summary>A tap beside it lets go of it.</summary>
    private void LeaveZone()
    {
        if (Workshop.Selected == null || collapsed || tool is not (WorkshopTool.EditZone or WorkshopTool.ConfirmDelete)) return;
        Workshop.SelectZone(null);
        tool = WorkshopTool.Browse;
        RedrawWorkshop();
    }

    private void LeaveInspecting()
    {
        if (Scene.HasViewFlag(ViewFlags.Inspect)) Scene.Hud.HandleControl(ElementId.Inspect, ActivationKind.Clicked);
    }
}
