/*
 * Counts what the garbage collector gets from a frame while eight parts of the pistol are in
 * motion. Run builds a scene with a camera, a light and the model, steps it once, then starts a
 * run for each row of the table and hands the host to Measure.Garbage. From then on Stepper
 * advances the model, and Listener passes the run steps it receives back to the same scene.
 * Listener is in place before the first run starts.
 */
using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Bench;

/// <summary>What a frame leaves for the garbage collector while eight parts of the pistol move at a time: it should be nothing.</summary>
internal static class PartRunsMeasure
{
    /// <summary>
    /// Each run spans 40 frames and shares none with another, as 100 to 140 and 150 to 190 show.
    /// The label in Run says 8, so it must change with the rows.
    /// </summary>
    private static readonly (string Part, int First, int Last)[] moves =
    [
        ("magazine", 100, 140), ("slide", 150, 190), ("recoil_spring", 200, 240), ("barrel", 250, 290),
        ("firing_pin", 300, 340), ("mag_floor", 350, 390), ("grip_left", 450, 490), ("grip_right", 500, 540),
    ];

    public static Measure Run()
    {
        using var host = new Host(new HostOptions { Title = "Parts", Settings = new SettingsStore() });
        StaticState.Init();
        SceneObject eye = new("eye");
        eye.Transform.Position = new Vector3(0, 0, -60);
        eye.Add<Camera>();
        new SceneObject("light").Add<Light>();

        const string name = ModelNames.Folder + ModelNames.ServicePistol;
        ModelScene scene = Host.Resources.Model(name)!.Place("pistol").Add<ModelScene>();
        scene.AnswerDescriptionText = Host.Resources.Text(name + ModelNames.DescriptionSuffix)!;
        scene.EdgePackAsset = Host.Resources.Bytes(name + ModelNames.EdgesSuffix);
        scene.PartListText = "";
        host.Step(1 / 60f);
        ModelRig.MessageTarget = new Listener(scene);
        foreach ((string part, int first, int last) in moves)
            scene.StartRun(part, [scene.FindNodeRenderer(part)!.Object], first, last, -1, loops: 0, ModelPart.FrameRate, MessageSubId.None, null);
        eye.Add(new Stepper(scene));

        return Measure.Garbage("allocated in a frame with 8 moving parts", host);
    }

    private sealed class Stepper(ModelScene scene) : Component
    {
        protected override void OnFrame() => scene.Step(1 / 60f);
    }

    private sealed class Listener(ModelScene scene) : CommandModule
    {
        public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
        {
            // Messages other than a run step that carries a MessageTimer are dropped; the answer
            // is 0 either way.
            if (id == MessageId.RunStep && arg is MessageTimer run) scene.RunRulesForSteps(run);
            return 0;
        }
    }
}
