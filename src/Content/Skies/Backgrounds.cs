using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Skies;

/// <summary>
/// What can lie behind a firearm. Along the horizon each is calm and of a middle brightness, so that dark and bright parts
/// both stand out. Each sky has a twin in which the lights are down.
/// </summary>
internal static class Backgrounds
{
    /// <summary>Drawn for as much light as the number says, 1 for all of it.</summary>
    private static readonly (string Name, float Lowered, Func<float, (float, Action<SKCanvas>)[]> Layers)[] skies =
    [
        ("studio", 0, Skies.Studio), ("workshop", 22, Skies.Workshop), ("daylight", 22, Skies.Daylight), ("night", 22, Skies.Night),
    ];

    public static Action Job(OutputFolder folder) => () => folder.Keep("skies", Sources.Digest("Skies"), kept => Parallel.ForEach(Paint(kept), job => job())).CopyTo(folder);

    private static IEnumerable<Action> Paint(OutputFolder folder) =>
    [
        .. skies.Select(sky => (Action)(() => Panorama.Write(folder, sky.Name, sky.Lowered, sky.Layers(1)))),
        .. skies.Select(sky => (Action)(() => Panorama.Write(folder, sky.Name + AssetNames.SkyDimSuffix, sky.Lowered, sky.Layers(0.35f)))),
        .. Surfaces.Jobs(folder),
    ];
}
