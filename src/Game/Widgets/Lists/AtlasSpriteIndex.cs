namespace Lockwork.Game.Widgets;

/// <summary>A sprite of an atlas; an index below 0 is none.</summary>
public readonly record struct AtlasSpriteIndex(SpriteAtlas? Atlas, int Index);
