using System.Numerics;
using Lockwork.Game.Tests.Foundation;
using FrameTask = Lockwork.Game.Model.FrameTask;

namespace Lockwork.Game.Tests.Model;

/// <summary>Cases that fly off, and strips that run along.</summary>
public class EffectTests
{
    [Fact]
    public void A_case_flies_falls_and_is_gone_when_its_time_is_over()
    {
        using var game = new HeadlessGame();
        SceneObject source = SmallModel.Build("casing")["casing"].Object;
        var ghost = new MeshGhost("casing1", source) { StartTime = 5, Duration = 2, Gravity = 10, Velocity = Vector3.UnitX, Axis = new(0, 0, 1e-6f) };
        Assert.True(Vector3.Distance(new(0.25f, -0.2f, 0), ghost.PositionAfter(0.25f)) < 1e-5f);
        Assert.Equal(Vector3.Zero, ghost.Axis);

        MeshGhostRegistry ghosts = MeshGhostRegistry.Instance;
        ghosts.Add(ghost);
        ghosts.SetStateByPrefix("casing", false);
        Assert.False(ghost.Visible);
        ghosts.DrawAll(removeFinished: true, time: 7);
        ghosts.DrawAll(removeFinished: false, time: 7.01f);
        Assert.Same(ghost, ghosts.Find("casing1"));
        ghosts.DrawAll(removeFinished: true, time: 7.01f);
        Assert.Empty(ghosts.Ghosts);
    }

    [Fact]
    public void A_case_leaves_a_tilted_model_as_the_model_stands()
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build("casing");
        ModelScene.Instance = model;
        model.Transform.EulerAngles = new(90, 0, 0);
        var ghost = new MeshGhost("casing", model["casing"].Object) { StartPoint = Vector3.UnitY, Velocity = Vector3.UnitY };
        MeshGhostRegistry.Instance.Add(ghost);
        Assert.True(Vector3.Distance(Vector3.UnitZ, ghost.StartPoint) < 1e-5f);
        Assert.True(Vector3.Distance(Vector3.UnitZ, ghost.Velocity) < 1e-5f);
    }

    [Fact]
    public void A_strip_shows_while_its_picture_runs_along()
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build(ModelNames.ScrollStrip);
        model.ScrollRenderer = model[ModelNames.ScrollStrip].Renderer;
        SceneObject strip = model.ScrollRenderer.Object;
        strip.Active = false;
        NamedFlagList tasks = NamedFlagList.Instance;
        tasks.Add(new TextureScroller(model, distance: 2, duration: 0.5f));
        model.SceneTime = 0.25f;
        tasks.StepAll();
        Assert.True(strip.Active);
        Assert.Equal(Vector2.One, strip.Get<MeshRenderer>()!.SharedMaterials[0].TextureOffset);

        // While an action is shown the strip is only hidden.
        model.SceneTime = 0.6f;
        model.Operation.ActionRun = new MessageTimer(null);
        tasks.StepAll();
        Assert.False(strip.Active);
        Assert.NotNull(tasks.Find(TextureScroller.TaskName));
        model.Operation.ActionRun = null;
        tasks.StepAll();
        Assert.Null(tasks.Find(TextureScroller.TaskName));
    }

    [Fact]
    public void A_task_may_end_them_all_and_start_others()
    {
        using var game = new HeadlessGame();
        NamedFlagList tasks = NamedFlagList.Instance;
        tasks.Add(new FrameTask("first"));
        tasks.Add(new Restart());
        tasks.Add(new FrameTask("last"));
        tasks.StepAll();
        Assert.Null(tasks.Find("first") ?? tasks.Find("last"));
        Assert.NotNull(tasks.Find("next"));
    }

    private sealed class Restart : FrameTask
    {
        public override bool Step()
        {
            NamedFlagList.Instance.Clear();
            NamedFlagList.Instance.Add(new FrameTask("next"));
            return true;
        }
    }
}
