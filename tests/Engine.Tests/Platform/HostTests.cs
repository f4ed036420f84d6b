using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Platform;

public class HostTests
{
    [Fact]
    public void Hosts_can_follow_each_other_and_draw_into_pictures_larger_than_the_first_window()
    {
        for (int size = 100; size <= 900; size += 400)
        {
            using var host = new Host(TestHost.Options with { Width = size + 1, Height = size });
            new SceneObject("eye").Add<Camera>().Background = new Color(1, 0, 0);
            host.Step(TestHost.Frame);
            Assert.Equal((size, size), (Host.Display.Width, Host.Display.Height));
            Assert.Equal(1, Host.Clock.Frame);

            Assert.True(Host.Display.SetResolution(size + 200, size + 100, fullScreen: false));
            host.Step(TestHost.Frame);
            Assert.Equal(0xFF0000FF, Host.Graphics.Capture(new Rect(size + 199, size + 99, 1, 1)).GetPixel(0, 0));
        }
        Assert.False(Host.Exists);
    }
}
