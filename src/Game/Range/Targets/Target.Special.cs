/*
 * Handles the target kinds that OnFrame leaves to its default case. StepSpecial reads the command
 * in actionCounter: bottles and cans answer only hits, while launchers and gates place a template
 * when told to come up. The copies go into copyUFO and copySPY, which hold just the latest one.
 */
using System.Numerics;
using Lockwork.Engine.Physics;

namespace Lockwork.Game.ShootingRange;

// Bottles that break, and launchers of discs and runners.
public sealed partial class Target
{
    private const int Chips = 100;

    /// <summary>Seconds after which a runner that nobody hit is taken away.</summary>
    private const float RunnerTime = 70;

    private void StepSpecial()
    {
        switch (targetType)
        {
            case TargetKind.Bottle or TargetKind.Can:
                StepBreaking();
                break;
            case TargetKind.DiscLauncher or TargetKind.StraightLauncher:
                if (actionCounter == TargetState.ComeUp) Launch(turns: targetType == TargetKind.DiscLauncher, speed: targetType == TargetKind.DiscLauncher ? 40 : 28);
                else if (actionCounter == TargetState.Hit) hitValue--;
                // Cleared whatever it was, so that one ComeUp launches one disc and not one in
                // each frame.
                actionCounter = TargetState.Idle;
                break;
            case TargetKind.RunnerGate:
                if (actionCounter == TargetState.ComeUp) PlaceRunner();
                else if (actionCounter == TargetState.Hit) LoseRunner();
                break;
            case TargetKind.SafeRunnerGate:
                if (actionCounter == TargetState.ComeUp) PlaceRunner();
                break;
            case TargetKind.TimedRunnerGate:
                if (actionCounter == TargetState.ComeUp)
                {
                    PlaceRunner();
                    // The time counts from the latest runner.
                    actionDelley = 0;
                }
                else if (actionDelley >= RunnerTime)
                {
                    actionDelley = 0;
                    copySPY?.Destroy();
                }
                break;
        }
    }

    private void StepBreaking()
    {
        bool breaks = targetType == TargetKind.Bottle;
        if (!IsHit) return;
        Sound(targetHit);
        if (breaks)
        {
            renderBody?.Active = false;
            hitParticles?.Emit(Chips);
        }
        actionCounter = TargetState.Idle;
        // A can with hitValue 3 only sounds for two hits; the third also plays the fall and sets
        // funcKey to 0, after which IsHit stays false.
        if (--hitValue > 0) return;
        Sound(targetFall);
        funcKey = 0;
    }

    /// <param name="speed">Units a second, out of the launcher's back.</param>
    private void Launch(bool turns, float speed)
    {
        // Yaw runs from -25 to 24, as Next leaves out its upper end. The turn precedes the placing
        // because the disc takes its rotation and its direction of flight from the launcher.
        if (turns) Transform.LocalEulerAngles = new Vector3(27, Random.Shared.Next(-25, 25), 0);
        copyUFO = instUFO?.Place(Transform.Position, Transform.Rotation);
        copyUFO?.Get<RigidBody>()?.Velocity = Transform.DirectionToWorld(new Vector3(0, 0, -speed));
        Sound(targetUp);
    }

    private void PlaceRunner()
    {
        copySPY = instSPY?.Place(Transform.Position, Transform.Rotation);
        actionCounter = TargetState.Idle;
    }

    private void LoseRunner()
    {
        hitValue--;
        // StepRunners answers by setting its delay to the pause or beyond it, so the next runner
        // comes a fixed step later if rounds are left.
        T_SET_MANAGER.actionCounter = SetState.GoesOn;
        copyUFO?.Destroy();
        actionCounter = TargetState.Idle;
        funcKey = 0;
    }
}
