using System.Numerics;

namespace Lockwork.Game.Scene;

/// <summary>The cylinder that turns from chamber to chamber. Most firearms have none.</summary>
public class FirearmCylinder(ModelScene scene)
{
    /// <summary>Degrees a second, on the average.</summary>
    private const float SpinSpeed = 500;

    private float spinPassed;
    private int spinClicks;

    /// <summary>As its nodes stood when the model came.</summary>
    private Vector3? cylinderAngles;

    /// <summary>The current chamber was fired by this shot.</summary>
    private bool chamberShotTaken;

    public PartPoseRecord FirearmState { get; private set; } = new();

    /// <summary>Null for most firearms.</summary>
    private ModelNode? CylinderNode { get; set; }

    /// <summary>Finds the cylinder, and turns it back to where it was loaded.</summary>
    public void Reset()
    {
        FirearmState = new() { Mask = uint.MaxValue, Index = Math.Max(0, scene.Description.GetCapacity() - 1) };
        CylinderNode = null;
        if (!scene.Description.CyclesChambers) return;
        for (int chamber = 0; chamber < ModelNames.MostChambers; chamber++) ShowChamber(chamber, loaded: true);
        CylinderNode = scene.FindNodeRenderer(ModelNames.Cylinder, logMiss: true)?.Object.Get<ModelNode>();
        if (CylinderNode == null) return;
        cylinderAngles ??= CylinderNode.Transform.LocalEulerAngles;
        SetAngle(0);
    }

    /// <summary>Turns end here; the next one begins where the cylinder stands.</summary>
    public void ResetTurn()
    {
        if (CylinderNode == null) return;
        FirearmState = FirearmState with
        {
            TurnStartFrame = 0, TurnEndFrame = 0, TurnStartAngle = 0, TurnEndAngle = 0, SpinRate = 0, AngleOffset = CylinderNode.SpinAngle,
        };
    }

    /// <summary>To the end of its turn.</summary>
    public void TurnCylinder()
    {
        if (CylinderNode == null || FirearmState.TurnStartFrame == FirearmState.TurnEndFrame) return;
        SetAngle(FirearmState.TurnEndAngle + FirearmState.AngleOffset);
    }

    public void TurnCylinderForFrame(float frame)
    {
        PartPoseRecord state = FirearmState;
        if (CylinderNode == null || state.TurnStartFrame == state.TurnEndFrame) return;
        float done = Math.Clamp((frame - state.TurnStartFrame) / (state.TurnEndFrame - state.TurnStartFrame), 0, 1);
        SetAngle(float.Lerp(state.TurnStartAngle, state.TurnEndAngle, done) + state.AngleOffset);
    }

    /// <summary>Pulling the trigger turns the cylinder, unless cocking has done so.</summary>
    internal void AdvanceChamber()
    {
        ResetTurn();
        if ((scene.Operation.OptionFlags & OptionFlags.Cocked) == 0) NextChamber();
        scene.Looks.ShowHintParts(moves: null);
    }

    internal void NextChamber() => FirearmState = FirearmState with { Index = (FirearmState.Index + 1) % Math.Max(1, scene.Description.GetCapacity()) };

    /// <summary>Turned to an angle, and loaded as at the beginning.</summary>
    internal void Place(float angle)
    {
        if (CylinderNode == null) return;
        (PartPoseRecord before, float angleBefore) = (FirearmState, CylinderNode.SpinAngle);
        scene.Slider.AddPartState(() =>
        {
            SetAngle(angleBefore);
            FirearmState = before;
        });
        SetAngle(angle);
        ResetTurn();
        FirearmState = FirearmState with { Index = Math.Max(0, scene.Description.GetCapacity() - 1) };
    }

    /// <summary>The target is a number of frames and an angle: from now on the cylinder turns to it.</summary>
    internal void SetCylinderMotion(PartRule rule)
    {
        if (rule.Pieces('-') is not [var frames, var angle, ..] || CylinderNode == null || scene.Operation.FireRun == null)
        {
            DevConsole.LogPlain($"No cylinder turns now: {rule}");
            return;
        }
        PartPoseRecord before = FirearmState;
        scene.Slider.AddPartState(() =>
        {
            SetAngle(before.TurnEndAngle + before.AngleOffset);
            FirearmState = before;
        });
        FirearmState = before with
        {
            TurnStartFrame = rule.Value, TurnEndFrame = rule.Value + Util.ParseFloat(frames),
            TurnStartAngle = before.TurnEndAngle, TurnEndAngle = Util.ParseFloat(angle),
        };
    }

    /// <summary>The hammer falls on the current chamber. False when there is nothing in it.</summary>
    internal bool TakeChamberShot()
    {
        if (!scene.Description.CyclesChambers) return true;
        if (IsChamberSpent()) return false;
        BookChamberShot(1);
        scene.Slider.AddPartState(() => BookChamberShot(-1));
        ShowChamber(FirearmState.Index, loaded: false);
        return true;
    }

    /// <param name="rounds">-1 takes it back.</param>
    private void BookChamberShot(int rounds)
    {
        FirearmState = FirearmState with { Mask = FirearmState.Mask ^ 1u << FirearmState.Index };
        chamberShotTaken = rounds > 0;
        scene.Operation.TakeRounds(rounds);
    }

    internal void EndShot() => chamberShotTaken = false;

    internal void FillChambers()
    {
        PartPoseRecord before = FirearmState;
        scene.Slider.AddPartState(() => FirearmState = before);
        FirearmState = before with { Mask = uint.MaxValue };
    }

    /// <summary>The current chamber is empty, and wasn't fired by this shot. Never without a cylinder.</summary>
    internal bool IsChamberSpent() => scene.Description.CyclesChambers && FirearmState.IsBitClear && !chamberShotTaken;

    private void ShowChamber(int chamber, bool loaded)
    {
        string number = Util.FormatInt(chamber + 1);
        scene.SetNodesVisible(ModelNames.ChamberCase + number, !loaded);
        scene.SetNodesVisible(ModelNames.ChamberRound + number, loaded);
    }

    /// <summary>On top of what animations do to it.</summary>
    private void SetAngle(float angle)
    {
        if (CylinderNode is not { } node) return;
        node.SetSpinSpeed(angle);
        if (node.SpinAngle == 0) node.Transform.LocalEulerAngles = cylinderAngles!.Value;
        else node.ApplySpin();
    }

    /// <summary>The player gives it a push, and doesn't know where it will stop.</summary>
    public void SpinCylinderRandom()
    {
        int chambers = Math.Max(1, scene.Description.GetCapacity()), steps = 3 * chambers + Util.RandomBelow(chambers);
        if (steps % chambers == 0) steps++;
        ResetTurn();
        float angle = 360f / chambers * steps;
        bool turnsBack = (scene.Description.FeatureFlags2 & ModelFeatures2.CylinderTurnsBack) != 0;
        int index = (FirearmState.Index + (turnsBack ? steps : chambers * 4 - steps)) % chambers;
        FirearmState = FirearmState with { Index = index, TurnEndAngle = angle, SpinRate = angle / SpinSpeed };
        spinPassed = spinClicks = 0;
    }

    /// <summary>Once a frame, as fast in slow motion as ever, as nobody can fire meanwhile. It slows down, and clicks at each chamber.</summary>
    internal void StepCylinderSpin()
    {
        if (CylinderNode == null || FirearmState.SpinRate <= 0) return;
        spinPassed += Util.ClockDelta();
        float left = Math.Max(0, 1 - spinPassed / FirearmState.SpinRate), angle = (1 - left * left) * FirearmState.TurnEndAngle;
        int clicks = (int)(angle * Math.Max(1, scene.Description.GetCapacity()) / 360);
        if (clicks != spinClicks && left > 0) UiManager.Instance.Sounds.PlayUiSound(SoundNames.Click);
        spinClicks = clicks;
        SetAngle(FirearmState.AngleOffset - angle);
        if (left > 0) return;
        ResetTurn();
        if (scene.Operation.PlayAction(scene.Description.ChamberActions[1], MessageSubId.CylinderSettled) == null) scene.Operation.FinishCylinderSpin();
    }
}
