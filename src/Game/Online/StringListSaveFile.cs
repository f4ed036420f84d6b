using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>A list of texts in a file that only this device can read.</summary>
public sealed class StringListSaveFile : SecureSaveFile
{
    private const string ItemTag = "ITEM";

    /// <summary>What the file held when it was last read or written.</summary>
    private string[] known = [];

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

    /// <summary>What another game has added to the file since stays, and is in this list from now on.</summary>
    public override bool Write()
    {
        using IDisposable? turn = Path.Length == 0 ? null : SafeFile.TakeTurn(Path);
        ReadFile(text => Items.AddRange([.. ItemsIn(text).Except(known).Except(Items)]));
        if (!base.Write()) return false;
        known = [.. Items];
        return true;
    }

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
        known = [.. ItemsIn(text)];
        Items.AddRange(known);
    }

    private static List<string> ItemsIn(string text)
    {
        List<string> items = [];
        for (int position = 0; position < text.Length;) items.Add(Util.ReadRecord(text, ref position, ItemTag));
        return items;
    }
}
