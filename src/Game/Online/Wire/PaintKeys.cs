namespace Lockwork.Game.Online.Wire;

/// <summary>Keys of paint jobs as they are stored and published. All values are texts, numbers included.</summary>
public static class PaintKeys
{
    // The store of an item.
    public const string CurrentSlot = "slot";
    /// <summary>With 1 to 15 behind it.</summary>
    public const string Slot = "slot";

    // A job.
    public const string Version = "version", Id = "id", Option = "option", Foreign = "foreign", Counter = "counter", Zones = "zones";
    /// <summary>Of a published one; the author's own keeps the title.</summary>
    public const string Title = "title", Model = "model", Author = "author", PlayerId = "player", Date = "date";

    // A zone.
    public const string Name = "name", Type = "type", Colour = "colour", Layer = "layer", Renderer = "renderer", Decal = "decal", Scale = "scale", Flag = "flag";
    public const string ColourType = "colour", MeshType = "mesh", ProjectionType = "projection";

    // A projected decal.
    public const string Pose = "pose", View = "view", ScreenWidth = "screen_width", ScreenHeight = "screen_height", Rectangle = "rectangle",
        Renderers = "renderers", Flip = "flip", Angle = "angle", Excluded = "excluded";
    public const string Matrix = "matrix", Submeshes = "submeshes";
}
