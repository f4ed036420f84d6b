using System.Numerics;

namespace Lockwork.Engine.Input;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger on the screen, or the left mouse button, which is touch 0. Pixels from the bottom left.</summary>
/// <param name="Movement">Since the last frame.</param>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 Movement, TouchPhase Phase);
