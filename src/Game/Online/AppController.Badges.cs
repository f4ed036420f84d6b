namespace Lockwork.Game.App;

// Small marks and bars that several screens put on their controls.
public partial class AppController
{
    /// <summary>The platform's badge at the corner of a picture.</summary>
    public void AddItemCornerBadge(int x, int y, int width, int height, ControlFlags flags, uint mask) { }

    /// <summary>A sprite at the right edge of a control, in place of the one before.</summary>
    /// <param name="vertical">Above 0 at the control's top, below 0 on its top line, 0 in its middle.</param>
    public UiControl? AttachBadge(UiControl control, ElementId element, string sprite, int vertical, int offsetX, float scale) => null;

    /// <summary>The player's line in the header, with a bar for the rank.</summary>
    public void DrawSplitCaption() { }

    public void DrawRankProgress(UserProfile profile, int x, int y, int width, int height, Engine.Graphics.Color color, ElementId done, ElementId rest) { }
}
