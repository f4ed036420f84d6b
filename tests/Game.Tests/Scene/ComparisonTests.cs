/*
 * Plays the round in which one says for each part whether it belongs to the firearm on the left or
 * on the right. The constructor opens a pair and keeps its scene and round, which the tests share
 * as fields. Answer clicks the right or the wrong half and returns only when the next question is
 * asked, so it can be called in a row but not for an answer that ends the round. The tests look at
 * the order of parts, lives, layout, memory, stepping back and pauses.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>Saying to which of two firearms each part belongs.</summary>
public sealed class ComparisonTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees the round of another.
    /// </summary>
    private readonly TestGame game = new();
    private readonly ModelComparison round;
    private readonly ModelScene scene;

    public ComparisonTests()
    {
        scene = Pistol.OpenPair(ModelNames.ServicePistol, "pocket_pistol");
        game.Wait(1);
        round = scene.Comparison!;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Parts_come_from_small_to_large_and_each_once()
    {
        var met = new HashSet<ModelPart>();
        var sizes = new List<double>();
        // Stops with one part left, because Answer waits for a following question. That is why one
        // part fewer than OrderCount is met.
        while (round.PartsLeft > 1)
        {
            Assert.True(met.Add(round.Current!.Part));
            Assert.DoesNotContain("screw", round.Current.Part.Object.Name);
            sizes.Add(round.Current.SizeKey);
            Answer(right: true);
        }
        // Compares halves and not neighbours, so the order needn't be strict: on average the first
        // half must be less than half as large as the second.
        int half = sizes.Count / 2;
        Assert.True(sizes[..half].Average() < sizes[half..].Average() / 2);
        Assert.Equal(round.OrderCount - 1, met.Count);
        // Ten right answers in a row bring a life only to those who have lost one.
        Assert.Equal(3, round.Lives);
    }

    [Fact]
    public void Wrong_answers_cost_lives_and_the_last_one_the_round()
    {
        // Three wrong answers leave 2, 1 and 0 lives, and with 0 the round still goes on. Only the
        // fourth, below, loses it.
        for (int left = 2; left >= 0; left--)
        {
            ModelPart part = round.Current!.Part;
            Answer(right: false);
            Assert.Equal(left, round.Lives);
            Assert.NotEqual(part, round.Current!.Part);
        }
        // Clicked without Answer, which would wait for a question that never comes. Side 0 stands
        // on the left, so 900 is wrong for it.
        game.Click(round.Current!.Side == 0 ? 900 : 300, 300);
        game.Wait(1);
        Assert.Equal((ComparisonState.Lost, SceneScreen.ComparisonBusy), (round.State, scene.CurrentScreen));
        game.Resize(1000, 600);
        Assert.EndsWith(" 0", game.Find(ElementId.LivesLabel).Text.Trim('\u00A0'));
    }

    /// <summary>Each is pressed on its own half.</summary>
    [Theory]
    [InlineData(800, 600)]
    [InlineData(1920, 1080)]
    public void However_they_turn_both_firearms_stay_whole_each_on_its_half(int width, int height)
    {
        // Takes away the constructor's pair, partner first, before another is opened at the new
        // size.
        game.Gui.ClearAllControls();
        scene.ComparisonPartner!.Object.Destroy();
        scene.Release();
        scene.Object.Destroy();
        game.Resize(width, height);
        ModelScene left = Pistol.OpenPair("machine_gun", "pocket_pistol");
        // Watches a minute of turning, with a look every two seconds.
        for (int i = 0; i < 30; i++)
        {
            game.Wait(2);
            Rect first = PistolView.PlaceOf(left), second = PistolView.PlaceOf(left.ComparisonPartner!);
            Assert.True(first is { X: > 0, Y: > 0 } && first.Right < width / 2 && second.X > width / 2 && second.Right < width, $"They stand at {first} and {second}");
        }
    }

    [Fact]
    public void A_frame_takes_no_memory()
    {
        game.WaitUntil(() => round.State == ComparisonState.Asking);
        // These frames run ahead so that whatever is made only once isn't measured.
        game.Step(31);
        long before = GC.GetAllocatedBytesForCurrentThread();
        game.Step(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Whoever_steps_back_is_asked_again_and_misses_nothing()
    {
        ModelPart first = round.Current!.Part;
        Answer(right: true);
        ModelPart second = round.Current!.Part;
        // Only what is still to come is inked.
        Assert.Equal((false, true), (scene.Looks.OutlinedNodes.Contains(first), scene.Looks.OutlinedNodes.Contains(second)));
        int left = round.PartsLeft;
        // The first step returns to the first part. The second finds nothing before it and must
        // change nothing, so PartsLeft grows by one only.
        round.StepBack();
        round.StepBack();
        game.Wait(0.6f);
        Assert.Equal((first, left + 1), (round.Current.Part, round.PartsLeft));
        Assert.Contains(first, scene.Looks.OutlinedNodes);
        Answer(right: true);
        Assert.Equal((second, left), (round.Current.Part, round.PartsLeft));
    }

    [Fact]
    public void A_pause_holds_the_part_where_it_is()
    {
        game.WaitUntil(() => round.State == ComparisonState.Asking);
        // The guess is right and sends the part to its place. Two seconds of pause, and later two
        // in the menu, must not let it arrive.
        round.SubmitGuess(round.Current!.Side);
        round.TogglePause();
        game.Wait(2);
        round.TogglePause();
        game.Step();
        Assert.Equal(ComparisonState.Placing, round.State);
        game.Strike(Key.P);
        game.Wait(2);
        Assert.Equal((ComparisonState.Placing, SceneScreen.StartMenu), (round.State, scene.CurrentScreen));
    }

    /// <summary>Clicks the half of the screen where the firearm stands.</summary>
    private void Answer(bool right)
    {
        game.WaitUntil(() => round.State == ComparisonState.Asking);
        ModelPart part = round.Current!.Part;
        // Reads as (Side == 0) == right: for side 0 the right answer is at 300 and the wrong one
        // at 900, for side 1 the other way round.
        game.Click(round.Current.Side == 0 == right ? 300 : 900, 300);
        game.WaitUntil(() => round.Current?.Part != part);
        game.WaitUntil(() => round.State == ComparisonState.Asking);
    }
}
