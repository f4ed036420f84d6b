using System.Numerics;
using System.Text;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Model;

public class ModelDescriptionTests
{
    [Fact]
    public void Actions_have_scaled_frames_nodes_and_stand_ins()
    {
        using var game = new HeadlessGame();
        ModelDescription model = Read("""
            scale 1.5
            fire = 10 21 0 slide,gone,trigger
            reload = 0 0
            reload_empty = 30 40 50
            option_safety = 1 2
            option_safety_flags = 41
            option_safety_variants = 1,2,3
            option_safety_captions = safe,semi_auto,auto
            features = 8
            extra_actions = dance,
            dance = 3 4
            """, "slide", "trigger");
        ModelAction fire = model.GroupOne[1]!;
        Assert.Equal((15, 32, 45, -1), (fire.StartFrame, fire.EndFrame, fire.Rate, fire.ExtraFrame));
        Assert.Equal(["slide", "trigger"], fire.Nodes!.Select(node => node.Name));
        Assert.Same(fire, model.GetActionA());

        // The fourth way of firing is the first one, and reloading is the same with and without rounds.
        Assert.True(model.GroupOne[4] is { IsCopy: true, StartFrame: 15 });
        Assert.DoesNotContain(model.GroupOne[4], model.Actions);
        Assert.Equal((45, 60), (model.ActionOne!.StartFrame, model.ActionOne.EndFrame));

        ModelAction safety = model.FindAction("safety")!;
        Assert.Equal((0, 3, 1), (safety.Role, safety.CountVariants(), model.CountOpenStates()));
        Assert.Equal(ActionFlags.BlocksFiring | ActionFlags.HasVariants, safety.Flags);
        Assert.Equal("dance", model.FindAction("dance")?.Name);
        Assert.Same(fire, model.FindAction("_fire"));
        Assert.Null(model.FindAction("jump"));
    }

    [Theory]
    [InlineData("", 0.2f, 1)]
    [InlineData("rate 600\nburst 3", 0.1f, 3)]
    [InlineData("rate -5\nburst 0", 60, 1)]
    [InlineData("rate 999999999999\nburst -1", 0.01f, 1)]
    [InlineData("rate fast", 60, 1)]
    public void No_rate_of_fire_runs_away(string text, float interval, int burst)
    {
        using var game = new HeadlessGame();
        _ = game.Errors;
        ModelDescription model = Read(text + "\nfeatures 20000000\noption_repeat = 0 30");
        Assert.Equal((interval, burst), (model.ShotInterval, model.BurstLength));
        Assert.Equal(30 / (interval * burst), model.Slots[15]!.Rate, 0.01f);
    }

    [Theory]
    [InlineData("fire = 0 2000000000 1e999 slide\nframe_offset 1e999", 100_000)]
    [InlineData("scale 1e999\nfire = -5 30 -1e999", 100_000)]
    [InlineData("scale 0\nfire = 10 20", 20)]
    public void Numbers_beyond_all_measure_come_to_an_end(string text, int lastFrame)
    {
        using var game = new HeadlessGame();
        _ = game.Errors;
        SmallModel model = SmallModel.Describe(text + "\ncasing_duration 1e999\ncamera_range -1e999 1e999", "slide");
        ModelAction fire = model.Description.GroupOne[1]!;
        Assert.Equal(lastFrame, fire.EndFrame);
        MessageTimer run = model.StartRun("fire", null, fire.StartFrame, int.MaxValue, -1, 1, fire.Rate, MessageSubId.None, null)!;
        foreach (float seconds in (float[])[0, 0.1f, 1000])
        {
            model.Step(seconds);
            model.RunRulesForSteps(run);
        }
        Assert.InRange(run.Position, -100_000, 100_000);
        Assert.InRange(model.Description.CasingDuration, 1, 60);
        Assert.All(model.Description.CameraDistanceRange, distance => Assert.True(float.IsFinite(distance)));
    }

    [Theory]
    [InlineData("", 1, 10)]
    [InlineData("capacity 7\nfeatures 100", 1, 7)]
    [InlineData("capacity 7\nfeatures 10", 1, 12)]
    [InlineData("capacity 7\nfeatures 410", 4, 12)]
    public void Variants_hold_their_own_rounds(string text, int variants, int capacity)
    {
        using var game = new HeadlessGame();
        ModelDescription model = Read(text + "\nvariant1 = long slide bolt 12 9 1");
        Assert.Equal((variants, capacity), (model.GetVariantCount(), model.GetCapacity()));
        Assert.Equal(variants > 1 ? "variant_2" : "long", model.Variants[Math.Min(1, variants - 1)].Name);
    }

    [Fact]
    public void Cases_fly_mirrored_and_alike_on_both_sides()
    {
        using var game = new HeadlessGame();
        ModelDescription model = Read("ejection0 1 5 1.5\nejection_velocity0 2 3\nejection_axis1 1 0 0\ncycle 1 2 3 4 5 6");
        Assert.Equal([new Vector3(1, 5, 1.5f), new(1, 5, 1.5f)], model.EjectionPoints);
        Assert.Equal([new Vector3(-2, 3, 1), new(-2, 3, 1)], model.EjectionVelocities);
        Assert.Equal([new Vector3(0, 0.75f, -1), new(1, 0, 0)], model.EjectionSpinAxes);
        Assert.Equal((1, 2, 3, 4, 5, 6), (model.PartialCycleStart, model.PartialCycleLength, model.FullCycleStart, model.FullCycleLength, model.AltCycleStart, model.AltCycleLength));
        Assert.Equal((1, 2), (Read("cycle 1 2").FullCycleStart, Read("cycle 1 2").FullCycleLength));
    }

    [Fact]
    public void Rules_belong_to_frames_and_keys()
    {
        using var game = new HeadlessGame();
        ModelDescription model = Read("""
            scale 0.5
            #5 = show a%long%name
            #7 = show pin reload
            #12 = show pin //comment ?mask=5
            #12 = show pin ?mask=1F&other=2
            #12 = show pin reload ?mask=zz
            #12 = dance pin
            #12 =
            fire = 20 22 60
            unload {
            #20 = flash fx
            #20 = flash fx fire
            }
            #20 = flash fx
            """);
        Assert.Equal(
        [
            "0 #2 show 'a long name' '' 0", "1 #4 show 'pin' 'reload' 0", "2 #6 show 'pin' '' 0", "3 #6 show 'pin' '' D", "4 #6 show 'pin' 'reload' 0",
            // A flash is hidden again: by the action's pace, not after its end, else two frames later.
            "5 #10 flash 'fx' 'unload' 0", "6 #12  'fx' 'unload' 0", "7 #10 flash 'fx' 'fire' 0", "8 #11  'fx' 'fire' 0", "9 #10 flash 'fx' '' 0", "10 #12  'fx' '' 0",
        ],
        model.Rules.Select(rule => $"{rule.Id} #{rule.Value} {GameDefs.RuleActionKey(rule.Action)} '{rule.Target}' '{rule.Key}' {rule.Mask:X}"));
    }

    [Fact]
    public void An_action_is_written_as_it_is_read()
    {
        using var game = new HeadlessGame();
        const string text = "option_sights = 4 9 25 slide\noption_sights_variants = 1 2 0 0 0 0 0 0\noption_sights_values = 3 4 0 0 0 0 0 0\n"
            + "option_sights_list = 5 6 0 0 0 0 0 0\noption_sights_frames = 1700 1800\n";
        ModelAction sights = Read(text + "features 20\noption_sights_flags 40", "slide").FindAction("sights")!;
        Assert.Equal((1700, 1800), (sights.SubStart, sights.SubEnd));
        // Forms without captions are called by their button.
        Assert.Equal(GameDefs.ElementName(ElementId.FocusView), sights.GetVariantCaption(0, ElementId.FocusView));
        var written = new StringBuilder();
        ModelDescription.WriteDescription(written, "option_sights", sights);
        Assert.Equal(text, written.ToString());
    }

    private static ModelDescription Read(string text, params string[] nodes) => SmallModel.Describe(text, nodes).Description;
}
