using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>Brings the lazy textures that screens ask for, one a frame at most, and keeps them all below one limit of memory.</summary>
internal static class PictureLoader
{
    private const int MostAtOnce = 2;
    private const long MostBytes = 160 << 20;

    /// <summary>Frames after which one out of sight isn't worth decoding any more.</summary>
    private const int PatientFrames = 30;

    /// <summary>Frames for which one out of sight is kept.</summary>
    private const int KeptFrames = 1200;

    private static readonly List<LazyTexture> wanted = [], decoding = [], loaded = [];
    private static long bytes;

    /// <summary>Something that was asked for isn't there yet.</summary>
    public static bool IsBusy => wanted.Count + decoding.Count > 0;

    public static void Want(LazyTexture picture)
    {
        if (picture.IsWanted) return;
        picture.IsWanted = true;
        wanted.Add(picture);
    }

    /// <summary>One frame, before it is drawn.</summary>
    public static void Step()
    {
        // Each costs time in the frame that first draws it.
        int arrived = decoding.FindIndex(static picture => picture.IsDecoded);
        if (arrived >= 0) Take(arrived);
        while (LongestUnseen() is { } picture && IsTooMuch(picture)) LetGo(picture);
        while (decoding.Count < MostAtOnce && wanted.Count > 0 && bytes < MostBytes) DecodeNext();
    }

    public static void Reset()
    {
        wanted.Clear();
        decoding.Clear();
        loaded.Clear();
        bytes = 0;
    }

    private static void Take(int index)
    {
        LazyTexture picture = decoding[index];
        decoding.RemoveAt(index);
        picture.IsWanted = false;
        picture.Arrive();
        if (picture.Size == 0) return;
        loaded.Add(picture);
        bytes += picture.Size;
    }

    /// <summary>What came into sight last comes first.</summary>
    private static void DecodeNext()
    {
        LazyTexture picture = wanted[^1];
        wanted.RemoveAt(wanted.Count - 1);
        picture.IsWanted = Unseen(picture) <= PatientFrames;
        if (!picture.IsWanted) return;
        decoding.Add(picture);
        picture.Decode();
    }

    private static bool IsTooMuch(LazyTexture picture) => Unseen(picture) > (bytes < MostBytes ? KeptFrames : 1);

    private static void LetGo(LazyTexture picture)
    {
        loaded.Remove(picture);
        bytes -= picture.Size;
        picture.LetGo();
    }

    private static LazyTexture? LongestUnseen()
    {
        LazyTexture? found = null;
        foreach (LazyTexture picture in loaded)
            if (found == null || picture.LastSeen < found.LastSeen) found = picture;
        return found;
    }

    /// <summary>In frames.</summary>
    private static int Unseen(LazyTexture picture) => Host.Clock.Frame - picture.LastSeen;
}
