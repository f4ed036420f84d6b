namespace Lockwork.Game.Model;

/// <summary>A node that a track answers for.</summary>
/// <param name="Recursive">With everything below it.</param>
/// <param name="Registered">The track moves it; otherwise it only keeps the node from counting as left out.</param>
public readonly record struct MixingTransformEntry(Transform Transform, bool Recursive, bool Registered);
