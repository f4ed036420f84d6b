using Lockwork.Engine.Platform;
using Silk.NET.OpenGL;

namespace Lockwork.Engine.Tests.Platform;

public class HostTests
{
    [Fact]
    public void Hosts_can_follow_each_other_and_draw_into_pictures_larger_than_the_first_window()
    {
        for (int size = 100; size <= 900; size += 400)
        {
            using var host = new Host(TestHost.Options with { Width = size + 1, Height = size });
            host.Step(TestHost.Frame);
            Assert.Equal((size, size), (Host.Display.Width, Host.Display.Height));
            Assert.Equal(1, Host.Clock.Frame);

            Assert.True(Host.Display.SetResolution(size + 200, size + 100, fullScreen: false));
            host.Step(TestHost.Frame);
            Assert.Equal(Red, PixelAfterFilling(size + 199, size + 99));
        }
        Assert.False(Host.Exists);
    }

    private const uint Red = 0xFF0000FF;

    private static unsafe uint PixelAfterFilling(int x, int y)
    {
        GL gl = Host.Gl!;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Host.Picture.Framebuffer);
        gl.ClearColor(1, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        uint pixel;
        gl.ReadPixels(x, y, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, &pixel);
        return pixel;
    }
}
