namespace Lockwork.Engine.Scenes;

/// <summary>A level's text says something that can't be done.</summary>
internal sealed class SceneError(int line, string what) : Exception(what)
{
    public int Line => line;
}
