using Lockwork.Content.Pictures;

namespace Lockwork.Content.Decals;

/// <summary>Digits and capitals as they are sprayed through sheet metal: what is closed has a bridge.</summary>
internal static class Stencils
{
    private const string Closed = "0689ABDOPQR";

    public static readonly Decal[] Digits = [.. "0123456789".Select(Draw)];

    public static readonly Decal[] Letters = [.. "ABCDEFGHIJKLMNOPQRSTUVWXYZ".Select(Draw)];

    private static Decal Draw(char letter)
    {
        Shape shape = Shape.Letters($"{letter}", Repeats.Middle, 105, 112, Palette.White);
        return Closed.Contains(letter) ? new($"{letter}".ToLowerInvariant(), shape, Shape.Gap("M64 0V128", 6)) : new($"{letter}".ToLowerInvariant(), shape);
    }
}
