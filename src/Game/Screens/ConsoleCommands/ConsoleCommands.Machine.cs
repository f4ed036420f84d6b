/*
 * Lets the console fetch test files, inspect memory and scene objects, change the speed of time,
 * store variables and call the game service. Most of the work is done in the rows' lambdas or in
 * small static methods that read the engine's Host and log what they find. Platform rows go
 * through WithPlatform, which answers for a missing service, except for achievements, which test
 * for capabilities. Numbers are mostly formatted with the invariant culture, so that logs look
 * alike on machines with different languages.
 */
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using System.Globalization;
using static Lockwork.Game.Screens.CommandRow;

namespace Lockwork.Game.Screens;

// Commands about the machine, the network and the platform.
public sealed partial class ConsoleCommands
{
    /// <summary>
    /// A double, so that dividing a byte count keeps the fraction: 1572864 bytes give 1.5, where
    /// whole numbers would give 1.
    /// </summary>
    private const double Megabyte = 1024 * 1024;

    private CommandRow[] machineCommands =>
    [
        WithText(CommandId.TestArchive, FetchTestArchive, anywhere: true),
        WithText(CommandId.TestText, address => app.StartTextDownload(Util.WithScheme("https://", address), "test", static (_, text, _, error) =>
            DevConsole.Log(error ?? text ?? "")), anywhere: true),
        new(CommandId.CollectMemory, _ => CollectMemory(), Anywhere: true),
        new(CommandId.UnloadAssets, _ => Gui.Sounds.PurgeBundleClips(), Anywhere: true),
        new(CommandId.CountObjects, CountObjects, Anywhere: true),
        new(CommandId.ListObjects, words => ListObjects(words.Length > 0), Anywhere: true),
        new(CommandId.ShaderReport, words => AppController.SetShaderForAllMaterials(words), Anywhere: true),
        WithText(CommandId.ShaderVariant, variant => AppController.ApplyShaderVariant(variant, verbose: true), anywhere: true),
        new(CommandId.TimeScale, words =>
        {
            // Clamped, so 0 becomes 0.01 and time can't be stopped here, and 500 becomes 100.
            // Without a readable number the scale stays, and the command only tells it.
            if (words is [var word, ..] && Util.TryParseFloat(word, out float factor)) Util.SetTimeScale(Math.Clamp(factor, 0.01f, 100));
            TellTimeScale();
        }, Anywhere: true),
        new(CommandId.DoubleTime, _ =>
        {
            Util.SetTimeScale(2);
            TellTimeScale();
        }),
        new(CommandId.AuditModels, words =>
        {
            // A switch without memory: leaving out the word, or giving one other than On, turns
            // the checks off.
            app.AuditsColliders = words is [ConsoleVariable.On, ..];
            DevConsole.Log(app.AuditsColliders ? "Models are checked when they open" : "Models open unchecked");
        }, Anywhere: true),
        // The only way; there is none to choose.
        new(CommandId.RequestMode, _ => DevConsole.Log("Questions go to the server as forms"), Anywhere: true),
        // Known, and without effect.
        new(CommandId.Reserved, _ => { }),
        new(CommandId.ProbeServers, words => new ServerProbe(app).Run(words.FirstOrDefault("")), Anywhere: true),
        new(CommandId.SaveVariables, _ => SaveVariables(), Anywhere: true),
    ];

    private CommandRow[] platformCommands =>
    [
        WithText(CommandId.PlatformText, text => WithPlatform(platform => platform.ShareContent("text", "", text))),
        new(CommandId.PlatformAction, _ => WithPlatform(platform => platform.StartAction(ElementId.None, 0)), Anywhere: true),
        new(CommandId.PlatformCommandA, _ => WithPlatform(platform => platform.LoadFriends()), Anywhere: true),
        new(CommandId.PlatformCommandB, _ => WithPlatform(platform => platform.UploadAvatar()), Anywhere: true),
        new(CommandId.PlatformCommandC, _ => WithPlatform(platform => platform.ShowLeaderboardUI()), Anywhere: true),
        new(CommandId.PlatformSignIn, _ => WithPlatform(platform => platform.OnSignInDialogResult(0)), Anywhere: true),
        new(CommandId.PlatformAchievements, _ =>
        {
            // Instance is used without a null test, so HasCapabilities must hold only when there
            // is one. Otherwise the player is led to link an account instead of getting
            // WithPlatform's message.
            if (PlatformServices.HasCapabilities(256)) PlatformServices.Instance!.ShowAchievementsUI();
            else app.PushScreen(ScreenId.LinkAccount);
        }, Anywhere: true),
    ];

    private static void WithPlatform(Action<PlatformServices> run)
    {
        if (PlatformServices.Instance is { } platform) run(platform);
        else DevConsole.Log("This computer isn't signed in to a game service");
    }

    private static void TellTimeScale() => DevConsole.Log(string.Create(CultureInfo.InvariantCulture, $"Time runs {Util.TimeScale()} times as fast"));

    private void FetchTestArchive(string address)
    {
        // The server's archive folder is passed as the base, so a tester can give a bare archive
        // name.
        address = Util.WithScheme(app.Server.GetServerBaseUrl() + ArchiveNames.Folder, address);
        // Compared by exact case: an ending in other letters counts as missing, and the extension
        // is added after it.
        if (!address.EndsWith(ArchiveNames.Extension, StringComparison.Ordinal)) address += ArchiveNames.Extension;
        app.StartBundleDownload(address, "test", GamePictures.UnloadArchiveCallback);
    }

    private static void CollectMemory()
    {
        // Must be read before the next figure, which forces a collection; passing false takes the
        // count as it stands. Both cover managed memory only, not what the platform holds outside
        // it.
        DevConsole.Log(string.Create(CultureInfo.InvariantCulture,
            $"The machine has {Host.Device.MemoryMegabytes} MB; {GC.GetTotalMemory(false) / Megabyte:0.0} MB are in use"));
        DevConsole.Log(string.Create(CultureInfo.InvariantCulture, $"{GC.GetTotalMemory(true) / Megabyte:0.0} MB after tidying up"));
    }

    /// <summary>By the kinds of their components; with a word, the names of those that have one of that kind.</summary>
    private static void CountObjects(string[] words)
    {
        // Copied into an array, so that the total and the groups below come from the same walk
        // through the scene.
        SceneObject[] all = [.. AllObjects(Host.Scene.Objects)];
        DevConsole.Log($"{all.Length} objects");
        // Pairs an object with each of its components. One with two components of a kind counts
        // twice there, and one without components appears only in the total. Kinds are told apart
        // by their short type name, without namespace.
        foreach (var kind in all.SelectMany(thing => thing.Components.Select(part => (thing, Kind: part.GetType().Name)))
                     .GroupBy(pair => pair.Kind).OrderBy(kind => kind.Key))
        {
            // Case doesn't matter in the wanted kind. If nothing matches, only the total is
            // logged.
            if (words is [var wanted, ..] && !kind.Key.Equals(wanted, StringComparison.OrdinalIgnoreCase)) continue;
            DevConsole.Log($"{kind.Key}: {kind.Count()}");
            if (words.Length > 0)
                foreach (string name in kind.Select(pair => pair.thing.Name).Order(StringComparer.Ordinal)) DevConsole.Log("  " + name);
        }
    }

    /// <summary>
    /// Goes down depth first, with a parent before its children: A holding B, followed by C, gives
    /// A, B, C.
    /// </summary>
    private static IEnumerable<SceneObject> AllObjects(IEnumerable<SceneObject> roots) => roots.SelectMany(root => AllObjects(root.Children).Prepend(root));

    private static void ListObjects(bool whole)
    {
        // Starts from objects without a parent, because List reaches the others through their
        // parents. Only these roots are sorted by name; children keep the order of the scene.
        foreach (SceneObject root in Host.Scene.Objects.Where(thing => thing.Parent == null).OrderBy(thing => thing.Name, StringComparer.Ordinal)) List(root, "");

        void List(SceneObject thing, string indent)
        {
            DevConsole.Log(indent + thing.Name);
            // Without a word on the command line the walk ends at the roots.
            if (!whole) return;
            foreach (SceneObject child in thing.Children) List(child, indent + "  ");
        }
    }

    /// <summary>For the next start too, and for whoever looks for a fault.</summary>
    private void SaveVariables()
    {
        var report = new List<string>();
        foreach (ConsoleVariable variable in DevConsole.Instance.Variables)
        {
            // Variables whose key begins with a dollar sign are neither stored nor reported.
            if (variable.Key.StartsWith('$')) continue;
            string value = variable.Format();
            // Sets the variable to the text of its own value; the point is store: true, which
            // writes it out.
            variable.SetFromText(value, store: true);
            // Reads the stored text back to find out whether the write took hold.
            if (Util.GetString(variable.Key) != value) DevConsole.Log(variable.Key + " couldn't be kept");
            report.Add(variable.Describe());
        }
        DevConsole.Log($"{report.Count} variables are kept");
        // Offline, the variables are still stored, but no report is sent.
        if (!app.OfflineMode) app.Server.PostServerRequest(ServerRequestKind.SettingsReport, (Keys.Text, string.Join('\n', report)));
    }
}
