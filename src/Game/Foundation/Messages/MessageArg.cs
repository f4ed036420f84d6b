using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Foundation;

/// <summary>What a message brings along: a number, and in the classes below more than that.</summary>
public class MessageArg(int value = 0)
{
    public int Value { get; set; } = value;
}

public sealed class FloatArg(float number) : MessageArg
{
    public float Number { get; } = number;
}

public sealed class TextArg(string text) : MessageArg
{
    public string Text { get; } = text;
}

/// <summary>What the player signs in with: the account's name and its password.</summary>
public sealed class TwoStringArg(string first, string second) : MessageArg
{
    public string First { get; } = first;
    public string Second { get; } = second;
}

public sealed class TextureArg(Texture texture) : MessageArg
{
    public Texture Texture { get; } = texture;
}

/// <summary>The timer that fired or passed its trigger frame.</summary>
public sealed class TimerArg(MessageTimer timer) : MessageArg
{
    public MessageTimer Timer { get; } = timer;
}
