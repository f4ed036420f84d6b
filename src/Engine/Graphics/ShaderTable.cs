using Lockwork.Engine.Graphics.Driver;

namespace Lockwork.Engine.Graphics;

/// <summary>Every shader there is; games choose by name.</summary>
internal static class ShaderTable
{
    private static readonly DrawState OnTop = new(Blend.Over, DepthUse.None);
    private static readonly DrawState AmongModels = new(Blend.Over, DepthUse.Test);
    private static readonly DrawState BehindModels = new(Blend.Over, DepthUse.Behind);
    private static readonly DrawState Solid = new(Blend.None, DepthUse.TestAndWrite, Culls: true);
    private static readonly DrawState SeenThrough = new(Blend.Over, DepthUse.Test, Culls: true);

    /// <summary>Blended, but only its outermost side.</summary>
    private static readonly DrawState Veil = new(Blend.Over, DepthUse.TestAndWrite, Culls: true);

    private static readonly Shader[] All =
    [
        // Flat things: a texture times the material's colour times that of the vertex.
        new("gui/textured", "flat", OnTop),
        new("gui/grey", "flat", OnTop, "GREY"),
        new("lines/overlay", "flat", OnTop),
        // Each adds a little light: many over each other glow.
        new("lines/outline", "flat", new(Blend.Add, DepthUse.Test), lineWidth: 1.25f),
        new("lines/outline-tested", "flat", AmongModels, lineWidth: 1.25f, lift: 0.004f),

        new("sky/panorama", "flat", new(Blend.None, DepthUse.Behind)),

        // A part that drops through the floor shows before it: the floor would veil it like a ghost.
        new("floor/grid", "flat", BehindModels),
        new("floor/shadow", "flat", BehindModels),
        new("floor/mirror", "floor", BehindModels),

        // Solid parts of a model, and the plain colours in which one tells them apart.
        new("model/lit", "lit", Solid),
        new("model/preview", "lit", Solid, "PAINT"),

        // What light doesn't change: plain surfaces, marks, muzzle flashes.
        new("model/plain", "flat", Solid),
        new("model/marker", "flat", AmongModels),
        new("model/glow", "flat", new(Blend.Add, DepthUse.Test)),

        // Parts that one sees through, fainter where they face the eye.
        new("model/clear", "glass", SeenThrough),
        new("model/marker-clear", "glass", SeenThrough, "FAINT"),
        new("model/xray", "glass", new(Blend.Add, DepthUse.Test, Culls: true), "SHINE"),
        new("model/ghost", "glass", Veil),
        new("model/highlight", "glass", Veil, "TINT"),

        // What is chosen shows through whatever is before it.
        new("model/covered", "glass", new(Blend.Over, DepthUse.Covered, Culls: true)),
    ];

    private static readonly Dictionary<string, Shader> ByName = All.ToDictionary(s => s.Name);

    public static Shader? Find(string name) => ByName.GetValueOrDefault(name);

    /// <summary>The text of a file in <c>Shaders</c>.</summary>
    public static string Source(string file)
    {
        using Stream stream = typeof(ShaderTable).Assembly.GetManifestResourceStream("Shaders/" + file)
            ?? throw new FileNotFoundException($"There is no shader file {file}.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
