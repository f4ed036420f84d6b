using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// Making controls. The id may be ElementId.Automatic; texts are translation keys; layer 0 is the screen itself.
// Each puts its control on screen and returns it, or the one that already has the id.
public sealed partial class UiManager
{
    /// <param name="width">0 or less: as wide as the caption, and so much wider.</param>
    public UiControl CreateButton(ElementId id, int x, int y, int width, int height, string text,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        if (width > 0) flags |= ControlFlags.FitToWidth;
        else width = (int)MeasureText(flags, TextOf(text, flags)).X - width;
        return RegisterControl(new(ControlKind.Button, id, x, y, width, height, text, flags, layer));
    }

    public UiControl CreateButtonInRect(ElementId id, in Rect rect, string text, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateButton(id, (int)rect.X, (int)rect.Y, (int)rect.Width, (int)rect.Height, text, flags, layer);

    /// <param name="width">0: as wide as the text; then x is the edge or the middle that the flags align by, and y likewise when the height is 0.</param>
    public UiControl CreateLabel(ElementId id, int x, int y, int width, int height, string text, ControlFlags flags, Color color, LayerId layer = 0) =>
        RegisterControl(NewLabel(id, x, y, width, height, text, flags, color, layer));

    public UiControl CreateLabelInRect(ElementId id, in Rect rect, string text, Color color, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateLabel(id, (int)rect.X, (int)rect.Y, (int)rect.Width, (int)rect.Height, text, flags, color, layer);

    /// <summary>A label that takes its second colour under the pointer.</summary>
    public UiControl CreateLabelAt(ElementId id, int x, int y, string text, Color color, Color highlight,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        UiControl label = NewLabel(id, x, y, 0, 0, text, flags | ControlFlags.Highlightable, color, layer);
        label.HighlightColor = highlight;
        return RegisterControl(label);
    }

    /// <summary>A text to press, with room for a finger around it.</summary>
    /// <param name="anchor">What x is: the left edge, the centre or the right edge.</param>
    public UiControl CreateHighlightLabel(ElementId id, int x, int y, int height, HorizontalAnchor anchor, string text, ControlFlags flags,
        Color color, Color highlight, LayerId layer = 0)
    {
        text = TextOf(text, flags);
        Vector2 size = MeasureText(flags, text);
        if (size.Y < height) flags |= ControlFlags.Middle;
        int width = (int)MathF.Ceiling(size.X);
        x = PlaceRow(x, 0, width, anchor);
        UiControl label = NewLabel(id, x, y, width, Math.Max((int)size.Y, height), text,
            flags | ControlFlags.Highlightable | ControlFlags.Untranslated, color, layer);
        label.HighlightColor = highlight;
        label.LineWidth = 16;
        return RegisterControl(label);
    }

    /// <summary>An underlined text; a click follows the link.</summary>
    public UiControl CreateLinkLabel(ElementId id, int x, int y, int width, int height, string text, string link, Color color, Color highlight,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        UiControl label = NewLabel(id, x, y, width, height, text, flags | ControlFlags.Highlightable | ControlFlags.Underline, color, layer);
        label.HintText = link;
        label.HighlightColor = highlight;
        return RegisterControl(label);
    }

    /// <summary>A label on a panel, with so much space to its left and right.</summary>
    public UiControl CreatePaddedLabel(ElementId id, int x, int y, int width, int height, int padding, string text, Color textColor, Color panelColor,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        CreatePanel(ElementId.Automatic, x, y, width, height, panelColor, layer: layer);
        return CreateLabel(id, x + padding, y, width - 2 * padding, height, text, flags, textColor, layer);
    }

    /// <summary>A marked-up text on a panel, with a bar above and below.</summary>
    public UiControl CreateFramedLabel(int barHeight, int padding, ElementId id, int x, int y, int width, int height, Color panelColor, Color barColor,
        string text, Color textColor, EmptyHandler? style = null, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        UiControl panel = CreatePanel(ElementId.Automatic, x, y, width, height, panelColor, layer: layer);
        UiControl label = CreateRichText(id, x + padding, y + padding, width - 2 * padding, height - 2 * padding, text, textColor, style, flags, layer);
        UiControl top = CreatePanel(ElementId.Automatic, x, y - barHeight, width, barHeight, barColor, layer: layer);
        UiControl bottom = CreatePanel(ElementId.Automatic, x, y + height, width, barHeight, barColor, layer: layer);
        panel.ParentElement = top.ParentElement = bottom.ParentElement = label.ElementId;
        return label;
    }

    public UiControl CreateShadeBox(ElementId id, int x, int y, int width, int height, string text = "",
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.ShadeBox, id, x, y, width, height, text, flags, layer));

    public UiControl CreateThemedPanel(ElementId id, int x, int y, int width, int height, string text,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.ThemedPanel, id, x, y, width, height, text, flags | ControlFlags.Highlightable, layer));

    public UiControl CreatePanel(ElementId id, int x, int y, int width, int height, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.FilledRect, id, x, y, width, height, "", flags, layer) { Color = color });

    public UiControl CreatePanel(ElementId id, in Rect rect, Color color, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreatePanel(id, (int)rect.X, (int)rect.Y, (int)rect.Width, (int)rect.Height, color, flags, layer);

    /// <summary>A panel in the colour that a console variable holds.</summary>
    public UiControl CreateVariablePanel(ElementId id, int x, int y, int width, int height, ConsoleVariable color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.FilledRect, id, x, y, width, height, "", flags, layer) { ColorVariable = color });

    public UiControl CreateFrame(ElementId id, int x, int y, int width, int height, int lineWidth, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.Frame, id, x, y, width, height, "", flags, layer) { LineWidth = lineWidth, Color = color });

    public UiControl CreateFrame(ElementId id, in Rect rect, int lineWidth, Color color, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateFrame(id, (int)rect.X, (int)rect.Y, (int)rect.Width, (int)rect.Height, lineWidth, color, flags, layer);

    /// <summary>A picture at its own size.</summary>
    public UiControl CreateTexture(ElementId id, int x, int y, Texture texture, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateTextureSized(id, x, y, texture.Width, texture.Height, texture, flags, layer);

    public UiControl CreateTextureSized(ElementId id, int x, int y, int width, int height, Texture? texture,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.Texture, id, x, y, width, height, "", flags, layer) { Texture = texture });

    /// <summary>A picture that ships with the game, by its name among the icons.</summary>
    public UiControl CreateResourceTexture(ElementId id, int x, int y, int width, int height, string name,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.Texture, id, x, y, width, height, name, flags | ControlFlags.ShowsTexture, layer));

    /// <param name="uv">The part of the texture to show, y up.</param>
    public UiControl CreateTextureRegion(ElementId id, int x, int y, int width, int height, Texture? texture, in Rect uv,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.TextureRegion, id, x, y, width, height, "", flags, layer) { Texture = texture, UvRect = uv });

    /// <summary>A sprite at its own size; null when there is none.</summary>
    public UiControl? CreateSprite(ElementId id, int x, int y, SpriteAtlas? atlas, int index,
        ControlFlags flags = ControlFlags.None, float alpha = 1, LayerId layer = 0) =>
        CreateSizedSprite(id, x, y, 0, 0, atlas, index, alpha, flags, layer);

    /// <param name="width">0 or less: the sprite's own; so is the height.</param>
    public UiControl? CreateSizedSprite(ElementId id, int x, int y, int width, int height, SpriteAtlas? atlas, int index, float alpha = 1,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        UiControl? sprite = NewSprite(id, x, y, width, height, atlas, index, flags, layer);
        if (sprite == null) return null;
        sprite.Color = Color.White with { A = MathF.Min(alpha, 1) };
        return RegisterControl(sprite);
    }

    public UiControl? CreateScaledSprite(ElementId id, int x, int y, float scale, SpriteAtlas? atlas, int index,
        ControlFlags flags = ControlFlags.None, float alpha = 1, LayerId layer = 0)
    {
        if (atlas == null || !atlas.GetSpriteSize(index, out int width, out int height)) return null;
        return CreateSizedSprite(id, x, y, (int)MathF.Round(width * scale), (int)MathF.Round(height * scale), atlas, index, alpha, flags, layer);
    }

    /// <summary>A missing sprite is told on the console.</summary>
    public UiControl? CreateSpriteByName(ElementId id, int x, int y, SpriteAtlas? atlas, string sprite,
        ControlFlags flags = ControlFlags.None, float alpha = 1, LayerId layer = 0)
    {
        int index = atlas?.FindSprite(sprite) ?? -1;
        if (index < 0) DevConsole.PrintForced($"No sprite {sprite}");
        return CreateSprite(id, x, y, atlas, index, flags, alpha, layer);
    }

    /// <param name="width">Below 1: the sprite's own; so is the height.</param>
    public UiControl? CreateSizedSpriteByName(ElementId id, int x, int y, int width, int height, SpriteAtlas? atlas, string sprite,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateSizedSprite(id, x, y, width, height, atlas, atlas?.FindSprite(sprite) ?? -1, 1, flags, layer);

    public UiControl? CreateTintedSpriteByName(ElementId id, int x, int y, int width, int height, SpriteAtlas? atlas, string sprite, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateSpriteButtonByName(id, x, y, width, height, atlas, sprite, color, Color.White, Color.White, flags, layer);

    public UiControl? CreateSpriteButtonByName(ElementId id, int x, int y, int width, int height, SpriteAtlas? atlas, string sprite,
        Color color, Color highlight, Color active, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        UiControl? control = NewSprite(id, x, y, width, height, atlas, atlas?.FindSprite(sprite) ?? -1, flags, layer);
        if (control == null) return null;
        (control.Color, control.HighlightColor, control.ActiveColor) = (color, highlight, active);
        return RegisterControl(control);
    }

    /// <summary>A sprite over the whole screen, behind everything else.</summary>
    public UiControl CreateIndexedSprite(ElementId id, SpriteAtlas atlas, int index, Color color, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight;
        UiControl sprite = RegisterControl(new(ControlKind.IndexedSprite, id, 0, 0, width, height, "", flags, layer)
        {
            Atlas = atlas,
            SpriteIndex = index,
            Color = color,
        });
        SendToBack(sprite);
        return sprite;
    }

    /// <summary>A button that is a picture, another one for each state; -1 takes the usual one.</summary>
    public UiControl CreateSpriteSkinButton(ElementId id, int x, int y, SpriteAtlas atlas, int normal, int highlighted, int pressed, int disabled,
        float scale = 1, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        atlas.GetSpriteSize(normal, out int width, out int height);
        return RegisterControl(new(ControlKind.Button, id, x, y, (int)(width * scale), (int)(height * scale), "", flags, layer)
        {
            Skin = new SpriteStateSkin(atlas, normal, highlighted, pressed, disabled, scale),
        });
    }

    public UiControl CreateTextField(ElementId id, int x, int y, int width, int height, string text, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.TextField, id, x, y, width, height, text, flags, layer) { Color = color });

    public UiControl CreatePasswordField(ElementId id, int x, int y, int width, int height, string text, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.PasswordField, id, x, y, width, height, text, flags, layer) { Color = color });

    public UiControl CreateListControl(ElementId id, int x, int y, int width, int height, ListBox list,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterWidget(new(ControlKind.ListBox, id, x, y, width, height, "", flags | ControlFlags.TakesPress, layer), list);

    /// <param name="inset">Space to the left and right of the texts.</param>
    public UiControl CreateTextList(ElementId id, int x, int y, int width, int height, List<string> lines, int inset,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateListControl(id, x, y, width, height, new TextList(lines, inset, flags), flags, layer);

    public UiControl CreateIconTextList(ElementId id, int x, int y, int width, int height, List<string> lines, List<AtlasSpriteIndex> icons,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateListControl(id, x, y, width, height, new IconTextList(lines, icons, flags), flags, layer);

    public UiControl CreateWidgetControl(ElementId id, int x, int y, int width, int height, UiWidget widget,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterWidget(new(ControlKind.Widget, id, x, y, width, height, "", flags, layer), widget);

    public UiControl CreateWidgetControl(ElementId id, in Rect rect, UiWidget widget, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateWidgetControl(id, (int)rect.X, (int)rect.Y, (int)rect.Width, (int)rect.Height, widget, flags, layer);

    /// <summary>Sprites side by side; those that don't fit are reached by scrolling.</summary>
    public UiControl CreateSpriteStrip(int x, int y, int width, int height, SpriteRef[] sprites, ControlFlags flags = ControlFlags.None)
    {
        var strip = new SpriteStrip();
        UiControl control = CreateWidgetControl(ElementId.Automatic, x, y, width, height, strip, flags | ControlFlags.TakesPress);
        strip.SetSprites(sprites);
        return control;
    }

    /// <summary>A marked-up text in a box that is as large as it needs.</summary>
    /// <param name="width">Of the text, without the padding.</param>
    public UiControl CreateTextBox(ElementId id, string text, int x, int y, int width, Color color, int paddingX, int paddingY,
        bool background, bool shadow, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        RichTextRun[] runs = LayoutRichText(flags, text, width, out int textWidth, out int textHeight) ?? [];
        var box = new FramedContentWidget { Runs = runs, MarginX = 2 * paddingX, MarginY = 2 * paddingY, Background = background, AllowShadow = shadow };
        return RegisterWidget(
            new(ControlKind.Widget, id, x, y, textWidth + 2 * paddingX, textHeight + 2 * paddingY, "", flags, layer) { Color = color }, box);
    }

    public UiControl CreateGradientBox(ElementId id, int x, int y, int width, int height, ColorGradient gradient,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.GradientBox, id, x, y, width, height, "", flags, layer) { Gradient = gradient });

    public UiControl CreateToggle(ElementId id, int x, int y, int width, int height, string caption, bool isChecked, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.Toggle, id, x, y, width, height, caption, flags, layer) { Checked = isChecked, Color = color });

    /// <summary>Tabs side by side that fill the width.</summary>
    public UiControl[] CreateTabRow(ElementId[] ids, int x, int y, int width, int height, string[] captions, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        var tabs = new UiControl[ids.Length];
        for (int i = 0; i < tabs.Length; i++)
        {
            int left = Edge(i), right = Edge(i + 1);
            tabs[i] = CreateToggle(ids[i], left, y, right - left, height, captions[i], false, color, flags | ControlFlags.Tab, layer);
        }
        return tabs;

        int Edge(int tab) => (int)MathF.Round(x + (float)tab * width / ids.Length);
    }

    /// <param name="value">0 to 100.</param>
    public UiControl CreateSlider(ElementId id, int x, int y, int width, int height, float value, Color color, Color highlight, Color active,
        int thumbWidth, int trackHeight, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        var slider = new UiControl(ControlKind.Slider, id, x, y, width, height, "", flags, layer);
        slider.SetSliderStyle(value, color, highlight, active, thumbWidth, trackHeight);
        return RegisterControl(slider);
    }

    /// <summary>An upright line that looks engraved.</summary>
    public void CreateSeparator(int x, int y, int height, LayerId layer = 0)
    {
        CreatePanel(ElementId.Automatic, x, y, 1, height, Palette.Black15, layer: layer);
        CreatePanel(ElementId.Automatic, x + 1, y, 1, height, Palette.White20, layer: layer);
    }

    private string TextOf(string text, ControlFlags flags) => (flags & ControlFlags.Untranslated) != 0 ? text : Translate(text);

    private UiControl NewLabel(ElementId id, int x, int y, int width, int height, string text, ControlFlags flags, Color color, LayerId layer)
    {
        text = TextOf(text, flags);
        Vector2 size = MeasureText(flags, text);
        if (width == 0 || (flags & ControlFlags.AutoWidth) != 0)
        {
            flags |= ControlFlags.AutoWidth;
            width = (int)MathF.Ceiling(size.X);
            x -= (flags & ControlFlags.HorizontalMask) switch { ControlFlags.Right => width, ControlFlags.Centre => width / 2, _ => 0 };
        }
        if (height == 0)
        {
            height = (int)size.Y + ((flags & ControlFlags.Underline) != 0 ? 2 : 0);
            y -= (flags & ControlFlags.VerticalMask) switch { ControlFlags.Bottom => height, ControlFlags.Middle => height / 2, _ => 0 };
        }
        return new(ControlKind.Label, id, x, y, width, height, text, flags | ControlFlags.Untranslated, layer) { Color = color };
    }

    private static UiControl? NewSprite(ElementId id, int x, int y, int width, int height, SpriteAtlas? atlas, int index, ControlFlags flags, LayerId layer)
    {
        if (atlas == null || !atlas.GetSpriteSize(index, out int ownWidth, out int ownHeight)) return null;
        return new(ControlKind.Sprite, id, x, y, width > 0 ? width : ownWidth, height > 0 ? height : ownHeight, "", flags, layer)
        {
            Atlas = atlas,
            SpriteIndex = index,
        };
    }

    private UiControl RegisterWidget(UiControl control, UiWidget widget)
    {
        AppLog.RecordCheckpoint(2151);
        control.Attach(widget);
        return RegisterControl(control);
    }
}
