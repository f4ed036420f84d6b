using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>Keeps a few textures by name and lets go of the oldest for a new one.</summary>
public sealed class TextureCache(int slotCount)
{
    private readonly (string Name, Texture? Texture, double Time)[] slots = new (string, Texture?, double)[slotCount];

    /// <summary>A name that is there already takes another place, and is still found at its first.</summary>
    public void Put(string name, Texture texture)
    {
        double now = Util.SecondsSinceClockStart(), oldest = now;
        int chosen = 0;
        for (int i = 0; i < slots.Length; i++)
        {
            if (slots[i].Texture == null)
            {
                chosen = i;
                break;
            }
            if (slots[i].Time >= oldest) continue;
            oldest = slots[i].Time;
            chosen = i;
        }
        slots[chosen] = (name, texture, now);
    }

    public Texture? Find(string name)
    {
        foreach ((string stored, Texture? texture, _) in slots)
            if (stored == name) return texture;
        return null;
    }
}
