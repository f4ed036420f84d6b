using System.Numerics;
using Lockwork.Engine.Animation;
using SharpGLTF.Schema2;
using Gltf = SharpGLTF.Schema2;

namespace Lockwork.Engine.Assets;

/// <summary>Reads an animation of a glTF file. Its extras may say how it was made: <c>frameRate</c> and <c>frames</c>.</summary>
internal static class GltfClip
{
    private const float MostFrames = 1e6f;

    /// <param name="paths">Of the nodes, below the object that will play.</param>
    public static AnimationClip Read(Gltf.Animation animation, Dictionary<Node, string> paths)
    {
        float rate = Number("frameRate") is > 0 and < 1000 and var given ? given : 25;
        NodeTrack[] tracks = [.. animation.Channels
            .Where(c => c.TargetNode != null && paths.ContainsKey(c.TargetNode))
            .GroupBy(c => c.TargetNode)
            .Select(node => new NodeTrack(
                paths[node.Key],
                node.Select(c => ReadCurve(c.GetTranslationSampler(), rate, v => new Vector4(GltfReader.Mirror(v), 0))).FirstOrDefault(c => c != null),
                node.Select(c => ReadCurve(c.GetRotationSampler(), rate, q => GltfReader.Mirror(q).AsVector4())).FirstOrDefault(c => c != null),
                node.Select(c => ReadCurve(c.GetScaleSampler(), rate, v => new Vector4(GltfReader.Checked(v), 0))).FirstOrDefault(c => c != null)))];
        int frames = Number("frames") is >= 0 and < MostFrames and var counted ? (int)counted : (int)MathF.Round(animation.Duration * rate);
        return new AnimationClip
        {
            Name = animation.Name ?? "",
            FrameRate = rate,
            FrameCount = frames,
            Length = frames / rate,
            Tracks = tracks,
        };

        float? Number(string key) => animation.Extras?[key]?.GetValue<float>();
    }

    private static Curve? ReadCurve<T>(IAnimationSampler<T>? sampler, float rate, Func<T, Vector4> convert)
    {
        if (sampler == null) return null;
        var times = new List<float>();
        var values = new List<Vector4>();
        if (sampler.InterpolationMode == AnimationInterpolationMode.CUBICSPLINE)
        {
            // Curves are followed closely enough by a straight line from each frame to the next.
            var curve = sampler.CreateCurveSampler();
            float end = sampler.GetCubicKeys().Last().Key * rate;
            if (!(end < MostFrames)) throw new InvalidDataException("The clip never ends.");
            for (int frame = 0; frame < end + 1; frame++) Add(frame / rate, curve.GetPoint(frame / rate));
        }
        else
        {
            foreach ((float time, T value) in sampler.GetLinearKeys()) Add(time, value);
        }
        return times.Count == 0 ? null : new Curve([.. times], [.. values], sampler.InterpolationMode == AnimationInterpolationMode.STEP);

        void Add(float time, T value)
        {
            // A time written as a frame's is exactly that frame's, so that a step comes neither early nor late.
            float frame = MathF.Round(time * rate);
            if (MathF.Abs(time * rate - frame) < 0.01f) time = frame / rate;
            if (times.Count > 0 && !(time > times[^1])) return;
            times.Add(time);
            values.Add(convert(value));
        }
    }
}
