using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>Makes flat faces look round where they are meant to be.</summary>
public static class Smoothing
{
    /// <summary>Gives every corner its normal: shared by the faces of a round surface, and a face's own at an edge.</summary>
    public static Face[] Apply(List<Vector3[]> polygons, Finish finish, float roundCosine)
    {
        var around = new Dictionary<(int, int, int), List<int>>();
        var normals = new Vector3[polygons.Count];
        for (int i = 0; i < polygons.Count; i++)
        {
            normals[i] = Plane2D.AreaOf(polygons[i]);
            foreach (Vector3 point in polygons[i])
            {
                if (!around.TryGetValue(Key(point), out List<int>? users)) around[Key(point)] = users = [];
                users.Add(i);
            }
        }

        var faces = new List<Face>();
        for (int i = 0; i < polygons.Count; i++)
        {
            if (normals[i].Length() < 1e-7f) continue;
            Vector3 own = Vector3.Normalize(normals[i]);
            faces.Add(new Face(polygons[i], [.. polygons[i].Select(p => Blend(around[Key(p)], own))], own, finish));
        }
        return [.. faces];

        // A face much larger than its neighbours keeps its own normal: a flat stays flat up to the rounding beside it.
        Vector3 Blend(List<int> users, Vector3 own)
        {
            Vector3 sum = Vector3.Zero, largest = Vector3.Zero;
            float rest = 0;
            foreach (int user in users)
            {
                Vector3 normal = normals[user];
                float size = normal.Length();
                if (size < 1e-7f || Vector3.Dot(normal / size, own) < roundCosine) continue;
                sum += normal;
                if (Vector3.Dot(Vector3.Normalize(largest + own * 1e-9f), normal / size) > 0.9999f) largest += normal;
                else if (size > largest.Length())
                {
                    rest = Math.Max(rest, largest.Length());
                    largest = normal;
                }
                else rest = Math.Max(rest, size);
            }
            return Vector3.Normalize(largest.Length() > rest * 4 ? largest : sum);
        }

        static (int, int, int) Key(Vector3 p) =>
            ((int)MathF.Round(p.X * 5000), (int)MathF.Round(p.Y * 5000), (int)MathF.Round(p.Z * 5000));
    }
}
