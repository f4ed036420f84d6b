namespace Lockwork.Content.Decals;

/// <summary>All decals, by the groups in which players look for them. Their order never changes: designs know a decal by its name, lists by its place.</summary>
internal static class DecalGroups
{
    public static readonly (string Group, Decal[] Decals)[] All =
    [
        ("emblems", Emblems.All), ("stars", Stars.All), ("animals", Animals.All), ("plants", Plants.All),
        ("scrolls", Scrolls.All), ("stripes", Stripes.All), ("marks", Marks.All), ("digits", Stencils.Digits), ("letters", Stencils.Letters),
    ];
}
