using System.Numerics;

namespace Lockwork.Engine.Graphics;

/// <summary>A shader with the values it draws with.</summary>
public sealed class Material
{
    public Material(Shader shader) => Shader = shader;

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
    public static Material? Create(string shaderName) => throw new NotImplementedException();

    public Material Copy(string name) => throw new NotImplementedException();

    /// <summary>Does the shader read a value of this name?</summary>
    public bool Has(string property) => throw new NotImplementedException();

    public float GetFloat(string property) => throw new NotImplementedException();
    public void SetFloat(string property, float value) => throw new NotImplementedException();
    public Vector4 GetVector(string property) => throw new NotImplementedException();
    public void SetVector(string property, Vector4 value) => throw new NotImplementedException();
    public Color GetColor(string property) => throw new NotImplementedException();
    public void SetColor(string property, Color value) => throw new NotImplementedException();
    public Matrix4x4 GetMatrix(string property) => throw new NotImplementedException();
    public void SetMatrix(string property, in Matrix4x4 value) => throw new NotImplementedException();
    public Texture? GetTexture(string property) => throw new NotImplementedException();
    public void SetTexture(string property, Texture? value) => throw new NotImplementedException();

    /// <summary>Keywords switch parts of a shader on and off.</summary>
    public bool HasKeyword(string keyword) => throw new NotImplementedException();
    public void SetKeyword(string keyword, bool on) => throw new NotImplementedException();
}
