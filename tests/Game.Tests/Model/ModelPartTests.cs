namespace Lockwork.Game.Tests.Model;

public class ModelPartTests
{
    [Fact]
    public void A_row_says_how_a_part_moves_looks_and_sounds()
    {
        using var game = new TestGame();
        _ = game.Errors;
        SmallModel model = SmallModel.Build(
            "frame", "frame|pin: 3 10;40 S5x5 -80;12 4;5 6 1;2;3 Firing_pin 8;9 2", "frame|pin_on", "frame|_pin_off", "slide: - 12 -");
        ModelPart pin = model.Part("frame|pin"), slide = model.Part("slide");
        Assert.Equal((1, "pin", 10, 40, 6, 1, "Firing Pin", 2), (pin.Id, pin.NodeName, pin.StartFrame, pin.EndFrame, pin.Order, pin.Speed, pin.Caption, pin.SoundSourceId));
        Assert.Equal([3], pin.BlockerIds!);
        Assert.Equal([4, 5], pin.GroupIds!);
        Assert.Equal([8, 9], pin.NextPartIds!);
        Assert.Equal([-80, 12], pin.TakeApartViewAngles!);
        Assert.Null(pin.AssembleViewAngles);
        // Nothing lies under it, so the camera rests while it moves.
        Assert.Equal(PartFlags.GroupOwner | PartFlags.HasTakeApartAngles | PartFlags.HasOrder | PartFlags.DefaultCamera | PartFlags.TakeOffCameraRests, pin.Flags);
        Assert.True(pin.HasStateFlag(NodeFlags.XrayLayer2));
        Assert.Equal(2, model.Looks.XrayLayerCount);
        Assert.Same(pin, pin.Highlight?.Part);
        Assert.Equal("_pin_off", pin.SecondHighlight?.Object.Name);

        Assert.Equal((0, 0, "Slide", null, -1), (slide.StartFrame, slide.EndFrame, slide.Caption, slide.BlockerIds, slide.SoundSourceId));

        // The description stretches and shifts the frames.
        SmallModel stretched = SmallModel.Describe("scale 1.5\nframe_offset 5", "pin: 1 10;20 -");
        Assert.Equal((10, 25, 1.5f), (stretched.Part("pin").StartFrame, stretched.Part("pin").EndFrame, stretched.Part("pin").Speed));
        Assert.Equal(25, stretched.Moves.MaxPartOrder);
    }

    [Fact]
    public void A_row_survives_its_mask_however_high_its_frames()
    {
        string[] row = ["frame|slide", "2;14", "990;1040", "Sfg", "-", "1000000"], sent = [.. row];
        PartRows.Mask(sent, row: 3, itemId: 7, time: 1_800_000_000);
        Assert.NotEqual(row, sent);
        PartRows.Mask(sent, row: 3, itemId: 7, time: 1_800_000_000);
        Assert.Equal(row, sent);
    }

    [Fact]
    public void Long_moves_are_sped_up_and_led_up_to_for_half_a_second_at_most()
    {
        using var game = new TestGame();
        _ = game.Errors;
        SmallModel model = SmallModel.Build("slow: 1 0;1000 1", "short: 1 0;10 5", "middle: 1 0;50 5");
        (string Part, float Rate, float Lead)[] expected = [("slow", 37.5f, 0.0025f), ("short", 1.875f, 0.3f), ("middle", 1.875f, 0.25f)];
        foreach ((string part, float rate, float lead) in expected)
        {
            Assert.Equal(rate, model.Part(part).GetPlaybackRate(), 0.001f);
            Assert.Equal(lead, model.Part(part).GetLeadFraction(), 0.0001f);
        }
    }

    [Fact]
    public void A_tap_means_the_group_until_the_group_is_off()
    {
        using var game = new TestGame();
        SmallModel model = SmallModel.Build("frame: - - -", "frame|slide: 1 10;20 S", "frame|slide|pin: 2 30;40 -", "frame|slide|sight: - - ^", "frame|slide|screw");
        Assert.Equal(["slide", "slide", "slide"], Targets("pin", "sight", "screw"));
        model.Part("frame|slide").MarkMoved(1);
        Assert.Equal(["pin", "slide"], Targets("pin", "sight"));

        string?[] Targets(params string[] hits) => [.. hits.Select(hit => ModelPart.ResolvePickTarget(model["frame|slide|" + hit].Object)?.Name)];
    }

    [Fact]
    public void Rows_that_go_in_circles_hold_nobody_up()
    {
        using var game = new TestGame();
        // Two groups that own each other, and three parts that wait for each other.
        SmallModel model = SmallModel.Build("a: - 1;2 SH - 2", "b: - 1;2 SH - 1", "c: 5 1;2 k", "d: 3 1;2 k", "e: 4 1;2 k");
        Assert.Contains(game.Errors, line => line.Contains("block each other"));
        Assert.NotNull(ModelPart.FindSelectableAncestor(model["a"].Object));
        model.Moves.AutoNext = true;
        // The link that would have closed the circle is gone, so one of them has nothing to wait for.
        Assert.Single(model.Parts, part => part.BlockerIds != null && part.BlockingParts.Count == 0);
        foreach (string name in (string[])["c", "d", "e"]) Assert.NotNull(ModelPart.ResolvePickTarget(model[name].Object));
    }

    [Fact]
    public void A_tap_on_a_blocked_part_proposes_what_comes_off_first()
    {
        using var game = new TestGame();
        SmallModel model = SmallModel.Build("frame: - - -", "magazine: 1 1;2 k", "slide: 2 3;4 k", "barrel: 3 5;6 k");
        model.Moves.AutoNext = true;
        Assert.Equal("magazine", ModelPart.ResolvePickTarget(model["barrel"].Object)?.Name);
        model.Part("magazine").MarkMoved(1);
        Assert.Equal("slide", ModelPart.ResolvePickTarget(model["barrel"].Object)?.Name);
    }

    /// <summary>Each part is blocked by the two before it, so there are more ways through the blockers than anybody could go.</summary>
    [Fact]
    public void Parts_that_share_many_blockers_are_judged_at_once()
    {
        using var game = new TestGame();
        SmallModel model = SmallModel.Build(["part1: - - -", .. Enumerable.Range(2, 59).Select(i => $"part{i}: {i - 1};{Math.Max(i - 2, 1)} {i};{i + 1} -")]);
        Assert.False(ModelPart.CanDetach(model["part60"].Object));
        foreach (ModelPart part in model.Parts[..^1]) part.MarkMoved(1);
        Assert.True(ModelPart.CanDetach(model["part60"].Object));
        model.CurrentScreen = SceneScreen.AssembleView;
        Assert.False(ModelPart.CanDetach(model["part2"].Object));
        Assert.True(ModelPart.CanDetach(model["part59"].Object));
    }

    [Fact]
    public void Parts_are_sorted_as_they_come_off_or_go_on()
    {
        using var game = new TestGame();
        List<ModelPart> parts = [.. SmallModel.Build("a: - - - - - 3", "b: - - - - - 1", "c: - - - - - 2").Parts];
        parts.Sort(new PartOrderComparer(disassembly: true));
        Assert.Equal([1, 2, 3], parts.Select(part => part.Order));
        parts.Sort(new PartOrderComparer(disassembly: false));
        Assert.Equal([3, 2, 1], parts.Select(part => part.Order));
    }

    [Fact]
    public void A_place_fades_in_and_out_within_a_third_of_a_second()
    {
        using var game = new TestGame();
        SmallModel model = SmallModel.Build("pin: - 1;2 -", "pin_on");
        model.Moves.ResetModel();
        PartHighlight place = model.Part("pin").Highlight!;
        Assert.False(place.Object.Active);

        model.Activity = SceneActivity.TimingDrill;
        model.Part("pin").SetHighlightState(true);
        Assert.Equal(HighlightState.Hidden, place.State);

        model.Activity = SceneActivity.Disassemble;
        model.Part("pin").SetHighlightState(true);
        game.Wait(0.2f);
        Assert.InRange(place.Level, 0.5f, 0.8f);
        game.Wait(0.15f);
        Assert.Equal((HighlightState.Shown, 1), (place.State, place.Level));
        Assert.Equal(new(0, 1, 0, 0.85f), place.Object.Get<MeshRenderer>()!.SharedMaterials[0].Color);
        model.Part("pin").SetHighlightState(false);
        game.Wait(0.25f);
        Assert.True(place.Object.Active);
        game.Wait(0.1f);
        Assert.Equal((HighlightState.Hidden, false), (place.State, place.Object.Active));
    }
}
