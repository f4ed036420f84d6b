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
            case 50 or 51:
                StepBreaking();
                break;
            case 52 or 53:
                if (actionCounter == 2) Launch(turns: targetType == 52, speed: targetType == 52 ? 40 : 28);
                else if (actionCounter == 1) hitValue--;
                actionCounter = 0;
                break;
            case 54:
                if (actionCounter == 2) PlaceRunner();
                else if (actionCounter == 1) LoseRunner();
                break;
            case 55:
                if (actionCounter == 2) PlaceRunner();
                break;
            case 56:
                if (actionCounter == 2)
                {
                    PlaceRunner();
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
        bool breaks = targetType == 50;
        if (!IsHit) return;
        Sound(targetHit);
        if (breaks)
        {
            renderBody?.Active = false;
            hitParticles?.Emit(Chips);
        }
        actionCounter = 0;
        if (--hitValue > 0) return;
        Sound(targetFall);
        funcKey = 0;
    }

    /// <param name="speed">Units a second, out of the launcher's back.</param>
    private void Launch(bool turns, float speed)
    {
        if (turns) Transform.LocalEulerAngles = new Vector3(27, Random.Shared.Next(-25, 25), 0);
        copyUFO = instUFO?.Place(Transform.Position, Transform.Rotation);
        copyUFO?.Get<RigidBody>()?.Velocity = Transform.DirectionToWorld(new Vector3(0, 0, -speed));
        Sound(targetUp);
    }

    private void PlaceRunner()
    {
        copySPY = instSPY?.Place(Transform.Position, Transform.Rotation);
        actionCounter = 0;
    }

    private void LoseRunner()
    {
        hitValue--;
        T_SET_MANAGER.actionCounter = 10;
        copyUFO?.Destroy();
        actionCounter = funcKey = 0;
    }
}
