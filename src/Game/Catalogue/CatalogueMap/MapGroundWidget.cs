using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

/// <summary>The workbench under the map. Its lines move with the map, so that a drag is felt on empty ground too.</summary>
public sealed class MapGroundWidget : UiWidget
{
    /// <summary>Units between lines: never less, and less than twice as much.</summary>
    private const float LeastStep = 32;
    private const float LineAlpha = 0.1f;

    private readonly ColorGradient gradient = MakeGradient();

    public override void Draw()
    {
        AppController controller = AppController.Instance!;
        gradient.DrawAlongHeight(OwnerControl.Rect, Color.White);
        float step = controller.Map.ZoomedLength(512);
        while (step >= 2 * LeastStep) step /= 2;
        while (step < LeastStep) step *= 2;
        Vector2 origin = controller.Map.GetMapOrigin();
        DrawLines(origin, step, LineAlpha);
        // Those between them come and go while the map zooms.
        DrawLines(origin + new Vector2(step / 2), step, LineAlpha * (step / LeastStep - 1));
        if (MapCardsWidget.ShowsMany) Host.Draw.Hurry();
    }

    private void DrawLines(Vector2 origin, float step, float alpha)
    {
        if (alpha <= 0) return;
        Rect area = OwnerControl.Rect;
        Color color = Color.Black with { A = alpha };
        for (float x = FirstLine(origin.X, step); x < area.Width; x += step) Gui.FillRectXYWH(MathF.Floor(x), 0, 1, area.Height, color);
        for (float y = FirstLine(origin.Y, step); y < area.Height; y += step) Gui.FillRectXYWH(0, MathF.Floor(y), area.Width, 1, color);
    }

    private static float FirstLine(float origin, float step) => origin - MathF.Floor(origin / step) * step;

    private static ColorGradient MakeGradient()
    {
        var gradient = new ColorGradient(new Color(0.155f, 0.175f, 0.2f), new Color(0.1f, 0.115f, 0.135f));
        gradient.SetKey(42, new Color(0.255f, 0.285f, 0.32f));
        return gradient;
    }
}
