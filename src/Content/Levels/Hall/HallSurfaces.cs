/*
 * Holds the shared materials of the hall, each with its light-giving colour, the size of its
 * picture and the function that paints it. Painting waits until Surface.Picture is first read, and
 * then happens once per surface. Number builds a new surface at each call, so a caller keeps the
 * result where several quads are to share one picture.
 */
using System.Numerics;

namespace Lockwork.Content.Levels;

/// <summary>What the hall and the things in it are made of.</summary>
internal static class HallSurfaces
{
    /// <summary>
    /// Screen colours for the painted files, unlike the linear albedos below.
    /// </summary>
    private static readonly Vector3 white = new(0.86f, 0.88f, 0.9f), amber = new(1, 0.74f, 0.16f);

    /// <summary>
    /// Initialisers run in written order: Cladding reads the albedo of Planks and Unseen that of
    /// Slats, so those two must stay ahead. The metres scale the picture: 8 planks over 1.6 m are
    /// 20 cm wide each, while 3 over 0.5 m make the cladding about 17 cm.
    /// </summary>
    public static readonly Surface Concrete = new("concrete", Surface.Grey(0.62f), 2, HallPictures.Concrete),
        Floor = new("floor", Surface.Grey(0.48f), 4, HallPictures.Floor) { Sheen = 0.75f },
        WoodWool = new("wood_wool", Surface.Grey(0.5f), 2, HallPictures.WoodWool),
        Planks = new("planks", Surface.Grey(0.52f, 1, 0.74f, 0.5f), 1.6f, () => HallPictures.Planks(8)),
        Cladding = new("cladding", Planks.Albedo, 0.5f, () => HallPictures.Planks(3)),
        Slats = new("slats", Surface.Grey(0.4f, 0.98f, 1, 1.04f), 1, HallPictures.Slats),
        Unseen = new("unseen", Slats.Albedo, 1) { IsHidden = true },
        Rubber = new("rubber", Surface.Grey(0.29f), 2, HallPictures.Rubber),
        Beech = new("beech", Surface.Grey(0.6f, 1, 0.72f, 0.45f), 1.6f, HallPictures.Beech) { Sheen = 0.3f },
        Steel = new("steel", Surface.Grey(0.9f), 1, HallPictures.Grain),
        Evening = new("evening", new Vector3(0.75f, 0.85f, 1) * 1.6f) { Emits = true, IsHidden = true },
        Tube = new("tube", new Vector3(1, 0.8f, 0.52f) * 6) { Emits = true },
        Shade = new("shade", Vector3.One, 1, HallPictures.Shade) { IsPaint = true },
        Lane = new("lane", new(0.6f), 1, () => HallPictures.Worn(white, 0.62f)) { IsPaint = true },
        Line = new("line", new(0.6f, 0.35f, 0.03f), 1, () => HallPictures.Worn(amber, 0.9f)) { IsPaint = true };

    /// <summary>Numbers on the floor, on the wall, and as signs on the pillars.</summary>
    public static Surface Number(string kind, int metres) => new($"{kind}{metres}", kind == "wall" ? new(0.6f) : Line.Albedo, 1, () => kind switch
    {
        "sign" => ThingPictures.Number(metres, new(1, 0.76f, 0.2f), 1, isSign: true),
        "wall" => ThingPictures.Number(metres, white, 0.75f, isSign: false),
        _ => ThingPictures.Number(metres, amber, 0.9f, isSign: false),
    }) { IsPaint = true };
}
