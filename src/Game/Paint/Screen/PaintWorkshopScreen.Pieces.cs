/*
 * Holds the building blocks that the panel's methods share, all placed from the panel's rectangle.
 * Slider moves the caller's y down; Button and Buttons instead take a row counted from the bottom,
 * which RowPlace turns into a rectangle. AddPicture and SubTitle show which picture or part a zone
 * has.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

// The pieces that the panel is put together from.
public sealed partial class PaintWorkshopScreen
{
    /// <summary>
    /// The frame is made even without a picture, so that there is something to press. A missing
    /// picture or atlas only leaves it empty.
    /// </summary>
    private void AddPicture(DecalTexture? picture, Rect place)
    {
        Gui.CreatePanel(ElementId.DecalImage, place, Palette.White05, ControlFlags.TakesPress | ControlFlags.Highlightable, LayerId.WorkshopPanel).HighlightColor = Palette.White20;
        Gui.CreateFrame(ElementId.Automatic, place, 1, Palette.White30, layer: LayerId.WorkshopPanel);
        if (picture == null || DecalCatalogue.GetDecalAtlas(picture.Section, picture.Bundle) is not { } sheet) return;
        // The picture's place in its group is its sprite's number in the atlas: with two pictures
        // before it, the index is 2. Both must therefore keep the same order.
        int index = DecalCatalogue.GetGroup(picture.Section, picture.Bundle).TakeWhile(other => other != picture).Count();
        // A decal is tinted with its zone's colour, made opaque; a pattern keeps its own colours.
        Color color = Kind == ZoneKind.Decal ? Workshop.GetColor(PaletteIndex) with { A = 1 } : Palette.White;
        var inner = new Rect(place.X + 3, place.Y + 3, place.Width - 6, place.Height - 6);
        if (Gui.CreateSizedSprite(ElementId.Automatic, inner, sheet, index, layer: LayerId.WorkshopPanel) is { } sprite) sprite.Color = color;
    }

    /// <summary>
    /// Without a picture this names the part that the selected zone paints, and is empty if there
    /// is no such part or name.
    /// </summary>
    private string SubTitle(DecalTexture? picture) => picture != null ? PictureName(picture.Asset)
        : Workshop.Selected is RendererPaintLayer { Renderer: { } part } ? part.Object.Get<ModelPart>()?.DisplayName ?? "" : "";

    /// <summary>The server may have pictures that this game has no name for.</summary>
    private static string PictureName(string asset)
    {
        string name = Gui.LookupString($"picture_{asset}", forceCaption: false, out bool found);
        // Makes a name from the asset's: "a" becomes "A", and "old_star" becomes "old star".
        return found ? name : asset.Length == 1 ? asset.ToUpperInvariant() : asset.Replace('_', ' ');
    }

    /// <summary>
    /// Values are percent and are clamped, so one out of range stands at the slider's end. In the
    /// open panel the slider gets 170 - 12 - 46 = 112.
    /// </summary>
    private void Slider(ref float y, ElementId element, string caption, float value, ControlFlags flags = ControlFlags.None)
    {
        Gui.CreateLabel(ElementId.Automatic, (panel.X + Inset, y, CaptionWidth, 20), caption, Palette.White80, ControlFlags.Middle | ControlFlags.FitToWidth, LayerId.WorkshopPanel);
        Gui.CreateSlider(element, (panel.X + Inset + CaptionWidth, y, panel.Width - 2 * Inset - CaptionWidth, 20), 8, 8, Math.Clamp(value, 0, 100),
            Palette.White60, Palette.White75, Palette.Amber, flags, LayerId.WorkshopPanel);
        y += SliderStep;
    }

    /// <summary>A few lines below the title that say what to do.</summary>
    private void Note(string text) => Gui.CreateRichText(ElementId.Automatic, (panel.X + Inset, panel.Y + TitleHeight + 8, panel.Width - 2 * Inset, 130), Gui.Translate(text), Palette.White80,
        layer: LayerId.WorkshopPanel);

    private void Label(int top, string text, ControlFlags flags, Color color, int height) =>
        Gui.CreateLabel(ElementId.Automatic, (panel.X + Inset + 1, panel.Y + top, panel.Width - 2 * Inset - 2, height), text, color, flags | ControlFlags.FitToWidth, LayerId.WorkshopPanel);

    /// <param name="row">From the bottom, 0 on.</param>
    private void Button(int row, ElementId element, string caption, ControlSkin? skin = null)
    {
        UiControl button = Gui.CreateButton(element, RowPlace(row), caption, ControlFlags.Bold, LayerId.WorkshopPanel);
        if (skin != null) button.Skin = skin;
    }

    /// <summary>
    /// Shares one row between two buttons: 158 less the gap of 4 gives 77 each. The width is fixed
    /// at half, so a third would run out of the panel.
    /// </summary>
    private void Buttons(int row, params ReadOnlySpan<(ElementId Element, string Caption)> pair)
    {
        Rect place = RowPlace(row);
        float width = (int)((place.Width - Gap) / 2);
        for (int i = 0; i < pair.Length; i++)
            Gui.CreateButton(pair[i].Element, (place.X + i * (width + Gap), place.Y, width, place.Height), pair[i].Caption, ControlFlags.Bold, LayerId.WorkshopPanel);
    }

    /// <summary>
    /// With buttons of 30, row 0 starts 35 + 34 + 2 = 71 above the panel's bottom and row 1 at 105.
    /// Row 0 thus ends 6 above the tabs.
    /// </summary>
    private Rect RowPlace(int row) => new(panel.X + Inset, panel.Bottom - TabHeight - (row + 1) * (ButtonSize + Gap) - 2, panel.Width - 2 * Inset, ButtonSize);
}
