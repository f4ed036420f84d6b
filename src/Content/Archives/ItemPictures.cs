/*
 * Takes the pictures of one firearm, keeps them as files and loads them into memory. The
 * constructor asks the output folder for a kept folder under a key built from what shapes the
 * pictures; the function it passes along takes each shot and writes it as a PNG. Whether taken now
 * or earlier, they are then read back from that folder. One name links it all: a key of shots is
 * also the file's name, the key in pictures and the name of the property.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Lockwork.Content.Studio;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>The pictures of one item, at double density but for the thumbnail. They are taken anew when its model or the studio has changed.</summary>
internal sealed class ItemPictures
{
    /// <summary>
    /// A new picture needs an entry here as well as a property: a property without one would throw
    /// when it is read.
    /// </summary>
    private static readonly Dictionary<string, Func<Portraits, SKBitmap>> shots = new()
    {
        [nameof(Thumbnail)] = sitter => sitter.Thumbnail(), [nameof(Whole)] = sitter => sitter.Whole(), [nameof(Front)] = sitter => sitter.Front(),
        [nameof(Apart)] = sitter => sitter.Apart(), [nameof(Near)] = sitter => sitter.Near(), [nameof(Small)] = sitter => sitter.Small(),
        [nameof(Icon)] = sitter => sitter.Icon(), [nameof(Strip)] = sitter => sitter.Strip(), [nameof(Steel)] = sitter => sitter.Steel(),
        [nameof(Inside)] = sitter => sitter.Inside(), [nameof(Working)] = sitter => sitter.Working(), [nameof(OtherSide)] = sitter => sitter.OtherSide(),
        [nameof(InviteApart)] = sitter => sitter.Invitation(Moment.Apart), [nameof(InviteWorking)] = sitter => sitter.Invitation(Moment.Working),
        [nameof(InviteWhole)] = sitter => sitter.Invitation(Moment.Whole),
    };

    private const string LengthFile = "length.txt";

    /// <summary>
    /// Filled once, and readers share the same bitmaps, so a caller must not dispose of one or draw
    /// on it.
    /// </summary>
    private readonly Dictionary<string, SKBitmap> pictures;

    public ItemPictures(OutputFolder made, string key, FirearmFiles files)
    {
        string model = Convert.ToHexStringLower(SHA256.HashData(files.Model));
        // Whatever Portraits is given has to stand in this key too: if an argument were missing
        // here, it could change and the old pictures would stay.
        OutputFolder kept = made.Keep("photos/" + key, $"{Sources.Digest("Studio", "Archives/ItemPictures.cs")} {model} {files.OpenFrame} {files.LoadedFrame} {string.Join(' ', [.. files.OuterNodes, .. files.HiddenNodes])}", folder =>
        {
            var sitter = new Portraits(files.Model, files.HiddenNodes, files.OuterNodes, files.OpenFrame, files.LoadedFrame);
            // One sitter serves all threads. Without buffering a thread fetches one shot at a
            // time, so none waits behind a slow one in another thread's batch.
            Parallel.ForEach(Partitioner.Create(shots, EnumerablePartitionerOptions.NoBuffering), shot =>
            {
                using SKBitmap picture = shot.Value(sitter);
                using SKPixmap pixels = picture.PeekPixels()!;
                // Packed quickly, for it stays here.
                using SKData data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1))!;
                folder.Write(shot.Key + ".png", data.ToArray());
            });
            folder.Write(LengthFile, sitter.Length.ToString("0", CultureInfo.InvariantCulture));
        });
        Length = Encoding.UTF8.GetString(kept.Read(LengthFile));
        pictures = shots.Keys.AsParallel().ToDictionary(name => name, name => SKBitmap.Decode(kept.Read(name + ".png"))!);
    }

    /// <summary>In millimetres.</summary>
    public string Length { get; }

    public SKBitmap Thumbnail => pictures[nameof(Thumbnail)];

    // On the wall of the item's page.
    public SKBitmap Whole => pictures[nameof(Whole)];
    public SKBitmap Front => pictures[nameof(Front)];
    public SKBitmap Apart => pictures[nameof(Apart)];
    public SKBitmap Inside => pictures[nameof(Inside)];
    public SKBitmap Working => pictures[nameof(Working)];
    public SKBitmap OtherSide => pictures[nameof(OtherSide)];

    // For lists and panels.
    public SKBitmap Near => pictures[nameof(Near)];
    public SKBitmap Small => pictures[nameof(Small)];
    public SKBitmap Icon => pictures[nameof(Icon)];
    public SKBitmap Strip => pictures[nameof(Strip)];
    public SKBitmap Steel => pictures[nameof(Steel)];

    // Beside the first windows.
    public SKBitmap InviteApart => pictures[nameof(InviteApart)];
    public SKBitmap InviteWorking => pictures[nameof(InviteWorking)];
    public SKBitmap InviteWhole => pictures[nameof(InviteWhole)];

    /// <summary>
    /// Lays the pictures below one another in a new bitmap, which the caller has to dispose of. The
    /// first sets the size for all: two of 800 x 400 give 800 x 800, the second beginning at y =
    /// 400, and a wider one would be cut off. At least one is needed.
    /// </summary>
    public static SKBitmap Stack(params ReadOnlySpan<SKBitmap> pictures)
    {
        var all = new SKBitmap(pictures[0].Info.WithSize(pictures[0].Width, pictures[0].Height * pictures.Length));
        using var canvas = new SKCanvas(all);
        for (int i = 0; i < pictures.Length; i++) canvas.DrawBitmap(pictures[i], 0, i * pictures[0].Height, SKSamplingOptions.Default);
        return all;
    }
}
