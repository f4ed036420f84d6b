namespace Lockwork.Game.Model;

/// <summary>A button held by one finger lets the other do the work of two.</summary>
public enum GestureAssistMode { None = 0, Pan = 1, Zoom = 2 }
