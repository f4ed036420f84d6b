using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>
/// A picture known by name that comes when it is first asked for, a few frames later: it is decoded beside the game.
/// One that was long out of sight is let go, and comes anew.
/// </summary>
public sealed class LazyTexture
{
    /// <summary>Those that ship with the game. An archive keeps its own.</summary>
    private static readonly Dictionary<string, LazyTexture> shipped = [];

    private readonly ArchiveIndex? archive;
    private Task<Texture?>? decoding;
    private Texture? texture;
    private bool failed;

    private LazyTexture(string name, ArchiveIndex? archive)
    {
        Name = name;
        this.archive = archive;
    }

    private string Name { get; }

    /// <summary>The same object for the same name and archive.</summary>
    /// <param name="archive">Null is what ships with the game.</param>
    public static LazyTexture FindOrCreate(string name, ArchiveIndex? archive = null)
    {
        Dictionary<string, LazyTexture> known = archive?.Pictures ?? shipped;
        if (!known.TryGetValue(name, out LazyTexture? found)) known[name] = found = new LazyTexture(name, archive);
        return found;
    }

    /// <summary>
    /// Null until it is there, and for good when it can't be loaded. Who draws it asks in each frame, and keeps nothing:
    /// what nobody asks for goes.
    /// </summary>
    public Texture? GetTexture()
    {
        LastAsked = Host.Clock.Frame;
        if (texture == null && !failed) PictureLoader.Want(this);
        return texture;
    }

    public void Draw(float x, float y, Color color)
    {
        if (GetTexture() is not { } picture) return;
        float scale = ScreenRenderer.IsDouble(picture) ? 0.5f : 1;
        ScreenRenderer.DrawTexture(new(x, y, picture.Width * scale, picture.Height * scale), null, picture, color);
    }

    /// <summary>Between the first question and the answer.</summary>
    internal bool IsWanted { get; set; }

    /// <summary>Number of the frame.</summary>
    private int LastAsked { get; set; }

    internal int LastSeen => Math.Max(LastAsked, texture?.LastDrawn ?? 0);

    internal bool IsDecoded => decoding?.IsCompleted == true;

    /// <summary>What it takes on the graphics card, with its smaller copies.</summary>
    internal long Size => texture == null ? 0 : (long)texture.Width * texture.Height * sizeof(uint) * 4 / 3;

    internal void Decode()
    {
        string file = ScreenRenderer.DensestName(Name, archive);
        Resources resources = Host.Resources;
        decoding = Task.Run(() =>
        {
            Texture? picture = archive == null ? resources.Texture(file, mipmaps: true) : archive.LoadOwnTexture(file);
            if (file != Name) picture?.Name += AssetNames.DoubleSuffix;
            picture?.Apply(keepReadable: false);
            return picture;
        });
    }

    /// <summary>What was decoded can be drawn from now on.</summary>
    internal void Arrive()
    {
        texture = decoding!.IsCompletedSuccessfully ? decoding.Result : null;
        decoding = null;
        failed = texture == null;
        if (failed) DevConsole.PrintForced("There is no picture " + Name);
    }

    internal void LetGo()
    {
        texture?.Dispose();
        texture = null;
    }

    /// <summary>A new game in the same process loads anew.</summary>
    internal static void Reset()
    {
        shipped.Clear();
        PictureLoader.Reset();
    }
}
