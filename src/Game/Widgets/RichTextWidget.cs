using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>Shows a marked-up text, scrolls it, and follows its links.</summary>
public sealed class RichTextWidget : ScrollPanel
{
    /// <summary>Between the longest lines and the scrollbar.</summary>
    private const int BarMargin = 8;

    private static readonly Color linkColor = new(0, 0.6784314f, 1);

    private RichTextRun[] runs = [];
    private bool linksTrusted;
    private bool released;

    public RichTextWidget() => ScrollbarShiftX = 5;

    /// <summary>Of the text as laid out.</summary>
    public int ContentHeight { get; private set; }

    /// <param name="trusted">The text ships with the game, so its links may run console commands.</param>
    public void SetText(string text, EmptyHandler? style = null, bool trusted = false)
    {
        int width = (int)OwnerControl.Rect.Width;
        RichTextRun[]? laidOut = Gui.LayoutRichText(OwnerControl.Flags, text, width, out _, out int height, style, keepWidth: true);
        if (OwnerControl.Has(ControlFlags.ClipRichText) && OwnerControl.Rect.Height > 0 && height > OwnerControl.Rect.Height)
            laidOut = Gui.LayoutRichText(OwnerControl.Flags, text, width - BarMargin, out _, out height, style, keepWidth: true);
        if (laidOut == null) DevConsole.PrintForced("This text can't be shown: " + text);
        runs = laidOut ?? [];
        ContentHeight = height;
        linksTrusted = trusted;
        if (OwnerControl.Rect.Height == 0) OwnerControl.Rect.Height = height;
        Stop(0);
    }

    public override int ContentSize() => ContentHeight;

    /// <summary>A click is for the links alone.</summary>
    public override bool ClickActivates()
    {
        released = IsTap;
        return false;
    }

    public override bool WantsHighlight() => FindLink() != null;

    public override void Draw()
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        bool clips = OwnerControl.Has(ControlFlags.ClipRichText);
        if (clips) Util.SetClipRect(rect);
        UpdateInertia();
        if (released || Gui.Input.PressedThisFrame) FollowLink();
        released = false;

        Vector2 origin = Origin;
        foreach (RichTextRun run in runs)
        {
            bool inSight = IsInSight(run, origin, out Rect place);
            if (run.Kind == RichTextRunKind.Icon) DrawIcon(run, place);
            else if (inSight) DrawText(run, place);
        }
        if (clips) Util.TakeClipFlag();
        DrawScrollbar();
    }

    /// <summary>Where the text begins: a short one in the middle, if it is to be.</summary>
    private Vector2 Origin
    {
        get
        {
            ref readonly Rect rect = ref OwnerControl.Rect;
            float room = OwnerControl.Has(ControlFlags.Middle) ? MathF.Max(0, rect.Height - ContentHeight) : 0;
            return new(rect.X, rect.Y - Offset + room / 2);
        }
    }

    /// <summary>False for a piece that has been scrolled away.</summary>
    private bool IsInSight(RichTextRun run, Vector2 origin, out Rect place)
    {
        place = new(origin.X + run.X, origin.Y + run.Y, run.Width, run.Height);
        return Util.RectsOverlap(place, OwnerControl.Rect);
    }

    /// <summary>A link opens when it was pressed and then let go.</summary>
    private void FollowLink()
    {
        if (FindLink() is not { } link) return;
        if (!released) link.PressSerial = Gui.Input.PressCount;
        else if (link.PressSerial == Gui.Input.PressCount) Gui.OpenLink(OwnerControl.ElementId, link.Link!, linksTrusted);
    }

    /// <summary>The link nearest to the pointer, as far from it as a finger may be.</summary>
    private RichTextRun? FindLink()
    {
        if (Gui.CurrentLayer != 0 && Gui.CurrentLayer != OwnerControl.LayerId) return null;
        Vector2 pointer = ScreenRenderer.PointerPosition, origin = Origin;
        RichTextRun? nearest = null;
        float reach = ScreenRenderer.ThreeMillimetreUnits;
        foreach (RichTextRun run in runs)
        {
            if (run.Link == null || !IsInSight(run, origin, out Rect place)) continue;
            float distance = Util.DistanceToRect(place, pointer);
            if (distance > reach) continue;
            (nearest, reach) = (run, distance);
        }
        return nearest;
    }

    /// <summary>It may hang down from its line, and so be in sight longer.</summary>
    private void DrawIcon(RichTextRun run, in Rect place)
    {
        if (AppController.Instance?.BadgeAtlas is not { } atlas) return;
        if (Util.RectsOverlap(place with { Height = atlas.GetSpriteHeight(run.Icon) }, OwnerControl.Rect))
            atlas.DrawSpriteAt((int)place.X, (int)place.Y, run.Icon, OwnerControl.GetColor());
    }

    private void DrawText(RichTextRun run, in Rect place)
    {
        Color color = run.ColorIn(OwnerControl.GetColor());
        if (run.Link != null)
        {
            color = linkColor with { A = color.A };
            Gui.FillRectXYWH(place.X, place.Bottom - 1, place.Width, 1, color);
        }
        run.Block ??= Gui.CreateTextBlock(run.Text, run.Flags);
        Gui.DrawTextBlockAt(place.X, place.Y, run.Block, color, run.Flags);
    }
}
