using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>A sprite with the look that it is to be drawn in.</summary>
public readonly record struct SpriteRef(SpriteAtlas Atlas, int Index, Color Color, float Scale = 1)
{
    public int Width => (int)(Scale * (Atlas.GetSprite(Index)?.Width ?? 0));
}
