using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Foundation;

/// <summary>A setting with a name and a type. Code registers it with a default; what was stored under its name earlier wins.</summary>
public sealed class ConsoleVariable
{
    /// <summary>What switches are set to.</summary>
    public const string On = "1", Off = "0";

    private const string HexPrefix = "0x";

    // Only the one of the variable's own type counts.
    private string text = "";
    private int number;
    private float real;
    private Color color;
    private Vector4 vector = Vector4.Zero;

    internal ConsoleVariable(string key, ConsoleVariableType type, string missing)
    {
        Key = key;
        Type = type;
        if (!SetFromText(missing, store: false))
            DevConsole.LogPlain($"The default \"{missing}\" is no {GameDefs.ConsoleVariableTypeName(type)} for {key}");
        if (!DevConsole.IgnoreSavedValues && Util.HasKey(key)) SetFromText(Util.GetString(key), store: false);
    }

    /// <summary>Also the name of the preference that keeps it.</summary>
    public string Key { get; }
    public ConsoleVariableType Type { get; }
    private ConsoleVariableFlags Flags { get; set; }

    /// <summary>In the console's last list of variables, from 1 on; -1 when it wasn't there.</summary>
    internal int ListNumber { get; set; } = -1;

    /// <summary>False when the text can't be read. Then an int or a float is 0, and a colour stays.</summary>
    /// <param name="store">Keeps the value for the next start.</param>
    public bool SetFromText(string value, bool store)
    {
        bool read = true;
        switch (Type)
        {
            case ConsoleVariableType.Text:
                text = value;
                break;
            case ConsoleVariableType.Int:
                read = Util.TryParseInt(value, out number);
                break;
            case ConsoleVariableType.Float:
                read = Util.TryParseFloat(value, out real);
                break;
            case ConsoleVariableType.Color:
                read = value.StartsWith(HexPrefix, StringComparison.Ordinal) ? ReadPackedColor(value) : ReadColor(value);
                break;
            case ConsoleVariableType.Float2 or ConsoleVariableType.Float3 or ConsoleVariableType.Float4:
                read = ReadVector(value, Type - ConsoleVariableType.Float2 + 2);
                break;
        }
        if (store) Util.SetString(Key, Format());
        return read;
    }

    /// <summary>The same, but leaves variables alone whose names begin with a dollar.</summary>
    public bool TrySetFromText(string value, bool store) => !Key.StartsWith('$') && SetFromText(value, store);

    public string GetString() => Read(text, ConsoleVariableType.Text);
    public int GetInt() => Read(number, ConsoleVariableType.Int);
    public bool GetBool() => GetInt() != 0;
    public float GetFloat() => Read(real, ConsoleVariableType.Float);
    public Color GetColor() => Read(color, ConsoleVariableType.Color);
    public uint GetPackedColor() => GetColor().ToPacked();
    public Color GetColorFaded(float factor) => GetColor().WithAlphaScale(factor);
    public Vector2 GetVector2() => Read(vector.AsVector2(), ConsoleVariableType.Float2);
    public Vector3 GetVector3() => Read(vector.AsVector3(), ConsoleVariableType.Float3);
    public Vector4 GetVector4() => Read(vector, ConsoleVariableType.Float4);

    /// <summary>For a float of 0 to 100: a at 0, b at 50, c at 100, and evenly between them.</summary>
    public float MapPercent(float a, float b, float c) => Util.Lerp3(a, b, c, GetFloat() / 100);

    /// <summary>Switches it over, for the next start too, and says how it stands now.</summary>
    public bool Toggle()
    {
        SetFromText(GetBool() ? Off : On, store: true);
        return GetBool();
    }

    /// <summary>Sets all bits of the mask, or clears them when all are set; for the next start too.</summary>
    public void ToggleBits(int mask) => SetIntBits(mask, (GetInt() & mask) != mask);

    /// <summary>For the next start too.</summary>
    public void SetIntBits(int mask, bool on)
    {
        int value = GetInt();
        Util.SetBits(ref value, mask, on);
        SetFromText(value.ToString(CultureInfo.InvariantCulture), store: true);
    }

    public bool HasFlag(ConsoleVariableFlags mask) => (Flags & mask) != 0;

    public void SetFlags(ConsoleVariableFlags mask, bool on) => Flags = on ? Flags | mask : Flags & ~mask;

    /// <summary>The value as <see cref="SetFromText"/> reads it.</summary>
    public string Format() => Type switch
    {
        ConsoleVariableType.Text => text,
        ConsoleVariableType.Int => number.ToString(CultureInfo.InvariantCulture),
        ConsoleVariableType.Float => real.ToString(CultureInfo.InvariantCulture),
        ConsoleVariableType.Color => string.Create(CultureInfo.InvariantCulture, $"{HexPrefix}{color.ToPacked():X8}"),
        ConsoleVariableType.Float2 => string.Create(CultureInfo.InvariantCulture, $"{vector.X} {vector.Y}"),
        ConsoleVariableType.Float3 => string.Create(CultureInfo.InvariantCulture, $"{vector.X} {vector.Y} {vector.Z}"),
        ConsoleVariableType.Float4 => string.Create(CultureInfo.InvariantCulture, $"{vector.X} {vector.Y} {vector.Z} {vector.W}"),
        _ => "",
    };

    /// <summary>Name, type and value.</summary>
    public string Describe() => $"{Key} {GameDefs.ConsoleVariableTypeName(Type)} = {Format()}";

    public override string ToString() => Format();

    /// <summary>Asking for a value of another type is reported; there is nothing in it.</summary>
    private T Read<T>(T value, ConsoleVariableType wanted)
    {
        if (Type != wanted) Util.Assert(false, $"{Key} is read as {GameDefs.ConsoleVariableTypeName(wanted)}");
        return value;
    }

    /// <summary>Red, green, blue and alpha of 0 to 255 with a blank between two.</summary>
    private bool ReadColor(string value)
    {
        string[] pieces = value.Split(' ');
        if (pieces.Length < 4)
        {
            DevConsole.LogPlain($"A colour has four numbers or begins with {HexPrefix}: {value}");
            return false;
        }
        if (!Util.TryParseInt(pieces[0], out int red) || !Util.TryParseInt(pieces[1], out int green)
            || !Util.TryParseInt(pieces[2], out int blue) || !Util.TryParseInt(pieces[3], out int alpha)) return false;
        color = new(red / 255f, green / 255f, blue / 255f, alpha / 255f);
        return true;
    }

    /// <summary>Red in the low byte. Bad digits leave the colour as it is, and still count as read.</summary>
    private bool ReadPackedColor(string value)
    {
        if (Util.TryParseHex(value.AsSpan(HexPrefix.Length), out uint packed)) color = Color.FromPacked(packed);
        else DevConsole.LogPlain($"These aren't the digits of a colour: {value}");
        return true;
    }

    /// <summary>Reads up to the first bad number, which becomes 0, or up to the end of the text.</summary>
    private bool ReadVector(string value, int count)
    {
        string[] pieces = value.Split(' ');
        for (int i = 0; i < count; i++)
        {
            if (i == pieces.Length) return false;
            bool read = Util.TryParseFloat(pieces[i], out float component);
            vector[i] = component;
            if (!read) return false;
        }
        return true;
    }
}
