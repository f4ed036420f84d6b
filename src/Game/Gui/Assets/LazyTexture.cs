using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>A picture known by name, loaded when it is first needed and then only once.</summary>
public sealed class LazyTexture
{
    private static readonly Dictionary<string, LazyTexture> known = [];

    private readonly ArchiveIndex? archive;
    private Texture? texture;
    private bool failed;

    private LazyTexture(string name, ArchiveIndex? archive)
    {
        Name = name;
        this.archive = archive;
    }

    public string Name { get; }

    /// <summary>The same object for the same name, whatever the archive; a new one once the picture went with its archive.</summary>
    /// <param name="archive">Null is what ships with the game.</param>
    public static LazyTexture FindOrCreate(string name, ArchiveIndex? archive = null)
    {
        if (!known.TryGetValue(name, out LazyTexture? found) || found.IsGone) known[name] = found = new LazyTexture(name, archive);
        return found;
    }

    /// <summary>Null when it couldn't be loaded; it is not tried again.</summary>
    public Texture? GetTexture()
    {
        if (texture == null && !failed)
        {
            texture = ScreenRenderer.LoadTextureFrom(archive, Name);
            failed = texture == null;
        }
        return IsGone ? null : texture;
    }

    public void Draw(float x, float y, Color color)
    {
        if (GetTexture() is not { } picture) return;
        float scale = ScreenRenderer.IsDouble(picture) ? 0.5f : 1;
        ScreenRenderer.DrawTexture(new(x, y, picture.Width * scale, picture.Height * scale), null, picture, color);
    }

    private bool IsGone => texture != null && !texture.Exists();

    /// <summary>A new game in the same process loads anew.</summary>
    internal static void Reset() => known.Clear();
}
