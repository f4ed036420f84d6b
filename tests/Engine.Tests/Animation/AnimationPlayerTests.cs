/*
 * Tests how AnimationPlayer applies clips to the nodes of a model. xUnit makes a new instance for
 * each test, so the constructor builds a fresh host, model and clip each time and Dispose ends the
 * host. The tests add states to the player, set time, weight and nodes, then pose either directly
 * with Sample or through host.Step, and read the result from Places. As the clip is linear from 0
 * to 10 in one second, a place is always ten times the time in the clip.
 */
using System.Numerics;
using Lockwork.Engine.Animation;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Animation;

/// <summary>One clip of a second moves three nodes along x from 0 to 10; <c>frame</c> holds <c>slide</c>, which holds <c>barrel</c>.</summary>
public sealed class AnimationPlayerTests : IDisposable
{
    /// <summary>
    /// Fields are initialised from top to bottom, so the host is there before the model is made.
    /// </summary>
    private readonly Host host = TestHost.WithoutWindow();
    private readonly SceneObject model = new("pistol");
    private readonly SceneObject frame, slide, barrel;
    private readonly AnimationPlayer player;
    private readonly AnimationClip clip;

    public AnimationPlayerTests()
    {
        frame = new SceneObject("frame", model);
        slide = new SceneObject("slide", frame);
        barrel = new SceneObject("barrel", slide);
        player = model.Add<AnimationPlayer>();
        var along = new Curve([0, 1], [Vector4.Zero, new Vector4(10, 0, 0, 0)], steps: false);
        // No node is called gone, so all tests also show that a track without a node does no harm.
        clip = new AnimationClip
        {
            Length = 1,
            FrameCount = 25,
            Tracks = [.. new[] { "frame", "frame/slide", "frame/slide/barrel", "gone" }.Select(p => new NodeTrack(p, along, null, null))],
        };
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Local places, so that a parent's movement does not add to its child's.
    /// </summary>
    private float[] Places => [.. new[] { frame, slide, barrel }.Select(o => o.Transform.LocalPosition.X)];

    [Fact]
    public void Each_state_moves_its_own_nodes_and_leaves_the_others()
    {
        ClipState whole = player.Add(clip, "whole")!, part = player.Add(clip, "part")!;
        // A name can be taken only once; the second attempt gives null and leaves the first state
        // as it was.
        Assert.Null(player.Add(clip, "part"));
        whole.Enabled = true;
        whole.Time = 0.1f;
        player.Sample();
        Assert.Equal([1, 1, 1], Places);

        whole.Enabled = false;
        part.Enabled = true;
        part.Time = 0.5f;
        // The first node added narrows the state to that node. Frame and barrel keep the 1 that
        // the other state left.
        part.AddNode(slide.Transform, withChildren: false);
        player.Sample();
        Assert.Equal([1, 5, 1], Places);

        part.Time = 0.7f;
        // Adding a node again, now with its children by default, brings in the barrel below it.
        part.AddNode(slide.Transform);
        player.Sample();
        Assert.Equal([1, 7, 7], Places);

        part.Time = 0;
        // Takes the children out as well: time 0 would put them at 0, but they stay at 7. A state
        // whose last node was removed moves nothing, rather than everything.
        part.RemoveNode(slide.Transform);
        player.Sample();
        Assert.Equal([1, 7, 7], Places);

        // Lifts the restriction, unlike removing the last node, so all three follow the clip
        // again.
        part.ClearNodes();
        player.Sample();
        Assert.Equal([0, 0, 0], Places);
    }

    [Fact]
    public void States_that_share_a_node_are_mixed_by_weight()
    {
        ClipState early = player.Add(clip, "early")!, late = player.Add(clip, "late")!;
        early.Enabled = late.Enabled = true;
        late.Time = 1;
        late.Weight = 3;
        player.Sample();
        // The early state stands at 0 with its weight of 1, the late one at 10 with 3: (0 * 1 + 10
        // * 3) / 4 = 7.5.
        Assert.Equal([7.5f, 7.5f, 7.5f], Places);

        late.Weight = 0;
        player.Sample();
        Assert.Equal([0, 0, 0], Places);
    }

    [Fact]
    public void A_pose_marks_its_nodes_as_changed_even_when_they_stay_in_place()
    {
        ClipState state = player.Add(clip, "slide")!;
        state.Enabled = true;
        state.AddNode(slide.Transform, withChildren: false);
        player.Sample();
        // The flags are reset after the first pose, so only the second, which moves nothing, can
        // set them again.
        frame.Transform.Changed = slide.Transform.Changed = false;
        player.Sample();
        Assert.Equal((false, true), (frame.Transform.Changed, slide.Transform.Changed));
    }

    [Fact]
    public void Posing_allocates_nothing()
    {
        player.Add(clip, "slide")!.Enabled = true;
        // The first pose may allocate what is kept from then on, so it comes before the count.
        player.Sample();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            // A new time in each round, so that no pose repeats the one before.
            player.States[0].Time = i / 100f;
            player.Sample();
        }
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Playing_goes_on_with_the_frames_and_leaves_the_last_pose()
    {
        // The weight of 0 would hide the clip; that it shows after Play proves that Play restores
        // the weight.
        player.Add(clip, "all")!.Weight = 0;
        // An unknown name starts nothing and does not throw.
        player.Play("missing");
        Assert.False(player.IsPlaying);

        player.Play("all");
        host.Step(0.25f);
        host.Step(0.25f);
        Assert.Equal([5, 5, 5], Places);
        // Brings the time to 1.25, past the end: the player stops and the pose of second 1
        // remains.
        host.Step(0.75f);
        Assert.False(player.IsPlaying);
        Assert.Equal([10, 10, 10], Places);

        player.Play("all", loop: true);
        // Starts again from 0 and wraps round: 1.25 becomes 0.25, hence 2.5.
        host.Step(1.25f);
        Assert.Equal([2.5f, 2.5f, 2.5f], Places);
    }

    [Fact]
    public void The_player_of_a_copy_moves_the_copy()
    {
        ClipState state = player.Add(clip, "slide")!;
        state.AddNode(slide.Transform);
        state.Enabled = true;
        player.Sample();

        SceneObject copy = CopyMap.Copy(model);
        var copied = copy.Get<AnimationPlayer>()!;
        // Only the copy's state gets a new time. It has to bring along its name, that it is
        // enabled and its restriction to the slide, but bound to the nodes of the copy.
        copied["slide"]!.Time = 1;
        copied.Sample();
        Assert.Equal([0, 0, 0], Places);
        // The copied frame stays at 0 because the state was narrowed to the slide before copying.
        SceneObject copiedFrame = copy.Children[0], copiedSlide = copiedFrame.Children[0];
        Assert.Equal((0, 10), (copiedFrame.Transform.LocalPosition.X, copiedSlide.Transform.LocalPosition.X));
    }
}
