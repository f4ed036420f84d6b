using System.Numerics;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Physics;

/// <summary>Two bodies have begun to touch.</summary>
/// <param name="Other">The body that came, or the object of a collider that never moves.</param>
/// <param name="Normal">Away from the other one.</param>
public readonly record struct Contact(SceneObject Other, Vector3 Point, Vector3 Normal);
