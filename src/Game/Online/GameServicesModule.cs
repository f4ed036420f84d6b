/*
 * Lets a developer try the platform's services from the console. RegisterCommands ties the names
 * in the table to this module, and ExecuteCommand later turns a command's id into a call on the
 * platform or on the game's own services. Sign-in and the list of achievements report through
 * callbacks, so their lines are printed when the platform answers.
 */
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>For developers: console commands that try what the platform can do.</summary>
internal sealed class GameServicesModule(SocialPlatformServices services) : CommandModule
{
    private static readonly (string Name, CommandId Id)[] commands =
    [
        ("social_achievements", CommandId.ServicesAchievements), ("social_score", CommandId.ServicesScore), ("social_sign_in", CommandId.ServicesSignIn),
        ("social_show_achievements", CommandId.ServicesAchievementsScreen), ("social_show_board", CommandId.ServicesLeaderboardScreen),
        ("social_picture", CommandId.SendPlayerPicture),
    ];

    public void RegisterCommands()
    {
        foreach ((string name, CommandId id) in commands) DevConsole.AddCommand(name, this, id);
    }

    public override void ExecuteCommand(ConsoleCommand command, string[] arguments)
    {
        // Fetched ahead of the switch, so a platform object is taken for granted here even by
        // commands that use just the services.
        SocialPlatform platform = Host.Social!;
        switch (command.Id)
        {
            case CommandId.SendPlayerPicture: services.UploadAvatar(); break;
            case CommandId.ServicesAchievementsScreen: platform.ShowAchievements(); break;
            case CommandId.ServicesLeaderboardScreen: platform.ShowBoard(); break;
            case CommandId.ServicesAchievements: platform.LoadAchievements(ListAchievements); break;
            // The score is read at index 1, so fewer than two arguments bring the hint; the case
            // below indexes without a check of its own.
            case CommandId.ServicesScore when arguments.Length < 2: DevConsole.LogPlain("Give a score"); break;
            case CommandId.ServicesScore: services.ReportScore(Util.ParseLong(arguments[1])); break;
            case CommandId.ServicesSignIn: platform.SignIn(success => DevConsole.PrintForced(success ? "Signed in" : "Not signed in")); break;
        }
    }

    private static void ListAchievements(IReadOnlyDictionary<string, bool>? achievements)
    {
        // Null means no answer at all and gets a line of its own; the empty dictionary then lets
        // the loop run over nothing.
        if (achievements == null) DevConsole.PrintForced("The platform tells no achievements");
        foreach ((string id, bool achieved) in achievements ?? new Dictionary<string, bool>()) DevConsole.LogPlain($"{id}: {(achieved ? "achieved" : "open")}");
    }
}
