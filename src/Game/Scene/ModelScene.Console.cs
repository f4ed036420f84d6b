/*
 * Offers console commands for an open model and carries them out. RegisterCommands hands the
 * tables to the console, those for rules and developers only while the developer switch is on.
 * ExecuteConsoleCommand gets the command back with its words and sorts by id: rule commands go to
 * Rules, those with a case are answered here or by a helper such as ListParts, and the rest go to
 * Comparison if there is one. A new command needs both a row in a table and a branch that takes
 * its id.
 */
using System.Globalization;
using System.Text;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

// What developers can ask an open model, and change about it.
public partial class ModelScene
{
    internal const string Usage = "Usage: ";

    private static readonly (string Name, CommandId Id)[]
        // They change nothing that outlasts the model: its own description may use them too.
        modelCommands =
        [
            ("tasks", CommandId.ListTasks), ("action", CommandId.SwitchAction), ("activity", CommandId.ActivityState), ("part_list", CommandId.PartList),
            ("parts", CommandId.ListParts), ("parts_on", CommandId.ListAttachedParts), ("parts_off", CommandId.ListRemovedParts),
            ("materials", CommandId.ListMaterials),
            ("clip_planes", CommandId.ClipPlanes), ("rule_switch", CommandId.RuleSwitch),
            ("tracks", CommandId.ListTracks), ("track", CommandId.TrackEntries),
        ],
        commands = [("cubes", CommandId.CubeBuilder), ("progress", CommandId.ProgressLevel)],
        ruleCommands =
        [
            ("detach_level", CommandId.DetachLevel), ("rules", CommandId.ListRules), ("rule", CommandId.ChangeRule),
            ("rule_add", CommandId.AddRule), ("rule_remove", CommandId.RemoveRule),
        ],
        developerCommands =
        [
            ("placement", CommandId.PlacementValue), ("part_skip", CommandId.SkipPart), ("part_keep", CommandId.KeepPart), ("parts_unskip", CommandId.ClearSkippedParts),
        ];

    /// <summary>
    /// False as well while there is no AppController.
    /// </summary>
    private static bool IsDeveloperSwitchOn => AppController.Instance is { IsDeveloperSwitchOn: true };

    public void ExecuteConsoleCommand(ConsoleCommand command, string[] arguments)
    {
        // The first argument is skipped, so words[0] is the first word after it. An empty array
        // stays empty, and the cases check the length before they read a word.
        string[] words = arguments.Length > 0 ? arguments[1..] : [];
        // The switch is asked again here, because a command registered while it was on can still
        // be called after it went off.
        if (Array.Exists(ruleCommands, row => row.Id == command.Id))
        {
            if (IsDeveloperSwitchOn) Rules.ExecuteCommand(command.Id, words);
            else DevConsole.Log("Only developers may do that");
            return;
        }
        switch (command.Id)
        {
            case CommandId.ListTasks:
                foreach (SceneTask task in Enum.GetValues<SceneTask>()) DevConsole.Log($"{task}: {Checklist.IsTaskDone(task)}");
                Description.LogStates();
                break;
            case CommandId.ActivityState:
                DevConsole.Log($"{GameDefs.SceneActivityName(Activity)}: {Run.HintsUsed.Get()} hints, {Run.BlockedPartTaps.Get()} wrong parts");
                break;
            case CommandId.PartList:
                // A missing or empty list becomes one line saying so.
                foreach (string line in PartListText is { Length: > 0 } text ? text.Split('\n') : ["There is none"]) DevConsole.Log("  " + line);
                break;
            case CommandId.SwitchAction:
                SwitchAction(words);
                break;
            case CommandId.ListParts or CommandId.ListAttachedParts or CommandId.ListRemovedParts:
                ListParts(command.Id);
                break;
            case CommandId.CubeBuilder:
                Hud.OpenCubes();
                break;
            case CommandId.ListMaterials:
                ListMaterials(words);
                break;
            // Without a camera the guard fails, and the command goes the way of the default case.
            case CommandId.ClipPlanes when ViewerCamera.Instance?.Camera is { } camera:
                DevConsole.Log(string.Create(CultureInfo.InvariantCulture, $"From {camera.Near} to {camera.Far}"));
                break;
            case CommandId.ProgressLevel:
                // The key ends in ModelKey, so the value is stored for this model alone. Without a
                // word 999 is stored. The chooser is built again only if it is on the screen, to
                // show the new level.
                Util.SetInt(SceneWindows.ProgressKey + ModelKey, words.Length > 0 ? Util.ParseInt(words[0]) : 999);
                if (CurrentScreen == SceneScreen.ActivityChooser) Windows.BuildScreen(CurrentScreen);
                break;
            case CommandId.RuleSwitch:
                // Any word but "0" switches it on. Without a word nothing changes, and the present
                // state is printed.
                if (words.Length > 0) Rules.RuleShowSwitch = words[0] != "0";
                DevConsole.Log(Rules.RuleShowSwitch ? "Rules show what they switch" : "Rules hide what they switch");
                break;
            case CommandId.ListTracks:
                Animations.LogTracks();
                break;
            case CommandId.TrackEntries:
                if (words.Length == 0) DevConsole.Log(Usage + "track NAME");
                else if (Animations.FindTrack(words[0]) is { } track) track.LogEntries();
                else DevConsole.Log("There is no track " + words[0]);
                break;
            case CommandId.PlacementValue:
                if (!IsDeveloperSwitchOn) DevConsole.Log("Only developers may do that");
                else if (words.Length < 2) DevConsole.Log(Usage + "placement NAME VALUE");
                else Backdrop.SendPlacementReport(words[0], words[1]);
                break;
            default:
                // Takes the commands without a case above, such as SkipPart and KeepPart. While
                // there is no Comparison they do nothing and print nothing.
                Comparison?.ExecuteCommand(command.Id, words);
                break;
        }
    }

    private static void RegisterCommands()
    {
        CommandModule owner = GetViewModule();
        Register(modelCommands, forContent: true);
        Register(commands);
        if (IsDeveloperSwitchOn)
        {
            Register(ruleCommands);
            Register(developerCommands);
        }

        // Only modelCommands pass true for forContent; the other tables keep the default of false.
        void Register((string Name, CommandId Id)[] rows, bool forContent = false)
        {
            foreach ((string name, CommandId id) in rows) DevConsole.AddCommand(name, owner, id, forContent);
        }
    }

    private void SwitchAction(string[] words)
    {
        if (words.Length < 2) DevConsole.PrintForced(Usage + "action NAME 0|1");
        else if (Description.FindAction(words[0]) is not { } action) DevConsole.PrintForced("There is no action " + words[0]);
        else
        {
            // Only "0" disables the action; any other word enables it, "off" included.
            action.Disabled = words[1] == "0";
            Hud.RefreshHud();
        }
    }

    private void ListParts(CommandId which)
    {
        int number = 0;
        foreach (ModelPart part in Parts)
        {
            // Counts before the filter, so a part has the same number in all three lists: if only
            // the second of three parts is off, parts_off prints it as 2. For parts_on the
            // comparison asks for IsMoved to be false, for parts_off to be true.
            number++;
            if (which == CommandId.ListParts || part.IsMoved == (which == CommandId.ListRemovedParts))
                DevConsole.Log($"{number}: {part.NodeName}{(part.IsMoved ? ", off" : "")}");
        }
    }

    /// <summary>Those with a texture; with 'all' the others too. 'reload' looks their shaders up again.</summary>
    private void ListMaterials(string[] words)
    {
        bool all = words.Contains("all"), reload = words.Contains("reload");
        // A material shared by several renderers is listed once.
        foreach (Material material in Renderers.SelectMany(renderer => renderer.SharedMaterials).Distinct())
        {
            // What is skipped here isn't reloaded either, so 'reload' reaches materials without a
            // texture only together with 'all'.
            if (!all && material.MainTexture == null) continue;
            var line = new StringBuilder(material.Name).Append(": ").Append(material.Shader.Name);
            if (material.MainTexture is { } texture) line.Append(", ").Append(texture.Name);
            DevConsole.Log(line.ToString());
            // The shader is looked up by the name of the present one; if none is found, the
            // material keeps what it has.
            if (reload && Shader.Find(material.Shader.Name) is { } shader) material.Shader = shader;
        }
    }
}
