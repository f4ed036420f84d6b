using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>Presses of keys that the game itself makes: each counts once, in its own frame or the next.</summary>
public static class KeyPressLatch
{
    private static readonly Dictionary<Key, int> FrameOfKey = [];

    public static void Latch(Key key) => FrameOfKey[key] = Host.Clock.Frame;

    public static bool Consume(Key key) => FrameOfKey.Remove(key, out int frame) && Host.Clock.Frame - frame < 2;

    /// <summary>A new game in the same process starts without presses.</summary>
    internal static void Reset() => FrameOfKey.Clear();
}
