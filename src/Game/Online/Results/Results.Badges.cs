using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// Small marks and bars that several screens put on their controls.
public sealed partial class Results
{

    /// <summary>A sprite at the right edge of a control, in place of the one before.</summary>
    /// <param name="vertical">Above 0 on the control's upper edge, below 0 beside its first line, 0 in its middle.</param>
    public UiControl? AttachBadge(UiControl control, ElementId element, string sprite, int vertical, int offsetX, float scale)
    {
        UiManager gui = UiManager.Instance;
        gui.RemoveControlTree(element);
        SpriteAtlas? atlas = Array.Find([app.SharedAtlas, app.InterfaceAtlas, app.Pictures.SignInAtlas], page => page?.FindSprite(sprite) >= 0);
        if (atlas == null) return null;
        atlas.GetSpriteSizeByName(sprite, out int width, out int height);
        Vector2 size = new(width * scale, height * scale);
        float middle = vertical > 0 ? 0 : (vertical < 0 && control.TextBlock is { } line ? line.Height : control.Rect.Height) / 2;
        float y = control.Rect.Y + middle - size.Y / 2;
        UiControl? badge = gui.CreateSizedSpriteByName(element, (control.Rect.Right + offsetX, y, size.X, size.Y), atlas, sprite, layer: control.LayerId);
        if (badge == null) return null;
        badge.ParentElement = control.ElementId;
        // It goes where the control is, and hides with it: another page may be open.
        badge.CopyVisibility(control);
        if (gui.Controls[gui.Controls.IndexOf(control) + 1] is var next && next != badge) gui.MoveControlBefore(badge, next);
        return badge;
    }

    /// <summary>The platform's mark at the lower right corner of a picture, where the platform can do one of these things.</summary>
    private void AddItemCornerBadge(int x, int y, int width, int height, LayerId layer, uint mask)
    {
        if (PlatformServices.Instance is not { } services || (services.Capabilities & mask) == 0) return;
        string sprite = services.Code + "_badge";
        app.Pictures.SignInAtlas!.GetSpriteSizeByName(sprite, out int badgeWidth, out int badgeHeight);
        UiManager.Instance.CreateSpriteByName(ElementId.PlatformBoards, x + width - badgeWidth, y + height - badgeHeight, app.Pictures.SignInAtlas, sprite, layer: layer);
    }
}
