/*
 * Reads pair kerning straight from the bytes of an OpenType GPOS table. The constructor finds the
 * kern feature and AddLookup collects the positions of its pair subtables; Between then asks these
 * in order, through the coverage, single-pair and class readers. Offsets in the table count from
 * the start of the structure that holds them, so each is added to that start to give a position in
 * the data. Nothing changes after construction.
 */
using System.Buffers.Binary;
using SkiaSharp;

namespace Lockwork.Content.Fonts;

/// <summary>How much closer or wider two neighbouring glyphs stand, from the typeface's positioning table, in its design units.</summary>
public sealed class KerningTable
{
    private const uint Gpos = 0x47504F53; // "GPOS"
    private const uint Kern = 0x6B65726E; // "kern"
    private const int PairAdjustment = 2, Extension = 9;

    private readonly byte[] data;
    /// <summary>
    /// Absolute positions in the order of the look-up, which matters because the first subtable
    /// with an answer wins. Without a kern feature the list stays empty and every pair gets 0.
    /// </summary>
    private readonly List<int> subtables = [];

    public KerningTable(SKTypeface face)
    {
        data = face.GetTableData(Gpos);
        int features = U16(6), lookups = U16(8);
        for (int i = 0; i < U16(features); i++)
        {
            // A count of two bytes comes first, then records of six: a four-byte tag and a
            // two-byte offset.
            int record = features + 2 + 6 * i;
            if (BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(record)) != Kern) continue;
            int feature = features + U16(record + 4);
            // Takes the first look-up index of the feature, then finds that look-up's offset in
            // the list.
            AddLookup(lookups + U16(lookups + 2 + 2 * U16(feature + 4)));
            return; // every script names the same look-up
        }
    }

    /// <summary>The first subtable that knows the left glyph, and the pair where it lists single pairs, decides.</summary>
    public int Between(ushort left, ushort right)
    {
        foreach (int table in subtables)
        {
            int covered = CoverageIndex(table + U16(table + 2), left);
            if (covered < 0) continue;
            // A missing single pair gives null and the search goes on. A class table answers for
            // every right glyph, even with 0, and so ends it.
            int? amount = U16(table) == 1 ? SinglePair(table, covered, right) : ClassPair(table, left, right);
            if (amount is { } found) return found;
        }
        return 0;
    }

    private void AddLookup(int lookup)
    {
        for (int i = 0; i < U16(lookup + 4); i++)
        {
            int table = lookup + U16(lookup + 6 + 2 * i), type = U16(lookup);
            if (type == Extension)
            {
                type = U16(table + 2);
                // An extension only wraps another subtable, whose 32-bit offset counts from the
                // extension itself.
                table += (int)BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(table + 4));
            }
            if (type == PairAdjustment) subtables.Add(table);
        }
    }

    private int? SinglePair(int table, int covered, ushort right)
    {
        // Pair sets are ordered by coverage index. Each record is the right glyph followed by both
        // value records.
        int set = table + U16(table + 10 + 2 * covered), size = 2 + ValueSize(table);
        for (int i = 0; i < U16(set); i++)
            if (U16(set + 2 + size * i) == right) return Advance(table, set + 4 + size * i);
        return null;
    }

    private int ClassPair(int table, ushort left, ushort right)
    {
        int row = ClassOf(table + U16(table + 8), left), column = ClassOf(table + U16(table + 10), right);
        // The values form a grid of left classes by right classes. With 3 right classes and 2
        // bytes a pair, row 2, column 1 is entry 7, at 16 + 14 = 30 bytes.
        return Advance(table, table + 16 + ValueSize(table) * (row * U16(table + 14) + column));
    }

    /// <summary>Both value records of a pair; each bit of their formats stands for one 16-bit number.</summary>
    private int ValueSize(int table) =>
        2 * (int.PopCount(U16(table + 4)) + int.PopCount(U16(table + 6)));

    /// <summary>The x advance comes after the two placements, where those are present.</summary>
    private int Advance(int table, int value)
    {
        const int placements = 3, advance = 4;
        int format = U16(table + 4);
        // Only the left glyph's advance is read. Format 5 has one placement before it, so two
        // bytes are skipped; the cast to short makes 0xFFEC into -20.
        return (format & advance) == 0 ? 0 : (short)U16(value + 2 * int.PopCount(format & placements));
    }

    private int CoverageIndex(int table, ushort glyph)
    {
        bool ranges = U16(table) == 2;
        for (int i = 0; i < U16(table + 2); i++)
        {
            if (!ranges)
            {
                if (U16(table + 4 + 2 * i) == glyph) return i;
                continue;
            }
            int range = table + 4 + 6 * i;
            // A range stores the index of its first glyph: for glyphs 10 to 20 starting at index
            // 5, glyph 12 has index 7.
            if (glyph >= U16(range) && glyph <= U16(range + 2)) return U16(range + 4) + glyph - U16(range);
        }
        return -1;
    }

    private int ClassOf(int table, ushort glyph)
    {
        if (U16(table) == 1)
        {
            int place = glyph - U16(table + 2);
            // A glyph that is not listed belongs to class 0, which is a proper row or column of
            // the grid.
            return place >= 0 && place < U16(table + 4) ? U16(table + 6 + 2 * place) : 0;
        }
        for (int i = 0; i < U16(table + 2); i++)
        {
            int range = table + 4 + 6 * i;
            if (glyph >= U16(range) && glyph <= U16(range + 2)) return U16(range + 4);
        }
        return 0;
    }

    /// <summary>
    /// Numbers are big-endian; a position beyond the data throws.
    /// </summary>
    private int U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));
}
