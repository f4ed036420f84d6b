using Lockwork.Engine.Animation;

namespace Lockwork.Game.Model;

/// <summary>
/// The one clip of a model, which holds every movement of every part, and the tracks on which it is shown. It is never
/// played: the scene poses the parts at the frames that it wants.
/// </summary>
public sealed class AnimationSet
{
    /// <summary>No clip is longer. A damaged text may name any frame, and whoever ran through them all would never end.</summary>
    public const int MostFrames = 100_000;

    private readonly List<AnimationTrack> tracks = [];
    private AnimationPlayer? player;

    /// <summary>Null while there is no clip.</summary>
    private AnimationClip? BaseClip { get; set; }

    public int FrameCount => BaseClip?.FrameCount ?? 0;

    /// <summary>Frames a second.</summary>
    public float FrameRate => BaseClip?.FrameRate ?? 24;

    /// <summary>In the order in which they were made; the first is the base track.</summary>
    public IReadOnlyList<AnimationTrack> Tracks => tracks;

    /// <summary>Takes the clip of the usual name, else the first.</summary>
    public void Init(ModelRig rig)
    {
        player = rig.Object.Get<AnimationPlayer>();
        if (player == null || (player[ModelNames.Clip] ?? player.States.FirstOrDefault()) is not { } state)
        {
            AppLog.LogError($"{rig.Object.Name} has no movements", rig.Object);
            return;
        }
        BaseClip = state.Clip;
        tracks.Add(new AnimationTrack(AnimationTrack.Base, player, state));
    }

    public AnimationTrack? FindTrack(string name)
    {
        foreach (AnimationTrack track in tracks)
            if (track.Name == name) return track;
        return null;
    }

    /// <summary>Null, and a line in the console, when there can be no track of this name.</summary>
    public AnimationTrack? GetOrCreateTrack(string name)
    {
        if (FindTrack(name) is { } track) return track;
        if (BaseClip == null || player?.Add(BaseClip, name) is not { } state)
        {
            DevConsole.LogPlain(BaseClip == null ? $"No track {name}: the model has no movements" : $"No track {name}: the name is taken");
            return null;
        }
        track = new AnimationTrack(name, player, state);
        tracks.Add(track);
        return track;
    }

    /// <summary>Whoever uses these tracks next chooses their nodes anew.</summary>
    public void ResetTracksContaining(Transform node)
    {
        foreach (AnimationTrack track in tracks)
            if (track.ContainsTransform(node)) track.ResetMixing();
    }

    public void LogTracks()
    {
        for (int i = 0; i < tracks.Count; i++) DevConsole.LogPlain($"{i}: {tracks[i].Name}, {tracks[i].Entries.Count} nodes");
    }

    public void LogTrackEntries(string name)
    {
        if (FindTrack(name) is { } track) track.LogEntries();
        else DevConsole.LogPlain($"There is no track {name}");
    }

    public void Release()
    {
        tracks.Clear();
        player = null;
        BaseClip = null;
    }
}
