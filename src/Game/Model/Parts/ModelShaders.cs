namespace Lockwork.Game.Model;

/// <summary>The looks of a model's parts, by the names of their shaders.</summary>
public static class ModelShaders
{
    /// <summary>Marks that light doesn't change. Names of further shaders for marks contain this one.</summary>
    public const string Marker = "model/marker";

    public const string SeeThrough = "model/clear";
    public const string MarkerSeeThrough = "model/marker-clear";
    public const string XrayTint = "model/xray";
    public const string PaintPreview = "model/preview";

    /// <summary>The green shapes that show where a part goes.</summary>
    public const string Highlight = "model/highlight";

    /// <summary>What shows through other parts.</summary>
    public const string Covered = "model/covered";

    /// <summary>The ink along edges.</summary>
    public const string Outline = "lines/outline", TestedOutline = "lines/outline-tested", HiddenOutline = "lines/overlay";

    // The floor with the shadow on it, where there is no model before them.
    public const string FloorGrid = "floor/grid", FloorShadow = "floor/shadow", FloorMirror = "floor/mirror";

    public const string Sky = "sky/panorama";

    // Values that the shaders of all models share.
    public const string Reflections = "reflections", Rim = "rim", Pulse = "pulse";

    /// <summary>Keyword with which a solid part looks marked.</summary>
    public const string HighlightKeyword = "highlight";
}

/// <summary>Layers of the scene's objects, by which cameras and picking choose.</summary>
public static class ModelLayers
{
    public const int Solid = 0, SeeThrough = 1;

    /// <summary>Never picked.</summary>
    public const int Untouched = 2;

    /// <summary>The picture of a live camera.</summary>
    public const int Backdrop = 19;
}
