namespace Lockwork.Engine.Assets;

/// <summary>What a shipped or downloaded file holds, told by its extension.</summary>
internal enum AssetKind { Texture, Text, Bytes, Clip, Model, Material, Scene }

internal static class AssetKinds
{
    /// <summary>In the order in which they are looked for.</summary>
    public static string[] Extensions(this AssetKind kind) => kind switch
    {
        AssetKind.Texture => [".png", ".jpg", ".jpeg", ".bmp"],
        AssetKind.Text => [".txt"],
        AssetKind.Bytes => [".bytes", ".txt"],
        AssetKind.Clip => [".ogg", ".wav"],
        AssetKind.Model => [".glb"],
        AssetKind.Material => [".material"],
        AssetKind.Scene => [".scene"],
        _ => throw new ArgumentOutOfRangeException(nameof(kind)),
    };
}
