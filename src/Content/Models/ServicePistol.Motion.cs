using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class ServicePistol
{
    public const int Frames = 560, FrameRate = 25;

    /// <summary>The green shapes that show where a part goes.</summary>
    private void AddGuides()
    {
        AddGuide("magazine", 140, Shapes.Box(Finish.Highlight, -1.5f, BodyEnd, -0.6f, 1.5f, -0.2f, 0.6f).Transform(InGrip));
        AddGuide("slide", 190, Shapes.Bar(Finish.Highlight, Outline.Box(-1.2f, Rail + 0.1f, 1.2f, Top - 0.1f), Back + 0.1f, Muzzle - 0.1f));
        AddGuide("barrel", 290, Shapes.Turned(Finish.Highlight, 12, (Breech + 0.1f, 0.62f), (9.7f, 0.62f)).Move(0, Bore));
    }

    private void AddGuide(string name, int offFrame, Solid shape)
    {
        Part part = this[name];
        Mesh mesh = Mesh.From(shape, 0);
        part.Parent!.Add(name + "_on", part.Pivot, mesh);
        guides.Add((part.Parent.Add(name + "_off", part.Pivot, mesh), part, offFrame));
    }

    private readonly List<(Part Guide, Part Part, int Frame)> guides = [];

    private void Animate()
    {
        Fire();
        ChangeMagazine();
        DrawSlide();
        this["safety"].Key(92).Key(98, default, Vector3.UnitZ, -16).Key(99, default, Vector3.UnitZ, -16).Key(100);
        TakeApart();
        foreach (var (guide, part, at) in guides) guide.Place = part.Keys[at];
    }

    private void Fire()
    {
        this["trigger"].Key(2).Key(3, default, Vector3.UnitZ, -13).Key(9, default, Vector3.UnitZ, -13).Key(13);
        this["hammer"].Key(2).Key(3, default, Vector3.UnitZ, Fallen - Cocked).Key(4);
        MoveSlide((3, 0), (4, 0.4f), (5, 2), (7, Stroke), (8, Stroke), (13, 0));
    }

    private void ChangeMagazine()
    {
        foreach (var (at, out_) in ((int, float)[])[(20, 0), (23, 1.2f), (27, 6), (32, 17), (39, 42), (41, 42), (47, 17), (52, 5), (56, 1), (58, 0)])
            this["magazine"].Key(at, Down * out_);
    }

    private void DrawSlide() => MoveSlide((66, 0), (77, Stroke), (79, Stroke), (85, 0));

    /// <summary>Runs the slide back by steps of (frame, way). Barrel and spring move against it, so they stay where they are.</summary>
    private void MoveSlide(params (int Frame, float Back)[] steps)
    {
        foreach (var (at, back) in steps)
        {
            this["slide"].Key(at, new(-back, 0, 0));
            this["barrel"].Key(at, new(back, 0, 0));
            this["recoil_spring"].Key(at, new(back, 0, 0));
        }
    }

    /// <summary>Every part leaves in its own stretch of frames and stays where it ends.</summary>
    private void TakeApart()
    {
        Vector3 z = Vector3.UnitZ;
        this["magazine"].Key(100).Key(118, Down * 12f).Key(130, new(16, -9, 0), z, Lean).Key(140, new(16.9f, -0.6f, 0), z, Lean);
        this["slide"].Key(150).Key(168, new(11, 0, 0)).Key(177, new(11, 6.2f, 0)).Key(190, new(0, 6.2f, 0));
        this["recoil_spring"].Key(200).Key(240, new(0, -4.9f, 0));
        this["barrel"].Key(250).Key(258, default, z, 9).Key(265, new(-0.7f, -0.1f, 0), z, 9).Key(274, new(-0.7f, -2.4f, 0), z, 5).Key(290, new(0, -3.6f, 0));
        this["firing_pin"].Key(300).Key(320, new(-7.6f, 0, 0)).Key(330, new(-7.6f, -3.6f, 0)).Key(340, new(-1.3f, -3.6f, 0));
        this["mag_floor"].Key(350).Key(368, InGripWay(4.6f, 0)).Key(390, InGripWay(4.6f, -2f));
        this["mag_spring"].Key(400).Key(440, InGripWay(0, -3.5f));
        this["grip_left"].Key(450).Key(468, new(0, 0, -3)).Key(490, new(-6.8f, 0, -3));
        this["grip_right"].Key(500).Key(518, new(0, 0, 3)).Key(540, new(8.4f, -2.8f, 3));
    }

    /// <summary>A way given for the upright magazine.</summary>
    private static Vector3 InGripWay(float x, float y) => Vector3.TransformNormal(new Vector3(x, y, 0), InGrip);
}
