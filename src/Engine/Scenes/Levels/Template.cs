using System.Numerics;

namespace Lockwork.Engine.Scenes;

/// <summary>A thing that a level can place any number of times. Nothing of it exists before.</summary>
public sealed class Template
{
    internal Template(Level level, string name)
    {
        Level = level;
        Name = name;
    }

    public string Name { get; }

    private Level Level { get; }

    /// <summary>Null until its lines are read.</summary>
    internal ObjectPlan? Plan { get; set; }

    /// <summary>The objects have their places and values before the first creation step runs.</summary>
    public SceneObject Place(Vector3 position, Quaternion rotation) => Level.Place(this, position, rotation);
}
