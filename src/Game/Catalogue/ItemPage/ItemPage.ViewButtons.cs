using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// The column of an item's page: its views, or its price.
public sealed partial class ItemPage
{
    private static readonly ItemButtonSpec[] viewsWithoutOperating =
    [
        new(ElementId.ViewDisassemble, -1, Statistic.Disassembled), new(ElementId.ViewAssemble, Statistic.Disassembled, Statistic.Assembled),
        new(ElementId.ViewTimedStrip, Statistic.Assembled, Statistic.TimedStrip), new(ElementId.ViewTimingDrill, Statistic.TimedStrip, Statistic.Timing),
        new(ElementId.ViewSpeedDrill, Statistic.Timing, Statistic.Speed), new(ElementId.WatchDrills, -1, -1), new(ElementId.ItemWebPage, -1, -1),
    ];

    private static readonly ItemButtonSpec[] allViews =
    [
        new(ElementId.ViewStripAndAssemble, -1, Statistic.Stripped), new(ElementId.ViewDisassemble, Statistic.Stripped, Statistic.Disassembled),
        new(ElementId.ViewAssemble, Statistic.Disassembled, Statistic.Assembled), new(ElementId.ViewOperate, Statistic.Stripped, Statistic.Operated),
        new(ElementId.ViewTimedStrip, Statistic.Assembled, Statistic.TimedStrip), new(ElementId.ViewTimingDrill, Statistic.TimedStrip, Statistic.Timing),
        new(ElementId.ViewSpeedDrill, Statistic.Timing, Statistic.Speed), new(ElementId.ViewPaint, Statistic.Operated, -1),
        new(ElementId.WatchDrills, Statistic.Stripped, -1), new(ElementId.ItemWebPage, -1, -1),
    ];

    /// <summary>The tutorial leads through the views in another order.</summary>
    private static readonly ItemButtonSpec operateInTutorial = new(ElementId.ViewOperate, Statistic.Assembled, Statistic.Operated),
        timedInTutorial = new(ElementId.ViewTimedStrip, Statistic.Operated, Statistic.TimedStrip);

    /// <summary>Between a caption and the edges of its button.</summary>
    private const int LeastIndent = 3;

    // What lies at the right end of a button, and a little before it.
    private const int LockRoom = 20, IconRoom = 23, RaisedPriceRoom = 33;

    /// <summary>The largest first.</summary>
    private static readonly ControlFlags[] captionFonts =
    [
        ControlFlags.Small | ControlFlags.Bold | ControlFlags.Large, ControlFlags.Bold, ControlFlags.Small | ControlFlags.Bold | ControlFlags.Tiny,
    ];

    internal List<UiControl> PageButtons { get; } = [];

    private static ControlFlags PageButtonFlags => GameDefs.ControlTextFlags() | ControlFlags.FitToWidth | ControlFlags.Middle;

    /// <summary>The last button of the column, which has a line beneath it.</summary>
    private UiControl? LastPageButton { get; set; }
    public UiControl? SeparatedControl => LastPageButton;

    /// <summary>Returns where the column ends.</summary>
    /// <param name="noted">The page says below the column that the item can also be tried.</param>
    private int ItemPageButtons(int x, int y, int width, int height, LayerId layer, out bool noted)
    {
        noted = false;
        PageButtons.Clear();
        if (app.VisitedPlayerId >= 0 || app.Items.GetSelectedItem() is not { } item) return y;
        if (!app.Items.CanUseItem(ownProfileOnly: false, item.Id, allowUnlockSwitch: true, force: false)) return PriceButtons(item, x, y, width, height, layer, out noted);
        if (item.IsFree || item.IsSpecialItem)
        {
            AddPageButton(item.IsFree ? ElementId.PlayRange : ElementId.PlaySecondCatalogue, "page_play", x, y, width, height, layer);
            return y + 2 * height;
        }
        foreach (ItemButtonSpec view in item.HasInfoFlag20 ? viewsWithoutOperating : allViews)
        {
            if (!IsOffered(view, item)) continue;
            AddViewButton(WithTutorial(view), item, x, y, width, height, layer);
            y += height;
        }
        app.Tutorial.MarkForTutorial(item);
        return AddLinkButton(item, x, y, width, height, layer);
    }

    private int PriceButtons(WeaponModel item, int x, int y, int width, int height, LayerId layer, out bool noted)
    {
        noted = item.IsBrowsableOrFree;
        int high = (int)(height * 1.5f);
        UiControl buy = AddPageButton(ElementId.Buy, PriceCaption(item, item.SpecA, variant: false, noted, width), x, y, width, high, layer);
        if (item.PriceFactor > 1)
        {
            const int size = 23;
            UiManager.Instance.CreateTintedSpriteByName(ElementId.PriceFactor, (buy.Rect.Right - 30, y + (high - size) / 2, size, size), app.SharedAtlas,
                SharedSprites.PriceRaised, Palette.Amber, ControlFlags.Highlightable, layer);
        }
        y += high;
        if (noted)
        {
            AddPageButton(ElementId.TryItem, "page_try", x, y, width, high, layer);
            y += high;
        }
        else if (PriceCaption(item, item.SpecB, variant: true, waived: false, width) is { Length: > 0 } other)
        {
            AddPageButton(ElementId.BuyOtherPrice, other, x, y, width, high, layer);
            y += high;
        }
        app.Tutorial.MarkForTutorial(item);
        return AddLinkButton(item, x, y, width, height, layer);
    }

    /// <summary>The price says what the player has, and a quiz over the page changes that.</summary>
    internal void RefreshPrice()
    {
        if (app.Items.GetItem(PageItemId) is not { } item || PageButtons.Find(static button => button is { ElementId: ElementId.Buy, Listed: true }) is not { } buy) return;
        int width = (int)buy.Rect.Width;
        buy.SetText(Gui.Translate(PriceCaption(item, item.SpecA, variant: false, waived: item.IsBrowsableOrFree, width)));
        AlignPageButtons(Gui, width);
    }

    /// <summary>A sentence, or the price alone where that has no room.</summary>
    private string PriceCaption(WeaponModel item, IntTripleSpec? price, bool variant, bool waived, int width)
    {
        string text = app.Buying.ItemPriceText("price", item, price, variant, waived);
        TwoLines.Split(text, out ReadOnlySpan<char> line, out _);
        int room = width - LeastIndent - (item.PriceFactor > 1 ? RaisedPriceRoom : LeastIndent);
        return UiManager.Finished(Gui.MeasureText(PageButtonFlags, line).X <= room ? text : app.Buying.ItemPriceText("short_price", item, price, variant, waived));
    }

    private static bool IsOffered(in ItemButtonSpec view, WeaponModel item) => view.Element switch
    {
        // The first purchase has neither: it is there to learn with.
        ElementId.ViewTimingDrill or ElementId.ViewPaint => item.Id != Tutorial.Item,
        ElementId.ItemWebPage => item.IsListedByServer && GameDefs.HomePage.Length > 0,
        _ => true,
    };

    private ItemButtonSpec WithTutorial(in ItemButtonSpec view) => !app.Tutorial.IsTutorialRunning ? view : view.Element switch
    {
        ElementId.ViewOperate => operateInTutorial,
        ElementId.ViewTimedStrip => timedInTutorial,
        _ => view,
    };

    private void AddViewButton(in ItemButtonSpec view, WeaponModel item, int x, int y, int width, int height, LayerId layer)
    {
        UiControl button = AddPageButton(view.Element, view.Caption, x, y, width, height, layer);
        // Where everything is open anyway, nothing is new either.
        bool allOpen = item.HasProgressBit(Statistic.Unlocked) || item.IsBrowsableOrFree && app.Profile.LacksFlagLowerA;
        if (!allOpen && view.RequiredBit >= 0 && !item.HasProgressBit(view.RequiredBit)) button.UserFlags |= (uint)MenuRowMarks.Locked;
        else if (!allOpen && !item.HasInfoFlag20 && view.GrantedBit >= 0 && !item.HasProgressBit(view.GrantedBit)) SparkleButton(button);
        // The lock takes its place.
        if (view.Element == ElementId.WatchDrills && (button.UserFlags & (uint)MenuRowMarks.Locked) == 0) AddPageIcon(button, SharedSprites.More);
        if (view.Element == ElementId.ItemWebPage) AddPageIcon(button, SharedSprites.Web);
    }

    /// <summary>Sparks rise behind what is new.</summary>
    private static void SparkleButton(UiControl button)
    {
        button.UserFlags |= (uint)MenuRowMarks.Sparks;
        Rect area = button.Rect;
        button.Tag = new ParticleRain((area.X + 1, area.Y - 10, area.Width - 2, area.Height + 20), 40, 3, -6);
    }

    private int AddLinkButton(WeaponModel item, int x, int y, int width, int height, LayerId layer)
    {
        if (item.GetLinkUrl().Length == 0) return y;
        AddPageIcon(AddPageButton(ElementId.ItemLink, "page_link", x, y, width, height, layer), SpriteNames.Next);
        return y + height;
    }

    private UiControl AddPageButton(ElementId element, string caption, int x, int y, int width, int height, LayerId layer)
    {
        UiControl button = UiManager.Instance.CreateButton(element, (x, y, width, height), caption, PageButtonFlags, layer);
        button.Skin = BadgeButtonSkin.Instance;
        PageButtons.Add(button);
        return LastPageButton = button;
    }

    /// <summary>A small sign at the right end of a button.</summary>
    private void AddPageIcon(UiControl button, string sprite)
    {
        const int size = 16;
        SpriteAtlas? atlas = app.SharedAtlas?.FindSprite(sprite) >= 0 ? app.SharedAtlas : app.InterfaceAtlas;
        UiManager.Instance.CreateTintedSpriteByName(ElementId.Automatic,
            (button.Rect.Right - size - 6, button.Rect.Y + (button.Rect.Height - size) / 2, size, size), atlas, sprite, Palette.White50, layer: button.LayerId);
    }

    /// <summary>All captions begin at the same place, and have the same letters: the largest that leave each of them whole.</summary>
    private void AlignPageButtons(UiManager gui, int width)
    {
        ControlFlags font;
        float widest, taken;
        int smaller = 0;
        do MeasureCaptions(gui, font = captionFonts[smaller++], out widest, out taken);
        while (taken >= width - LeastIndent && smaller < captionFonts.Length);
        // The widest has some room on both sides. A text that fills its room to the last unit would be cut.
        int indent = Math.Max(LeastIndent, (int)MathF.Min((width - widest) / 4, width - taken - 1));
        BadgeButtonSkin.SetTextIndent(indent, LayerId.Page);
        foreach (UiControl button in PageButtons)
        {
            button.Flags = button.Flags & ~ControlFlags.FontMask | font;
            gui.UpdateTextBlock(ref button.TextBlock, button.Text, button.Flags, width - indent - RoomAtEnd(button));
        }
    }

    /// <param name="widest">Of the captions, with the icons that belong to them.</param>
    /// <param name="taken">The same with all that lies at the right end of a button.</param>
    private void MeasureCaptions(UiManager gui, ControlFlags font, out float widest, out float taken)
    {
        widest = taken = 0;
        foreach (UiControl button in PageButtons)
        {
            TwoLines.Split(button.Text, out ReadOnlySpan<char> first, out ReadOnlySpan<char> second);
            float caption = MathF.Max(gui.MeasureText(font, first).X, gui.MeasureText(ControlFlags.Tiny, second).X);
            widest = MathF.Max(widest, caption + (button.ElementId is ElementId.WatchDrills or ElementId.ItemWebPage ? IconRoom : 0));
            taken = MathF.Max(taken, caption + RoomAtEnd(button));
        }
    }

    private static int RoomAtEnd(UiControl button) =>
        ((MenuRowMarks)button.UserFlags & MenuRowMarks.Locked) != 0 ? LockRoom : button.ElementId switch
        {
            ElementId.WatchDrills or ElementId.ItemWebPage or ElementId.ItemLink => IconRoom,
            ElementId.Buy when Gui.FindControl(ElementId.PriceFactor) != null => RaisedPriceRoom,
            _ => LeastIndent,
        };
}
