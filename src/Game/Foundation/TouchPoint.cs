using System.Numerics;
using Lockwork.Engine.Input;

namespace Lockwork.Game.Foundation;

/// <summary>A finger in GUI units. One given by its place alone is no longer down.</summary>
public readonly record struct TouchPoint(Vector2 Position, TouchPhase Phase = TouchPhase.Cancelled);
