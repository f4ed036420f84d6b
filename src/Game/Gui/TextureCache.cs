using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>Keeps a few textures by name and lets go of the oldest for a new one.</summary>
public sealed class TextureCache(int slotCount)
{
    public int SlotCount => slotCount;

    public void Put(string name, Texture texture) => throw new NotImplementedException();

    public Texture? Find(string name) => throw new NotImplementedException();
}
