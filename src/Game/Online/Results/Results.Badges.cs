using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// Small marks and bars that several screens put on their controls.
public sealed partial class Results
{
    private const int CaptionGap = 10, RankBarWidth = 60, RankBarHeight = 4;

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

    /// <summary>Puts the parts of the player's line in the header side by side: name, rank, how far the next one is, and points.</summary>
    public void DrawSplitCaption()
    {
        UiManager gui = UiManager.Instance;
        gui.RemoveChildren(ElementId.PlayerCaption);
        if (gui.FindControl(ElementId.PlayerCaption) is not { } caption || caption.Text.Split('|') is not [var name, var rank, var points, ..]) return;
        caption.SetText(name.Trim());
        // The parts go where the caption is, and hide with it: another page may be open.
        int first = gui.Controls.Count, place = gui.Controls.IndexOf(caption) + 1;
        float x = caption.Rect.Right + CaptionGap, middle = caption.Rect.Y + caption.Rect.Height / 2;
        if (rank.Length > 0) x = AddPart(ElementId.PlayerCaptionStart, rank, Palette.White50);
        if (DrawRankProgress(app.GetProfile(), (x, middle - RankBarHeight / 2, RankBarWidth, RankBarHeight), caption.LayerId)) x += RankBarWidth + CaptionGap;
        AddPart(ElementId.PlayerCaptionEnd, points, Palette.White75);
        foreach (UiControl part in gui.Controls[first..])
        {
            part.CopyVisibility(caption);
            if (place < first) gui.MoveControlBefore(part, gui.Controls[place++]);
        }

        float AddPart(ElementId element, string text, Color color)
        {
            UiControl part = gui.CreateLabel(element, x, caption.Rect.Y, text.Trim(), color, ControlFlags.Shadow | ControlFlags.Untranslated, caption.LayerId);
            part.ParentElement = ElementId.PlayerCaption;
            return part.Rect.Right + CaptionGap;
        }
    }

    /// <summary>A bar for the way from one rank to the next. False when there is none.</summary>
    internal static bool DrawRankProgress(UserProfile profile, Rect place, LayerId layer)
    {
        int done = profile.Points - profile.RankStartPoints, span = done + profile.PointsToNextRank;
        if (profile.RankStartPoints < 0 || span <= 0) return false;
        float filled = Math.Clamp((float)done / span, 0, 1) * place.Width;
        AddPanel(place with { Width = filled }, Palette.Amber);
        AddPanel(place with { X = place.X + filled, Width = place.Width - filled }, Palette.White20);
        return true;

        void AddPanel(Rect part, Color color)
        {
            if (part.Width > 0) UiManager.Instance.CreatePanel(ElementId.Automatic, part, color, layer: layer).ParentElement = ElementId.PlayerCaption;
        }
    }
}
