/*
 * Checks what a shot does to the counters, the scene and the sounds, and when each effect begins
 * and ends. The tests that play follow one order: build the game, Begin a row, catch the mouse,
 * aim, fire. Shooter.Press returns after the frame of the press, so a check right behind it sees
 * just what that frame did. Results are read from the static LevelManager and from scene objects
 * found by name. The last test runs no game and adds up the sound files of the archive instead.
 */
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;

namespace Lockwork.Game.Tests.Range;

/// <summary>A shot, frame by frame.</summary>
public class ShotTests
{
    /// <summary>
    /// Searched anew at each read, and a missing name throws. Flash is found while it is inactive
    /// too.
    /// </summary>
    private static SceneObject Gun => RangeGame.Find("Gun");
    private static SceneObject Flash => RangeGame.Find("fx_flash");
    private static SceneObject Slide => RangeGame.Find("slide");

    /// <summary>Degrees by which the barrel points up; the muzzle of the model looks along -x.</summary>
    private static float Lift => MathF.Asin(Gun.Transform.DirectionToWorld(-Vector3.UnitX).Y) * 180 / MathF.PI;

    /// <summary>
    /// The state just before the press is the measure for everything after it. From the hip the
    /// barrel jumps 6 degrees and the gun moves 0.025 back, aimed only 3 degrees and 0.015.
    /// </summary>
    [Theory]
    [InlineData(false, 6, 0.025f)]
    [InlineData(true, 3, 0.015f)]
    public void All_that_a_press_does_is_there_in_its_frame(bool aimed, float degrees, float back)
    {
        using var range = new RangeGame();
        var shooter = new Shooter(range);
        range.Begin(0);
        Assert.Equal((30, 7), (LevelManager.ShotsLeft, LevelManager.caseCount));
        // The click that catches the mouse fires nothing.
        shooter.CatchMouse();
        Assert.Equal(30, LevelManager.ShotsLeft);
        if (aimed) shooter.RaiseSights();
        shooter.AimAt(Shooter.Boards.First(board => board.Object.Name == "A"));
        // A strike is enough to hold the breath for a while; without it the sway of the gun would
        // get into the measured lift.
        shooter.Strike(Mlook.BTN.BREATH);
        range.Game.Wait(0.1f);
        Vector3 place = Gun.Transform.LocalPosition, closed = Slide.Transform.LocalPosition;
        float calm = Lift;
        // Except later leaves those that started since. Comparing counts would go wrong as soon as
        // an old one ends in between.
        object[] sounds = range.Sounds;
        Assert.False(Flash.Active);

        shooter.Press();
        Assert.Equal((29, 6, 10, 10), (LevelManager.ShotsLeft, LevelManager.caseCount, LevelManager.hitPoint, LevelManager.Score));
        Assert.True(Flash.Active && RangeGame.Find("Fire").ActiveInScene, "There is no flash, or it lights nothing.");
        Assert.InRange(Lift - calm, degrees - 0.1f, degrees + 0.1f);
        // Back means a smaller local Z. The slide below is measured in the space of its own
        // parent, so its 3 can't be compared with this.
        Assert.Equal(back, place.Z - Gun.Transform.LocalPosition.Z, 0.001f);
        Assert.True(Vector3.Distance(closed, Slide.Transform.LocalPosition) > 3, "The slide isn't back.");
        SceneObject hole = RangeGame.Find("Hole");
        Assert.Equal("ring10", hole.Parent!.Name);
        Assert.Equal(12, hole.Get<ParticleSystem>()!.Count);
        // The shot and the knock on the board.
        Assert.Equal(2, range.Sounds.Except(sounds).Count());
        shooter.Release();

        // Release has stepped a frame, so the first entry is already the frame after the shot's.
        // The loop adds 15 more.
        var lifts = new List<float> { Lift - calm };
        SceneObject casing = RangeGame.Find("casing");
        Camera eye = RangeGame.Find("GunCam").Get<Camera>()!;
        float from = eye.WorldToScreen(casing.Transform.Position).X;
        // The frame of the shot counts as one, as the flash was seen in it; the second is the
        // frame of the release.
        int flashing = Flash.Active ? 2 : 1;
        bool isOut = false;
        while (lifts.Count < 16)
        {
            range.Game.Step();
            lifts.Add(Lift - calm);
            if (Flash.Active) flashing++;
            Vector3 seen = eye.WorldToScreen(casing.Transform.Position);
            // At scale zero the case is hidden. Its place no longer counts, and isOut keeps what
            // the last visible frame gave: there it must have left the window.
            if (casing.Transform.LocalScale == Vector3.Zero) continue;
            Assert.True(seen.X > from, "The case doesn't fly to the right.");
            isOut = seen.X > Host.Display.Width || seen.Y < 0;
        }
        Assert.True(isOut, "The case vanishes in the air.");
        Assert.InRange(flashing, 2, 3);
        // First fast, then soft, a little below the old place and back.
        Assert.True(lifts[3] < degrees / 2, $"After 0.08 s it is {lifts[3]} degrees up.");
        // For 6 degrees the lowest point lies between 0.12 and 0.6 degrees under the calm barrel,
        // for 3 degrees between 0.06 and 0.3.
        Assert.InRange(lifts.Min() / degrees, -0.1f, -0.02f);
        Assert.Equal(0, lifts[^1], 0.05f);
    }

    /// <summary>Aimed, with the breath held: where the tip of the front sight was, on every board of every exercise.</summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 5)]
    [InlineData(2, 10)]
    [InlineData(3, 10)]
    public void What_is_aimed_at_is_hit(int row, int boards)
    {
        using var range = new RangeGame();
        var shooter = new Shooter(range);
        range.Begin(row);
        shooter.CatchMouse();
        Target[] all = Shooter.Boards;
        Assert.Equal(boards, all.Length);
        // The exercise itself raises nothing: its two groups would hide each other.
        T_SET_MANAGER.actionCounter = (SetState)(-1);
        // The sight is seen by one camera and the hole by the other, so the two can be compared
        // only as places on the screen.
        Camera eye = RangeGame.Find("WorldCam").Get<Camera>()!, gunCamera = RangeGame.Find("GunCam").Get<Camera>()!;
        foreach (Target board in all)
        {
            // A magazine of seven doesn't last for ten boards. RaiseSights runs in each pass and
            // does nothing while the sights are up.
            if (LevelManager.caseCount == 0)
            {
                range.Game.Wait(0.4f);
                shooter.Strike(Mlook.BTN.RELOAD);
                range.Game.Wait(2.2f);
            }
            shooter.RaiseSights();
            // This works before the board stands, because the aim is 1.2 above the board's own
            // place, whether its plate is up or not.
            shooter.AimAt(board);
            // Whatever the exercise has in mind: this one stands now.
            if (board.funcKey == 0) board.actionCounter = TargetState.ComeUp;
            range.Game.Wait(0.6f);
            shooter.Strike(Mlook.BTN.BREATH);
            range.Game.Wait(0.1f);
            Bounds front = RangeGame.Find("front_sight").Get<MeshRenderer>()!.Bounds;
            // The middle of the upper edge. It has to be taken before the press, which throws the
            // sight up.
            Vector3 tip = gunCamera.WorldToScreen(front.Centre with { Y = front.Max.Y });
            shooter.Press();
            // Holes of earlier shots may still be there, so First could give one on another board.
            SceneObject hole = Host.Scene.Objects.Last(thing => thing.Name == "Hole");
            // The parent of a hole is the ring it hit, and the board is two steps above that. A
            // missing parent gives null and fails here as well.
            Assert.True(hole.Parent?.Parent?.Parent == board.Object, $"{board.Object.Name} isn't hit.");
            Vector3 seen = eye.WorldToScreen(hole.Transform.Position);
            Assert.True(Vector2.Distance(new(seen.X, seen.Y), new(tip.X, tip.Y)) < 6, $"On {board.Object.Name} the hole is at {seen}, the sight was at {tip}.");
            shooter.Release();
            range.Game.Wait(0.4f);
        }
    }

    /// <summary>A wall gives dust, a sound of its own and no points, and takes those of the last hit away.</summary>
    [Fact]
    public void A_wall_answers_in_its_own_way()
    {
        using var range = new RangeGame();
        var shooter = new Shooter(range);
        range.Begin(0);
        shooter.CatchMouse();
        shooter.AimAt(Shooter.Boards[0]);
        Fire();
        Assert.Equal((10, 10), (LevelManager.hitPoint, LevelManager.Score));
        Assert.Null(Host.Scene.Find("Dust"));
        shooter.AimAt(new Vector3(-9.9f, 1.4f, -17));
        object[] sounds = range.Sounds;
        Fire();
        // The points of the last hit go back to zero, the sum stays.
        Assert.Equal((0, 10), (LevelManager.hitPoint, LevelManager.Score));
        Assert.True(RangeGame.Find("Dust").Get<ParticleSystem>()!.Count > 0);
        Assert.Equal("solid", Host.Scene.Objects.Last(thing => thing.Name == "Hole").Parent!.Name);
        Assert.Equal(2, range.Sounds.Except(sounds).Count());
        range.Game.Wait(2);
        Assert.Null(Host.Scene.Find("Dust"));
        // Its hole stays as long as those in boards.
        range.Game.Wait(17);
        // About 19.4 s after the shot at the wall (0.4 + 2 + 17); the check below comes at 21.4 s,
        // so the last hole must vanish in between.
        Assert.NotNull(Host.Scene.Find("Hole"));
        range.Game.Wait(2);
        Assert.Null(Host.Scene.Find("Hole"));

        void Fire()
        {
            shooter.Strike(Mlook.BTN.FIRE);
            range.Game.Wait(0.4f);
        }
    }

    /// <summary>The board falls with its last hit; the slide stays open after the last round, and then only the trigger moves.</summary>
    [Fact]
    public void The_last_hit_and_the_last_round_show()
    {
        using var range = new RangeGame();
        var shooter = new Shooter(range);
        range.Begin(0);
        shooter.CatchMouse();
        Target board = Shooter.Boards[0];
        // As many hits as the magazine has rounds, so that the seventh shot both fells the board
        // and empties the pistol.
        board.hitValue = 7;
        shooter.AimAt(board);
        SceneObject plate = board.Object.Children[0], trigger = RangeGame.Find("trigger");
        Vector3 closed = Slide.Transform.LocalPosition;
        for (int shot = 1; shot <= 7; shot++)
        {
            Assert.Equal((0u, 1), (Mlook.buttons[Mlook.BTN.RELOAD].flags, board.funcKey));
            shooter.Strike(Mlook.BTN.FIRE);
            // No wait after the seventh: the lamp on RELOAD and the board's funcKey must change
            // with the shot, not when the plate is down.
            if (shot < 7) range.Game.Wait(0.4f);
        }
        Assert.Equal((touch_btn_t.F_BLINK, 0), (Mlook.buttons[Mlook.BTN.RELOAD].flags, board.funcKey));
        range.Game.Wait(0.3f);
        Assert.InRange(plate.Transform.LocalEulerAngles.X, 268, 275);
        Assert.True(Vector3.Distance(closed, Slide.Transform.LocalPosition) > 3, "The slide isn't open.");

        // The places are compared below without any tolerance, so nothing may still be moving when
        // they are noted.
        range.Game.Wait(0.5f);
        Vector3 open = Slide.Transform.LocalPosition, place = Gun.Transform.LocalPosition;
        Quaternion released = trigger.Transform.LocalRotation;
        object[] sounds = range.Sounds;
        shooter.Press();
        // 30 less the seven fired: pressing on an empty magazine costs no shot.
        Assert.Equal((23, 0), (LevelManager.ShotsLeft, LevelManager.caseCount));
        Assert.Equal((open, place, false), (Slide.Transform.LocalPosition, Gun.Transform.LocalPosition, Flash.Active));
        Assert.NotEqual(released, trigger.Transform.LocalRotation);
        Assert.Single(range.Sounds.Except(sounds));
        shooter.Release();
    }

    /// <summary>The siren at once, five seconds to look at the boards, then the menu with the new best.</summary>
    [Fact]
    public void The_last_shot_ends_the_exercise()
    {
        using var range = new RangeGame();
        var shooter = new Shooter(range);
        range.Begin(0);
        shooter.CatchMouse();
        shooter.AimAt(Shooter.Boards[0]);
        LevelManager.ShotsLeft = 1;
        object[] sounds = range.Sounds;
        shooter.Press();
        Assert.Equal((RangeState.Changing, 0), (LevelManager.actionCounter, LevelManager.ShotsLeft));
        // The shot, the knock on the board and the siren.
        Assert.Equal(3, range.Sounds.Except(sounds).Count());
        shooter.Release();
        // Together with the next wait 5.1 s, so the change to the menu is caught between 4.8 and
        // 5.1.
        range.Game.Wait(4.8f);
        Assert.Equal(RangeState.Changing, LevelManager.actionCounter);
        range.Game.Wait(0.3f);
        Assert.Equal((RangeState.Menu, 10), (LevelManager.actionCounter, range.Manager.Rows[0].Best));
        Assert.False(Host.Input.IsCaught);
    }

    /// <summary>As quickly as the pistol fires, with a board that falls: the sum is what one hears.</summary>
    [Fact]
    public void Three_shots_and_a_hit_stay_within_what_speakers_can_do()
    {
        using var archive = new ZipArchive(new MemoryStream(RangeGame.Bytes(RangeGame.FirstLevel)));
        float[] sum = new float[44100 * 3];
        for (int shot = 0; shot < 3; shot++)
        {
            Add("shot", shot / 3f);
            Add("knock", shot / 3f);
        }
        Add("board_falls", 2 / 3f);
        Add("hall", 0);
        // From 1 on the sum would be cut off. The lower limit catches sounds that are missing or
        // nearly silent.
        Assert.InRange(sum.Max(MathF.Abs), 0.4f, 0.99f);

        // Adds the first channel of a sound to the sum, beginning at the given second; what goes
        // beyond three seconds is dropped.
        void Add(string name, float at)
        {
            var unpacked = new MemoryStream();
            using (Stream packed = archive.GetEntry(name + ".wav")!.Open()) packed.CopyTo(unpacked);
            byte[] file = unpacked.ToArray();
            // This reads 16-bit samples behind a plain WAV header of 44 bytes; a file with further
            // chunks before its data would be misread.
            int channels = file[22], rate = BitConverter.ToInt32(file, 24);
            ReadOnlySpan<short> samples = MemoryMarshal.Cast<byte, short>(file.AsSpan(44));
            // The start is counted in the file's own rate, the sum in 44100 per second, so the
            // files must have that rate: a third of a second is then place 14700.
            for (int i = 0, to = (int)(at * rate); i < samples.Length / channels && to < sum.Length; i++, to++) sum[to] += samples[i * channels] / 32768f;
        }
    }
}
