/*
 * Builds the HUD for whatever is done in the scene. BuildActivityHud picks the layout by activity,
 * and each layout sets hudFlags before anything reads them. The top row comes next, since it
 * measures itself against the rounds label and the drill clock, and the gesture buttons follow
 * because they look for controls made before them. Controls are found again by their element id,
 * so the order of building is part of the layout. Rebuild clears everything and has the current
 * screen built anew.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// The buttons and texts over the model: tools along the edges, the middle belongs to the firearm.
public partial class SceneHud
{
    internal const int LabelHeight = 18, TopIcon = 26, TopGap = 4;

    /// <summary>Height of the line at the bottom that says a part's name, with its distance from the edge.</summary>
    internal const int BottomLine = 20;

    /// <summary>Labels that hug their letters have two of these on each side.</summary>
    internal const string Pad = "\u00A0\u00A0";

    internal const ControlFlags LabelLook = ControlFlags.Centred | ControlFlags.Shadow | ControlFlags.Backing | ControlFlags.Bold | ControlFlags.Untranslated,
        BottomLook = ControlFlags.Centred | ControlFlags.Shadow | ControlFlags.Bold | ControlFlags.Large | ControlFlags.Small | ControlFlags.Untranslated,
        ButtonLook = ControlFlags.Centred | ControlFlags.Bold;

    /// <summary>
    /// Which buttons the present layout has. It must be set before BuildMoveButtons and
    /// PlaceGestureButtons, which read it to decide what to make.
    /// </summary>
    private HudButtons hudFlags;

    /// <summary>The least height of a button that a finger still hits.</summary>
    private static int ButtonSize => ScreenRenderer.AtLeastMillimetres(LabelHeight, GameDefs.SizeClassValueA());

    /// <summary>Makes the controls of the two views, for what is done there.</summary>
    public void BuildActivityHud()
    {
        UiManager gui = UiManager.Instance;
        // A HUD that already stands is left alone, so a second call does not double it. A single
        // control on the layer does not count as a HUD.
        if (gui.CountControlsOfLayer(LayerId.SceneHud) > 1) return;
        if (CubeBuilder.Instance != null)
        {
            BuildCubeHud();
            PlaceGestureButtons();
            return;
        }
        switch (scene.Activity)
        {
            case SceneActivity.Operate:
                BuildOperateHud();
                break;
            case SceneActivity.Paint:
                hudFlags = HudButtons.Menu | HudButtons.Gestures | HudButtons.Spin | HudButtons.Inspect;
                BuildHudButtonBar(0);
                scene.PaintScreen?.BuildHud();
                break;
            case SceneActivity.Compare:
                BuildComparisonHud();
                break;
            default:
                BuildPartsHud();
                break;
        }
        BuildTopRow();
        scene.Studio.BuildLightingPanel();
        RefreshHud(checklist: true);
        PlaceGestureButtons();
        scene.Studio.HideFolded();
    }

    private void BuildOperateHud()
    {
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight, size = ButtonSize;
        bool bare = scene.Backdrop.IsBare;
        // Over a bare backdrop the flags for cutaway and paint variants are left out, and the
        // method ends before the operating buttons are made.
        hudFlags = bare ? HudButtons.Backdrop : HudButtons.Operate;
        if (!bare && scene.VariantNodeCount > 0) hudFlags |= HudButtons.Cutaway;
        if (!bare && scene.PaintScreen?.HasJobs == true) hudFlags |= HudButtons.PaintVariants;
        BuildHudButtonBar(0);
        UiManager gui = UiManager.Instance;
        gui.CreateLabel(ElementId.RoundsLabel, (width / 2, 0, 0, LabelHeight), "", Palette.White90, LabelLook | ControlFlags.AutoWidth, LayerId.SceneHud);
        if (CameraBackdrop.IsLiveCameraPlaying) ShowBottomLogo(width, height);
        if (bare) return;

        // The step is negative, so the menu grows upwards from the corner. With a size of 18 the
        // step is -20, and the rows start at height - 18, height - 38 and so on.
        gui.BeginMenu(width, height - size, size, -(size + 2), HorizontalAnchor.Right, LayerId.SceneHud);
        AddOperateButtons();
        gui.BuildMenu(size);
        gui.BeginMenu(0, height - size, size, -(size + 2), HorizontalAnchor.Left, LayerId.SceneHud);
        if (scene.Description.GetVariantCount() > 1) gui.AddMenuEntry(ElementId.VariantSelector, UiManager.Finished(scene.Features.GetSelectorCaption()), ButtonLook);
        scene.Features.LabelFeatureButtons(onlyAvailable: false);
        FirearmFeatures.BuildColumns(height, size);
        if (CameraBackdrop.IsLiveCameraPlaying) SceneBackdrop.BuildPlacementButtons();
        gui.CreateLabel(ElementId.BottomLine, (0, height - BottomLine, width, LabelHeight), "", Palette.Amber, BottomLook, LayerId.SceneHud).SetVisible(false);
        if (scene.IsSlowMotionFiring()) scene.Slider.BuildActionProgress();
    }

    /// <summary>Pictures before a live camera are shown around.</summary>
    private static void ShowBottomLogo(int width, int height)
    {
        // The size of the sprite is known only once it is made, so it starts at 0, 0 and is then
        // moved. On a screen of 1280 by 720, a logo of 200 by 60 ends at 540, 660.
        if (UiManager.Instance.CreateSpriteByName(ElementId.CameraLogo, 0, 0, AppController.Instance?.SharedAtlas, SharedSprites.SmallLogo, layer: LayerId.SceneHud) is { } logo)
            logo.Rect = logo.Rect with { X = (width - logo.Rect.Width) / 2, Y = height - logo.Rect.Height };
    }

    /// <summary>From the corner up: what is done most often comes first.</summary>
    private void AddOperateButtons()
    {
        // Each button depends on what the description offers. Cocking and spinning both need
        // CyclesChambers, but each has its own flag that takes it away; hold and release come only
        // as a pair.
        ModelFeatures2 features2 = scene.Description.FeatureFlags2;
        bool holds = (features2 & ModelFeatures2.HasHoldActions) != 0;
        if (scene.UsesFullOperateKeys()) Add(ElementId.Trigger, "button_fire", ControlFlags.HoldButton);
        if ((scene.Description.FeatureFlags & ModelFeatures.RepeatsShots) == 0 && scene.Description.ActionOne != null) Add(ElementId.Reload, "button_reload");
        if (scene.Description.ExtraActionThree != null) Add(ElementId.UnloadRound, "button_unload");
        if (scene.Description.CyclesChambers && (features2 & ModelFeatures2.NoCockButton) == 0) Add(ElementId.CockHammer, "button_cock");
        if (scene.Description.CyclesChambers && (features2 & ModelFeatures2.NoSpinButton) == 0) Add(ElementId.SpinCylinder, "button_spin_cylinder");
        if (scene.Description.ExtraActionFour != null) Add(ElementId.CycleAction, "button_cycle");
        if (holds) Add(ElementId.HoldStart, "button_hold");
        if (holds) Add(ElementId.HoldEnd, "button_release");

        static void Add(ElementId element, string caption, ControlFlags flags = ControlFlags.None) =>
            UiManager.Instance.AddMenuEntry(element, caption, ButtonLook | flags);
    }

    private void BuildPartsHud()
    {
        UiManager gui = UiManager.Instance;
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight, size = ButtonSize;
        hudFlags = PartsButtons();
        // Leaves room for the part counter above the bar: its label takes 18 and the line below it
        // 2, so it ends at 20 and the bar starts at 22.
        int top = LabelHeight + TopGap;
        UiControl menu = BuildHudButtonBar(top);
        BuildPartCounter(menu);
        if (!scene.IsSpeedDrill() && scene.Activity != SceneActivity.Challenge) BuildMoveButtons(width, height, size);
        gui.CreateLabel(ElementId.PartName, (0, height - BottomLine, width, LabelHeight), "", Palette.Amber, BottomLook, LayerId.SceneHud);
        // Shares its place with the part name and therefore starts hidden.
        gui.CreateLabel(ElementId.BottomLine, (0, height - BottomLine, width, LabelHeight), "", Palette.Amber, BottomLook, LayerId.SceneHud).SetVisible(false);
        if (scene.IsTimed()) scene.DrillHud.BuildDrillHud();
    }

    /// <summary>There are fewer while the scene leads.</summary>
    private HudButtons PartsButtons()
    {
        // The first three cases return fixed sets. Other activities get the full set, from which
        // guides take two buttons away and to which disassembly may add one.
        const HudButtons always = HudButtons.Menu | HudButtons.Gestures;
        HudButtons paint = scene.PaintScreen?.HasJobs == true ? HudButtons.PaintVariants : HudButtons.None;
        switch (scene.Activity)
        {
            case SceneActivity.Challenge:
                return always | paint | HudButtons.Spin | HudButtons.Xray | HudButtons.Colours;
            case SceneActivity.TimingDrill or SceneActivity.SpeedDrill:
                return always | paint;
            case SceneActivity.TimedStripAndAssemble:
                return always | paint | HudButtons.Hint | HudButtons.Colours;
        }
        HudButtons buttons = always | paint | HudButtons.Hint | HudButtons.Undo | HudButtons.Xray | HudButtons.Colours
            | HudButtons.ShowRemovable | HudButtons.LinkedPart;
        // Without the LinkedPart flag, BuildMoveButtons leaves out the linked button as well.
        if (scene.HasViewFlag(ViewFlags.GuidesOn)) buttons &= ~(HudButtons.ShowRemovable | HudButtons.LinkedPart);
        if (scene.Activity == SceneActivity.Disassemble && HasProposableParts()) buttons |= HudButtons.AutoNext;
        return buttons;
    }

    /// <summary>
    /// One part is enough: it is either marked proposable or has a list of next parts. A model
    /// without parts gives false.
    /// </summary>
    internal bool HasProposableParts()
    {
        foreach (ModelPart part in scene.Parts)
            if ((part.Flags2 & PartFlags2.Proposable) != 0 || part.NextPartIds != null) return true;
        return false;
    }

    /// <summary>Above the bar, as wide as it, with a line below that grows as parts come off.</summary>
    private void BuildPartCounter(UiControl bar)
    {
        UiManager gui = UiManager.Instance;
        // Measured with the full total, so the label need not change its width as the count
        // changes. A bar of 90 and a text of 104 give 104, set against the right edge.
        int width = Math.Max((int)bar.Rect.Width, (int)gui.MeasureText(LabelLook, PartCounterText(scene.Run.PartTotal.Get())).X);
        var place = new Rect(ScreenRenderer.ScreenWidth - width, 0, width, LabelHeight);
        gui.CreateLabel(ElementId.PartCounter, place, "", Palette.White90, LabelLook, LayerId.SceneHud);
        // Two panels start on the same rectangle: the pale one is the track, and the amber one is
        // kept in partsLine so that it can be changed later.
        var line = new Rect(place.X, place.Bottom, place.Width, 2);
        gui.CreatePanel(ElementId.Automatic, line, Palette.White15, layer: LayerId.SceneHud);
        partsLine = gui.CreatePanel(ElementId.Automatic, line, Palette.Amber90, layer: LayerId.SceneHud);
    }

    private void BuildMoveButtons(int width, int height, int size)
    {
        UiManager gui = UiManager.Instance;
        gui.BeginMenu(width, height - size, size, -(size + 2), HorizontalAnchor.Right, LayerId.SceneHud);
        gui.AddMenuEntry(ElementId.ClearSelection, "button_deselect", ButtonLook);
        gui.AddMenuEntry(ElementId.MovePart, scene.Moves.IsDisassemblyDirection() ? "button_take_off" : "button_put_on", ButtonLook);
        UiControl[] buttons = gui.BuildMenu(size);
        if ((hudFlags & HudButtons.LinkedPart) == 0) return;
        // Index 1 is the move button, because it was added second. Changing the order of the
        // entries above would put the linked button in the wrong row.
        Rect place = buttons[1].Rect;
        string caption = scene.Moves.IsDisassemblyDirection() ? "button_linked" : "button_first";
        // The linked button takes the move button's row and right edge but may reach further left.
        // The two extra letters are spare room: a move button of 80 and a measured text of 96 give
        // 96.
        int linkedWidth = Math.Max((int)place.Width, (int)gui.MeasureText(ButtonLook, gui.Translate(caption) + "nn").X);
        gui.CreateButton(ElementId.LinkedPart, (width - linkedWidth, place.Y, linkedWidth, place.Height), caption, ButtonLook, LayerId.SceneHud);
    }

    /// <summary>Pictures at the top: a photograph, and two settings of the moves.</summary>
    private void BuildTopRow()
    {
        UiManager gui = UiManager.Instance;
        bool toggles = scene.Activity is SceneActivity.TimedStripAndAssemble or SceneActivity.StripAndAssemble or SceneActivity.Disassemble or SceneActivity.Assemble
            || scene.Activity == SceneActivity.Challenge && ModelScene.ChallengeKind == SceneActivity.TimedStripAndAssemble;
        // Must come before the label's Rect is read: its width follows its text, and the row is
        // placed to the left of it.
        scene.Operation.UpdateRoundsLabel();
        // Without a rounds label, the first two icons straddle the middle. At a width of 1280 the
        // first runs from 612 to 638 and the second from 642 to 668.
        float x = gui.FindControl(ElementId.RoundsLabel) is { } rounds ? rounds.Rect.X - TopIcon - TopGap : ScreenRenderer.ScreenWidth / 2 - TopIcon - 2;
        // In a small window the clock and its signs reach that far.
        foreach (ElementId sign in (ReadOnlySpan<ElementId>)[ElementId.DrillClock, ElementId.CalmRunBadge, ElementId.CleanRunBadge])
            if (gui.FindControl(sign) is { } control) x = MathF.Max(x, control.Rect.Right + TopGap);
        SpriteAtlas? atlas = AppController.Instance?.SharedAtlas;
        gui.CreateSpriteButtonByName(ElementId.ShareScreenshot, (x, 0, TopIcon, TopIcon), atlas, SharedSprites.PageCamera,
            Palette.White80, Palette.White, Palette.White, ControlFlags.Highlightable, LayerId.SceneHud);
        x += TopIcon + TopGap;
        if (toggles)
        {
            AddToggle(ElementId.CameraFollow, SharedSprites.CameraFollow, SettingsModule.SceneToggleA.GetBool());
            AddToggle(ElementId.FastMotion, SharedSprites.FastMotion, SettingsModule.SceneToggleB.GetBool());
        }
        // Runs are about the clock and the parts: nothing else says which firearm it is.
        if (scene.IsTimed()) gui.CreateLabel(ElementId.ModelName, x, 0, Pad + scene.TitleText + Pad, Palette.White90, LabelLook & ~ControlFlags.Centred, LayerId.SceneHud);

        // Moves the shared x on after each button, so the order of the calls is the order on the
        // screen, and the model name lands after the last one. The badge needs the button to exist
        // first.
        void AddToggle(ElementId element, string sprite, bool on)
        {
            gui.CreateSpriteButtonByName(element, (x, 0, TopIcon, TopIcon), atlas, sprite, Palette.White, Palette.White, Palette.White,
                ControlFlags.Highlightable, LayerId.SceneHud);
            SetControlBadge(element, on);
            x += TopIcon + TopGap;
        }
    }

    /// <summary>A little lamp on a control that says whether it is on.</summary>
    internal static void SetControlBadge(ElementId element, bool on)
    {
        UiManager gui = UiManager.Instance;
        if (gui.FindControl(element) is not { } control) return;
        // The old lamp goes first, or lamps would pile up with each switch. The new one is made a
        // child of the control so that the next call finds it here.
        gui.RemoveChildren(element);
        if (gui.CreateSpriteByName(ElementId.Automatic, control.Rect.Right - 6, control.Rect.Y + 1, AppController.Instance?.InterfaceAtlas,
            on ? SpriteNames.BadgeOn : SpriteNames.BadgeOff, layer: LayerId.SceneHud) is { } badge) badge.ParentElement = element;
        control.Color = on ? Palette.White : Palette.White60;
    }

    internal void Rebuild()
    {
        // Clearing has to come first, since BuildActivityHud does nothing while an older HUD still
        // stands.
        UiManager.Instance.ClearAllControls();
        scene.Windows.BuildScreen(scene.CurrentScreen);
    }
}
