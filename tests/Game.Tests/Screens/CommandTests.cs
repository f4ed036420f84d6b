/*
 * Submits lines to DevConsole as if they were typed and looks at the screen, the controls or the
 * profile afterwards. Commands for testers depend on switches of AppController, and
 * UpdateConsoleFlags has to run after a switch is set. Each test builds its own MapGame, so
 * switches and hidden items don't carry over.
 */
namespace Lockwork.Game.Tests.Screens;

/// <summary>Console commands of the main screens.</summary>
public sealed class CommandTests
{
    /// <summary>They lead to a firearm, or out of the game.</summary>
    private static readonly CommandId[] leaving = [CommandId.SignOut, CommandId.OpenItem, CommandId.View, CommandId.TestDrill, CommandId.CompareItems];

    /// <summary>
    /// Each command is submitted bare, with a number and with two names of firearms, so that
    /// missing and unfitting arguments are met too.
    /// </summary>
    [Fact]
    public void Every_command_does_something_and_breaks_nothing()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        AppController app = MapGame.App;
        // As if the server had said so; it refuses what needs the right all the same.
        app.DeveloperSwitch.Set(1);
        app.AdministratorRight.Set(1);
        // Comes after both switches, so that the flags are worked out with the rights already
        // given.
        app.Commands.UpdateConsoleFlags();
        foreach (CommandRow row in app.Commands.Rows.Values.Where(row => !leaving.Contains(row.Id)))
            foreach (string words in new[] { "", " 1", " service_pistol pocket_pistol" })
            {
                DevConsole.Instance.Submit(row.Name + words, echo: true);
                game.Step(5);
                game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
                // A command may have changed the speed of time, and the rounds after it would run
                // at that speed.
                Util.SetTimeScale(1);
                // Only a command that left the catalogue or opened something above it needs the
                // cleaning up below; the next one must start from the bare catalogue.
                if (app.CurrentScreen == ScreenId.Catalogue && game.Gui.CurrentLayer == 0) continue;
                game.Gui.ClearAllControls();
                app.ShowScreen(ScreenId.Catalogue, force: true);
                game.Step(5);
            }
        Assert.Equal(ScreenId.Catalogue, app.CurrentScreen);
    }

    /// <summary>
    /// Waiting for a line with a speed in it is the whole check; there is no assertion after it.
    /// </summary>
    [Theory, InlineData(""), InlineData(" 1"), InlineData(" speed")]
    public void The_probe_tells_how_quickly_the_server_answers(string words)
    {
        using var map = new MapGame();
        DevConsole.Instance.Submit(MapGame.App.Commands.Rows[CommandId.ProbeServers].Name + words, echo: true);
        map.Game.Await(() => map.Game.Lines.Exists(line => line.Text.Contains(" KB/s, ")));
    }

    /// <summary>
    /// With W the statistics picker goes and the description stays, and the bare command brings the
    /// picker back. The steps after each let the page be built again.
    /// </summary>
    [Fact]
    public void Parts_of_a_firearms_page_can_be_left_out()
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        game.Click(MapGame.App.Items.FindItemByName("revolver")!.MapTile!);
        game.Await(() => MapGame.App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        DevConsole.Instance.Submit("item_page_text W", echo: true);
        game.Step(2);
        Assert.Null(game.Gui.FindControl(ElementId.StatisticsPicker));
        Assert.NotNull(game.Gui.FindControl(ElementId.DescriptionPanel));
        DevConsole.Instance.Submit("item_page_text", echo: true);
        game.Step(2);
        Assert.NotNull(game.Gui.FindControl(ElementId.StatisticsPicker));
    }

    /// <summary>
    /// The tile is hidden first without the switch, so the last assertion shows that the command
    /// made it visible. It is read right after Submit, without a step between.
    /// </summary>
    [Fact]
    public void Testers_see_hidden_tiles()
    {
        using var map = new MapGame();
        AppController app = MapGame.App;
        WeaponModel item = app.Items.FindItemByName("revolver")!;
        (item.AccessFlags, item.State) = (ItemAccess.Owners, ItemState.Hidden);
        app.Map.RefreshCatalogueStates(refreshWidgets: true);
        Assert.False(item.MapTile!.Visible);
        app.DeveloperSwitch.Set(1);
        app.Commands.UpdateConsoleFlags();
        DevConsole.Instance.Submit("tester:show_hidden", echo: true);
        Assert.True(item.MapTile.Visible);
    }

    /// <summary>
    /// The developer switch stays unset here. Half a second leaves time for an answer of the
    /// server, should the command have got that far.
    /// </summary>
    [Fact]
    public void Commands_of_testers_are_closed_to_others()
    {
        using var map = new MapGame();
        DevConsole.Instance.Submit("tester:grant_currency", echo: true);
        map.Game.Wait(0.5f);
        Assert.Equal(0, MapGame.App.Profile.SecondCounter);
    }
}
