using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>A picture known by name, loaded when it is first needed and then only once.</summary>
public sealed class LazyTexture
{
    private LazyTexture(string name, ArchiveIndex? archive) => throw new NotImplementedException();

    public string Name => throw new NotImplementedException();

    /// <summary>The same object for the same name, whatever the archive.</summary>
    public static LazyTexture FindOrCreate(string name, ArchiveIndex? archive = null) => throw new NotImplementedException();

    /// <summary>Null when it couldn't be loaded; it is not tried again.</summary>
    public Texture? GetTexture() => throw new NotImplementedException();

    public void Draw(float x, float y, Color color) => throw new NotImplementedException();
}
