namespace Lockwork.Engine.Graphics;

/// <summary>How a material is drawn. Names are paths: <c>family/name</c>, and <c>family/variant/name</c> for its variants.</summary>
public sealed class Shader
{
    internal Shader(string name) => Name = name;

    public string Name { get; }

    /// <summary>Null when there is none of this name.</summary>
    public static Shader? Find(string name) => throw new NotImplementedException();
}
