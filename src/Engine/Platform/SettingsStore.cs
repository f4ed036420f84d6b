using System.Globalization;
using System.Text;

namespace Lockwork.Engine.Platform;

/// <summary>Texts and numbers by key. Changes are seen at once and written to the file soon after, and at the end.</summary>
public sealed class SettingsStore
{
    /// <summary>Several changes in a row are written together.</summary>
    private static readonly TimeSpan SoonAfter = TimeSpan.FromSeconds(0.5);

    /// <summary>Ends the name of a copy from the last start: with the file a guest would lose his login, and all that he has.</summary>
    private const string CopyEnding = ".before";

    private readonly Dictionary<string, object> values = [];
    private readonly Lock writing = new();
    private readonly string? file;
    private readonly Timer? timer;

    /// <summary>What isn't written yet; null for a key that was deleted.</summary>
    private Dictionary<string, object?> changes = [];

    /// <summary>The file was whole at the start, and will be copied before it changes.</summary>
    private bool copies;

    /// <summary>The timer runs.</summary>
    private bool soon;

    /// <summary>In memory only.</summary>
    public SettingsStore() { }

    /// <summary>False while the file can't be written, which is tried again with each change, and when it couldn't be read at the start.</summary>
    public bool IsKept { get; private set; } = true;

    private SettingsStore(string file)
    {
        try
        {
            if (File.Exists(file)) copies = Read(File.ReadAllLines(file), values);
            if (!copies && File.Exists(file) && File.Exists(file + CopyEnding)) TakeMissing(File.ReadAllLines(file + CopyEnding));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Nor is it written, or all that it holds would be lost.
            Host.Log.Warning($"The settings can't be read: {e.Message}");
            IsKept = false;
            return;
        }
        this.file = file;
        timer = new Timer(_ => Save());
    }

    /// <summary>The store kept in this file. What a damaged one lacks is as it was at the last start.</summary>
    public static SettingsStore Open(string file) => new(file);

    public bool Has(string key)
    {
        lock (values) return values.ContainsKey(key);
    }

    /// <summary>A missing key, or one that holds another kind of value, gives the default.</summary>
    public string GetText(string key, string missing = "") => Get(key) as string ?? missing;
    public int GetInt(string key, int missing = 0) => Get(key) as int? ?? missing;
    public float GetFloat(string key, float missing = 0) => Get(key) as float? ?? missing;

    public void Set(string key, string value) => Put(key, value);
    public void Set(string key, int value) => Put(key, value);
    public void Set(string key, float value) => Put(key, value);

    /// <summary>
    /// Writes texts that belong together at once, unless another game has set the first one since this game began: then both
    /// go on with the other's.
    /// </summary>
    public void Agree(params (string Key, string Text)[] texts)
    {
        lock (writing)
        {
            try
            {
                using IDisposable? turn = file == null ? null : SafeFile.TakeTurn(file);
                Dictionary<string, object> all = [];
                if (File.Exists(file)) Read(File.ReadAllLines(file), all);
                if (all.GetValueOrDefault(texts[0].Key) is string other && other != GetText(texts[0].Key))
                    texts = [.. texts.Select(own => (own.Key, all.GetValueOrDefault(own.Key) as string ?? own.Text))];
                foreach ((string key, string text) in texts) all[key] = text;
                if (file != null) SafeFile.Write(file, Encoding.UTF8.GetBytes(Format(all)), secret: true);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // The next save tells.
            }
        }
        foreach ((string key, string text) in texts) Set(key, text);
    }

    public void Delete(string key)
    {
        lock (values)
            if (values.Remove(key)) NoteChange(key, null);
    }

    public void DeleteAll()
    {
        lock (values)
        {
            foreach (string key in values.Keys) NoteChange(key, null);
            values.Clear();
        }
    }

    /// <summary>Writes now what isn't written yet. What another game has written meanwhile stays.</summary>
    public void Save()
    {
        if (file == null) return;
        lock (writing)
        {
            Dictionary<string, object?> own;
            Dictionary<string, object> all;
            lock (values)
            {
                soon = false;
                if (changes.Count == 0) return;
                (own, changes) = (changes, []);
                all = new(values);
            }
            try
            {
                using IDisposable? turn = SafeFile.TakeTurn(file);
                if (File.Exists(file))
                {
                    Copy(file);
                    all.Clear();
                    Read(File.ReadAllLines(file), all);
                    foreach ((string key, object? value) in own)
                    {
                        if (value != null) all[key] = value;
                        else all.Remove(key);
                    }
                }
                SafeFile.Write(file, Encoding.UTF8.GetBytes(Format(all)), secret: true);
                IsKept = true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                lock (values)
                    foreach ((string key, object? value) in own) changes.TryAdd(key, value);
                if (IsKept) Host.Log.Warning($"The settings can't be saved: {e.Message}");
                IsKept = false;
            }
        }
    }

    private void Copy(string file)
    {
        if (!copies) return;
        copies = false;
        try
        {
            File.Copy(file, file + CopyEnding, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The next start has another try.
        }
    }

    /// <summary>They count as changes, so that the file gets them back.</summary>
    private void TakeMissing(string[] lines)
    {
        Dictionary<string, object> before = [];
        Read(lines, before);
        foreach ((string key, object value) in before)
            if (values.TryAdd(key, value)) changes[key] = value;
    }

    private object? Get(string key)
    {
        lock (values) return values.GetValueOrDefault(key);
    }

    private void Put(string key, object value)
    {
        lock (values)
        {
            if (values.TryGetValue(key, out object? old) && old.Equals(value)) return;
            values[key] = value;
            NoteChange(key, value);
        }
    }

    private void NoteChange(string key, object? value)
    {
        // Later changes don't put it off: one value may change for minutes.
        if (!soon) timer?.Change(SoonAfter, Timeout.InfiniteTimeSpan);
        soon = true;
        if (file != null) changes[key] = value;
    }

    /// <summary>A line for each value: its kind, its key and the value, with tabs between.</summary>
    private static string Format(Dictionary<string, object> values)
    {
        var text = new StringBuilder();
        foreach ((string key, object value) in values)
        {
            string kind = value switch { string => "text", int => "int", _ => "float" };
            text.Append(kind).Append('\t').Append(Escape(key)).Append('\t');
            text.Append(Escape(Convert.ToString(value, CultureInfo.InvariantCulture)!)).Append('\n');
        }
        return text.ToString();
    }

    /// <summary>False when lines are damaged or gone.</summary>
    private static bool Read(string[] lines, Dictionary<string, object> values)
    {
        int damaged = 0;
        foreach (string line in lines)
        {
            string[] parts = line.Split('\t');
            if (parts.Length == 3 && Parse(parts[0], Unescape(parts[2])) is { } value) values[Unescape(parts[1])] = value;
            else damaged++;
        }
        if (damaged > 0) Host.Log.Warning($"The settings file is damaged: {damaged} of {lines.Length} lines are left out.");
        return damaged == 0 && lines.Length > 0;
    }

    private static object? Parse(string kind, string value) => kind switch
    {
        "text" => value,
        "int" when int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) => number,
        "float" when float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) => number,
        _ => null,
    };

    private static string Escape(string text) =>
        text.Replace("\\", "\\\\").Replace("\t", "\\t").Replace("\n", "\\n").Replace("\r", "\\r");

    private static string Unescape(string text)
    {
        if (!text.Contains('\\')) return text;
        var plain = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length; i++)
        {
            bool escaped = text[i] == '\\' && i + 1 < text.Length;
            plain.Append(!escaped ? text[i] : text[++i] switch { 't' => '\t', 'n' => '\n', 'r' => '\r', var other => other });
        }
        return plain.ToString();
    }
}
