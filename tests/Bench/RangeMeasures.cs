/*
 * Measures the shooting range: frames with and without its things, the frame of a shot, the
 * opening of the level and the garbage of a frame. InGame starts the game in a folder of its own,
 * and InHall goes on from there to load the range before it calls the measure. Most measures in
 * the hall then call Begin, which must come first because it starts the level and lets it run on.
 * Compare does the on and off timing for those that only switch objects.
 */
using System.Numerics;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;

namespace Lockwork.Bench;

/// <summary>What the shooting range costs, each against a plainer moment in the same hall.</summary>
internal static class RangeMeasures
{
    private const int Frames = 20, Rounds = 5, Holes = 40;
    private const float Step = 1 / 60f;

    /// <summary>Pistol, boards, holes and figures against the hall alone.</summary>
    public static Measure Exercise() => InHall(static host =>
    {
        Begin(host);
        LeaveHoles();
        // Two of these are reached by their place among the children of Rig, so another order in
        // the archive would silently switch other objects.
        SceneObject[] things = [Find("Rig").Children[0].Children[1].Children[1], Find("Rig").Children[0].Children[1].Children[3], Find("Row4"), Find("Screen")];
        return Compare(host, "frame of an exercise on the range", 2.2, on =>
        {
            foreach (SceneObject thing in things) thing.Active = on;
        });
    });

    public static Measure MoreHoles() => InHall(static host =>
    {
        Begin(host);
        // The list is kept so that only these holes are switched; the rest of the hall is the same
        // on both sides.
        List<SceneObject> holes = LeaveHoles();
        return Compare(host, $"frame with {Holes} more holes", 1.15, on =>
        {
            foreach (SceneObject hole in holes) hole.Active = on;
        });
    });

    /// <summary>The frame with flash, chips and a new hole against the one before.</summary>
    public static Measure Shot() => InHall(static host =>
    {
        Begin(host);
        return Measure.InTurns("frame of a shot that hits", 7, () =>
        {
            // Half a second of game time passes unseen before each shot and isn't timed.
            for (int i = 0; i < 30; i++) host.Step(Step, seen: false);
            // The key goes down before the clock starts and up after it stops, so the one timed
            // step is the first to see it, and the next round can press it anew.
            Host.Input.PressKey(Engine.Input.Key.Space);
            double time = Measure.Time(1, 1, () => host.Step(Step));
            Host.Input.ReleaseKey(Engine.Input.Key.Space);
            return time;
        }, () => Measure.Time(1, 1, () => host.Step(Step)), 1.4);
    });

    /// <summary>From the archive's bytes to the first picture, against reading and drawing its models.</summary>
    public static Measure Opening() => InGame(static host =>
    {
        // Read once, outside the clock, so the disk doesn't count on either side.
        byte[] bytes = Bytes();
        // Held here because one side switches this camera off and the other must switch the same
        // one on again.
        SceneObject view = Host.Scene.MainCamera!.Object;
        return Measure.InTurns("the range opens", 7, () => Measure.Time(1, 1, () =>
        {
            // As the game does for a level, which has cameras of its own.
            view.Active = false;
            AssetArchive archive = AssetArchive.Load(bytes).Result!;
            Level level = Host.Scene.Load(archive, "range01")!;
            host.Step(Step);
            level.Unload();
            archive.Unload();
        }), () => Measure.Time(1, 1, () =>
        {
            view.Active = true;
            AssetArchive archive = AssetArchive.Load(bytes).Result!;
            // The array places the models at once. A lazy query would place them only in the loop
            // that destroys them, after the step that should draw them.
            SceneObject[] models = [.. ((string[])["hall", "target_board", "kerb", "cartridge_box", "hole", "range_pistol"]).Select(name => archive.Model(name)!.Place(name))];
            host.Step(Step);
            foreach (SceneObject model in models) model.DestroyNow();
            archive.Unload();
        }), 1.3);
    });

    public static Measure Garbage() => InHall(static host =>
    {
        Begin(host);
        return Measure.Garbage("allocated in a frame on the range", host);
    });

    private static void Begin(Host host)
    {
        Find("Manager").Get<LevelManager>()!.Begin(3);
        // 660 unseen steps are eleven seconds of game time.
        for (int i = 0; i < 60 * 11; i++) host.Step(Step, seen: false);
    }

    private static List<SceneObject> LeaveHoles()
    {
        Template hole = Find("Emitter").Get<ShootingEmiter>()!.buletsHole!;
        // Four rows of ten, 0.4 apart across and 0.3 upwards: hole 23 is in column 3 of row 2, at
        // x = -0.8 and y = 1.2.
        return [.. Enumerable.Range(0, Holes).Select(i => hole.Place(new Vector3(i % 10 * 0.4f - 2, 0.6f + i / 10 * 0.3f, -11), Transform.FromEuler(new Vector3(90, 0, 0))))];
    }

    /// <summary>
    /// A missing name isn't reported here; the caller fails when it uses the null.
    /// </summary>
    private static SceneObject Find(string name) => Host.Scene.Find(name)!;

    private static Measure Compare(Host host, string name, double wanted, Action<bool> change)
    {
        return Measure.InTurns(name, Rounds, () => FrameTime(true), () => FrameTime(false), wanted);

        double FrameTime(bool on)
        {
            change(on);
            // One step outside the clock takes the cost of the switch itself, so the timed frames
            // show only the steady state.
            host.Step(Step);
            return Measure.Time(Frames, 1, () => host.Step(Step));
        }
    }

    private static byte[] Bytes() => File.ReadAllBytes(Path.Combine(Host.Device.ResourcesFolder, "server/archives/range01_std.zip"));

    private static Measure InHall(Func<Host, Measure> run) => InGame(host =>
    {
        // The archive is handed straight to the range's own handler, with no download before it.
        AppController.Instance!.Range.OnSceneBundleLoaded("range01_std.zip", AssetArchive.Load(Bytes()).Result, null, null);
        for (int i = 0; i < 5; i++) host.Step(Step);
        return run(host);
    });

    private static Measure InGame(Func<Host, Measure> run)
    {
        string folder = Directory.CreateTempSubdirectory("lockwork").FullName;
        try
        {
            // The host is disposed on leaving the try block, before the folder it works in is
            // deleted, also when a measure throws.
            using var host = new Host(new HostOptions { Title = "Range", Settings = new SettingsStore(), DataFolder = folder });
            BootScene.Start();
            host.Step(Step);
            return run(host);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
