using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Scenes;

public sealed class LeavingTests
{
    private sealed class Successor : Component
    {
        public static int Made;
        protected internal override void OnDestroyed()
        {
            if (++Made > 100) throw new InvalidOperationException("endless");
            new SceneObject("successor").Add<Successor>();
        }
    }

    private sealed class Child : Component
    {
        protected internal override void OnDestroyed() => _ = new SceneObject("late", Object);
    }

    private sealed class Breaker : Component
    {
        protected internal override void OnBeforeRender(Camera camera) => camera.Target!.Dispose();
    }

    [Fact]
    public void What_is_gone_takes_and_gets_no_parent()
    {
        using (Host host = TestHost.WithoutWindow())
        {
            var gone = new SceneObject("gone");
            gone.DestroyNow();
            Assert.ThrowsAny<Exception>(() => gone.Parent = new SceneObject("parent"));
            var dying = new SceneObject("dying");
            dying.Add<Child>();
            dying.DestroyNow();
            Assert.DoesNotContain(Host.Scene.Objects, o => o.Name == "late");
            new SceneObject("first").Add<Successor>();
        }
        Assert.InRange(Successor.Made, 1, 2);
    }

    [Fact]
    public void A_camera_that_fails_costs_its_own_picture()
    {
        using var host = new Host(TestHost.Options);
        var mirror = new SceneObject("mirror").Add<Camera>();
        mirror.Target = new RenderTexture(8, 8);
        mirror.Object.Add<Breaker>();
        var eye = new SceneObject("eye").Add<Camera>();
        (eye.Depth, eye.Background) = (1, new Color(0, 0, 1));
        host.Step(0.1f);
        // Lists of materials may be longer than a mesh has parts.
        Host.Graphics.Submit(Mesh.Cube, System.Numerics.Matrix4x4.Identity, Material.Create("model/lit")!, subMesh: 5);
        host.Step(0.1f);
        using Texture picture = Host.Graphics.Capture(new Rect(0, 0, 10, 10));
        Assert.Equal(eye.Background, Color.FromPacked(picture.GetPixel(5, 5)));
    }

    [Fact]
    public void Ctrl_counts_though_it_is_let_go_in_the_same_frame()
    {
        using Host host = TestHost.WithoutWindow();
        Host.Input.PressKey(Key.LeftControl);
        Host.Input.PressKey(Key.V);
        Host.Input.ReleaseKey(Key.V);
        Host.Input.ReleaseKey(Key.LeftControl);
        host.Step(0.01f);
        Assert.True(Host.Input.WentDown(Key.V) && Host.Input.IsHeld(Key.LeftControl));
        host.Step(0.01f);
        Assert.True(Host.Input.WentUp(Key.V));
        host.Step(0.01f);
        Assert.False(Host.Input.IsHeld(Key.LeftControl));
    }
}
