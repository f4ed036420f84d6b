using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

// While the weapon is aimed the view narrows, and turns more slowly.
public abstract partial class RangeWeapon
{
    protected const int AtHip = 10, ZoomingIn = 1, ZoomingOut = 2;

    /// <summary>Fixed steps for the whole way.</summary>
    private const int ZoomSteps = 20;

    private float maxSens, minSens;

    /// <summary>Sensitivity falls faster from step to step.</summary>
    private int tormoz = 1;

    /// <summary>Turns the body.</summary>
    [SceneData] public Mlook? FPC { get; set; }

    /// <summary>Turns the head.</summary>
    [SceneData] public Mlook? cameraFPC { get; set; }

    [SceneData] public Camera? GunCamera { get; set; }
    [SceneData] public Camera? shootingCamera { get; set; }

    /// <summary>Of weapons with an optic.</summary>
    [SceneData] public Camera? TargetCamera { get; set; }

    [SceneData] public float targetingFOV { get; set; } = 50;
    [SceneData] public float minFOV { get; set; } = 35;
    [SceneData] public float maxFOV { get; set; } = 50;

    protected int fovKey { get; set; }

    /// <summary>Degrees by which a step narrows the view more than the next one widens it.</summary>
    protected virtual float ExtraZoom => 0.75f;

    protected virtual bool SlowsGradually => true;

    protected override void OnFixedStep()
    {
        GunCamera?.FieldOfView = targetingFOV;
        shootingCamera?.FieldOfView = targetingFOV;
        cameraFPC?.invertFlag = LevelManager.invFlag;
        float sensitivityStep = (maxSens - minSens) / ZoomSteps, viewStep = (maxFOV - minFOV) / ZoomSteps;
        switch (fovKey)
        {
            case ZoomingIn:
                ZoomIn(sensitivityStep, viewStep);
                break;
            case ZoomingOut:
                Turn(Sensitivity + sensitivityStep);
                targetingFOV += viewStep;
                if (targetingFOV >= maxFOV) EndZoom(isIn: false);
                break;
            case AtHip:
                Turn(maxSens);
                break;
        }
    }

    private float Sensitivity => FPC?.sensitivityX ?? maxSens;

    private void ZoomIn(float sensitivityStep, float viewStep)
    {
        Turn(Sensitivity - sensitivityStep * tormoz);
        if (SlowsGradually) tormoz++;
        if (Sensitivity <= minSens)
        {
            Turn(minSens);
            tormoz = 1;
        }
        targetingFOV -= viewStep + ExtraZoom;
        if (targetingFOV <= minFOV) EndZoom(isIn: true);
    }

    private void EndZoom(bool isIn)
    {
        fovKey = 0;
        TargetCamera?.Object.Active = isIn;
        Turn(isIn ? minSens : maxSens);
    }

    private void Turn(float sensitivity)
    {
        FPC?.sensitivityX = sensitivity;
        cameraFPC?.sensitivityY = sensitivity;
    }
}
