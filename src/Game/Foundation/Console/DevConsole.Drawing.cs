using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

// What stands on the screen whether the console is open or not: watches, notices and the frame rate.
public sealed partial class DevConsole
{
    private const ControlFlags NoticeFont = ControlFlags.Small | ControlFlags.Bold | ControlFlags.Tiny;

    /// <summary>Seconds until they go.</summary>
    private const float NoticeTime = 10, WatchTime = 5;

    private readonly OrderedDictionary<string, ConsoleWatch> watches = [];
    private int noticeFrame = -1;

    /// <summary>Shows a value by its name, for as long as it is set again at least every five seconds.</summary>
    public static void Watch(string name, string text) => running?.SetWatch(name, text);

    /// <summary>Only while the variable is on.</summary>
    public static void WatchIf(ConsoleVariable variable, string name, string text)
    {
        if (variable.GetBool()) Watch(name, text);
    }

    /// <summary>Over everything else that the GUI draws.</summary>
    public void DrawPass()
    {
        Gui.ConsoleDrawing = true;
        // A list that was being drawn may have left its clipping behind.
        Util.TakeClipFlag();
        try
        {
            if (active) DrawPanel();
            // Below the panel, where they hide nothing of it.
            float top = active ? (VisibleLineCount + 1) * LineHeight : 0;
            DrawFrameRate(top);
            DrawNotices(DrawWatches(top));
        }
        catch (Exception e)
        {
            AppLog.LogError($"The console can't be drawn: {e}");
        }
        finally
        {
            Gui.ConsoleDrawing = false;
        }
    }

    private void SetWatch(string name, string text)
    {
        text = WithTime(text);
        if (!watches.TryGetValue(name, out ConsoleWatch? watch))
        {
            watches.Add(name, watch = new ConsoleWatch());
            LogPlain($"Watching {name}: {text}");
        }
        watch.Update(text);
    }

    /// <summary>Returns where their box ends.</summary>
    private float DrawWatches(float top)
    {
        if (watches.Count == 0) return top;
        Vector2 size = new(0, 2);
        foreach ((_, ConsoleWatch watch) in watches)
        {
            Vector2 text = Gui.MeasureText(ControlFlags.None, watch.Shown);
            size = new(MathF.Max(size.X, text.X + 4), size.Y + text.Y + 2);
        }
        float strength = DrawBacking(top, size);
        float y = top + 2;
        foreach ((_, ConsoleWatch watch) in watches)
        {
            y += DrawLine(2, y, watch.Shown, Palette.Red.WithAlphaScale(strength), ControlFlags.None) + 2;
            watch.NoteDrawn(Util.ClockDelta());
        }
        for (int i = watches.Count - 1; i >= 0; i--)
            if (watches.GetAt(i).Value.Age > WatchTime) watches.RemoveAt(i);
        return top + size.Y;
    }

    private void DrawNotices(float y)
    {
        if (notices.Count == 0) return;
        // Once a frame, however often it is drawn.
        float step = noticeFrame == Host.Clock.Frame ? 0 : Util.ClockDelta();
        noticeFrame = Host.Clock.Frame;
        foreach (ConsoleLine notice in notices) notice.Age += step;
        notices.RemoveAll(static notice => notice.Age > NoticeTime);

        int fitting = (int)((ScreenRenderer.ScreenHeight - y) / Gui.MeasureText(NoticeFont, Prompt).Y);
        for (int i = Math.Max(0, notices.Count - fitting); i < notices.Count; i++)
        {
            string text = notices[i].Text;
            DrawBacking(y, Gui.MeasureText(NoticeFont, text));
            y += DrawLine(0, y, text, markColor, NoticeFont);
        }
    }

    private void DrawFrameRate(float y)
    {
        if (FpsBox <= 0) return;
        const int width = 72, height = 20;
        float x = ScreenRenderer.ScreenWidth - width;
        Gui.FillRectXYWH(x, y, width, height, Palette.Black90);
        Gui.DrawTextAt(x + 2, y + 2, stats.FpsText, Palette.Green, ControlFlags.Bold | ControlFlags.Shadow);
    }

    /// <summary>The pointer sees through it: then the result is one half.</summary>
    private static float DrawBacking(float y, Vector2 size)
    {
        var box = new Rect(0, y, size.X, size.Y);
        float strength = Util.PointerInRectHalfOpen(box) ? 0.5f : 1;
        Gui.FillRect(box, Palette.Black90.WithAlphaScale(strength));
        return strength;
    }

    /// <summary>Returns the text's height.</summary>
    private static float DrawLine(float x, float y, string text, Color color, ControlFlags font)
    {
        Vector2 size = Gui.MeasureText(font, text);
        Gui.DrawText(new(x, y, size.X, size.Y), text, color, font);
        return size.Y;
    }
}
