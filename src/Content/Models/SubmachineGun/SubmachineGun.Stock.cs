/*
 * Builds the receiver's end cap and the folding stock behind it. The cap hangs on the receiver and
 * carries guide rod, catch, hinge pin and stock; the stock in turn carries its button and coil,
 * which therefore swing with it. The points hinge and button place both the solids and the holes
 * cut for them, and are the pivots that Animate uses, so moving one moves all that must fit
 * together.
 */
using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>The cap that closes the receiver, with the stock hinged to it.</summary>
public sealed partial class SubmachineGun
{
    /// <summary>How far in the button must be pressed before the stock folds, and the length of its coil.</summary>
    private const float ButtonWay = 0.5f, ButtonSpring = 0.8f;

    /// <summary>The stock folds about this line.</summary>
    private static readonly Vector3 hinge = new(-12.1f, 5.4f, -2), button = new(-13, 5.3f, 0.5f), capCatch = new(-11.3f, 7.1f, 0);

    private void AddStock()
    {
        // These must stay const: the static local functions below use satin, and couldn't capture
        // an ordinary local.
        const Finish steel = Finish.DarkSteel, satin = Finish.SatinSteel, inner = Finish.Inside;
        // Terms apply from left to right, so the strap has to be added before the button's hole is
        // cut through it. The plug of 1.47 fits the receiver's bore of 1.5, and the gap from 4.56
        // to 6.24 takes the stock's knuckle.
        Solid cap = Shapes.Bar(satin, Section(), -12.08, -10.83) + Shapes.Turned(satin, 28, (-10.9, 1.47), (-10.62, 1.47)).Move(0, Bore)
            + Knuckle(3.6, 4.55) + Web(3.6, 4.55) + Knuckle(6.25, 7.2) + Web(6.25, 7.2) - Shapes.Deck(satin, Outline.Circle(hinge.X, hinge.Z, 0.47, 16), 4.56, 6.24)
            // The stock's button stands in the eye of a strap.
            + Shapes.Plate(satin, Outline.Rounded((-13.55, 4.85, 0.4), (-11.8, 4.85, 0), (-11.8, 5.75, 0), (-13.55, 5.75, 0.4)), 0.99, 1.17) - Button(0.32, 0, 2)
            - HingePin(0.15) - Shapes.Turned(inner, 14, (-11.35, 0.39), (-10, 0.39)).Move(0, Bore) - Shapes.Box(inner, -13, 6.88, -0.27, -10, 8, 0.27);
        for (int i = 0; i < 4; i++) cap = cap.Drawn(Shapes.Box(Finish.Groove, -11.85 + i * 0.22, 3, -3, -11.77 + i * 0.22, 8, 3), satin, Finish.Groove);
        Part end = receiver.Add("end_cap", new(-11.5f, Bore, 0), cap, Bevel);
        end.Add("guide_rod", new(-8.5f, Bore, 0), GuideRod(), FineBevel);
        // Its front end drops from 7.09 to 6.87 as a tooth, which lies in the bed cut into the
        // receiver's top.
        end.Add("cap_catch", capCatch, Shapes.Plate(Finish.BlackSteel, Outline.Rounded((-12.05, 7.15, 0), (-12.05, 7.6, 0.1), (-11.75, 7.6, 0.1), (-11.5, 7.34, 0.1), (-10.03, 7.32, 0.05), (-10.03, 6.87, 0.03),
            (-10.3, 6.87, 0.03), (-10.36, 7.09, 0), (-10.9, 7.09, 0), (-11.3, 6.92, 0)), -0.24, 0.24), FineBevel);
        // The head begins at 7.22, just above the upper knuckle, and overlaps the pin, which ends
        // at 7.25.
        end.Add("hinge_pin", hinge, HingePin(0.14) + Shapes.Deck(Finish.PolishedSteel, Outline.Circle(hinge.X, hinge.Z, 0.26, 14), 7.22, 7.38), FineBevel);

        // The box joins the knuckle to the block. The button's bore is blind: it ends at -0.33,
        // just behind the coil's foot at -0.3.
        Solid block = Shapes.Plate(satin, Outline.Rounded((-12.12, 3.7, 0.3), (-12.12, 7, 0.3), (-13.9, 7, 0.4), (-13.9, 3.7, 0.4)), -1.5, 0.95, radius: 0.1) + Knuckle(4.58, 6.22)
            + Shapes.Box(satin, -12.8, 4.58, hinge.Z, -12.12, 6.22, -1.4) - HingePin(0.15) - Button(0.3, button.Z - ButtonSpring - 0.03, 2);
        Solid tube = Shapes.Turned(steel, 16, (-33.3, 0.5), (-13.7, 0.5)).Move(0, 6.1);
        Solid cheek = Shapes.Plate(Finish.LongWalnut, Outline.Rounded((-19, 5.15, 0.6), (-30.7, 5.15, 0.6), (-30.4, 7.05, 0.6), (-19.3, 7.05, 0.6)), -0.95, 0.95, radius: 0.42, steps: 3);
        Solid pad = Shapes.Plate(Finish.Rubber, Outline.Rounded((-32.8, 7.2, 0.5), (-34.4, 7.1, 0.5), (-35.1, -4.3, 0.5), (-33.5, -4.5, 0.5)), -1.1, 1.1, radius: 0.35, steps: 3);
        // The pad's back slants, so each groove starts 0.066 further back than the one above, and
        // all stay about 0.2 deep.
        for (int i = 0; i < 9; i++) pad = pad.Drawn(Shapes.Box(Finish.Groove, -36, 5.6 - i * 1.1, -2, -34.3 - i * 0.066, 5.8 - i * 1.1, 2), Finish.Rubber, Finish.Groove);
        Part stock = end.Add("stock", hinge, () =>
        {
            Mesh mesh = Mesh.From(Bevel, block, tube, cheek, pad);
            // The strut is a bent wire and joins as a mesh, not as a solid. Its ends are buried in
            // block and pad.
            mesh.Add(Shapes.Wire(steel, [new(-13.5f, 4.4f, 0), new(-15.6f, 4.2f, 0), new(-17, 3.9f, 0), new(-18.2f, 3.42f, 0), new(-33.6f, -2.7f, 0)], 0.42f, 12));
            return mesh;
        });
        // At rest the button reaches from 0.5 to 1.4, through the strap at 0.99 to 1.17, and locks
        // the stock. Pressed in by ButtonWay its end is at 0.9, clear of the strap.
        stock.Add("stock_button", button, Button(0.28, button.Z, 1.4).Drawn(Button(0.16, 0, 3), Finish.PolishedSteel, Finish.Knurled), FineBevel);
        // PressButton shortens it to 1 - 0.5 / 0.8, or 0.375 of its length, so ButtonWay must stay
        // below ButtonSpring.
        stock.AddSpring("button_spring", button with { Z = button.Z - ButtonSpring }, button, 0.22f, 0.03f, 6, plain: true);

        static Solid Knuckle(double from, double to) => Shapes.Deck(satin, Outline.Circle(hinge.X, hinge.Z, 0.42, 16), from, to);
        // Ties a knuckle to the cap. It is 0.02 shorter at both ends, so their faces don't share a
        // plane.
        static Solid Web(double from, double to) => Shapes.Deck(satin, Outline.Corners((hinge.X, -2.42), (-11.2, -1.6), (-11.2, 0), (-12.05, 0), (-12.05, -1.6), (hinge.X, -1.6)), from + 0.02, to - 0.02);
        // Makes the pin at 0.14 and its holes at 0.15; keep the holes wider.
        static Solid HingePin(double radius) => Shapes.Deck(Finish.PolishedSteel, Outline.Circle(hinge.X, hinge.Z, radius, 12), 3.55, 7.25);
        static Solid Button(double radius, double from, double to) => Shapes.Plate(Finish.PolishedSteel, Outline.Circle(button.X, button.Y, radius, 14), from, to);
    }
}
