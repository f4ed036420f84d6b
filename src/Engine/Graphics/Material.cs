using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Graphics;

/// <summary>A shader with the values it draws with.</summary>
public sealed class Material
{
    /// <summary>The names under which shaders read <see cref="MainTexture"/> and <see cref="Color"/>.</summary>
    public const string MainTextureProperty = "mainTexture";

    /// <inheritdoc cref="MainTextureProperty"/>
    private const string ColorProperty = "color";

    private const string TexturePlace = "texturePlace";

    private readonly Dictionary<string, Vector4> vectors = [];
    private readonly Dictionary<string, Matrix4x4> matrices = [];
    private readonly Dictionary<string, Texture?> textures = [];
    private readonly HashSet<string> keywords = [];

    public Material(Shader shader) => Shader = shader;

    private Material(Material from) : this(from.Shader)
    {
        MainTexture = from.MainTexture;
        Color = from.Color;
        TextureOffset = from.TextureOffset;
        TextureScale = from.TextureScale;
        vectors = new(from.vectors);
        matrices = new(from.matrices);
        textures = new(from.textures);
        keywords = [.. from.keywords];
    }

    public string Name { get; set; } = "";

    /// <summary>Replaceable; the values stay.</summary>
    public Shader Shader { get; set; }

    /// <summary>Null draws white.</summary>
    public Texture? MainTexture { get; set; }
    public Color Color { get; set; } = Color.White;

    /// <summary>The texture is read at <c>uv * scale + offset</c>.</summary>
    public Vector2 TextureOffset { get; set; }

    /// <inheritdoc cref="TextureOffset"/>
    public Vector2 TextureScale { get; set; } = Vector2.One;

    /// <summary>A material on the shader of this name; null, and a logged line, when there is none.</summary>
    public static Material? Create(string shaderName)
    {
        if (Shader.Find(shaderName) is { } shader) return new Material(shader);
        Host.Log.Error($"There is no shader {shaderName}.");
        return null;
    }

    public Material Copy(string name) => new(this) { Name = name };

    /// <summary>Does the shader read a value of this name?</summary>
    public bool Has(string property) => Shader.Properties.ContainsKey(property);

    public float GetFloat(string property) => GetVector(property).X;
    public void SetFloat(string property, float value) => vectors[property] = new Vector4(value);

    /// <summary>What was set, else what the shader starts with.</summary>
    public Vector4 GetVector(string property) =>
        TryGetVector(property, out Vector4 value) ? value : Shader.Properties.GetValueOrDefault(property)?.Default ?? default;

    public void SetVector(string property, Vector4 value)
    {
        if (property == ColorProperty) Color = Color.FromVector4(value);
        else vectors[property] = value;
    }

    public Color GetColor(string property) => Color.FromVector4(GetVector(property));
    public void SetColor(string property, Color value) => SetVector(property, value.ToVector4());

    public Matrix4x4 GetMatrix(string property) => matrices.TryGetValue(property, out Matrix4x4 value) ? value : Matrix4x4.Identity;
    public void SetMatrix(string property, in Matrix4x4 value) => matrices[property] = value;

    public Texture? GetTexture(string property) =>
        property == MainTextureProperty ? MainTexture : textures.GetValueOrDefault(property);

    public void SetTexture(string property, Texture? value)
    {
        if (property == MainTextureProperty) MainTexture = value;
        else textures[property] = value;
    }

    /// <summary>Keywords switch parts of a shader on and off.</summary>
    public bool HasKeyword(string keyword) => keywords.Contains(keyword);

    public void SetKeyword(string keyword, bool on)
    {
        if (on) keywords.Add(keyword);
        else keywords.Remove(keyword);
    }

    /// <summary>Something was done to the surface since the model was made.</summary>
    internal bool HasLayers => keywords.Count > 0 && (HasKeyword("paint") || HasKeyword("stain") || HasKeyword("engraving"));

    internal bool TryGetVector(string property, out Vector4 value)
    {
        switch (property)
        {
            case ColorProperty:
                value = Color.ToVector4();
                return true;
            case TexturePlace:
                value = new Vector4(TextureScale, TextureOffset.X, TextureOffset.Y);
                return true;
            default:
                return vectors.TryGetValue(property, out value);
        }
    }
}
