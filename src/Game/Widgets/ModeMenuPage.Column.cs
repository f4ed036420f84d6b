using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

// The column of modes, and small columns of the same kind beside one of its buttons.
public abstract partial class ModeMenuPage
{
    private const int NarrowIndent = 3, WideIndent = 15, WideFrom = 801;

    private static int TextIndent => ScreenRenderer.ScreenWidth < WideFrom ? NarrowIndent : WideIndent;

    /// <summary>How high each of so many buttons is in a column: as a finger likes it, less where there is no room.</summary>
    public static int FitButtonWidth(int count, int available)
    {
        float millimetres = GameDefs.SizeClassValueD();
        int wanted = ScreenRenderer.MillimetresToUnits(millimetres);
        if (count <= 0)
        {
            AppLog.LogError("A column without buttons");
            return wanted;
        }
        if (count * wanted <= available && ScreenRenderer.SizeClass >= ScreenSizeClass.LargePhone) return wanted;
        return Math.Min(available / count, ScreenRenderer.MillimetresToUnits(MathF.Truncate(1.5f * millimetres)));
    }

    /// <summary>A small column of modes on a layer of its own, beside a button.</summary>
    /// <param name="way">1 at its right, -1 at its left.</param>
    public static void CreateModeButtonsNextTo(ElementId button, int way, ElementId[] ids, string[] captions, LayerId layer, int extraWidth = 0)
    {
        Rect beside = Gui.GetControlRect(button);
        int indent = TextIndent, height = (int)beside.Height, width = extraWidth + captions.Max(CaptionWidth) + 2 * indent;
        int x = (int)(way > 0 ? beside.Right + 4 : beside.X - 4 - width), y = Math.Min((int)beside.Y, ScreenRenderer.ScreenHeight - ids.Length * height);
        BadgeButtonSkin.SetTextIndent(indent, layer);
        Gui.CloseLayer(layer);
        Gui.PushLayer(layer, overlay: false);
        // Nothing of the list behind it may be read between its captions.
        Gui.CreatePanel(ElementId.Automatic, (x, y, width, ids.Length * height), column with { A = 1 }, ControlFlags.InputShield, layer);
        MainDialogs.DrawShade(x, y, width, ids.Length * height, layer);
        MainDialogs.DrawVerticalDivider(x, y, ids.Length * height, layer);
        MainDialogs.DrawVerticalDividerReversed(x + width - 1, y, ids.Length * height, layer);
        for (int i = 0; i < ids.Length; i++)
            Gui.CreateButton(ids[i], (x, y + i * height, width, height), captions[i],
                GameDefs.ControlTextFlags() | ControlFlags.Middle | (i == 0 ? ControlFlags.TopSeparator : ControlFlags.None), layer).Skin = MainDialogs.MenuSkin;
        Gui.AnimateLayer((uint)layer, Color.White with { A = 0 }, 0.3f, TweenFlags.ByLayer | TweenFlags.OwnColor | TweenFlags.Reverse);
    }

    /// <summary>Also shows again what the layer had covered.</summary>
    public static void CloseCurrentLayer() => Gui.PopLayer();

    /// <summary>A marked-up text in the middle of the content. Returns where it begins.</summary>
    protected Rect AddFramedText(int width, int height, string text, ControlFlags flags = ControlFlags.None, ElementId id = ElementId.Automatic)
    {
        // A short text has a low frame.
        Gui.LayoutRichText(flags | ControlFlags.Shadow, text, Math.Min(width, ContentWidth) - 28, out _, out int textHeight);
        Rect place = AddFrame(width, Math.Min(height, textHeight + 24));
        Gui.CreateRichText(id, (place.X + 14, place.Y + 10, place.Width - 28, place.Height - 20), text, Palette.White90, null,
            flags | ControlFlags.Shadow | ControlFlags.ClipRichText, Layer);
        return place;
    }

    /// <summary>An empty panel in the middle of the content, no larger than that.</summary>
    protected Rect AddFrame(int width, int height)
    {
        (width, height) = (Math.Min(width, ContentWidth), Math.Min(height, ContentHeight));
        var place = new Rect(ColumnWidth + (ContentWidth - width) / 2, HeaderHeight + (ContentHeight - height) / 2, width, height);
        Gui.CreatePanel(ElementId.Automatic, place, Palette.Black60, layer: Layer);
        Gui.CreateFrame(ElementId.Automatic, place, 1, Palette.White30, layer: Layer);
        return place;
    }

    /// <summary>Returns its width.</summary>
    private int LayoutModeButtons()
    {
        bool[] shown = [.. Modes.Select(mode => !Has(MenuPageOptions.SharesButtons) || IsModeEnabled(mode, inPopup: false))];
        int available = ScreenRenderer.ScreenHeight - HeaderHeight - BarHeight, indent = TextIndent;
        int extra = BitOperations.PopCount((uint)(options & (MenuPageOptions.Search | MenuPageOptions.FirstToggle | MenuPageOptions.SecondToggle)));
        ButtonHeight = FitButtonWidth(shown.Count(static isShown => isShown) + extra, available);
        BadgeButtonSkin.SetTextIndent(indent, 0);
        int width = Math.Max(MinColumnWidth, Enumerable.Range(0, Modes.Length).Max(ModeButtonWidth) + 2 * indent);
        Gui.CreatePanel(ElementId.Automatic, (0, HeaderHeight, width, available), column, ControlFlags.InputShield, Layer);
        MainDialogs.DrawShade(0, HeaderHeight, width, available, Layer);
        MainDialogs.DrawVerticalDivider(width, HeaderHeight, available, Layer);
        int y = HeaderHeight;
        for (int i = 0; i < Modes.Length; i++)
        {
            if (!shown[i]) continue;
            Gui.CreateButton(Modes[i], (0, y, width, ButtonHeight), Captions[i], GameDefs.ControlTextFlags() | ControlFlags.Middle, Layer).Skin = MainDialogs.MenuSkin;
            y += ButtonHeight;
        }
        return width;
    }
}
