/*
 * Writes facts about the running game to the developer console: version and player, sections, the
 * open archive, featured items and a census of the catalogue. The methods read the controller's
 * current state and change none of it, so they can be run in any order. Lists that aren't loaded
 * yet are told as such or counted as empty.
 */
using System.Globalization;

namespace Lockwork.Game.App;

// Commands that only tell something.
public partial class AppController
{
    /// <summary>
    /// DescribeItem needs no message of its own: NamedItem has already logged that there is no such
    /// item when it gives null.
    /// </summary>
    private static CommandRow[] reportCommands =>
    [
        new(CommandId.About, (app, _) => app.TellVersion(), Anywhere: true),
        new(CommandId.ListSections, (app, _) => app.ListSections()),
        new(CommandId.DescribeItem, (app, words) => app.NamedItem(words)?.DumpToConsole()),
        new(CommandId.ListArchive, (app, _) => app.ListArchive(), Anywhere: true),
        new(CommandId.ListUsableItems, (app, _) => app.LogUsableItems()),
        new(CommandId.ListFeatured, (app, _) => app.ListFeatured()),
        new(CommandId.Census, (app, _) => app.CountItems(), Anywhere: true),
        new(CommandId.Credits, (_, _) => DevConsole.Log("Lockwork: models, sounds, music, pictures and texts were made for it"), Anywhere: true),
    ];

    private void TellVersion()
    {
        DevConsole.Log($"Lockwork {AppVersion}, screen {CurrentScreen}");
        DevConsole.Log("Server: " + GetServerBaseUrl());
        DevConsole.Log("Player: " + PlatformServices.PlayerId);
    }

    private void ListSections()
    {
        foreach (ItemSection section in ItemGroups)
        {
            DevConsole.Log($"{section.Caption}: {section.Count}");
            foreach (WeaponModel item in section.Items) DevConsole.Log("  " + item.DisplayName);
        }
    }

    private void ListArchive()
    {
        // Only the first loaded archive is listed, even if more are open.
        if (LoadedArchives.FirstOrDefault() is not { } archive)
        {
            DevConsole.Log("No archive is open");
            return;
        }
        foreach (string name in archive.AssetNames) DevConsole.Log(name);
    }

    private void ListFeatured()
    {
        for (int i = 0; i < SidePanelItems.Count; i++) DevConsole.Log(string.Create(CultureInfo.InvariantCulture, $"{i}: {SidePanelItems[i].Key} {SidePanelItems[i].DisplayName}"));
    }

    private void CountItems()
    {
        // Before the catalogue is loaded the census runs over nothing and reports zeros.
        IEnumerable<WeaponModel> all = Catalogue?.Values ?? Enumerable.Empty<WeaponModel>();
        // The kinds are tested one by one and may overlap: a free item on the second map counts in
        // both lines, so the lines don't add up to the number of items.
        foreach ((string kind, Func<WeaponModel, bool> belongs) in new (string, Func<WeaponModel, bool>)[]
            {
                ("built in", item => item.HasInfoFlag40), ("free", item => item.IsFree), ("for owners", item => item.RequiresOwnership),
                ("on the second map", item => item.IsAltCatalogue), ("firearms", item => item.IsBrowsable),
            })
        {
            WeaponModel[] items = [.. all.Where(belongs)];
            // An item without SpecA is counted but adds 0 coins.
            DevConsole.Log($"{items.Length} {kind}, {items.Sum(item => item.SpecA?.First ?? 0)} coins together");
        }
        foreach (ItemSection section in ItemGroups) DevConsole.Log($"{section.Caption}: {section.Count}, {section.Total} parts");
    }
}
