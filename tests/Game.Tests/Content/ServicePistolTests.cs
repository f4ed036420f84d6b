using System.Collections.Concurrent;
using System.Numerics;
using Lockwork.Game.Foundation;
using SharpGLTF.Schema2;

namespace Lockwork.Game.Tests.Content;

public class ServicePistolTests
{
    private const string Name = ModelNames.Folder + ModelNames.ServicePistol;

    private static readonly ShippedModel Model = new(Name);

    /// <summary>Parts that show or mark, but aren't there as matter.</summary>
    private static bool IsSolid(SolidPart part) =>
        !ModelNames.HiddenPrefixes.Any(part.Node.Name.StartsWith)
        && !part.Node.Name.EndsWith(ModelNames.OnSuffix) && !part.Node.Name.EndsWith(ModelNames.OffSuffix);

    [Fact]
    public void Nothing_passes_through_anything_else()
    {
        SolidPart[] parts = [.. Model.Parts.Where(IsSolid)];
        IEnumerable<float> frames =
        [
            .. Steps(0, 14, 0.5f), .. Steps(20, 60, 2), .. Steps(66, 90, 1), .. Steps(92, 99, 1), .. Steps(100, 560, 4),
        ];
        // Most pairs keep their distance for most of the clip; each distance is tried once.
        var tried = new ConcurrentDictionary<(int, int, string), float>();
        var found = new ConcurrentBag<string>();
        Parallel.ForEach(frames, frame =>
        {
            Matrix4x4[] poses = [.. parts.Select(part => Model.WorldPose(part.Node, frame))];
            for (int i = 0; i < parts.Length; i++)
                for (int j = 0; j < parts.Length; j++)
                {
                    Matrix4x4.Invert(poses[j], out Matrix4x4 back);
                    Matrix4x4 across = poses[i] * back;
                    if (i == j || !tried.TryAdd((i, j, $"{across.Translation:F2} {across.M12:F3}"), frame)) continue;
                    int points = parts[i].Skin.Count(point => parts[j].Contains(Vector3.Transform(point, across)));
                    if (points > 0) found.Add($"{frame}: {parts[i].Node.Name} in {parts[j].Node.Name}, {points} points");
                }
        });
        Assert.True(found.IsEmpty, string.Join("\n", found.Order()));
    }

    private static IEnumerable<float> Steps(float from, float to, float step)
    {
        for (float frame = from; frame <= to; frame += step) yield return frame;
    }
}
