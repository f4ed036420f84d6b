/*
 * Times how long a freshly started program takes to get something done. TimeToPicture starts this
 * same executable again with a name from Programs and a path, then reads the child's standard
 * output until it finds the word Shown or a number of milliseconds. Run uses this to compare the
 * engine with Raylib on the same model file, and ServerMeasures uses it for the game and its
 * server. Parent and child share nothing but the two arguments and that one line of output.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Raylib_cs;
using Camera = Lockwork.Engine.Scenes.Camera;

namespace Lockwork.Bench;

/// <summary>
/// How long a player waits: from the start of the process until a model of 100,000 triangles, lit by two lights, is on
/// the screen. This program starts itself once more for each try.
/// </summary>
internal static class StartMeasure
{
    private const int Tries = 7;
    public const string Shown = "shown";

    /// <summary>
    /// The directions in which the light travels. PeerPixels holds the same two lights written out
    /// by hand, so a change here has to be made there too.
    /// </summary>
    private static readonly Vector3 FirstLight = Vector3.Normalize(new(1, -1, 1)), SecondLight = Vector3.Normalize(new(-1, -0.5f, 1));

    /// <summary>What this program does when it is started for a try.</summary>
    public static readonly Dictionary<string, Action<string>> Programs = new()
    {
        ["show-ours"] = ShowOurs,
        ["show-peer"] = ShowPeer,
        ["show-game"] = folder => ServerMeasures.ShowGame(folder, withServer: false),
        ["show-game-with-server"] = folder => ServerMeasures.ShowGame(folder, withServer: true),
        ["show-map"] = RoadMeasures.ShowMap,
        ["start-server"] = ServerMeasures.StartServer,
    };

    public static Measure Run()
    {
        // The process id keeps two benchmarks running at once from using the same file. It is
        // written once for all tries and deleted after the last.
        string file = Path.Combine(Path.GetTempPath(), $"ball-{Environment.ProcessId}.glb");
        Ball.WriteGltf(file);
        try
        {
            return Measure.InTurns("start to first picture of 100,000 triangles", Tries,
                () => TimeToPicture("show-ours", file), () => TimeToPicture("show-peer", file), 1.2);
        }
        finally
        {
            File.Delete(file);
        }
    }

    /// <summary>Until the program says that something is shown; or the time that it tells itself.</summary>
    public static double TimeToPicture(string name, string file)
    {
        // Taken before the launch, so creating the process and loading its runtime count as
        // waiting.
        long start = Stopwatch.GetTimestamp();
        using Process process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [name, file]) { RedirectStandardOutput = true })!;
        // Lines that are neither Shown nor a number are passed over, such as messages of a
        // library.
        while (process.StandardOutput.ReadLine() is { } line)
        {
            // Taken as soon as the line arrives. For Shown it stands; a number replaces it, so a
            // child that prints 312.5 gives 312.5 however long its launch took.
            double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            if (line != Shown && !double.TryParse(line, CultureInfo.InvariantCulture, out time)) continue;
            // The child's shutdown is not in the time, but it is over before the next try begins.
            process.WaitForExit();
            return time;
        }
        // Reached when the child closes its output without a usable line, for instance because it
        // threw.
        throw new InvalidOperationException($"{name} showed nothing.");
    }

    private static void ShowOurs(string file)
    {
        // The model is read while the window opens.
        Task<ModelAsset?> model = Task.Run(() => ModelAsset.Read(File.ReadAllBytes(file), "ball"));
        using var host = new Host(new HostOptions { Title = "Ours", Settings = new SettingsStore() });
        new SceneObject("camera").Add<Camera>().Transform.Position = new Vector3(0, 0, -30);
        new SceneObject("first light").Add<Light>().Transform.LookAt(FirstLight);
        new SceneObject("second light").Add<Light>().Transform.LookAt(SecondLight);
        // Waits here if the file is not read yet. Only the reading runs on the other thread; the
        // model is placed on the host's.
        model.Result!.Place("ball");
        // One frame in which no time passes; Shown may be printed only after it.
        host.Step(0);
        Console.WriteLine(Shown);
    }

    private static unsafe void ShowPeer(string file)
    {
        // Raylib logs to standard output, which is where the parent listens.
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        // With smooth edges, as ours.
        Raylib.SetConfigFlags(ConfigFlags.Msaa4xHint);
        // The window brings the graphics context, without which neither the model nor the shader
        // could be loaded.
        Raylib.InitWindow(1280, 720, "Peer");
        Model model = Raylib.LoadModel(file);
        Raylib_cs.Shader shader = Raylib.LoadShaderFromMemory(PeerVertices, PeerPixels);
        // The model may bring several materials, and whichever its mesh uses has to have the
        // shader with the two lights.
        for (int i = 0; i < model.MaterialCount; i++) model.Materials[i].Shader = shader;
        var camera = new Camera3D(new Vector3(0, 0, 30), Vector3.Zero, Vector3.UnitY, 60, CameraProjection.Perspective);
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.BeginMode3D(camera);
        Raylib.DrawModel(model, Vector3.Zero, 1, Raylib_cs.Color.White);
        Raylib.EndMode3D();
        // Shows the finished picture, so Shown must not be printed before it; closing the window
        // comes after and is not counted.
        Raylib.EndDrawing();
        Console.WriteLine(Shown);
        Raylib.CloseWindow();
    }

    /// <summary>
    /// Raylib finds vertexPosition, vertexNormal, mvp and colDiffuse by these names; under others
    /// they would stay unset.
    /// </summary>
    private const string PeerVertices = """
        #version 330
        in vec3 vertexPosition;
        in vec3 vertexNormal;
        uniform mat4 mvp;
        out vec3 normal;
        void main()
        {
            normal = vertexNormal;
            gl_Position = mvp * vec4(vertexPosition, 1.0);
        }
        """;

    /// <summary>
    /// The vectors point towards the lights, so they are FirstLight and SecondLight reversed, with
    /// z mirrored because this camera stands at z = 30 and ours at -30: (1, -1, 1) becomes (-1, 1,
    /// 1).
    /// </summary>
    private const string PeerPixels = """
        #version 330
        in vec3 normal;
        uniform vec4 colDiffuse;
        out vec4 color;
        void main()
        {
            vec3 n = normalize(normal);
            float light = 0.2 + max(dot(n, normalize(vec3(-1, 1, 1))), 0.0) + max(dot(n, normalize(vec3(1, 0.5, 1))), 0.0);
            color = vec4(colDiffuse.rgb * light, 1.0);
        }
        """;
}
