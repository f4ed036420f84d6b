namespace Lockwork.Engine.Scenes;

/// <summary>What names mean in one template; what it doesn't know, the table around it may.</summary>
internal sealed class NameTable<T>(NameTable<T>? around) where T : class
{
    private readonly Dictionary<string, T> own = [];

    public T? Find(string name) => own.GetValueOrDefault(name) ?? around?.Find(name);

    public void Set(string name, T thing) => own[name] = thing;

    /// <summary>For a model's nodes, whose names may come twice.</summary>
    public void Offer(string name, T thing) => own.TryAdd(name, thing);
}
