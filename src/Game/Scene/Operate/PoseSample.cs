namespace Lockwork.Game.Scene;

/// <summary>How the firearm stood at a frame of its action.</summary>
/// <param name="Angle">Of the cylinder, in degrees.</param>
public readonly record struct PoseSample(float Frame, float Angle, PartPoseRecord State);
