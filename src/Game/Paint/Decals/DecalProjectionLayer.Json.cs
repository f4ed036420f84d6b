/*
 * Turns the projection's state into JSON and back. SaveJson reads the list of renderers without a
 * null check, so Survey or a load must have filled it first. LoadJson restores the view, then the
 * rectangle, the decal and, through LoadRenderers, the parts. Triangles and the depth grid are not
 * stored: CollectTriangles makes them from the loaded renderers, and chooses parts itself only
 * while that list is null.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

// The view and the parts are kept as they were: the model may stand otherwise when it is opened again.
public sealed partial class DecalProjectionLayer
{
    protected override void SaveJson(JsonObject json)
    {
        base.SaveJson(json);
        json[PaintKeys.Pose] = pose.ToString();
        json[PaintKeys.View] = Util.MatrixToText(view);
        json[PaintKeys.ScreenWidth] = Text(screenWidth);
        json[PaintKeys.ScreenHeight] = Text(screenHeight);
        json[PaintKeys.Rectangle] = Util.RectToText(rectangle);
        json[PaintKeys.Decal] = Decal?.FullName ?? "";
        json[PaintKeys.Renderers] = new JsonArray([.. renderers!.Select(touched => (JsonNode)new JsonObject
        {
            // LoadRenderers finds the part again by this name alone.
            [PaintKeys.Name] = touched.Renderer.Object.Name,
            [PaintKeys.Matrix] = Util.MatrixToText(touched.World),
            [PaintKeys.Submeshes] = string.Join(Util.FieldSeparator, touched.Submeshes.Select(Text)),
        })]);
        json[PaintKeys.Flip] = Text(Placement.Flip);
        // Left out at 0, which is also what LoadJson takes for a missing, unreadable or infinite
        // angle.
        if (Placement.Degrees != 0) json[PaintKeys.Angle] = Placement.Degrees.ToString(CultureInfo.InvariantCulture);
        // Leaves early, so a key that every zone needs has to be written above here.
        if (excluded.Count == 0) return;
        var names = new JsonObject();
        // Keys count up from "0" without a gap, because the loader stops at the first number that
        // is missing.
        for (int i = 0; i < excluded.Count; i++) names[Text(i)] = excluded[i].Object.Name;
        json[PaintKeys.Excluded] = names;
    }

    /// <summary>
    /// Fields are set while reading, so a load that fails halfway leaves the earlier ones changed.
    /// </summary>
    protected override bool LoadJson(JsonObject json)
    {
        if (!base.LoadJson(json)) return false;
        if (Text(json, PaintKeys.Pose) is not { } place || !pose.Parse(place)) return Refuse(PaintKeys.Pose);
        if (!Util.TryParseMatrix(Text(json, PaintKeys.View), out view)) return Refuse(PaintKeys.View);
        if (!Util.TryParseInt(Text(json, PaintKeys.ScreenWidth), out screenWidth) || screenWidth <= 0) return Refuse(PaintKeys.ScreenWidth);
        if (!Util.TryParseInt(Text(json, PaintKeys.ScreenHeight), out screenHeight) || screenHeight <= 0) return Refuse(PaintKeys.ScreenHeight);
        if (!Util.TryParseRect(Text(json, PaintKeys.Rectangle), out rectangle)) return Refuse(PaintKeys.Rectangle);
        // Needs the screen size read above, and shrinks it along with the rectangle. At four times
        // the largest area the scale is 0.5: a 1920 by 1080 screen becomes 960 by 540 and the
        // rectangle's sides halve. Checking before this would refuse such a design instead of
        // fitting it.
        FitRectangle();
        if (!IsSound(rectangle)) return Refuse(PaintKeys.Rectangle);
        if (!Util.TryParseInt(Text(json, PaintKeys.Flip), out int flip)) return Refuse(PaintKeys.Flip);
        // Only the two mirror bits count: 7 becomes 3, mirrored both ways.
        Placement = new(flip & 3, Util.TryParseFloat(Text(json, PaintKeys.Angle), out float degrees) && float.IsFinite(degrees) ? degrees : 0);
        if ((Decal = DecalCatalogue.FindDecal(PaintNames.Decals, Text(json, PaintKeys.Decal))) == null) return Refuse(PaintKeys.Decal);
        return LoadRenderers(json);
    }

    /// <summary>Larger ones would take more memory than there is.</summary>
    private static bool IsSound(Rect place) => float.IsFinite(place.X) && float.IsFinite(place.Y) && place.Width >= 1 && place.Height >= 1
        && place.Width * place.Height <= DesignCheck.LargestArea;

    /// <summary>What the model no longer has is left out. With nothing left the design keeps the zone as it came.</summary>
    private bool LoadRenderers(JsonObject json)
    {
        if (json[PaintKeys.Renderers] is not JsonArray list) return Refuse(PaintKeys.Renderers);
        renderers = [];
        foreach (JsonObject? entry in list.Select(static node => node as JsonObject))
        {
            // A nameless entry fails the whole zone, whereas a part that the model lacks is merely
            // skipped.
            if (entry == null || Text(entry, PaintKeys.Name) is not { Length: > 0 } part) return Refuse(PaintKeys.Name);
            if (Workshop.FindRenderer(part) is not { } renderer)
            {
                DevConsole.LogPlain($"{Name}: the model has no {part}");
                continue;
            }
            if (!Util.TryParseMatrix(Text(entry, PaintKeys.Matrix), out Matrix4x4 world)) return Refuse($"{PaintKeys.Matrix} of {part}");
            // Each once: a design of somebody else may name one as often as it likes.
            if (renderers.Exists(one => one.Renderer == renderer)) continue;
            int count = renderer.SharedMaterials.Length;
            // The numbers index the part's materials later, so they must stay below the count.
            // With two materials, 0, 2 and 0 leave just 0; unreadable ones turn into -1 and drop
            // out.
            int[] submeshes = [.. (Text(entry, PaintKeys.Submeshes) ?? "").Split(Util.FieldSeparator)
                .Select(static text => Util.TryParseInt(text, out int number) ? number : -1).Where(number => number >= 0 && number < count).Distinct()];
            // The part has fewer materials than it had: a grip whose screw is a part of its own now.
            if (submeshes.Length > 0) renderers.Add(new DecalRenderer(renderer, Workshop.FindPlace(renderer, world), submeshes));
        }
        if (renderers.Count == 0) return false;
        if (json[PaintKeys.Excluded] is JsonObject names)
            for (int i = 0; Text(names, Text(i)) is { Length: > 0 } part; i++)
                if (Workshop.FindRenderer(part) is { } renderer && !excluded.Contains(renderer)) excluded.Add(renderer);
        return true;
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
