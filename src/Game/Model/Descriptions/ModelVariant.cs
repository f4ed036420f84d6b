namespace Lockwork.Game.Model;

/// <summary>One of several forms in which a firearm can be shown, such as another calibre.</summary>
public sealed class ModelVariant
{
    /// <param name="line">Name, caption, text, rounds, value and flags with one blank between two.</param>
    public ModelVariant(string line)
    {
        string[] fields = line.Split(' ');
        Util.Assert(fields.Length > 5);
        Name = Field(0);
        Caption = Field(1);
        Text = Field(2);
        if (fields.Length > 3) Capacity = Util.ParseInt(fields[3]);
        if (fields.Length > 4) Value = Util.ParseInt(fields[4]);
        if (fields.Length > 5 && Util.TryParseHex(fields[5], out uint flags)) Flags = flags;

        string Field(int index) => index < fields.Length ? fields[index] : "";
    }

    /// <summary>For a variant that the description leaves out.</summary>
    /// <param name="number">From 1 on.</param>
    public ModelVariant(int number)
    {
        string ending = number > 1 ? ModelPart.BlankMark + Util.FormatInt(number) : "";
        (Name, Caption, Text) = ("variant" + ending, "slide" + ending, "bolt" + ending);
    }

    public string Name { get; }

    /// <summary>Names the node that moves when this form is fired.</summary>
    public string Caption { get; }

    /// <summary>Names the node that goes along with it.</summary>
    public string Text { get; }

    public int Capacity { get; }
    public int Value { get; }
    public uint Flags { get; }
}
