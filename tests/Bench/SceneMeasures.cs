/*
 * Times the 3D view of the pistol with one effect on and then off, and a restart of the activity
 * against reading the model. InGame starts the game, opens the model and lets it settle before it
 * hands host and scene to the measure. Compare turns a change into two timings, so each measure
 * only says how to switch its effect. The change is called again and again in one scene, so it
 * must work in both directions and from either state.
 */
using System.Numerics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Bench;

/// <summary>What the finer looks of the 3D view cost, each against the plain one in the same game.</summary>
internal static class SceneMeasures
{
    private const int Frames = 30, Rounds = 5, Cases = 30;

    public static Measure Xray() => Compare("frame in x-ray", 1.2, static (scene, on) => scene.Looks.SetXray(on));

    public static Measure MirrorFloor() => Compare("frame with a mirroring floor", 2, static (scene, on) =>
    {
        // The setting is changed first, so the floor is placed anew under the new value in both
        // directions.
        SettingsModule.Reflection.SetFromText(on ? ConsoleVariable.On : ConsoleVariable.Off, store: true);
        scene.Looks.PlaceMirrorFloor();
    });

    public static Measure Sky() => Compare("frame with a sky", 1.2, static (_, on) =>
    {
        SettingsModule.BackgroundMode.SetFromText(on ? "0" : "7", store: true);
        SettingsModule.ApplyBackground();
    });

    public static Measure FlyingCases() => Compare($"frame with {Cases} cases in the air", 1.25, static (scene, on) =>
    {
        // Clearing comes first both ways: switching on again gives 30 cases and not 60, and
        // switching off leaves none.
        MeshGhostRegistry.Instance.Clear();
        SceneObject casing = scene.NodesNamed("casing").First().Object;
        // Off ends the loop before its first pass. Cases stand six to a row, 2 apart: case 13
        // starts at -3, 4, 0.
        for (int i = 0; on && i < Cases; i++)
            MeshGhostRegistry.Instance.Add(new MeshGhost($"case{i}", casing)
            {
                StartTime = scene.SceneTime, Duration = 1000, Axis = Vector3.UnitX, SpinRate = 100, StartPoint = new(i % 6 * 2 - 5, i / 6 * 2, 0),
            });
    });

    /// <summary>Against reading the model's file.</summary>
    public static Measure Restart() => InGame(static (_, scene) => Measure.InTurns("an activity begins again", Rounds,
        () => Measure.Time(5, 1, scene.ResetActivity), () => Measure.Time(5, 1, () => Host.Resources.Model(ModelNames.Folder + ModelNames.ServicePistol)), 0.1));

    private static Measure Compare(string name, double wanted, Action<ModelScene, bool> change) => InGame((host, scene) =>
    {
        return Measure.InTurns(name, Rounds, () => FrameTime(true), () => FrameTime(false), wanted);

        double FrameTime(bool on)
        {
            change(scene, on);
            // This step is left out of the time, as it carries the work of the change.
            host.Step(1 / 60f);
            return Measure.Time(Frames, 1, () => host.Step(1 / 60f));
        }
    });

    private static Measure InGame(Func<Host, ModelScene, Measure> run)
    {
        string folder = Directory.CreateTempSubdirectory("lockwork").FullName;
        try
        {
            using var host = new Host(new HostOptions { Title = "Scene", Settings = new SettingsStore(), DataFolder = folder });
            BootScene.Start();
            host.Step(1 / 60f);
            // Mirroring is off before the model opens, so the other effects are compared over a
            // plain floor; MirrorFloor switches it on itself.
            SettingsModule.Reflection.SetFromText(ConsoleVariable.Off, store: true);
            ModelScene scene = Pistol.Open<ModelScene>(activity: SceneActivity.Operate);
            // 90 steps give the opened model a second and a half of game time.
            for (int i = 0; i < 90; i++) host.Step(1 / 60f);
            return run(host, scene);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
