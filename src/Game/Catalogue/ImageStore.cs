using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>What became of the last question for a picture.</summary>
public enum ImageStatus { NoName = 0, Ready = 1, Unknown = 2, Loading = 3, Failed = 4 }

/// <summary>
/// Keeps pictures that belong to no atlas: of news, of players, for painting. Who draws one asks for it in each frame
/// by its key; the first question fetches it, and until it is there something else is shown.
/// </summary>
public sealed partial class ImageStore : Component
{
    private readonly Dictionary<string, TextureEntry> entries = [];
    private bool enabled = true;
    private Texture? defaultTexture;

    /// <summary>Null before the start.</summary>
    public static ImageStore? Instance { get; private set; }

    /// <summary>Off, only what stands in for pictures is drawn.</summary>
    public static bool IsEnabled => Instance?.enabled ?? true;

    public ImageStatus LastStatus { get; private set; }

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    // Keys

    private static string HashKey(string text) => Util.Md5Hex(text);

    /// <summary>Returns the key by which the picture is drawn.</summary>
    /// <param name="highResolution">On a dense display its twin is tried first.</param>
    public static string RegisterImageUrl(string address, bool highResolution)
    {
        int dot = address.LastIndexOf('.');
        if (highResolution && ScreenRenderer.IsDoubleDensity && dot >= 0) address = address.Insert(dot, AssetNames.DoubleSuffix);
        return Instance?.RegisterUrl(address) ?? HashKey(address);
    }

    public string RegisterUrl(string address)
    {
        string key = HashKey(address);
        entries.TryAdd(key, new TextureEntry(address));
        return key;
    }

    /// <summary>Takes over a picture that the game has made.</summary>
    /// <param name="rejectPlain">A picture of one colour is none: some services send it in place of a face.</param>
    public static string AddTexture(string name, Texture picture, bool rejectPlain)
    {
        if (Instance is { } store) return store.RegisterTexture(name, picture, rejectPlain);
        AppLog.LogError("There is no store for the picture " + name);
        return "";
    }

    private string RegisterTexture(string name, Texture picture, bool rejectPlain)
    {
        string key = HashKey(name);
        if (entries.ContainsKey(key)) return key;
        bool plain = rejectPlain && IsPlain(picture);
        if (plain) DevConsole.LogPlain($"The picture {name} has only one colour");
        entries[key] = new TextureEntry("") { Started = true, Texture = plain ? null : picture };
        return key;
    }

    private static bool IsPlain(Texture picture)
    {
        const uint opaque = 0xFF000000;
        foreach (uint pixel in picture.Pixels)
            if ((pixel | opaque) != (picture.Pixels[0] | opaque)) return false;
        return true;
    }

    // Drawing

    /// <summary>Null until it is there.</summary>
    public Texture? GetTexture(string? key)
    {
        if (string.IsNullOrEmpty(key)) return Answer(ImageStatus.NoName);
        if (!entries.TryGetValue(key, out TextureEntry? entry)) return Answer(ImageStatus.Unknown);
        if (entry.Started)
        {
            LastStatus = entry.Failed ? ImageStatus.Failed : entry.Texture == null ? ImageStatus.Loading : ImageStatus.Ready;
            return entry.Texture;
        }
        entry.Started = true;
        if (!IsWebAddress(entry.Name))
        {
            entry.Failed = true;
            return null;
        }
        StartTask(Download(entry));
        return Answer(ImageStatus.Loading);
    }

    private Texture? Answer(ImageStatus status)
    {
        LastStatus = status;
        return null;
    }

    /// <param name="fallback">Stands in for it.</param>
    public static void DrawImage(string key, in Rect rect, Texture? fallback, Color color)
    {
        if (Find(key, fallback) is { } picture) ScreenRenderer.DrawTexture(rect, null, picture, color);
    }

    /// <param name="part">In texture coordinates, y up.</param>
    public static void DrawImagePart(string key, Texture? fallback, in Rect rect, in Rect part, Color color)
    {
        if (Find(key, fallback) is { } picture) ScreenRenderer.DrawQuad(rect, part, null, picture, color);
    }

    /// <summary>For who draws: while pictures are switched off, none is fetched either.</summary>
    internal static Texture? Find(string key, Texture? fallback) => (IsEnabled ? Instance?.GetTexture(key) : null) ?? fallback;

    /// <summary>For what can't be found.</summary>
    public Texture? GetDefaultTexture() => defaultTexture ??= ScreenRenderer.LoadTextureFrom(null, AssetNames.MissingPage);

    // Console

    public static void SetEnabled(bool on)
    {
        if (Instance is not { } store) return;
        DevConsole.LogPlain("Pictures from the web: " + (on ? "on" : "off"));
        if (store.enabled == on) return;
        store.enabled = on;
        // Only what has an address can come back.
        if (!on) DevConsole.LogPlain($"{store.entries.Values.Count(entry => entry.Name.Length > 0 && entry.Unload())} let go");
    }

    public static void DumpEntries(bool onlyLoaded)
    {
        if (Instance is not { } store) return;
        DevConsole.LogPlain("Pictures from the web:");
        int number = 0;
        foreach ((string key, TextureEntry entry) in store.entries)
            if (entry.Started || !onlyLoaded) DevConsole.LogPlain(string.Create(CultureInfo.InvariantCulture, $"{++number}: {key} {entry.Describe()}"));
    }
}
