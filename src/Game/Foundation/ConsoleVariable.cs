using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Foundation;

/// <summary>A setting with a name and a type; until the console is built it keeps its default.</summary>
public sealed class ConsoleVariable(string key, ConsoleVariableType type, string text)
{
    public string Key { get; } = key;
    public ConsoleVariableType Type { get; } = type;

    public bool SetFromText(string value, bool store)
    {
        text = value;
        return true;
    }

    public int GetInt() => Util.ParseInt(text);
    public float GetFloat() => Util.ParseFloat(text);
    public bool GetBool() => GetInt() != 0;
    public string GetString() => text;
    public Color GetColor() => Color.White;
}
