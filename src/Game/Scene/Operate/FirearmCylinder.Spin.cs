namespace Lockwork.Game.Scene;

// The player gives the cylinder a push, and doesn't know where it will stop.
public partial class FirearmCylinder
{
    /// <summary>Degrees a second, on the average.</summary>
    private const float SpinSpeed = 500;

    private float spinPassed;
    private int spinClicks;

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
        SetCylinderAngle(FirearmState.AngleOffset - angle);
        if (left > 0) return;
        ResetTurn();
        if (scene.Operation.PlayAction(scene.Description.ChamberActions[1], MessageSubId.CylinderSettled) == null) FinishCylinderSpin();
    }

    internal void FinishCylinderSpin()
    {
        scene.Operation.OptionFlags &= ~OptionFlags.CylinderSpins;
        scene.Hud.RefreshHud();
    }
}
