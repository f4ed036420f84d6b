/*
 * Computes the light at the corners of the world's grids by tracing rays. Bake first builds the
 * ray tree, then gives each corner the direct light of the lamps, adds bounce after bounce what
 * other surfaces return, and last works out reflections on polished grids. Corners inside other
 * bodies borrow from their neighbours. LightAt reads the finished result for any place, so it
 * needs a Bake before it. Loops run in parallel, with each corner seeding its own random numbers
 * from its index.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Levels;

// Light with its shadows, then what the surfaces give each other.
internal sealed partial class LitWorld
{
    /// <summary>No ray has to go further, in metres.</summary>
    public const float Farthest = 1e9f;

    /// <summary>
    /// In the same order as in the tree, whose hits are indices into this list.
    /// </summary>
    private readonly List<(int A, int B, int C, Surface Surface)> triangles = [];
    private RayTree? tree;

    /// <param name="eye">What polished surfaces mirror is seen from here.</param>
    public void Bake(int rays, int bounces, Vector3 eye)
    {
        PlantTree();
        Each((ref LitCorner corner, uint seed) =>
        {
            int buried = 0;
            for (int i = 0; i < 5; i++)
            {
                // Only isBack counts here. The colour is dropped, since other threads are still
                // filling in the light it is made from.
                Seen(corner.Sample, Around(corner.Normal, ref seed), false, out bool isBack);
                if (isBack) buried++;
            }
            // A ray that first meets the back of a surface started inside a body; three of five
            // such rays decide.
            corner.IsBuried = buried >= 3;
            if (!corner.IsBuried) corner.Light = Direct(corner.Sample, corner.Normal, ref seed);
        });
        Borrow();
        // Taken after Borrow, so that corners which were buried have a direct share too. Each
        // bounce adds to this and not to the last sum, or earlier light would be counted again.
        Vector3[] direct = [.. corners.Take(count).Select(corner => corner.Light)];
        for (int bounce = 0; bounce < bounces; bounce++)
        {
            // Each pass sees the light of the one before.
            LitCorner[] next = [.. Corners];
            Parallel.For(0, count, i =>
            {
                uint seed = (uint)i * 2891336453u + (uint)bounce * 77 + 5;
                // Reads the old corners and writes the new ones, so the result does not depend on
                // which thread comes first.
                next[i].Light = direct[i] + Gathered(corners[i].Sample, corners[i].Normal, rays, ref seed);
            });
            corners = next;
            Borrow();
        }
        // Comes last because reflections show the finished light. They leave out other
        // reflections, as Seen does not read Mirrored.
        foreach (Grid grid in Grids)
            if (grid.Surface.Sheen > 0) Mirror(grid, eye);
    }

    /// <summary>The light at a free place, for things that are put there later.</summary>
    public Vector3 LightAt(Vector3 place, Vector3 normal, int rays = 200)
    {
        // The lowest bit is set because Next would return zeros for ever from a seed of 0.
        uint seed = (uint)place.GetHashCode() | 1;
        Vector3 direct = default;
        const int samples = 6;
        for (int i = 0; i < samples; i++) direct += Direct(place, normal, ref seed);
        return direct / samples + Gathered(place, normal, rays, ref seed);
    }

    private void PlantTree()
    {
        foreach (Grid grid in Grids)
        {
            // Paint is left out of the tree, so rays pass through it and it casts no shadow.
            if (grid.Surface.IsPaint) continue;
            for (int row = 0; row < grid.Rows; row++)
                for (int column = 0; column < grid.Columns; column++)
                {
                    // A row has one corner more than columns. With First 100 and 4 columns, row 1,
                    // column 2 gives a = 107 and b = 112, hence the triangles 107, 112, 113 and
                    // 107, 113, 108.
                    int a = grid.First + row * (grid.Columns + 1) + column, b = a + grid.Columns + 1;
                    triangles.Add((a, b, b + 1, grid.Surface));
                    triangles.Add((a, b + 1, a + 1, grid.Surface));
                }
        }
        tree = new RayTree([.. triangles.Select(t => (corners[t.A].Place, corners[t.B].Place, corners[t.C].Place))]);
    }

    private Vector3 Direct(Vector3 place, Vector3 normal, ref uint seed)
    {
        Vector3 sum = default;
        foreach (BakedLamp lamp in Lamps)
        {
            // Across and Along reach from the centre to the edges, so the full area is four times
            // their product.
            float area = lamp.Across.Length() * lamp.Along.Length() * 4;
            if (area / (lamp.Centre - place).LengthSquared() * MathF.Max(lamp.Color.X, lamp.Color.Z) < 0.0006f) continue;
            for (int i = 0; i < lamp.Samples; i++)
            {
                // Each sample has its own slice of Across, which spreads them evenly: of 4
                // samples, number 1 falls between -0.5 and 0. Along is random over its whole
                // length.
                Vector3 way = lamp.Centre + lamp.Across * ((i + Next(ref seed)) / lamp.Samples * 2 - 1) + lamp.Along * (Next(ref seed) * 2 - 1) - place;
                float far = way.Length();
                way /= far;
                float here = Vector3.Dot(normal, way), there = -Vector3.Dot(way, lamp.Towards);
                // The corner faces away from the lamp, or lies behind it.
                if (here <= 0 || there <= 0) continue;
                float share = here * MathF.Pow(there, lamp.Power) / (far * far) * area / lamp.Samples;
                // The cheap test spares a ray for light too weak to matter. The ray stops 3 cm
                // short so that what lies right at the lamp does not block it.
                if (share * lamp.Color.Length() > 1e-6f && !tree!.IsBlocked(place, way, far - 0.03f)) sum += lamp.Color * share;
            }
        }
        return sum;
    }

    /// <summary>
    /// Around already favours steep ways by their cosine, so a plain mean times pi is the light
    /// received. Lamps are left out because Direct has counted them. Needs at least one ray, as the
    /// sum is divided by their number.
    /// </summary>
    private Vector3 Gathered(Vector3 place, Vector3 normal, int rays, ref uint seed)
    {
        Vector3 sum = default;
        for (int i = 0; i < rays; i++) sum += Seen(place, Around(normal, ref seed), false, out _);
        return sum * MathF.PI / rays;
    }

    private Vector3 Seen(Vector3 place, Vector3 way, bool withLamps, out bool isBack)
    {
        isBack = false;
        float far = Farthest;
        int hit = tree!.Hit(place, way, ref far, out float second, out float third);
        if (hit < 0) return default;
        var (a, b, c, surface) = triangles[hit];
        // The normal points along the ray, so the surface is met from behind and gives no light.
        if (Vector3.Dot(corners[a].Normal, way) > 0)
        {
            isBack = true;
            return default;
        }
        if (surface.Emits) return withLamps ? surface.Albedo : default;
        // Blends the light of the three corners by where the ray hit; second and third are the
        // weights of b and c, and a has the rest.
        return (corners[a].Light * (1 - second - third) + corners[b].Light * second + corners[c].Light * third) * surface.Albedo * corners[a].Tint / MathF.PI;
    }

    private void Mirror(Grid grid, Vector3 eye) => Parallel.For(grid.First, grid.First + grid.Corners, i =>
    {
        const int rays = 96;
        ref LitCorner corner = ref corners[i];
        uint seed = (uint)i * 9781u + 3;
        Vector3 look = Vector3.Normalize(corner.Place - eye), mirrored = Vector3.Reflect(look, corner.Normal), sum = default;
        for (int ray = 0; ray < rays; ray++)
        {
            Vector3 way = mirrored + new Vector3(Next(ref seed) - 0.5f, (Next(ref seed) - 0.5f) * 1.6f, Next(ref seed) - 0.5f) * 0.22f;
            // Turns a way that dips below the surface back above it: -0.1 along the normal becomes
            // 0.1.
            if (Vector3.Dot(way, corner.Normal) is var under and < 0.01f) way -= 2 * under * corner.Normal;
            sum += Seen(corner.Sample, Vector3.Normalize(way), true, out _);
        }
        // Schlick's approximation: 0.04 when seen straight on, 0.07 at a cosine of 0.5, and close
        // to 1 at a grazing look.
        float fresnel = 0.04f + 0.96f * MathF.Pow(1 - MathF.Abs(Vector3.Dot(look, corner.Normal)), 5);
        corner.Mirrored = sum / rays * fresnel * grid.Surface.Sheen;
    });

    /// <summary>Corners inside other bodies take the light of those beside them.</summary>
    private void Borrow()
    {
        foreach (Grid grid in Grids)
        {
            int wide = grid.Columns + 1;
            var found = new List<(int Corner, Vector3 Light)>();
            // Each round carries light one corner further in. A grid that is buried altogether
            // finds nothing and stays as it is.
            do
            {
                found.Clear();
                for (int i = grid.First; i < grid.First + grid.Corners; i++)
                {
                    if (!corners[i].IsBuried) continue;
                    int column = (i - grid.First) % wide, row = (i - grid.First) / wide, near = 0;
                    Vector3 light = default;
                    Ask(column > 0, i - 1);
                    Ask(column < grid.Columns, i + 1);
                    Ask(row > 0, i - wide);
                    Ask(row < grid.Rows, i + wide);
                    if (near > 0) found.Add((i, light / near));

                    void Ask(bool isThere, int neighbour)
                    {
                        if (!isThere || corners[neighbour].IsBuried) return;
                        light += corners[neighbour].Light;
                        near++;
                    }
                }
                // Written only after the scan, so that a corner filled in this round does not feed
                // its neighbours before the next.
                foreach ((int corner, Vector3 light) in found) (corners[corner].Light, corners[corner].IsBuried) = (light, false);
            }
            while (found.Count > 0);
        }
    }

    private delegate void Step(ref LitCorner corner, uint seed);

    /// <summary>
    /// A step may write only to its own corner, since the others are being worked on at the same
    /// time.
    /// </summary>
    private void Each(Step step) => Parallel.For(0, count, i => step(ref corners[i], (uint)i * 747796405u + 17));

    private static float Next(ref uint seed)
    {
        seed ^= seed << 13;
        seed ^= seed >> 17;
        seed ^= seed << 5;
        // The upper 24 bits over 2^24 give a number from 0 to just below 1, which a float holds
        // exactly.
        return (seed >> 8) / 16777216f;
    }

    /// <summary>Any way off the surface, the more often the straighter.</summary>
    private static Vector3 Around(Vector3 normal, ref uint seed)
    {
        while (true)
        {
            var way = new Vector3(Next(ref seed) * 2 - 1, Next(ref seed) * 2 - 1, Next(ref seed) * 2 - 1);
            // Points outside the unit ball are thrown away, or the corners of the cube would draw
            // more ways than its sides.
            if (way.LengthSquared() is > 1 or < 1e-4f) continue;
            way = Vector3.Normalize(way) + normal;
            // Adding the unit normal to an even direction gives the cosine spread that Gathered
            // relies on. A direction almost opposite to the normal leaves no usable length and is
            // drawn again.
            if (way.LengthSquared() > 1e-4f) return Vector3.Normalize(way);
        }
    }
}
