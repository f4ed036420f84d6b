/*
 * Gathers the items that share a trait with the selected one, one section for each trait, and
 * shows them as tabs. BuildItemSections does the gathering, drops what doesn't fit and picks the
 * thumbnails; it needs SectionAreaWidth to be set. BuildSectionTabs only turns the finished list
 * into buttons, so choosing the picker again keeps the same sections and thumbnails.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// Firearms that have something in common with the one whose page is open, a button for each likeness.
public sealed partial class PickerBar
{
    private const int MostGroupSections = 4, MostSectionsWithRange = 3, ThumbnailRounds = 10;

    private readonly PictureTileSkin sectionSkin = new();

    private List<ItemPageSection> PageSections { get; } = [];
    private ControlFlags SectionTextFlags { get; set; }

    /// <summary>Returns how many firearms the sections hold together.</summary>
    private int BuildItemSections()
    {
        PageSections.Clear();
        if (app.Items.GetSelectedItem() is not { } item) return 0;
        // The same page shows the same pictures, however often it is built.
        Util.Reseed(app.ItemPageVisits);
        AddSections(item);
        SectionTextFlags = ControlFlags.Centre | ControlFlags.Small | ControlFlags.Shadow;
        // The flags must be final before FitSections, which measures the captions with them.
        if (ScreenRenderer.ScreenWidth > 500) SectionTextFlags |= ControlFlags.Large | ControlFlags.Bold;
        FitSections();
        PickThumbnails();
        // An item that belongs to several sections counts once in each of them.
        return PageSections.Sum(section => section.Thumbnails.Count);
    }

    /// <summary>
    /// The order is also the order of importance, since FitSections cuts from the end.
    /// </summary>
    private void AddSections(WeaponModel item)
    {
        if (item.IsAltCatalogue) Add(ElementId.OtherItemsSection, app.Page.TranslateCached("section_others"), SharedSprites.SectionSecondMap, other => other.IsAltCatalogue && !other.HasInfoFlag40);
        // The index becomes part of the element id, so at most four ids from FirstCatalogueSection
        // on are in use.
        for (int i = 0; i < Math.Min(item.Sections.Length, MostGroupSections); i++)
        {
            ItemSection group = item.Sections[i];
            Add(ElementId.FirstCatalogueSection + i, group.Caption, SharedSprites.SectionGroup, other => other.InSection(group));
        }
        if (!item.IsAltCatalogue && item.PictureName.Length > 0 && !Util.IsDouble(item.PictureName))
            Add(ElementId.CountrySection, app.Page.TranslateCached(item.GroupTextKey), SharedSprites.SectionType,
                other => other.PictureName == item.PictureName && other.TypeBits == item.TypeBits);
        if (item.NameText.Length > 0)
            Add(ElementId.MakerSection, app.Page.PageTitle, SharedSprites.SectionCategory, other => other.NameText == item.NameText && other.TypeBits == item.TypeBits);
        if (!item.IsAltCatalogue && item.Year > 0)
            Add(ElementId.PeriodSection, item.GetPeriodCaptionWrapped(), SharedSprites.SectionPeriod,
                other => other.GetProductionPeriod() == item.GetProductionPeriod() && other.TypeBits == item.TypeBits);
        // The range is a filler: it is tried only when the likenesses above gave three sections or
        // fewer.
        if (PageSections.Count <= MostSectionsWithRange && item.HasRangeBadge)
            Add(ElementId.RangeSection, app.Page.TranslateCached(item.GetRangeText()), SharedSprites.SectionRange,
                other => other.HasRangeBadge && other.GetRangeClass() == item.GetRangeClass());

        // Leaves out the item itself and unavailable ones, and makes no section when nothing else
        // belongs to it. The caption ends with the number found, and the list holds their sprites,
        // from which the thumbnail comes.
        void Add(ElementId element, string caption, string icon, Predicate<WeaponModel> belongs)
        {
            List<int> others = [];
            foreach (WeaponModel other in app.Items.Catalogue!.Values)
                if (other != item && !other.IsUnavailable && belongs(other)) others.Add(other.MarkSprite);
            if (others.Count > 0) PageSections.Add(new(Util.FormatText("{0} ({1})", caption, others.Count), element, others, app.SharedAtlas, icon));
        }
    }

    /// <summary>As many as have room beside each other, all as wide as the widest of them.</summary>
    private void FitSections()
    {
        float widest = 0;
        for (int i = 0; i < PageSections.Count; i++)
        {
            widest = MathF.Max(widest, Gui.MeasureText(SectionTextFlags, PageSections[i].Caption).X);
            // In an area of 600, captions of 120, 180 and 210 need 120, 360 and 630, so the third
            // goes. All that follow it go too, even shorter ones, because the widest only grows.
            if ((i + 1) * widest <= SectionAreaWidth) continue;
            PageSections.RemoveRange(i, PageSections.Count - i);
            return;
        }
    }

    /// <summary>Each shows another firearm, if that can be had.</summary>
    private void PickThumbnails()
    {
        // A round picks anew for all sections and ends the search once no two show the same. The
        // limit is needed because two sections may hold nothing but the same single firearm.
        for (int round = 0; round < ThumbnailRounds; round++)
        {
            foreach (ItemPageSection section in PageSections) section.PickThumbnail();
            if (PageSections.DistinctBy(section => section.ShownThumbnail).Count() == PageSections.Count) return;
        }
    }

    private void BuildSectionTabs()
    {
        const int gap = 2;
        int count = PageSections.Count;
        if (count == 0) return;
        // Three tabs in an area of 600 are 197 wide with gaps of 2. The 5 that the division leaves
        // over are shared between both sides by the start of x.
        int width = (SectionAreaWidth - gap * count - gap) / count;
        float x = PickerColumnWidth + (SectionAreaWidth - count * (width + gap) + gap) / 2;
        foreach (ItemPageSection section in PageSections)
        {
            Rect place = (x, PickerBarTop + 1, width, PickerBarHeight - 1);
            UiControl button = Gui.CreateButton(section.ElementId, place, UiManager.Finished(section.Caption), SectionTextFlags | ControlFlags.Middle, LayerId.Picker);
            button.Skin = sectionSkin;
            button.Tag = section;
            x += width + gap;
        }
    }
}
