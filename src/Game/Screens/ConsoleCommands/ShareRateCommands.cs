/*
 * Registers "share" and "rate" with itself as their module, so the console calls ExecuteCommand
 * for both; each marks its action as started and uses the home page.
 */
namespace Lockwork.Game.Screens;

/// <summary>Console commands that tell others of the game, and rate it.</summary>
public sealed class ShareRateCommands : CommandModule
{
    public void Register()
    {
        DevConsole.AddCommand("share", this, CommandId.Share);
        DevConsole.AddCommand("rate", this, CommandId.Rate);
    }

    public override void ExecuteCommand(ConsoleCommand command, string[] arguments)
    {
        // Whatever isn't Share is taken for Rate, so a third command would need its own branch.
        if (command.Id == CommandId.Share)
        {
            string text = AppController.Instance!.Page.BuildShareText(GameDefs.HomePage);
            DevConsole.Log(text);
            ScreenRenderer.ShareText(text);
            PlatformServicesCommon.MarkStarted(PlatformServicesCommon.ShareKey);
        }
        else
        {
            PlatformServicesCommon.MarkStarted(PlatformServicesCommon.RateKey);
            Util.OpenUrlLogged(GameDefs.HomePage);
        }
    }
}
