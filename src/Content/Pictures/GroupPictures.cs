using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Pictures;

/// <summary>What stands for a whole kind of firearms: the lit card on the map, and a plain shape for titles and lists.</summary>
public static class GroupPictures
{
    private static readonly Dictionary<string, Picture> shapes = new()
    {
        ["pistol"] = Silhouettes.ServicePistol,
        ["revolver"] = Silhouettes.Revolver,
        ["shotgun"] = Silhouettes.PumpShotgun,
        ["rifle"] = Silhouettes.AssaultRifle,
        ["machinegun"] = Silhouettes.MachineGun,
        // A board on two posts.
        ["range"] = new(100, 100, Shape.Cutout(Outline.Box(10, 0, 80, 80, 3) + Outline.Circle(50, 40, 33) + Outline.Circle(50, 40, 24) + Outline.Circle(50, 40, 13)), Shape.Area(Outline.Box(22, 80, 6, 20) + Outline.Box(72, 80, 6, 20))),

        ["self_loading_pistols"] = Silhouettes.ServicePistol,
        ["revolvers"] = Silhouettes.Revolver,
        ["pump_shotguns"] = Silhouettes.PumpShotgun,
        ["bolt_rifles"] = Silhouettes.BoltRifle,
        ["submachine_guns"] = Silhouettes.SubmachineGun,
        ["assault_rifles"] = Silhouettes.AssaultRifle,
        ["machine_guns"] = Silhouettes.MachineGun,
    };

    public static void DrawCategory(SKCanvas canvas, string name, SKRect cell)
    {
        if (name.Length == 0) return;
        if (IsShort(name))
        {
            shapes[name].Draw(canvas, SKRect.Inflate(cell, -3, -3));
            return;
        }
        // Long ones stand from corner to corner, and never reach into the next cell.
        const float degrees = 36;
        (float sine, float cosine) = MathF.SinCos(degrees * MathF.PI / 180);
        float half = (cell.Width - 2) / (cosine + shapes[name].Ratio * sine) / 2;
        canvas.Save();
        canvas.RotateDegrees(-degrees, cell.MidX, cell.MidY);
        shapes[name].Draw(canvas, new(cell.MidX - half, cell.MidY - half, cell.MidX + half, cell.MidY + half));
        canvas.Restore();
    }

    private static bool IsShort(string name) => name is "pistol" or "revolver" or "self_loading_pistols" or "revolvers";

    /// <summary>A lit niche with the kind's soft shadow. The game draws it at three quarters of its brightness, hence so light.</summary>
    public static void DrawCard(SKCanvas canvas, string name, SKRect cell)
    {
        canvas.Save();
        canvas.Translate(cell.Left, cell.Top);
        canvas.Scale(0.5f);
        var outer = SKRect.Create(1, 1, 430, 316);
        using var back = new SKPaint { IsAntialias = true, Shader = Downwards([new(0xFF6B7681), new(0xFF525B65), new(0xFF2E343B)], [0, 0.6f, 1]) };
        canvas.DrawRoundRect(outer, 24, 24, back);
        using var light = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(216, 120), 250, [new(0x55FFFFFF), new(0x00FFFFFF)], SKShaderTileMode.Clamp) };
        canvas.DrawRoundRect(outer, 24, 24, light);
        using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(7, 7) };
        canvas.SaveLayer(shadow);
        // Where the firearm's picture will lie: until it is there, one sees what will come.
        shapes[name].Draw(canvas, name == "pistol" ? new(142, 40, 420, 248) : name == "revolver" ? new(110, 80, 418, 272) : new(18, 33, 414, 245), new SKColor(0, 0, 0, 80));
        canvas.Restore();
        using var edge = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3, Shader = Downwards([new(0x90FFFFFF), new(0x20FFFFFF)], null) };
        canvas.DrawRoundRect(SKRect.Inflate(outer, -1.5f, -1.5f), 23, 23, edge);
        canvas.Restore();
    }

    private static SKShader Downwards(SKColor[] colors, float[]? places) =>
        SKShader.CreateLinearGradient(new(0, 0), new(0, 318), colors, places, SKShaderTileMode.Clamp);
}
