using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// The arrows that show a new player where to press. They bounce towards it.
public sealed partial class Tutorial
{
    private const int GuideArrowWidth = 40, GuideArrowHalfHeight = 16;

    private static readonly Rect whole = new(0, 0, 1, 1), mirrored = new(1, 0, -1, 1);

    /// <summary>Left of the place, and points to the right.</summary>
    public void DrawGuideArrowLeft(float x, float y) => DrawGuideArrow(x - GuideArrowWidth - GuideArrowBounce(), y, mirrored);

    /// <summary>Right of the place, and points to the left.</summary>
    private void DrawGuideArrowRight(float x, float y) => DrawGuideArrow(x + GuideArrowBounce(), y, whole);

    private void DrawGuideArrow(float x, float y, in Rect part)
    {
        if (app.Pictures.GuideArrowAtlas is not { } atlas) return;
        atlas.DrawSpritePart(new(x, y - GuideArrowHalfHeight, atlas.GetSpriteWidth(0), atlas.GetSpriteHeight(0)), 0, part, Color.White);
    }
}
