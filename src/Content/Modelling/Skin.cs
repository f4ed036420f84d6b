namespace Lockwork.Content.Modelling;

/// <summary>How one material of a model is written. The game finds its main texture by the picture's name.</summary>
/// <param name="Relief">Grey: the dark of hollows and cuts, which paint leaves as it is.</param>
public sealed record Skin(string Name, string Shader, string TextureName, byte[] Picture, byte[]? Relief = null, float Metallic = 0, float Roughness = 1);
