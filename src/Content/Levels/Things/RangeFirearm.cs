/*
 * Turns a firearm's model into a GLB whose clips show it in the shooter's hands. Write strips the
 * meshes that are not wanted, puts the root at the hip, then describes each clip as a list of Keys
 * and gives it to Clips. A Key says where the firearm is at a time and which frames of the model's
 * own first clip lend their pose to the action and to the other parts. Keys stay in the units of
 * Hold and are mirrored only when written. Meshes must go before the first clip is added, because
 * Add skips nodes without one.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Lockwork.Content.Archives;
using Lockwork.Game.Foundation;
using SharpGLTF.Schema2;
using SharpGLTF.Transforms;

namespace Lockwork.Content.Levels;

/// <summary>A firearm in the shooter's hands: the catalogue's model, with clips for the hip, for aiming and for reloading.</summary>
internal static class RangeFirearm
{
    /// <summary>The model's clip: the slide is back, and where the magazine leaves and comes.</summary>
    private const float Open = 7.5f, Closed = 0;

    /// <summary>How much of the kick is left: first fast, then soft, a little below the old place and back.</summary>
    private static readonly (float Time, float Part)[] recoil = [(0, 1), (0.04f, 0.62f), (0.08f, 0.3f), (0.12f, 0.08f), (0.16f, -0.06f), (0.2f, -0.05f), (0.25f, 0)];

    public static byte[] Write(Hold hold, FirearmFiles files)
    {
        ModelRoot model = ModelRoot.ParseGLB(files.Model);
        foreach (Node node in model.LogicalNodes)
            if (IsLeftOut(node, hold, files.HiddenNodes)) node.Mesh = null;
        Node root = model.DefaultScene.VisualChildren.First();
        // The clips write only place and turn of the root, so the scale of 0.01, from the model's
        // units to metres, comes from here alone.
        root.LocalTransform = new AffineTransform(new Vector3(0.01f), LevelModel.Mirror(Turn(hold.Hip.Turn)), LevelModel.Mirror(hold.Hip.Place));
        var clips = new Clips(model, root, model.LogicalAnimations[0], hold.Action);

        Key atHip = new(0, hold.Hip.Place, hold.Hip.Turn), aimed = new(0, hold.Aim.Place, hold.Aim.Turn);
        foreach ((string ending, float slide) in ((string, float)[])[("", Closed), ("_E", Open)])
        {
            Key low = atHip with { Slide = slide }, high = aimed with { Slide = slide };
            clips.Add("p1_idle" + ending, low with { Rest = 3 }, low with { Time = 0.1f });
            clips.Add("p2_idle" + ending, high with { Rest = 3 }, high with { Time = 0.1f });
            clips.Add("p1_p2" + ending, low, Between(low, high, 0.3f, 0.06f), Between(low, high, 0.85f, 0.14f), high with { Time = 0.2f });
            // Only for the closed slide: p2_p1_E is added below with a start of its own, and would
            // otherwise exist twice.
            if (slide == Closed) clips.Add("p2_p1" + ending, high, Between(high, low, 0.3f, 0.06f), Between(high, low, 0.85f, 0.14f), low with { Time = 0.2f });
        }
        // It cuts off the clip of the last aimed shot in its first frame.
        Key last = Kicked(aimed with { Slide = Open }, hold.AimedKick, 1), down = atHip with { Slide = Open };
        // Starts in full recoil, where p2_fire_L has its first key, so the firearm does not jump
        // when one clip replaces the other.
        clips.Add("p2_p1_E", last, Between(last, down, 0.35f, 0.1f), Between(last, down, 0.85f, 0.2f), down with { Time = 0.3f });
        clips.Add("p1_fire", ejects: true, Shot(atHip, hold.Kick, isLast: false));
        clips.Add("p1_fire_L", ejects: true, Shot(atHip, hold.Kick, isLast: true));
        clips.Add("p2_fire", ejects: true, Shot(aimed, hold.AimedKick, isLast: false));
        clips.Add("p2_fire_L", ejects: true, Shot(aimed, hold.AimedKick, isLast: true));
        clips.Add("reload", Reload(hold, hold.Seconds.Loaded, Closed));
        clips.Add("reload_E", Reload(hold, hold.Seconds.Empty, Open));
        return model.WriteGLB().ToArray();
    }

    /// <summary>
    /// After the last round the slide stays at Open. Otherwise it goes through frames 7.5, 8.5 and
    /// 13 at 0, 0.04 and 0.08 seconds. The other parts hold frame 5 up to the key at 0.16 and are
    /// back at 0 from 0.2.
    /// </summary>
    private static Key[] Shot(Key rest, (float, float) kick, bool isLast) => [.. recoil.Select(step =>
        Kicked(rest, kick, step.Part) with { Time = step.Time, Slide = isLast ? Open : step.Time switch { < 0.04f => Open, < 0.08f => 8.5f, _ => 13 }, Rest = step.Time < 0.2f ? 5 : 0 })];

    /// <summary>
    /// Less turn about x lifts the muzzle: the pistol at the hip goes from -1.5 to -7.5 degrees,
    /// 0.025 m back and 0.012 m up. A negative part dips it below its rest.
    /// </summary>
    private static Key Kicked(Key rest, (float Up, float Back) kick, float part) =>
        rest with { Place = rest.Place + new Vector3(0, kick.Back * 0.48f, -kick.Back) * part, Turn = rest.Turn - new Vector3(kick.Up * part, 0, 0) };

    /// <summary>
    /// Only place and turn are blended; Slide and Rest are those of b. With 0.3 at 0.06 and 0.85 at
    /// 0.14 of 0.2 seconds, the move is quickest in the middle and ends softly.
    /// </summary>
    private static Key Between(Key a, Key b, float part, float time) => b with { Time = time, Place = Vector3.Lerp(a.Place, b.Place, part), Turn = Vector3.Lerp(a.Turn, b.Turn, part) };

    /// <summary>The times are those of its sounds.</summary>
    private static Key[] Reload(Hold hold, float length, float slide)
    {
        Key low = new(0, hold.Hip.Place, hold.Hip.Turn, slide), up = new(0, hold.Reload.Place, hold.Reload.Turn, slide);
        Key[] keys = [low, up with { Time = 0.25f, Rest = 20 }, up with { Time = 0.3f, Rest = 20 }, up with { Time = 0.42f, Rest = 30 }, up with { Time = 0.55f, Rest = 39 },
            up with { Time = 0.65f, Rest = 41 }, up with { Time = 0.8f, Rest = 52 }, up with { Time = 1, Rest = 58 }];
        // Times must rise and differ: Home has to be more than 0.01 past second 1, and the length
        // beyond 1.1, or Home + 0.05 for an empty one. These keys have Rest 0, so the other parts
        // pass straight from pose 58 to pose 0, not back through the frames between.
        return slide == Closed
            ? [.. keys, up with { Time = 1.1f }, low with { Time = length }]
            : [.. keys, up with { Time = hold.Home - 0.01f }, up with { Time = hold.Home + 0.02f, Slide = 10 }, up with { Time = hold.Home + 0.05f, Slide = 13 }, low with { Time = length, Slide = 13 }];
    }

    /// <summary>Nobody sees it here, or only the catalogue needs it; so for all that hangs on it.</summary>
    private static bool IsLeftOut(Node node, Hold hold, HashSet<string> hidden)
    {
        // Goes up through the parents, since a child's mesh would still be drawn after its parent
        // had lost its own.
        for (Node? at = node; at != null; at = at.VisualParent)
        {
            string name = at.Name;
            // The top round alone survives of those whose names begin so: with round8, round7
            // goes.
            if (hidden.Contains(name) || name.StartsWith("round") && name != hold.TopRound || name is "fx_round" or "casing_round" or "mag_spring"
                || name.EndsWith(ModelNames.OnSuffix) || name.EndsWith(ModelNames.OffSuffix) || name.EndsWith(ModelNames.VariantSuffix)) return true;
        }
        return false;
    }

    /// <summary>The muzzle of the model points to -x.</summary>
    private static Quaternion Turn(Vector3 degrees) => LevelModel.Turned(degrees) * LevelModel.Turned(new(0, 90, 0));

    /// <param name="Slide">The frame of the model's own clip that shows how the slide stands.</param>
    /// <param name="Rest">The same for everything else.</param>
    private readonly record struct Key(float Time, Vector3 Place, Vector3 Turn, float Slide = Closed, float Rest = 0);

    private sealed class Clips(ModelRoot model, Node root, Animation movements, string[] action)
    {
        private const float FrameRate = 25, Length = 0.25f;

        private readonly Node casing = model.LogicalNodes.First(node => node.Name == "casing");

        public void Add(string name, params Key[] keys) => Add(name, ejects: false, keys);

        public void Add(string name, bool ejects, Key[] keys)
        {
            Animation clip = model.CreateAnimation(name);
            // The length in hundredths of a second, taken from the last key, which must therefore
            // be the latest: 1.8 seconds give 180. Rounding removes the float error.
            clip.Extras = new JsonObject { ["frameRate"] = 100f, ["frames"] = MathF.Round(keys[^1].Time * 100) };
            // Two keys with the same time would throw here.
            clip.CreateTranslationChannel(root, keys.ToDictionary(key => key.Time, key => LevelModel.Mirror(key.Place)));
            clip.CreateRotationChannel(root, keys.ToDictionary(key => key.Time, key => LevelModel.Mirror(RangeFirearm.Turn(key.Turn))));
            foreach (Node node in model.LogicalNodes)
            {
                // The casing gets its channels from Eject and the root has had its own above.
                if (node == casing || node == root || node.Mesh == null) continue;
                bool isSlide = action.Contains(node.Name);
                // A part that the model's clip does not move gets no channel and stays as the
                // model has it. The others are sampled only at the keys, and the new clip blends
                // between those poses.
                if (movements.FindTranslationChannel(node)?.GetTranslationSampler().CreateCurveSampler() is { } places)
                    clip.CreateTranslationChannel(node, keys.ToDictionary(key => key.Time, key => places.GetPoint(Frame(key))));
                if (movements.FindRotationChannel(node)?.GetRotationSampler().CreateCurveSampler() is { } turns)
                    clip.CreateRotationChannel(node, keys.ToDictionary(key => key.Time, key => turns.GetPoint(Frame(key))));

                // From a frame to seconds in the model's clip: 7.5 is 0.3.
                float Frame(Key key) => (isSlide ? key.Slide : key.Rest) / FrameRate;
            }
            Eject(clip, ejects);
        }

        /// <summary>The empty case flies to the right and out of the picture. In all other clips it isn't there.</summary>
        private void Eject(Animation clip, bool isThere)
        {
            if (!isThere)
            {
                // One key holds for the whole clip, so the case stays hidden.
                clip.CreateScaleChannel(casing, new Dictionary<float, Vector3> { [0] = Vector3.Zero });
                return;
            }
            Vector3 from = casing.LocalTransform.Translation, speed = new(-60, 130, 230), fall = new(0, -981, 0);
            float[] times = [0, 0.05f, 0.1f, 0.15f, 0.2f, Length - 0.01f];
            // Free fall in the model's units, hundredths of a metre: after 0.1 seconds it is 13 -
            // 4.9 = 8.1 higher. Several keys are needed, as straight lines join them and two would
            // lose the arc.
            clip.CreateTranslationChannel(casing, times.ToDictionary(t => t, t => from + speed * t + fall * (t * t / 2)));
            // Radians. Keys 0.05 apart keep each step under half a turn, beyond which blending
            // would take the shorter way round.
            clip.CreateRotationChannel(casing, times.ToDictionary(t => t, t => Quaternion.CreateFromYawPitchRoll(t * 14, t * 5, t * 20)));
            // The key just before the end keeps the case at full size until then; without it, it
            // would shrink during the whole flight.
            clip.CreateScaleChannel(casing, new Dictionary<float, Vector3> { [0] = Vector3.One, [Length - 0.01f] = Vector3.One, [Length] = Vector3.Zero });
        }
    }
}
