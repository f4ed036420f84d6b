using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// Texts and arrows that show where to press next.
public sealed partial class Tutorial
{
    private const int HintWidth = 200, GuideSprite = 1;

    private static readonly Color hintColor = new(1, 0.92156863f, 0.015686275f);

    /// <summary>Upside down.</summary>
    private static readonly Rect flipped = new(0, 1, 1, -1);

    /// <summary>The step whose hint lies in the corner; -1 for none.</summary>
    private int HintKind { get; set; } = -1;

    /// <summary>The guide keeps its arrows to itself.</summary>
    public bool HintSuppressed { get; private set; }

    public void ClearHintState()
    {
        HintKind = -1;
        HintSuppressed = true;
        UiManager.Instance.RemoveControlTree(ElementId.HintBox);
    }

    /// <summary>Says once more what to do, on whatever screen is built, and marks the firearm it is about.</summary>
    public void ShowHintText()
    {
        UiManager gui = UiManager.Instance;
        gui.RemoveControlTree(ElementId.HintBox);
        WeaponModel.HintedItem = null;
        if (app.VisitedPlayerId >= 0 || HintKind < 0) return;
        bool onPage = gui.FindControlOfLayer(LayerId.Page) != null;
        // What a page has to press can't be pressed on the map: there the way to the page comes first.
        bool findsPage = app.CurrentScreen == ScreenId.Catalogue && HintKind is >= BuyStep and <= RunsStep;
        if (findsPage || HintKind is FindStep or BuyStep or FirstViewStep) app.Items.SetHintedItem(Item);
        else if (HintKind == OwnRunStep) app.Items.SetHintedItem(app.Profile.CurrentItemId);
        HintSuppressed = false;
        // Another firearm's page has nothing to press for this.
        if (HintKind == FirstViewStep && onPage && app.Items.SelectedItemId != Item) return;
        // Nor is there an arrow to it, or its price, which also goes while the firearm is tried.
        bool isTried = onPage && HintKind == BuyStep && app.Items.SelectedItemId == Item && gui.FindControl(ElementId.Buy) == null;
        bool isLost = onPage && HintKind is FindStep or BuyStep && app.Items.SelectedItemId != Item;
        bool isHome = onPage && HintKind == OwnRunStep && app.Items.SelectedItemId == app.Profile.CurrentItemId;
        string text = isTried ? "tutorial_hint_tried" : isLost ? "tutorial_hint_lost" : isHome ? "tutorial_hint_13_page"
            : $"tutorial_hint_{(findsPage ? FindStep : HintKind)}";
        (int x, int y) = PlaceHint(gui);
        gui.CreateTextBox(ElementId.HintBox, x, y, HintWidth, 10, 10, app.TranslateText(text), hintColor,
            background: true, shadow: true, ControlFlags.Bold | ControlFlags.Shadow, LayerId.Header);
    }

    /// <summary>In the upper left corner, beside the buttons there; on a page also below what it tells.</summary>
    private static (int X, int Y) PlaceHint(UiManager gui)
    {
        if (ScreenRenderer.SizeClass <= ScreenSizeClass.Phone) return (0, 0);
        float y = gui.FindControl(ElementId.DescriptionPanel)?.Rect.Bottom ?? gui.FindControl(ElementId.PictureCarousel)?.Rect.Y ?? MainDialogs.HeaderHeight;
        return (44, (int)y + 8);
    }

    /// <summary>False when the page that is there will do: then only its marks change.</summary>
    internal bool ContinueTutorialOnPage(UiManager gui, WeaponModel item)
    {
        if (item.Id != Item) return false;
        if (Step == BuyStep) Mark(gui.FindControl(ElementId.Buy));
        if (Step == FirstViewStep) Mark(gui.FindControl(ElementId.ViewStripAndAssemble));
        return Step is ReadPageStep or TextsStep;
    }

    /// <summary>Among the buttons of the page's column.</summary>
    internal void MarkForTutorial(WeaponModel item)
    {
        const int runAgainstClock = 4;
        if (HintSuppressed) return;
        if (Step == BuyStep && item.Id == Item) Mark(app.Page.PageButtons.Find(static button => button.ElementId == ElementId.Buy));
        if (Step == FirstViewStep && item.Id == Item) Mark(app.Page.PageButtons[0]);
        if (Step == OwnRunStep && item.Id == app.Profile.CurrentItemId && app.Page.PageButtons.Count > runAgainstClock) Mark(app.Page.PageButtons[runAgainstClock]);
    }

    private static void Mark(UiControl? button) => button?.UserFlags |= (uint)MenuRowMarks.Guide;

    /// <summary>What the tutorial points at around the pictures.</summary>
    internal void DrawPageHint()
    {
        if (HintSuppressed) return;
        switch (Step)
        {
            case IconsStep:
                // The star and the bookmark beside the grid stay free.
                DrawGuideArrowLeft(UiManager.Instance.FindControl(ElementId.MarkFavourite)?.Rect.X ?? app.Page.GridAnchor.X, app.Page.GridAnchor.Y);
                break;
            case TextsStep when app.Page.DescriptionAnchor != Vector2.Zero:
                DrawGuideArrowDown(app.Page.DescriptionAnchor.X, app.Page.DescriptionAnchor.Y);
                break;
            case RunsStep when app.PickerBar.PagePicker == ElementId.StatisticsPicker:
                DrawGuideArrowUp(app.PickerBar.StatsAnchor.X, app.PickerBar.StatsAnchor.Y);
                break;
            case RunsStep:
                DrawGuideArrowRight(app.PickerBar.PickerAnchor.X, app.PickerBar.PickerAnchor.Y);
                break;
        }
    }

    /// <summary>Units by which the guide's arrow is off its place now.</summary>
    private float GuideArrowBounce() => MathF.Abs(MathF.Sin(6 * (float)Util.SecondsSinceClockStart())) * 15;

    /// <summary>Above the place, and points down.</summary>
    private void DrawGuideArrowUp(float x, float y)
    {
        if (app.Pictures.GuideArrowAtlas is { } atlas) DrawUpright(atlas, x, y - atlas.GetSpriteHeight(GuideSprite) - GuideArrowBounce(), whole);
    }

    /// <summary>Below the place, and points up.</summary>
    private void DrawGuideArrowDown(float x, float y)
    {
        if (app.Pictures.GuideArrowAtlas is { } atlas) DrawUpright(atlas, x, y + GuideArrowBounce(), flipped);
    }

    private static void DrawUpright(SpriteAtlas atlas, float x, float y, in Rect part)
    {
        int width = atlas.GetSpriteWidth(GuideSprite);
        atlas.DrawSpritePart(new(x - width / 2, y, width, atlas.GetSpriteHeight(GuideSprite)), GuideSprite, part, Color.White);
    }

    private const int GuideArrowWidth = 40, GuideArrowHalfHeight = 16;

    private static readonly Rect whole = new(0, 0, 1, 1), mirrored = new(1, 0, -1, 1);

    /// <summary>Left of the place, and points to the right.</summary>
    public void DrawGuideArrowLeft(float x, float y) => DrawGuideArrow(x - GuideArrowWidth - GuideArrowBounce(), y, mirrored);

    /// <summary>Right of the place, and points to the left.</summary>
    private void DrawGuideArrowRight(float x, float y) => DrawGuideArrow(x + GuideArrowBounce(), y, whole);

    private void DrawGuideArrow(float x, float y, in Rect part)
    {
        if (app.Pictures.GuideArrowAtlas is not { } atlas) return;
        atlas.DrawSpritePart(new(x, y - GuideArrowHalfHeight, atlas.GetSpriteWidth(0), atlas.GetSpriteHeight(0)), 0, part, Color.White);
    }
}
