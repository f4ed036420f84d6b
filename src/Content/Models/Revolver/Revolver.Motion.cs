using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>Up to frame 160 what the revolver does in the hand; the cylinder's turning is the game's. From 200 on it comes apart.</summary>
public sealed partial class Revolver
{
    private const double Pulled = -16, Cocked = 42, Struck = -5;

    private void Animate()
    {
        // One pull does it all; or the thumb cocks the hammer, and a short pull lets it go.
        Pull((2, 0), (8, 1), (10, 1), (14, 0));
        Pull((20, 0), (29, 0.62), (32, 0.62), (33, 1), (35, 1), (39, 0));
        Swing(new((2, 0), (8, Cocked), (8.4, Cocked), (9, Struck), (10, Struck), (12, 0)));
        Swing(new((20, 0), (29, Cocked), (33, Cocked), (33.6, Struck), (34.6, Struck), (37, 0)));
        foreach (double struck in (double[])[9, 33.6]) this["firing_pin"].Key(struck - 0.15).Key(struck, 0.14).Key(struck + 1, 0.14).Key(struck + 2);
        foreach ((double sinks, double rises) in ((double, double)[])[(2, 7), (20, 28), (130, 136)])
            this["cylinder_stop"].Key(sinks).Key(sinks + 0.6, 0, -0.2).Key(rises, 0, -0.2).Key(rises + 0.3);

        Load();
        // Another barrel is screwed in.
        foreach (string barrel in (string[])["barrel", "barrel_1"])
            this[barrel].Key(140).Key(150, 9).Key(160);
        TakeApart();
    }

    /// <summary>The trigger takes the hand and the rebound slide along.</summary>
    private void Pull(params (double Frame, double Pull)[] steps)
    {
        var way = new Way(steps);
        this["trigger"].Follow(way, (part, frame, pull) => part.Key(frame, tilt: Pulled * pull));
        this["hand"].Follow(way, (part, frame, pull) => part.Key(frame, tilt: -Pulled * pull));
        this["rebound_slide"].Follow(way, (part, frame, pull) => part.Key(frame, -ReboundWay * pull));
        this["rebound_spring"].Follow(way, (part, frame, pull) => part.Press(frame, (ReboundSpring - ReboundWay * pull) / ReboundSpring));
    }

    private void Swing(Way way)
    {
        this["hammer"].Follow(way, (part, frame, back) => part.Key(frame, tilt: back));
        this["mainspring"].Follow(way, (part, frame, back) =>
        {
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)double.DegreesToRadians(back));
            part.Stretch(frame, springFoot, hammerPin + Vector3.Transform(springHead - hammerPin, turn), SpringLength);
        });
    }

    /// <summary>The crane swings out, the extractor throws the cases, six rounds go in, and the crane swings back.</summary>
    private void Load()
    {
        this["crane"].Key(40).Key(47, roll: -92).Key(82, roll: -92).Key(89).Key(90);
        this["extractor"].Key(48).Key(51, -ExtractorWay).Key(52, -ExtractorWay).Key(55);
        this["extractor_spring"].Press(48).Press(51, (ExtractorSpring - ExtractorWay) / ExtractorSpring).Press(52, (ExtractorSpring - ExtractorWay) / ExtractorSpring).Press(55);
        // The cylinder turns on, so that each chamber is filled while it lies furthest out. Number 6 does so from the start.
        for (int i = 0; i <= Chambers; i++) this["cylinder"].Key(57 + i * 4, roll: i * 60).Key(59 + i * 4, roll: i * 60);
        this["cylinder"].Key(84);
        for (int i = 0; i < Chambers; i++)
        {
            int number = i == 0 ? Chambers : i;
            Vector3 outwards = Vector3.Normalize(ChamberPlace(number) - new Vector3(Base, Axis, 0));
            this[$"chamber_round{number}"].Key(53.98 + i * 4).Key(54 + i * 4, outwards * 3 - new Vector3(4.1f, 0, 0)).Key(55.5 + i * 4, -4.1).Key(57 + i * 4);
        }
    }

    private void TakeApart()
    {
        this["grip_left"].Key(200).Key(210, 0, 0, -3).Key(232, -10, -1, -3, tilt: Lean).Key(240, -10.5, -1, 0, tilt: Lean);
        this["grip_right"].Key(250).Key(260, 0, 0, 3).Key(290, -10.5, 8.5, 0, tilt: Lean);
        this["crane"].Key(300).Key(308, roll: -92).Key(312, roll: -92).Key(317, 0, 0, -1.6, roll: -92).Key(326, 12, 0, -2, roll: -92).Key(333, 13, 9.5, -2).Key(340, 1.5, 9.2, 0);
        this["crane_pin"].Key(308).Key(312, 1.8).Key(330, 1.8).Key(336);
        this["extractor"].Key(350).Key(372, -10.5).Key(382, -10.5, 3.9).Key(390, 1, 3.9);
        this["extractor_spring"].Key(400).Key(412, -5).Key(422, -5, 2.6).Key(440, -6.5, 2.6);
        this["cylinder"].Key(450).Key(470, -5.5).Key(490, -7.5);
        this["side_plate"].Key(500).Key(510, 0, 0, 2).Key(532, -12, 13.2, 2).Key(540, -12, 13.2, 0);
        this["mainspring"].Key(550).Key(560, 0, 0, 2.5).Key(582, -14.5, 2, 2.5).Key(590, -14.5, 2, 0);
        this["hammer"].Key(600).Key(610, 0, 0, 2.2).Key(632, 12.5, -6.7, 2.2).Key(640, 12.5, -6.7, 0);
        this["rebound_slide"].Key(650).Key(660, 0, 0, 2.2).Key(682, 18.5, -2, 2.2).Key(690, 18.5, -2, 0);
        this["trigger"].Key(700).Key(710, 0, 0, 2.2).Key(732, 12.6, -3.4, 2.2).Key(740, 12.6, -3.4, 0);
        this["hand"].Key(750).Key(760, 0, 0, 0.6).Key(790, 4.2, -1, 0);
        this["cylinder_stop"].Key(800).Key(810, 0, 0, 2.2).Key(832, 14, -4.5, 2.2).Key(840, 14, -4.5, 0);
    }
}
