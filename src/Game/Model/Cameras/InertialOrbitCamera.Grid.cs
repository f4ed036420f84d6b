using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

// The floor grid under the model.
public partial class InertialOrbitCamera
{
    /// <summary>Two for each line.</summary>
    private Vector3[] gridLines = [];
    private readonly Vector3[] gridQuad = new Vector3[4];
    private Vector2 gridSize;
    private Color gridLineColor, gridFillColor;

    public float GridScale { get; private set; }
    public Vector3 GridCentre { get; private set; }

    /// <param name="width">Along x.</param>
    /// <param name="depth">Along z.</param>
    public void BuildGrid(float cell, float width, float depth, Color color)
    {
        int columns = (int)MathF.Round(width / cell), rows = (int)MathF.Round(depth / cell);
        float right = width / 2, far = depth / 2;
        gridLines = new Vector3[2 * (columns + rows) + 4];
        int next = 0;
        for (int i = 0; i <= columns; i++) AddLine(new(width / columns * i - right, 0, -far), new(width / columns * i - right, 0, far));
        for (int i = 0; i <= rows; i++) AddLine(new(-right, 0, depth / rows * i - far), new(right, 0, depth / rows * i - far));

        const float below = -0.01f;
        (gridQuad[0], gridQuad[1]) = (new(-right, below, -far), new(-right, below, far));
        (gridQuad[2], gridQuad[3]) = (new(right, below, far), new(right, below, -far));
        gridSize = new(width, depth);
        gridLineColor = color;
        gridFillColor = color.WithAlphaScale(0.35f);

        void AddLine(Vector3 from, Vector3 to)
        {
            gridLines[next++] = from;
            gridLines[next++] = to;
        }
    }

    public void SetGridPlacement(float scale, Vector3 centre) => (GridScale, GridCentre) = (scale, centre);

    /// <summary>The 3D view closes.</summary>
    public void ClearGuides() => gridLines = [];

    /// <summary>After the model, with the material that is in use.</summary>
    public void DrawGuides()
    {
        try
        {
            AppLog.RecordCheckpoint(416);
            Vector3 centre = GridScale == 1 ? Vector3.Zero : GridCentre;
            if (gridLines.Length == 0 || Position.Y <= centre.Y || !IsGridWanted()) return;
            Drawing draw = Host.Draw;
            draw.Push();
            draw.Multiply(Matrix4x4.CreateScale(GridScale) * Matrix4x4.CreateTranslation(centre));
            AppLog.RecordCheckpoint(427);
            float strength = ModelScene.Instance?.HasViewFlag(ViewFlags.Xray) == true ? 0.5f : 1;
            Draw(Shape.Lines, gridLines, gridLineColor, strength);
            AppLog.RecordCheckpoint(439);
            Draw(Shape.Quads, gridQuad, gridFillColor, strength);
            draw.Pop();
            AppLog.RecordCheckpoint(448);
        }
        catch (Exception e)
        {
            UiManager.Report(451, e);
        }
    }

    private static bool IsGridWanted() => UiManager.Instance.DrawEdges
        && (ModelScene.Instance?.Activity == SceneActivity.Compare || SettingsModule.FloorShown && !SettingsModule.FloorReflects);

    /// <summary>The material's picture lies over the whole grid.</summary>
    private void Draw(Shape shape, Vector3[] points, Color color, float strength)
    {
        Drawing draw = Host.Draw;
        draw.Begin(shape, ScreenRenderer.UiScale);
        draw.Color(new(color.R * strength, color.G * strength, color.B * strength, color.A * strength));
        foreach (Vector3 point in points)
        {
            draw.TexCoord(point.X / gridSize.X + 0.5f, point.Z / gridSize.Y + 0.5f);
            draw.Vertex(point);
        }
        draw.End();
    }
}
