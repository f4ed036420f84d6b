/*
 * Runs small rule descriptions against a model with a single node called "it", and checks what
 * they do to its visibility, tag, colour and variables. Describe builds the scene from a text, and
 * Run lets a frame pass and then carries out the rules of one frame number in one direction. Rules
 * act once a frame, so tests that expect a rule to act again go through Run and not straight to
 * RunPartRules.
 */
using Lockwork.Engine.Animation;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Scene;

/// <summary>What the rules of a description do to its nodes. None of it needs a window.</summary>
public sealed class RuleTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of the class for each case, so every case has its
    /// own game, which Dispose ends.
    /// </summary>
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Each case is a rule for frame 5, and the directions in which it shows a hidden node, and hides a shown one.</summary>
    [Theory]
    [InlineData("show it", "-0+", "")]
    [InlineData("showfwd it", "+", "")]
    [InlineData("showback it", "-", "")]
    [InlineData("switch it", "", "-0+")]
    [InlineData("switchfwd it", "", "+")]
    [InlineData("switchback it", "", "-")]
    [InlineData("switchshow it", "-0", "+")]
    [InlineData("switchtoggle it", "-0+", "-0+")]
    [InlineData("firstvariant it", "-0+", "")]
    public void Nodes_show_and_hide_as_frames_pass(string rule, string shows, string hides)
    {
        RuleScene scene = Describe("#5 = " + rule);
        // Both starting states are tried for each direction, because a rule may act on one and
        // leave the other. With "switchshow it" a hidden node appears for - and 0 but stays hidden
        // for +, and a shown node vanishes only for +.
        foreach (char way in "-0+")
        {
            scene["it"].SetVisible(false);
            Run(scene, 5, way);
            Assert.Equal(shows.Contains(way), scene["it"].IsVisible());
            scene["it"].SetVisible(true);
            Run(scene, 5, way);
            Assert.Equal(!hides.Contains(way), scene["it"].IsVisible());
        }
    }

    /// <summary>
    /// The second column lists the round counts, one digit each, at which the node is visible. With
    /// "roundsmax it/2" it shows at 0, 1 and 2 and is hidden from 3 to 7.
    /// </summary>
    [Theory]
    [InlineData("rounds1 it", "1234567")]
    [InlineData("rounds3 it", "34567")]
    [InlineData("roundsmax it/2", "012")]
    [InlineData("roundsmin it/6", "67")]
    [InlineData("notfull it", "0123456")]
    [InlineData("roundsmin it", "01234567")]
    public void Rounds_decide_what_shows(string rule, string shown)
    {
        RuleScene scene = Describe("capacity 7\n#5 = " + rule);
        // The scene's own round count is the loop variable. Visibility isn't reset in between, so
        // a rule has to both show and hide the node as the count rises.
        for (scene.Operation.Rounds = 0; scene.Operation.Rounds <= 7; scene.Operation.Rounds++)
        {
            Run(scene, 5, '+');
            Assert.Equal(shown.Contains((char)('0' + scene.Operation.Rounds)), scene["it"].IsVisible());
        }
    }

    /// <summary>Which of the keys "", "a" and "b" a rule follows.</summary>
    [Theory]
    [InlineData("#5 = switch it", "0", ",a,b")]
    [InlineData("#5 = switch it", "2", "")]
    [InlineData("#5 = switch it a", "0", "a")]
    [InlineData("a {\n#5 = switch it\n}", "2", "a")]
    public void Rules_follow_their_key(string rule, string features, string followed)
    {
        RuleScene scene = Describe($"features2 {features}\n{rule}");
        foreach (string key in (string[])["", "a", "b"])
        {
            scene["it"].SetVisible(true);
            Run(scene, 5, '+', key);
            // The rule hides the node when it runs, so a node that is still visible means that the
            // key was not followed. With "switch it a" that is so for key b.
            Assert.Equal(followed.Split(',').Contains(key), !scene["it"].IsVisible());
        }
    }

    /// <summary>
    /// The first two calls fall in the same frame, so the toggle happens once and the node ends up
    /// hidden; a second toggle would have shown it again. After a step it toggles back. Mask 4 is 1
    /// shifted left by 2, so at selector position 2 the rule is skipped and the node stays visible.
    /// </summary>
    [Fact]
    public void A_rule_is_done_once_a_frame_and_skipped_at_the_places_that_it_names()
    {
        RuleScene scene = Describe("#5 = switchtoggle it ?mask=4");
        scene.RunPartRules(5, "", forced: false, amount: 1, log: true);
        scene.RunPartRules(5, "", forced: false, amount: 1, log: true);
        Assert.False(scene["it"].IsVisible());
        Run(scene, 5, '+');
        Assert.True(scene["it"].IsVisible());
        scene.Features.SelectorPosition = 2;
        Run(scene, 5, '+');
        Assert.True(scene["it"].IsVisible());
    }

    /// <summary>Nothing that comes with a model may stop the rules behind it.</summary>
    [Theory]
    [InlineData("tag nobody")]
    [InlineData("tag nobody|trigger")]
    [InlineData("flash nobody")]
    [InlineData("eject nobody")]
    [InlineData("roundsmin it/many")]
    [InlineData("spare1 it")]
    [InlineData("turn 3-60")]
    [InlineData("colour it")]
    [InlineData("colour nobody:FF00FF00")]
    [InlineData("material it|nothing")]
    [InlineData("mesh it|nobody")]
    [InlineData("mesh it")]
    [InlineData("scroll it|1")]
    [InlineData("fling it|much|0")]
    [InlineData("fling it|1|0")]
    [InlineData("fling it|1|NaN")]
    [InlineData("scrollstrip 1")]
    [InlineData("link nothing|it")]
    [InlineData("set $a|1+|1")]
    [InlineData("texture nothing+at_all")]
    [InlineData("console no_such_command")]
    [InlineData("cycle full")]
    [InlineData("nextset barrel")]
    public void A_damaged_rule_leaves_the_others_alone(string rule)
    {
        // The damaged rule comes first on the same frame, so the node is hidden only if the rules
        // go on past it.
        RuleScene scene = Describe($"#5 = {rule}\n#5 = switch it");
        Run(scene, 5, '+');
        Assert.False(scene["it"].IsVisible());
        // The current rule must be cleared even when a rule came to nothing.
        Assert.Null(scene.Rules.CurrentRule);
    }

    [Fact]
    public void A_tagged_node_stands_for_its_tag()
    {
        RuleScene scene = Describe("#0 = tag it|trigger");
        Run(scene, 0, '+');
        Assert.Equal(PartTags.Trigger, scene["it"].Tag);
    }

    /// <summary>
    /// The first pass adds 7 rounds to 0, and since 7 is not above 10 the second rule leaves it.
    /// The next pass gives 14, which the condition then sets back to 0. The name without a dollar
    /// sign isn't stored and reads as 0.
    /// </summary>
    [Fact]
    public void Rules_remember_numbers_and_reckon_with_them()
    {
        RuleScene scene = Describe("capacity 7\n#1 = set $a|$a+rounds\n#2 = set $a|0|$a>10\n#3 = set b|1");
        scene.Operation.Rounds = 7;
        Run(scene, 1, '+');
        Run(scene, 2, '+');
        Assert.Equal(7, scene.Rules.GetVariable("$a"));
        Run(scene, 1, '+');
        Assert.Equal(14, scene.Rules.GetVariable("$a"));
        Run(scene, 2, '+');
        Run(scene, 3, '+');
        Assert.Equal((0, 0), (scene.Rules.GetVariable("$a"), scene.Rules.GetVariable("b")));
    }

    [Fact]
    public void Colours_go_round_and_a_new_beginning_brings_the_first_one_back()
    {
        RuleScene scene = Describe("#5 = colour paint:FF0000FF+FF00FF00");
        // Named and whitened before the first Run, because the rule looks for a material called
        // "paint", and white is the colour that must come back.
        Material paint = scene["it"].Renderer.SharedMaterials[0];
        (paint.Name, paint.Color) = ("paint", Color.White);
        var seen = new List<Color>();
        for (int i = 0; i < 4; i++)
        {
            Run(scene, 5, '+');
            seen.Add(paint.Color);
        }
        // The cycle passes through the two listed colours and then the material's own before it
        // starts again. The digits hold red last and green before it, so FF0000FF is red and
        // FF00FF00 is green.
        Assert.Equal([new(1, 0, 0), new(0, 1, 0), Color.White, new(1, 0, 0)], seen);
        scene.Moves.ResetModel();
        Assert.Equal(Color.White, paint.Color);
    }

    private void Run(RuleScene scene, int frame, char way, string key = "")
    {
        // Without this step a second call would count as the same frame and the rule would not act
        // again.
        game.Step(0.1f);
        // The direction becomes the sign of the amount: 1 forward, -1 back and 0 for standing
        // still.
        scene.RunPartRules(frame, key, forced: false, amount: way == '+' ? 1 : way == '-' ? -1 : 0, log: true);
    }

    /// <summary>
    /// The description and the node have to be in place before InitRenderers and SetupModel run, as
    /// these work on what the scene holds by then.
    /// </summary>
    private static RuleScene Describe(string description)
    {
        RuleScene scene = new SceneObject("model").Add<RuleScene>();
        scene.AnswerDescriptionText = description;
        scene.PartListText = "";
        var renderer = new SceneObject("it", scene.Object).Add<MeshRenderer>();
        renderer.Mesh = Mesh.Cube;
        renderer.SharedMaterials = [Material.Create("model/lit")!];
        scene.Object.Add<AnimationPlayer>().Add(new AnimationClip(), ModelNames.Clip);
        scene.InitRenderers();
        scene.SetupModel();
        return scene;
    }

    /// <summary>Without a start, so that no activity begins.</summary>
    private sealed class RuleScene : ModelScene
    {
        public ModelNode this[string name] => NodesNamed(name).First();

        /// <summary>
        /// Left empty on purpose, so the scene is set up only by the calls in Describe.
        /// </summary>
        protected override void OnStart() { }
    }
}
