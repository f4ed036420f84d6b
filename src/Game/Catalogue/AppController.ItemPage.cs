using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

// The page of one firearm.
public partial class AppController
{
    /// <summary>Ids of the pages shown, the oldest first.</summary>
    public List<int> PageHistory { get; } = [];
    public int PageHistoryIndex { get; set; }

    /// <summary>What the bar at the bottom shows.</summary>
    public ElementId PagePicker { get; set; } = ElementId.StatisticsPicker;

    /// <summary>Whose page was built last; -1 builds it anew.</summary>
    public int PageItemId { get; set; } = -1;

    /// <summary>A letter for each part of the page that a developer has switched off.</summary>
    public string HiddenPageParts { get; set; } = "";

    /// <summary>The two long texts in place of the short one.</summary>
    public bool PanelsShown { get; set; }

    /// <summary>Which of them shows where there is room for one.</summary>
    public int PanelsTab { get; set; }
    public string PageTitle { get; private set; } = "";

    // Places, in GUI units
    public int HeaderTop { get; private set; }
    public int HeaderHeight { get; private set; }
    public int HeaderWidth { get; private set; } = 100;
    public int GridWidth { get; private set; }
    public int ContentTop { get; private set; }
    public int PickerBarTop { get; private set; }
    public int PickerBarHeight { get; private set; }
    public int PickerColumnWidth { get; private set; }
    public int SectionAreaWidth { get; private set; }

    // What the tutorial's arrows point at
    public Vector2 GridAnchor { get; private set; }
    public Vector2 PickerAnchor { get; private set; }
    public Vector2 DescriptionAnchor { get; private set; }
    public Vector2 StatsAnchor { get; private set; }

    public Color DescriptionColor { get; private set; } = Color.White;

    public void ShowItemPage(bool addToHistory) { }

    /// <summary>The short text, or the two long ones.</summary>
    public void ShowDescriptionOrPanels() { }

    /// <summary>The first long text of an item, from the archive of its page.</summary>
    public string LoadItemText(string key) => "";
    public string LoadItemSecondText(string key) => "";

    public void AddItemFactsTable(WeaponModel item, int x, int y, int width, int height, LayerId layer, bool withName) { }

    /// <summary>Fades what lies around the pictures.</summary>
    public void SetMenuControlsEnabled(bool on) { }

    public void RaiseSideButtons() { }

    /// <summary>An item in a dialog, while another screen stays open.</summary>
    public void ShowItemPopup(string key) { }

    public void ShowShareDialog(string text) { }

    public bool LacksFlagLetter(char letter) => !HiddenPageParts.Contains(letter);
}
