using System.Globalization;

namespace Lockwork.Content.Modelling;

/// <summary>The text that tells the game what comes off a firearm, and in which order: a line for each part. Lines call each other by number.</summary>
public static class PartTable
{
    private const string None = "-";

    /// <param name="rows">First what carries all others, then the parts in the order in which they come off.</param>
    public static string Write(params PartRow[] rows)
    {
        PartRow[] off = [.. rows.Where(row => row.ComesOff)];
        for (int i = 0; i < off.Length; i++) Check(off, i);
        return string.Concat(rows.Select(row => string.Join(' ', Columns(row)) + "\n"));

        string[] Columns(PartRow row)
        {
            if (!row.ComesOff) return [row.Path, None, None, (row == rows[0] ? "" : "^") + Letters(row), None, None, None, None, row.FormOf == null ? None : rows[Find(row, row.FormOf)].Name, None, None];
            string view = List(row.View.Around, row.View.Above), sounds = SoundOf(row);
            string? next = row.Next ?? (Array.FindAll(off, other => other.HeldBy.Contains(row.Name)) is [{ HeldBy.Length: 1 } only] ? only.Name : null);
            return
            [
                row.Path, row.HeldBy.Length == 0 ? Numbers(row, rows[0].Name) : Numbers(row, row.HeldBy), List(row.Start, row.End),
                Letters(row) is { Length: > 0 } letters ? letters : None, row.InFullView ? None : view, Numbers(row, row.Along),
                List(Array.IndexOf(off, row) + 1), view, None, next == null ? None : Numbers(row, next), sounds == row.Name ? None : Numbers(row, sounds),
            ];
        }

        string SoundOf(PartRow row) => row.SoundOf ?? (Array.Exists(off, other => other.SoundOf == row.Name) ? row
            : Array.Find(off, other => row.Fastener != 0 && other.Fastener == row.Fastener) ?? off[0]).Name;

        string Numbers(PartRow row, params string[] names) => List([.. names.Select(name => Find(row, name) + 1)]);

        int Find(PartRow row, string name) => Array.FindIndex(rows, other => other.Name == name) is >= 0 and var i ? i
            : throw new InvalidDataException($"{row.Name} names {name}, but no part is called that.");
    }

    private static void Check(PartRow[] off, int i)
    {
        PartRow row = off[i];
        foreach (string name in row.HeldBy)
        {
            int holder = Array.FindIndex(off, other => other.Name == name);
            if (holder < 0) throw new InvalidDataException($"{row.Name} is held by {name}, but nothing that comes off is called that.");
            // So no parts can hold each other in a circle.
            if (holder >= i) throw new InvalidDataException($"{row.Name} is held by {name}, which doesn't come off before it.");
            if (off[holder].Strip < row.Strip) throw new InvalidDataException($"{row.Name} comes off in the strip '{row.Strip}', where {name} stays on and holds it.");
        }
        if (i > 0 && row.Start <= off[i - 1].End)
            throw new InvalidDataException($"{row.Name} begins to come off in frame {row.Start}, but {off[i - 1].Name} moves until {off[i - 1].End}.");
    }

    private static string Letters(PartRow row) => string.Concat(
        row.IsWhole ? "S" : "",
        row.Strip switch { Strip.Field => "f", Strip.Drill => "s", _ => "" },
        row.Layer switch { Layer.Outer => "g", Layer.Inner => "x", Layer.Innermost => "y", _ => "" },
        (row.InFullView ? "ANn" : "") + row.View.Distance switch { Distance.Far => ".!", Distance.Near => ",$", Distance.Nearer => ";%", _ => "" });

    private static string List(params int[] numbers) =>
        numbers.Length == 0 ? None : string.Join(';', numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)));
}
