using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>Through here the game reads buttons, keys and the wheel; keys pressed on screen count as pressed.</summary>
public static class InputFacade
{
    /// <summary>0.1 a notch, away from the player positive.</summary>
    public static float ScrollAxis => Host.Input.Wheel;

    public static bool IsButtonHeld(int button) => Host.Input.IsHeld(button);
    public static bool ButtonWentDown(int button) => Host.Input.WentDown(button);
    public static bool ButtonWentUp(int button) => Host.Input.WentUp(button);

    public static bool IsKeyHeld(Key key) => Host.Input.IsHeld(key);
    public static bool KeyWentDown(Key key) => KeyPressLatch.Consume(key) || Host.Input.WentDown(key);
    public static bool KeyWentUp(Key key) => Host.Input.WentUp(key);
}
