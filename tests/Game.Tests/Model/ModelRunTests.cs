using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Model;

public class ModelRunTests
{
    [Fact]
    public void A_run_tells_its_steps_and_its_end()
    {
        using var game = new HeadlessGame();
        _ = game.Errors;
        SmallModel model = SmallModel.Build("slide");
        var heard = new Ear();
        ModelRun(model, "first", speed: 0);
        Assert.NotNull(ModelRun(model, "second", speed: 10, first: 1, last: 3));
        Assert.Null(ModelRun(model, "second"));
        model.Step(0.1f);
        Assert.Equal(["RunStep first", "TimerFired Shot first", "RunFinished first", "RunStep second"], heard.Take());
        model.Step(0.5f);
        Assert.Equal(["RunStep second", "TimerFired Shot second", "RunFinished second", "NoRunsLeft"], heard.Take());
        Assert.Empty(model.Runs);

        MessageTimer kept = ModelRun(model, "kept", speed: 0)!;
        kept.Flags |= ModelRig.KeepRun;
        model.Step(0.1f);
        model.Step(0.1f);
        Assert.Equal(2, heard.Take().Count(line => line.StartsWith("TimerFired")));
        kept.Flags = 0;
        model.Step(0.1f);
        Assert.Contains("NoRunsLeft", heard.Take());
    }

    [Fact]
    public void Whoever_hears_of_a_run_may_cancel_start_and_clear_runs()
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build("slide");
        var heard = new Ear();
        foreach (string name in (string[])["a", "b", "c"]) ModelRun(model, name, speed: 10, first: 1, last: 3);

        // The second one's step takes the first two away and adds another: nobody is lost or stepped twice.
        heard.Then = line =>
        {
            if (line != "RunStep b") return;
            model.RemoveRun(model.FindActiveRun("a"));
            model.RemoveRun(model.FindActiveRun("b"));
            ModelRun(model, "d", speed: 10, first: 1, last: 3);
        };
        model.Step(0.01f);
        model.Step(0.01f);
        Assert.Equal(["c", "d"], model.Runs.Select(run => run.Name));
        Assert.All(model.Runs, run => Assert.InRange(run.Position, 1.05f, 1.25f));

        heard.Then = _ => model.ClearRuns();
        heard.Take();
        model.Step(10);
        Assert.Equal(["RunStep c", "NoRunsLeft"], heard.Take());
        heard.Then = _ => model.Release();
        ModelRun(model, "last");
        model.Step(10);
        Assert.Null(ModelRig.MessageTarget);
    }

    [Theory]
    [InlineData(2, 4.7f, "3+ 4+")]
    [InlineData(4.7f, 2, "3- 2-")]
    [InlineData(2.2f, 2.9f, "")]
    public void Rules_run_once_for_each_whole_frame_entered(float from, float to, string frames)
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build("slide");
        model.RunRulesForSteps(from, to, "");
        Assert.Equal(frames, Frames(model));
    }

    [Fact]
    public void Rules_stay_quiet_while_a_run_waits()
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build("slide");
        _ = new Ear { Stepped = model.RunRulesForSteps };
        MessageTimer run = ModelRun(model, "held", speed: 10, first: 1, last: 9, trigger: 3)!;
        for (int i = 0; i < 5; i++) model.Step(0.21f);
        Assert.Equal("2+ 3+", Frames(model));
        run.TriggerFired = false;
        run.Flags |= ModelRig.KeepRun;
        for (int i = 0; i < 5; i++) model.Step(0.21f);
        Assert.Equal("2+ 3+ 4+ 5+ 6+ 7+ 8+ 9+", Frames(model));
    }

    [Theory]
    [InlineData(10, "4+ 5+ 1+ 2+")]
    [InlineData(-10, "2- 1- 5- 4-")]
    public void A_run_that_starts_over_runs_its_rules_in_its_own_direction(float speed, string frames)
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build("slide");
        _ = new Ear { Stepped = model.RunRulesForSteps };
        MessageTimer run = ModelRun(model, "wheel", speed, first: 1, last: 5, loops: 0)!;
        run.Position = 3;
        foreach (float seconds in (float[])[0.15f, 0.1f, 0.1f]) model.Step(seconds);
        Assert.Equal(frames, Frames(model));
    }

    [Fact]
    public void A_range_that_is_told_the_wrong_way_round_is_over_at_once()
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build("slide");
        _ = new Ear { Stepped = model.RunRulesForSteps };
        ModelRun(model, "reversed", speed: 10, first: 5, last: 1);
        model.Step(0.1f);
        Assert.Empty(model.Runs);
        Assert.Equal("4- 3- 2- 1-", Frames(model));
    }

    private static string Frames(SmallModel model) =>
        string.Join(' ', model.RuleFrames.Select(rule => $"{rule.Frame}{(rule.Amount > 0 ? '+' : '-')}"));

    private static MessageTimer? ModelRun(SmallModel model, string name, float speed = 0, int first = 0, int last = 0, int loops = 1, int trigger = -1) =>
        model.StartRun(name, [model["slide"].Object], first, last, trigger, loops, speed, MessageSubId.Shot, null);

    /// <summary>Hears what runs tell.</summary>
    private sealed class Ear : CommandModule
    {
        private readonly List<string> lines = [];

        public Ear() => ModelRig.MessageTarget = this;

        public Action<string>? Then { get; set; }
        public Action<MessageTimer>? Stepped { get; init; }

        public string[] Take()
        {
            string[] taken = [.. lines];
            lines.Clear();
            return taken;
        }

        public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
        {
            string line = id.ToString();
            if (arg is TimerArg fired) line += $" {subId} {fired.Timer.Name}";
            if (arg is MessageTimer run) line += " " + run.Name;
            lines.Add(line);
            if (id == MessageId.RunStep) Stepped?.Invoke((MessageTimer)arg!);
            Then?.Invoke(line);
            return 0;
        }
    }
}
