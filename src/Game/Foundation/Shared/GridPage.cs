namespace Lockwork.Game.Foundation;

/// <summary>A page of equal cells, named row by row from the top left; what comes after the last name is empty.</summary>
public sealed record GridPage(string Name, int Width, int Height, int CellWidth, int CellHeight, string[] Cells)
{
    public static readonly GridPage Cards = new(AssetNames.CardPage, 512, 256, 100, 166,
        ["card_catalogue", "card_apart", "card_range", "card_paint", "card_quiz"]);

    /// <summary>Dialogs name these by their number, which <see cref="DialogIcon"/> gives.</summary>
    public static readonly GridPage DialogIcons = new(AssetNames.DialogIconPage, 512, 512, 85, 85,
        [.. Enum.GetNames<DialogIcon>().Select(name => "dialog_" + name.ToLowerInvariant())]);

    /// <summary>Pictures for explanations: turning the model, and zooming in.</summary>
    public static readonly GridPage Tiles = new(AssetNames.LargeCellPage, 256, 128, 128, 128, ["tile_turn", "tile_zoom"]);

    /// <summary>Kinds of firearms, as an item's text names them under "picture". On the map's card each lies under the firearm.</summary>
    public static readonly GridPage Groups = new(AssetNames.GroupPage, 1024, 512, 216, 159, ["pistol", "revolver", "shotgun", "rifle", "machinegun", "range"]);

    /// <summary>The same kinds as strips behind an item's name.</summary>
    public static readonly GridPage Banners = new(AssetNames.BannerPage, 1024, 512, 1024, 70, Groups.Cells);

    /// <summary>White shapes, each in the cell of its category's number; the others are empty.</summary>
    public static readonly GridPage Categories = new(AssetNames.CategoryPage, 512, 256, 64, 64,
    [
        "", "self_loading_pistols", "", "revolvers", "", "", "", "pump_shotguns",
        "bolt_rifles", "submachine_guns", "", "", "", "", "", "",
        "", "", "", "", "assault_rifles", "", "machine_guns",
    ]);

    /// <summary>Previews of the backgrounds behind the model, in the order of the setting's values.</summary>
    public static readonly GridPage Backgrounds = new(AssetNames.SmallCellPage, 256, 64, 50, 30,
        ["studio", "workshop", "daylight", "night", "cloth", "bench", "blue", "grey"]);

    /// <summary>Arrows at the ends of strips.</summary>
    public static readonly GridPage Strips = new(AssetNames.StripPage, 64, 64, 16, 64, ["strip_left", "strip_right", "strip_grip", "strip_rule"]);

    /// <summary>For the list of languages, by country code.</summary>
    public static readonly GridPage Flags = new(AssetNames.FlagPage, 128, 128, 28, 22,
        ["gb", "ru", "de", "fr", "es", "it", "pt", "br", "pl", "cz", "ua", "tr", "gr", "nl", "se", "hu", "jp", "cn", "kr"]);
}
