using System.Numerics;
using SkiaSharp;

namespace Lockwork.Content.Studio;

internal enum Moment { Whole, Working, Apart }

/// <summary>All pictures of one firearm, taken from its model: with ground, light and shadow as the screens want them.</summary>
internal sealed class Portraits
{
    private static readonly Angle
        side = new(0, 0, 12),
        page = new(16, 7, 3),
        front = new(40, 15, 2),
        laidOut = new(6, 4, 5),
        near = new(18, 8, 2.2f);

    /// <summary>Where the hand works: trigger, hammer and breech lie around it in every firearm of the house.</summary>
    private static readonly Vector3 hand = new(-1.2f, 1.7f, 0);

    /// <summary>The same for long ones, with receiver and magazine.</summary>
    private static readonly Vector3 middle = new(6, 4, 0);

    /// <summary>Behind most pictures, and painted once for all.</summary>
    private static readonly Lazy<SKImage> wall = new(PaintWall);

    private readonly Subject subject;
    private readonly Scene whole, apart;
    private readonly IReadOnlySet<string> outer;
    private readonly int open, loaded;

    /// <param name="hidden">Names of nodes that aren't there at first.</param>
    /// <param name="outer">Nodes that turn to glass when one looks inside.</param>
    /// <param name="open">The frame in which the mechanism stands wide open.</param>
    /// <param name="loaded">The frame in which all rounds are in.</param>
    public Portraits(byte[] model, IReadOnlySet<string> hidden, IReadOnlySet<string> outer, int open, int loaded)
    {
        (subject, this.outer, this.open, this.loaded) = (new Subject(model, hidden), outer, open, loaded);
        (whole, apart) = (subject.Whole(), subject.Apart());
    }

    /// <summary>Through the steel, at what works inside.</summary>
    public SKBitmap Inside() => OnWall(PageRoom, size =>
    {
        SKBitmap inner = Photo.Take(subject.Only(outer, wanted: false, loaded), size, side, whole);
        using SKBitmap shell = Photo.Take(subject.Only(outer, wanted: true, loaded), size, side, whole, glass: true);
        using var canvas = new SKCanvas(inner);
        canvas.DrawBitmap(shell, 0, 0, SKSamplingOptions.Default);
        return inner;
    });

    /// <summary>Open, in the middle of its work.</summary>
    public SKBitmap Working() => OnWall(PageRoom, size => Photo.Take(subject.At(open), size, page));

    public SKBitmap OtherSide() => OnWall(PageRoom, size => Photo.Take(whole, size, new(-164, 7, 3)));

    /// <summary>In millimetres.</summary>
    public float Length => whole.Size.X * 10;

    private bool IsLong => whole.Size.X > 35;

    /// <summary>What the firearm may fill of its page's pictures.</summary>
    private SKRectI PageRoom => IsLong ? new(150, 150, 1898, 852) : new(330, 150, 1718, 852);

    /// <summary>For the map, on nothing. Short firearms leave the upper left corner to a badge.</summary>
    public SKBitmap Thumbnail()
    {
        SKRectI room = IsLong ? new(82, 81, 478, 293) : whole.Size.X > 1.5f * whole.Size.Y ? new(174, 128, 482, 320) : new(206, 88, 484, 296);
        return Compose(512, 512, _ => { }, room, size => Photo.Take(whole, size, side), Shadow(2, 8, 7, 130));
    }

    /// <summary>The whole firearm on a wall, in the light.</summary>
    public SKBitmap Whole() => OnWall(PageRoom, size => Photo.Take(whole, size, page));

    public SKBitmap Front() => OnWall(PageRoom, size => Photo.Take(whole, size, front));

    /// <summary>Between the page's description and the row of dots, also on a low screen.</summary>
    public SKBitmap Apart() => OnWall(new(180, 146, 1868, 804), size => Photo.Take(apart, size, laidOut));

    /// <summary>Small, on its card's light.</summary>
    public SKBitmap Small() => Compose(256, 128, canvas =>
    {
        Fill(canvas, new(256, 128), SKShader.CreateLinearGradient(new(0, 0), new(0, 128), [new(0xFF6B7681), new(0xFF525B65), new(0xFF2E343B)], [0, 0.6f, 1], SKShaderTileMode.Clamp));
        Fill(canvas, new(256, 128), SKShader.CreateRadialGradient(new(128, 50), 130, [new(0x55FFFFFF), new(0x00FFFFFF)], SKShaderTileMode.Clamp));
    }, new(18, 14, 238, 114), size => Photo.Take(whole, size, side), Shadow(1, 4, 4, 120));

    /// <summary>Only its shape, white, for lists.</summary>
    public SKBitmap Icon()
    {
        using SKBitmap photo = Photo.Take(whole, new(128, 32), side);
        var icon = new SKBitmap(new SKImageInfo(128, 32, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(icon);
        using var white = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn) };
        canvas.Clear(SKColors.Transparent);
        canvas.DrawBitmap(photo, 0, 0, SKSamplingOptions.Default, white);
        return icon;
    }

    /// <summary>Close by, lit from the left and falling into the dark, so that it doesn't outshine the cards beside it.</summary>
    public SKBitmap Near() => Compose(512, 256, canvas =>
    {
        Fill(canvas, new(512, 256), SKShader.CreateLinearGradient(new(0, 0), new(512, 256), [new(0xFF2C333B), new(0xFF0F1215)], SKShaderTileMode.Clamp));
        Fill(canvas, new(512, 256), SKShader.CreateRadialGradient(new(160, 108), 300, [new(0x60A8B8C8), new(0x00A8B8C8)], SKShaderTileMode.Clamp));
    }, new(0, 0, 512, 256), size => Photo.TakeNear(whole, size, near, IsLong ? middle : hand with { Y = 3.2f }, IsLong ? 44 : 17), Shadow(8, 12, 12, 150), canvas =>
        Fill(canvas, new(512, 256), SKShader.CreateLinearGradient(new(140, 0), new(540, 80), [new(0x00000000), new(0xB8080A0C)], SKShaderTileMode.Clamp)));

    /// <summary>A strip for the end of a title: it grows out of nothing at its left.</summary>
    public SKBitmap Strip() => Compose(800, 68, _ => { }, new(0, 0, 800, 68), size => Photo.TakeNear(whole, size, page, IsLong ? middle with { X = 14 } : hand with { X = 0.3f, Y = 4.4f }, IsLong ? 40 : 13), null, canvas =>
        Fill(canvas, new(800, 68), SKShader.CreateLinearGradient(new(0, 0), new(420, 0), [SKColors.Transparent, SKColors.White], SKShaderTileMode.Clamp), SKBlendMode.DstIn));

    /// <summary>Its steel from close by, for behind a name: black along both edges, so that nobody sees where it ends.</summary>
    public SKBitmap Steel() => Compose(2048, 140, canvas => canvas.Clear(SKColors.Black), new(0, 0, 2048, 140), size => Photo.TakeNear(whole, size, page, IsLong ? middle with { X = 14 } : hand with { X = 0.3f, Y = 4.3f }, IsLong ? 40 : 15), null, canvas =>
        Fill(canvas, new(2048, 140), SKShader.CreateLinearGradient(new(0, 0), new(0, 140), [SKColors.Black, new(0x00000000), new(0x00000000), SKColors.Black], [0, 0.35f, 0.65f, 1], SKShaderTileMode.Clamp)));

    /// <summary>For the first windows: a square whose upper five eighths show.</summary>
    public SKBitmap Invitation(Moment moment) => Compose(512, 512, canvas =>
        Fill(canvas, new(512, 512), SKShader.CreateRadialGradient(new(220, 120), 380, [new(0xFF55606B), new(0xFF1A1E23)], SKShaderTileMode.Clamp)),
        moment == Moment.Apart ? new(10, 10, 502, 310) : new(0, 0, 512, 320),
        size => moment == Moment.Apart ? Photo.Take(apart, size, laidOut)
            : Photo.TakeNear(moment == Moment.Working ? subject.At(open) : whole, size, near, IsLong ? middle : hand with { Y = 2.4f }, IsLong ? 44 : 19),
        Shadow(8, 12, 10, 150));

    private static SKBitmap OnWall(SKRectI room, Func<SKSizeI, SKBitmap> take) =>
        Compose(2048, 1024, canvas => canvas.DrawImage(wall.Value, 0, 0, SKSamplingOptions.Default), room, take, Shadow(26, 34, 17, 153));

    private static SKImage PaintWall()
    {
        SKSizeI all = new(2048, 1024);
        using var surface = SKSurface.Create(new SKImageInfo(all.Width, all.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Fill(surface.Canvas, all, SKShader.CreateLinearGradient(new(0, 0), new(0, 1024), [new(0xFF15181B), new(0xFF252A30), new(0xFF15181B)], SKShaderTileMode.Clamp));
        Fill(surface.Canvas, all, SKShader.CreateRadialGradient(new(1024, 490), 940, [new(0xB2788694), new(0x00788694)], SKShaderTileMode.Clamp));
        // Towards its edges the wall lies in the dark: on a black screen nobody sees where the picture ends.
        Fill(surface.Canvas, all, SKShader.CreateRadialGradient(new(0, 0), 1, [new(0x00000000), SKColors.Black], [0.4f, 1.06f], SKShaderTileMode.Clamp,
            SKMatrix.CreateScaleTranslation(1024, 512, 1024, 512)));
        return surface.Snapshot();
    }

    /// <summary>The ground, the firearm's shadow on it, the firearm, and what lies over all.</summary>
    /// <param name="room">What the firearm may fill.</param>
    private static SKBitmap Compose(
        int width, int height, Action<SKCanvas> ground, SKRectI room, Func<SKSizeI, SKBitmap> take, SKImageFilter? shadow, Action<SKCanvas>? over = null)
    {
        using SKBitmap photo = take(room.Size);
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        ground(canvas);
        using var dark = new SKPaint { ImageFilter = shadow };
        if (shadow != null) canvas.DrawBitmap(photo, room.Left, room.Top, SKSamplingOptions.Default, dark);
        canvas.DrawBitmap(photo, room.Left, room.Top, SKSamplingOptions.Default);
        over?.Invoke(canvas);
        return picture;
    }

    private static SKImageFilter Shadow(float right, float down, float blur, byte alpha) =>
        SKImageFilter.CreateDropShadowOnly(right, down, blur, blur, SKColors.Black.WithAlpha(alpha));

    private static void Fill(SKCanvas canvas, SKSizeI size, SKShader shader, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using SKShader _ = shader;
        using var paint = new SKPaint { Shader = shader, BlendMode = mode, IsDither = true };
        canvas.DrawRect(0, 0, size.Width, size.Height, paint);
    }
}
