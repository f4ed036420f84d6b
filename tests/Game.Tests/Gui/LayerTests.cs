using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Gui;

/// <summary>The list of controls, and the modal layers that lie in it.</summary>
public sealed class LayerTests : PlayedTests
{
    [Fact]
    public void Only_the_open_layer_can_be_pressed()
    {
        UiControl below = Add(1, 100), above = Add(2, 200, ControlFlags.AboveLayers);
        LayerId layer = Gui.NewLayer(overlay: false);
        UiControl own = Add(3, 300, layer: layer);
        game.Click(below);
        game.Click(above);
        game.Click(own);
        Assert.Equal(["EmptySpacePressed 0", "ModalEmptySpaceReleased 0", "Clicked 2", "Clicked 3"], listener.Heard());
        Gui.PopLayer();
        game.Step();
        game.Click(below);
        Assert.Equal(["Clicked 1"], listener.Heard());
    }

    [Fact]
    public void What_closes_a_layer_does_not_reach_the_one_beneath()
    {
        UiControl below = Add(1, 100);
        LayerId layer = Gui.NewLayer(overlay: false);
        Add(2, 100, ControlFlags.HoldButton, layer);
        listener.Activated = element =>
        {
            if ((int)element == 2) Gui.PopLayer();
        };
        game.Click(below);
        game.Step();
        Assert.Equal(["Pressed 2", "Clicked 2"], listener.Heard());
        game.Click(below);
        Assert.Equal(["Clicked 1"], listener.Heard());
    }

    [Fact]
    public void Layers_close_in_any_order_and_bring_back_what_was_below()
    {
        LayerId first = Gui.NewLayer(overlay: true);
        Gui.ElementBase = (ElementId)10;
        LayerId second = Gui.NewLayer(overlay: false);
        LayerId third = Gui.NewLayer(overlay: false);
        Gui.RemoveLayerFromStack(second);
        Assert.Equal(third, Gui.CurrentLayer);
        Gui.PopLayer();
        Assert.Equal((first, (ElementId)10, true), (Gui.CurrentLayer, Gui.ElementBase, ModalOverlay.LayerOverlay));
        Gui.PopLayer();
        Gui.PopLayer();
        Assert.Equal((LayerId.Screen, false), (Gui.CurrentLayer, ModalOverlay.LayerOverlay));
    }

    [Fact]
    public void The_screen_darkens_behind_a_layer_and_brightens_after_it()
    {
        Gui.CreatePanel((ElementId)1, (0, 0, 1280, 720), Color.White);
        LayerId layer = Gui.NewLayer(overlay: true);
        Gui.CreatePanel((ElementId)2, (100, 100, 100, 100), Color.White, layer: layer);
        game.Wait(0.5f);
        Assert.Equal(0.3f, game.ColorAt(600, 600).R, 0.01f);
        Assert.Equal(1, game.ColorAt(150, 150).R, 0.01f);
        Gui.PopLayer();
        game.Wait(0.5f);
        Assert.Equal(1, game.ColorAt(600, 600).R, 0.01f);
    }

    [Fact]
    public void A_taken_id_keeps_its_control_and_automatic_ids_lie_above_all_others()
    {
        UiControl first = Add(1, 100);
        Assert.Same(first, Gui.CreateToggle(first.ElementId, (200, 100, 80, 30), "T", true, Color.Black));
        Assert.Equal((false, Color.White), (first.Checked, first.Color));
        UiControl automatic = Add((int)ElementId.Automatic, 200);
        Assert.True((int)automatic.ElementId > ushort.MaxValue);
        Gui.RemoveControlsFromId((ElementId)(ushort.MaxValue + 1));
        Assert.Equal([first], Gui.Controls);
    }

    [Fact]
    public void A_control_takes_with_it_all_that_belongs_to_it()
    {
        // The grandchild stands before its parent, and the last two belong to each other.
        UiControl grandchild = Add(3, 100), child = Add(2, 200), parent = Add(1, 300), other = Add(4, 400);
        grandchild.ParentElement = child.ElementId;
        child.ParentElement = parent.ElementId;
        parent.ParentElement = grandchild.ElementId;
        Gui.RemoveControlAndChildren(parent);
        Assert.Equal([other], Gui.Controls);
        Gui.RemoveControlTree(ElementId.None);
        Assert.Equal([other], Gui.Controls);
    }

    [Fact]
    public void Layers_move_within_the_list_and_keep_their_order()
    {
        Add(1, 100, layer: (LayerId)5);
        Add(2, 100, layer: (LayerId)6);
        Add(3, 100, layer: (LayerId)5);
        Add(4, 100, layer: (LayerId)6);
        Gui.BringLayerToFront((LayerId)5);
        Assert.Equal([2, 4, 1, 3], Order());
        Gui.SendLayerToBack((LayerId)5);
        Assert.Equal([1, 3, 2, 4], Order());
        Gui.MoveLayerBehind((LayerId)6, (LayerId)5);
        Assert.Equal([2, 4, 1, 3], Order());
        Gui.MoveControlBefore(Gui.Controls[3], Gui.Controls[0]);
        Assert.Equal([3, 2, 4, 1], Order());
    }

    private int[] Order() => [.. Gui.Controls.Select(c => (int)c.ElementId)];

    private UiControl Add(int id, int x, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        Gui.CreateButton((ElementId)id, (x, 100, 80, 30), "B", flags, layer);
}
