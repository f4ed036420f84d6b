/*
 * Works the controls of shipped firearms in an operating scene and checks what they change. Most
 * tests open the scene through PistolView, click or strike a key, and wait until scene.Runs is
 * empty, since state and looks are settled only when the movement is over. Looks turns the visible
 * nodes into text, so that two moments can be compared. The test with several forms instead
 * rewrites the model's description before the scene has run its first second.
 */
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Content;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>What can be switched on a firearm, and what it changes.</summary>
public sealed class FeatureTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for every test case, so no two cases share a game;
    /// Dispose closes it.
    /// </summary>
    private readonly TestGame game = new();

    public static TheoryData<string> Firearms => [.. ShippedModel.Names];

    public void Dispose() => game.Dispose();

    /// <summary>Twice pressed, everything is as it was; and each has looked different in between, or has at least moved.</summary>
    [Theory, MemberData(nameof(Firearms))]
    public void Each_can_be_switched_on_and_off(string firearm)
    {
        ModelScene scene = PistolView.Open(game, firearm: firearm, controls: true);
        // Features with a caption id of 0 have no button to press.
        FlagCaption[] features = [.. GameDefs.Features.ToArray().Where(feature => feature.CaptionId != 0)];
        foreach (FlagCaption feature in features) Try(feature);
        // What stands on the rail needs the handle off.
        if (game.Gui.FindControl(ElementId.CarryHandle) is not { } handle || !handle.IsEnabled()) return;
        // Collected before the handle comes off, because afterwards the disabled buttons can no
        // longer be told from those already tried. A missing button gives null, not false, and is
        // left out.
        FlagCaption[] waiting = [.. features.Where(feature => game.Gui.FindControl(feature.CaptionId)?.IsEnabled() == false)];
        Press(ElementId.CarryHandle);
        foreach (FlagCaption feature in waiting) Try(feature);

        void Try(FlagCaption feature)
        {
            // Passes over features this firearm has no button for, those that can't be used now,
            // and the fire mode, which steps through several modes and has its own test.
            if (game.Gui.FindControl(feature.CaptionId) is not { } button || feature.CaptionId == ElementId.FireMode || !button.IsEnabled()) return;
            var mask = (SceneFeatures)feature.MaskB;
            // The description's slots run parallel to GameDefs.Features, so the feature's place
            // there finds its flags.
            ActionFlags flags = scene.Description.Slots[GameDefs.Features.IndexOf(feature)]!.Flags;
            // A feature marked OnlyPlays moves without switching: its bit must be the same after
            // the press, while the bit of any other must flip.
            bool on = (scene.Features.FeatureMask & mask) != 0, switches = (flags & ActionFlags.OnlyPlays) == 0;
            string before = Looks(scene);
            Press(feature.CaptionId);
            Assert.True((switches ? !on : on) == ((scene.Features.FeatureMask & mask) != 0), $"{feature.CaptionId} can't be switched");
            game.TakePicture($"feature_{firearm}_{feature.CaptionId}");
            // Manual cycling is exempt, as it need not show on the model.
            Assert.True(mask == SceneFeatures.ManualCycling || before != Looks(scene), $"{feature.CaptionId} changes nothing");
            Press(feature.CaptionId);
            // With AlwaysForwards the second press doesn't lead back to the first look, so there
            // is nothing to compare.
            if (mask == SceneFeatures.ManualCycling || (flags & ActionFlags.AlwaysForwards) != 0) return;
            // On failure the message names just the lines of Looks that weren't there before.
            Assert.True(before == Looks(scene), $"{feature.CaptionId} leaves {string.Join(", ", Looks(scene).Split('\n').Except(before.Split('\n')))}");
        }

        void Press(ElementId element)
        {
            game.Click(element);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
    }

    /// <summary>Whoever presses every button long enough has tried all that the list asks for.</summary>
    [Theory, MemberData(nameof(Firearms))]
    public void The_checklist_can_be_finished(string firearm)
    {
        ModelScene scene = PistolView.Open(game, firearm: firearm, controls: true);
        // The order matters, as one press prepares the next: the action is cycled again after
        // unloading, and the hammer is cocked before the trigger.
        ElementId[] buttons =
        [
            ElementId.CycleAction, ElementId.UnloadRound, ElementId.CycleAction, ElementId.SpinCylinder, ElementId.CockHammer, ElementId.Trigger, ElementId.CycleAction,
            ElementId.HoldStart, ElementId.HoldEnd, ElementId.Reload, ElementId.VariantSelector,
            // One after the other: some firearms look inside by themselves meanwhile.
            ElementId.XrayDepth, ElementId.XrayDepth, ElementId.XrayDepth, ElementId.XrayDepth, ElementId.Cutaway,
        ];
        ElementId[] features = [.. GameDefs.Features.ToArray().Select(feature => feature.CaptionId).Where(element => element != 0)];
        // Later rounds reach what the first could not, such as features that depend on others; six
        // rounds are the limit, so a checklist that can't be finished fails instead of running on.
        for (int round = 0; round < 6 && scene.Checklist.ChecklistState == ChecklistState.Open; round++)
        {
            // The second round alone runs in slow motion.
            scene.Looks.SetSlowMotion(round == 1 ? ViewFlags.SlowMotion4 : ViewFlags.None);
            foreach (ElementId button in buttons) Press(button);
            // Some need others to be on.
            foreach (ElementId feature in features) Press(feature);
            // With at most four rounds left, the eight shots below can empty the firearm before
            // the reload; those that cycle chambers keep their count.
            if (scene.Operation.Rounds > 4 && !scene.Description.CyclesChambers) scene.Operation.Rounds = 4;
            for (int shot = 0; shot < 8; shot++)
            {
                Press(ElementId.Trigger);
                Press(ElementId.CycleAction);
            }
            Press(ElementId.Reload);
        }
        Assert.True(scene.Checklist.ChecklistState != ChecklistState.Open, $"Left to do: {string.Join(", ", scene.Description.DescribeStates().Where(line => !line.Done).Select(line => line.Caption))}; {string.Join(", ", Enum.GetValues<SceneTask>().Where(task => !scene.Checklist.IsTaskDone(task)))}");
        // Nothing of it is lost any more.
        scene.Windows.ShowScreen(SceneScreen.ConfirmLeave);
        string free = game.Gui.Translate("leave_text_free");
        Assert.Contains(game.Gui.Controls, control => control.Text == free);

        void Press(ElementId element)
        {
            // Goes straight to the handler with both halves of a click, not through the pointer as
            // game.Click does in the other tests.
            scene.Hud.HandleControl(element, ActivationKind.Pressed);
            scene.Hud.HandleControl(element, ActivationKind.Clicked);
            // Holding gets a fixed second; the other presses wait for the runs and for a cylinder
            // that may still be spinning.
            if (element == ElementId.HoldStart) game.Wait(1);
            else game.WaitUntil(() => scene.Runs.Count == 0 && (scene.Operation.OptionFlags & OptionFlags.CylinderSpins) == 0, 60);
        }
    }

    [Fact]
    public void The_selector_has_single_shots_bursts_and_automatic_fire()
    {
        ModelScene scene = PistolView.Open(game, firearm: "assault_rifle", controls: true);
        // Frames the key is held, and rounds that must be gone. One frame is enough for a whole
        // burst of three, which goes on after the release. In twenty frames automatic fire gets
        // off shots at about 0, 5, 10 and 15, which makes four.
        foreach ((int held, int shots) in ((int, int)[])[(1, 1), (1, 3), (20, 4)])
        {
            int before = scene.Operation.Rounds;
            Host.Input.PressKey(Key.Space);
            // At 700 a minute the next shot comes after five frames.
            game.Step(held);
            Host.Input.ReleaseKey(Key.Space);
            game.Wait(1);
            Assert.Equal(before - shots, scene.Operation.Rounds);
            Assert.Empty(scene.Runs);
            // Moves on to the next mode; the third click comes round to single shots, where no
            // FiresOn bit is set.
            game.Click(ElementId.FireMode);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
        Assert.Equal(SceneFeatures.None, scene.Features.FeatureMask & SceneFeatures.FiresOn);
    }

    /// <summary>A stock in three forms: of those that exclude each other one is on, of the others as many as one likes. They stand for the safety's places.</summary>
    [Theory]
    [InlineData("40", "scope;light;optic", 0, "light 95, optic 97, scope 100")]
    [InlineData("C0", "-;light;optic", 1, "light 98, optic 100, light 95")]
    public void A_feature_can_have_several_forms(string flags, string captions, int first, string steps)
    {
        ModelScene scene = Pistol.Open<ModelScene>(activity: SceneActivity.Operate);
        string description = scene.AnswerDescriptionText;
        string features = description.Split('\n').First(line => line.StartsWith("features "));
        // The mask is the second word of the line, in hexadecimal; the stock's bit is added to
        // those the model already has.
        uint known = Convert.ToUInt32(features.Split(' ')[1].Trim(), 16);
        // Has to happen before the wait below lets the scene go on with the text. The captions
        // arrive parted by semicolons and are written with commas.
        scene.AnswerDescriptionText = description.Replace(features, $"""
            features {known | 0x4000:X}
            option_stock = 92 98 30 safety
            option_stock_flags {flags}
            option_stock_text stock
            option_stock_captions {captions.Replace(';', ',')}
            option_stock_variants 1;2;3{(first == 0 ? ";4" : "")}
            option_stock_values 92;92;94
            option_stock_list 92;98;100
            """);
        game.Wait(1);
        Assert.Equal("", Offered());
        game.Click(ElementId.Stock);
        // The form captioned "-" gets no button, yet it keeps its place in the numbering.
        Assert.Equal(first == 0 ? "scope*, light, optic" : "light, optic", Offered());
        game.TakePicture($"forms_{flags}");
        game.Click(ElementId.Stock);
        Assert.Equal("", Offered());

        // Each step is a caption to press and the frame at which the stock's track must then
        // stand. The list is opened anew for each.
        foreach (string[] step in steps.Split(", ").Select(step => step.Split(' ')))
        {
            game.Click(ElementId.Stock);
            game.Click(ElementId.FirstFeatureVariant + Array.IndexOf(captions.Split(';'), step[0]));
            game.WaitUntil(() => scene.Runs.Count == 0);
            Assert.Equal(step[1], $"{scene.Animations.FindTrack("option_stock")!.CurrentFrame}");
        }
        // The choices are bits by place: 1 for the first form, 2 for the second, 4 for the third.
        // Forms that exclude each other end with the last one pressed, scope = 1. Otherwise light
        // goes on, optic goes on and light goes off again, which leaves optic = 4.
        Assert.Equal(first == 0 ? 1u : 4u, scene.Features.FeatureVariantChoices[GameDefs.FeatureIndex("stock")]);
        // Back at its first form, the stock counts as not switched.
        Assert.Equal(first != 0, (scene.Features.FeatureMask & SceneFeatures.Stock) != 0);

        // Lists the captions of the forms on show, with a star for a dark button, which marks the
        // form that is on. Ids without a control come back as null and are dropped by OfType.
        string Offered() => string.Join(", ", Enumerable.Range((int)ElementId.FirstFeatureVariant, 8).Select(id => game.Gui.FindControl((ElementId)id))
            .OfType<UiControl>().Select(button => button.Text.ToLowerInvariant() + (button.Color.R < 0.5f ? "*" : "")));
    }

    [Fact]
    public void Automatic_fire_ends_with_the_magazine_and_when_the_menu_opens()
    {
        ModelScene scene = PistolView.Open(game, firearm: "assault_rifle", controls: true);
        // Two clicks lead from single shots past bursts to automatic fire.
        for (int i = 0; i < 2; i++)
        {
            game.Click(ElementId.FireMode);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
        Host.Input.PressKey(Key.Space);
        game.Step(10);
        Assert.True(scene.Operation.TriggerHeld);
        // The menu opens while the key is still down, so it must be the menu that stops the fire.
        // The count has to hold both while the menu is open and after it closes.
        game.Click(ElementId.MenuButton);
        Host.Input.ReleaseKey(Key.Space);
        int left = scene.Operation.Rounds;
        game.Wait(2);
        scene.Windows.ResumeFromMenu();
        game.Wait(2);
        Assert.Equal(left, scene.Operation.Rounds);

        Host.Input.PressKey(Key.Space);
        // Five seconds at 700 a minute would be about 58 shots, more than any magazine of this
        // rifle holds.
        game.Wait(5);
        Assert.Equal(0, scene.Operation.Rounds);
        Host.Input.ReleaseKey(Key.Space);
        game.Wait(0.5f);
        Assert.False(scene.Operation.TriggerHeld);
    }

    [Fact]
    public void What_is_held_stays_until_it_is_let_go()
    {
        ModelScene scene = PistolView.Open(game, firearm: "machine_gun", controls: true);
        string rest = Looks(scene);
        game.Click(ElementId.HoldStart);
        game.Wait(3);
        // Longer than what goes on meanwhile
        game.StepBy(0.9f);
        Assert.True(scene.Operation.HoldActive && scene.Checklist.IsTaskDone(SceneTask.Hold) && !scene.Checklist.IsTaskDone(SceneTask.Release));
        Assert.NotEqual(rest, Looks(scene));
        game.TakePicture("held");
        // While the action is held, these controls must be locked.
        Assert.DoesNotContain((ElementId[])[ElementId.Trigger, ElementId.Reload, ElementId.Safety, ElementId.Bipod], element => game.Find(element).IsEnabled());
        game.Strike(Key.Space);
        // The strike of Space must not have fired: the count still stands at 100.
        Assert.Equal(100, scene.Operation.Rounds);
        game.Click(ElementId.HoldEnd);
        game.WaitUntil(() => scene.Runs.Count == 0);
        Assert.True(scene.Checklist.IsTaskDone(SceneTask.Release) && scene.Operation.CanFire());
    }

    [Fact]
    public void The_cylinder_stops_at_a_chamber_and_the_next_shot_goes_on_from_there()
    {
        ModelScene scene = PistolView.Open(game, firearm: "revolver", controls: true);
        // This shot leaves an empty chamber behind, so a later spin may stop at a spent one as
        // well as at a loaded one.
        game.Strike(Key.Space);
        game.WaitUntil(() => scene.Runs.Count == 0);
        for (int i = 0; i < 5; i++)
        {
            game.Click(ElementId.SpinCylinder);
            Assert.False(scene.Operation.CanFire());
            game.WaitUntil(() => scene.Operation.CanFire() && scene.Runs.Count == 0);
            AssertInLine();
            game.Click(ElementId.CockHammer);
            game.WaitUntil(() => scene.Runs.Count == 0);
            AssertInLine();
            Assert.False(scene.Operation.CanReload());
            // Read before the strike, as the shot changes the cylinder's state. A clear bit means
            // an empty chamber, and then the count must stay as it is.
            bool loaded = !scene.Cylinder.FirearmState.IsBitClear;
            int before = scene.Operation.Rounds;
            game.Strike(Key.Space);
            game.WaitUntil(() => scene.Runs.Count == 0);
            Assert.Equal(loaded ? before - 1 : before, scene.Operation.Rounds);
            AssertInLine();
        }

        // The chamber that is fired next but for the first lies before the barrel: highest of the six.
        void AssertInLine()
        {
            // Sorted by number from 1 to 6, so that the cylinder's index from 0 to 5 picks the
            // matching node.
            ModelNode[] chambers = [.. Enumerable.Range(1, 6).Select(number => scene.NodesNamed(ModelNames.ChamberRound + number).First())];
            Assert.Same(chambers[scene.Cylinder.FirearmState.Index], chambers.MaxBy(chamber => chamber.Transform.Position.Y));
        }
    }

    [Fact]
    public void Who_starts_over_has_tried_nothing()
    {
        ModelScene scene = PistolView.Open(game, firearm: "assault_rifle", controls: true);
        int open = scene.Description.CountOpenStates();
        foreach (ElementId element in (ElementId[])[ElementId.VariantSelector, ElementId.Laser])
        {
            game.Click(element);
            game.WaitUntil(() => scene.Runs.Count == 0);
        }
        // Each of the two clicks has ticked off one open state, and starting over must bring both
        // back.
        Assert.Equal(open - 2, scene.Description.CountOpenStates());
        scene.ResetActivity();
        Assert.Equal(open, scene.Description.CountOpenStates());
    }

    [Fact]
    public void Another_form_comes_with_its_own_magazine_muzzle_and_features()
    {
        ModelScene scene = PistolView.Open(game, firearm: "assault_rifle", controls: true);
        // Every click moves on one form, so the rows must stay in this order. Where "only" is
        // null, neither bipod nor bayonet may be usable.
        foreach ((int capacity, string flash, ElementId? only) in ((int, string, ElementId?)[])[(20, "fx_flash_short", null), (45, "fx_flash_long", ElementId.Bipod), (30, "fx_flash", ElementId.Bayonet)])
        {
            game.Click(ElementId.VariantSelector);
            game.WaitUntil(() => scene.Runs.Count == 0);
            Assert.Equal(capacity, scene.Operation.Rounds);
            // The rounds to be seen must match the count: fx_round together with the nodes whose
            // names start with "round" and end in a digit.
            Assert.Equal(capacity, scene.Nodes.Count(node => node.IsVisible()
                && (node.NodeName == "fx_round" || node.NodeName.StartsWith("round") && char.IsAsciiDigit(node.NodeName[^1]))));
            foreach (ElementId element in (ElementId[])[ElementId.Bipod, ElementId.Bayonet]) Assert.Equal(element == only, game.Gui.IsControlEnabled(element));
            game.TakePicture($"form_{capacity}");
            game.Strike(Key.Space);
            // The flash shows only for a moment, so its name is checked as soon as one is visible.
            game.WaitUntil(() => scene.Nodes.Any(node => node.NodeName.StartsWith("fx_flash") && node.IsVisible()));
            Assert.Equal([flash], scene.Nodes.Where(node => node.NodeName.StartsWith("fx_flash") && node.IsVisible()).Select(node => node.NodeName));
            game.WaitUntil(() => scene.Runs.Count == 0);
            Assert.Equal(capacity - 1, scene.Operation.Rounds);
        }
    }

    /// <summary>
    /// Writes one line for each visible node. The point (1, 1, 1) taken to world space also gives
    /// away turning and scaling, which the position alone would miss. Two decimals keep tiny
    /// remainders of a movement from counting as a change.
    /// </summary>
    private static string Looks(ModelScene scene) =>
        string.Join('\n', scene.Nodes.Where(node => node.IsVisible()).Select(node => $"{node.Object.Name} {node.Transform.Position:0.00} {node.Transform.PointToWorld(new(1, 1, 1)):0.00} {node.Renderer.SharedMaterials[0].Color}"));
}
