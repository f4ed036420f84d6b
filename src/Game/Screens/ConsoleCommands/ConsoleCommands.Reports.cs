/*
 * Answers questions about the version, the catalogue, the open archive and the featured items by
 * writing to the console. The methods read the app's present state and change none of it
 * themselves. Short help texts are logged straight from the table, and lists that need a loop have
 * a method. Where nothing is loaded, they log a message, zeros or no lines instead of failing.
 */
using System.Globalization;
using static Lockwork.Game.Screens.CommandRow;

namespace Lockwork.Game.Screens;

// Commands that only tell something.
public sealed partial class ConsoleCommands
{
    /// <summary>
    /// DescribeItem can skip a null quietly, since NamedItem has already said that there is no such
    /// item.
    /// </summary>
    private CommandRow[] reportCommands =>
    [
        new(CommandId.About, _ => TellVersion(), Anywhere: true),
        new(CommandId.ListSections, _ => ListSections()),
        new(CommandId.DescribeItem, words => NamedItem(words)?.DumpToConsole()),
        new(CommandId.ListArchive, _ => ListArchive(), Anywhere: true),
        new(CommandId.ListUsableItems, _ => app.Items.LogUsableItems()),
        new(CommandId.ListFeatured, _ => ListFeatured()),
        new(CommandId.Census, _ => CountItems(), Anywhere: true),
        new(CommandId.Help, _ => DevConsole.Log("Tab completes a word, and the up key brings an earlier line back"), Anywhere: true),
        new(CommandId.PlatformHelp, _ => DevConsole.Log("Commands that begin with 'platform' need a game service")),
        new(CommandId.RefillHelp, _ => DevConsole.Log("A lost quiz closes for a while; 'refill_time' tells how long")),
        new(CommandId.Credits, _ => DevConsole.Log("Lockwork: models, sounds, music, pictures and texts were made for it"), Anywhere: true),
    ];

    private void TellVersion()
    {
        DevConsole.Log($"Lockwork {AppController.AppVersion}, screen {app.CurrentScreen}");
        DevConsole.Log("Server: " + app.Server.GetServerBaseUrl());
        DevConsole.Log("Player: " + PlatformServices.PlayerId);
    }

    private void ListSections()
    {
        foreach (ItemSection section in app.Items.ItemGroups)
        {
            DevConsole.Log($"{section.Caption}: {section.Count}");
            foreach (WeaponModel item in section.Items) DevConsole.Log("  " + item.DisplayName);
        }
    }

    private void ListArchive()
    {
        // Looks only at the first loaded archive, even when several are open.
        if (app.LoadedArchives.FirstOrDefault() is not { } archive)
        {
            DevConsole.Log("No archive is open");
            return;
        }
        foreach (string name in archive.AssetNames) DevConsole.Log(name);
    }

    private void ListFeatured()
    {
        // Index counts from zero, so the first item of the side panel is logged as 0.
        foreach ((int i, WeaponModel item) in app.Bars.SidePanelItems.Index()) DevConsole.Log(string.Create(CultureInfo.InvariantCulture, $"{i}: {item.Key} {item.DisplayName}"));
    }

    private void CountItems()
    {
        // Before the catalogue is loaded this is empty, and the kinds below are logged with 0
        // items and 0 coins.
        IEnumerable<WeaponModel> all = app.Items.Catalogue?.Values ?? Enumerable.Empty<WeaponModel>();
        // The kinds overlap: a free firearm counts under "free" and under "firearms", so the
        // numbers don't add up to the size of the catalogue.
        foreach ((string kind, Func<WeaponModel, bool> belongs) in new (string, Func<WeaponModel, bool>)[]
            {
                ("built in", item => item.HasInfoFlag40), ("free", item => item.IsFree), ("for owners", item => item.RequiresOwnership),
                ("on the second map", item => item.IsAltCatalogue), ("firearms", item => item.IsBrowsable),
            })
        {
            WeaponModel[] items = [.. all.Where(belongs)];
            // An item without SpecA adds 0 coins, but still counts as an item.
            DevConsole.Log($"{items.Length} {kind}, {items.Sum(item => item.SpecA?.First ?? 0)} coins together");
        }
        // Comes from the sections, not from the catalogue walked above; Count is the items and
        // Total the parts.
        foreach (ItemSection section in app.Items.ItemGroups) DevConsole.Log($"{section.Caption}: {section.Count}, {section.Total} parts");
    }
}
