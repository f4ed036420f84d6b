using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Scenes;

public sealed class RoutineTests : IDisposable
{
    private readonly Host host = TestHost.WithoutWindow();
    private readonly List<string> steps = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Pieces_run_once_a_frame_whenever_the_task_was_started()
    {
        Hooks owner = null!;
        owner = new SceneObject("owner").Add(new Hooks
        {
            Frame = () => { if (Host.Clock.Frame == 1) owner.StartTask(Note("step", Wait.NextFrame, Wait.EndOfFrame, Wait.NextFrame)); },
        });
        owner.StartTask(Note("early", Wait.EndOfFrame, Wait.EndOfFrame));
        for (int i = 0; i < 4; i++) host.Step(TestHost.Frame);
        Assert.Equal(["0 early", "1 step", "1 early", "2 step", "2 early ends", "2 step", "3 step ends"], steps);
    }

    [Fact]
    public void A_task_waits_for_another_or_goes_on_at_once_when_there_is_none()
    {
        Hooks owner = new SceneObject("owner").Add(new Hooks());
        Routine first = owner.StartTask(Note("first", Wait.NextFrame, Wait.NextFrame));
        owner.StartTask(Note("second", Wait.For(null), Wait.For(first), Wait.Until(() => Host.Clock.Frame == 4)));
        for (int i = 0; i < 4; i++) host.Step(TestHost.Frame);
        Assert.Equal(["0 first", "0 second", "0 second", "1 first", "2 first ends", "2 second", "4 second ends"], steps);
    }

    /// <summary>By itself, from another task, by its owner's end, and at the end of everything.</summary>
    [Theory]
    [InlineData("itself")]
    [InlineData("another task")]
    [InlineData("owner gone")]
    [InlineData("owner gone by itself")]
    [InlineData("exception")]
    [InlineData("bad condition")]
    [InlineData("host gone")]
    public void A_stopped_task_cleans_up_once_and_never_comes_back(string how)
    {
        Hooks owner = new SceneObject("owner").Add(new Hooks()), other = new SceneObject("other").Add(new Hooks());
        Routine task = null!;
        task = owner.StartTask(Routine());
        Routine? stopper = how == "another task" ? other.StartTask(Stopper()) : null;
        host.Step(TestHost.Frame);
        if (how == "owner gone") owner.Object.Destroy();
        host.Step(TestHost.Frame);
        if (how == "host gone") host.Dispose();
        else host.Step(TestHost.Frame);
        Assert.Equal(["begins", "clean-up"], steps);
        Assert.Equal((false, false), (task.Running, stopper is { Running: true }));

        IEnumerable<Wait> Routine()
        {
            try
            {
                steps.Add("begins");
                yield return how == "bad condition" ? Wait.Until(() => throw new InvalidOperationException(how)) : Wait.NextFrame;
                if (how == "itself") task.Stop();
                if (how == "owner gone by itself") owner.DestroyNow();
                if (how == "exception") throw new InvalidOperationException(how);
                yield return Wait.Until(() => false);
                steps.Add("never");
            }
            finally
            {
                steps.Add("clean-up");
                // Nothing starts any more for an owner that has gone.
                if (!owner.Exists()) owner.StartTask(Note("late"));
            }
        }

        IEnumerable<Wait> Stopper()
        {
            yield return Wait.NextFrame;
            task.Stop();
            task.Stop();
        }
    }

    private IEnumerable<Wait> Note(string name, params Wait[] waits)
    {
        foreach (Wait wait in waits)
        {
            steps.Add($"{Host.Clock.Frame} {name}");
            yield return wait;
        }
        steps.Add($"{Host.Clock.Frame} {name} ends");
    }
}
