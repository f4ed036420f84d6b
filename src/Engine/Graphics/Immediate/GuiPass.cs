using System.Numerics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using SkiaSharp;

namespace Lockwork.Engine.Graphics;

/// <summary>
/// Beside a camera that draws nothing else: shows what <see cref="Component.OnGui"/> draws, and tells it what is pressed.
/// Places are in pixels from the top left, y down.
/// </summary>
public sealed class GuiPass : Component
{
    /// <summary>Where the letters' own files lie among the resources.</summary>
    public const string RegularLetters = "letters/regular", BoldLetters = "letters/semibold";

    private readonly Dictionary<(int Size, bool Bold), LetterSheet> sheets = [];
    private readonly Material material = Material.Create("gui/textured")!;
    private SKTypeface? regular, bold;
    private Vector2 size;

    /// <summary>Where the button or slider is that the present press began on. What only comes under it later isn't meant.</summary>
    private Rect? pressed;
    private int answeredFrame = -1;

    /// <summary>Buttons and sliders do nothing: something lies over them.</summary>
    public bool IsResting { get; set; }

    /// <summary>Where the pointer is.</summary>
    private Vector2 Pointer => Host.Input.Pointer with { Y = size.Y - Host.Input.Pointer.Y };

    /// <param name="window">The part of the picture that shows, from its bottom left, each side 0 to 1. Null is all of it.</param>
    public void Picture(Rect place, Texture? picture, Rect? window = null, Color? tint = null) =>
        Quad(place, picture ?? Texture.White, window ?? new Rect(0, 0, 1, 1), tint ?? Color.White);

    /// <summary>Lines are parted by line feeds.</summary>
    public void Label(Rect place, ReadOnlySpan<char> text, TextStyle style) => Write(place, text, style, isHovered: false);

    public void Label(Rect place, int number, TextStyle style)
    {
        Span<char> digits = stackalloc char[12];
        number.TryFormat(digits, out int length, provider: System.Globalization.CultureInfo.InvariantCulture);
        Write(place, digits[..length], style, isHovered: false);
    }

    /// <summary>True in the frame in which a press that began on it ends on it.</summary>
    public bool Button(Rect place, ReadOnlySpan<char> text, TextStyle style)
    {
        Write(place, text, style, isHovered: !IsResting && place.Contains(Pointer));
        if (!IsPressed(place) || !Host.Input.WentUp(0) || answeredFrame == Host.Clock.Frame || !place.Contains(Pointer)) return false;
        answeredFrame = Host.Clock.Frame;
        return true;
    }

    /// <summary>The value as it stands after this frame.</summary>
    public float Slider(Rect place, float value, float most, Texture? track, Texture? thumb)
    {
        float height = place.Height, way = place.Width - height;
        if (IsPressed(place) && Host.Input.IsHeld(0))
            value = Math.Clamp((Pointer.X - place.X - height / 2) / way, 0, 1) * most;
        Picture(place, track);
        Picture(new Rect(MathF.Round(place.X + way * Math.Clamp(value / most, 0, 1)), place.Y, height, height), thumb);
        return value;
    }

    protected internal override void OnAfterRender(Camera camera)
    {
        var now = new Vector2(Host.Display.Width, Host.Display.Height);
        // Other sizes are wanted then.
        if (size != now) ForgetLetters();
        size = now;
        if (Host.Input.WentDown(0)) pressed = null;
        Host.Draw.LoadUnitSquare();
        Object.Scene.Show(this);
        if (!Host.Input.IsHeld(0)) pressed = null;
    }

    protected internal override void OnDestroyed()
    {
        ForgetLetters();
        regular?.Dispose();
        bold?.Dispose();
    }

    private bool IsPressed(in Rect place)
    {
        if (IsResting) return false;
        if (Host.Input.WentDown(0) && place.Contains(Pointer)) pressed ??= place;
        return pressed == place;
    }

    private void Write(Rect place, ReadOnlySpan<char> text, TextStyle style, bool isHovered)
    {
        if ((isHovered ? style.HoverBackground : style.Background) is { } background) Picture(place, background);
        text = text.TrimEnd();
        if (text.IsEmpty || style.Size < 1) return;
        LetterSheet sheet = SheetOf(style);
        int lines = text.Count('\n') + 1;
        float y = style.Anchor is TextAnchor.MiddleLeft or TextAnchor.MiddleCentre ? place.Y + (place.Height - lines * sheet.LineHeight) / 2 : place.Y;
        Color color = isHovered ? style.HoverColor : style.Color;
        foreach (Range range in text.Split('\n'))
        {
            ReadOnlySpan<char> line = text[range];
            float x = place.X;
            if (style.Anchor is TextAnchor.UpperCentre or TextAnchor.MiddleCentre) x += (place.Width - sheet.Measure(line) * style.Width) / 2;
            foreach (char letter in line)
            {
                LetterSheet.Letter from = sheet[letter];
                if (letter != ' ') Draw(sheet, from, x, y, style.Width, color);
                x += from.Advance * style.Width;
            }
            y += sheet.LineHeight;
        }
    }

    private void Draw(LetterSheet sheet, in LetterSheet.Letter letter, float x, float y, float width, Color color)
    {
        float across = sheet.Texture.Width, up = sheet.Texture.Height;
        var window = new Rect(letter.X / across, 1 - (letter.Y + sheet.Height) / up, letter.Width / across, sheet.Height / up);
        Quad(new Rect(MathF.Round(x) - LetterSheet.Letter.Before * width, MathF.Round(y), letter.Width * width, sheet.Height), sheet.Texture, window, color);
    }

    private void Quad(Rect place, Texture picture, Rect window, Color tint)
    {
        Drawing draw = Host.Draw;
        material.MainTexture = picture;
        draw.Use(material);
        draw.Color(tint);
        draw.Begin(Shape.Quads);
        Corner(0, 1);
        Corner(0, 0);
        Corner(1, 0);
        Corner(1, 1);
        draw.End();

        void Corner(int right, int down)
        {
            draw.TexCoord(window.X + window.Width * right, window.Y + window.Height * (1 - down));
            draw.Vertex(new((place.X + place.Width * right) / size.X, 1 - (place.Y + place.Height * down) / size.Y, 0));
        }
    }

    private LetterSheet SheetOf(TextStyle style)
    {
        if (sheets.TryGetValue((style.Size, style.IsBold), out LetterSheet? known)) return known;
        SKTypeface face = style.IsBold ? bold ??= Load(BoldLetters) : regular ??= Load(RegularLetters);
        return sheets[(style.Size, style.IsBold)] = new LetterSheet(face, style.Size);

        static SKTypeface Load(string path) =>
            Host.Resources.Bytes(path) is { } file ? SKTypeface.FromData(SKData.CreateCopy(file)) : SKTypeface.Default;
    }

    private void ForgetLetters()
    {
        foreach (LetterSheet sheet in sheets.Values) sheet.Dispose();
        sheets.Clear();
    }
}
