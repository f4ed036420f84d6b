using System.Numerics;
using Lockwork.Content.Modelling;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    /// <summary>What shows for a moment when a shot falls: fire at the muzzle, and the empty case at the port.</summary>
    private void AddEffects()
    {
        var flash = new Mesh();
        Vector3 muzzle = new(Muzzle + 0.15f, Bore, 0);
        for (int i = 0; i < 3; i++)
        {
            Vector3 side = Vector3.Transform(Vector3.UnitY, Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI * (i + 0.5f) / 3));
            AddPicture(flash, muzzle - side * 1.6f, Vector3.UnitX * 5, side * 3.2f, MuzzleFlash.Flame);
        }
        const float star = 1.9f;
        AddPicture(flash, muzzle + new Vector3(0.5f, -star, -star), new Vector3(0, 0, star * 2), new Vector3(0, star * 2, 0), MuzzleFlash.Star);
        frame.Add("fx_flash", muzzle, flash);

        Vector3 port = new(0.5f, 5.3f, 1.5f);
        Solid emptyCase = Cartridge(sides: 14) - Shapes.Turned(Finish.Brass, 14, (0.3, 0.43), (3, 0.43));
        frame.Add("casing", port, Mesh.From(emptyCase.Move(port.X - 0.95, port.Y, port.Z), 0));
    }

    /// <summary>The green shapes that show where a part goes: one where it sits, one where it lies when it is off.</summary>
    private void AddGuides()
    {
        AddGuide("magazine", Shapes.Box(Finish.Highlight, -1.5, BodyEnd, -0.6, 1.5, -0.2, 0.6).Transform(InGrip));
        AddGuide("slide", Shapes.Bar(Finish.Highlight, Outline.Inset(slideSection, 0.06f), Back + 0.06, Muzzle - 0.06));
        AddGuide("barrel", Shapes.Turned(Finish.Highlight, 12, (Breech + 0.1, 0.62), (9.7, 0.62)).Move(0, Bore));
    }

    private void AddGuide(string name, Solid shape)
    {
        Part part = this[name];
        Mesh mesh = Mesh.From(shape, bevel: 0);
        part.Parent!.Add(name + ModelNames.OnSuffix, part.Pivot, mesh);
        part.Parent.Add(name + ModelNames.OffSuffix, part.Pivot, mesh).Place = part.Keys.Last().Value;
    }

    /// <summary>A flat picture with two sides, from its lower left corner; the place says which part of the texture it shows.</summary>
    private static void AddPicture(Mesh mesh, Vector3 corner, Vector3 right, Vector3 up, (Vector2 Corner, Vector2 Size) place)
    {
        Vector3 normal = Vector3.Normalize(Vector3.Cross(right, up));
        Add([(0, 0), (1, 0), (1, 1), (0, 0), (1, 1), (0, 1)], normal);
        Add([(0, 0), (1, 1), (1, 0), (0, 0), (0, 1), (1, 1)], -normal);

        void Add((int X, int Y)[] corners, Vector3 towards)
        {
            MeshCorner[] all = [.. corners.Select(c => new MeshCorner(corner + right * c.X + up * c.Y, towards))];
            mesh.Add(all[0], all[1], all[2], Finish.Flash, worn: false);
            mesh.Add(all[3], all[4], all[5], Finish.Flash, worn: false);
            for (int i = 0; i < 6; i++)
                mesh.Texture[mesh.Texture.Count - 6 + i] = place.Corner + place.Size * new Vector2(corners[i].X, corners[i].Y);
        }
    }
}
