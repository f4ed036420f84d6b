using System.Diagnostics.CodeAnalysis;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Platform;

/// <summary>
/// Owns the window, the loop and every service of the engine. One lives at a time; its services are reached
/// through the static properties, which the next host starts anew.
/// </summary>
public sealed class Host : IDisposable
{
    public Host(HostOptions options) => throw new NotImplementedException();

    /// <summary>True while there is a host.</summary>
    public static bool Exists => throw new NotImplementedException();

    public static Log Log => throw new NotImplementedException();
    public static Clock Clock => throw new NotImplementedException();
    public static Scene Scene => throw new NotImplementedException();
    public static InputState Input => throw new NotImplementedException();
    public static Renderer Graphics => throw new NotImplementedException();
    public static Drawing Draw => throw new NotImplementedException();
    public static RayCaster Physics => throw new NotImplementedException();
    public static Resources Resources => throw new NotImplementedException();
    public static DownloadCache Downloads => throw new NotImplementedException();
    public static SettingsStore Settings => throw new NotImplementedException();
    public static WebClient Web => throw new NotImplementedException();
    public static Display Display => throw new NotImplementedException();
    public static Device Device => throw new NotImplementedException();
    public static Phone Phone => throw new NotImplementedException();

    /// <summary>Start-up arguments of the program.</summary>
    public static IReadOnlyList<string> Arguments => throw new NotImplementedException();

    /// <summary>Go on with frames while the window isn't in front.</summary>
    public static bool RunInBackground { get; set; } = true;

    /// <summary>Runs frames until the game quits or the window is closed.</summary>
    public void Run() => throw new NotImplementedException();

    /// <summary>Moves the clock on and runs exactly one frame.</summary>
    public void Step(float seconds) => throw new NotImplementedException();

    /// <summary>Ends the loop after this frame; the caller goes on.</summary>
    public static void Quit() => throw new NotImplementedException();

    /// <summary>Opens a web address in the player's browser. Anything but http and https is refused.</summary>
    public static bool OpenAddress(string address) => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
