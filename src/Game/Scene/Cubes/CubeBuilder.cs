/*
 * Lets the player build with blocks on a whole-number grid and plays the building back. The
 * dictionary holds one block per cell, and each block remembers the step in which it was placed. A
 * tap goes through OnCubeTapped, which removes a block of the current step or toggles the cell
 * beside an older one. Both building and replay run on the one step counter: SetStep shows the
 * blocks up to it, and OnFrame scales those that belong to it. OnStart puts the first block into
 * step 0 and then moves to step 1, so a tap can't remove that block.
 */
using System.Globalization;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;

namespace Lockwork.Game.Scene;

/// <summary>A toy: blocks are stacked by tapping on their sides, step by step, and the construction can be watched again.</summary>
public sealed class CubeBuilder : Component
{
    public const string ObjectName = "cubes";

    /// <summary>
    /// Largest distance from the origin on each axis: a cell at 32,000 is still allowed, one at
    /// 32,001 is ignored.
    /// </summary>
    private const int Furthest = 32_000;

    /// <summary>Steps a second, and empty ones before a replay begins anew.</summary>
    private const float ReplaySpeed = 10, ReplayPause = 3;

    private readonly Dictionary<(int X, int Y, int Z), BuildCube> cubes = [];

    /// <summary>A whole number while something is built.</summary>
    private float step;
    private float stepBeforeReplay;
    private int lastStep;

    public CubeBuilder() => Instance = this;

    public static CubeBuilder? Instance { get; private set; }

    private bool Replaying { get; set; }

    public int Step => (int)step;

    public IReadOnlyCollection<BuildCube> Cubes => cubes.Values;

    /// <summary>Places a block, or takes one away that was placed in this step.</summary>
    private void ToggleCube((int X, int Y, int Z) cell)
    {
        if (Math.Max(Math.Abs(cell.X), Math.Max(Math.Abs(cell.Y), Math.Abs(cell.Z))) > Furthest) return;
        // An occupied cell is cleared only if its block is of this step; a block of an earlier
        // step stays, and the tap does nothing.
        if (!cubes.TryGetValue(cell, out BuildCube? cube)) Add(cell);
        else if (cube.Step == Step) Remove(cube);
    }

    public void OnCubeTapped(BuildCube cube, in RayHit hit)
    {
        if (Replaying) return;
        if (cube.Step == Step)
        {
            Remove(cube);
            return;
        }
        (int x, int y, int z) = cube.FaceNormal(hit.Point);
        // Without a side the offset would be zero, and the tapped block's own cell would be
        // toggled.
        if ((x, y, z) != default) ToggleCube((cube.Cell.X + x, cube.Cell.Y + y, cube.Cell.Z + z));
    }

    public bool HandleControl(ElementId element)
    {
        // False passes the element on to the next handler; within the range the answer is true
        // even when nothing happens, as with the next step during a replay or while the current
        // step has no block.
        if (element is < ElementId.FirstCubeButton or > ElementId.ReplayCubes) return false;
        if (element == ElementId.ReplayCubes) ToggleReplay();
        else if (element == ElementId.NextCubeStep && !Replaying && cubes.Values.Any(cube => cube.Step == Step)) SetStep(step + 1);
        return true;
    }

    public void FrameAllCubes()
    {
        var box = new BoundsBox();
        foreach (BuildCube cube in cubes.Values)
        {
            box.Grow(cube.Object.Get<MeshRenderer>()!.Bounds.Min);
            box.Grow(cube.Object.Get<MeshRenderer>()!.Bounds.Max);
        }
        if (box.IsEmpty) return;
        box.Recompute();
        ViewerCamera.Instance?.Orbit.MoveTo(box.Centre, MathF.Max(2 * box.Radius, 5), 0.5f);
    }

    public void ShowStep() => UiManager.Instance.SetControlText(ElementId.ModelName,
        string.Create(CultureInfo.InvariantCulture, $"{UiManager.Instance.Translate("cubes_step")} {Step}"));

    protected override void OnStart()
    {
        ToggleCube((0, 0, 0));
        SetStep(1);
    }

    protected override void OnDestroyed()
    {
        // The constructor of a later builder has already put itself here, and must not be wiped
        // out by an older one that goes.
        if (Instance == this) Instance = null;
    }

    protected override void OnFrame()
    {
        float grown;
        if (Replaying)
        {
            float next = step + ReplaySpeed * Util.ClockDelta();
            // With a last step of 4 the counter runs on to 7, with the whole construction in view,
            // and then starts at 0: 0.7 seconds a round.
            if (next > lastStep + ReplayPause) next = 0;
            // SetStep goes over all blocks, so it runs only when the whole number changes; it also
            // gives the blocks of the step just left their full size.
            if ((int)next != Step) SetStep(next);
            step = next;
            grown = Util.EaseInOut(step - Step);
        }
        else
        {
            // One beat lasts 1 / 0.75, about 1.33 seconds. The pulse marks the blocks that a tap
            // would take away.
            float beat = (float)(Util.SecondsSinceClockStart() * 0.75 % 1);
            grown = 0.3f + 0.4f * Util.EaseInOut(beat);
        }
        foreach (BuildCube cube in cubes.Values)
            if (cube.Step == Step) cube.Transform.LocalScale = new(grown);
    }

    private void Add((int X, int Y, int Z) cell)
    {
        var thing = new SceneObject($"{cell.X} {cell.Y} {cell.Z}", Object);
        MeshRenderer renderer = thing.Add<MeshRenderer>();
        renderer.Mesh = Mesh.Cube;
        Material material = Material.Create(ModelShaders.PaintPreview)!;
        material.Color = Util.ColorFromHue(Util.RandomRange(0, 1), Util.RandomRange(0.8f, 1), Util.RandomRange(0.9f, 1));
        renderer.SharedMaterials = [material];
        thing.Add<BoxCollider>();
        BuildCube cube = thing.Add<BuildCube>();
        cube.Init(cell, Step);
        cubes[cell] = cube;
    }

    private void Remove(BuildCube cube)
    {
        cubes.Remove(cube.Cell);
        cube.Object.Destroy();
    }

    private void ToggleReplay()
    {
        Replaying = !Replaying;
        // Both values must be kept before SetStep overwrites the counter. If step 5 is still
        // empty, the replay's last step is 4, and building resumes at 5.
        if (Replaying) (stepBeforeReplay, lastStep) = (step, cubes.Count == 0 ? 0 : cubes.Values.Max(cube => cube.Step));
        SetStep(Replaying ? 0 : stepBeforeReplay);
    }

    private void SetStep(float now)
    {
        step = now;
        ShowStep();
        foreach (BuildCube cube in cubes.Values)
        {
            cube.Object.Active = cube.Step <= Step;
            cube.Transform.LocalScale = System.Numerics.Vector3.One;
        }
    }
}
