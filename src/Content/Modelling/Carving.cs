/*
 * Turns a solid made of several blocks into the list of faces that bound its matter. Surface
 * numbers the sheets first, then carves the blocks in parallel: Carve splits each face along the
 * faces of other blocks and asks the solid what lies on both sides of each piece. Pieces between
 * matter and emptiness stay, turned to look out of the matter. The order of the blocks decides
 * which of two coinciding faces is kept. Splitting and covering rely on convex faces whose corners
 * run counterclockwise about their normal.
 */
using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>
/// Works out the surface of joined and cut bodies: every face is split where another body passes through it,
/// and the pieces with matter on exactly one side remain.
/// </summary>
public static class Carving
{
    /// <summary>
    /// Heights within this of a plane count as lying on it. The looser tests use multiples of it,
    /// and Step is three times as long, so that a probe gets clear of this band.
    /// </summary>
    private const float Tolerance = 2e-5f;

    /// <summary>How far to step off a surface to ask what lies on that side.</summary>
    private const float Step = 6e-5f;

    /// <summary>
    /// The result follows the order of the blocks, whichever thread ends first, because each run
    /// fills only its own list. Contains and Coat of the solid are called from several threads at
    /// once.
    /// </summary>
    public static List<Face> Surface(Solid solid)
    {
        Block[] blocks = [.. solid.Blocks];
        // Has to end before the parallel part: it writes Sheet on the blocks' faces, which Carve
        // then only reads and copies.
        AssignSheets(blocks);
        var kept = new List<Face>[blocks.Length];
        Parallel.For(0, blocks.Length, i =>
        {
            kept[i] = [];
            foreach (Face face in blocks[i].Faces) Carve(solid, blocks, i, face, kept[i]);
        });
        return [.. kept.SelectMany(faces => faces)];
    }

    /// <summary>Flat faces in one plane belong to one sheet, whichever body they come from; a round surface's faces stay apart.</summary>
    private static void AssignSheets(Block[] blocks)
    {
        var planes = new List<Face>();
        int next = 0;
        foreach (Face face in blocks.SelectMany(block => block.Faces))
        {
            // The absolute value lets faces that look opposite ways share a plane. The distance is
            // measured along the other face's normal, so it compares rightly for both.
            Face? same = !face.IsFlat ? null : planes.Find(other => other.Finish == face.Finish
                && MathF.Abs(Vector3.Dot(other.Normal, face.Normal)) > 0.999999f
                && MathF.Abs(Vector3.Dot(other.Normal, face.Points[0]) - other.Distance) < Tolerance * 4);
            // The counter moves on only when no plane was found. Just the first face of a plane is
            // listed, so later ones are measured against it and small errors don't add up.
            face.Sheet = same?.Sheet ?? next++;
            if (same == null && face.IsFlat) planes.Add(face);
        }
    }

    /// <summary>
    /// Starts with the whole face and lets each cutter divide the pieces left by those before it.
    /// Afterwards one point can speak for a whole piece.
    /// </summary>
    private static void Carve(Solid solid, Block[] blocks, int own, Face face, List<Face> kept)
    {
        List<Face> pieces = [face];
        for (int i = 0; i < blocks.Length; i++)
        {
            if (i == own || !Overlaps(face, blocks[i].Min, blocks[i].Max)) continue;
            foreach (Face cutter in blocks[i].Faces)
            {
                if (!Overlaps(face, cutter)) continue;
                // Runs backwards because the front part replaces the piece in place and the back
                // part goes to the end, where this cutter doesn't meet it again.
                for (int k = pieces.Count - 1; k >= 0; k--)
                {
                    // Split gives null when there is nothing to cut; the pattern then fails and
                    // the piece stays whole.
                    if (!Overlaps(pieces[k], cutter) || Split(pieces[k], cutter) is not var (front, back)) continue;
                    pieces[k] = front;
                    pieces.Add(back);
                }
            }
        }

        foreach (Face piece in pieces)
        {
            Vector3 middle = Middle(piece);
            bool behind = solid.Contains(middle - piece.Normal * Step), before = solid.Contains(middle + piece.Normal * Step);
            // Matter on both sides means the piece is buried, and on neither that it bounds
            // nothing.
            if (behind == before || IsCovered(blocks, own, piece, middle)) continue;
            Finish finish = solid.Coat(middle, piece.Finish);
            // With matter only in front, as on the wall of a hole left by a cutting body, the
            // piece is turned round to look into the emptiness.
            Face result = behind ? new Face(piece.Points, piece.Normals, piece.Normal, finish) : Flip(piece, finish);
            // Packs sheet, side and finish into one number: sheet 3 looking forward with finish 5
            // gives (3 * 2 + 1) * 32 + 5 = 229. The numbers stay distinct only while finishes are
            // below 32. The side is taken after the flip.
            result.Sheet = (piece.Sheet * 2 + (LooksForward(result.Normal) ? 1 : 0)) * 32 + (int)finish;
            kept.Add(result);
        }
    }

    /// <summary>Where faces of two bodies lie on each other, only the first body's counts.</summary>
    private static bool IsCovered(Block[] blocks, int own, Face piece, Vector3 middle)
    {
        // Looks only at earlier blocks, so of two coinciding faces the later one gives way and
        // they can't remove each other.
        for (int i = 0; i < own; i++)
        {
            if (!Overlaps(piece, blocks[i].Min, blocks[i].Max)) continue;
            foreach (Face face in blocks[i].Faces)
            {
                if (MathF.Abs(Vector3.Dot(face.Normal, piece.Normal)) > 0.9999f
                    && MathF.Abs(Vector3.Dot(face.Normal, middle) - face.Distance) < Tolerance * 6
                    && Covers(face, middle)) return true;
            }
        }
        return false;
    }

    /// <summary>
    /// The point has to lie in the face's plane already. It is covered when it is on the inner side
    /// of each edge; a point right on an edge counts too.
    /// </summary>
    private static bool Covers(Face face, Vector3 point)
    {
        for (int i = 0; i < face.Points.Length; i++)
        {
            Vector3 a = face.Points[i], b = face.Points[(i + 1) % face.Points.Length];
            if (Vector3.Dot(Vector3.Cross(b - a, point - a), face.Normal) < 0) return false;
        }
        return true;
    }

    /// <summary>The two parts of a face on either side of the cutter's plane; none when it doesn't cross.</summary>
    private static (Face Front, Face Back)? Split(Face face, Face cutter)
    {
        float distance = cutter.Distance;
        Span<float> heights = stackalloc float[face.Points.Length];
        bool front = false, back = false;
        for (int i = 0; i < heights.Length; i++)
        {
            heights[i] = Vector3.Dot(cutter.Normal, face.Points[i]) - distance;
            front |= heights[i] > Tolerance;
            back |= heights[i] < -Tolerance;
        }
        // A face that only touches the plane, or lies in it, has no height beyond the tolerance on
        // one of the sides and stays whole.
        if (!front || !back || !Meets(face, heights, cutter)) return null;

        List<Vector3> frontPoints = [], frontNormals = [], backPoints = [], backNormals = [];
        for (int i = 0; i < heights.Length; i++)
        {
            int j = (i + 1) % heights.Length;
            float a = heights[i], b = heights[j];
            // A corner on the plane satisfies both this test and the next and goes to both parts,
            // so an edge that ends there needs no new corner.
            if (a >= -Tolerance) Add(frontPoints, frontNormals, face.Points[i], face.Normals[i]);
            if (a <= Tolerance) Add(backPoints, backNormals, face.Points[i], face.Normals[i]);
            if (!(a > Tolerance && b < -Tolerance) && !(a < -Tolerance && b > Tolerance)) continue;
            // The share of the edge up to the plane: heights of 3 and -1 give 3 / 4, three
            // quarters of the way.
            float t = a / (a - b);
            Vector3 point = Vector3.Lerp(face.Points[i], face.Points[j], t);
            Vector3 normal = Vector3.Normalize(Vector3.Lerp(face.Normals[i], face.Normals[j], t));
            Add(frontPoints, frontNormals, point, normal);
            Add(backPoints, backNormals, point, normal);
        }
        return (Piece(frontPoints, frontNormals), Piece(backPoints, backNormals));

        static void Add(List<Vector3> points, List<Vector3> normals, Vector3 point, Vector3 normal)
        {
            points.Add(point);
            normals.Add(normal);
        }

        // Keeps the whole face's normal, as one worked out from a thin piece would be inexact, and
        // its sheet, which Carve needs later.
        Face Piece(List<Vector3> points, List<Vector3> normals) =>
            new([.. points], [.. normals], face.Normal, face.Finish) { Sheet = face.Sheet };
    }

    /// <summary>Tells apart the two sides that faces in one plane can look to.</summary>
    private static bool LooksForward(Vector3 normal) => Vector3.Dot(normal, new Vector3(1, 0.0131f, 0.000171f)) > 0;

    /// <summary>Whether the line along which the cutter's plane passes through the face also passes through the cutter itself.</summary>
    private static bool Meets(Face face, Span<float> heights, Face cutter)
    {
        Vector3 from = default, to = default;
        int ends = 0;
        for (int i = 0; i < heights.Length; i++)
        {
            int j = (i + 1) % heights.Length;
            // A height of zero counts as below, so a corner on the plane isn't taken for two
            // crossings. A convex face gives two ends.
            if (heights[i] > 0 == heights[j] > 0) continue;
            Vector3 point = Vector3.Lerp(face.Points[i], face.Points[j], heights[i] / (heights[i] - heights[j]));
            if (ends++ == 0) from = point;
            else to = point;
        }
        // Without exactly two ends there is no single line to test, so the split goes ahead.
        if (ends != 2) return true;

        // Clips the line against each edge of the cutter in turn; start and end are the shares of
        // it that still lie inside.
        float start = 0, end = 1;
        for (int i = 0; i < cutter.Points.Length; i++)
        {
            Vector3 a = cutter.Points[i], inwards = Vector3.Normalize(Vector3.Cross(cutter.Normal, cutter.Points[(i + 1) % cutter.Points.Length] - a));
            // Both distances are enlarged, which widens the cutter slightly, so that a line along
            // its very edge still meets it.
            float atStart = Vector3.Dot(inwards, from - a) + Tolerance * 2, atEnd = Vector3.Dot(inwards, to - a) + Tolerance * 2;
            if (atStart < 0 && atEnd < 0) return false;
            // Distances of -1 and 3 give -1 / -4 = 0.25: the first quarter lies outside.
            if (atStart < 0) start = Math.Max(start, atStart / (atStart - atEnd));
            else if (atEnd < 0) end = Math.Min(end, atStart / (atStart - atEnd));
        }
        return (end - start) * Vector3.Distance(from, to) > Tolerance;
    }

    /// <summary>
    /// Reversing the corners keeps them counterclockwise about the turned normal; the corner
    /// normals are reversed alike so that each stays with its corner. Sheet isn't carried over, as
    /// Carve sets it next.
    /// </summary>
    private static Face Flip(Face face, Finish finish) =>
        new([.. face.Points.Reverse()], [.. face.Normals.Reverse().Select(n => -n)], -face.Normal, finish);

    private static Vector3 Middle(Face face)
    {
        // Weighted by area, so that corners close together don't pull it to the rim.
        Vector3 sum = Vector3.Zero;
        float total = 0;
        for (int i = 2; i < face.Points.Length; i++)
        {
            Vector3 a = face.Points[0], b = face.Points[i - 1], c = face.Points[i];
            // Twice the triangle's area, which does for a weight. The tiny addition keeps the
            // total above zero when the corners lie in one line.
            float area = Vector3.Cross(b - a, c - a).Length() + 1e-12f;
            sum += (a + b + c) / 3 * area;
            total += area;
        }
        return sum / total;
    }

    private static bool Overlaps(Face a, Face b)
    {
        Vector3 min = b.Points[0], max = min;
        foreach (Vector3 point in b.Points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return Overlaps(a, min, max);
    }

    /// <summary>
    /// Compares boxes only, so true means that the two may meet. The slack lets boxes that merely
    /// touch pass, which flat faces with boxes of no thickness need.
    /// </summary>
    private static bool Overlaps(Face face, Vector3 min, Vector3 max)
    {
        Vector3 low = face.Points[0], high = low;
        foreach (Vector3 point in face.Points)
        {
            low = Vector3.Min(low, point);
            high = Vector3.Max(high, point);
        }
        var slack = new Vector3(Tolerance * 2);
        return Vector3.Max(low, min - slack) is var from && Vector3.Min(high, max + slack) is var to
            && from.X <= to.X && from.Y <= to.Y && from.Z <= to.Z;
    }
}
