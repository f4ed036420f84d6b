using System.Text;

namespace Lockwork.Game.Online;

/// <summary>A list of texts in a file that only this device can read.</summary>
public sealed class StringListSaveFile : SecureSaveFile
{
    private const string ItemTag = "ITEM";

    public List<string> Items { get; } = [];

    public int Count => Items.Count;

    public void Add(string text) => Items.Add(text);

    /// <summary>Empty where there is none.</summary>
    public string GetAt(int index) => index >= 0 && index < Items.Count ? Items[index] : "";

    /// <summary>Does nothing where there is none.</summary>
    public void RemoveAt(int index)
    {
        if (index >= 0 && index < Items.Count) Items.RemoveAt(index);
    }

    public override void Clear() => Items.Clear();

    protected override string HeaderText => "LOCKWORK LIST 1";

    /// <summary>Empty texts are left out.</summary>
    protected internal override string WriteText()
    {
        var text = new StringBuilder();
        foreach (string item in Items)
            if (item.Length > 0) Util.AppendRecord(text, ItemTag, item);
        return text.ToString();
    }

    /// <summary>Adds to what the list holds.</summary>
    protected internal override void ReadText(string text)
    {
        for (int position = 0; position < text.Length;) Items.Add(Util.ReadRecord(text, ref position, ItemTag));
    }
}
