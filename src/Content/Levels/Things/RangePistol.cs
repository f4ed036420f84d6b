using System.Numerics;
using System.Text.Json.Nodes;
using Lockwork.Content.Archives;
using Lockwork.Game.Foundation;
using SharpGLTF.Schema2;
using SharpGLTF.Transforms;

namespace Lockwork.Content.Levels;

/// <summary>The service pistol in the shooter's hands: the catalogue's model, with clips for the hip, for aiming and for reloading.</summary>
internal static class RangePistol
{
    /// <summary>Metres from the eye: right, up, ahead. Aimed, the tip of the front sight is the middle of the picture.</summary>
    private static readonly Vector3 hip = new(0.095f, -0.135f, 0.36f), aim = new(0, -0.0677f, 0.36f);

    private static readonly Vector3 hipTurn = new(-1.5f, -4.5f, 0);

    /// <summary>The model's clip: the slide is back, and where the magazine leaves and comes.</summary>
    private const float Open = 7.5f, Closed = 0;

    /// <summary>How much of the kick is left: first fast, then soft, a little below the old place and back.</summary>
    private static readonly (float Time, float Part)[] recoil = [(0, 1), (0.04f, 0.62f), (0.08f, 0.3f), (0.12f, 0.08f), (0.16f, -0.06f), (0.2f, -0.05f), (0.25f, 0)];

    /// <summary>They follow the slide; all else follows the trigger and the magazine.</summary>
    private static readonly string[] withSlide = ["slide", "hammer", "barrel", "recoil_coil", "recoil_spring"];

    /// <summary>Nobody sees them here, or only the catalogue needs them.</summary>
    private static bool IsLeftOut(string name) => name is "fx_round" or "fx_bullet" or "casing_round" or "mag_spring"
        || name.EndsWith(ModelNames.OnSuffix) || name.EndsWith(ModelNames.OffSuffix) || name.EndsWith(ModelNames.VariantSuffix) || name is ['r', 'o', 'u', 'n', 'd', < '7'];

    public static byte[] Write(FirearmFiles files)
    {
        ModelRoot model = ModelRoot.ParseGLB(files.Model);
        foreach (Node node in model.LogicalNodes)
            if (IsLeftOut(node.Name) || files.HiddenNodes.Contains(node.Name)) node.Mesh = null;
        Node root = model.DefaultScene.VisualChildren.First();
        root.LocalTransform = new AffineTransform(new Vector3(0.01f), LevelModel.Mirror(Turn(hipTurn)), LevelModel.Mirror(hip));
        var clips = new Clips(model, root, model.LogicalAnimations[0]);

        Key atHip = new(0, hip, hipTurn), aimed = new(0, aim, default);
        foreach ((string ending, float slide) in ((string, float)[])[("", Closed), ("_E", Open)])
        {
            Key low = atHip with { Slide = slide }, high = aimed with { Slide = slide };
            clips.Add("p1_idle" + ending, low with { Rest = 3 }, low with { Time = 0.1f });
            clips.Add("p2_idle" + ending, high with { Rest = 3 }, high with { Time = 0.1f });
            clips.Add("p1_p2" + ending, low, Between(low, high, 0.3f, 0.06f), Between(low, high, 0.85f, 0.14f), high with { Time = 0.2f });
            if (slide == Closed) clips.Add("p2_p1" + ending, high, Between(high, low, 0.3f, 0.06f), Between(high, low, 0.85f, 0.14f), low with { Time = 0.2f });
        }
        // It cuts off the clip of the last aimed shot in its first frame.
        Key last = Kicked(aimed with { Slide = Open }, 3, 0.015f, 1), down = atHip with { Slide = Open };
        clips.Add("p2_p1_E", last, Between(last, down, 0.35f, 0.1f), Between(last, down, 0.85f, 0.2f), down with { Time = 0.3f });
        clips.Add("p1_fire", ejects: true, Shot(atHip, 6, 0.025f, isLast: false));
        clips.Add("p1_fire_L", ejects: true, Shot(atHip, 6, 0.025f, isLast: true));
        clips.Add("p2_fire", ejects: true, Shot(aimed, 3, 0.015f, isLast: false));
        clips.Add("p2_fire_L", ejects: true, Shot(aimed, 3, 0.015f, isLast: true));
        clips.Add("reload", Reload(1.4f, Closed));
        clips.Add("reload_E", Reload(1.8f, Open));
        return model.WriteGLB().ToArray();
    }

    private static Key[] Shot(Key rest, float degrees, float back, bool isLast) => [.. recoil.Select(step =>
        Kicked(rest, degrees, back, step.Part) with { Time = step.Time, Slide = isLast ? Open : step.Time switch { < 0.04f => Open, < 0.08f => 8.5f, _ => 13 }, Rest = step.Time < 0.2f ? 5 : 0 })];

    private static Key Kicked(Key rest, float degrees, float back, float part) =>
        rest with { Place = rest.Place + new Vector3(0, back * 0.48f, -back) * part, Turn = rest.Turn - new Vector3(degrees * part, 0, 0) };

    private static Key Between(Key a, Key b, float part, float time) => b with { Time = time, Place = Vector3.Lerp(a.Place, b.Place, part), Turn = Vector3.Lerp(a.Turn, b.Turn, part) };

    /// <summary>Up and turned, so that one sees the magazine go; the times are those of its sounds.</summary>
    private static Key[] Reload(float length, float slide)
    {
        Key low = new(0, hip, hipTurn, slide), up = new(0, new(0.05f, -0.075f, 0.37f), new(-14, -16, 24), slide);
        Key[] keys = [low, up with { Time = 0.25f, Rest = 20 }, up with { Time = 0.3f, Rest = 20 }, up with { Time = 0.42f, Rest = 30 }, up with { Time = 0.55f, Rest = 39 },
            up with { Time = 0.65f, Rest = 41 }, up with { Time = 0.8f, Rest = 52 }, up with { Time = 1, Rest = 58 }];
        return slide == Closed
            ? [.. keys, up with { Time = 1.1f }, low with { Time = length }]
            : [.. keys, up with { Time = 1.49f }, up with { Time = 1.52f, Slide = 10 }, up with { Time = 1.55f, Slide = 13 }, low with { Time = length, Slide = 13 }];
    }

    /// <summary>The muzzle of the model points to -x.</summary>
    private static Quaternion Turn(Vector3 degrees) => LevelModel.Turned(degrees) * LevelModel.Turned(new(0, 90, 0));

    /// <param name="Slide">The frame of the model's own clip that shows how the slide stands.</param>
    /// <param name="Rest">The same for everything else.</param>
    private readonly record struct Key(float Time, Vector3 Place, Vector3 Turn, float Slide = Closed, float Rest = 0);

    private sealed class Clips(ModelRoot model, Node root, Animation movements)
    {
        private const float FrameRate = 25, Length = 0.25f;

        private readonly Node casing = model.LogicalNodes.First(node => node.Name == "casing");

        public void Add(string name, params Key[] keys) => Add(name, ejects: false, keys);

        public void Add(string name, bool ejects, Key[] keys)
        {
            Animation clip = model.CreateAnimation(name);
            clip.Extras = new JsonObject { ["frameRate"] = 100f, ["frames"] = MathF.Round(keys[^1].Time * 100) };
            clip.CreateTranslationChannel(root, keys.ToDictionary(key => key.Time, key => LevelModel.Mirror(key.Place)));
            clip.CreateRotationChannel(root, keys.ToDictionary(key => key.Time, key => LevelModel.Mirror(RangePistol.Turn(key.Turn))));
            foreach (Node node in model.LogicalNodes)
            {
                if (node == casing || node == root || node.Mesh == null) continue;
                bool isSlide = withSlide.Contains(node.Name);
                if (movements.FindTranslationChannel(node)?.GetTranslationSampler().CreateCurveSampler() is { } places)
                    clip.CreateTranslationChannel(node, keys.ToDictionary(key => key.Time, key => places.GetPoint(Frame(key))));
                if (movements.FindRotationChannel(node)?.GetRotationSampler().CreateCurveSampler() is { } turns)
                    clip.CreateRotationChannel(node, keys.ToDictionary(key => key.Time, key => turns.GetPoint(Frame(key))));

                float Frame(Key key) => (isSlide ? key.Slide : key.Rest) / FrameRate;
            }
            Eject(clip, ejects);
        }

        /// <summary>The empty case flies to the right and out of the picture. In all other clips it isn't there.</summary>
        private void Eject(Animation clip, bool isThere)
        {
            if (!isThere)
            {
                clip.CreateScaleChannel(casing, new Dictionary<float, Vector3> { [0] = Vector3.Zero });
                return;
            }
            Vector3 from = casing.LocalTransform.Translation, speed = new(-60, 130, 230), fall = new(0, -981, 0);
            float[] times = [0, 0.05f, 0.1f, 0.15f, 0.2f, Length - 0.01f];
            clip.CreateTranslationChannel(casing, times.ToDictionary(t => t, t => from + speed * t + fall * (t * t / 2)));
            clip.CreateRotationChannel(casing, times.ToDictionary(t => t, t => Quaternion.CreateFromYawPitchRoll(t * 14, t * 5, t * 20)));
            clip.CreateScaleChannel(casing, new Dictionary<float, Vector3> { [0] = Vector3.One, [Length - 0.01f] = Vector3.One, [Length] = Vector3.Zero });
        }
    }
}
