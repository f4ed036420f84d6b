using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Model;

public class ModelNodeTests
{
    [Fact]
    public void Nodes_are_found_by_the_first_word_of_their_names_and_by_path()
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build("frame", "frame|Pin left", "frame|pin (2)");
        Assert.Equal(model["frame|Pin left"].Renderer, model.FindNodeRenderer("PIN"));
        Assert.Equal(model["frame|pin (2)"].Renderer, model.FindNodeRenderer("PIN", model.FoundIndex + 1));
        Assert.Null(model.FindNodeRenderer("PIN", model.FoundIndex + 1));
        Assert.Equal(-1, model.FoundIndex);

        Assert.Equal(model["frame|Pin left"].Renderer, model.FindRendererByPath("frame|Pin"));
        int errors = game.Errors;
        Assert.Null(model.FindRendererByPath("Frame|Pin"));
        Assert.Equal(errors + 1, game.Errors);
    }

    [Fact]
    public void Going_through_nodes_of_a_name_survives_other_searches()
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build("frame", "frame|pin", "frame|pin (2)", "spring");
        int count = 0;
        foreach (ModelNode node in model.NodesNamed("pin"))
        {
            model.FindNodeRenderer("frame");
            node.BorrowMesh(model["spring"]);
            Assert.InRange(++count, 1, 2);
        }
        Assert.Equal(2, count);
        Assert.Equal(2, model.SetNodesVisible("pin", false));
        Assert.Equal(2, ModelNode.VisibilityChanges);
    }

    [Fact]
    public void A_node_shows_only_when_nobody_hides_it()
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build("frame");
        ModelNode node = model["frame"];
        ModelNode.VisibilityChanges = 0;
        node.SetVisible(true);
        Assert.Equal(0, ModelNode.VisibilityChanges);

        node.SetVisible(false);
        node.SetVisible(false, HideReasons.Xray);
        node.SetVisible(true);
        Assert.False(node.IsVisible());
        node.SetVisible(true, HideReasons.Xray);
        Assert.True(node.IsVisible());
        Assert.Equal(4, ModelNode.VisibilityChanges);
        Assert.Equal([0, 1], model.Messages.Select(message => message.Value));
        Assert.Equal(HideReasons.Xray, Assert.IsType<NodeMessageArg>(model.Messages[1].Arg).ReasonBit);
    }

    [Fact]
    public void A_marked_node_stays_marked_through_all_its_looks_and_marks_nobody_else()
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build("frame", "slide");
        Material shared = model["slide"].Renderer.SharedMaterials[0];
        model["frame"].Renderer.SharedMaterials = [shared];
        ModelNode node = model["frame"];
        bool IsMarked() => node.Renderer.SharedMaterials[0].HasKeyword(ModelShaders.HighlightKeyword);

        node.SetStateFlag(NodeFlags.Highlighted, true);
        Assert.True(IsMarked());
        node.SetSeeThrough(true);
        Assert.Equal(MaterialMode.HighlightedSeeThrough, node.MaterialMode);
        node.SetStateFlag(NodeFlags.Highlighted, false);
        Assert.Equal(MaterialMode.SeeThrough, node.MaterialMode);
        node.SetStateFlag(NodeFlags.Highlighted, true);
        Assert.Equal(MaterialMode.HighlightedSeeThrough, node.MaterialMode);
        node.SetSeeThrough(false);
        Assert.True(IsMarked());
        node.SetStateFlag(NodeFlags.Highlighted, false);
        Assert.Same(shared, node.Renderer.SharedMaterials[0]);
        Assert.False(shared.HasKeyword(ModelShaders.HighlightKeyword));
    }

    [Fact]
    public void Nodes_that_borrow_from_each_other_still_have_looks()
    {
        using var game = new HeadlessGame();
        SmallModel model = SmallModel.Build("a", "b", "c");
        model["a"].BorrowMesh(model["b"]);
        Assert.Same(model["b"].GetMaterialSet(MaterialMode.Own), model["a"].GetMaterialSet(MaterialMode.Own));
        model["b"].BorrowMesh(model["c"]);
        model["c"].BorrowMesh(model["b"]);
        Assert.NotNull(model["a"].GetMaterialSet(MaterialMode.SeeThrough));
        model["a"].ToggleMeshSource(model["b"]);
        Assert.False(model["a"].IsBorrowingMesh);
    }

    [Fact]
    public void An_own_turn_is_kept_on_top_of_the_pose()
    {
        using var game = new HeadlessGame();
        ModelNode node = SmallModel.Build("cylinder")["cylinder"];
        node.SetSpinSpeed(725);
        Assert.Equal(5, node.SpinAngle);
        node.SetSpinSpeed(-400);
        Assert.Equal(-40, node.SpinAngle);

        node.Transform.LocalEulerAngles = new Vector3(0, 90, 0);
        node.ApplySpin();
        Quaternion turned = node.Transform.LocalRotation;
        node.ApplySpin();
        Assert.True(MathF.Abs(Quaternion.Dot(turned, node.Transform.LocalRotation)) > 0.99999f);
        Assert.Equal(90, node.RestAngles.Y, 0.01f);
    }

    [Fact]
    public void A_scrolling_texture_stays_where_it_stops()
    {
        using var game = new HeadlessGame();
        ModelNode node = SmallModel.Build("belt")["belt"];
        node.SetTextureScroll(2, 0);
        Util.GameClockTick();
        for (int i = 0; i < 4; i++)
        {
            game.Step(0.25f);
            Util.GameClockTick();
        }
        node.SetTextureScroll(0, 0);
        float reached = node.Renderer.SharedMaterials[0].TextureOffset.X;
        Assert.InRange(reached, 1, 2);
        game.Step(0.25f);
        Assert.Equal(reached, node.Renderer.SharedMaterials[0].TextureOffset.X);
    }
}
