using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>One picture of the image store: where it comes from, and itself once it is there.</summary>
public sealed class TextureEntry(string name)
{
    /// <summary>Its address; empty for one that the game made itself, which can't come back once it is gone.</summary>
    public string Name { get; set; } = name;

    /// <summary>It is there, or on its way.</summary>
    public bool Started { get; set; }

    /// <summary>It can't be had, and isn't tried again.</summary>
    public bool Failed { get; set; }
    public Texture? Texture { get; set; }

    /// <summary>How often an answer has named another address.</summary>
    internal int Redirects { get; set; }

    /// <summary>False when there was nothing to let go.</summary>
    public bool Unload()
    {
        if (Texture == null) return false;
        Texture.Dispose();
        Texture = null;
        Started = false;
        return true;
    }

    /// <summary>For the console.</summary>
    public string Describe()
    {
        string text = Name + (Started ? " started" : "") + (Failed ? " failed" : "");
        return Texture == null ? text : string.Create(CultureInfo.InvariantCulture, $"{text}, {Texture.Width} x {Texture.Height}");
    }
}
