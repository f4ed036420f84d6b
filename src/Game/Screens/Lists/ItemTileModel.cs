using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>A firearm that a new player may take first, as one page of the choice.</summary>
public sealed class ItemTileModel
{
    private const int EasyBelow = 40, MediumBelow = 60;

    private static readonly Color[] colors = [new(0, 1, 0, 0.8f), new(1, 0.92156863f, 0.015686275f, 0.8f), new(1, 0, 0, 0.8f)];

    /// <param name="value">How hard the firearm is.</param>
    /// <param name="path">The short name stands behind its first backslash.</param>
    public ItemTileModel(WeaponModel item, int value, string path)
    {
        Item = item;
        Grade = value < EasyBelow ? 0 : value < MediumBelow ? 1 : 2;
        ShortName = path[(path.IndexOf('\\') + 1)..];
    }

    public WeaponModel Item { get; }

    /// <summary>0 is easy, 2 is hard.</summary>
    public int Grade { get; }

    public string ShortName { get; }
    public Color Color => colors[Grade];

    // Made by the widget that shows it.
    public SpriteAtlas? Atlas { get; set; }
    public string Caption { get; set; } = "";
    public string Description { get; set; } = "";
}
