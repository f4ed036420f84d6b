/*
 * Fetches a picture for an entry, decodes it and stores the texture, or follows an address found
 * in a JSON answer. GetTexture marks an entry as started and runs Download as a task. To try
 * another address, Fail and FollowAnswer change the entry's name and clear Started, so the next
 * question from whoever draws it begins a new download. An entry with Failed set stays started and
 * isn't fetched again.
 */
using System.Text.Json;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

// Fetching pictures, two at a time. Some addresses answer with a text that names another one.
public sealed partial class ImageStore
{
    /// <summary>
    /// Three redirects are followed; the fourth fails.
    /// </summary>
    private const int MostDownloads = 2, MostRedirects = 3;

    /// <summary>Members of such a text: the address, on top or within.</summary>
    private const string AddressMember = "url", OuterMember = "data";

    private int runningDownloads;

    private static bool IsWebAddress(string address) =>
        address.StartsWith("http://", StringComparison.OrdinalIgnoreCase) || address.StartsWith("https://", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// A task that waits frame by frame until one of the slots is free.
    /// </summary>
    private IEnumerable<Wait> Download(TextureEntry entry)
    {
        while (runningDownloads >= MostDownloads) yield return Wait.NextFrame;
        // No yield lies between the check and this count. The slot is held through decoding, not
        // just through the transfer.
        runningDownloads++;
        string address = entry.Name;
        try
        {
            AppLog.RecordCheckpoint(3551);
            using WebJob job = Host.Web.Get(address);
            yield return Wait.Until(() => job.Done);
            if (job.Error != null)
            {
                Fail(entry, address, job.Error);
                yield break;
            }
            byte[] body = job.Body;
            // Decoding runs on a pool thread while this task waits. An exception there and a null
            // result both leave no texture, and the body is then read as text.
            Task<Texture?> decoding = Task.Run(() => Texture.Decode(body, mipmaps: true));
            yield return Wait.Until(() => decoding.IsCompleted);
            entry.Texture = decoding.IsCompletedSuccessfully ? decoding.Result : null;
            if (entry.Texture == null) FollowAnswer(entry, address, body);
        }
        finally
        {
            // In the finally block, so that an error or an early end gives the slot back too;
            // otherwise two failures would stop all downloads.
            runningDownloads--;
        }
    }

    /// <summary>On a dense display a picture without a twin is fetched as it is.</summary>
    private static void Fail(TextureEntry entry, string address, string error)
    {
        DevConsole.LogPlain($"The picture {address} didn't arrive: {error}");
        // An address with the suffix loses it and may start again: "face", suffix, ".png" becomes
        // "face.png". If that fails as well, no suffix is left and the entry has failed.
        int twin = address.LastIndexOf(AssetNames.DoubleSuffix, StringComparison.Ordinal);
        entry.Failed = twin < 0;
        if (!entry.Failed) (entry.Name, entry.Started) = (address.Remove(twin, AssetNames.DoubleSuffix.Length), false);
    }

    private static void FollowAnswer(TextureEntry entry, string address, byte[] body)
    {
        // The order counts: Redirects grows only for a usable web address that differs from this
        // one.
        if (ReadAddress(body) is not { } other || !IsWebAddress(other) || other == address || ++entry.Redirects > MostRedirects)
        {
            Fail(entry, address, "It is no picture.");
            return;
        }
        (entry.Name, entry.Started) = (other, false);
    }

    private static string? ReadAddress(byte[] body)
    {
        try
        {
            using JsonDocument text = JsonDocument.Parse(body);
            // The top member wins; otherwise {"data":{"url":"..."}} is read. A member that isn't a
            // string is passed over.
            return MemberOf(text.RootElement, AddressMember) is { ValueKind: JsonValueKind.String } address ? address.GetString()
                : MemberOf(text.RootElement, OuterMember) is { } outer && MemberOf(outer, AddressMember) is { ValueKind: JsonValueKind.String } inner ? inner.GetString()
                : null;
        }
        catch (JsonException)
        {
            // Bytes that aren't JSON, such as a damaged picture, name no address.
            return null;
        }
    }

    /// <summary>
    /// TryGetProperty throws on anything but an object, hence the check of the kind first.
    /// </summary>
    private static JsonElement? MemberOf(JsonElement element, string name) =>
        element.ValueKind == JsonValueKind.Object && element.TryGetProperty(name, out JsonElement member) ? member : null;
}
