namespace Lockwork.Engine.Platform;

/// <summary>Texts and numbers by key. Changes are seen at once and written to the file soon after, and at the end.</summary>
public class SettingsStore
{
    /// <summary>In memory only, until <see cref="Open"/> gives a store with a file.</summary>
    public SettingsStore() { }

    /// <summary>The store kept in this file; a damaged file starts an empty one.</summary>
    public static SettingsStore Open(string file) => throw new NotImplementedException();

    public bool Has(string key) => throw new NotImplementedException();

    /// <summary>A missing key, or one that holds another kind of value, gives the default.</summary>
    public string GetText(string key, string missing = "") => throw new NotImplementedException();
    public int GetInt(string key, int missing = 0) => throw new NotImplementedException();
    public float GetFloat(string key, float missing = 0) => throw new NotImplementedException();
    public void Set(string key, string value) => throw new NotImplementedException();
    public void Set(string key, int value) => throw new NotImplementedException();
    public void Set(string key, float value) => throw new NotImplementedException();
    public void Delete(string key) => throw new NotImplementedException();
    public void DeleteAll() => throw new NotImplementedException();

    /// <summary>Writes now what isn't written yet.</summary>
    public void Save() => throw new NotImplementedException();
}
