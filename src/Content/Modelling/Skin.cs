namespace Lockwork.Content.Modelling;

/// <summary>How one material of a model is written. The game finds its main texture by the picture's name.</summary>
public sealed record Skin(string Name, string Shader, string TextureName, byte[] Picture, float Metallic = 0, float Roughness = 1);
