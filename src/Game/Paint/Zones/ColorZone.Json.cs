/*
 * Turns zones into JSON objects for a design and back. Writing puts down name and type, then lets
 * the virtual SaveJson add the fields, base class first. Reading picks the class by the type text,
 * creates the zone with defaults and has the virtual LoadJson overwrite them. A missing name, an
 * unknown type or a refused field gives null for the whole zone.
 */
using System.Text.Json.Nodes;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

// How zones are written into a design, and read. All values are texts.
public abstract partial class ColorZone
{
    protected abstract string TypeText { get; }

    /// <summary>Null when something in it can't be read or isn't there any more.</summary>
    public static ColorZone? CreateFromJson(PaintWorkshop workshop, JsonObject json)
    {
        if (Text(json, PaintKeys.Name) is not { Length: > 0 } name) return null;
        ColorZone? zone = Text(json, PaintKeys.Type) switch
        {
            PaintKeys.ColourType => new MaterialColorLayer(workshop, name, Color.White, PaintLayer.Paint, null),
            PaintKeys.MeshType => new MeshPaintZone(workshop, name, Color.White, PaintLayer.Paint, null, null, 1, false),
            PaintKeys.ProjectionType => new DecalProjectionLayer(workshop, name, Color.White, PaintLayer.Paint),
            _ => null,
        };
        return zone?.LoadJson(json) == true ? zone : null;
    }

    public JsonObject SaveJson()
    {
        var json = new JsonObject { [PaintKeys.Name] = Name, [PaintKeys.Type] = TypeText };
        SaveJson(json);
        return json;
    }

    protected virtual void SaveJson(JsonObject json)
    {
        json[PaintKeys.Colour] = Util.ColorToText(Color);
        json[PaintKeys.Layer] = ((int)Layer).ToString(System.Globalization.CultureInfo.InvariantCulture);
    }

    protected virtual bool LoadJson(JsonObject json)
    {
        if (!Util.TryParseColorFloats(Text(json, PaintKeys.Colour), out Color read)) return Refuse(PaintKeys.Colour);
        Color = read;
        // A layer that is missing or undefined isn't refused: 1 gives Stain, while 7 leaves the
        // Paint from creation. Layer is set directly, not by SetLayer, because a zone being read
        // has no painters to move yet.
        if (Util.TryParseInt(Text(json, PaintKeys.Layer), out int number) && Enum.IsDefined((PaintLayer)number)) Layer = (PaintLayer)number;
        return true;
    }

    /// <summary>Null for what isn't there, or is no text.</summary>
    protected static string? Text(JsonObject json, string key) => json[key] is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    /// <summary>
    /// Returns false so that LoadJson can log the field and give up in one statement.
    /// </summary>
    protected bool Refuse(string field)
    {
        DevConsole.LogPlain($"{Name}: {field} can't be read");
        return false;
    }
}
